#include "games/arcade/common/caldrith_machine/panel/bet_panel_ctl.h"

#include "games/arcade/common/caldrith_machine/data/game_audio.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"

REGISTER_COMPONENT(caldrith_machine::BetPanelCtl)

namespace caldrith_machine {

void BetPanelCtl::Init() {
  for (size_t i = 0; i < m_upBetItems.size(); ++i) m_upBetItems[i]->Init(int(i));
  for (size_t i = 0; i < m_downBetItems.size(); ++i) m_downBetItems[i]->Init(int(i));
  for (size_t i = 0; i < m_chipBtns.size(); ++i) m_chipBtns[i]->Init(int(i));
  m_expandBetPanelBtn->SetOnClick(inTime([this] { beside(this, ShowPanel()); }));
  m_closeBetPanelBtn->SetOnClick(inTime([this] { beside(this, HidePanel()); }));
  m_lockBetPanelBtn->SetOnClick(inTime([this] { lock(true); }));
  m_unlockBetPanelBtn->SetOnClick(inTime([this] { lock(false); }));
  m_rebetBtn->SetClickCb(asksFor(&Clicks::rebet));
  m_autoOnBtn->SetClickCb(inTime([this] { m_data->m_beEnableAutoRebet = m_data->clicks.rebet = true; }));
  m_autoOffBtn->SetClickCb({this, [this] { m_data->m_beEnableAutoRebet = m_data->clicks.rebet = false; }});
  m_clearAllBtn->SetClickCb(asksFor(&Clicks::clearAll));
  m_doubleBtn->SetClickCb(asksFor(&Clicks::doubleAll));

  const Str_ThemeSetting& theme = m_data->theme();
  m_dragonOddsRangeLabel->text =
      text::format("{0} - {1}", {m_data->oddsText(theme.m_iDragonMinOdds), m_data->oddsText(theme.m_iDragonMaxOdds)});
  m_panelContainer->setActive(false);
  holdButtons(false);
}

// In the last second of the betting the older machines take nothing any more.
Callback<void()> BetPanelCtl::inTime(Callback<void()> act) {
  return {this, [this, act] {
    if (m_data->takesBets() || !m_beBettingMode) act();
  }};
}

Callback<void()> BetPanelCtl::asksFor(bool Clicks::* wish) {
  return inTime([this, wish] { m_data->clicks.*wish = true; });
}

void BetPanelCtl::lock(bool be) {
  constexpr int32_t delay = 200;
  if (m_lockJob.running()) return;
  GameAudio::Play(be ? "Locked" : "Unlocked");
  m_lockJob = later(delay, {this, [this, be] { m_data->m_beLockedBetPanel = be; }});
}

void BetPanelCtl::onUpdate() {
  const GameData& data = *m_data;
  m_peopleCounts->text = text::number(data.totalPlayers);

  const bool hasBets = sumOf(data.bet) > 0, beRunning = data.gameBettingCountDown > 0;
  const bool mayRebet = data.m_beHasPrebetValue && !data.m_beEnableAutoRebet && !hasBets;
  m_autoOnBtn->SetBtnEnable(mayRebet);
  m_autoOffBtn->SetBtnEnable(data.m_beHasPrebetValue && data.m_beEnableAutoRebet);
  for (const auto& [key, beEnable] :
       {std::pair{m_rebetBtn, mayRebet}, {m_clearAllBtn, hasBets}, {m_doubleBtn, hasBets}}) {
    key->Show(beRunning);
    key->SetBtnEnable(beEnable);
  }
  for (const auto& chip : m_chipBtns) chip->object().setActive(beRunning);

  if (m_beHeld) return;
  const bool beLocked = data.m_beLockedBetPanel;
  m_closeBetPanelBtn->object().setActive(m_beShowedPanel && !beLocked);
  m_lockBetPanelBtn->object().setActive(m_beShowedPanel && !beLocked);
  m_unlockBetPanelBtn->object().setActive(m_beShowedPanel && beLocked);
  m_expandBetPanelBtn->object().setActive(!m_beShowedPanel && !beLocked && !data.beForceHideExpandBtn);
}

// --- in and out

void BetPanelCtl::holdButtons(bool beHeld) {
  m_beHeld = beHeld;
  for (const auto& button : {m_closeBetPanelBtn, m_lockBetPanelBtn, m_unlockBetPanelBtn})
    button->object().setActive(false);
}

Routine BetPanelCtl::settled() {
  while (m_beHeld) co_await frame();
}

Routine BetPanelCtl::ShowPanel() {
  co_await settled();
  if (m_beShowedPanel) co_return;
  holdButtons(true);
  if (m_expandBetPanelBtn->object().activeSelf())
    co_await playedOut(m_expandBetPanelBtn->object(), "BetPanel_ExpandBtn_Fadeout");
  m_closeBetPanelBtn->object().setActive(true);
  m_lockBetPanelBtn->object().setActive(true);
  GameAudio::Play("Panel_down");
  co_await played(m_panelContainer, "ShowBetPanel");
  m_beShowedPanel = true;
  m_beHeld = false;
}

Routine BetPanelCtl::HidePanel() {
  co_await settled();
  if (!std::exchange(m_beShowedPanel, false)) co_return;
  holdButtons(true);
  GameAudio::Play("Panel_Up");
  co_await playedOut(m_panelContainer, "HideBetPanel");
  co_await played(m_expandBetPanelBtn->object(), "HideBetPanel_ExpandBtn_Fadein");
  m_beHeld = false;
}

Routine BetPanelCtl::ExpandBtnFadeout() {
  holdButtons(true);
  m_data->beForceHideExpandBtn = true;
  return playedOut(m_expandBetPanelBtn->object(), "BetPanel_ExpandBtn_Fadeout");
}

Routine BetPanelCtl::FadeinResultMode() {
  holdButtons(true);
  co_await played(m_panelContainer, "FadeinBetPanel");
  m_beShowedPanel = true;
}

Routine BetPanelCtl::FadeoutResultMode() {
  co_await playedOut(m_panelContainer, "FadeoutBetPanel");
  m_beShowedPanel = m_beHeld = false;
}

// --- what it shows

void BetPanelCtl::SyncViewBet() {
  Bets totals = m_data->bet;
  for (const Str_PlayerBetInfo& player : m_data->cmdUpdateBetState.m_vecPlayerBetInfo)
    if (player.m_iMachineID != m_data->cmdJoinRoomAck->m_iMachineID)
      std::ranges::transform(totals, player.m_vecBetAmount, totals.begin(), std::plus());
  m_data->otherViewBet = totals;
}

void BetPanelCtl::ShowDownBetBtnResultMode(bool be) {
  const Payout payout = m_data->payout();
  for (int slot = 0; slot < int(m_downBetItems.size()); ++slot)
    m_downBetItems[slot]->ShowResultMode(be, m_data->bet[slot] > 0, payout.hits(slot));
}

void BetPanelCtl::ShowSettleHideObjs(bool beHide) {
  for (const auto& object : m_settleHideObjs) object->setActive(!beHide);
}

void BetPanelCtl::SetUpBetPanelVisible(bool be) {
  beside(this, played(m_upBetPanelGo, be ? "UpBetPanleFadein" : "UpBetPanelFadeout"));
}

// A server may tell of bets on the colours where the panel has no buttons for them.
Vec3 BetPanelCtl::shootDestPoint(int slot) const {
  return (slot < int(m_downBetItems.size()) ? m_downBetItems[slot]->object() : m_peopleCounts->object()).worldPos();
}

}  // namespace caldrith_machine
