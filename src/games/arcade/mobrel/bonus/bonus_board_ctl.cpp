#include "games/arcade/mobrel/bonus/bonus_board_ctl.h"

#include "games/arcade/mobrel/table/sounds.h"

REGISTER_COMPONENT(mobrel::BonusBoardCtl)

namespace mobrel {

int32_t BonusBoardCtl::value() {
  constexpr int32_t MIN_BONUS_VAL = 10250, MAX_BONUS_VAL = 24750;
  if (beLockRandomBonus && app->m_nextBonusValue > 0) return app->m_nextBonusValue;
  if (beLockRandomBonus && app->rollAck().m_iBonusValue > 0) return app->rollAck().m_iBonusValue;
  if (Clock::now() >= m_nextRandom) {
    m_preRandomBoardValue = Random::global().range(MIN_BONUS_VAL, MAX_BONUS_VAL);
    m_nextRandom = Clock::now() + bonusRandomUpdateTime;
  }
  return m_preRandomBoardValue;
}

void BonusBoardCtl::onUpdate() {
  const int32_t percent = app->m_joinedLobbyCmp.m_sBonus.percentFor(app->totalBet());
  m_num->object().setActive(percent > 0);
  if (percent > 0) m_num->text = text::number(app->inMoney(value()));
  if (!beFlashBonusBoard) checkTier(percent);
  const bool isNewTier = app->gameState == GameApp::FST_READY && Clock::now() < m_flashEnd;
  m_boaradFrame->setActive(beFlashBonusBoard);
  m_flash->setActive(beFlashBonusBoard || isNewTier);
}

void BonusBoardCtl::checkTier(int32_t percent) {
  if (std::exchange(m_preTotalBet, app->totalBet()) == app->totalBet()) return;
  const bool isHigher = std::exchange(m_bonusPercent, percent) < percent;
  if (!isHigher || app->beSkipCornerLightup) return;
  sounds::play("SD_002");
  m_flashEnd = Clock::now() + bonusLevelUpFlashBgDuration;
}

Routine BonusBoardCtl::Jump() {
  constexpr float kHigh = 26, kTime = 0.7f;
  co_await tween::jump(m_root, m_root->pos(), kHigh, 2, kTime);
}

}  // namespace mobrel
