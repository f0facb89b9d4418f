/*
 * Keeps a stack of special games that are won and steers the one on top through its rounds.
 * SetRequest or SetRecovery puts a game on it, EnterSpecialGameMessage starts it at its moment,
 * and NextSGProcess moves it from spin to award to what follows, driven by the games' events.
 * After a round goOnAfter decides whether the same game goes on, another one enters or the host
 * gets the turn back. Init must run first, as it makes the subscriptions.
 */
#include "platform_slots/host/special_game_agent.h"

#include <algorithm>

#include "platform_slots/award/award_controller.h"
#include "platform_slots/host/main_game_host.h"
#include "platform_slots/host/special_game_base.h"

REGISTER_COMPONENT(QEB_GAME_EX::SpecialGameAgent)

namespace QEB_GAME_EX {

void SpecialGameAgent::Init() {
  for (const Ref<SpecialGameBase>& game : m_SpecialGameRemoteList) {
    // These four endings lead to the same method; the game's NowFeverProcessStatus tells it what
    // comes next.
    for (auto* stepIsOver : {&game->Event_EnterGameOpeningFinished, &game->Event_RecoveryFinished,
                             &game->Event_ProcessFinished, &game->Event_DoAfterProcessFinished})
      stepIsOver->add({this, &SpecialGameAgent::NextSGProcess});
    game->Event_SGFinish.add({this, &SpecialGameAgent::Finished});
  }
  m_NeedBackToMGProcess = SpecialGameEndProcess::DoNextProcess;
}

Ref<SpecialGameBase> SpecialGameAgent::find(int32_t id) const {
  for (const Ref<SpecialGameBase>& game : m_SpecialGameRemoteList)
    if (game->SpecialGameID == id) return game;
  return {};
}

bool SpecialGameAgent::CheckReadyToEnterSpecialGame() const {
  const auto next = find(CheckNextSpecialGame());
  // A game already running is ready to enter again only through a retrigger.
  return next && (!next->IsExecuting || m_IsRetrigger);
}

bool SpecialGameAgent::CheckSpecialGameIsExecuting(int32_t id) const {
  const auto game = find(id);
  return !m_SpecialGameList.empty() && game && game->IsExecuting;
}

// --- what is won

void SpecialGameAgent::SetRequest(const GameStatusArgs& status) {
  if (status.SpecialGameID == -1) return;
  forgetEntry();
  m_IsHaveFirstEnter = status.SGState == SpecialGameState::INIT;
  m_GameMap = status.SpecialGameJsonData;
  const auto game = find(status.SpecialGameID);
  if (!game) return;
  // A game that runs already is not put on the list a second time.
  if (m_IsHaveFirstEnter && !game->IsExecuting) {
    m_SpecialGameList.push_back(game->SpecialGameID);
    SetNextSpecialGameData(game->SpecialGameID);
  }
  m_SGEnterType = game->m_EnterType;
  game->IsNeedStart = status.IsRecoveryNeedStart;
}

SpecialGameEnterTiming SpecialGameAgent::SetRecovery(const GameStatusArgs& status) {
  const auto game = find(status.SpecialGameID);
  if (game && status.SGState != SpecialGameState::INIT) {
    // Marked as running before SetRequest, and with a state other than INIT, the game is resumed
    // and not queued as a new win.
    m_IsRecovery = game->IsExecuting = true;
    if (!CheckSpecialGameIsExist(game->SpecialGameID)) m_SpecialGameList.push_back(game->SpecialGameID);
  }
  SetRequest(status);
  return game ? game->m_EnterType : SpecialGameEnterTiming::AfterShowAward;
}

void SpecialGameAgent::SetNextSpecialGameData(int32_t id) {
  const auto game = find(id);
  if (!game) return;
  m_NeedClickStartButtonToEnterGame = game->m_IsClickStartButtonToEnterGame;
  m_IsHaveToAlarm = game->m_IsNeedAlarm;
  if (!game->IsExecuting) m_IsHaveFirstEnter = true;
}

void SpecialGameAgent::SetRetrigger(bool alarm, bool startButton) {
  m_NeedClickStartButtonToEnterGame = startButton;
  m_IsHaveToAlarm = alarm;
  m_IsRetrigger = true;
}

void SpecialGameAgent::OnWhenSpecialAlarm() {
  m_heard.remove(AwardControllerEx::s_BeforeDoBingoAlarm);
  if (const auto next = find(CheckNextSpecialGame())) next->PrepareEnterSpecialGameWhenAlarm();
}

// --- entering

bool SpecialGameAgent::EnterSpecialGameMessage(SpecialGameEnterTiming timing, Callback<void(bool)> started) {
  const int32_t id = CheckNextSpecialGame();
  // A game that enters at AfterShowAward is refused at WheelRotating, and the host then waits for
  // the wheels as usual.
  m_NowSpecialGamePlayMode = id >= 0 && timing == m_SGEnterType;
  if (!m_NowSpecialGamePlayMode) return false;

  const bool isNew = std::exchange(m_IsHaveFirstEnter, false);
  const Callback<void()> begin{this, &SpecialGameAgent::OnClickEnterGameStartButton};
  if (isNew) Event_OnStartSpecialGame = started;
  if (isNew && s_CustomEnterSGMessage) {
    s_CustomEnterSGMessage(id, m_GameMap, begin);
  } else if (isNew && m_NeedClickStartButtonToEnterGame) {
    m_heard.add(gdk().Event_ClickSpGameStartBtn, begin);
    ShowStartSpecialGameMessage();
  } else {
    // The callback has to come first, because DoSpecialGame clears m_IsRecovery.
    if (started) started(m_IsRecovery || isNew);
    DoSpecialGame();
  }
  return true;
}

void SpecialGameAgent::OnClickEnterGameStartButton() {
  // A second press must not start the game again.
  m_heard.remove(gdk().Event_ClickSpGameStartBtn);
  if (Event_OnStartSpecialGame) Event_OnStartSpecialGame(true);
  DoSpecialGame();
}

void SpecialGameAgent::DoSpecialGame() {
  const auto game = find(CheckNextSpecialGame());
  if (!game) return;
  m_NowSpecialGamePlayMode = true;
  gameHost().GetAwardController()->SetSpGameWinSoundLoopEnable(true);
  if (std::exchange(m_IsRecovery, false)) return game->Recovery(m_GameMap);
  if (game->IsExecuting) return NextSGProcess(*game);
  m_NeedBackToMGProcess = SpecialGameEndProcess::DoNextProcess;
  forgetEntry();
  // The status has to be Wait before the opening, whose end calls NextSGProcess and so starts the
  // first DoProcess.
  game->NowFeverProcessStatus = Wait;
  game->EnterSpecialGameOpening(m_GameMap);
}

// --- the rounds

void SpecialGameAgent::ProcessExecutingRemote(int32_t id, const Json& data) {
  const auto game = find(id);
  if (game && game->IsExecuting) return game->GetRequest(data);
  // The one that has asked would wait for ever.
  if (m_NowSpecialGamePlayMode) throw Error(text::format("the special game {0} is not played", {id}));
}

void SpecialGameAgent::NextSGProcess(SpecialGameBase& game) {
  // The status moves on before the step runs, so it names the step under way: from Wait it becomes
  // DoProcess, and game.DoProcess starts. A step that ends at once then finds the right status,
  // and FinishedToShowAward or FinishedDoAfterProcess lets it pass.
  switch (std::exchange(game.NowFeverProcessStatus, SGProcessStatus(game.NowFeverProcessStatus + 1))) {
    case Wait:
      return game.DoProcess();
    case DoProcess:
      return showAward();
    case ShowAward:
      return game.DoAfterShowAward();
    case DoAfterShowAward:
      return goOnAfter(game);
    case CheckHaveSpecialGame:
      // A further round begins: with the status back at Wait, the call below goes straight into
      // DoProcess.
      forgetEntry();
      game.NowFeverProcessStatus = Wait;
      return NextSGProcess(game);
    case ProcessReturn:
      return;
  }
}

void SpecialGameAgent::showAward() {
  m_heard.add(AwardControllerEx::s_FinishEvent, {this, &SpecialGameAgent::OnAwardProcessFinish});
  m_heard.add(AwardControllerEx::s_BeforeDoBingoAlarm, {this, &SpecialGameAgent::OnWhenSpecialAlarm});
  gameHost().GetAwardController()->DoStart();
}

void SpecialGameAgent::OnAwardProcessFinish() {
  m_heard.remove(AwardControllerEx::s_FinishEvent);
  m_heard.remove(AwardControllerEx::s_BeforeDoBingoAlarm);
  for (const Ref<SpecialGameBase>& game : m_SpecialGameRemoteList)
    if (game->IsExecuting && game->NowFeverProcessStatus == ShowAward) return NextSGProcess(*game);
  goOnAfter(nullptr);
}

void SpecialGameAgent::goOnAfter(Ref<SpecialGameBase> game) {
  m_IsRetrigger = false;
  const int32_t next = CheckNextSpecialGame();
  if (next < 0) return Evnet_BackToMaingameMode(m_NeedBackToMGProcess);
  if (m_NeedBackToMGProcess == SpecialGameEndProcess::NeedShowAward) {
    // Reset first, since the host may enter a game again from within the call below.
    m_NeedBackToMGProcess = SpecialGameEndProcess::DoNextProcess;
    Evnet_BackToMaingameMode(SpecialGameEndProcess::NeedShowAward);
  } else if (game && game->SpecialGameID == next && game->IsExecuting) {
    NextSGProcess(*game);
  } else {
    // The timing passed is the agent's own, so the check for the right moment passes. With game 3
    // running and 5 won on top of it, 5 enters here, and when it is finished 3 goes on with its
    // next round.
    EnterSpecialGameMessage(m_SGEnterType, {});
  }
}

void SpecialGameAgent::Finished(SpecialGameBase& game) {
  m_NowSpecialGamePlayMode = false;
  if (!m_SpecialGameList.empty()) {
    const auto last = std::find(m_SpecialGameList.rbegin(), m_SpecialGameList.rend(), game.SpecialGameID);
    // Takes out the last entry with this id: of 3, 5, 3 the list keeps 3, 5. The base of a reverse
    // iterator points one past its element, hence the std::next.
    if (last != m_SpecialGameList.rend()) m_SpecialGameList.erase(std::next(last).base());
    gdk().Event_ActiveFreeGameBar(false);
  }
  NextSGProcess(game);
}

}  // namespace QEB_GAME_EX
