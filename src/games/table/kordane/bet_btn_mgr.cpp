#include "games/table/kordane/bet_btn_mgr.h"

#include <numeric>

REGISTER_COMPONENT(Kordane_BetBtnMgr)

namespace {

constexpr float kTiltedBack = 25;

}  // namespace

void Kordane_BetBtnMgr::onStart() {
  book.rules.doubleNeedsMaxTotal = true;
  book.changed.add({this, [this](int betID) {
                      area(betID).ChangeAndShowCoin(book.bet(betID));
                      setOpen(m_isOpen);
                    }});
  clear();
}

void Kordane_BetBtnMgr::setUp(const Kordane_GameData& data, const std::vector<betting::ChipKind>& kinds) {
  const table::ThemeInfo& theme = data.m_ThemeSetting;
  book.limits = {theme.m_iMinGate,     theme.m_iMaxGate,  theme.m_iMinTotalBet,
                 theme.m_iMaxTotalBet, theme.m_vecMinBet, theme.m_vecMaxBet};
  for (const auto& one : m_vecBetBtn) {
    one->m_BetCoinRoot->kinds = one->m_WinBetCoinRoot->kinds = kinds;
    if (size_t(one->m_BetID) < data.m_vecOdds.size()) one->SetOdds(data.m_vecOdds[size_t(one->m_BetID)]);
    one->ShowSocialInfo(true);
  }
}

void Kordane_BetBtnMgr::clear() {
  stopAll();
  m_isOpen = false;
  book.nextRound();
  for (const auto& one : m_vecBetBtn) one->init();
}

void Kordane_BetBtnMgr::setOpen(bool isOpen) {
  using enum Kordane_BetBtnHnd::Status;
  m_isOpen = isOpen;
  for (const auto& one : m_vecBetBtn) {
    const bool isOpposed = one->m_BetID <= KordaneProtocol::BET_ID_TIGER && book.bet(1 - one->m_BetID) > 0;
    one->setStatus(!isOpen ? LOCK_BRIGHT : isOpposed ? LOCK_DARK : CAN_CLICK);
  }
}

void Kordane_BetBtnMgr::showOthers(const Kordane_GameData& data) {
  const std::vector<int32_t>& bets = data.m_vecPlayerBetAmount;
  const int64_t all = std::accumulate(bets.begin(), bets.end(), int64_t(0));
  for (const auto& one : m_vecBetBtn) {
    const int64_t here = table::entryOf(bets, one->m_BetID);
    const bool isTie = one->m_BetID == KordaneProtocol::BET_ID_TIE;
    one->UpdateOtherPlayerCoin(here);
    one->m_Player->text = text::number(table::entryOf(data.m_iBettingPlayerCount, one->m_BetID));
    one->UpdateBetPercent(here + (isTie ? table::entryOf(bets, KordaneProtocol::BET_ID_SUITED_TIE) : 0), all);
  }
}

void Kordane_BetBtnMgr::ClearOtherPlayerCoin() {
  for (const auto& one : m_vecBetBtn) one->m_OtherPlayerBetCoinRoot->show(0);
}

void Kordane_BetBtnMgr::onSocial(bool isOn) {
  SndMgr->Play(isOn ? "_SocialOn" : "_SocialOff");
  for (const auto& one : m_vecBetBtn) one->ShowSocialInfo(isOn);
}

Tween Kordane_BetBtnMgr::tilt(float degrees, float secs) {
  tween::killOn(m_PanelRoot);
  return tween::value(m_PanelRoot, m_PanelRoot->angles().x, degrees, secs,
                      [panel = m_PanelRoot](float x) { panel->setAngles({x, 0, 0}); });
}

void Kordane_BetBtnMgr::SetBetPanelUp() {
  if (m_PanelRoot->angles().x > kTiltedBack - 1) SndMgr->Play("_BetPanelUp");
  tilt(0, 0.5f).onDone({this, [this] { setOpen(true); }});
  tween::killOn(m_DarkWithoutUI);
  tween::fade(m_DarkWithoutUI, 1, 0.5f);
}

void Kordane_BetBtnMgr::SetBetPanelDown(bool isIgnorePanel) {
  setOpen(false);
  tween::killOn(m_DarkWithoutUI);
  tween::fade(m_DarkWithoutUI, 0, 1);
  if (isIgnorePanel) return;
  if (m_PanelRoot->angles().x == 0) SndMgr->Play("_BetPanelDown");
  for (const auto& one : m_vecBetBtn) one->CloseCantBetHint(), one->CloseLimitHint();
  tilt(kTiltedBack, 1);
}

void Kordane_BetBtnMgr::ShowResult(const Kordane_GameData& data) {
  for (const auto& one : m_vecBetBtn) {
    one->WinAmount = table::entryOf(data.m_vecWinAmount, one->m_BetID);
    if (table::entryOf(data.m_vecResult, one->m_BetID) > 0) one->SetBetBtnFrameRewardMod();
  }
}

void Kordane_BetBtnMgr::moveChips(bool hasWon) {
  start(MoveLoseCoin(hasWon ? DEF_WAIT_MOVE_COIN_TIME_HAVE_WIN : DEF_WAIT_MOVE_COIN_TIME_NO_WIN));
  if (hasWon) start(MoveWinCoin());
}

Routine Kordane_BetBtnMgr::MoveLoseCoin(float wait) {
  co_await seconds(wait);
  if (std::ranges::any_of(m_vecBetBtn, [](const auto& one) { return one->WinAmount < one->Bet(); }))
    SndMgr->Play("_chipMove");
  for (const auto& one : m_vecBetBtn) one->coinLoseMove();
}

Routine Kordane_BetBtnMgr::MoveWinCoin() {
  co_await seconds(DEF_WAIT_MOVE_WIN_COIN_TIME);
  for (const auto& one : m_vecBetBtn) one->_waitToShowWinCoin();
  SndMgr->Play("_chipMove");
  co_await seconds(DEF_COIN_MOVE_TIME + DEF_WAIT_MOVE_WIN_COIN_TIME_2);
  SndMgr->Play("_chipMove");
  SndMgr->Play("_coinCollect");
  for (const auto& one : m_vecBetBtn) one->_waitToShowWinCoinPart2();
}
