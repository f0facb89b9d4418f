/*
 * Plays the show that reveals the free monkeys and the bonus odds. SpecialWinUIPlay leads it: each
 * value gets a panel from popIn and a roll to its result, with a shot before each further value,
 * and at the end shrink turns the panels into badges. The idle routine runs in the background from
 * a roll until the next shot or the exit. Panels and labels are reused, so YarnockInitSetFalse has
 * to run before each show to end the old pulses and hide what was left.
 */
#include "games/arcade/common/climb/race/zavove_zezo_ctrl.h"

#include "games/arcade/common/climb/board/audio_manager.h"

REGISTER_COMPONENT(climb::ZavoveZezoCtrl)

namespace climb {
namespace {

constexpr Vec3 kWhole{1, 1, 1};
constexpr float kWordX = -85, kNumberX = 209, kFirstOfTwoX = 170, kSecondOfTwoX = 246;
constexpr float kBadgeX = -385, kBadgeFirstOfTwoX = -424, kBadgeSecondOfTwoX = -348, kBadgeY = 140, kBadgeNumberY = 150;
constexpr float kFreeY = -90, kBonusY = -170, kBonusAloneY = -80;

// Draws again until the number differs from the one on the label and from the taken one, so each
// step of a roll is a visible change.
std::string otherMonkey(const std::string& now, const std::string& taken) {
  for (;;)
    if (std::string next = text::number(Random::global().range(1, kMonkeys + 1)); next != now && next != taken)
      return next;
}

// Goes round x3, x4, x5 and back to x3.
std::string nextOdds(const std::string& now) { return now == "x3" ? "x4" : now == "x4" ? "x5" : "x3"; }

}  // namespace

void ZavoveZezoCtrl::YarnockInitSetFalse() {
  stopAll();
  hide();
  m_bCanShowOtherPointer = false;
  for (const Group* group : {&m_Free, &m_Bonus}) {
    group->root->setActive(false);
    for (const Ref<Label>& number : group->numbers) {
      // The pulse from the last show has no end of its own and would go on changing the scale that
      // the next line resets.
      tween::killOn(number->object());
      number->object().setScale(kWhole);
      // Only the first number starts visible. A visible second one is what tells shrink that two
      // monkeys are free.
      number->object().setActive(number == group->numbers.front());
    }
  }
}

void ZavoveZezoCtrl::AnimationChange(std::string_view clip) {
  m_aniYarnockAni->object().setActive(true);
  m_aniYarnockAni->stop();
  m_aniYarnockAni->play(clip);
}

// Shows at most two free monkeys, in the order given; odds of 0 mean no bonus. It returns when the
// badges are in place, and the caller holds the race until then.
Routine ZavoveZezoCtrl::SpecialWinUIPlay(Numbers free, int32_t bonusOdds) {
  AnimationChange("Wreck");
  m_AudioManager->playSoundLocal(AudioManager::kEvents, "Zanqui_WhirlAndShoot");
  m_Effect->play();
  co_await seconds(2);

  if (!free.empty()) {
    popIn(m_Free, kFreeY);
    m_Free.numbers[0]->text = "1";
    co_await roll(m_Free.numbers[0], [](const std::string& now) { return otherMonkey(now, ""); },
                  text::number(free[0]));
  }
  if (free.size() > 1) {
    co_await shoot();
    tween::move(m_Free.numbers[0]->object(), {kFirstOfTwoX, 0}, m_fMoveTime);
    m_Free.numbers[1]->object().setPos({kSecondOfTwoX, 0});
    m_Free.numbers[1]->object().setActive(true);
    const std::string taken = text::number(free[0]);
    // The first text already avoids the other label's number, so the two never show the same
    // monkey, not even during the roll.
    m_Free.numbers[1]->text = otherMonkey("", taken);
    co_await roll(m_Free.numbers[1], [taken](const std::string& now) { return otherMonkey(now, taken); },
                  text::number(free[1]));
  }
  if (bonusOdds > 0) {
    if (!free.empty()) co_await shoot();
    // Lifts the free panel from y -90 to make room for the bonus panel at -170.
    tween::move(m_Free.root, {}, m_fMoveTime);
    popIn(m_Bonus, kBonusY);
    m_Bonus.numbers[0]->text = "x3";
    co_await roll(m_Bonus.numbers[0], &nextOdds, "x" + text::number(bonusOdds));
  }
  co_await seconds(m_fWaitToMoveTime);

  // The idle routine starts its clip again whenever it finds it not playing, so it would break
  // into the exit.
  m_idle.stop();
  m_aniYarnockAni->state("Wreck").time = 3;
  m_aniYarnockAni->crossFade("Wreck");
  m_AudioManager->playSoundLocal(AudioManager::kEvents, "Zanqui_Leave");
  tween::move(m_Free.root, {}, m_fMoveTime);
  // A bonus without free monkeys has no panel above it and moves up from -170 to -80.
  if (free.empty()) tween::move(m_Bonus.root, {0, kBonusAloneY}, m_fMoveTime);
  shrink(m_Free), shrink(m_Bonus);
  m_AudioManager->playSoundLocal(AudioManager::kButtons, "SpecialPanelNarrow");
  co_await seconds(0.3);

  // Read by the race to decide whether the pointers get the free monkeys; a bonus alone leaves it
  // false.
  m_bCanShowOtherPointer = !free.empty();
  // Pulses without end, started after the 0.3 s wait that lets shrink finish; YarnockInitSetFalse
  // kills them.
  for (const Group* group : {&m_Free, &m_Bonus})
    for (const Ref<Label>& number : group->numbers) tween::scale(number->object(), {1.1f, 1.1f, 1.1f}, 0.5f).loops(-1);
  co_await seconds(0.8);
}

// Undoes all that shrink did to the group in an earlier race: background, word, small badge and
// the place of the first number.
void ZavoveZezoCtrl::popIn(const Group& group, float y) {
  group.root->setPos({0, y});
  group.root->setScale({0, 0, 1});
  group.root->setActive(true);
  tween::scale(group.root, kWhole, m_fMoveTime).ease(Ease::OutBack);
  group.small->setActive(false);
  group.BG->setPos({});
  group.BG->setScale(kWhole);
  group.word->setPos({kWordX, group.wordY});
  group.word->setScale(kWhole);
  group.word->setActive(true);
  group.numbers[0]->object().setPos({kNumberX, 0});
}

void ZavoveZezoCtrl::shrink(const Group& group) {
  // A panel that never popped up in this show must not leave a badge.
  if (!group.root->activeSelf()) return;
  tween::move(group.BG, {kBadgeX, kBadgeY}, m_fMoveTime);
  // The callback keeps a reference to the group and runs later, so only the component's own groups
  // may be passed in, never a temporary.
  tween::scale(group.BG, {0.3f, 1, 1}, m_fMoveTime).onDone({this, [&group] {
    group.small->setActive(true);
    group.word->setActive(false);
  }});
  tween::move(group.word, {kBadgeX, group.smallWordY}, m_fMoveTime);
  tween::scale(group.word, {0.5f, 0.5f, 1}, m_fMoveTime);
  // One number goes to x -385; two go to -424 and -348, to either side of it.
  const bool hasTwo = group.numbers.size() > 1 && group.numbers[1]->object().activeSelf();
  tween::move(group.numbers[0]->object(), {hasTwo ? kBadgeFirstOfTwoX : kBadgeX, kBadgeNumberY}, m_fMoveTime);
  if (hasTwo) tween::move(group.numbers[1]->object(), {kBadgeSecondOfTwoX, kBadgeNumberY}, m_fMoveTime);
}

// Once forwards, then slowly back and forth.
Routine ZavoveZezoCtrl::idle() {
  m_aniYarnockAni->state("Idle1").speed = 1;
  m_aniYarnockAni->crossFade("Idle1");
  // Has no end; whoever wants another clip stops m_idle first.
  for (bool isBackwards = true;; isBackwards = !isBackwards) {
    co_await until({this, [this] { return !m_aniYarnockAni->playing("Idle1"); }});
    Clips::State& swing = m_aniYarnockAni->state("Idle1");
    // A backwards swing has to start from the clip's end, as there is nothing before 0 to play. At
    // speed 0.4 each swing takes 2.5 times the clip's length.
    swing.time = isBackwards ? swing.length : 0;
    swing.speed = isBackwards ? -0.4f : 0.4f;
    m_aniYarnockAni->play("Idle1");
  }
}

Routine ZavoveZezoCtrl::shoot() {
  m_idle.stop();
  m_aniYarnockAni->crossFade("Shoot");
  m_Effect->play();
  m_AudioManager->playSoundLocal(AudioManager::kEvents, "Zanqui_Shoot");
  co_await seconds(1.1);
}

Routine ZavoveZezoCtrl::roll(Ref<Label> label, Callback<std::string(const std::string&)> next, std::string result) {
  constexpr double kRollTime = 2, kStepTime = 0.1;
  // Outlives this roll on purpose: he idles on until shoot or the exit stops him.
  m_idle = start(idle());
  const Callback<void()> step{this, [this, label, next] {
    label->text = next(label->text);
    m_AudioManager->playSoundLocal(AudioManager::kButtons, "SpecialNumRandom", 0.5f);
  }};
  // The end lies half a step early, at 1.95 s. Steps fall at 0.1, 0.2 and so on to 2.0, which
  // makes 20 at most; with the end at 2.0 a rounding error could add another.
  for (const double end = Clock::now() + kRollTime - kStepTime / 2; Clock::now() < end; step())
    co_await seconds(kStepTime);
  // The roll is only for show: whatever it stopped at is replaced by the drawn result.
  label->text = result;
  tween::scale(label->object(), {1.5f, 1.5f, 1.1f}, 0.15f).loops(2, true);
  m_AudioManager->playSoundLocal(AudioManager::kButtons, "SpecialNumResult", 0.5f);
  co_await seconds(0.6);
}

}  // namespace climb
