#include "games/table/common/roulette_table/bet_btn_mgr.h"

REGISTER_COMPONENT(RL_BetBtnMgr)

void RL_BetBtnMgr::onStart() {
  for (int id = 0; id < roulette_table::MAX_BET_BTN_NUM; ++id) {
    Object& button = *m_betBtnAnchor->find("Button_" + text::number(id));
    m_aryBetBtn.emplace_back(button.add<RL_BetBtnHnd>())->create(*ChipPool);
    listen(*button.get<Button>(), {id}, false);
  }
  listen(*m_btnTrack_L, roulette_table::m_aryTrack_L, true);
  listen(*m_btnTrack_M, roulette_table::m_aryTrack_M, true);
  listen(*m_btnTrack_R, roulette_table::m_aryTrack_R, true);
  setAllBtnEnable(false);
  book.changed.add({this, &RL_BetBtnMgr::callBetBtnShowChip});
}

void RL_BetBtnMgr::listen(Button& button, roulette_table::Numbers spots, bool isTrack) {
  m_buttons.emplace_back(button);
  button.down.add({this, [=, this, &button] { button.interactable ? pressed(spots, isTrack) : void(); }});
  button.up.add({this, [this] { m_cbUnPressed(); }});
}

void RL_BetBtnMgr::setAllBtnEnable(bool isEnabled) {
  for (const Ref<Button>& button : m_buttons) button->interactable = isEnabled;
}

void RL_BetBtnMgr::callBetBtnShowChip(int btnID) {
  if (book.bet(btnID) > 0) SndMgr->chipLaid(spot(btnID).Bet() == 0);
  spot(btnID).showChip(book.bet(btnID));
}

void RL_BetBtnMgr::clear() {
  book.nextRound();
  ChipPool->clear();
  WinChipEftInit();
}

void RL_BetBtnMgr::WinChipEftInit() {
  for (const Ref<Object>& mark : std::exchange(m_vecWinChipEft, {})) mark->destroy();
}

Routine RL_BetBtnMgr::callRecoverChipAnim(int resultBallID) {
  float longest = 0;
  for (int id = 0; id < roulette_table::MAX_BET_BTN_NUM; ++id) {
    if (book.bet(id) <= 0) continue;
    if (roulette_table::covers(id, resultBallID)) {
      Object& mark = *m_vecWinChipEft.emplace_back(m_goWinChipEftBase->clone(m_betBtnAnchor));
      mark.setPos(spot(id).object().pos());
      mark.setActive(true);
    } else {
      longest = std::max(longest, spot(id)._outChip(*DEF_TF_OUT_SIT, false));
    }
  }
  if (longest == 0) co_return;
  SndMgr->Play("SE_CHIP_OUT");
  co_await seconds(longest);
}

Routine RL_BetBtnMgr::callWinChipAnim(int resultBallID) {
  int64_t win = 0;
  for (int id = 0; id < roulette_table::MAX_BET_BTN_NUM; ++id)
    win += roulette_table::winOf(id, book.bet(id), resultBallID);
  co_await ChipPool->onShowWinChip(DEF_TF_WIN_SIT, win);
}

void RL_BetBtnMgr::callCleanWinChip() {
  bool hasChips = ChipPool->winChipNum() > 0;
  for (const Ref<RL_BetBtnHnd>& button : m_aryBetBtn) hasChips |= button->_outChip(*DEF_TF_TAKE_SIT, true) > 0;
  ChipPool->cleanWinChip(*DEF_TF_TAKE_SIT);
  if (hasChips) SndMgr->playOn(RL_SoundMgr::kSweep, "SE_CHIP_OUT");
  WinChipEftInit();
}
