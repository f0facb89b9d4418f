#include "games/table/pellarine/bet_btn_mgr.h"

REGISTER_COMPONENT(Pellarine_BetBtnHnd)
REGISTER_COMPONENT(Pellarine_BetBtnMgr)

void Pellarine_BetBtnHnd::onCreate() {
  OtherPlayerBetCoinRootPosi = m_OtherPlayerBetCoinRoot->object().pos();
  OtherPlayerWinCoinRootPosi = m_OtherPlayerWinBetCoinRoot->object().pos();
}

void Pellarine_BetBtnHnd::init() {
  BetArea::init();
  tween::killOn(LightSymbol);
  LightSymbol->object().setActive(false);
  m_WinBetCoinRoot->show(0);
  m_WinBetCoinRoot->goHome();
  ClearOtherPlayerCoin();
  tween::killOn(m_OtherPlayerBetCoinRoot->object());
  m_OtherPlayerBetCoinRoot->object().setPos(OtherPlayerBetCoinRootPosi);
}

Ref<Picture> Pellarine_BetBtnHnd::guestChip() const {
  constexpr size_t kFromTheTop = 4;
  const auto& kinds = m_BetCoinRoot->kinds;
  return kinds.size() >= kFromTheTop ? kinds[kinds.size() - kFromTheTop].picture : nullptr;
}

void Pellarine_BetBtnHnd::UpdateOtherPlayerCoin(int64_t TotalBet) {
  m_OtherPlayerBetCoinRoot->show(othersBet = TotalBet, guestChip());
}

void Pellarine_BetBtnHnd::ClearOtherPlayerCoin() {
  UpdateOtherPlayerCoin(0);
  m_OtherPlayerWinBetCoinRoot->show(0);
}

void Pellarine_BetBtnHnd::payOthers(int64_t net, Ref<Object> from, float secs) {
  Object& pile = m_OtherPlayerWinBetCoinRoot->object();
  m_OtherPlayerWinBetCoinRoot->show(net, guestChip());
  pile.setWorldPos(from->worldPos());
  tween::move(pile, OtherPlayerWinCoinRootPosi, secs);
}

// When all win, neighbours blink in turn.
void Pellarine_BetBtnHnd::light(bool isAllWin) {
  SetBetBtnFrameRewardMod();
  const bool beginsDark = isAllWin && m_BetID % 2;
  tween::killOn(LightSymbol);
  LightSymbol->object().setActive(true);
  LightSymbol->alpha = beginsDark ? 0 : 1;
  Frame->setActive(isAllWin || m_iBet > 0);
  if (Frame->activeSelf()) blink(LightSymbol, beginsDark ? 1 : 0, isAllWin ? 0.2f : 0.3f);
}

// --- the table

pellarine::ChipPlaces Pellarine_BetBtnMgr::placesOfOthers() const {
  pellarine::ChipPlaces places;
  for (const auto& area : areas()) {
    places.byArea.push_back(area->placeOfOthers());
    places.chip = area->guestChip();
  }
  return places;
}

void Pellarine_BetBtnMgr::SetOdds() {
  for (int i = 0; const auto& label : odds)
    label->text = text::number(table::entryOf(join->data.m_vecOdds, i++)) + ": 1";
}

void Pellarine_BetBtnMgr::ShowResult() {
  for (const auto& area : areas())
    if (join->data.wins(area->m_BetID))
      area->light(join->data.m_DrawingInfo.m_iResultType == PellarineProtocol::AllWin);
}

Routine Pellarine_BetBtnMgr::payOut() {
  co_await seconds(DEF_WAIT_MOVE_COIN_TIME);
  MoveLoseCoin();
  co_await seconds(DEF_WAIT_MOVE_WIN_COIN_TIME - DEF_WAIT_MOVE_COIN_TIME);
  MoveWinCoin();
  co_await seconds(DEF_COIN_MOVE_TIME + DEF_WAIT_MOVE_WIN_COIN_TIME_2);
  collect();
}

void Pellarine_BetBtnMgr::MoveLoseCoin() {
  bool hasMoved = false;
  for (const auto& area : areas()) {
    if (table::entryOf(join->round.m_vecWinAmount, area->m_BetID) < area->m_iBet) {
      area->m_BetCoinRoot->flyTo(m_CoinLoseMoveTarget, DEF_COIN_MOVE_TIME).onDone([area] {
        area->ChangeAndShowCoin(0);
      });
      hasMoved = true;
    }
    if (join->data.wins(area->m_BetID) || area->othersBet <= 0) continue;
    tween::moveWorld(area->m_OtherPlayerBetCoinRoot->object(), m_CoinLoseMoveTarget->worldPos(), DEF_COIN_MOVE_TIME)
        .onDone([area] { area->ClearOtherPlayerCoin(); });
    hasMoved = true;
  }
  if (hasMoved) SndMgr->Play("_chipMove");
}

void Pellarine_BetBtnMgr::MoveWinCoin() {
  bool hasMoved = join->round.m_uiTotalWin > 0;
  for (const auto& area : areas()) {
    const int id = area->m_BetID;
    if (const int64_t net = table::entryOf(join->round.m_vecWinAmount, id) - area->m_iBet; net > 0) {
      area->m_WinBetCoinRoot->show(net);
      area->m_WinBetCoinRoot->flyHomeFrom(m_CoinLoseMoveTarget, DEF_COIN_MOVE_TIME);
    }
    if (!join->data.wins(id) || area->othersBet <= 0) continue;
    area->payOthers(join->data.othersWin(id) - area->othersBet, m_CoinLoseMoveTarget, DEF_COIN_MOVE_TIME);
    hasMoved = true;
  }
  if (hasMoved) SndMgr->Play("_chipMove");
}

void Pellarine_BetBtnMgr::collect() {
  const bool hasWon = join->round.m_uiTotalWin > 0;
  bool hasMoved = hasWon;
  for (const auto& area : areas()) {
    if (!join->data.wins(area->m_BetID)) continue;
    hasMoved |= area->othersBet > 0;
    area->ClearOtherPlayerCoin();
    for (const auto& stack : {area->m_WinBetCoinRoot, area->m_BetCoinRoot})
      if (hasWon) stack->flyTo(m_CoinWinMoveTarget, DEF_COIN_MOVE_TIME);
  }
  m_Avatar->UpdatePlayerWin(placesOfOthers());
  if (hasMoved) SndMgr->Play("_chipMove");
  if (hasWon) SndMgr->Play("_coinCollect");
}
