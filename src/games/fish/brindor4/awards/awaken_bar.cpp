/*
 * Animates a bar with a strike count, a filling and a running score. Show resets it, and the other
 * calls may then come as strikes and payments do. Reaching full power starts the closing flash by
 * itself, but the whole panel goes only on FadeOut.
 */
#include "games/fish/brindor4/awards/awaken_bar.h"

#include "games/fish/common/stage/effects.h"

REGISTER_COMPONENT(Brindor4::Award::AwakenBar)

namespace Brindor4::Award {

using fish::Uniform;

constexpr int32_t kAwake = 10'000;

void AwakenBar::Show() {
  _iScore = 0;
  _Text->text = "0";
  m_txtScore->text.clear();
  m_tfBarMask->fill = 0;
  m_bar->alpha = 1;
  m_sptBarFullEfft->color.a = 0;
  object().get<Panel>()->alpha = 0;
  tween::fade(object().get<Panel>(), 1, 0.2f).ease(Ease::Linear);
  _Text->object().setScale(Uniform(0));
  tween::scale(_Text->object(), Uniform(1), 1);
}

void AwakenBar::Strike(int32_t count) {
  _Text->text = std::to_string(count);
  _Text->object().setScale(Uniform(2));
  tween::scale(_Text->object(), Uniform(1), 1.5f).ease(Ease::Linear);
}

void AwakenBar::SyncBarView(int32_t power) {
  constexpr int32_t kFar = 7000;
  tween::killOn(m_tfBarMask);
  // A power of 2,500 fills a quarter in 0.5 s; from 7,000 on the filling takes 1 s. Waking waits
  // until the bar looks full.
  tween::fill(m_tfBarMask, float(std::min(power, kAwake)) / float(kAwake), power < kFar ? 0.5f : 1)
      .onDone({this, [this, power] {
    if (power >= kAwake) wake();
  }});
}

void AwakenBar::wake() {
  m_sptBarFullEfft->color.a = 1;
  tween::fade(m_sptBarFullEfft, 0, 0.8f);
  tween::fade(m_bar, 0, 0.3f).ease(Ease::Linear).delay(0.8f);
}

void AwakenBar::SetScore(int32_t value) {
  constexpr int32_t kLarge = 500;
  // Counts from the last target, not from the number on screen: a call with 450 during a count to
  // 300 goes on from 300.
  const int32_t from = std::exchange(_iScore, value);
  tween::killOn(this);
  tween::value(this, 0, 1, value < kLarge ? 0.333f : 1, {this, [this, from, value](float share) {
    m_txtScore->text = std::to_string(from + int32_t(float(value - from) * share));
  }});
}

void AwakenBar::FadeOut() { tween::fade(object().get<Panel>(), 0, 1).ease(Ease::Linear); }

}  // namespace Brindor4::Award
