#include "games/arcade/common/climb/board/history.h"

#include "app/text/localization_system.h"

REGISTER_COMPONENT(climb::HistoryShow)
REGISTER_COMPONENT(climb::HistoryAllHnd)

namespace climb {

void HistoryShow::show(const GameHistory& round) {
  m_goRound->setActive(true);
  m_lBetResult->text = pairText(round.m_iPrizeID);
  m_lBetResultOdds->text = text::number(round.m_iPrizeOdds);
  if (isSideBet(round.m_iBaccaratResult)) showSide(size_t(round.m_iBaccaratResult - kPairs));

  const Numbers& free = round.m_vecFreeMonkey;
  m_goFreeMonkey->setActive(!free.empty());
  if (!free.empty()) m_lDZ_Label->text = text::number(free[0]);
  if (free.size() > 1) m_lDZ_Label->text += std::string(size_t(m_iFreeGap), ' ') + text::number(free[1]);

  m_goBonusOdds->setActive(round.m_iBonusOdds > 0);
  if (round.m_iBonusOdds > 0) showBonus(round.m_iBonusOdds);
}

void HistoryShow::showSide(size_t side) {
  const Side& style = m_vecSide.at(side);
  m_uilBTP_Result->text = LocalizationSystem::GetLocalizedValue(style.word);
  m_uilBTP_Result->fontSize = style.fontSize;
  m_uilBTP_Result->color = style.color;
  m_uilBTP_Result->object().setPos(style.at);
  m_uilBTP_Result->object().setScale(style.scale);
}

void HistoryShow::showBonus(int32_t odds) { m_uilBonusOddsNum->text = "x" + text::number(odds); }

void HistoryAllHnd::SetHistoryData(std::vector<GameHistory> rounds) {
  m_rounds = std::move(rounds);
  if (m_rounds.size() > m_vecHistoryShow.size()) m_rounds.resize(m_vecHistoryShow.size());
  for (size_t i = 0; i < m_rounds.size(); ++i) m_vecHistoryShow[i]->show(m_rounds[i]);
}

void HistoryAllHnd::push(const GameHistory& round) {
  m_rounds.insert(m_rounds.begin(), round);
  SetHistoryData(m_rounds);
  slide();
}

void HistoryAllHnd::slide() {
  if (!m_tposHistoryGrid) return;
  m_tposHistoryGrid->reset();
  m_tposHistoryGrid->play();
}

}  // namespace climb
