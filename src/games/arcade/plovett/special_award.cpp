/*
 * Stages a special prize from start to end. ShowEffect() turns the gate, opens or breaks it, then
 * brings in the title and the effect of that kind, waiting between the steps. The kind is
 * remembered, so the show can be hidden and brought back in between. SetToBegin() must run before
 * the next prize, as the effects leave objects shown, moved, turned or still looping.
 */
#include "games/arcade/plovett/special_award.h"

#include "framework/game/ui/shake_effect.h"
#include "games/arcade/common/lamp_ring/panel/showing.h"

REGISTER_COMPONENT(Pvt_AwardSpeShowEffect)

namespace {

using namespace lamp_ring;

constexpr float kTitleTime = 0.5f, kEndWait = 1, kFadeTime = 0.5f;
constexpr Vec3 posOfGlowInAllLightAward{-140, 156}, posOfSpawText_Ori{0, -25}, posOfSpawText_Che{0, 10};

// How the voice and the music of each kind are called.
constexpr std::string_view kClipNames[MAIN_PRIZE_BONUS] = {
    "FAST_CAR",         "EXTRA",       "OVERTAKE",     "OVERTAKE",     "OVERTAKE",     "SPEED_UP",
    "AROUND_THE_WORLD", "FORMULA_ONE", "CHAMPIONSHIP", "CHAMPIONSHIP", "CHAMPIONSHIP", "CHAMPIONSHIP",
    "ALL_RED",          "ALL_GREEN",   "ALL_YELLOW",   "ALL_LIGHT",    "JACKPOT"};

}  // namespace

Routine Pvt_AwardSpeShowEffect::ShowEffect(int kind, int32_t bonusCents) {
  // ContiuneAndShowEffect() needs the kind after this routine has ended.
  m_PrizeOfThisTime = kind;
  co_await seconds(1);
  m_spawBg->setActive(true);
  gate->turn();
  // 1.2 s in all, so the turn of 0.8 s is over before the gate opens or breaks.
  co_await seconds(0.4 + Pvt_Gate::kTurnTime);
  if (kind == MAIN_PRIZE_SAME_PEOPLE) {
    co_await breakGate();
  } else {
    gate->open();
    // Goes on after 0.4 s, just before the halves have finished opening.
    co_await seconds(0.8f * Pvt_Gate::kOpenTime);
  }
  if (kind >= MAIN_PRIZE_ALL_BULL && kind <= MAIN_PRIZE_ALL_MONKEY) co_await showBrands();
  // Set for every kind, but the number is faded in only for the bonus.
  m_spawJackpot_Number->text = text::number(bonusCents);
  if (numbered(m_vecEffect, kind)) {
    showTitle(kind);
    co_await showEffectOf(kind);
  }
  co_await seconds(kEndWait);
}

Routine Pvt_AwardSpeShowEffect::breakGate() {
  constexpr float kCutTime = 0.25f;
  gate->SndMgr->Play("MOR_SE_SPAW_EXTRA_LASER");
  // Each saber takes 0.35 s: a cut, then a short jolt in which the gate swells and turns bright.
  for (const Ref<Object>& saber : m_spawDouble_LightSabers) {
    saber->setActive(true);
    co_await seconds(kCutTime);
    gate->m_goHalves->setScale(evenly(1.1f));
    co_await seconds(0.03);
    gate->setMaterial(m_spawDouble_BrightMaterial);
    co_await seconds(0.07);
    gate->m_goHalves->setScale(evenly(1));
    gate->setMaterial({});
  }
  // A broken gate is hidden instead of opened; Pvt_Gate::SetToBegin() shows it again.
  gate->m_goHalves->setActive(false);
}

Routine Pvt_AwardSpeShowEffect::showBrands() {
  constexpr float kApart = 0.3f;
  for (const Ref<Object>& mark : m_spawBrand_marks) {
    mark->setActive(true);
    // Each mark shrinks into place in 0.15 s, so it has settled before the next one comes.
    grow(*mark, 3, 1, kApart / 2);
    gate->SndMgr->Play("NOR_SE_WIN_HIT");
    co_await seconds(kApart);
  }
}

void Pvt_AwardSpeShowEffect::showTitle(int kind) {
  // Kinds count from 1 and the table from 0. A kind outside 1 to MAIN_PRIZE_BONUS would read past
  // the table.
  const std::string name(kClipNames[kind - 1]);
  m_spawTitleText->text = emblems->nameOf(kind);
  fadeTo(m_spawTitleText, 1, kTitleTime);
  m_spawTitleText->object().setActive(true);
  grow(m_spawTitleText->object(), 3, 1, kTitleTime).ease(Ease::OutBack);
  gate->SndMgr->Play("NOR_VOICE_" + name);
  gate->SndMgr->PlayBGM(gate->SndMgr->sound("BGM_SPECIAL_AWARD_" + name));
}

Routine Pvt_AwardSpeShowEffect::showEffectOf(int kind) {
  constexpr float kPieceTime = 0.4f;
  const Ref<Object> effect = numbered(m_vecEffect, kind);
  if (kind == MAIN_PRIZE_ALL_LIGHT) {
    // Moves the title and the glow for this kind only; SetToBegin() puts both back.
    m_spawTitleText->object().setPos(posOfSpawText_Che);
    m_spAw_GlowLight->setPos(posOfGlowInAllLightAward);
    m_spAw_GlowLight->setActive(true);
  }
  if (kind >= MAIN_PRIZE_ALL_RED && kind <= MAIN_PRIZE_ALL_LIGHT) co_await seconds(0.75f * kTitleTime);
  effect->setActive(true);
  // These two leave without the glow; ContiuneAndShowEffect() switches it on for them later.
  if (kind == MAIN_PRIZE_HIGH_ODDS || kind == MAIN_PRIZE_RANDOM) co_return;
  if (kind == MAIN_PRIZE_FOUR_SIDE) {
    co_await showSea();
    co_return;
  }
  if (kind == MAIN_PRIZE_FOUR_PEOPLE) co_await seconds(kEndWait);
  m_spAw_GlowLight->setActive(true);
  // Waits 0.32 s for each child of the effect, so five children take 1.6 s.
  if (kind == MAIN_PRIZE_SAME_PEOPLE) co_await seconds(0.8f * kPieceTime * float(effect->children().size()));
  // Started without waiting, because the chase loops without end and would hold up ShowEffect().
  if (kind >= MAIN_PRIZE_LAST_1 && kind <= MAIN_PRIZE_LAST_3) start(LinkLightEffect());
  if (kind == MAIN_PRIZE_ALL_LIGHT) co_await trainArrives();
  if (kind != MAIN_PRIZE_BONUS) co_return;
  fadeTo(m_spawJackpot_Number, 1, kFadeTime);
  co_await seconds(2);
}

Routine Pvt_AwardSpeShowEffect::showSea() {
  constexpr float kTurnTime = 8;
  fadeTo(m_spawSeaLight, 1, kFadeTime);
  co_await seconds(0.75);
  // Keeps turning after this routine has returned, until SetToBegin() kills the tween.
  tween::turn(m_spawSeaLight->object(), {0, 0, -360}, kTurnTime).ease(Ease::Linear).loops(-1);
}

Routine Pvt_AwardSpeShowEffect::trainArrives() {
  constexpr float kTrainTime = 0.7f;
  static constexpr float kWobble[] = {10, 0, -10, 0};
  co_await seconds(0.8f * kTrainTime);
  pX_ShakeEffectEx::Instance().doShake(m_spawAllLight_AllUiRoot, 50, 70);
  // The last angle is 0, so the title ends upright.
  for (const float degrees : kWobble) {
    m_spawTitleText->object().setAngles({0, 0, degrees});
    co_await seconds(0.025);
  }
}

Routine Pvt_AwardSpeShowEffect::LinkLightEffect() {
  constexpr size_t kChases = 3, kBlinks = 6, kLit = 2;
  // Counted on the upper row alone. The lower row needs at least as many lights, as setLinkLight()
  // reads both with at().
  const size_t count = m_spawLink_LightUp.size();
  while (true) {
    for (size_t step = 0; step < kChases * (count + kLit); ++step) {
      co_await seconds(0.05);
      // The head runs kLit steps beyond the row so that the tail can leave it. With 5 lights it
      // goes from 0 to 6: at 3 lights 2 and 3 are large, at 5 only light 4, at 6 none.
      const size_t head = step % (count + kLit);
      for (size_t i = 0; i < count; ++i) setLinkLight(i, i <= head && i + kLit > head);
    }
    for (size_t blink = 0; blink < kBlinks; ++blink) {
      for (size_t i = 0; i < count; ++i) setLinkLight(i, blink % 2 == 0);
      co_await seconds(0.1);
    }
  }
}

void Pvt_AwardSpeShowEffect::setLinkLight(size_t i, bool isLarge) {
  for (const auto* row : {&m_spawLink_LightUp, &m_spawLink_LightDown}) row->at(i)->setScale(evenly(isLarge ? 1 : 0.3f));
}

void Pvt_AwardSpeShowEffect::PauseAndHideEffect() {
  fadeTo(m_spawTitleText, 0, kFadeTime);
  // The particles stay off until SetToBegin(); ContiuneAndShowEffect() doesn't bring them back.
  for (const Ref<Object>& particles : m_vecParticle) particles->setActive(false);
}

void Pvt_AwardSpeShowEffect::ContiuneAndShowEffect() {
  // After a reset there is no special prize to bring back, so the title stays hidden.
  if (m_PrizeOfThisTime == MAIN_PRIZE_NORMAL) return;
  fadeTo(m_spawTitleText, 1, kFadeTime);
  if (m_PrizeOfThisTime == MAIN_PRIZE_HIGH_ODDS || m_PrizeOfThisTime == MAIN_PRIZE_RANDOM)
    m_spAw_GlowLight->setActive(true);
}

void Pvt_AwardSpeShowEffect::SetToBegin() {
  // Comes first, so that a show still under way can't bring back what is hidden below.
  stopAll();
  m_PrizeOfThisTime = MAIN_PRIZE_NORMAL;
  for (const Ref<Object>& particles : m_vecParticle) particles->setActive(true);
  fadeTo(m_spawTitleText, 0, 0), fadeTo(m_spawJackpot_Number, 0, 0), fadeTo(m_spawSeaLight, 0, 0);
  tween::killOn(m_spawSeaLight->object());
  m_spawSeaLight->object().setAngles({});
  m_spAw_GlowLight->setActive(false);
  m_spAw_GlowLight->setPos({});
  m_spawTitleText->object().setPos(posOfSpawText_Ori);
  for (const auto* all : {&m_vecEffect, &m_spawDouble_LightSabers, &m_spawBrand_marks})
    for (const Ref<Object>& shown : *all) shown->setActive(false);
  m_spawBg->setActive(false);
  m_spawTitleText->object().setActive(false);
  m_spawTitleText->object().setAngles({});
  gate->SetToBegin();
}
