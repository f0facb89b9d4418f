#include "framework/game/jackpot_games/common/jackpot_game.h"

#include <algorithm>
#include <memory>
#include <optional>

#include "app/main/check_version.h"
#include "app/main/game_app.h"
#include "entry/loading/loading_bar.h"
#include "framework/game/bars/spin_bar.h"
#include "framework/game/bars/top_bar.h"
#include "framework/game/client/game_link.h"
#include "framework/game/core/debug_console_log.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/jackpot/jp_board_mgr.h"
#include "framework/game/ui/number_animation.h"
#include "session/network/client_network.h"

namespace {

std::optional<int32_t> playersCredits() {  // none without a session
  if (!GameApp::user()) return {};
  return inCredits(GameApp::user()->money());
}

Ref<PX_TopBar> topBarBeside(Object& part) {
  Ref<Object> root = part;
  while (root->parent()) root = root->parent();
  const Ref<PX_TopBar> near = root->first<PX_TopBar>();
  return near ? near : scene::one<PX_TopBar>();
}

Ref<Object> lowerBar() {
  const Ref<SpinBar> bottom = scene::one<SpinBar>();
  const Ref<PX_TopBar> top = scene::one<PX_TopBar>();
  if (!bottom) return top ? Ref<Object>(top->object()) : nullptr;
  const bool topComesFirst =
      top && top->object().parent() == bottom->object().parent() && top->object().index() < bottom->object().index();
  return topComesFirst ? top->object() : bottom->object();
}

void takeAddedMoney() {
  if (const auto jackpot = scene::one<pX_JpCtrlMgr>(); jackpot && jackpot->JpCtrl()) jackpot->JpCtrl()->UpdateJpMode();
}
[[maybe_unused]] const bool kHearsOfMoney = (ClientNetwork::gameHeardOfMoney.add(&takeAddedMoney), true);

}  // namespace

Object& JackpotGame::place(std::string_view shape) {
  Ref<Object> next = lowerBar();
  if (pX_JpNone::IsExist() && pX_JpNone::Instance().object().parent()) next = pX_JpNone::Instance().object();
  Object& game = scene::use(shape, next ? next->parent() : nullptr);
  if (next) game.setIndex(next->index());
  return game;
}

void JackpotGame::onStart() {
  pX_JpNone::Destroy();
  if (const Ref<PX_TopBar> top = topBarBeside(object())) {  // the board lies on the bar, under the bar's menu
    Object& board = JpBoardMgr->object();
    const Vec2 fromTop = board.anchored();
    board.setParent(top->object(), Keep::Local);
    board.setIndex(0);
    board.setAnchored(fromTop);
  }
}

void JackpotGame::setUpBoard(Ref<SpinBar> bar, const std::vector<pX_PJPLevel>& levels,
                             const std::vector<int32_t>& values) {
  if (std::exchange(m_bar, bar) != bar) bar->totalChanged.add({this, &JackpotGame::UpdateJpMode});
  JpBoardMgr->SetJpLevel(levels);
  UpdateJpMode();
  JpBoardMgr->SetJpValues(values, false);
}

void JackpotGame::UpdateJpMode() {
  if (m_bar) JpBoardMgr->UpdateJpMode(m_bar->GetNowTotalBet(), playersCredits().value_or(INT32_MAX));
}

void JackpotGame::giveBarBack() {
  m_bar->SetStartBtnActive(false);
  m_bar->SetTakeBtnActive(false);
  m_bar->SetSpinBtnActive(true);
}

void JackpotGame::showCredit() {
  if (const Ref<PX_TopBar> top = topBarBeside(m_bar->object())) top->purse.countAll();
}

Routine JackpotGame::ask(Callback<void()> request, bool* isAnswered) {
  *isAnswered = false;
  request();
  Patience patience;
  patience.await();
  for (; !*isAnswered; co_await frame()) {
    if (patience.isOver()) scene::one<GameLink>()->joinAnew();
    if (patience.asksAgain()) request();
  }
  LoadingBar::goesOn();
}

void jackpot::trace(std::string_view line) {
  if (!CheckVersion::IsEnableOpenDebugConsole()) return;
  const Date now = Clock::local(Clock::unixMs());
  pX_DebugConsoleLog::Log(text::format("[{0:00}:{1:00}:{2:00}] ", {now.hour, now.minute, now.second}), line,
                          pX_DebugConsoleLog::LogType::Network);
}

Wait jackpot::roll(PX_NumberRoll& number, double target) {
  const auto isThere = std::make_shared<bool>(number.GetNumber() == target);
  number.SetFinishRollingCB([isThere] { *isThere = true; });
  number.SetTargetNumber(target);
  return until([isThere] { return *isThere; });
}

Wait jackpot::replay(ComponentTween& motion) {
  motion.play();
  motion.reset();
  return until([running = Ref<ComponentTween>(motion)] { return !running->enabled(); });
}

std::string jackpot::listed(const std::vector<int32_t>& numbers) {
  std::string all;
  for (const int32_t n : numbers) all += (all.empty() ? "" : ", ") + text::number(n);
  return "[" + all + "]";
}
