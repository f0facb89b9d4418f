#include "lobby/icons/window_turn.h"

#include <algorithm>
#include <vector>

#include "app/main/game_app.h"
#include "app/top/top_view_model.h"
#include "lobby/icons/game_icon_controller.h"
#include "lobby/pages/page_parts.h"

static std::vector<const WindowTurn*>& waitingWindows() {
  static auto& line = *new std::vector<const WindowTurn*>;  // the places of lasting objects end after all statics
  return line;
}

WindowTurn::WindowTurn(Rank rank) : m_rank(rank), m_since(Clock::real()) { waitingWindows().push_back(this); }
WindowTurn::~WindowTurn() { std::erase(waitingWindows(), this); }

void WindowTurn::loginEnds() {
  s_loginEnd = Clock::real();
  s_hasOne = false;
}

bool WindowTurn::mayCome() const {
  constexpr double kSettled = 15;
  const bool isOfTheLogin =
      m_since < s_loginEnd + kSettled || m_rank == AccountGift;  // which each way back brings again
  return m_rank == RaffleDraw || !s_hasOne || !isOfTheLogin;
}

bool WindowTurn::hasCome() const {
  constexpr double kBreath = 0.3;  // so that a second tap on Close does not hit the next window
  constexpr double kToOpen = 5;    // a window may have to ask its server first
  static double lastTurn = -kToOpen;
  const auto isBefore = [this](const WindowTurn* other) { return other->m_rank < m_rank && other->mayCome(); };
  if (!mayCome() || std::ranges::any_of(waitingWindows(), isBefore)) return false;
  if (GameApp::isInGame() || !GameIconController::Exists() || !GameIconController::CheckAllPageClose()) return false;
  if (LobbyWindow::isAnyShown() || TopViewModel::Instance().IsShowMessageUI()) return false;
  const double now = Clock::real(), closing = LobbyWindow::lastClosing();
  if (now < (closing >= lastTurn ? closing + kBreath : lastTurn + kToOpen)) return false;
  lastTurn = now;
  s_hasOne = true;
  return true;
}
