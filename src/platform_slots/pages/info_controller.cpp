/*
 * Opens and closes the information board through two flags, one for showing and one for closing.
 * Show activates the board and lets appear animate it; Hide reports the closing and lets leave end
 * in hidden, which clears both flags. Init has to run first, as it connects the board's close
 * button to Hide.
 */
#include "platform_slots/pages/info_controller.h"

#include "platform_slots/core/scene_host.h"
#include "platform_slots/core/slot_audio_manager.h"

REGISTER_COMPONENT(QEB_GAME_EX::Plexa_CVUI_InfoController)
REGISTER_COMPONENT(QEB_GAME_EX::CVUI_InfoController)
REGISTER_COMPONENT(QEB_GAME_EX::CVUI_InfoCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::ShowExtraInfoPage)

namespace QEB_GAME_EX {

void GameInfoControllerBase::Init() {
  m_InfoBoard->Event_CloseClick.set({this, &GameInfoControllerBase::Hide});
  hidden();
}

void GameInfoControllerBase::Show(int page) {
  // A call while the board is open, or still on its way out, does nothing.
  if (std::exchange(m_IsShowing, true)) return;
  m_InfoBoard->Show(page);
  appear();
}

void GameInfoControllerBase::Hide() {
  // The closing flag stays set until hidden, so a second tap doesn't report the closing again.
  if (!m_IsShowing || std::exchange(m_IsPrepareClosing, true)) return;
  gdk().Event_InfoPageClosed();
  audio::once("close_ui");
  leave();
}

void GameInfoControllerBase::hidden() {
  m_IsShowing = m_IsPrepareClosing = false;
  m_InfoBoard->object().setActive(false);
}

void CVUI_InfoController::Init() {
  // The place where the board was laid out is the goal of each later entrance, so it is read
  // before anything moves it.
  m_EndPosition = m_InfoBoard->object().pos();
  GameInfoControllerBase::Init();
}

void CVUI_InfoController::appear() {
  m_InfoBoard->object().setPos(m_EndPosition + kAway);
  tween::move(m_InfoBoard->object(), m_EndPosition, c_AppearTime).ease(Ease::OutCirc);
}

void CVUI_InfoController::leave() {
  // Closing may begin during the entrance, whose movement would otherwise pull the board back.
  tween::killOn(m_InfoBoard->object());
  // The board stays active until the movement is done; only then can Show open it again.
  tween::move(m_InfoBoard->object(), m_EndPosition + kAway, c_AppearTime).ease(Ease::OutCirc).onDone({this, [this] {
    hidden();
  }});
}

void ShowExtraInfoPage::onCreate() {
  // The page's index is read when the event comes, not when this component is created.
  m_heard.add(gdk().Event_ClickExtraBetInfoBtn,
              {this, [this] { sceneHost().ShowInfoWithTargetPage(m_ExtraInfoPage->index()); }});
}

}  // namespace QEB_GAME_EX
