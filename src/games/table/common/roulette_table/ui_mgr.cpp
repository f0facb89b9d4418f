/*
 * Carries out the shared stretches of a round by calling the screen's parts in step: bets are
 * cleared, the wheel comes and goes, the result is marked, chips are paid and the win moves into
 * the credit. The routines wait for one animation before the next begins, so a caller has to await
 * them to keep the round in order. `enterRoom` comes first, since the money ratio it stores
 * decides which wins count as big: with a ratio of 100, those from 10,000.
 */
#include "games/table/common/roulette_table/ui_mgr.h"

#include "app/config/common_string_table.h"
#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(RL_UIMgr)

void RL_UIMgr::onInfoClick() {
  showsInfo() ? InfoHnd->clear() : InfoHnd->show();
  SndMgr->Play("SE_BTN");
}

void RL_UIMgr::enterRoom(const roulette_table::RoomSetting& room, roulette_table::Numbers units) {
  m_iMoneyRatio = room.m_iMoneyRatio;
  pX_RatioCtrl::Instance().Ratio(room.m_iMoneyRatio);
  BetBtnMgr->book.limits = {room.m_iMinGate,
                            room.m_iMaxGate,
                            room.m_iMinBet,
                            std::max(room.m_iMaxBet, 1),  // here a maximum of 0 does not mean none
                            roulette_table::bySpot(room.m_vecMinBet),
                            roulette_table::bySpot(room.m_vecMaxBet)};
  OddsHnd->setOddsValue(room);
  BetBarBtnMgr->init(std::move(units));
}

void RL_UIMgr::showPrompt(int32_t commonString) {
  showPrompt(plexaslib::CommonStringTable::GetMsg(uint32_t(commonString)));
}

void RL_UIMgr::showPrompt(std::string words) {
  prompt->first<Label>()->text = std::move(words);
  prompt->setActive(true);
  // The fade is set back before it plays, so a prompt that follows closely on another gets its
  // full showing.
  prompt->get<FadeTween>()->reset();
  prompt->get<FadeTween>()->play();
}

void RL_UIMgr::hidePanels() {
  BetBarBtnMgr->track->hide();
  BetBarBtnMgr->history->hide();
}

void RL_UIMgr::beginRound(const roulette_table::Numbers& hot, const roulette_table::Numbers& cold) {
  HistoryMgr->updateData(hot, cold);
  // The chips, the total and the last win are reset together, so the bar does not show figures of
  // the round before.
  BetBtnMgr->clear();
  BetBarBtnMgr->setTotalBet(0);
  BetBarBtnMgr->m_barMgr->SetWinMoneyNow(0);
  SndMgr->Play("VOICE_BET_START");
  SndMgr->music("BGM_BET");
}

void RL_UIMgr::bringWheel(float musicVolume) {
  RouletteCtrl->showIn();
  SndMgr->Play("SE_WHEEL_IN");
  SndMgr->music("BGM_RESULT", musicVolume);
}

Routine RL_UIMgr::markResult(int ballNum, bool hasBet) {
  RouletteCtrl->showOut();
  SndMgr->Play("SE_WHEEL_OUT");
  TopBar->SetAllBtnsDisable(false);
  // This follows the release of all buttons, which would otherwise free the home button again
  // while the player has a bet.
  TopBar->SetHomeBtnDisable(hasBet);
  co_await Result->showResult(ballNum);
  SndMgr->Play("SE_RESULT");
  co_await seconds(0.5);
  // The large number, which `showOut` only moved aside, stays until the marker has stood for half
  // a second; the losing chips go after that.
  RouletteCtrl->ResultViewHnd->fadeOut();
  co_await BetBtnMgr->callRecoverChipAnim(ballNum);
}

Routine RL_UIMgr::payOut(int ballNum, int32_t win) {
  betResult->closeSuccess();  // the win's figure comes there
  BetBarBtnMgr->m_barMgr->SetWinMoneyNow(win);
  co_await BetBtnMgr->callWinChipAnim(ballNum);
  co_await seconds(1);
  BetBtnMgr->callCleanWinChip();
  co_await seconds(0.5);
}

std::string_view RL_UIMgr::cheer(int32_t win) {
  // Without a win the music plays on and the caller gets an empty name.
  if (win <= 0) return "";
  const std::string_view sound = isBigWin(win) ? "SE_BIG_WIN" : "SE_YOU_WIN";
  SndMgr->StopMusic();
  SndMgr->Play("VOICE_YOU_WIN");
  SndMgr->Play(sound);
  return sound;
}

Routine RL_UIMgr::takeWin(int32_t win) {
  constexpr double kRollTime = 1;
  SndMgr->countWin();
  // Bar and credit get the same rolling time, so the win runs down to 0 in the one while it is
  // added in the other, and both end with the wait below.
  BetBarBtnMgr->m_barMgr->SetWinMoneyRollingTime(kRollTime);
  BetBarBtnMgr->m_barMgr->SetWinMoney(0);
  TopBar->SetMoneyRollingTime(kRollTime);
  TopBar->purse.count(win, Purse::Rolling);
  co_await seconds(kRollTime);
  // The counting sound loops, so it has to be stopped by hand when the figures stand.
  SndMgr->StopSoundByOrder(RL_SoundMgr::kRunning);
  SndMgr->Play("SE_TAKE");
}

void RL_UIMgr::endRound() {
  RewardMgr->init();
  Result->init();
  betResult->close();
  SndMgr->StopMusic();
}

void RL_UIMgr::clear() {
  endRound();
  hidePrompt();
  hidePanels();
  RouletteCtrl->clear();
  BetBtnMgr->clear();
  BetBarBtnMgr->setTotalBet(0);
  InfoHnd->clear();
  SndMgr->clear();
}
