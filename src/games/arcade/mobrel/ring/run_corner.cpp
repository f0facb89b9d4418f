/*
 * Compares the total bet with this corner's threshold every frame and animates only when the
 * answer changes. Crossing it upwards fades the second symbol in and then sets both pulsing;
 * falling below puts the corner's own symbol back in place. That symbol belongs to the ring's
 * lamp, so its tint is copied from there.
 */
#include "games/arcade/mobrel/ring/run_corner.h"

#include "games/arcade/mobrel/table/sounds.h"

REGISTER_COMPONENT(mobrel::RunCorner)

namespace mobrel {
namespace {

constexpr float kAside = 23, kSmall = 0.72f, kFade = 0.35f;

}  // namespace

void RunCorner::onUpdate() {
  // Without the game info there is no symbol to look up for this corner.
  if (app->m_gameInfoAck.m_cUpBetSym.empty()) return;
  m_symbol2->tint = m_line->tint = symbol1()->tint;
  const bool isUnlocked = app->totalBet() >= app->m_joinedLobbyCmp.m_iSpecialBet[m_cornerId];
  if (isUnlocked && !m_beFlashed && app->gameState == GameApp::FST_READY) {
    if (!app->beSkipCornerLightup) ring->flashBg(kCornerLamps[m_cornerId]);
    m_beFlashed = true;
  }
  // Falling below the threshold arms the flash again. While the bet stays high it comes once, and
  // it waits for FST_READY, whereas the fade does not.
  m_beFlashed &= isUnlocked;
  if (std::exchange(m_isDouble, isUnlocked) != isUnlocked) isUnlocked ? _FadeIn() : _Clear();
}

void RunCorner::_Clear() {
  // Running tweens must go first, or they would move and scale the symbols again after the reset.
  for (const Ref<Image>& symbol : {symbol1(), m_symbol2}) tween::killOn(symbol->object());
  symbol1()->object().setPos({});
  symbol1()->object().setScale({1, 1, 1});
  m_symbol2->object().setActive(false);
  m_line->object().setActive(false);
}

void RunCorner::_FadeIn() {
  if (!app->beSkipCornerLightup) sounds::play("SD_007");
  m_symbol2->picture = m_vecFace.at(size_t(app->m_gameInfoAck.m_cUpBetSym[m_cornerId] - 1));
  m_symbol2->object().setActive(true);
  m_line->object().setActive(true);
  m_symbol2->object().setScale({});
  m_symbol2->object().setPos({kAside, 0, 0});
  tween::move(symbol1()->object(), {-kAside, 0, 0}, kFade);
  tween::scale(symbol1()->object(), {kSmall, kSmall, 1}, kFade);
  // The pulse starts only when this is done, so the two never scale the same symbol at once.
  tween::scale(m_symbol2->object(), {kSmall, kSmall, 1}, kFade).ease(Ease::OutBack).onDone({this, &RunCorner::_Double});
}

void RunCorner::_Double() {  // they grow in turn
  constexpr float kBeat = 0.6f, kLarge = 0.86f;
  const Ref<Object> own = symbol1()->object(), second = m_symbol2->object();
  tween::scale(own, {kLarge, kLarge, 1}, kBeat).ease(Ease::InOutSine).loops(-1, true);
  tween::scale(second, {kLarge, kLarge, 1}, kBeat).ease(Ease::InOutSine).loops(-1, true).delay(kBeat);
}

}  // namespace mobrel
