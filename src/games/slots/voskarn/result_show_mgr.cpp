#include "games/slots/voskarn/result_show_mgr.h"

#include <algorithm>

#include "games/slots/common/reels/result_reel_ctrl.h"
#include "games/slots/voskarn/feature_particle.h"
#include "games/slots/voskarn/rules/wins.h"
#include "games/slots/voskarn/wheel_mgr.h"

REGISTER_COMPONENT(Vkrn_ResultShowMgr)

void Vkrn_ResultShowMgr::onStart() { WheelMgr->scatterLanded.add({this, &Vkrn_ResultShowMgr::ShowPreview}); }

Routine Vkrn_ResultShowMgr::ShowResult(std::vector<pX51_LineInfo> wins) {
  constexpr float kPause = 0.2f;
  Clear();
  WheelMgr->_SymbolAllSetDark(!wins.empty());
  float longest = 0;
  for (const pX51_LineInfo& win : wins) longest = std::max(longest, _ShowSingleResult(win));
  co_await seconds(longest + kPause);
  Clear();
  if (!wins.empty()) m_cycle = start(_ShowSeparateResult(std::move(wins)));
}

Routine Vkrn_ResultShowMgr::_ShowSeparateResult(std::vector<pX51_LineInfo> wins) {
  co_await seconds(0.1);
  for (size_t i = 0;; i = (i + 1) % wins.size()) {
    WheelMgr->_SymbolAllSetDark(true);
    _ShowSingleResult(wins[i]);
    co_await seconds(2.4);
    for (const int cell : voskarn::cellsOf(WheelMgr->face(), wins[i])) uncover(cell);
  }
}

float Vkrn_ResultShowMgr::_ShowSingleResult(const pX51_LineInfo& win) {
  constexpr float kFlashTime = 2;
  float longest = 0;
  for (const int cell : voskarn::cellsOf(WheelMgr->face(), win)) {
    const bool isWild = WheelMgr->face()[size_t(cell)] == Vkrn_Protocol::Wild;
    const float pass = move(cell, isWild ? m_arrWildPrefix.at(size_t(WheelMgr->m_WildMode)) : "");
    m_arrResultReel[size_t(cell)]->ShowWinFrame(false);
    longest = std::max(longest, isWild ? pass : kFlashTime);
  }
  return longest;
}

float Vkrn_ResultShowMgr::move(int cell, const std::string& motion) {
  Slot_ResultReelCtrl& over = *m_arrResultReel.at(size_t(cell));
  WheelMgr->SetSymbolVisible(cell, false);
  over.Show(motion, WheelMgr->picture(WheelMgr->face()[size_t(cell)]));
  return motion.empty() ? 0 : over.m_imgAni->lengthOf(motion);
}

Routine Vkrn_ResultShowMgr::ShowScatterResult() {
  Clear();
  float pass = 0;
  for (const int cell : voskarn::chainedScatters(WheelMgr->face())) pass = move(cell, m_szScttrResultPrefix);
  co_await seconds(pass);
}

Routine Vkrn_ResultShowMgr::ShowMoneyBagFeature(Callback<void()> addMoneyCB) {
  constexpr float kCoinDelay = 0.5f, kStay = 2;
  std::vector<Ref<Vkrn_FeatureParticle>> coins;
  Run flight;  // all take the same time
  for (const int cell : voskarn::moneyBags(WheelMgr->face())) {
    move(cell, m_szFreeFeaturePrefix);
    const Ref<Vkrn_FeatureParticle> coin = coins.emplace_back(_getFromPool());
    const Vec3 from = m_goFtrPrtcl->parent()->toLocal(m_arrResultReel[size_t(cell)]->object().worldPos());
    flight = coin->start(coin->fly(from, kCoinDelay));
  }
  co_await flight;
  for (const Ref<Vkrn_FeatureParticle>& coin : coins)
    coin->invoke({coin.get(), [coin] { coin->object().setActive(false); }}, kStay);
  addMoneyCB();
  co_await seconds(kStay);
}

Ref<Vkrn_FeatureParticle> Vkrn_ResultShowMgr::_getFromPool() {
  auto idle = std::ranges::find_if(m_vecFtrPrtclPool, [](const auto& coin) { return !coin->object().activeSelf(); });
  if (idle == m_vecFtrPrtclPool.end())
    idle = m_vecFtrPrtclPool.insert(idle, m_goFtrPrtcl->clone(m_goFtrPrtcl->parent()).get<Vkrn_FeatureParticle>());
  (*idle)->object().setActive(true);
  return *idle;
}

void Vkrn_ResultShowMgr::uncover(int cell) {
  WheelMgr->SetSymbolVisible(cell, true);
  m_arrResultReel[size_t(cell)]->Hide();
  m_arrResultReel[size_t(cell)]->HideWinFrame();
}

void Vkrn_ResultShowMgr::Clear() {
  m_cycle.stop();
  WheelMgr->_SymbolAllSetDark(false);
  for (int cell = 0; cell < int(m_arrResultReel.size()); ++cell) uncover(cell);
  for (const Ref<Vkrn_FeatureParticle>& coin : m_vecFtrPrtclPool) coin->object().setActive(false);
}
