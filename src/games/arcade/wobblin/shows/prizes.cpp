/*
 * Stages the special prizes by switching parts of the scene on and waiting until a named clip has
 * ended; the panels of PreSettleCtl grow in through comeIn() instead. VSCtl::Open() hides the
 * stage that Close() has shown, so Close() goes first. The other shows leave their parts on for
 * the caller to put away.
 */
#include "games/arcade/wobblin/shows/prizes.h"

#include "app/text/localization_system.h"

REGISTER_COMPONENT(wobblin::WukonPrizeCtl)
REGISTER_COMPONENT(wobblin::VSCtl)
REGISTER_COMPONENT(wobblin::PreSettleCtl)
REGISTER_COMPONENT(wobblin::AwardAnimCtl)

namespace wobblin {

using D = Wobblin_Define;

// Both are taken by value, since a routine that waits can outlive what its caller passed.
Routine playClip(Ref<Clips> clips, std::string name) {
  clips->stop();
  clips->play(name);
  co_await until({clips.get(), [clips] { return !clips->playing(); }});
}

// --- Wukon

Routine WukonPrizeCtl::Play() {
  m_front->setActive(true);
  co_await playClip(m_clips, "show");
}

void WukonPrizeCtl::uncover() {
  m_back->setActive(true);
  m_clips->play("uncover");
}

void WukonPrizeCtl::Fadeout() {
  m_front->setActive(false);
  m_back->setActive(false);
}

// --- the fight's curtain

Routine VSCtl::Close(int playResult) {
  m_enemy->showEnemy(playResult);
  m_stage->setActive(true);
  audio->Play("03_VS");
  audio->changeMusic(Wobblin_Audio::battleMusic(playResult));
  co_await playClip(m_clips, "close");
}

Routine VSCtl::Open() {
  co_await playClip(m_clips, "open");
  hide();
}

// --- what it has brought

void PreSettleCtl::hide() {
  for (const auto& panel : {m_luckyTitle, m_luckyMetal, m_canon, m_bonus}) panel->setActive(false);
}

Routine PreSettleCtl::comeIn(Ref<Object> panel) {
  constexpr float kTime = 0.45f;
  audio->Play("e06");
  panel->setScale({0, 0, 1});
  panel->setActive(true);
  co_await tween::scale(panel, {1, 1, 1}, kTime).ease(Ease::OutBack);
}

void PreSettleCtl::setLuckySeatPos(int value) {
  // Brings a number into 1 to 9: 0 gives 9 and 10 gives 1. The wire's 100 would give 1, so it has
  // to go through seatOf() first.
  m_luckySeatPos = ((value - 1) % kEverySeat + kEverySeat) % kEverySeat + 1;
  m_luckyNum->text =
      m_luckySeatPos == kEverySeat ? LocalizationSystem::GetLocalizedValue("id_say_all") : text::number(m_luckySeatPos);
}

void PreSettleCtl::ShowLuckyTitle() {
  hide();
  // Sets the seat to itself, because the label is written there.
  setLuckySeatPos(m_luckySeatPos);
  m_luckyTitle->setActive(true);
}

Routine PreSettleCtl::PlayLuckyMetal(int lamp, int rate) {
  m_luckyMetal->first<Emblem>()->show(lamp);
  m_luckyOdds->text = text::format("×{0}", {std::max(1, rate)});
  co_await comeIn(m_luckyMetal);
}

Routine PreSettleCtl::PlayCanon(int odds) {
  hide();
  m_canonOddsValue->text = text::format("×{0}", {odds});
  co_await comeIn(m_canon);
}

Routine PreSettleCtl::PlayBonus(int lamp) {
  hide();
  m_bonus->first<Emblem>()->show(lamp);
  co_await comeIn(m_bonus);
}

// --- its name

Routine AwardAnimCtl::Play(int playResult, int firstLamp) {
  constexpr float kWinningAfter = 0.5f, kVoiceAfter = 1.3f;
  constexpr int kColors = 3;
  const bool isColor = playResult == D::RESULT_ANIMAL1_COLOR;
  // Type is place 0, the colours 1 to 3, sting 4, cannon 5 and jackpot 6. A colour prize whose
  // first lamp is 0, a green one, gives 1 + 1 = 2. With seven awards, at() throws for a result
  // outside these.
  const int place = playResult - D::RESULT_ANIMAL1_TYPE + (isColor ? colorAt(firstLamp) - D::BET_COLOR_RED : 0) +
                    (playResult > D::RESULT_ANIMAL1_COLOR ? kColors - 1 : 0);
  const Award award = m_vecAward.at(size_t(place));
  m_title->text = LocalizationSystem::GetLocalizedValue(award.title);
  // Compared by the back and not by the place, so that a back shared by several awards stays on.
  for (const Award& other : m_vecAward) other.back->setActive(other.back == award.back);
  m_stage->setActive(true);
  audio->Play(award.sound);
  audio->later("voice_winning", kWinningAfter);
  audio->later(award.voice, kVoiceAfter);
  co_await playClip(m_clips, "show");
  co_await seconds(awardAnimFinDelayTime);
}

}  // namespace wobblin
