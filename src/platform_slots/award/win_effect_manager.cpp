/*
 * Runs a win from its sound and spawned effect to the finish event. PlayEffect stores the grade
 * and mode, which StopEffect reads when the count is over: a small win finishes at once, while a
 * large one stays until its time is up or the platform forces it off. Delayed steps are held as
 * tweens or invokes, so that a newer step can cancel an older one.
 */
#include "platform_slots/award/win_effect_manager.h"

#include <algorithm>
#include <cfloat>

#include "platform_slots/core/slot_base_func.h"

REGISTER_COMPONENT(QEB_GAME_EX::WinEffectManager)

namespace QEB_GAME_EX {

// The rows must rise, since the first limit above the odds wins. The limit itself belongs to the
// next row: odds of 10 pass over 10 and give "big_win01".
std::string WinEffectStage::GetWinSoundStr(float odds) const {
  const auto row = std::ranges::find_if(m_WinSoundSetDic, [odds](const WinSound& s) { return s.oddsBelow > odds; });
  return row == m_WinSoundSetDic.end() ? "" : row->key;
}

Ref<Object> WinEffectStage::GetEffectObj(WinType type) const {
  const auto entry = std::ranges::find(m_EffectObjAry, type, &EffectObj::m_EffectType);
  return entry == m_EffectObjAry.end() ? nullptr : entry->m_rootObj;
}

void WinEffectStage::spawn(Ref<Object> shape, const AwardData& award) {
  if (!shape) return StopEffect();
  const Vec3 place = object().toWorld(shape->pos() + vec3(SlotGameDataEx::s_ScreenOffsetV2));
  m_WinEffectCtrl = SlotBaseFunc::spawnAt(*m_SpawnPool, shape, object(), place)->get<WinEffectBase>();
  // Set before PlayEffect, so that an end reported during the call is heard, too.
  m_WinEffectCtrl->Event_WinNumberAnimFinish = {this, &WinEffectStage::StopEffect};
  m_WinEffectCtrl->PlayEffect({award.m_dThisWin, award.m_fWinLabelAniTime(), m_fBigWinFinishStayDuration, m_WinType,
                               award.m_bIsEnterSpecialGame || award.m_bIsSpecialGame || award.m_bHaveSpSymobolWin});
}

void WinEffectStage::ResetWinEffect() {
  m_skipOffer.kill();
  m_SpawnPool->despawnAll();
  StopWinSound();
}

void WinEffectStage::offerSkip() {
  const auto skip = [this] {
    // Removing itself first makes one click skip once.
    m_heard.remove(gdk().Event_ClickSkipButton);
    if (m_WinEffectCtrl) m_WinEffectCtrl->ForceSkipEffect();
  };
  m_skipOffer.kill();
  m_skipOffer = tween::call(this, AwardData::m_fSkipBtnShowDelay, [this, skip] {
    m_heard.add(gdk().Event_ClickSkipButton, {this, skip});
    gdk().Event_ActiveSkipBtn(true);
  });
}

void WinEffectStage::stayAndDespawn() {
  // The same tween carries offer and withdrawal, so a count that ends before the delay is over
  // cancels the offer, and the button isn't switched on afterwards.
  m_skipOffer.kill();
  m_skipOffer = tween::call(this, 0.01f, [this] {
    m_heard.remove(gdk().Event_ClickSkipButton);
    gdk().Event_ActiveSkipBtn(false);
  });
  m_heard.add(gdk().Event_ForceStopBigWinEffect, {this, [this] { despawnAll(true); }});
  m_stay.kill();
  m_stay = tween::call(this, m_fBigWinFinishStayDuration, [this] { despawnAll(false); });
}

void WinEffectStage::despawnAll(bool wasForced) {
  m_heard.remove(gdk().Event_ForceStopBigWinEffect);
  m_stay.kill();
  m_SpawnPool->despawnAll();
  onDespawned(wasForced);
  // Sent last, so that an effect which a listener starts in reply isn't despawned by this cleanup.
  SendFinishEvent();
}

// --- the presentation's own

constexpr WinEffectStage::WinSound kGameWinSounds[] = {
    {0.5, "normal_win01"}, {1, "normal_win02"}, {2.5, "normal_win03"}, {5, "normal_win04"},   {7.5, "normal_win05"},
    {10, "normal_win06"},  {12.5, "big_win01"}, {15, "big_win02"},     {17.5, "big_win03"},   {20, "big_win04"},
    {22.5, "big_win05"},   {25, "big_win06"},   {50, "mega_win"},      {FLT_MAX, "super_win"}};

// The base keeps only a span, which the table outlives because it has static storage.
WinEffectManager::WinEffectManager() : WinEffectStage(kGameWinSounds) {}

void WinEffectManager::onCreate() {
  gdk().Event_SetUseCustomWinManager();
  m_heard.add(gdk().Event_PlayWinEffect, {this, &WinEffectManager::PlayEffect});
  m_heard.add(gdk().Event_ResetWinEffect, {this, &WinEffectManager::ResetWinEffect});
  m_heard.add(gdk().Event_SetSGWinSoundEnable, {this, [this](bool on) { m_bSpGameWinSoundLoopEnable = on; }});
}

void WinEffectManager::PlayEffect(const AwardData& award) {
  m_bIsSpecailGame = award.m_bIsSpecialGame;
  m_WinType = award.m_WinType;
  if (!isSmall(m_WinType) && !isLarge(m_WinType)) return gdk().Event_WinEffectIsDespawn();
  if (isLarge(m_WinType)) offerSkip();
  m_WinType <= WinType::BigWin ? PlayWinSoundByMode(award.m_fWinOdds) : PlayWinSound(award.m_fWinOdds);
  // Skip offer and sound must come first: without a shape, spawn calls StopEffect at once, which
  // cancels the offer and may replace the loop by its end sound.
  spawn(GetEffectObj(m_WinType), award);
  gdk().Event_ShowWinEffectTxtAnim(award.m_dTotalWin, award.m_fWinLabelAniTime());
}

void WinEffectManager::StopEffect() {
  isSmall(m_WinType) ? SendFinishEvent() : stayAndDespawn();
  if (loopsInSpecialGame() && m_WinType <= WinType::BigWin)
    PlaySound("sp_win_end", false);
  else if (isLarge(m_WinType))
    invoke({this, &WinEffectManager::StopWinSound}, m_fStopWinSoundDelay);
}

void WinEffectManager::PlaySound(std::string_view key, bool loops) {
  // This cancels a delayed stop as well, which would otherwise cut off the new sound.
  StopWinSound();
  m_PlayingWinSound = loops ? audio::loop(key) : audio::held(key);
}

void WinEffectManager::StopWinSound() {
  cancelInvokes();
  audio::stop(m_PlayingWinSound);
}

void WinEffectManager::onDespawned(bool wasForced) {
  // After a normal stay the sound is left to the delayed stop from StopEffect, or to run out if it
  // is the end sound.
  if (wasForced) StopWinSound();
}

void WinEffectManager::SendFinishEvent() {
  s_FinishEvent();
  gdk().Event_WinEffectIsDespawn();
}

}  // namespace QEB_GAME_EX
