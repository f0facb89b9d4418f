#include "lobby/icons/window_turn.h"

#include <set>

#include "app/main/game_app.h"
#include "app/top/top_view_model.h"
#include "lobby/icons/game_icon_controller.h"
#include "lobby/pages/page_parts.h"

static std::multiset<WindowTurn::Rank>& waitingWindows() {
  static auto& line = *new std::multiset<WindowTurn::Rank>;  // the places of lasting objects end after all statics
  return line;
}

WindowTurn::WindowTurn(Rank rank) : m_rank(rank) { waitingWindows().insert(rank); }
WindowTurn::~WindowTurn() { waitingWindows().erase(waitingWindows().find(m_rank)); }

bool WindowTurn::hasCome() const {
  constexpr double kBreath = 0.3;  // so that a second tap on Close does not hit the next window
  constexpr double kToOpen = 5;    // a window may have to ask its server first
  static double lastTurn = -kToOpen;
  if (m_rank != *waitingWindows().begin() || (s_hasOne && m_rank != RaffleDraw)) return false;
  if (GameApp::m_bInGame || !GameIconController::Exists() || !GameIconController::CheckAllPageClose()) return false;
  if (LobbyWindow::isAnyShown() || TopViewModel::Instance().IsShowMessageUI()) return false;
  const double now = Clock::real(), closing = LobbyWindow::lastClosing();
  if (now < (closing >= lastTurn ? closing + kBreath : lastTurn + kToOpen)) return false;
  lastTurn = now;
  s_hasOne = true;
  return true;
}
