#include "entry/loading/breakdown.h"

#include "app/config/game_error_code.h"
#include "app/main/game_app.h"
#include "app/top/top_view_model.h"
#include "engine/core/world.h"
#include "entry/loading/loading_bar.h"

using plexaslib::GameErrorCode;

void Breakdown::onCreate() { world::broken.add({this, &Breakdown::note}); }
void Breakdown::note(const Component& broken) {
  if (m_at == kNone && world::sceneOf(broken.object()) == world::sceneOf(object())) m_at = Clock::now();
}

void Breakdown::onUpdate() {
  constexpr double kPause = 10, kLongestShow = 90;  // seconds without a request
  if (!GameApp::isLockedIn() || LoadingBar::wentOnAt() > m_at) m_at = kNone;
  if (m_at == kNone || Clock::now() < m_at + kPause) return;
  const bool isOpenedAnew = LoadingBar::openAnew();
  if (isOpenedAnew || Clock::now() < m_at + kLongestShow) return;
  m_at = kNone;
  TopViewModel::Tell(text::format("{0}\n({1})", {GameErrorCode::GetMsg(0), GameErrorCode::SERVER_RESPONSE_DATA_ERROR}),
                     &GameApp::OnReturnLobby);
}
