#pragma once

#include "lobby/minigames/lotto/protocol.h"
#include "lobby/minigames/window.h"

namespace MiniGame {

// The mini lotto's window, with the words and the message box that its pages share.
class MGLotto : public PX_MiniGame {
 public:
  MGLotto() : PX_MiniGame(Usage::MINILOTTO_OPEN) {}
  std::string words(const std::string& key, text::Value = "") const;
  std::string titleOf(lotto::BetTitle) const;
  std::string FinalBetNumberString(lotto::Kind, const std::string& digits) const;  // "07", "Odd", "50~99", "Pack 5"

  void ShowMsg(const std::string& key, text::Value = "");  // for two seconds
  void showUnfinished();                                   // until the next round
  void ShowHistory();
  void ShowGameLog();

  Ref<Label> m_ErrorMsg;
  FIELDS_ON(PX_MiniGame, m_ErrorMsg)
  METHODS(CloseMainUI, AntiScaleUI, SetToTop, ShowHistory, ShowGameLog)

 protected:
  void onCreate() override;
  void onStart() override;
  void tellSilence() override;

 private:
  Routine awaitRecords();
  void onAnswer();
  void closeMsg() { m_ErrorMsg->object().setActive(false); }

  bool m_looksUp = false;  // a wager in the records; m_wagers: how many there were before it
  size_t m_wagers = 0;
};

}  // namespace MiniGame

// A digit of a clock that counts down: the upper flap falls to the hinge, and the lower one on from there.
class CardRollAnimation : public Component {
 public:
  void SetupNum(int32_t digit);

  Ref<Image> m_CurrentUp, m_CurrentDown, m_RollUp, m_RollDown;
  std::vector<Ref<Picture>> m_UpSpriteList, m_DownSpriteList;  // of 1 to 9, then of 0
  Ref<TurnTween> m_UpTween, m_DownTween;
  FIELDS(m_CurrentUp, m_CurrentDown, m_RollUp, m_RollDown, m_UpSpriteList, m_DownSpriteList, m_UpTween, m_DownTween)

 protected:
  void onCreate() override;

 private:
  void FinishRolling();
  int32_t m_CurrentNum = -1;
};

// Minutes and seconds on four cards that flip.
class MiniLottoTimer : public Component {
 public:
  void UpdateTime(int32_t ms);  // only when it is more than a second off
  std::vector<Ref<CardRollAnimation>> m_cards;
  FIELDS(m_cards)

 protected:
  void onUpdate() override;

 private:
  float m_CurrentTime = 0;
};

// The window's left half: phase and time, the round's number, which a draw reveals digit by digit, and the list of all
// players' numbers.
class MiniLottoMainUI : public Component {
 public:
  Ref<MiniGame::MGLotto> m_window;
  Ref<MiniLottoTimer> m_GameTimer;
  Ref<Label> m_TimerText, m_PlayerCount, m_RoundNoText;
  std::vector<Ref<Label>> m_TotalNum;
  std::vector<Ref<Object>> m_FakeRoll;                   // one for each of these
  std::vector<Ref<Object>> m_NumberItemList;             // the last shows the first entry
  Ref<Object> m_1to3Num, m_OpenPrize, m_FrameAnimation;  // what the digits are while bets are taken, and afterwards
  Ref<Object> m_FireWork;
  FIELDS(m_window, m_GameTimer, m_TimerText, m_PlayerCount, m_RoundNoText, m_TotalNum, m_FakeRoll, m_NumberItemList,
         m_1to3Num, m_OpenPrize, m_FrameAnimation, m_FireWork)

 protected:
  void onCreate() override;
  void onEnable() override;
  void onDisable() override;

 private:
  void UpdateUI();
  void UpdateNumber(const std::string&);
  void setRolling(size_t place, bool);
  void ShowFireWork();
  Routine PlayAnim();
  Routine CloseOpenPrizeAnim();
  bool m_isSecret = false;  // the draw has begun, and the digits do not roll yet
};

// The chests of the two places in the list that bring a prize.
class NumberWinAnimation : public Component {
 public:
  std::vector<Ref<Image>> m_WinListBg;
  Ref<Object> m_1stChest, m_17thChest, m_BigChest;
  Ref<MiniGame::Sounds> m_Sounds;
  FIELDS(m_WinListBg, m_1stChest, m_17thChest, m_BigChest, m_Sounds)

 protected:
  void onCreate() override;
  void onEnable() override { Reset(); }

 private:
  void Reset();
  Routine PlayChestAnimation();
};
