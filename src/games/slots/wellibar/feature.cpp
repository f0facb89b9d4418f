/*
 * Shows water leaving a symbol on the last reel, wetting the cells it pays for, and then their
 * amounts flying to the bar. spray leads through the whole sequence; each jet is a routine of its
 * own, so several can be in the air at once. HideFeature puts everything back, after a show as
 * well as when clear cuts one short.
 */
#include "games/slots/wellibar/feature.h"

#include <algorithm>
#include <cmath>

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/wellibar/rules/records.h"
#include "games/slots/wellibar/show_result.h"
#include "games/slots/wellibar/wheel_mgr.h"

REGISTER_COMPONENT(WL_Feature)

void WL_Feature::onStart() {
  // Must be filled before the first HideFeature, which reads a place for each label.
  for (const Ref<Label>& amount : m_FeatureWinTxt) m_OriFeatureWinTxtPos.push_back(amount->object().pos());
  HideFeature();
}

void WL_Feature::clear() {
  stopAll();
  HideFeature();
}

void WL_Feature::HideFeature() {
  m_goMeans->setActive(false);
  for (size_t entry = 0; entry < m_FeatureWinTxt.size(); ++entry) {
    Object& amount = m_FeatureWinTxt[entry]->object();
    // A tween still running would carry the label off again after it is put back.
    tween::killOn(amount);
    amount.setPos(m_OriFeatureWinTxtPos.at(entry));
    amount.setActive(false);
    m_SprayWaterAnim.at(entry)->setActive(false);
    tween::killOn(m_Jet.at(entry));
    m_Jet[entry]->setActive(false);
  }
}

Routine WL_Feature::spray(uint8_t source, std::vector<int32_t> sprayed, std::vector<int32_t> others) {
  std::vector<int> targets;
  Vec3 from;
  for (int entry = 0; entry < int(sprayed.size()); ++entry) {
    if (sprayed[size_t(entry)] > 0) targets.push_back(entry);
    if (entry / Reels->rows() != wellibar::kLastReel || Reels->face()[size_t(entry)] != source) continue;
    from = m_SprayWaterAnim.at(size_t(entry))->pos();
    m_ShowResult->stir(entry, source, "shake");
  }
  if (!targets.empty()) {
    m_goMeans->setActive(true);
    // Shuffles from the back: each step swaps the last open place with one drawn from the open
    // ones, itself included.
    for (size_t left = targets.size(); left > 1; --left)
      std::swap(targets[left - 1], targets[size_t(Random::global().range(0, int32_t(left)))]);
    const bool isGun = source == WL_Protocol::WaterGun;
    if (isGun) co_await seconds(0.75);
    SndMgr->Play(isGun ? "featuregun_tri" : "featurecar_tri");
    co_await seconds(isGun ? 0.75 : 1.5);
    for (const int entry : targets) {
      start(ShowSprayWater(from, entry));
      SndMgr->Play("spray_water");
      co_await seconds(0.25);
    }
    // The last jet started 0.25 seconds ago and needs 0.45, so its symbol has turned before the
    // amounts appear.
    co_await seconds(2);
  }
  // An empty list becomes zeros, so the two can be added cell by cell.
  others.resize(sprayed.size());
  for (size_t entry = 0; entry < sprayed.size(); ++entry) sprayed[entry] += others[entry];
  if (std::ranges::any_of(sprayed, [](int32_t win) { return win > 0; })) co_await showWins(std::move(sprayed));
}

Routine WL_Feature::ShowSprayWater(Vec3 from, int entry) {
  constexpr float kFlightTime = 0.3f;
  const Ref<Object> jet = m_Jet.at(size_t(entry)), splash = m_SprayWaterAnim.at(size_t(entry));
  const Vec3 way = splash->pos() - from;
  jet->setPos(from);
  // atan2 counts from the x axis; less 90, a jet flying straight up is not turned at all.
  jet->setAngles({0, 0, std::atan2(way.y, way.x) * kDegrees - 90});
  jet->setActive(true);
  co_await tween::move(jet, splash->pos(), kFlightTime).ease(Ease::Linear);
  jet->setActive(false);
  splash->setActive(true);
  co_await seconds(0.15);
  const uint8_t symbol = Reels->face().at(size_t(entry));
  if (wellibar::wet(symbol) != symbol) m_ShowResult->turn(entry, wellibar::wet(symbol));
}

Routine WL_Feature::showWins(std::vector<int32_t> wins) {
  constexpr float kFlightTime = 0.85f;
  SndMgr->Play("number_pop");
  for (size_t entry = 0; entry < wins.size(); ++entry) {
    if (wins[entry] < 1) continue;
    m_FeatureWinTxt.at(entry)->text = text::number(inCents(wins[entry]));
    m_FeatureWinTxt[entry]->object().setActive(true);
  }
  co_await seconds(2);
  SndMgr->Play("number_fly");
  // Nobody awaits these flights; the wait below has their length, so HideFeature does not cut them
  // off.
  for (size_t entry = 0; entry < wins.size(); ++entry)
    if (wins[entry] > 0)
      tween::moveWorld(m_FeatureWinTxt[entry]->object(), m_WinEndPos->worldPos(), kFlightTime).ease(Ease::InQuad);
  co_await seconds(kFlightTime);
  HideFeature();
  // Switched off first, so that an object still active from the last show is activated anew.
  m_CollectParticle->setActive(false);
  m_CollectParticle->setActive(true);
  SndMgr->Play("number_in");
}
