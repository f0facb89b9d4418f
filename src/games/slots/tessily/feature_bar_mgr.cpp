/*
 * Drives the jackpot boards and the badge that counts coin games. ResetFeatureBar turns the total
 * bet into a level, lights the boards that it opens and lets each board animate its own change.
 * The badge keeps the number it last showed, so that UpdateTimes can tell a fall from a rise.
 */
#include "games/slots/tessily/feature_bar_mgr.h"

#include "games/slots/tessily/rules/records.h"

namespace TSL {

REGISTER_COMPONENT(TSL_FeatureBarCtr)
REGISTER_COMPONENT(TSL_FeatureBarMgr)
REGISTER_COMPONENT(TSL_JpAddTimes)

void TSL_FeatureBarCtr::onCreate() {
  const float size = m_bisOpen ? 1 : 0;
  // The left wing is the right one mirrored by a negative x scale, so the animation has to keep
  // that sign too.
  m_goLeft->setScale({-size, size, 1});
  m_goRight->setScale({size, size, 1});
  dress();
}

void TSL_FeatureBarCtr::dress() {
  m_goMid->picture = m_SptMid[m_bisOpen];
  m_imgMask->color = {0, 0, 0, m_bisOpen ? 0 : 0.5f};
  m_txtPrize->setEnabled(m_bisOpen);
  m_goLocked->setActive(!m_bisOpen);
}

void TSL_FeatureBarCtr::_SetAnim(bool bisOpen) {
  // A board that is already in the wanted state stops here, so a repeated bet does not restart its
  // animation.
  if (std::exchange(m_bisOpen, bisOpen) == bisOpen) return;
  m_sqOpen.kill();
  Sequence steps;
  const auto scaleAt = [&](float second, float middle, float wings, float secs) {
    steps.at(second, tween::scale(m_goMid->object(), {middle, middle, 1}, secs))
        .at(second, tween::scale(m_goLeft, {-wings, wings, 1}, secs))
        .at(second, tween::scale(m_goRight, {wings, wings, 1}, secs));
  };
  scaleAt(0, 1.2f, 1.2f, 0.25f);
  if (bisOpen) {
    scaleAt(0.25f, 0.9f, 0.9f, 0.4f);
    scaleAt(0.6f, 1, 1, 0.1f);
    m_goShineAnim->play();
  } else {
    // Closing brings the wings to nothing, while the middle returns to full size.
    scaleAt(0.25f, 1, 0, 0.25f);
  }
  m_sqOpen = steps;
  dress();
}

void TSL_FeatureBarMgr::ResetFeatureBar(int32_t totalBet) {
  const int32_t level = totalBet / TSL_Protocol::kLines;
  // A bet below one unit per line lights all four boards but leaves them open or closed as they
  // were.
  const int open = level < 1 ? 4 : openJackpots(totalBet);
  for (int i = 0; i < 4; ++i) m_vecImgTweenCtr[size_t(i)]->m_goHighlight->setActive(i < open);
  if (level < 1) return;
  // Board 0 only has its highlight changed here; it is never opened or closed.
  for (int i = 1; i < 4; ++i) {
    TSL_FeatureBarCtr& board = *m_vecImgTweenCtr[size_t(i)];
    const bool opens = i < open && !board.m_bisOpen;
    if (opens && level <= 4 && (i > 1 || level == 2)) SndMgr->Play("SE_GOLDENREEL_ON");
    if (opens && level == 4 && i == 3) m_bisMax = false;
    if (i == open || (level == 2 && i == 3 && board.m_bisOpen)) SndMgr->Play("SE_GOLDENREEL_OFF");
    board._SetAnim(i < open);
  }
  if (level == 1) m_bisMax = true;
  // Above level 4 the loop opens boards silently, and this plays one sound for them all. Going
  // from level 1 to 5 sounds once, and 5 to 10 is silent as the flag is spent. Going from 1 to 4
  // sounds in the loop when the last board opens, which clears the flag as well.
  if (level > 4 && std::exchange(m_bisMax, false)) SndMgr->Play("SE_GOLDENREEL_ON");
}

void TSL_FeatureBarMgr::hideHighlights() {
  for (const Ref<TSL_FeatureBarCtr>& board : m_vecImgTweenCtr) board->m_goHighlight->setActive(false);
}

constexpr int32_t kBadgeChannel = 2;

void TSL_JpAddTimes::playBriefly(const char* clip) {
  SndMgr->playOn(kBadgeChannel, clip);
  invoke({this, &TSL_JpAddTimes::hush}, 1.5);
}

void TSL_JpAddTimes::hush() { SndMgr->StopSoundByOrder(kBadgeChannel); }

void TSL_JpAddTimes::show(int32_t games) {
  m_AddTimes->text = text::number(games);
  m_iOriTimes = games;
}

void TSL_JpAddTimes::OpenAddJP(int32_t games) {
  // The group must be asked before it is switched on below, as this tells a first appearance from
  // an increase.
  playBriefly(m_goAddTimesGroup->activeSelf() ? "SE_SMALLJPBALL_INCREASE" : "SE_SMALLJPBALL_APEAR");
  m_goAddTimesGroup->setActive(true);
  m_goAddParticle->play();
  show(games);
}

void TSL_JpAddTimes::CloseAddJP() {
  m_goAddTimesGroup->setActive(false);
  playBriefly("SE_SMALLJPBALL_DISAPPEAR");
}

void TSL_JpAddTimes::UpdateTimes(int32_t games) {
  if (games <= 0) return CloseAddJP();
  if (m_AddTimes->text.empty()) {
    m_goAddTimesGroup->setActive(true);
    m_goAddParticle->play();
    SndMgr->playOn(kBadgeChannel, "SE_SMALLJPBALL_APEAR");
  }
  if (games >= m_iOriTimes) return show(games);
  // A lower number is swapped in while the label has no size: going from 5 to 4, the 5 shrinks for
  // half a second, the 4 is written, and it grows from the first second on. An equal or higher
  // number is written at once.
  Sequence().then(tween::scale(m_AddTimes->object(), {0, 0, 0}, 0.5f)).call({this, [this, games] {
    show(games);
  }}).at(1, tween::scale(m_AddTimes->object(), {1, 1, 1}, 0.5f));
}

}  // namespace TSL
