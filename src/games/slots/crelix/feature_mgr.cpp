#include "games/slots/crelix/feature_mgr.h"

#include <algorithm>

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "framework/game/ui/number_animation.h"
#include "games/slots/common/reels/symbol_ctrl.h"
#include "games/slots/crelix/feature_prize_pool_ctr.h"
#include "games/slots/crelix/rules/tables.h"
#include "games/slots/crelix/wheel_mgr.h"

REGISTER_COMPONENT(Crelix777_FeatureMgr)

namespace crelix {
constexpr Vec3 kParkedScale{0.3125f, 0.3125f, 1};
constexpr float kWinRollTime = 1;
}  // namespace crelix

void Crelix777_FeatureMgr::onCreate() {
  m_v3UPos = m_tfSlot->pos();
  m_v3TablePos = m_tfTable->pos();
  for (const Ref<Image>& mark : m_imgExtraOdds) m_v3ExtraOddsPos.push_back(mark->object().pos());
  Reels->lands.add({this, &Crelix777_FeatureMgr::stopCheckSymbol});
}

slot::Face Crelix777_FeatureMgr::faceOf(const Crelix777_FeatureData& data) const {
  slot::Face face = crelix::fixReelMatrix(crelix::kFeatureReels, data.m_vec_iReelData);
  if (data.m_iWinScore < 0 ||
      !std::ranges::all_of(face, [this](uint8_t symbol) { return bool(Reels->picture(symbol)); }))
    throw Error("the small slot has no such result");
  return face;
}

uint8_t Crelix777_FeatureMgr::onPayLine(int reel) const { return Reels->face().at(size_t(reel * slot::kRows + 1)); }

// Should the reel have no feature symbol, its middle row serves.
void Crelix777_FeatureMgr::coverSymbol() {
  resetFeatureSymbol();
  m_iCell = crelix::featureCell(WheelMgr->face(), m_iFeatureType);
  if (m_iCell < 0) m_iCell = m_iFeatureType * slot::kRows + 1;
  Object& symbol = WheelMgr->cell(m_iCell).object();
  symbol.setActive(false);
  m_v3DPos = m_tfSlot->parent()->toLocal(symbol.worldPos());
  m_tfSlot->setPos(m_v3DPos);
  m_tfSlot->setScale(crelix::kParkedScale);
  m_tfSlot->setActive(true);
}

Routine Crelix777_FeatureMgr::enter() {
  constexpr float kShade = 0.75f;
  coverSymbol();
  Reels->SetEndFace(m_iOriginalFace);
  m_cgOpen->depth = 1;
  m_imgShade->setEnabled(true);
  tween::fade(m_imgShade, kShade, m_fEnterSec);
  m_FeaturePrizePoolCtr->disableAllHighLight();
  m_tfTable->setActive(true);
  tween::move(m_tfTable, {}, m_fEnterSec);
  tween::move(m_tfSlot, m_v3UPos, m_fEnterSec);
  co_await tween::scale(m_tfSlot, {1, 1, 1}, m_fEnterSec);
}

void Crelix777_FeatureMgr::logoAni() {
  part("Image_OddsLine").setActive(true);
  part("Logo/Animation").setActive(true);
}

void Crelix777_FeatureMgr::spin() { Reels->Spin(); }

Routine Crelix777_FeatureMgr::result(slot::Face face) {
  for (int reel = 0; reel < crelix::kFeatureReels; ++reel) {
    const auto top = face.begin() + reel * slot::kRows;
    Reels->StopSingle(reel, {top, top + slot::kRows});
    co_await until({this, [this, reel] { return !Reels->reel(reel).isMoving(); }});
  }
}

void Crelix777_FeatureMgr::stopCheckSymbol(int reel) {
  if (std::ranges::count(m_iTopSymbolID, onPayLine(reel))) SndMgr->Play("SE_F_WILD");
}

Routine Crelix777_FeatureMgr::showWin(Crelix777_FeatureData data, int32_t totalBet) {
  for (int reel = 0; reel < crelix::kFeatureReels; ++reel) {
    if (onPayLine(reel) == crelix::kWheelSymbol) m_FeaturePrizePoolCtr->highLightJackpot();
    const bool multiplies = onPayLine(reel) == crelix::multiplierOf(m_iFeatureType);
    m_imgExtraOdds.at(size_t(reel))->setEnabled(multiplies && data.m_iWinScore > 0 && data.m_iWinExtraOdds >= 2);
  }
  if (data.m_iWinScore <= 0) co_return;
  m_FeaturePrizePoolCtr->highLight(data.m_iWinType);
  part("FeatureWin").setActive(true);
  m_numWin->SetTargetNumberNow(0);
  co_await rollTo(int64_t(data.m_iWinOdds) * totalBet);
}

Routine Crelix777_FeatureMgr::rollTo(int64_t win) {
  m_numWin->SetRollingTime(crelix::kWinRollTime);
  m_numWin->SetTargetNumber(inCents(win));
  SndMgr->Play("SE_F_WIN_1", 0, true);
  co_await seconds(crelix::kWinRollTime);
  SndMgr->StopSound();
  SndMgr->Play("SE_F_WIN_2");
}

Routine Crelix777_FeatureMgr::winExtraOdds(int32_t winScore) {
  constexpr float kFlight = 0.5f;
  for (const Ref<Image>& mark : m_imgExtraOdds)
    tween::moveWorld(mark->object(), m_numWin->object().worldPos(), kFlight).ease(Ease::InBack);
  co_await seconds(kFlight);
  for (const Ref<Image>& mark : m_imgExtraOdds) mark->setEnabled(false);
  part("FeatureWin/Sparks").setActive(true);
  SndMgr->Play("SE_F_EXTRA_ODD");
  co_await rollTo(winScore);
  part("FeatureWin/Sparks").setActive(false);
  co_await seconds(1);
}

void Crelix777_FeatureMgr::showWheelSymbol(bool isOn) {
  if (m_tfWheelObj) m_tfWheelObj->setActive(isOn);
}

Routine Crelix777_FeatureMgr::leave() {
  part("Image_OddsLine").setActive(false);
  tween::fade(m_imgShade, 0, m_fLeaveSec);
  tween::move(m_tfTable, m_v3TablePos, m_fLeaveSec);
  tween::move(m_tfSlot, m_v3DPos, m_fLeaveSec);
  co_await tween::scale(m_tfSlot, crelix::kParkedScale, m_fLeaveSec);
  showWheelSymbol(false);
  m_tfTable->setActive(false);
  m_imgShade->setEnabled(false);
  m_cgOpen->depth = 0;
  m_isParked = true;
}

void Crelix777_FeatureMgr::recoverSmallSlot(const slot::Face& face, int32_t win) {
  coverSymbol();
  Reels->SetEndFace(face);
  part("FeatureWin").setActive(win > 0);
  if (win > 0) m_numWin->SetTargetNumberNow(inCents(win));
  m_isParked = true;
}

void Crelix777_FeatureMgr::setDark(bool isDark) { part("Dark").setActive(isDark); }

void Crelix777_FeatureMgr::addWin(int32_t win) {
  if (!m_isParked) return;
  if (!part("FeatureWin").activeSelf()) {
    part("FeatureWin").setActive(true);
    m_numWin->SetTargetNumberNow(0);
  }
  m_numWin->SetRollingTime(crelix::kWinRollTime);
  m_numWin->AddTargetNumber(inCents(win));
}

void Crelix777_FeatureMgr::hideFeatureWin() { part("FeatureWin").setActive(false); }

void Crelix777_FeatureMgr::resetFeatureSymbol() {
  if (m_iCell < 0) return;
  WheelMgr->cell(std::exchange(m_iCell, -1)).object().setActive(true);
  m_isParked = false;
  Reels->Clear();
  for (const Ref<Object>& moved : {m_tfSlot, m_tfTable}) tween::killOn(moved), moved->setActive(false);
  m_tfTable->setPos(m_v3TablePos);
  tween::killOn(m_imgShade);
  m_imgShade->color.a = 0;
  m_imgShade->setEnabled(false);
  m_cgOpen->depth = 0;
  for (size_t reel = 0; reel < m_imgExtraOdds.size(); ++reel) {
    m_imgExtraOdds[reel]->setEnabled(false);
    m_imgExtraOdds[reel]->object().setPos(m_v3ExtraOddsPos[reel]);
  }
  for (const char* name : {"Image_OddsLine", "Logo/Animation", "FeatureWin", "FeatureWin/Sparks", "Dark"})
    part(name).setActive(false);
  showWheelSymbol(false);
}
