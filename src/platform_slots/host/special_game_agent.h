#pragma once

#include <algorithm>

#include "platform_slots/core/slot_gdk.h"

namespace QEB_GAME_EX {

class SpecialGameBase;

// Runs a slot's special games for the host: keeps those that are won, enters each at its moment, takes it round by
// round through spin, award and what follows, and gives the turn back when none is left.
class SpecialGameAgent : public Component {
 public:
  ENUM(SGProcessStatus, int32_t, Wait, DoProcess, ShowAward, DoAfterShowAward, CheckHaveSpecialGame, ProcessReturn)

  // A game's own announcement in place of the start button: id, script, and what it calls to begin.
  static inline Callback<void(int32_t, Json, Callback<void()>)> s_CustomEnterSGMessage;
  Event<SpecialGameEndProcess> Evnet_BackToMaingameMode;

  void Init();
  void SetRequest(const GameStatusArgs&);
  SpecialGameEnterTiming SetRecovery(const GameStatusArgs&);
  // False: none is due at this moment. `started` hears whether it is a first entry or a resumption.
  bool EnterSpecialGameMessage(SpecialGameEnterTiming, Callback<void(bool)> started);
  void ProcessExecutingRemote(int32_t id, const Json& data);
  void OnWhenSpecialAlarm();

  void SetRetrigger(bool alarm, bool startButton);
  void SetNextSpecialGameData(int32_t id);
  void SetIsNeedAlarm(bool on) { m_IsHaveToAlarm = on; }
  void SetNeedBackToMGToShowAward() { m_NeedBackToMGProcess = SpecialGameEndProcess::NeedShowAward; }
  void SetNeedBackToMGToAfterShowAward() { m_NeedBackToMGProcess = SpecialGameEndProcess::NeedAfterShowAward; }
  void ShowStartSpecialGameMessage() { gdk().Event_ShowEnterSpecialGameBtn(); }

  bool NowSpecialGamePlayMode() const { return m_NowSpecialGamePlayMode; }
  bool IsNeedBingoAlarm() const { return m_IsHaveToAlarm; }
  int32_t CheckNextSpecialGame() const { return m_SpecialGameList.empty() ? -1 : m_SpecialGameList.back(); }
  bool CheckReadyToEnterSpecialGame() const;
  bool CheckSpecialGameIsExist(int32_t id) const { return std::ranges::count(m_SpecialGameList, id); }
  bool CheckSpecialGameIsExecuting(int32_t id) const;
  int GetSpecialGameListCount() const { return int(m_SpecialGameList.size()); }

  std::vector<Ref<SpecialGameBase>> m_SpecialGameRemoteList;
  FIELDS(m_SpecialGameRemoteList)

 private:
  Ref<SpecialGameBase> find(int32_t id) const;
  void OnClickEnterGameStartButton();
  void DoSpecialGame();
  void NextSGProcess(SpecialGameBase&);
  void showAward();
  void OnAwardProcessFinish();
  void goOnAfter(Ref<SpecialGameBase>);
  void Finished(SpecialGameBase&);
  void forgetEntry() { m_IsHaveFirstEnter = m_NeedClickStartButtonToEnterGame = m_IsHaveToAlarm = false; }

  Callback<void(bool)> Event_OnStartSpecialGame;
  std::vector<int32_t> m_SpecialGameList;  // won and not finished; the last one runs next
  bool m_IsHaveFirstEnter = false, m_NeedClickStartButtonToEnterGame = false, m_IsHaveToAlarm = false;
  bool m_IsRecovery = false, m_IsRetrigger = false, m_NowSpecialGamePlayMode = false;
  SpecialGameEnterTiming m_SGEnterType = SpecialGameEnterTiming::AfterShowAward;
  SpecialGameEndProcess m_NeedBackToMGProcess = SpecialGameEndProcess::DoNextProcess;
  Json m_GameMap;
  Subscriptions m_heard;
};

}  // namespace QEB_GAME_EX
