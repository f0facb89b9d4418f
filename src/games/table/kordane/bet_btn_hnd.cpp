#include "games/table/kordane/bet_btn_hnd.h"

#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(Kordane_BetBtnHnd)

void Kordane_BetBtnHnd::init() {
  BetArea::init();
  WinAmount = 0;
  m_WinBetCoinRoot->show(0);
  m_WinBetCoinRoot->goHome();
  tween::killOn(m_WinBg);
  m_WinBg->object().setActive(false);
  m_WinWord->setActive(false);
  tween::killOn(m_Point);
  m_Point->color.a = 0;
  m_Player->text = "0";
  if (m_AppearRate) m_AppearRate->SetTargetNumberNow(0);
}

void Kordane_BetBtnHnd::setOpposed(bool isOpposed) {
  m_isOpposed = isOpposed;
  if (!isOpposed) CloseCantBetHint();
}

bool Kordane_BetBtnHnd::refusesPress() {
  if (!m_isOpposed) return false;
  m_CantBetHint->setActive(!m_CantBetHint->activeSelf());
  m_BetLimitHint->close();
  return true;
}

void Kordane_BetBtnHnd::ChangeAndShowCoin(int64_t bet) {
  BetArea::ChangeAndShowCoin(bet);
  colourOdds();
}

void Kordane_BetBtnHnd::colourOdds() {
  if (m_BetID >= KordaneProtocol::BET_ID_TIE) m_Odds->color = {0, m_iBet > 0 || m_bWin ? 1 : 152 / 255.f, 0, 1};
}

void Kordane_BetBtnHnd::SetPoint(int point) {
  m_Point->text = text::number(point);
  tween::fade(m_Point, 1, 1);
  Sequence()
      .then(tween::scale(m_Point->object(), {2, 2, 1}, 0.3f))
      .then(tween::scale(m_Point->object(), {1, 1, 1}, 0.5f));
}

void Kordane_BetBtnHnd::UpdateOtherPlayerCoin(int64_t TotalBet) {
  constexpr size_t kFromTheTop = 4;  // the level whose picture they have
  const auto& kinds = m_BetCoinRoot->kinds;
  m_OtherPlayerBetCoinRoot->show(TotalBet - m_iBet,
                                 kinds.size() >= kFromTheTop ? kinds[kinds.size() - kFromTheTop].picture : nullptr);
}

void Kordane_BetBtnHnd::UpdateBetPercent(int64_t Bet, int64_t TotalBet) {
  if (!m_AppearRate) return;
  m_AppearRate->SetRollingTime(1.125);
  m_AppearRate->SetTargetNumber(Bet < 1 || TotalBet < 1 ? 0 : double(Bet * 100 / TotalBet));
}

void Kordane_BetBtnHnd::ShowSocialInfo(bool isShown) {
  m_Social->setActive(isShown);
  m_OtherPlayerBetCoinRoot->object().setActive(isShown);
}

void Kordane_BetBtnHnd::SetBetBtnFrameRewardMod() {
  m_bWin = true;
  m_WinBg->color.a = 1;
  m_WinBg->object().setActive(true);
  colourOdds();
  if (m_iBet <= 0) return;
  tween::fade(m_WinBg, 0.5f, 0.3f).loops(-1, true);
  m_WinWord->setActive(true);
}

void Kordane_BetBtnHnd::coinLoseMove(Ref<Object> to) {
  if (WinAmount >= m_iBet) return;
  m_BetCoinRoot->flyTo(to, DEF_COIN_LOSE_MOVE_TIME).onDone({this, [this] { ChangeAndShowCoin(0); }});
}

void Kordane_BetBtnHnd::_waitToShowWinCoin(Ref<Object> from) {
  m_WinBetCoinRoot->show(std::max<int64_t>(WinAmount - m_iBet, 0));
  m_WinBetCoinRoot->object().setWorldPos(from->worldPos());
  m_WinBetCoinRoot->flyTo(m_GiveCoinMoveTarget, DEF_COIN_MOVE_TIME);
}

void Kordane_BetBtnHnd::_waitToShowWinCoinPart2(Ref<Object> to) {
  m_WinBetCoinRoot->flyTo(to, DEF_COIN_MOVE_TIME);
  if (m_bWin) m_BetCoinRoot->flyTo(to, DEF_COIN_LOSE_MOVE_TIME);
}
