/*
 * Turns what the player does on the bar and the board into calls on record, which keeps the bets.
 * onStart wires the events; from then on onLate works out again which buttons are shown and live,
 * from the open, pressed and telling flags and the bets' total. A refused bet goes through passes,
 * which can lock the board until its notice is over. An accepted start ends in setOpen(false).
 */
#include "games/arcade/vantero/btn_bar_mgr.h"

#include "framework/game/bars/bar_host.h"

REGISTER_COMPONENT(VTPLUS_BtnBarMgr)

void VTPLUS_BtnBarMgr::onStart() {
  for (size_t chip = 0; chip < m_vecBet.size(); ++chip)
    m_vecBet[chip]->click.add({this, [this, chip] { BarHost::get().playClick(), choose(chip); }});
  for (int id = 0; id < climb::kBets; ++id)
    m_BetPanelAllHnd->m_BetPage->m_vecBetPanelShow[size_t(id)]->m_uibBetBG->down.add(
        {this, [this, id] { BetPanel_MouseLeftClicked(id); }});
  m_BtnClear->click.add({this, [this] { record->book.clear(), play("BtnClear"); }});
  m_BtnRebet->click.add({this, &VTPLUS_BtnBarMgr::RebetClick});
  m_BtnSpeedModebtn->click.add({this, &VTPLUS_BtnBarMgr::SpeedModeClick});
  m_BtnStart->down.add({this, [this] { m_bisPress = true; }});
  m_BtnStart->up.add({this, [this] { m_bisPress = false; }});
  m_BtnStart->click.add({this, &VTPLUS_BtnBarMgr::ConfirmClick});
}

void VTPLUS_BtnBarMgr::setOpen(bool isOpen) {
  m_isOpen = isOpen;
  // A hold or a notice left over from the last round would keep the board locked after the next
  // opening.
  m_bisPress = m_isTelling = false;
  BtnSwitch(isOpen);
}

void VTPLUS_BtnBarMgr::onLate() {
  // Rebet and clear take turns: with nothing on the board and a last total of 500, rebet shows;
  // after a first bet, clear does.
  const bool isEmpty = record->total() == 0, offersRebet = isEmpty && record->m_iLastTotalBet > 0;
  m_BtnRebet->object().setActive(m_isOpen && offersRebet);
  m_BtnClear->object().setActive(m_isOpen && !offersRebet);
  BtnSwitch(m_isOpen && !m_bisPress && !m_isTelling);
  if (m_isOpen) m_BetPanelAllHnd->peek(isEmpty && m_bisPress);
}

void VTPLUS_BtnBarMgr::BtnSwitch(bool bisOpen) {
  for (const auto& chip : m_vecBet) chip->interactable = bisOpen;
  for (const auto& panel : m_BetPanelAllHnd->m_BetPage->m_vecBetPanelShow) panel->m_uibBetBG->interactable = bisOpen;
  m_BtnRebet->interactable = bisOpen;
  m_BtnClear->interactable = bisOpen && record->total() > 0;
  // Start goes by m_isOpen, not by the argument: holding it makes onLate pass false here, and it
  // must stay live to be released.
  m_BtnStart->interactable = m_BtnSpeedModebtn->interactable = m_isOpen;
  m_TopBtnMgr->SetBtnDisable(!bisOpen);
}

void VTPLUS_BtnBarMgr::choose(size_t chip) {
  record->m_iNowCoinNum = m_vecBetUnit[chip];
  for (size_t i = 0; i < m_imgBet.size(); ++i) m_imgBet[i]->picture = m_sprBet[i == chip];
}

void VTPLUS_BtnBarMgr::BetPanel_MouseLeftClicked(int betId) {
  const VTPLUS_BetPanelShow& panel = *m_BetPanelAllHnd->m_BetPage->m_vecBetPanelShow[size_t(betId)];
  if (!panel.m_uibBetBG->interactable) return;
  if (record->m_iNowCoinNum == 0)
    record->erase(betId);
  else if (!passes(record->place(betId)))
    return;
  // Pads to two digits: index 8 gives BetSound_09, index 9 gives BetSound_10.
  const std::string sound = (panel.m_iIndex < 9 ? "BetSound_0" : "BetSound_") + text::number(panel.m_iIndex + 1);
  climb::isSideBet(betId) ? play(sound.c_str()) : m_AudioManager->PlayOnce(sound.c_str(), 1);
}

void VTPLUS_BtnBarMgr::RebetClick() {
  if (passes(record->rebet())) play("BtnRebet");
}

void VTPLUS_BtnBarMgr::SpeedModeClick() {
  isSpeedMode = !isSpeedMode;
  m_BtnSpeedMode->picture = m_speedMode[isSpeedMode];
  m_BtnSpeedMode->color = {1, 1, 1, isSpeedMode ? 1 : 180 / 255.f};
  play("BtnRebet");
}

void VTPLUS_BtnBarMgr::ConfirmClick() {
  if (record->total() < 1) return;
  // passes gives false for any refusal but None, so this call both tells of the low total and ends
  // the click.
  if (!record->book.limits.isOverMinTotalBet(record->total()) && !passes(betting::Refusal::UnderMinTotal)) return;
  record->BetToLocalRecord(record->total());
  setOpen(false);
  play("Start");
}

bool VTPLUS_BtnBarMgr::passes(betting::Refusal refusal) {
  m_isTelling = record->tell(refusal, {this, [this] { m_isTelling = false; }});
  return refusal == betting::Refusal::None;
}
