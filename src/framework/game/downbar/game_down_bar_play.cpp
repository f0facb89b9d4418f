#include "app/config/game_config.h"
#include "app/main/game_app.h"
#include "engine/service/http.h"
#include "engine/service/xml.h"
#include "framework/game/bars/bar_host.h"
#include "framework/game/bars/extra_bet.h"
#include "framework/game/bars/react.h"
#include "framework/game/core/after_call.h"
#include "framework/game/core/debug_console_log.h"
#include "framework/game/core/ratio_ctrl.h"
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
  for (const Btn b : {BaseNegative, BasePositive})
    if (m_buttons[b].clicked) GameApp::usage(BaseClick);  // of a locked one, too
  SpinBar::onUpdate();
  if (m_FastToggle) react(m_FastToggle, !m_bFastToggleDisable);
}

void PX_U_GameDownBar::clicked(Btn b) {
  for (const auto& [which, log] : {std::pair{Start, StartClick}, {Skip, SkipClick}, {Take, TakeClick}})
    if (b == which) GameApp::usage(log);
  if (b == Spin && std::exchange(m_bCanSendFirstSpinClickLog, false)) GameApp::usage(SpinClick);
  if (b == BaseNegative || b == BasePositive)
    changeBase(b);
  else
    SpinBar::clicked(b);
}

int32_t PX_U_GameDownBar::totalBet(int level) const {
  return m_bets.levels.at(size_t(level)) * m_iLines * m_iBaseNow + extraBet(level, m_iExtraBet);
}

void PX_U_GameDownBar::changeBase(Btn by) {
  if (m_bases.levels.empty()) return;
  const BetLadder::Pays pays = [this](int i) {
    return m_iMoney >= m_bases.levels[size_t(i)] * m_bets.level() * m_iLines + extraBet(m_bets.now, extraBetOf(i));
  };
  const BetLadder::Step step = by == BaseNegative ? m_bases.down(pays) : m_bases.up(pays);
  if (step.isShort) tellCoinsShort();
  SetBaseAndTotalPlayLabel(m_bases.level());
  raise(by);
}

void PX_U_GameDownBar::InitLineAndBase(int32_t iLine, int32_t iBase) {
  m_iLines = std::max(iLine, 1);
  m_iBaseNow = std::max(iBase, 1);
}

void PX_U_GameDownBar::SetBetLevel(std::vector<int32_t> levels) {
  if (!levels.empty())
    for (const Btn b : {Negative, Positive}) show(b, levels.size() > 1);
  SpinBar::SetBetLevel(std::move(levels));
}
void PX_U_GameDownBar::SetBaseLevel(std::vector<int32_t> levels) {
  m_bases.set(std::move(levels));
  if (!m_bases.levels.empty()) {
    SetBaseAndTotalPlayLabel(m_bases.level());
    for (const Btn b : {BaseNegative, BasePositive}) show(b, m_bases.levels.size() > 1);
  }
  CheckMoneyEnoughBet();
}
void PX_U_GameDownBar::SetBaseForce(int32_t iBase) {
  if (m_bases.levels.empty()) return;
  m_bases.choose(iBase);
  SetBaseAndTotalPlayLabel(iBase);
}

void PX_U_GameDownBar::SetPlayLabelAndTotalPlayLabel(int32_t iPlayNumber, bool customTotal) {
  if (m_PlayLabel && !customTotal) m_PlayLabel->text = text::number(inCents(iPlayNumber));
  if (!m_TotalPlayLabel) return;
  const int32_t total = customTotal ? iPlayNumber : iPlayNumber * m_iLines * m_iBaseNow + GetNowTotalExtraBet();
  m_TotalPlayLabel->text = text::number(inCents(total));
}
void PX_U_GameDownBar::SetBaseAndTotalPlayLabel(int32_t BaseNum) {
  m_iBaseNow = BaseNum;
  m_iExtraBet = extraBetOf(m_bases.now);
  if (m_BaseLabel) m_BaseLabel->text = text::number(BaseNum);
  showTotalBet();
}

void PX_U_GameDownBar::OnFastBtnClicked(bool isOn) {
  pX_DebugConsoleLog::Log(isOn ? "OnFastBtnClicked_True" : "OnFastBtnClicked_False", "", plexaMobile::LogType::Log);
  m_isFast = isOn;
  m_FastBtnClickedCB();
  GameApp::usage(FastClick);
}
void PX_U_GameDownBar::ForceStopFast() {
  if (m_FastToggle) m_FastToggle->on = false;
  m_isFast = false;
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
void PX_U_GameDownBar::SetBtnState(Status state, bool isAutoSpin) {
  SpinBar::SetBtnState(state, isAutoSpin);
  SetFreeTimeShow(state == SHOW_FREE_TIME);
  SetFastToggleDisable(state != WAIT_TO_SPIN);
  SetExtraBetBtnEnabled(state == WAIT_TO_SPIN && !isAutoSpin);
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
  const Http list = http::get(plexaslib::GameConfig_PX::GetVersion2Url() + breaksCaches());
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
