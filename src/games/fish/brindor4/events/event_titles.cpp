/*
 * Moves and animates the titles that tell a player what a catch is worth. SeatTitle computes a
 * position each frame from a start, a place and two tweened numbers, and its two children add the
 * looks. A tuk-tuk's board goes from Follow to MoveToSeat, Open, the added odds and ScaleOut; the
 * greeting goes from Appear to MoveToSeat, ShowWin and ToEnd. Both are recycled at the end, so
 * Follow and Appear must clear what the last use left.
 */
#include "games/fish/brindor4/events/event_titles.h"

#include "games/fish/common/stage/effects.h"

REGISTER_COMPONENT(Brindor4::StaysUpright)
REGISTER_COMPONENT(Brindor4::TukTukOddsBoard)
REGISTER_COMPONENT(Brindor4::UIQuaxelAward)

namespace Brindor4 {

// --- at the seat

Tween SeatTitle::fly(Vec2 place, float delay) {
  constexpr float kFlight = 2;
  stay();
  m_from = vec2(object().pos());
  m_place = place;
  m_isSeated = true;
  // The tween changes only the share of the way; onLate turns it into a position, so that MoveUp
  // can shift the goal in mid-flight.
  m_flight = tween::value(this, 0, 1, kFlight, {this, [this](float share) { m_share = share; }})
                 .delay(delay)
                 .ease(Ease::OutQuad);
  return m_flight;
}

void SeatTitle::stay() {
  m_isSeated = false;
  m_share = m_up = m_goal = 0;
  m_flight.kill();
  m_rise.kill();
}

void SeatTitle::MoveUp(float by) {
  constexpr float DEF_MOVE_UP_TIME = 1, kHighest = 288;
  // Measured against the goal, not the present height, so quick calls add up. With the place at y
  // 200, a step of 60 gives 260 and is taken; the next would give 320 and is ignored.
  if (!m_isSeated || std::abs(m_place.y + m_goal + by) > kHighest) return;
  m_goal += by;
  m_rise.kill();
  m_rise = tween::value(this, m_up, m_goal, DEF_MOVE_UP_TIME, {this, [this](float up) { m_up = up; }});
}

void SeatTitle::onLate() {
  // From (0, 0) to (100, -200), moved up by 40 and half way there, it is at (50, -80).
  if (m_isSeated) object().setPos(vec3(m_from + (m_place + Vec2{0, m_up} - m_from) * m_share));
}

// --- the tuk-tuk's board

constexpr Vec2 kBesideTheFish{20, -100};

void TukTukOddsBoard::Follow(Object& fish) {
  stay();
  m_fish = fish;
  m_win = 0;
  m_rolling.kill();
  tween::killOn(object());
  tween::killOn(m_tfScaleCntr);
  object().setScale(Uniform(1));
  m_tfScaleCntr->setScale(Uniform(1));
  m_tfScaleCntr->setPos(vec3(kBesideTheFish));
  m_txtWin->object().setActive(false);
  for (const Ref<Label>& added : m_txtAddOdds) added->color.a = 0;
  onLate();
}

void TukTukOddsBoard::onLate() {
  SeatTitle::onLate();
  // While it follows a fish it isn't seated, so the base class leaves the position alone and this
  // line alone sets it.
  if (m_fish) object().setPos(vec3(m_Coordinates->WorldToCanvas(vec2(m_fish->worldPos()))));
}

void TukTukOddsBoard::SetOdds(int32_t odds) { m_txtOdds->text = "x" + std::to_string(odds); }

void TukTukOddsBoard::SetLevel(int32_t level, bool atOnce) {
  constexpr float kRises = 1.6f, kTakes = 0.5f;
  // The level is stored in either case; atOnce sets the colour even when the level is the same,
  // and without the jump.
  if (std::exchange(m_level, level) == level && !atOnce) return;
  m_anim->color = m_Looks.at(size_t(std::clamp(level, 0, int32_t(m_Looks.size()) - 1)));
  if (!atOnce) jump(kRises, kTakes);
}

void TukTukOddsBoard::SetWin(int32_t win) { m_txtWin->text = std::to_string(m_win = win); }

void TukTukOddsBoard::jump(float size, float duration) {
  tween::killOn(m_tfScaleCntr);
  m_tfScaleCntr->setScale(Uniform(size));
  tween::scale(m_tfScaleCntr, Uniform(1), duration);
}

Tween TukTukOddsBoard::MoveToSeat(Vec2 place) {
  constexpr float DEF_TO_CENTER_TIME = 0.2f, DEF_TO_CENTER_SIZE = 2, kShrinks = 2;
  // Letting go of the fish comes first, or onLate would pull the board back to it in every frame.
  m_fish = {};
  tween::killOn(m_tfScaleCntr);
  tween::move(m_tfScaleCntr, {}, DEF_TO_CENTER_TIME);
  tween::scale(m_tfScaleCntr, Uniform(DEF_TO_CENTER_SIZE), DEF_TO_CENTER_TIME).onDone({this, [this] {
    tween::scale(m_tfScaleCntr, Uniform(1), kShrinks);
  }});
  // The delay lasts as long as the inner part takes to slide to the board's centre and grow, so
  // the flight starts after that.
  return fly(place, DEF_TO_CENTER_TIME);
}

void TukTukOddsBoard::Open() {
  constexpr float kOpens = 0.3f;
  Object& number = m_txtWin->object();
  number.setActive(true);
  number.setScale(Uniform(0));
  tween::scale(number, Uniform(1), kOpens).ease(Ease::OutBack);
}

void TukTukOddsBoard::AddOdds(int32_t added, int32_t odds) {
  constexpr float DEF_JUMP_SIZE = 1.2f, DEF_JUMP_TIME = 0.2f, kRises = 80, kTakes = 0.8f;
  SetOdds(odds);
  // With three labels the numbers use 0, 1, 2 and then 0 again, so quick additions can be seen
  // side by side. At least one label is needed.
  const Ref<Label> text = m_txtAddOdds.at(m_added++ % m_txtAddOdds.size());
  text->text = "+" + std::to_string(added);
  text->color.a = 1;
  // A reused label may still be rising and fading from its last turn.
  tween::killOn(text);
  tween::killOn(text->object());
  text->object().setPos({});
  tween::move(text->object(), {0, kRises}, kTakes);
  tween::fade(text, 0, kTakes);
  jump(DEF_JUMP_SIZE, DEF_JUMP_TIME);
}

void TukTukOddsBoard::AddWin(int32_t win) {
  constexpr float DEF_WIN_ROLL_TIME = 2;
  m_rolling.kill();
  // SetWin keeps m_win at the number shown, so a new win goes on from there: at 150 on the way to
  // 200, a call with 300 rolls from 150.
  m_rolling = tween::value(this, float(m_win), float(win), DEF_WIN_ROLL_TIME, {this, [this](float shown) {
    SetWin(int32_t(shown));
  }}).ease(Ease::OutQuad);
}

void TukTukOddsBoard::ScaleOut() {
  constexpr float kTakes = 0.5f;
  m_fish = {};
  tween::killOn(m_tfScaleCntr);
  tween::scale(m_tfScaleCntr, Uniform(0), kTakes).onDone({this, [this] { BD2Plus_Pool::Recycle(object()); }});
}

// --- the god's greeting

void UIQuaxelAward::SwitchAwardLv(int32_t level) {
  m_Figure->picture = m_Gods.at(size_t(std::clamp(level, 0, int32_t(m_Gods.size()) - 1)));
}

void UIQuaxelAward::Appear(int32_t odds) {
  constexpr float kPopsUp = 0.6f;
  stay();
  _txtOdds->text = "*" + std::to_string(odds);
  _txtWin->text.clear();
  object().setScale(Uniform(0));
  tween::scale(object(), Uniform(1), kPopsUp).ease(Ease::OutBack);
}

Tween UIQuaxelAward::MoveToSeat(UIPlayerInfo& seat) {
  constexpr float kShrinks = 1, kNarrow = 0.62f;
  tween::scale(object(), Uniform(kNarrow), kShrinks);
  const Tween flight = fly(seat.makeRoom());
  m_seat = seat;
  seat.onStep.add({this, &SeatTitle::MoveUp});
  return flight;
}

void UIQuaxelAward::ShowWin(int32_t win) {
  constexpr float kOpens = 0.4f;
  _txtWin->text = std::to_string(win);
  _txtWin->object().setScale(Uniform(0));
  tween::scale(_txtWin->object(), Uniform(1), kOpens).ease(Ease::OutBack);
}

void UIQuaxelAward::ToEnd() {
  constexpr float kTakes = 0.5f;
  // Unhooked before it shrinks, or the seat would go on moving a title that has been recycled.
  if (m_seat) m_seat->onStep.remove({this, &SeatTitle::MoveUp});
  tween::scale(object(), Uniform(0), kTakes).ease(Ease::InBack).onDone({this, [this] {
    BD2Plus_Pool::Recycle(object());
  }});
}

}  // namespace Brindor4
