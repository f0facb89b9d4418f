/*
 * Fills the table of pairs from the game info and later lights what the race paid. SetGameInfo
 * keeps the odds in m_odds and clears the bets; PlayShinyOdds compares the result with those kept
 * odds, so the info has to be set first. StopAllShinyOdds puts out whatever PlayShinyOdds lit.
 */
#include "games/arcade/hollisk/panel/odds_table_ctrl.h"

#include "games/arcade/hollisk/panel/shiny_ctrl.h"
#include "games/arcade/hollisk/panel/signs.h"

REGISTER_COMPONENT(hollisk::OddsTableCtrl)

namespace hollisk {

void OddsTableCtrl::SetGameInfo(const GameInfo& gameInfo) {
  m_odds = gameInfo.m_OddsList;
  for (size_t i = 0; i < m_OddsTextAry.size(); ++i) m_OddsTextAry[i]->text = text::number(m_odds.at(i));
  SetBetInfo(Numbers(size_t(kPairs)));

  const auto& races = gameInfo.m_HistoryRecord.m_GameResultList;
  // A row without a race, or whose race has no results, gets null, because winners() throws on an
  // empty list.
  for (size_t row = 0; row < m_HistoryHorseAry.size(); ++row)
    showHistory(row, row < races.size() && !races[row].m_ResultInfoList.empty() ? &races[row] : nullptr);

  const auto& form = gameInfo.m_HorseStatus;
  for (size_t i = 0; i < m_HorseStatusAry.size(); ++i) {
    const bool isKnown = i < form.size() && climb::isMonkey(form[i]);
    m_HorseStatusAry[i]->object().setActive(isKnown);
    if (isKnown) m_HorseStatusAry[i]->picture = m_HorseNumSpriteAry[form[i] - 1u];
  }
}

void OddsTableCtrl::showHistory(size_t row, const GameResult* race) {
  const auto write = [](const Ref<Label>& label, bool isShown, const std::string& words) {
    label->object().setActive(isShown);
    label->text = words;
  };
  const GameResult shown = race ? *race : GameResult{{{}}};
  const ResultInfo& winners = shown.winners();
  write(m_HistoryHorseAry[row], winners.m_iOdds > 0, winners.GetHorseTxt());
  write(m_HistoryOddsAry[row], winners.m_iOdds > 0, text::number(winners.m_iOdds));
  write(m_HistoryFreeHorseAry[row], shown.m_byteFreeHorse != 0, freeHorseText(shown.m_byteFreeHorse));
  write(m_HistoryJackpotAry[row], shown.m_iJackpotOdds > 1, jackpotText(shown.m_iJackpotOdds));
}

void OddsTableCtrl::SetBetInfo(const Numbers& betList) {
  for (size_t i = 0; i < m_BetsTextAry.size(); ++i) ChangeBetText(i, betList.at(i));
}

void OddsTableCtrl::ChangeBetText(size_t index, int32_t bet) {
  m_BetsTextAry.at(index)->text = text::number(bet);
  m_BetsTextAry[index]->object().setActive(bet != 0);
}

void OddsTableCtrl::PlayShinyOdds(const GameResult& result) {
  m_HistoryFirstRecord->Play(1, 1);
  for (size_t i = 0; i < m_OddsTextAry.size(); ++i)
    if (result.IsOddsBingo(m_odds.at(i))) m_OddsTextAry[i]->object().get<ShinyCtrl>()->Play(1, 1);
  m_FreeHorserBottomTxt->text = freeHorseText(result.m_byteFreeHorse);
  if (result.m_byteFreeHorse) m_BonusFreeHorse->Play(1, 1);
  // Multipliers 2 to 5 sit at 0 to 3, so a jackpot of 4 lights m_BonusAry[2]; the usual 1 lights
  // none.
  if (result.m_iJackpotOdds >= 2 && result.m_iJackpotOdds <= 5)
    m_BonusAry[size_t(result.m_iJackpotOdds - 2)]->Play(1, 1);
}

void OddsTableCtrl::StopAllShinyOdds() {
  m_HistoryFirstRecord->Stop();
  for (const auto& odds : m_OddsTextAry) odds->object().get<ShinyCtrl>()->Stop();
  m_BonusFreeHorse->Stop();
  for (const auto& bonus : m_BonusAry) bonus->Stop();
}

}  // namespace hollisk
