#include "games/slots/game88/wild_bear.h"

#include "platform_slots/core/slot_base_func.h"
#include "platform_slots/host/main_game_host.h"

REGISTER_COMPONENT(QEB_GAME_EX::G88_WildBearAniamCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::G88_SymbolShowCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::G88_WildBearFeature)

namespace QEB_GAME_EX {

WildReels WildReels::of(const Json& list) {
  WildReels reels;
  for (int reel = 0; reel < list.count(); ++reel) {
    const std::string entry = list.at(reel).write();
    if (entry != "1" && entry != "\"1\"") continue;
    if (reels.count++ == 0) reels.first = reel;
  }
  return reels;
}

void G88_WildBearAniamCtrl::PlayStart(WildReels reels) {
  WildFeatureEnd();
  if (size_t(reels.count) > m_iNeededMovePosValue.size() ||
      size_t(reels.first + reels.count) > m_transWildLocatePos.size())
    return log::write(log::Warning, "The bear can't cover these reels");
  if (reels.count > 0) start(enter(reels));
}

Routine G88_WildBearAniamCtrl::enter(WildReels reels) {
  for (int i = 0; i < reels.count; ++i) {
    Object& snow = *m_lsTransitionsWildEffect.at(size_t(i));
    snow.setWorldPos(m_transWildLocatePos[size_t(reels.first + i)]->worldPos());
    SlotBaseFunc::showAnew(snow);
  }
  m_wildBear_appear = audio::held("wild_snowopen");
  co_await realSeconds(0.8);
  m_wildBear_appear = audio::held("wild_walk");
  Object& bear = m_spWhiteBear->object();
  bear.setParent(m_transWildLocatePos[size_t(reels.first)], Keep::Local);
  bear.setPos({m_iNeededMovePosValue[size_t(reels.count - 1)], -10});
  bear.setActive(true);
  m_spWhiteBear->resetPose();
  m_spWhiteBear->play(0, "3x" + std::to_string(reels.count), true);
}

void G88_WildBearAniamCtrl::WildFeatureEnd() {
  stopAll();
  audio::stop(m_wildBear_appear);
  m_spWhiteBear->object().setActive(false);
  for (const Ref<Object>& snow : m_lsTransitionsWildEffect) snow->setActive(false);
}

const G88_SymbolShowCtrl::SymbolShowSetting* G88_SymbolShowCtrl::winSettingOf(int reel, int cell, bool isSpecial) {
  return wildReels.covers(reel) ? nullptr : CVUI_SymbolShowPrefabCtrl::winSettingOf(reel, cell, isSpecial);
}

void G88_WildBearFeature::onCreate() {
  m_heard.add(gdk().Event_Spin, {this, &G88_WildBearFeature::FeatureEnd});
  m_heard.add(gdk().Event_PlatformInitFinsh, {this, &G88_WildBearFeature::OnRecoverSetWildData});
}

bool G88_WildBearFeature::PlayFeature(const FeatureData& order, const ReelGrid& result) {
  show(WildReels::of(order.Value));
  tween::call(this, m_DelayWildChangeTime, [this] { IsPlaying = false; }).clock(By::Real);
  return FeatureRemoteEx::PlayFeature(order, result);
}

void G88_WildBearFeature::show(WildReels reels) {
  m_SymbolShowCtrl->wildReels = reels;
  m_WildBearAnimCtrl->PlayStart(reels);
}

void G88_WildBearFeature::FeatureEnd() { show({}); }

void G88_WildBearFeature::OnRecoverSetWildData() {
  const Json state = gameHost().FreeGameReCoverData;
  const Json holder = state["sg_state"].whole() ? state["current_script"]["sg_map"] : gameHost().Extra_Info;
  show(WildReels::of(holder["Wild"]));
}

}  // namespace QEB_GAME_EX
