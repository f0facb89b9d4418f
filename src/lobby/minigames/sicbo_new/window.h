#pragma once

#include "lobby/minigames/sicbo_common/widgets.h"
#include "lobby/minigames/window.h"

// The seconds that are left for bets. The last five pop up one by one.
class MGSicbo_New_Timer : public Component {
 public:
  void setTime(float sec);
  void updateBetTime(int32_t ms);  // only when it is more than a second off

  Ref<Label> m_Calm, m_Urgent;
  FIELDS(m_Calm, m_Urgent)

 protected:
  void onUpdate() override;

 private:
  double m_end = 0;  // on the game's clock, which goes on while the window is closed
  int32_t oldSec = 0;
};

namespace MiniGame {

// The second mini sic bo's window. It repeats a bet for as many rounds as the player has asked for, also when closed.
class MGSicbo : public PX_MiniGame {
 public:
  struct AutoBetInfo {
    int32_t BetSmallMoney = 0, BetBigMoney = 0;
    int32_t BetCurrentTimes = -1;  // below 0: there is no automatic bet
  };
  MGSicbo() : PX_MiniGame(Usage::RADUDOVEV_OPEN) {}
  void SetUpAutoBet(int32_t small, int32_t big, int32_t times);
  void StopAuto();
  const AutoBetInfo& GetAutoBetInfo() const { return m_AutoBetInfo; }
  void ShowBetLogPage();

  Ref<MGSicbo_New_Timer> m_Timer;
  Ref<sicbo::GameMsgMgr> m_banner;
  FIELDS_ON(PX_MiniGame, m_Timer, m_banner)
  METHODS(CloseMainUI, AntiScaleUI, SetToTop, ShowBetLogPage)

 protected:
  void onCreate() override;
  void onStart() override;
  void onPlatformGame() override;
  void tellSilence() override { m_banner->showMsg(silenceText()); }

 private:
  void OnBetting();
  void UpdateBetTime();
  void AutoBet();
  void sendAutoBet();
  void onRefused(int32_t result);
  AutoBetInfo m_AutoBetInfo;
};

// The chips. A touch on a side bets the chosen one at once. The packs stand for numbers of rounds.
class UIBetManager : public Component {
 public:
  void SelectChips(int32_t index);
  void SelectPackChips(int32_t index);  // the chosen one again: none
  void Bet(int32_t side);
  void offerPacks(bool);
  void dropPack();

  Event<int32_t /*rounds*/> packChosen;  // 0: none

  std::vector<Ref<Object>> m_ChipsList;
  std::vector<Ref<Button>> m_PackChipsList;
  std::vector<int32_t> m_PackTimes;
  Ref<Object> m_CircleRing, m_RectRing;
  Ref<Image> m_AnimationChip;
  std::vector<Ref<Object>> m_FinishPointList;  // small, big, and where the flight bends to
  Ref<MGSicbo> m_window;
  FIELDS(m_ChipsList, m_PackChipsList, m_PackTimes, m_CircleRing, m_RectRing, m_AnimationChip, m_FinishPointList,
         m_window)
  METHODS(SelectChips, SelectPackChips, Bet)

 protected:
  void onStart() override;

 private:
  void fly(int32_t side);
  size_t m_CurrentChipIndex = 0;
  int32_t m_CurrentPackIndex = -1;
};

}  // namespace MiniGame
