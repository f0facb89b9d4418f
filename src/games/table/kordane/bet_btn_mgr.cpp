#include "games/table/kordane/bet_btn_mgr.h"

#include <numeric>

REGISTER_COMPONENT(Kordane_BetBtnMgr)

namespace {

constexpr float kTiltedBack = 25;
using Area = Kordane_BetBtnHnd;

}  // namespace

void Kordane_BetBtnMgr::onCreate() {
  BetBoard::onCreate();
  book.rules.doubleNeedsMaxTotal = true;
}

void Kordane_BetBtnMgr::setUp(const std::vector<betting::ChipKind>& kinds) {
  const table::ThemeInfo& theme = join->data.m_ThemeSetting;
  BetBoard::setUp({theme.m_iMinGate, theme.m_iMaxGate, theme.m_iMinTotalBet, theme.m_iMaxTotalBet, theme.m_vecMinBet,
                   theme.m_vecMaxBet},
                  kinds);
  forEach([&](Area& one) {
    if (size_t(one.m_BetID) < join->data.m_vecOdds.size()) one.SetOdds(join->data.m_vecOdds[size_t(one.m_BetID)]);
    one.ShowSocialInfo(true);
  });
}

void Kordane_BetBtnMgr::setOpen(bool isOpen) {
  BetBoard::setOpen(isOpen);
  for (const int side : {KordaneProtocol::BET_ID_DRAGON, KordaneProtocol::BET_ID_TIGER})
    area(side).setOpposed(isOpen && book.bet(1 - side) > 0);
}

void Kordane_BetBtnMgr::showOthers() {
  const std::vector<int32_t>& bets = join->data.m_vecPlayerBetAmount;
  const int64_t all = std::accumulate(bets.begin(), bets.end(), int64_t(0));
  forEach([&](Area& one) {
    const int64_t here = table::entryOf(bets, one.m_BetID);
    const bool isTie = one.m_BetID == KordaneProtocol::BET_ID_TIE;
    one.UpdateOtherPlayerCoin(here);
    one.m_Player->text = text::number(table::entryOf(join->data.m_iBettingPlayerCount, one.m_BetID));
    one.UpdateBetPercent(here + (isTie ? table::entryOf(bets, KordaneProtocol::BET_ID_SUITED_TIE) : 0), all);
  });
}

void Kordane_BetBtnMgr::ClearOtherPlayerCoin() {
  forEach([](Area& one) { one.m_OtherPlayerBetCoinRoot->show(0); });
}

void Kordane_BetBtnMgr::onSocial(bool isOn) {
  SndMgr->Play(isOn ? "_SocialOn" : "_SocialOff");
  forEach([isOn](Area& one) { one.ShowSocialInfo(isOn); });
}

Tween Kordane_BetBtnMgr::tilt(float degrees, float secs) {
  tween::killOn(m_PanelRoot);
  return tween::value(m_PanelRoot, m_PanelRoot->angles().x, degrees, secs,
                      [panel = m_PanelRoot](float x) { panel->setAngles({x, 0, 0}); });
}

void Kordane_BetBtnMgr::SetBetPanelUp() {
  if (m_PanelRoot->angles().x > kTiltedBack - 1) SndMgr->Play("_BetPanelUp");
  tilt(0, 0.5f);
  tween::killOn(m_DarkWithoutUI);
  tween::fade(m_DarkWithoutUI, 1, 0.5f);
}

void Kordane_BetBtnMgr::SetBetPanelDown(bool isIgnorePanel) {
  setOpen(false);
  tween::killOn(m_DarkWithoutUI);
  tween::fade(m_DarkWithoutUI, 0, 1);
  if (isIgnorePanel) return;
  if (m_PanelRoot->angles().x == 0) SndMgr->Play("_BetPanelDown");
  closeLimitHints();
  tilt(kTiltedBack, 1);
}

void Kordane_BetBtnMgr::ShowResult() {
  forEach([this](Area& one) {
    one.WinAmount = table::entryOf(join->round.m_vecWinAmount, one.m_BetID);
    if (table::entryOf(join->data.m_vecResult, one.m_BetID) > 0) one.SetBetBtnFrameRewardMod();
  });
}

void Kordane_BetBtnMgr::moveChips(bool hasWon) {
  start(MoveLoseCoin(hasWon ? DEF_WAIT_MOVE_COIN_TIME_HAVE_WIN : DEF_WAIT_MOVE_COIN_TIME_NO_WIN));
  if (hasWon) start(MoveWinCoin());
}

Routine Kordane_BetBtnMgr::MoveLoseCoin(float wait) {
  co_await seconds(wait);
  bool hasLost = false;
  forEach([&](Area& one) { hasLost |= one.WinAmount < one.m_iBet; });
  if (hasLost) SndMgr->Play("_chipMove");
  forEach([this](Area& one) { one.coinLoseMove(m_CoinLoseMoveTarget); });
}

Routine Kordane_BetBtnMgr::MoveWinCoin() {
  co_await seconds(DEF_WAIT_MOVE_WIN_COIN_TIME);
  forEach([this](Area& one) { one._waitToShowWinCoin(m_CoinLoseMoveTarget); });
  SndMgr->Play("_chipMove");
  co_await seconds(DEF_COIN_MOVE_TIME + DEF_WAIT_MOVE_WIN_COIN_TIME_2);
  SndMgr->Play("_chipMove");
  SndMgr->Play("_coinCollect");
  forEach([this](Area& one) { one._waitToShowWinCoinPart2(m_CoinWinMoveTarget); });
}
