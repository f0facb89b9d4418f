#include "games/arcade/hollisk/panel/new_odds_table_ctrl.h"

#include <algorithm>

#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/service/store.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/arcade/hollisk/panel/bottom_bar_ctrl.h"
#include "games/arcade/hollisk/table/game_client.h"

REGISTER_COMPONENT(hollisk::NewOddsTableCtrl)

namespace hollisk {
namespace {

constexpr std::string_view kLastBet = "Hollisk_PlayerLastBet", kFastMode = "Hollisk_PlayerFastMode";

}  // namespace

void NewOddsTableCtrl::onStart() {
  showButtons(false, false);
  m_bFastMode = settings::number(kFastMode) == 1;
  m_FastModeTick->setActive(m_bFastMode);
  m_AutoPlayTick->setActive(m_bAutoPlay);
  for (size_t pos = 0; pos < m_CellAry.size(); ++pos) m_CellAry[pos]->click.add({this, [this, pos] { Bet(pos); }});
  for (size_t i = 0; i < m_ChooseBetAry.size(); ++i)
    m_ChooseBetAry[i]->click.add({this, [this, i] { ChangeBet(int32_t(i) + 1); }});
  m_ClearBtn->click.add({this, &NewOddsTableCtrl::Clear});
  m_RebetBtn->click.add({this, &NewOddsTableCtrl::Rebet});
  m_FastModeBtn->click.add({this, &NewOddsTableCtrl::SwitchFastMode});
  m_AutoPlayBtn->click.add({this, &NewOddsTableCtrl::SwitchAutoPlay});
}

void NewOddsTableCtrl::Init() {
  m_iBetSoundIndex = 1;
  const Numbers& levels = client->m_themeSetting.m_vecBetLevel;
  const int32_t count = int32_t(std::min(levels.size(), m_ChooseBetAry.size()));
  for (size_t i = 0; i < m_ChooseBetAry.size(); ++i) {
    m_ChooseBetAry[i]->object().setActive(int32_t(i) < count);
    if (int32_t(i) < count) m_ChooseBetTextAry[i]->text = levels[i] == 0 ? "" : text::number(levels[i]);
  }
  const auto stored = int32_t(settings::number(kLastBet));
  ChangeBetForInit(stored >= 1 && stored <= count ? stored : std::min(2, count));
  SetGameInfo(client->m_NewGameInfo);
}

void NewOddsTableCtrl::SetGameInfo(const GameInfo& gameInfo) {
  OddsTableCtrl::SetGameInfo(gameInfo);
  std::ranges::fill(client->m_BetList, 0);
  ActiveProtectObj(false);
  showButtons(false, remembered() > 0);
  bar->ActiveBetNowMsg();
}

// --- the bets

void NewOddsTableCtrl::Bet(size_t pos) {
  s_BetEvent();
  const int32_t level = client->m_themeSetting.m_vecBetLevel.at(size_t(m_iBetId - 1)), bet = client->m_BetList.at(pos);
  if (level == 0) {
    bar->AddCoin(bet);
    put(pos, 0);
    if (hasBets()) return showButtons(true, false);
    showButtons(false, remembered() > 0);
    return bar->ActiveBetNowMsg();
  }
  if (bet + level > client->m_themeSetting.m_iMaxBetPerGrid)
    return TopViewModel::Tell(LocalizationSystem::GetLocalizedValue("id_refused_pair_over"));
  if (!bar->AddCoin(-level)) return;
  put(pos, bet + level);
  showButtons(true, false);
  bar->ActiveStartBtn();
  constexpr int32_t kBetSounds = 5;
  sounds->PlayOnce(text::format("Bet{0:D2}", {m_iBetSoundIndex}), 1);
  m_iBetSoundIndex = m_iBetSoundIndex % kBetSounds + 1;
}

void NewOddsTableCtrl::put(size_t pos, int32_t amount) {
  client->m_BetList[pos] = amount;
  ChangeBetText(pos, amount);
}

void NewOddsTableCtrl::Clear() {
  sounds->PlayOnce("ClearBtn", 1);
  bar->purse.end();
  for (size_t pos = 0; pos < m_CellAry.size(); ++pos) put(pos, 0);
  showButtons(false, remembered() > 0);
  bar->ActiveBetNowMsg();
}

void NewOddsTableCtrl::Rebet() {
  if (!m_RebetBtn->object().activeSelf()) return;
  sounds->PlayOnce("RebetBtn", 1);
  const int32_t sum = remembered();
  if (!bar->AddCoin(-sum)) return;
  const Numbers& odds = client->m_NewGameInfo.m_OddsList;
  for (size_t pos = 0; pos < m_CellAry.size(); ++pos) put(pos, m_iRebetPosDic[odds[pos]]);
  showButtons(true, false);
  if (sum == 0) return;
  bar->ActiveStartBtn();
  s_BetEvent();
}

void NewOddsTableCtrl::UpdateRebetList() {
  for (size_t pos = 0; pos < m_CellAry.size(); ++pos)
    m_iRebetPosDic[client->m_LastGameInfo.m_OddsList[pos]] = client->m_BetList[pos];
}

int32_t NewOddsTableCtrl::remembered() const {
  int32_t sum = 0;
  for (const int32_t odds : client->m_NewGameInfo.m_OddsList)
    if (const auto found = m_iRebetPosDic.find(odds); found != m_iRebetPosDic.end()) sum += found->second;
  return sum;
}

bool NewOddsTableCtrl::hasBets() const {
  return std::ranges::any_of(client->m_BetList, [](int32_t bet) { return bet > 0; });
}

// --- the buttons

void NewOddsTableCtrl::showButtons(bool canClear, bool canRebet) {
  m_ClearBtn->object().setActive(canClear);
  m_RebetBtn->object().setActive(canRebet);
}

void NewOddsTableCtrl::ChangeBet(int32_t betID) {
  sounds->PlayOnce("BetBtn", 1);
  ChangeBetForInit(betID);
}

void NewOddsTableCtrl::ChangeBetForInit(int32_t betID) {
  m_iBetId = betID;
  settings::setNumber(kLastBet, betID);
  for (size_t i = 0; i < m_BetGreenLightAry.size(); ++i) m_BetGreenLightAry[i]->setActive(int32_t(i) + 1 == betID);
}

void NewOddsTableCtrl::SwitchFastMode() {
  sounds->PlayOnce("NormalBtn", 1);
  m_bFastMode = !m_bFastMode;
  m_FastModeTick->setActive(m_bFastMode);
  settings::setNumber(kFastMode, m_bFastMode);
}

void NewOddsTableCtrl::SwitchAutoPlay() {
  sounds->PlayOnce("NormalBtn", 1);
  m_bAutoPlay = !m_bAutoPlay;
  m_AutoPlayTick->setActive(m_bAutoPlay);
}

}  // namespace hollisk
