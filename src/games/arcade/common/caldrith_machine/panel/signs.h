#pragma once

#include "framework/kit/anim/tween_line.h"

// The small displays round the panel.
namespace caldrith_machine {

class GameData;

class BetCountDownCtl : public Component {
 public:
  void Show(bool be);
  FIELDS(m_data, m_container, m_numNormal, m_numFinal, m_bgNormal, m_bgFinal)

 protected:
  void onUpdate() override;

 private:
  Ref<GameData> m_data;
  Ref<Object> m_container, m_bgNormal, m_bgFinal;
  Ref<Label> m_numNormal, m_numFinal;  // each on its background
};

// Tells whether the server has taken the round's bets.
class BetConfirmCtl : public Component {
 public:
  void ShowConfirm(bool beSuccess);
  void FadeoutConfirm();  // if it is shown
  FIELDS(m_container, m_confirmSuccess, m_confirmFailed)

 private:
  Ref<Object> m_container, m_confirmSuccess, m_confirmFailed;
};

// The round's number and, where the player has chosen the room, what friends need to come in.
class RoundNoCtl : public Component {
 public:
  void UpdateNum();
  FIELDS(m_data, m_roundNo, m_seatPassword)

 private:
  Ref<GameData> m_data;
  Ref<Label> m_roundNo, m_seatPassword;
};

// The player's total bet and win. The counts are in bet units, and show money.
class DownInfoPanelCtl : public Component {
 public:
  bool beForceCleanTotalBet = false, lockUpdateTotalWin = false;
  const std::string& countDownViewText() const { return m_totalWin->text; }
  Routine CountDownValue(int64_t fromScore, int64_t toScore, int32_t spendTime);
  Routine CountDownWin(int64_t win, int32_t spendTime);
  FIELDS(m_data, m_totalBet, m_totalWin)

 protected:
  void onUpdate() override;

 private:
  void showCount(double money);
  Ref<GameData> m_data;
  Ref<Label> m_totalBet, m_totalWin;
  bool m_bePlayedFinalCountDownSound = false;
};

}  // namespace caldrith_machine
