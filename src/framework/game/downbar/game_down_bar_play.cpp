#include "app/config/game_config.h"
#include "app/main/game_app.h"
#include "engine/service/http.h"
#include "engine/service/xml.h"
#include "framework/game/bars/bar_host.h"
#include "framework/game/bars/extra_bet.h"
#include "framework/game/bars/react.h"
#include "framework/game/core/after_call.h"
#include "framework/game/core/debug_console_log.h"
#include "framework/game/downbar/game_down_bar.h"

namespace {

enum DownBarUsage : int32_t {  // for the usage log
  BaseClick = 4002001,
  FastClick = 4002003,
  SpinClick = 4002005,
  StartClick = 4002008,
  SkipClick = 4002009,
  TakeClick = 4002010
};

}  // namespace

void PX_U_GameDownBar::onUpdate() {
  if (!m_bInitDone) return;
  stepBets();

  const bool isLong = m_spinPress.step();
  if (m_buttons[Spin].take()) {
    if (std::exchange(m_bCanSendFirstSpinClickLog, false)) GameApp::usage(SpinClick);
    OnSpinBtnClicked();
  }
  if (m_buttons[Stop].take()) OnSpinBtnClicked();  // the game knows that its reels run
  if (isLong && !m_buttons[Spin].locked) OnSpinBtnHoldPressed();
  m_buttons[AutoSpin].clicked |= std::exchange(m_bAutoSpinBtnClicked, false);
  if (m_buttons[AutoSpin].take()) OnAutoSpinBtnClicked();
  for (const auto& [which, log] : {std::pair{Start, StartClick}, {Skip, SkipClick}, {Take, TakeClick}})
    if (m_buttons[which].take()) {
      GameApp::usage(log);
      raise(which);
    }
  for (const Btn which : {Confirm, Deal, Odds, Extra, MaxPlay, Double, UnDo, Clear, ReBet, WUp, Half})
    if (m_buttons[which].take()) raise(which);

  for (size_t b = 0; b < kBtns; ++b)
    if (b != Stop) react(m_buttons[b].button, !m_buttons[b].locked);
  stepAutoSpin();
  if (m_FastToggle) react(m_FastToggle, !m_bFastToggleDisable);
  const bool canHold = !m_buttons[Spin].locked && m_buttons[Spin].button->object().activeSelf() && !m_bInAutoSpin;
  if (m_AutoHint) m_AutoHint->alpha = canHold ? 1 : 0.35f;
}

void PX_U_GameDownBar::stepBets() {
  if (m_minusHold.step(m_buttons[Negative], m_bets.now == 0) && !m_bets.levels.empty())
    changedBet(m_bets.down(paysBet(), m_minusHold.held()), Negative);
  if (m_plusHold.step(m_buttons[Positive], m_bets.now == int(m_bets.levels.size()) - 1) && !m_bets.levels.empty())
    changedBet(m_bets.up(paysBet(), m_plusHold.held()), Positive);
  for (const Btn b : {BaseNegative, BasePositive}) {
    if (m_buttons[b].clicked) GameApp::usage(BaseClick);
    if (!m_buttons[b].take() || m_bases.levels.empty()) continue;
    changedBase(b == BaseNegative ? m_bases.down(paysBase()) : m_bases.up(paysBase()), b);
  }
}

BetLadder::Pays PX_U_GameDownBar::paysBet() const {
  return
      [this](int i) { return m_iMoney >= m_bets.levels[size_t(i)] * m_iLines * m_iBaseNow + extraBet(i, m_iExtraBet); };
}
BetLadder::Pays PX_U_GameDownBar::paysBase() const {
  return [this](int i) {
    return m_iMoney >= m_bases.levels[size_t(i)] * m_bets.level() * m_iLines + extraBet(m_bets.now, extraBetOf(i));
  };
}

void PX_U_GameDownBar::changedBet(BetLadder::Step step, Btn by) {
  if (step.isShort) tellCoinsShort();
  if (!step.changes) return;
  SetPlayLabelAndTotalPlayLabel(m_bets.level());
  raise(by);
}
void PX_U_GameDownBar::changedBase(BetLadder::Step step, Btn by) {
  if (step.isShort) tellCoinsShort();
  SetBaseAndTotalPlayLabel(m_bases.level());
  raise(by);
}

void PX_U_GameDownBar::InitLineAndBase(int32_t iLine, int32_t iBase) {
  m_iLines = std::max(iLine, 1);
  m_iBaseNow = std::max(iBase, 1);
}

void PX_U_GameDownBar::SetBetLevel(std::vector<int32_t> levels) {
  m_bets.set(std::move(levels));
  if (!m_bets.levels.empty()) {
    SetPlayLabelAndTotalPlayLabel(m_bets.level());
    for (const Btn b : {Negative, Positive}) show(b, m_bets.levels.size() > 1);
  }
  CheckMoneyEnoughBet();
}
void PX_U_GameDownBar::SetBaseLevel(std::vector<int32_t> levels) {
  m_bases.set(std::move(levels));
  if (!m_bases.levels.empty()) {
    SetBaseAndTotalPlayLabel(m_bases.level());
    for (const Btn b : {BaseNegative, BasePositive}) show(b, m_bases.levels.size() > 1);
  }
  CheckMoneyEnoughBet();
}

void PX_U_GameDownBar::SetBetForce(int32_t iBet) {
  if (m_bets.levels.empty()) return;
  m_bets.choose(iBet);
  SetPlayLabelAndTotalPlayLabel(iBet);
}
void PX_U_GameDownBar::SetBaseForce(int32_t iBase) {
  if (m_bases.levels.empty()) return;
  m_bases.choose(iBase);
  SetBaseAndTotalPlayLabel(iBase);
}

void PX_U_GameDownBar::SetPlayLabelAndTotalPlayLabel(int32_t iPlayNumber, bool customTotal) {
  if (m_PlayLabel && !customTotal) m_PlayLabel->text = text::number(iPlayNumber);
  if (!m_TotalPlayLabel) return;
  const int32_t total = customTotal ? iPlayNumber : iPlayNumber * m_iLines * m_iBaseNow + GetNowTotalExtraBet();
  m_TotalPlayLabel->text = text::number(total);
}
void PX_U_GameDownBar::SetBaseAndTotalPlayLabel(int32_t BaseNum) {
  m_iBaseNow = BaseNum;
  m_iExtraBet = extraBetOf(m_bases.now);
  if (m_BaseLabel) m_BaseLabel->text = text::number(BaseNum);
  showTotalBet();
}
void PX_U_GameDownBar::showTotalBet() { SetCustomTotalBet(GetNowTotalBet()); }

bool PX_U_GameDownBar::SetMoney(int32_t iMoney, bool bIgnoreCheckBtn) {
  m_iMoney = iMoney;
  return _CheckMoneyEnoughBet(bIgnoreCheckBtn);
}

bool PX_U_GameDownBar::_CheckMoneyEnoughBet(bool bIgnoreCheckBtn) {
  const int level = m_bets.lastPaid(paysBet());
  if (m_bets.levels.empty() || (level < 0 && bIgnoreCheckBtn)) {
    SetPositiveNegativeBtnsDisable(true);
    SetSpinBtnDisable(true);
    return false;
  }
  if (bIgnoreCheckBtn) return true;
  m_bets.now = std::max(level, 0);
  SetPlayLabelAndTotalPlayLabel(m_bets.level());
  if (level >= 0 && !m_bInAutoSpin) SetSpinBtnDisable(false);
  return level >= 0;
}

void PX_U_GameDownBar::SetSpinState(SpinState state) {
  m_SpinState = state;
  if (state < State_SpinFinish) return;
  m_bWaitNextSpinFinish = false;
  CheckMoneyEnoughBet();
  if (m_bInAutoSpin && m_iMoney < GetNowTotalBet()) OnAutoSpinBtnClicked();
  if (m_bInAutoSpin) return;
  SetPositiveNegativeBtnsDisable(false);
  SetSpinBtnDisable(false);
}

void PX_U_GameDownBar::OnSpinBtnClicked() {
  if (m_bAutoSpinPanelOpened) return closePanel();
  if (!m_SpinBtnClickedCB || m_bets.levels.empty()) return;
  const int32_t total = GetNowTotalBet();
  const bool isNew = m_SpinState == State_SpinFinish;  // else the reels still run, and the game may stop them
  if (isNew && m_iMoney < total) return tellCoinsShort();
  GameDownBarBtns::raise(m_SpinBtnClickedCB, m_AnyMainGroupBtnClickedCB, total);
  if (isNew) BarHost::get().countPlay(m_bets.level(), total, 0, OnFastMode);
  m_SpinState = State_SpinStart;
  if (m_actSpinClickedEvent) m_actSpinClickedEvent();
}

void PX_U_GameDownBar::OnSpinBtnHoldPressed() {
  if (m_SpinState != State_SpinFinish || m_bInAutoSpin) return;
  m_bAutoSpinPanelOpened = true;
  m_AutoSpinPanel->setActive(true);
  m_AutoSpinPanel->setScale({0.7f, 0.7f, 1});
  tween::scale(m_AutoSpinPanel, {1, 1, 1}, 0.2f).ease(Ease::OutBack);
}
void PX_U_GameDownBar::closePanel() {
  m_bAutoSpinPanelOpened = false;
  m_AutoSpinPanel->setActive(false);
}

void PX_U_GameDownBar::OnSpinNumberBtnClicked(int32_t iSpinNumber) {
  if (m_bets.levels.empty()) return;
  closePanel();
  if (m_iMoney < GetNowTotalBet()) return tellCoinsShort();
  m_iAutoSpinNumber = iSpinNumber;
  SetAutoSpinBtnNumber(iSpinNumber);
  m_bInAutoSpin = true;
  GameDownBarBtns::raise(m_ChangeAutoSpinStateCB, m_AnyMainGroupBtnClickedCB, true);
}
void PX_U_GameDownBar::SetAutoSpinBtnNumber(int32_t n) {
  m_AutoSpinLabel->text = PX_U_GameDownBarSpinNumBtn::textOf(n);
}

void PX_U_GameDownBar::stepAutoSpin() {
  const bool isEndless = m_iAutoSpinNumber == kEndless;
  if (!m_bInAutoSpin || m_bWaitNextSpinFinish || m_SpinState != State_SpinFinish) return;
  if (!isEndless && m_iAutoSpinNumber <= 0) return;
  m_bWaitNextSpinFinish = true;
  if (!isEndless) SetAutoSpinBtnNumber(--m_iAutoSpinNumber);
  OnSpinBtnClicked();
  const bool spins = m_SpinState != State_SpinFinish;  // the credit may have gone down meanwhile
  if (m_iAutoSpinNumber == 0 || !spins) OnAutoSpinBtnClicked();
}

void PX_U_GameDownBar::OnAutoSpinBtnClicked() {
  m_bInAutoSpin = false;
  SetSpinBtnDisable(false);
  GameDownBarBtns::raise(m_ChangeAutoSpinStateCB, m_AnyMainGroupBtnClickedCB, false);
  _CheckMoneyEnoughBet(true);
}

void PX_U_GameDownBar::OnFastBtnClicked(bool isOn) {
  pX_DebugConsoleLog::Log(isOn ? "OnFastBtnClicked_True" : "OnFastBtnClicked_False", "", plexaMobile::LogType::Log);
  OnFastMode = isOn;
  m_FastBtnClickedCB();
  GameApp::usage(FastClick);
}
void PX_U_GameDownBar::ForceStopFast() {
  if (m_FastToggle) m_FastToggle->on = false;
  OnFastMode = false;
  m_FastBtnClickedCB();
}

int32_t PX_U_GameDownBar::extraBetOf(int index) const {
  return size_t(index) < m_vecExtraBet.size() ? m_vecExtraBet[size_t(index)] : 0;
}
int32_t PX_U_GameDownBar::extraBet(int betIndex, int32_t ofBase) const {
  if (!isExtraBetOn() || m_bets.levels.empty()) return 0;
  return m_ExtraBetCalculateMode == ByLineBet ? extraBetOf(betIndex) : m_bets.levels.at(size_t(betIndex)) * ofBase;
}

Ref<PX_U_ExtraBetBtnCtrl> PX_U_GameDownBar::GetExtraBetBtnCtrl() const {
  return m_ExtraBetCalculateMode == ByLineBet ? m_ExtraBetBtnCtrl_TotalPlay : m_ExtraBetBtnCtrl_GoldenPlay;
}
bool PX_U_GameDownBar::isExtraBetOn() const {
  const auto toggle = GetExtraBetBtnCtrl();
  return toggle && toggle->m_isOn;
}
void PX_U_GameDownBar::SetExtraBetBtnEnabled(bool isEnabled) {
  if (const auto toggle = GetExtraBetBtnCtrl()) toggle->SetBtnEnabled(isEnabled);
}
void PX_U_GameDownBar::SetExtraGameCB(Clicked initCB, Callback<void(Callback<void()>)> extraGameActiveCB) {
  m_ExtraBetPanel->SetExtraGameCB(std::move(initCB), std::move(extraGameActiveCB));
}
void PX_U_GameDownBar::ShowExtraBetPanel() { m_ExtraBetPanel->ShowPanel(); }

bool PX_U_GameDownBar::SetExtraBetValue(std::vector<int32_t> vecExtraBet, bool recoveryOn, bool isMainGame,
                                        float delayToShowPanel) {
  m_vecExtraBet = std::move(vecExtraBet);
  m_iExtraBet = extraBetOf(m_bases.now);
  const auto toggle = GetExtraBetBtnCtrl();
  if (toggle) toggle->SetExtraBetShow(true);
  if (recoveryOn && toggle) {
    toggle->SetExtraBetOnOff(true);
    showTotalBet();
  }
  if (recoveryOn || !isMainGame || !m_bExtraBetPanelAutoShow) return false;
  pX_AfterCall::Instance().callEx(delayToShowPanel, {this, &PX_U_GameDownBar::ShowExtraBetPanel});
  return true;
}

void PX_U_GameDownBar::_OnExtraBetTurn(bool isOn) {
  if (isOn && m_iMoney < GetNowTotalBet()) return tellCoinsShort();
  GetExtraBetBtnCtrl()->SetExtraBetOnOff(isOn);
  if (m_ExtraBetPanel) isOn ? m_ExtraBetPanel->ShowTurnOnTip() : m_ExtraBetPanel->HideTurnOnTip();
  showTotalBet();
  if (m_ExtraBetClickCB) m_ExtraBetClickCB(isOn);
}

// The operator may not want the extra bet to be offered to all who enter.
Routine PX_U_GameDownBar::_CheckExtraBetPanelAuto() {
  const Http list = http::get(
      text::format("{0}?{1}", {plexaslib::GameConfig_PX::GetVersion2Url(), Random::global().range(100000, 999999)}));
  co_await list;
  if (!list.error().empty()) co_return;
  try {
    const Xml offers = Xml::parse(list.body()).find("/PXGameConfig/ExtraBetPanelAutoShow");
    if (int64_t value = 0; offers && text::parse(offers.text(), value)) m_bExtraBetPanelAutoShow = value == 1;
  } catch (const std::exception& e) {
    pX_DebugConsoleLog::Log(std::string("_CheckExtraBetPanelAuto error: \n") + e.what(), "",
                            plexaMobile::LogType::Exception);
  }
}
