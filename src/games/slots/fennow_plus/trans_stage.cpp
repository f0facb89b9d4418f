/*
 * Covers the change between two games with a curtain or a fade to black. Close picks the title and
 * leaves it in m_title, which Open later fades out, so Close has to come first. Both ways of
 * covering the stage begin with Hide, which ends whatever was still running.
 */
#include "games/slots/fennow_plus/trans_stage.h"

namespace FennowPlus {

REGISTER_COMPONENT(FennowPlus::TransStage)

constexpr float kCurtainTime = 0.9f, kTitleTime = 0.8f, kHalf = 370, kAside = 1100;  // where a half hangs

void TransStage::Hide() {
  stopAll();
  for (const Ref<Panel>& title : {m_bonusGame, m_freeGame}) {
    // Ended first, or a running fade would go on changing the alpha that is set here.
    tween::killOn(title);
    title->alpha = 0;
  }
  tween::killOn(m_blackTrans);
  m_blackTrans->setEnabled(false);
  for (const Ref<Object>& half : m_cloth) half->setActive(false);
}

Tween TransStage::draw(bool isClosed) {
  Tween last;
  // The first half belongs on the left, the next on the right. Both take equally long, so the last
  // tween stands for the pair.
  for (int side = -1; const Ref<Object>& half : m_cloth) {
    half->setActive(true);
    half->setPos({float(side) * (isClosed ? kAside : kHalf), 0});
    last = tween::move(half, {float(side) * (isClosed ? kHalf : kAside), 0}, kCurtainTime).ease(Ease::InOutSine);
    side = 1;
  }
  return last;
}

Routine TransStage::Close(bool freeGame) {
  Hide();
  m_title = freeGame ? m_freeGame : m_bonusGame;
  co_await draw(true);
  co_await seconds(0.3);
  co_await tween::fade(m_title, 1, kTitleTime);
  co_await seconds(0.8);
}

void TransStage::Open() { start(open()); }

Routine TransStage::open() {
  co_await seconds(0.4);
  // Begun but not yet awaited, so that the title fades while the halves part.
  const Tween opening = draw(false);
  co_await seconds(0.2);
  co_await tween::fade(m_title, 0, kTitleTime);
  co_await opening;
  for (const Ref<Object>& half : m_cloth) half->setActive(false);
}

Routine TransStage::FadeOut() {
  Hide();
  m_blackTrans->setEnabled(true);
  m_blackTrans->color.a = 0;
  co_await tween::fade(m_blackTrans, 1, 1.8f).ease(Ease::InQuad);
}

void TransStage::FadeIn() {
  tween::fade(m_blackTrans, 0, 0.4f).onDone({this, [this] { m_blackTrans->setEnabled(false); }});
}

}  // namespace FennowPlus
