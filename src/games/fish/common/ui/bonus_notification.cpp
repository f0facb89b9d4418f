/*
 * Takes a banner through one showing, from Show to close. Show dresses it, arms the time limit and
 * calls the virtual arrive, which by default runs it across the middle to the seat. SetValue goes
 * through roll, which notes the sum and starts the count. End waits for that count and pays the
 * noted sum; ForceEnd skips both. Either way close raises the showing number, which cuts off every
 * Banner still held, and recycles the object.
 */
#include "games/fish/common/ui/bonus_notification.h"

#include "framework/game/ui/number_animation.h"
#include "games/fish/common/stage/effects.h"
#include "games/fish/common/ui/award_manager.h"
#include "games/fish/common/ui/bonus_effect_bg.h"

REGISTER_COMPONENT(fish::BonusNotification)
REGISTER_COMPONENT(fish::SyncBonusNotification)

namespace fish {

void BonusNotification::Show(int32_t player, const std::string& notification) {
  _player = player;
  m_UISystem->awaitWin(player, true);
  _value = 0;
  const Ref<Picture> sign = m_Clips->Sprite("notification", notification),
                     name = m_Clips->Sprite("notification", notification, 1);
  icon->picture = sign;
  icon->nativeSize();
  // With two pictures the first is the icon and the second the name. With one, the icon is
  // switched off and that picture takes the name's place.
  icon->setEnabled(bool(name));
  if (!name) icon->picture = {};
  m_Name->picture = name ? name : sign;
  m_Name->nativeSize();
  icon->object().setPos({});
  icon->object().setScale(Uniform(1));
  numAnimation->object().setActive(false);
  numAnimation->SetRollingTime(win_roll_duration);
  m_EffectBg = {};
  // Puts out every light, also one left from another kind. A kind without an entry leaves
  // m_EffectBg empty, and shine then does nothing.
  for (const BonusEffectBgInfo& info : m_vecEffectBgInfo) {
    info.effectBg->Hide();
    if (info.notification == notification) m_EffectBg = info.effectBg;
  }
  // A banner that nobody ends closes itself after MAX_TIME, unpaid. close cancels this call, so it
  // cannot hit a later showing.
  invoke({this, &BonusNotification::ForceEnd}, MAX_TIME);
  arrive();
}

// Compares in the parent's space, where each active part is widened by the rim: one from -100 to
// 100 across covers -145 to 145.
bool BonusNotification::covers(Vec2 canvas) const {
  constexpr Vec2 kRim{45, 25};
  const Object& whole = *object().parent();
  for (const Object* part : {&icon->object(), &m_Name->object(), &numAnimation->object()}) {
    const auto corners = part->corners();
    const Vec2 low = vec2(whole.toLocal(corners[0])) - kRim, high = vec2(whole.toLocal(corners[2])) + kRim;
    if (part->active() && canvas.x > low.x && canvas.x < high.x && canvas.y > low.y && canvas.y < high.y) return true;
  }
  return false;
}

Vec2 BonusNotification::takeSlot() { return m_UISystem->GetUIPlayer(_player).SetBonusNotification(*this); }

void BonusNotification::shine() {
  if (m_EffectBg) m_EffectBg->Show();
}

void BonusNotification::arrive() { start(enter()); }

// Does not run enter, so onMoved is not raised here and the light is not lit.
void SyncBonusNotification::arrive() {
  object().setPos(vec3(takeSlot()));
  object().setScale(Uniform(scaleAtSeat()));
}

Routine BonusNotification::enter() {
  constexpr float kOutside = 1280, kToSeat = 0.75f;
  if (m_TakesSlotAtOnce) _notificationPos = takeSlot();
  object().setPos({kOutside, 0});
  icon->object().setActive(false);
  icon->object().setScale(Uniform(4));
  co_await tween::move(object(), {}, 0.5f);
  icon->object().setActive(true);
  shine();
  co_await tween::scale(icon->object(), Uniform(1), 0.3f);
  co_await seconds(1);

  if (m_EffectBg) m_EffectBg->Hide();
  // A slot taken early is read from the member, because MoveOut may have changed it in the
  // meantime.
  tween::move(object(), vec3(m_TakesSlotAtOnce ? _notificationPos : takeSlot()), kToSeat);
  co_await tween::scale(object(), Uniform(scaleAtSeat()), kToSeat);
  shine();
  onMoved(*this);
}

void BonusNotification::SetRollTime(float secs) { numAnimation->SetRollingTime(secs); }

void BonusNotification::MoveOut(Vec2 pos) {
  _notificationPos = pos;
  tween::killOn(object());
  tween::scale(object(), Uniform(scaleAtSeat()), 0.5f);
  tween::move(object(), vec3(pos), 0.5f).onDone({this, [this] { onMoveOut(*this); }});
}

// A bet of 10 at odds of 200 gives 1000, 1500 and 2000. Odds of exactly 100 give only 1000, since
// a step must lie below the odds. The list is never empty, which roll relies on.
std::vector<int32_t> BonusNotification::jumpValues(int32_t bet, int32_t odds) {
  constexpr int32_t DEF_JUMP_ODDS[] = {100, 150, 250};
  std::vector<int32_t> steps;
  for (const int32_t step : DEF_JUMP_ODDS)
    if (step < odds) steps.push_back(bet * step);
  steps.push_back(bet * odds);
  return steps;
}

void BonusNotification::roll(std::vector<int32_t> steps) {
  _value = steps.back();
  // A number that already shows goes straight to the newest sum; the pauses belong to the first
  // count.
  if (numAnimation->object().activeSelf()) steps = {_value};
  m_rolling.stop();
  m_rolling = start(rollUp(std::move(steps)));
}

Routine BonusNotification::rollUp(std::vector<int32_t> steps) {
  constexpr float kIconHeight = 35, kMakeRoom = 0.75f;
  Object& number = numAnimation->object();
  if (!number.activeSelf()) {
    tween::scale(icon->object(), Uniform(0.9f), kMakeRoom);
    co_await tween::move(icon->object(), {0, kIconHeight}, kMakeRoom);
    number.setActive(true);
    numAnimation->Init();
    numAnimation->SetTargetNumberNow(0);
  }
  for (size_t step = 0; step < steps.size(); ++step) {
    // Once End has been called, the pauses in between are skipped: of 1000, 1500 and 2000, the
    // count goes from the first to the last.
    if (step > 0 && m_ending.running()) step = steps.size() - 1;  // the end is waiting
    tween::killOn(number);
    number.setScale(Uniform(1));
    // It only counts upwards; an equal or lower sum is set at once.
    if (numAnimation->GetNumber() < steps[step]) {
      numAnimation->SetTargetNumber(steps[step]);
      co_await until({this, [this] { return numAnimation->GetCurrentNumber() >= numAnimation->GetNumber(); }});
    } else {
      numAnimation->SetTargetNumberNow(steps[step]);
    }
    co_await Sequence()
        .then(tween::scale(number, Uniform(1.5f), 0.2f))
        .then(tween::scale(number, Uniform(1), 0.2f).ease(Ease::InQuad))
        .wait(0.8f);
  }
}

void BonusNotification::End() {
  if (!m_ending.running()) m_ending = start(end());
}

// Looks every two seconds whether the count is over. After five waits, ten seconds, it stops the
// count and shows the full sum, which then stands for two seconds more before it is paid.
Routine BonusNotification::end() {
  constexpr int kMostWaits = 5;
  for (int waits = 0; m_rolling.running(); ++waits) {
    if (waits == kMostWaits) {
      m_rolling.stop();
      numAnimation->SetTargetNumberNow(_value);
    }
    co_await seconds(2);
  }
  m_Awards->Pay(_player, _value);
  if (const float secs = leave(); secs > 0) co_await seconds(secs);
  close();
}

void BonusNotification::ForceEnd() {
  log::write(log::Warning, "BonusNotification ForceEnd");
  close();
}

// The showing number rises first, so a Banner used by an onEnd handler already finds nothing.
// onEnd is emptied before its handlers run, and recycling comes last because they are still given
// this banner.
void BonusNotification::close() {
  ++m_showing;
  m_UISystem->awaitWin(_player, false);
  cancelInvokes();
  for (Object* moving : {&object(), &icon->object(), &numAnimation->object()}) tween::killOn(moving);
  if (m_EffectBg) m_EffectBg->Hide();
  onMoved.clear();
  onMoveOut.clear();
  std::exchange(onEnd, {})(*this);
  BD2Plus_Pool::Recycle(object());
}

}  // namespace fish
