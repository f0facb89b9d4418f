/*
 * Polls the platform for the player's wheels and builds or removes the lobby icon and window by
 * the answer. A GET_INFO reply that lists a wheel leads to GET_WHEEL on a new day, after a change
 * or while no window stands, and that reply builds both. An empty list stops the jackpot and bet
 * timers and takes icon and window away.
 */
#include "lobby/features/dailywheel/daily_wheel_launcher.h"

#include "app/main/game_app.h"
#include "entry/download/lobby_ab_loader.h"
#include "entry/usage.h"
#include "lobby/features/dailywheel/wheel_controller.h"
#include "lobby/features/event_cheat_panel.h"
#include "lobby/icons/window_turn.h"

REGISTER_COMPONENT(DailyWheelLauncher)

static constexpr double kWheelInfoInterval = 180;
static constexpr int32_t kClickDailyWheel = 2004001;

void DailyWheelLauncher::loadTemplates(LobbyABLoader& loader, Templates take) { loader.LoadDailyWheel(take); }

void DailyWheelLauncher::onNetworkReady() {
  DailyWheelSystem::DDBug("VyrnClient登入成功");
  ClientSystem = addModule<DailyWheelSystem>();
  ClientSystem->OnGetInfoEvent.add({this, &DailyWheelLauncher::OnReceiveGetInfo});
  ClientSystem->OnGetWheelEvent.add({this, &DailyWheelLauncher::InitGamePrefab});
  // Stores today's number before the first reply; loginDate starts at 0, so that reply would
  // otherwise count as a new day.
  CheckIsNewDate();
  ClientSystem->SendGetInfo();
  every(kWheelInfoInterval, {ClientSystem.get(), &DailyWheelSystem::SendGetInfo});
  ClientSystem->SendGetReward();
}

void DailyWheelLauncher::onClose() { PX_LobbyEventCheatPanel::RemoveItemByMenuKey("DailyWheel"); }

void DailyWheelLauncher::OnReceiveGetInfo(bool changed) {
  if (!ClientSystem->enableWheelList.empty()) {
    // Called ahead of the condition, so loginDate moves on even when another reason already asks
    // for the wheels.
    const bool isNewDate = CheckIsNewDate();
    if (isNewDate) DailyWheelSystem::DDBug("跨日!! ");
    if (isNewDate || changed || !m_window) ClientSystem->SendGetWheel();
    return;
  }
  m_jackpotUpdates.stop();
  m_betUpdates.stop();
  removeIcon();
  removeWindow();
  onClose();
}

bool DailyWheelLauncher::CheckIsNewDate() {
  // 864,000,000,000 ticks a day are ten million a second; the division leaves whole days.
  constexpr int64_t kTicksADay = 864'000'000'000;
  const int64_t today = Clock::ticks() / kTicksADay;
  const auto date = [today](int64_t day) {
    const Date then = Clock::local(Clock::unixMs() + (day - today) * 86'400'000);
    return text::format("{0}/{1:00}/{2:00}", {then.year, then.month, then.day});
  };
  DailyWheelSystem::DDBug("loginDate: " + date(loginDate) + " NowDate: " + date(today));
  if (std::exchange(loginDate, today) == today) return false;
  DailyWheelSystem::DDBug("不同日!! 更新!!");
  DailyWheelSystem::DDBug("loginDate: " + date(loginDate));
  return true;
}

void DailyWheelLauncher::InitGamePrefab() {
  // Runs after each GET_WHEEL reply; the window check keeps a second one from adding handlers and
  // timers again.
  if (m_window || ClientSystem->enableWheelList.empty() || !templateAt(0) || !templateAt(1)) return;
  const Ref<DailyWheel_WheelController> screen = placeWindow(templateAt(1)).get<DailyWheel_WheelController>();
  screen->Init(ClientSystem);
  OnSystemErrorEvent.add({screen.get(), &DailyWheel_WheelController::ErrorMsg});
  Button& icon = placeIcon(templateAt(0));
  m_icon->get<DailyWheel_IconCtrl>()->Init(ClientSystem);
  icon.click.add({screen.get(), &DailyWheel_WheelController::OnOpenDailyWheelUI});
  icon.click.add([] { lobbyUsage(kClickDailyWheel, "", 0); });
  ClientSystem->SetUpCheatKey();

  const DailyWheelData& wheel = ClientSystem->entering();
  // Zero or less falls back to 30. The value is read here once, so an interval that arrives later
  // does not alter the running timer.
  m_jackpotUpdates = every(wheel.jpUpdateInterval > 0 ? wheel.jpUpdateInterval : 30,
                           {ClientSystem.get(), &DailyWheelSystem::SendUpdateJackpot});
  m_betUpdates = every(wheel.BetUpdateInterval > 0 ? wheel.BetUpdateInterval : 15,
                       {ClientSystem.get(), &DailyWheelSystem::SendRefresh});
  // While a game runs, the condition ends before the exchange, so the one automatic opening is
  // kept for later.
  if (!GameApp::isInGame() && std::exchange(isFirstIn, false)) start(openFirstTime());
}

Routine DailyWheelLauncher::openFirstTime() {
  for (const WindowTurn turn(WindowTurn::DailyWheel); !turn.hasCome();) co_await frame();
  // The window may have been removed while the turn was awaited.
  if (m_window) m_window->get<DailyWheel_WheelController>()->OnOpenDailyWheelUI();
}
