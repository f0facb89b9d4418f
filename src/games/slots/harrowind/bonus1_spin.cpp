/*
 * Spins the bonus wheel, stops it on a given result and shows the win. SetFace lays out the
 * pictures, then PlaySpin speeds up and runs until SetSpinResult, called meanwhile, names the
 * stop. The wheel has one resting angle: the pictures are moved so that the result is at place 0,
 * which PlayHit then blinks. PlaySpin only sets the speed, and onFixed does the turning.
 */
#include "games/slots/harrowind/bonus1_spin.h"

#include <algorithm>

#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(Harrowind::Bonus1Spin)

namespace Harrowind {

constexpr float kSlowest = 3, kFastest = 12;

void Bonus1Spin::Reset() {
  stopAll();
  m_spinVelocity = 0;
  SndMgr->StopSoundByName("SD_93Run");
  m_cover->fill = 0;
  m_jump->object().setActive(false);
  m_arrow->play("Rest");
  turnTo(0);
}

void Bonus1Spin::SetFace(bool beMultiple, int headIndex, std::vector<int32_t> items) {
  // Brings the item at headIndex to place 0: {1, 2, 3, 4} with head 1 becomes {2, 3, 4, 1}.
  std::ranges::rotate(items, items.begin() + headIndex);
  m_beMultiple = beMultiple;
  m_curHeadIndex = headIndex;
  m_faces = std::move(items);
  for (size_t place = 0; place < m_items.size(); ++place) {
    m_items[place]->picture = (beMultiple ? m_multiples : m_gifts).at(size_t(m_faces.at(place) - 1));
    m_items[place]->object().setActive(true);
  }
}

// The faces stay upright.
void Bonus1Spin::turnTo(float degrees) {
  m_spinPanel->setAngles({0, 0, degrees});
  for (const Ref<Image>& item : m_items) item->object().setAngles({0, 0, -degrees});
}

void Bonus1Spin::onFixed() {
  // The speed is in degrees for each call, so at 12 a full turn takes 30 calls.
  if (m_spinVelocity > 0) turnTo(m_spinPanel->angles().z - m_spinVelocity);
}

void Bonus1Spin::SetSpinResult(int stopIndex) {
  const int places = int(m_items.size());
  // Turns the stop into a place counted from the head: stop 1 with head 3 of 8 gives (1 - 3 + 8) %
  // 8 = 6. Adding places keeps it from going negative.
  m_spinResultIndex = (stopIndex - m_curHeadIndex + places) % places;
}

Routine Bonus1Spin::PlaySpin() {
  constexpr float kFirst = 11.5f, kSpeedUp = 2, kSlowDown = 1.5f, kSpringBack = 0.1f, kLastStep = 350;
  const auto speed = [this](float from, float to, float secs) {
    return tween::value(this, from, to, secs, {this, [this](float v) { m_spinVelocity = v; }}).ease(Ease::Linear);
  };
  // Below 0 means that no result has come. SetSpinResult must be called after this, or its result
  // is wiped out and the wheel runs on.
  m_spinResultIndex = -1;
  SndMgr->Play("SD_92Switch");
  co_await seconds(1);
  SndMgr->Play("SD_93Run", 0, true);
  co_await speed(kFirst, kFastest, kSpeedUp);
  co_await until({this, [this] { return m_spinResultIndex >= 0; }});
  co_await seconds(3);

  // At this speed nobody sees that the faces change their places.
  SndMgr->Play("SD_34Timer");
  std::ranges::rotate(m_faces, m_faces.begin() + m_spinResultIndex);
  SetFace(m_beMultiple, 0, m_faces);
  co_await speed(kFastest, kSlowest, kSlowDown);
  // The angle falls with every step, and the loop ends just after it passes 350: at speed 3, from
  // 347 up to but not including 350.
  for (float now = 0; now >= kLastStep || now + m_spinVelocity < kLastStep; now = m_spinPanel->angles().z)
    co_await fixedStep();  // several pass in a slow phone's frame
  SndMgr->StopSoundByName("SD_93Run");
  SndMgr->Play("SD_94Stop");
  m_spinVelocity = 0;
  // Turns the wheel back by the 10 to 13 degrees it has gone too far; 360 is the same position as
  // 0.
  co_await tween::value(this, m_spinPanel->angles().z, 360, kSpringBack, {this, &Bonus1Spin::turnTo})
      .ease(Ease::OutBack);
  co_await seconds(1);
}

Routine Bonus1Spin::PlayHit(int32_t itemWin) {
  constexpr int kBlinks = 21;
  constexpr double kBlink = 0.12;
  Object& hit = m_items.front()->object();
  m_arrow->play("Point");
  if (itemWin > 0) {
    m_jump->object().first<Image>()->picture = m_items.front()->picture;
    m_jump->object().first<Label>()->text = text::number(inCents(itemWin));
    m_jump->object().setActive(true);
    m_jump->play("Win");
  }
  // The odd number of flips leaves a visible picture hidden after about 2.5 seconds. It is set
  // again below: a gift returns, a multiple stays hidden.
  for (int blink = 0; blink < kBlinks; ++blink) {
    hit.setActive(!hit.activeSelf());
    co_await seconds(kBlink);
  }
  m_arrow->play("Rest");
  hit.setActive(!m_beMultiple);
  if (itemWin < 1) co_return;

  // The copy in m_jump leaps away, so the picture on the wheel must go.
  hit.setActive(false);
  SndMgr->DelayPlay("SD_105Jump", 0.35f);
  m_jump->play("Jump");
  co_await seconds(m_jump->lengthOf("Jump"));
  m_jump->object().setActive(false);
}

Routine Bonus1Spin::slide(float toFill) {
  constexpr float kClosing = 0.44f;
  co_await tween::fill(m_cover, toFill, kClosing).ease(Ease::Linear);
}

Routine Bonus1Spin::PlayChangeItems(int headIndex, std::vector<int32_t> items) {
  SndMgr->Play("SD_95Close");
  co_await slide(1);
  // Changed while the cover is closed, so the swap is not seen. The new items are gifts, hence
  // false.
  SetFace(false, headIndex, std::move(items));
  SndMgr->Play("SD_95Open");
  co_await slide(0);
  co_await seconds(0.1);
}

}  // namespace Harrowind
