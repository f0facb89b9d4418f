#include "games/arcade/ravelock/board/bet_panel_ctrl.h"

#include "app/config/common_string_table.h"
#include "app/config/game_error_code.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "framework/game/bars/top_bar.h"
#include "framework/game/client/game_link.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "framework/game/ui/number_animation.h"
#include "games/arcade/ravelock/board/ravel_client.h"

REGISTER_COMPONENT(ravelock::BetPanelCtrl)

namespace ravelock {

using plexaslib::GameErrorCode;
using Strings = plexaslib::CommonStringTable;

void BetPanelCtrl::onStart() {
  BetClearBtn->click.add({this, &BetPanelCtrl::onBetClearBtnClick});
  BetRebetBtn->click.add({this, &BetPanelCtrl::onRebetBtnClick});
  BetRangeBtn->click.add({this, &BetPanelCtrl::onBetRangeBtnClick});
  for (const auto& item : BetItemList)
    item->dgOnClick.add({this, [this](int32_t index) { onBetItemClick(size_t(index)); }});
  book.changed.add({this, [this](int index) {
    item(size_t(index)).SetBetValue(int32_t(book.bet(index)));
    BetTotalNum->text = text::number(book.total());
  }});
  book.staked.add({this, [this](int64_t more) { TopBar->purse.stake(more); }});
  BetMsg->alpha = 0;
}

void BetPanelCtrl::SetBetRange() {
  const ThemeInfo& theme = client->mThemeInfo;
  const auto ratio = int32_t(theme.mRatio);
  book.limits.m_vecMinBet = {theme.mVecMinBet.begin(), theme.mVecMinBet.end()};
  book.limits.m_vecMaxBet = {theme.mVecMaxBet.begin(), theme.mVecMaxBet.end()};
  betRange = {ratio, 10 * ratio, 20 * ratio, 50 * ratio, 100 * ratio};
  currentBetRangeIndex = 0;
  BetRatioLabel->text = text::format(LocalizationSystem::GetLocalizedValue("id_ravelock_score"), {ratio});
  showUnit();
}

void BetPanelCtrl::showUnit() {
  BetRangeNum->text = text::replaced(Strings::GetMsg(Strings::RAVEL_BET_TEXT), "%Num", text::number(unit()));
}

void BetPanelCtrl::SetOddsTable(const Numbers& oddsTable) {
  if (oddsTable.size() != BetItemList.size())
    return log::write(log::Warning, "OddsTable Count Doesn't Match BetItem List!!");
  for (size_t i = 0; i < BetItemList.size(); ++i) item(i).SetOdds(int32_t(oddsTable[i]));
}

// --- the buttons

void BetPanelCtrl::SetBtnState(BtnState state) {
  bCanBet = state == BtnState::BET;
  for (const auto& item : BetItemList) item->BetBtn->interactable = bCanBet;
  TopBar->SetAllBtnsDisable(state == BtnState::DISABLE);
  TopBar->SetHomeBtnDisable(state == BtnState::DISABLE || state == BtnState::DRAW_HAVEBET);
  updateBetTable();
  if (debugAutoRebet && BetRebetBtn->object().activeSelf()) onRebetBtnClick();
}

void BetPanelCtrl::updateBetTable() {
  const bool hasBet = book.total() > 0;
  const bool canRebet = bCanBet && !hasBet && book.lastTotal() > 0;
  BetClearBtn->interactable = bCanBet && hasBet;
  BetRangeBtn->interactable = bCanBet;
  BetRebetBtn->object().setActive(canRebet);
  BetRangeNum->color = bCanBet ? Color{1, 0.9f, 0.2f, 1} : Color{};
  if (bCanBet) TopBar->SetHomeBtnDisable(hasBet);
}

void BetPanelCtrl::onBetRangeBtnClick() {
  sounds->PlayOnce("BetRangeClick", 0.5f);
  if (betRange.empty()) return;
  currentBetRangeIndex = (currentBetRangeIndex + 1) % betRange.size();
  showUnit();
}

// --- the bets

bool BetPanelCtrl::mayBet(int64_t more) const {
  const int64_t money = link->money();
  const ThemeInfo& theme = client->mThemeInfo;
  const auto refusal = money - more - book.total() < 0                  ? GameErrorCode::INSUFFICIENT_AMOUNT
                       : money < theme.mMinGate                         ? GameErrorCode::JOINGAME_MONEY_IS_BELOW_MINIMUM
                       : theme.mMaxGate >= 1 && money >= theme.mMaxGate ? GameErrorCode::JOINGAME_MONEY_IS_ABOVE_MAXIMUM
                                                                        : 0;
  if (refusal) TopViewModel::Tell(GameErrorCode::GetMsg(uint32_t(refusal)));
  return !refusal;
}

void BetPanelCtrl::onBetItemClick(size_t index) {
  const int32_t area = int32_t(index), step = unit();
  if (!bCanBet || !mayBet(step)) return;
  checkFadeOutMinBetMsg();
  const int64_t least = book.limits.minOf(area);
  if (book.bet(area) + step < least && !mayBet(least)) return;
  const auto placed = book.place(area, step, link->money());
  if (placed.added > 0) sounds->PlayOnce("BetClick", 0.5f);
  if (placed.isCut) showOverLimitMsg(book.limits.maxOf(area));
  bIsBetChange = true;
  updateBetTable();
}

void BetPanelCtrl::onBetClearBtnClick() {
  sounds->PlayOnce("ClearBtnClick", 0.5f);
  book.clear();
  bIsBetChange = true;
  report();  // Home is open now, and whoever leaves says no more
  updateBetTable();
}

void BetPanelCtrl::report() {
  if (!std::exchange(bIsBetChange, false)) return;
  book.report();
  client->Send_Bet(bet_result::Tables::BET_REQ_TYPE_NORMAL, book);
}

void BetPanelCtrl::onRebetBtnClick() {
  if (!mayBet(book.lastTotal())) return;
  checkFadeOutMinBetMsg();
  sounds->PlayOnce("ClearBtnClick", 0.5f);
  book.rebet(link->money());
  updateBetTable();
}

void BetPanelCtrl::ClearAllBet() {
  book.nextRound();
  bIsBetChange = false;
  for (const auto& item : BetItemList) item->ResetToNewRound();
}

void BetPanelCtrl::showOverLimitMsg(int64_t maxVal) {
  tween::killOn(BetMsg);
  BetMsg->alpha = 1;
  BetMsgLabel->text = text::replaced(Strings::GetMsg(Strings::RAVEL_MAXBET_LIMIT_MSG), "%Num", text::number(maxVal));
}

void BetPanelCtrl::checkFadeOutMinBetMsg() {
  if (BetMsg->alpha == 1) tween::fade(BetMsg, 0, 1.2f);
}

void BetPanelCtrl::SetWinMoney(int32_t money, bool isNow) {
  WinTotalNum->SetRollingTime(1);
  isNow ? WinTotalNum->SetTargetNumberNow(money) : WinTotalNum->SetTargetNumber(money);
}

// --- the hunt

void BetPanelCtrl::SetBetPanelInCorner(bool isCorner) {
  constexpr std::array<float, 4> kHeights{-210, -92, 26, 144};
  constexpr float kSide = 430, kGroupHeight = -310;
  for (uint32_t id = 0; id < BET_ID_SHARK_SILVER; ++id) {
    const bool isFish = id < kFishes || id == BET_ID_TYPEFISH;
    if (isCorner)
      item(id).FlyToCorner({isFish ? -kSide : kSide, id < kFoods ? kHeights[id % kFishes] : kGroupHeight});
    else
      item(id).ResetPosition();
  }
}

void BetPanelCtrl::CloseSharkFlash() {
  for (size_t id = BET_ID_SHARK_SILVER; id < kItems; ++id) item(id).CloseSharkFlash();
}

void BetPanelCtrl::SetSharkGateFlash(uint32_t openIndex, float duration) {
  for (size_t id = BET_ID_SHARK_SILVER; id < kItems; ++id) item(id).SetGateFlash(duration, id == openIndex);
}

void BetPanelCtrl::SetBetItemDieOnIndex(size_t index) {
  if (index >= BET_ID_SHARK_SILVER) return item(index).SetGateClose();
  item(index).Die();
  for (const uint32_t first : {BET_ID_FISH_CLOWN, BET_ID_SHELL_CRAB}) {
    const auto isDead = [](const auto& food) { return food->IsDead(); };
    BetItem& group = item(groupOf(first));
    if (!group.IsDead() && std::all_of(BetItemList.begin() + first, BetItemList.begin() + first + kFishes, isDead))
      group.Die();
  }
}

}  // namespace ravelock
