/*
 * Asks the platform how often to refresh, then builds the window and the icon and runs two loops,
 * one for waiting rewards and one for event boards. The answers set the icon's dot and glow and
 * fill m_eventBoards, by which a game is judged when the player enters it. A refusal with kNotOpen
 * tears this down and leaves a timer that asks again until an answer rebuilds it. Handlers that
 * can run without a window test MainController or m_icon first.
 */
#include "lobby/features/leaderboard/leaderboard_launcher.h"

#include <algorithm>

#include "entry/download/lobby_ab_loader.h"
#include "entry/usage.h"
#include "entry/visit.h"

REGISTER_COMPONENT(LeaderboardLauncher)

static constexpr double kBoardRefresh = 180;  // where the platform names no time, and while the leaderboard is closed
static constexpr int32_t kClickLeaderboard = 2006001;

void LeaderboardLauncher::loadTemplates(LobbyABLoader& loader, Templates take) { loader.LoadLeaderboard(take); }

void LeaderboardLauncher::onNetworkReady() {
  m_eventBoards.clear();
  ClientSystem = addModule<LeaderboardSystem>();
  ClientSystem->OnErrorCB.add({this, &LeaderboardLauncher::ErrorMsg});
  ClientSystem->counted.add({this, &LeaderboardLauncher::CheckRedDot});
  SendGetInfo();
}

void LeaderboardLauncher::SendGetInfo() { ClientSystem->SendGetInfo({this, &LeaderboardLauncher::OnReceiveInfoCB}); }

void LeaderboardLauncher::OnReceiveInfoCB(int64_t infoInterval, int64_t rewardInterval) {
  if (m_window || !templateAt(0) || !templateAt(1)) return;
  // Ends the retry timer of ErrorMsg, which would otherwise go on asking after the build.
  stopAll();
  InitGamePrefab();
  start(watchRewards(rewardInterval > 0 ? double(rewardInterval) : kBoardRefresh));
  start(watchEventBoards(infoInterval > 0 ? double(infoInterval) : kBoardRefresh));
}

void LeaderboardLauncher::InitGamePrefab() {
  // The window comes before the icon because the icon's click is bound to the window's controller.
  MainController = placeWindow(templateAt(1)).get<Leaderboard_MainController>();
  MainController->Init(ClientSystem, {this, &LeaderboardLauncher::FunctionNotStart});
  OnSystemErrorEvent.add({MainController.get(), &Leaderboard_MainController::onNetworkError});
  Button& icon = placeIcon(templateAt(0));
  icon.click.add({MainController.get(), &Leaderboard_MainController::OnOpenUI});
  icon.click.add([] { lobbyUsage(kClickLeaderboard, "", 0); });
}

Wait LeaderboardLauncher::windowClosed() {
  return until([this] { return !MainController->IsMainUIOpen(); });
}

// The wait for a closed window follows the interval, so a refresh that falls due under an open
// window is made once it closes. With 180 seconds, a window open from second 170 to 400 moves the
// next request to 400.
Routine LeaderboardLauncher::watchRewards(double interval) {
  for (;;) {
    co_await ClientSystem->CheckHaveReward();
    co_await realSeconds(interval);
    co_await windowClosed();
    LeaderboardSystem::DDBug("更新小紅點!!");
  }
}

Routine LeaderboardLauncher::watchEventBoards(double interval) {
  for (;;) {
    co_await ClientSystem->sendGetRankCount(LeaderboardSystem::Activity,
                                            {this, &LeaderboardLauncher::OnReceiveActiveCount});
    co_await realSeconds(interval);
    co_await windowClosed();
    LeaderboardSystem::DDBug("更新閃光!!");
    // Reached with the window shut, so the data is not cleared from under a reader.
    MainController->ClearAllLocalData();
  }
}

void LeaderboardLauncher::CheckRedDot() {
  if (m_icon) m_icon->get<EventRedDot>()->show(ClientSystem->TotalUnTakeReward >= 1);
}

void LeaderboardLauncher::OnReceiveActiveCount(int32_t count) {
  if (!MainController) return;
  MainController->m_iActiveBoardCount = count;
  m_icon->find("Glow")->setActive(count >= 1);
  if (count < 1) return m_eventBoards.clear();
  LeaderboardSystem::DDBug("入口發光!!! " + std::to_string(count));
  // The count is enough for the glow, but which games the boards cover takes this second request.
  ClientSystem->SendGetRankInfo(LeaderboardSystem::Activity,
                                {this, [this](const LeaderboardSystem::Boards& boards) { m_eventBoards = boards; }});
}

void LeaderboardLauncher::onEnterGame() {
  if (!MainController) return;
  const GameIcon game = Visit::CurrentGameData();
  MainController->m_bIsInActiveGame = game && game->GetGameID() != 0 &&
                                      std::ranges::any_of(m_eventBoards, [&](auto& one) { return one.counts(*game); });
  // The flag is read again after half a second because onExitGame may have cleared it meanwhile;
  // the window then stays shut.
  after(0.5, {MainController.get(), [window = MainController] {
    if (window->m_bIsInActiveGame) window->OnOpenUI();
  }});
}

void LeaderboardLauncher::onExitGame() {
  if (MainController) MainController->m_bIsInActiveGame = false;
}

void LeaderboardLauncher::onAnySceneLoad() {
  if (MainController) MainController->OnCloseUI();
}

void LeaderboardLauncher::ErrorMsg(std::string, int32_t code) {
  if (!MainController || code != LeaderboardSystem::kNotOpen || MainController->IsMainUIOpen()) return;
  FunctionNotStart();
  // Has to follow FunctionNotStart, whose stopAll would end this timer too.
  every(kBoardRefresh, {this, &LeaderboardLauncher::SendGetInfo});
}

void LeaderboardLauncher::FunctionNotStart() {
  stopAll();
  removeIcon();
  removeWindow();
}
