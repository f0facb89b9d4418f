/*
 * Leads into Pashwin's free games and out again. turnIn makes the wild reels wild cell by cell,
 * raises the walls of water and changes the look; showRecovered arrives at that look at once, for
 * a game that is resumed. While the walls are up, a routine without end lets the dolphin jump
 * between them, so it has to be stopped before the walls go. reset puts all of this back and is
 * used both at the start and at the end of leave.
 */
#include "games/slots/pashwin/free_game.h"

#include "games/slots/common/reels/symbol_ctrl.h"
#include "games/slots/pashwin/main_game.h"
#include "games/slots/pashwin/show_result.h"
#include "games/slots/pashwin/wheel_mgr.h"

REGISTER_COMPONENT(PW_FreeGameCtrl)

void PW_FreeGameCtrl::onStart() {
  m_SparyComeAnim.front()->object().parent()->setIndex(0);  // below the wins' frames, but above the lines
  reset();
}

void PW_FreeGameCtrl::reset() {
  SplashFreeGame::reset();
  // Has to come before the dolphin is hidden, or the loop would show it again.
  m_jumps.stop();
  for (const Ref<Panel>& wall : m_SparyComeAnim) {
    tween::killOn(wall);
    // leave fades the walls to nothing, so without this they would be invisible the next time.
    wall->alpha = 1;
    wall->object().setActive(false);
  }
  tween::killOn(m_DolpinJumpAnim);
  m_DolpinJumpAnim->setActive(false);
  m_TitleObj->setActive(false);
  m_ShowResult->setWalls(false);
  Reels->m_bInFreeGame = false;
}

void PW_FreeGameCtrl::showWalls() {
  for (const Ref<Panel>& wall : m_SparyComeAnim) wall->object().setActive(true);
  m_ShowResult->setWalls(true);
  m_jumps = start(jump());
}

Routine PW_FreeGameCtrl::jump() {
  constexpr float kHeight = 500, kJumpTime = 0.95f;
  constexpr Vec3 kBelow{0, 230};
  // Both ends lie 230 below the first and the last wall's own places.
  const Vec3 from = m_SparyComeAnim.front()->object().pos() - kBelow,
             to = m_SparyComeAnim.back()->object().pos() - kBelow;
  for (;;) {
    // Place and angle are set anew for each jump, since the last one ended on the far side with
    // the nose down. A round takes 0.95 + 1.6 = 2.55 seconds.
    m_DolpinJumpAnim->setPos(from);
    m_DolpinJumpAnim->setAngles({0, 0, 62});
    m_DolpinJumpAnim->setActive(true);
    Round->SndMgr->Play("Dolphin_jump");
    // Not waited for: the turn takes as long as the jump, so the dolphin tilts over while it
    // flies.
    tween::turn(m_DolpinJumpAnim, {0, 0, -62}, kJumpTime).ease(Ease::InOutSine);
    co_await tween::jump(m_DolpinJumpAnim, to, kHeight, 1, kJumpTime);
    m_DolpinJumpAnim->setActive(false);
    co_await seconds(1.6);
  }
}

// One cell after the other turns wild; then the water rises.
Routine PW_FreeGameCtrl::turnIn() {
  Round->SndMgr->Play("SE_FREEGAME_ALARM");
  Counter->ShowFreeTimes(data().m_iFreeGameTotalCnt, 0);
  slot::Face face = Reels->face();
  for (const int reel : PW_Protocol::kWildReels) {
    for (int entry = reel * slot::kRows; entry < (reel + 1) * slot::kRows; ++entry) {
      // Writes the wild and looks at what was there before; a cell that was wild already costs no
      // time, any other 0.4 seconds.
      if (std::exchange(face[size_t(entry)], uint8_t(PW_Protocol::Wild)) == PW_Protocol::Wild) continue;
      // The reels get the new face with every cell, so they agree with what is shown at each step.
      Reels->SetEndFace(face);
      m_ShowResult->turn(entry, PW_Protocol::Wild);
      co_await seconds(0.4);
    }
  }
  Round->SndMgr->Play("FreeSpray");
  showWalls();
  co_await darkenIn(1.5);
  Reels->m_bInFreeGame = true;
  changeLook(true);
  m_TitleObj->setActive(true);
  // Timed separately, so that the music can begin after half a second while the title is still
  // there.
  invoke({this, [this] { m_TitleObj->setActive(false); }}, 1.5f);
  co_await seconds(0.5);
  Round->SndMgr->PlayBGM("BGM_FREE");
}

void PW_FreeGameCtrl::showRecovered() {
  Reels->m_bInFreeGame = true;
  changeLook(true);
  // The count of games already played comes from the data, whereas turnIn begins at 0.
  Counter->ShowFreeTimes(data().m_iFreeGameTotalCnt, data().m_iFreeGameRunCnt);
  showWalls();
  Round->SndMgr->PlayBGM("BGM_FREE");
}

Routine PW_FreeGameCtrl::leave() {
  constexpr float kOutTime = 2;
  m_jumps.stop();
  m_DolpinJumpAnim->setActive(false);
  // Not waited for, as the darkening beside it takes the same 2 seconds; reset then finds the
  // walls faded out.
  for (const Ref<Panel>& wall : m_SparyComeAnim) tween::fade(wall, 0, kOutTime);
  co_await darkenIn(kOutTime);
  reset();
  changeLook(false);
}
