#include "games/slots/crelix/feature_reel_ctrl.h"

#include "games/slots/crelix/rules/tables.h"

REGISTER_COMPONENT(Crelix777_FeatureReelCtrl)

void Crelix777_FeatureReelCtrl::SetReelChain(slot::Strip strip) {
  if (strip.size() < 2) return;
  m_vecReelChain = std::move(strip);
  m_iChainIndex = size_t(2 * Random::global().range(0, int32_t(m_vecReelChain.size() / 2)) + 1);
}

uint8_t Crelix777_FeatureReelCtrl::ofStrip(int fromNext) const {
  return m_vecReelChain[(m_iChainIndex + m_vecReelChain.size() + size_t(fromNext)) % m_vecReelChain.size()];
}

void Crelix777_FeatureReelCtrl::SetReelShowNow(const Column& column) {
  if (isMoving()) return log::write(log::Debug, "Status not NONE, return!!");
  m_vecNowShow = {ofStrip(-2), column.at(0), column.at(1), column.at(2), ofStrip(-1)};
  _UpdateShow();
}

void Crelix777_FeatureReelCtrl::Stop(Callback<void()> CB, Callback<void()> StoppingCB, const Column& column) {
  if (m_Status != SPINNING) return;
  m_CB = std::move(CB);
  m_StoppingCB = std::move(StoppingCB);
  m_queResult.assign(column.begin(), column.end());
  m_iWaited = 0;
  m_bShowResultOK = false;
  m_Status = SHOW_RESULT_SYMBOL;
}

void Crelix777_FeatureReelCtrl::Clear() {
  m_Status = NONE;
  m_bSpeed = false;
  m_queResult.clear();
  m_fOffset = 0;
  offset();
}

void Crelix777_FeatureReelCtrl::onFixed() {
  switch (m_Status) {
    case NONE:
      return;
    case SPINNING:
      spinStep();
      break;
    case SHOW_RESULT_SYMBOL:
      spinStep();
      if (!m_bShowResultOK) break;
      m_Status = STOPPING;
      m_StoppingCB();
      break;
    case STOPPING:
      m_fOffset += m_fPerStopMovDis;
      if (m_fOffset >= -m_fStopOverY) m_Status = RETURNING;
      break;
    case RETURNING:
      m_fOffset = std::max(m_fOffset - m_fPerReturenMovDis, 0.0f);
      if (m_fOffset > 0) break;
      m_Status = NONE;
      m_CB();
      break;
  }
  offset();
}

void Crelix777_FeatureReelCtrl::spinStep() {
  m_fOffset += m_bSpeed ? m_fPreSpeedMovDis : m_fPerMovDis;
  if (m_fOffset < m_fSymbolHigh / 2) return;
  shift();
  m_fOffset -= m_fSymbolHigh;
}

// A result is never torn apart, and waits for one turn of the strip at most.
void Crelix777_FeatureReelCtrl::shift() {
  m_vecNowShow.pop_front();
  const bool hasBegun = int(m_queResult.size()) < rows();
  if (!m_queResult.empty() &&
      (hasBegun || (m_vecNowShow.back() == crelix::kBlank) != (m_queResult.front() == crelix::kBlank) ||
       ++m_iWaited > m_vecReelChain.size())) {
    m_vecNowShow.push_back(m_queResult.front());
    m_queResult.pop_front();
  } else {
    m_vecNowShow.push_back(ofStrip(0));
    m_iChainIndex = (m_iChainIndex + 1) % m_vecReelChain.size();
    m_bShowResultOK = m_Status == SHOW_RESULT_SYMBOL && m_queResult.empty();
  }
  _UpdateShow();
}

// Where the strip's turns do not fit the result's, a symbol outside the three rows would lie over its neighbour.
void Crelix777_FeatureReelCtrl::_UpdateShow() {
  for (size_t k = 0; k < m_vecNowShow.size(); ++k) {
    const bool isCrowded =
        (k == 0 && m_vecNowShow[1] != crelix::kBlank) || (k == 4 && m_vecNowShow[3] != crelix::kBlank);
    dress(*m_arrSymbolCtrl.at(k), isCrowded ? crelix::kBlank : m_vecNowShow[k], kOfStrip);
  }
}

void Crelix777_FeatureReelCtrl::offset() {
  constexpr float kRunningBlur = 32;
  const float pitch = m_arrSymbolCtrl[1]->object().pos().y - m_arrSymbolCtrl[0]->object().pos().y;
  object().setPos({object().pos().x, -m_fOffset / m_fSymbolHigh * pitch});
  for (const Ref<Slot_SymbolCtrl>& place : m_arrSymbolCtrl)
    place->setBlur(m_Status == SPINNING || m_Status == SHOW_RESULT_SYMBOL ? kRunningBlur : 0);
}
