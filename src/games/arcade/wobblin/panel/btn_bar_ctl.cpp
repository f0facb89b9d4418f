#include "games/arcade/wobblin/panel/btn_bar_ctl.h"

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"

REGISTER_COMPONENT(wobblin::PXBtnBarCtl)

namespace wobblin {

void PXBtnBarCtl::onStart() {
  pX_TableGameBar& hub = pX_TableGameBar::Instance();
  hub.UnitEvent.set({this, [this](int32_t money) {
    m_curUnit = money;
    audio->Play("Bet1");
  }});
  hub.ClearEvent.set({this, &PXBtnBarCtl::onClear});
  hub.ConfirmEvent.set({this, &PXBtnBarCtl::onConfirm});
  hub.UndoEvent.set({this, &PXBtnBarCtl::onUndo});
  hub.DoubleEvent.set({this, [this] { onStep(&betting::BetBook::doubleAll, "Bet2"); }});
  hub.RebetEvent.set({this, [this] { onStep(&betting::BetBook::rebet, "Bet3"); }});
  m_betBtnPanelCtl->pressed.add({this, &PXBtnBarCtl::onField});
  m_topBar->SetHomeBtnClickedCB({link.get(), &GameLink::leaveForLobby});
  m_topBar->SetInfoBtnClickedCB({this, [this] { info->OnInfoToggle(); }});
  info->opened.add({this, [this] { audio->Play("runHit"); }});
  info->closed.add({this, [this] { audio->Play("34_monkey_kick2"); }});
  book.rules.ignoresPressAtMax = true;
  book.changed.add({this, &PXBtnBarCtl::showBet});
  book.staked.add({this, [this](int64_t more) { m_topBar->purse.stake(more); }});
  for (int bet = 0; bet < kBets; ++bet) showBet(bet);
}

void PXBtnBarCtl::setTable(const Wobblin_CmdJoinLobbyCompleted& table) {
  constexpr int kUnits[] = {2, 20, 200};
  m_moneyRatio = std::max(1, table.m_moneyRatio);
  book.limits.m_iMaxGate = int64_t(table.m_maxCredit) * m_moneyRatio + 1;
  book.limits.m_vecMinBet.clear();
  book.limits.m_vecMaxBet.clear();
  for (int bet = 0; bet < kBets; ++bet) {
    book.limits.m_vecMinBet.push_back(table.minOf(bet) * m_moneyRatio);
    book.limits.m_vecMaxBet.push_back(table.maxOf(bet) * m_moneyRatio);
  }
  if (m_curUnit) return;  // joined anew: the bar has its chips
  std::vector<UnitType> chips;
  for (const int units : kUnits) chips.push_back({text::number(units * m_moneyRatio), units * m_moneyRatio});
  m_tableBar->SetChip(chips);
  m_curUnit = chips[0].UnitValue;
}

// --- the round

void PXBtnBarCtl::openBets() {
  book.remember();
  book.nextRound();
  m_beBetting = true;
  m_beConfirmBet = false;
  m_topBar->purse.end();
}

void PXBtnBarCtl::closeBets() {
  if (book.total() > 0) info->HideInfo(), m_topBar->purse.begin();
  m_beBetting = false;
  m_betBtnPanelCtl->Confirm();
}

Numbers PXBtnBarCtl::units() const {
  Numbers units = book.as<int32_t>();
  for (int32_t& bet : units) bet /= m_moneyRatio;
  return units;
}

void PXBtnBarCtl::giveBack() {
  audio->Play("sound_bet_error");
  book.clear();
}

void PXBtnBarCtl::payOut(int32_t money, float secs) {
  m_topBar->SetMoneyRollingTime(secs);
  m_topBar->purse.count(money, Purse::Rolling);
}

void PXBtnBarCtl::onUpdate() {
  const bool hasBets = book.total() > 0, isOpen = takesBets();
  m_tableBar->SetTotalBet(int32_t(book.total()));
  m_tableBar->SetClearBtnActive(hasBets);
  m_tableBar->SetRebetBtnActive(!hasBets);
  m_tableBar->SetUnitBtnDisable(!isOpen);
  m_tableBar->SetRebetBtnDisable(!isOpen || book.lastTotal() == 0);
  m_tableBar->SetClearBtnDisable(!isOpen || !hasBets);
  m_tableBar->SetConfirmBtnDisable(!isOpen || !hasBets);
  m_tableBar->SetDoubleBtnDisable(!isOpen || !hasBets);
  m_tableBar->SetUndoBtnDisable(!isOpen || !book.canUndo());
  m_topBar->SetHomeBtnDisable(hasBets);
  const bool isAtStake = hasBets && !m_beBetting;
  m_topBar->SetInfoBtnDisable(isAtStake);
  m_topBar->SetSpeakBtnDisable(isAtStake);
  m_topBar->SetSettingDisable(isAtStake);
}

// --- the player's steps

bool PXBtnBarCtl::placed(betting::Refusal refusal) {
  using plexaslib::GameErrorCode;
  if (refusal == betting::Refusal::None) return true;
  if (refusal == betting::Refusal::NoChange) return false;
  audio->Play("sound_bet_error");
  TopViewModel::Tell(GameErrorCode::GetMsg(refusal == betting::Refusal::MoneyAboveGate
                                               ? GameErrorCode::EXPIRE_MAX_CREDIT
                                               : GameErrorCode::ERRORID_COIN_NOT_ENOUGH));
  return false;
}

void PXBtnBarCtl::onField(int bet) {
  if (!takesBets()) return;
  m_betBtnPanelCtl->lightUp(bet);
  const auto placing = book.place(bet, m_curUnit, link->money());
  if (placed(placing.refusal) && placing.added) audio->Play("e04");
}

void PXBtnBarCtl::onStep(Step step, std::string_view sound) {
  if (takesBets() && placed((book.*step)(link->money()))) audio->Play(sound);
}

void PXBtnBarCtl::onClear() {
  if (!takesBets()) return;
  audio->Play("BetClear");
  book.clear();
}

void PXBtnBarCtl::onUndo() {
  if (!takesBets() || !book.canUndo()) return;
  audio->Play("02Out");
  book.undo();
}

void PXBtnBarCtl::onConfirm() {
  if (!takesBets()) return;
  audio->Play("01Coin");
  m_beConfirmBet = true;
  m_betBtnPanelCtl->Confirm();
}

void PXBtnBarCtl::showBet(int bet) { m_betBtnPanelCtl->showBet(bet, book.bet(bet)); }

}  // namespace wobblin
