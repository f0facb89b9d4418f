#include "games/slots/crelix/feature_prize_pool_ctr.h"

#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(Crelix777_FeaturePrizePoolCtr)

void Crelix777_FeaturePrizePoolCtr::refleshPrize(int32_t bet, const std::vector<int32_t>& odds, int64_t jackpotShare) {
  m_iWinTypes = odds.size();
  m_txtTopPrize->text = text::number(inCents(int64_t(bet) * (odds.empty() ? 0 : odds.back()) + jackpotShare));
  for (size_t row = 0; row < m_oElements.size(); ++row)
    m_oElements[row]->find("Prize")->get<Label>()->text =
        row < odds.size() ? text::number(inCents(int64_t(bet) * odds[odds.size() - 1 - row])) : "NULL";
}

void Crelix777_FeaturePrizePoolCtr::highLight(int32_t winType) {
  const size_t row = m_iWinTypes - 1 - size_t(winType);
  if (size_t(winType) < m_iWinTypes && row < m_oElements.size()) light(m_oElements[row], true);
}

void Crelix777_FeaturePrizePoolCtr::disableAllHighLight() {
  for (const Ref<Object>& row : m_oElements) light(row, false);
  light(m_oJPElement, false);
}

void Crelix777_FeaturePrizePoolCtr::light(Ref<Object> row, bool isOn) {
  if (row) row->find("Light")->setActive(isOn);
}
