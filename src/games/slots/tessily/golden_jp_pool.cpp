#include "games/slots/tessily/golden_jp_pool.h"

#include "framework/game/core/ratio_ctrl.h"

namespace TSL {

REGISTER_COMPONENT(TSL_GoldenJpPool)

void TSL_GoldenJpPool::join(const TSL_GameSetting& setting, int32_t highestLineBet) {
  m_setting = setting;
  m_iHighestBet = std::max(highestLineBet, 1);
  m_iNowTotalBet = 0;
}

void TSL_GoldenJpPool::setBase(int32_t totalBet) {
  const bool isLocked = isLowestBet(totalBet);
  m_unanGolden->object().get<Label>()->setEnabled(!isLocked);
  m_goLock->setActive(isLocked);
  for (const Ref<Image>& image : m_arrGoldenImg) image->color = isLocked ? m_clrDark : Color{};
  if (totalBet >= TSL_Protocol::kLines) m_iLevel = m_setting.m_vec_iPrizePoolLevel.at(poolLevelIndex(totalBet));
  m_dPoolIndex = double(totalBet) * m_iLevel;
  cancelInvoke({this, &TSL_GoldenJpPool::rollOn});
  m_unanGolden->SetTargetNumberNow(inCents(int64_t(m_dPoolIndex)));
}

double TSL_GoldenJpPool::target() const {
  return m_dPoolIndex + double(float(m_iNowTotalBet / TSL_Protocol::kLines) * m_fPool / float(m_iHighestBet));
}

void TSL_GoldenJpPool::SetBoard(int32_t totalBet) {
  setEnabled(true);
  setBase(totalBet);
  m_iLevelOri = m_iLevel;
  m_unanGolden->SetRollingTime(3);
}

bool TSL_GoldenJpPool::SetTSLFeauteJpBoard(int32_t totalBet) {
  if (std::exchange(m_iNowTotalBet, totalBet) == totalBet) return false;
  for (size_t flower = 0; flower < m_vecJpBoard.size(); ++flower)
    m_vecJpBoard[flower]->text = text::number(
        inCents(int64_t(totalBet / TSL_Protocol::kLines) * m_setting.m_vec_iFeatureJPPrizeOdds.at(flower)));
  setBase(totalBet);
  if (m_iLevelOri >= m_iLevel) return rollOn(), true;
  Object& number = m_unanGolden->object();
  tween::killOn(number);
  Sequence().then(tween::scale(number, {1.5f, 1.5f, 1}, 0.5f)).at(1, tween::scale(number, {1, 1, 1}, 1));
  invoke({this, &TSL_GoldenJpPool::rollOn}, 2);
  return true;
}

void TSL_GoldenJpPool::rollOn() {
  m_iLevelOri = m_iLevel;
  if (enabled()) m_unanGolden->SetTargetNumber(inCents(int64_t(target())));
}

void TSL_GoldenJpPool::HitGoldenPool(int32_t win) {
  setEnabled(false);
  m_unanGolden->SetRollingTime(5);
  m_unanGolden->SetTargetNumber(inCents(win));
}

void TSL_GoldenJpPool::onUpdate() {
  if (!m_iGoldenJP || m_iNowTotalBet == 0) return;
  m_fPool = float(*std::exchange(m_iGoldenJP, std::nullopt));
  const double now = target();
  m_unanGolden->SetRollingTime(now > 5000 ? 3 : now > 1000 ? 1.5 : 0.5);
  m_unanGolden->SetTargetNumber(inCents(int64_t(now)));
}

}  // namespace TSL
