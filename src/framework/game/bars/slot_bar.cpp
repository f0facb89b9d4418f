#include "framework/game/bars/slot_bar.h"

#include "framework/game/bars/bar_host.h"
#include "framework/game/bars/react.h"
#include "framework/game/ui/number_animation.h"

void PX_SlotBar::onCreate() {
  s_instance = this;
  ForceStart();
}

void PX_SlotBar::onDestroy() {
  if (s_instance.get() == this) s_instance = {};
}

void PX_SlotBar::ForceStart() {
  if (std::exchange(m_bStart, true)) return;
  const Object& bar = object();
  m_PlayLabel = bar.find("Play/Label")->get<Label>();
  m_TotalPlayLabel = bar.find("TotalPlay/Label")->get<Label>();
  m_WinMoneyAnimation = bar.find("Win/Label")->get<PX_NumberAnimation>();
  m_AutoSpinLabel = bar.find("AutoSpinBtn/Label")->get<Label>();
  m_TakeLight = bar.find("TakeBtn/Light");
  m_AutoSpinPanel = bar.find("AutoSpinPanel");
  m_TurboBtn = bar.find("TurboPanel");
  if (m_TurboBtn) {
    m_TurboMode = m_TurboBtn->find("TurboOn");
    m_uibtnTurbo = m_TurboBtn->find("TurboBtn")->get<Button>();
  }
  static constexpr const char* paths[] = {"Play/Negative", "Play/Positive", "SpinBtn", "StartBtn",
                                          "SkipBtn",       "AutoSpinBtn",   "TakeBtn"};
  for (uint8_t i = 0; i < Count; ++i) bind(Which(i), paths[i]);
  m_minusHold.listen(*this, m_buttons[Negative].button);
  m_plusHold.listen(*this, m_buttons[Positive].button);
  m_spinPress.listen(*this, m_buttons[Spin]);

  m_WinMoneyAnimation->SetTargetNumberNow(0);
  showBet(1);
  SetPositiveNegativeBtnsDisable(true);
  SetSpinBtnDisable(true);
  SetSpinBtnActive(true);
  for (const Which hidden : {Start, AutoSpin, Take}) show(hidden, false);
  m_AutoSpinPanel->setActive(false);
  _CheckMoneyEnoughBet();
  if (!m_TurboMode) return;
  m_TurboMode->setActive(false);
  m_TurboBtn->setActive(false);
}

void PX_SlotBar::bind(Which which, std::string_view path) {
  const Ref<Object> found = object().find(path);
  if (!found && which == Skip) return;
  m_buttons[which].button = found->get<Button>();
  if (which != Spin) m_buttons[which].listen(*this, m_buttons[which].button);
}

// A finger that is down on what goes away is forgotten.
void PX_SlotBar::onDisable() {
  m_spinPress.forget();
  m_minusHold.forget();
  m_plusHold.forget();
  for (Btn& b : m_buttons) b.clicked = false;
}

void PX_SlotBar::show(Which which, bool shown) {
  if (which == Spin && !shown) m_spinPress.forget();
  m_buttons[which].show(shown);
}
void PX_SlotBar::SetTakeLightActive(bool shown) { m_TakeLight->setActive(shown); }

void PX_SlotBar::onUpdate() {
  if (m_minusHold.step(m_buttons[Negative], m_bets.now == 0)) OnNegativeBtnClicked();
  if (m_plusHold.step(m_buttons[Positive], m_bets.now == int(m_bets.levels.size()) - 1)) OnPositiveBtnClicked();

  const bool isLong = m_spinPress.step();
  if (m_buttons[Spin].take()) OnSpinBtnClicked();
  if (isLong && !m_buttons[Spin].locked) OnSpinBtnHoldPressed();
  for (const Which which : {Start, Skip, Take})
    if (m_buttons[which].take() && m_buttons[which].callback) m_buttons[which].callback();
  m_buttons[AutoSpin].clicked |= std::exchange(m_bAutoSpinBtnClicked, false);
  if (m_buttons[AutoSpin].take()) OnAutoSpinBtnClicked();

  for (const Btn& b : m_buttons) react(b.button, !b.locked);
  stepAutoSpin();
}

void PX_SlotBar::stepAutoSpin() {
  if (!m_bInAutoSpin || m_iAutoSpinNumber <= 0 || m_SpinState != State_SpinFinish || m_bWaitNextSpinFinish) return;
  m_bWaitNextSpinFinish = true;
  SetAutoSpinBtnNumber(--m_iAutoSpinNumber);
  OnSpinBtnClicked();
  const bool spins = m_SpinState != State_SpinFinish;  // the credit may have gone down meanwhile
  if (m_iAutoSpinNumber == 0 || !spins) OnAutoSpinBtnClicked();
}

BetLadder::Pays PX_SlotBar::pays() const {
  return [this](int level) { return m_iMoney >= m_bets.levels[size_t(level)] * m_iLines; };
}

void PX_SlotBar::showBet(int32_t level) {
  m_PlayLabel->text = text::number(level);
  m_TotalPlayLabel->text = text::number(level * m_iLines);
}

void PX_SlotBar::OnNegativeBtnClicked() {
  if (!m_bets.levels.empty()) changed(m_bets.down(pays(), m_minusHold.held()), Negative);
}
void PX_SlotBar::OnPositiveBtnClicked() {
  if (!m_bets.levels.empty()) changed(m_bets.up(pays(), m_plusHold.held()), Positive);
}
void PX_SlotBar::changed(BetLadder::Step step, Which by) {
  if (step.isShort) tellCoinsShort();
  if (!step.changes) return;
  showBet(m_bets.level());
  if (m_buttons[by].callback) m_buttons[by].callback();
}

bool PX_SlotBar::_CheckMoneyEnoughBet(bool bIgnoreCheckBtn) {
  const int level = m_bets.lastPaid(pays());
  if (m_bets.levels.empty() || (level < 0 && bIgnoreCheckBtn)) {
    SetPositiveNegativeBtnsDisable(true);
    SetSpinBtnDisable(true);
    return false;
  }
  if (bIgnoreCheckBtn) return true;
  m_bets.now = std::max(level, 0);
  showBet(m_bets.level());
  if (level >= 0 && !m_bInAutoSpin) SetSpinBtnDisable(false);
  return level >= 0;
}

void PX_SlotBar::SetBetLevel(std::vector<int32_t> betLevels) {
  m_bets.set(std::move(betLevels));
  _CheckMoneyEnoughBet();
}

void PX_SlotBar::SetBetForce(int32_t iBet) {
  m_bets.choose(iBet);
  showBet(iBet);
}

bool PX_SlotBar::SetMoney(int32_t iMoney, bool bIgnoreCheckBtn) {
  m_iMoney = iMoney;
  return _CheckMoneyEnoughBet(bIgnoreCheckBtn);
}

void PX_SlotBar::SetSpinState(SpinState state) {
  m_SpinState = state;
  if (state < State_SpinFinish) return;
  m_bWaitNextSpinFinish = false;
  _CheckMoneyEnoughBet();
  if (m_bInAutoSpin && m_iMoney < GetNowTotalBet()) OnAutoSpinBtnClicked();
  if (m_bInAutoSpin) return;
  SetPositiveNegativeBtnsDisable(false);
  SetSpinBtnDisable(false);
}

void PX_SlotBar::OnSpinBtnClicked() {
  if (m_bAutoSpinPanelOpened) return closePanel();
  if (!m_SpinBtnClickedCB || m_bets.levels.empty()) return;
  const int32_t total = GetNowTotalBet();
  const bool fresh = m_SpinState == State_SpinFinish;  // else the reels still run, and the game may stop them
  if (fresh && m_iMoney < total) return tellCoinsShort();
  m_SpinBtnClickedCB(total);
  if (fresh) BarHost::get().countPlay(m_bets.level(), total, 0, OnTurboMode);
  m_SpinState = State_SpinStart;
  if (m_actSpinClickedEvent) m_actSpinClickedEvent();
}

void PX_SlotBar::OnSpinBtnHoldPressed() {
  if (m_SpinState != State_SpinFinish || m_bInAutoSpin) return;
  m_bAutoSpinPanelOpened = true;
  m_AutoSpinPanel->setActive(true);
  if (!m_TurboBtn) return;
  m_TurboBtn->setActive(true);
  react(m_uibtnTurbo, true);
  fadeTurbo(1, 1);
}

void PX_SlotBar::closePanel() {
  m_bAutoSpinPanelOpened = false;
  m_AutoSpinPanel->setActive(false);
  if (!m_TurboBtn) return;
  if (OnTurboMode)
    fadeTurbo(1, 0.5f);
  else
    m_TurboBtn->setActive(false);
}

void PX_SlotBar::fadeTurbo(float from, float to) {
  const Ref<Panel> panel = m_TurboBtn->get<Panel>();
  tween::killOn(panel);
  panel->alpha = from;
  if (from != to) tween::fade(panel, to, 1).ease(Ease::Linear);
}

void PX_SlotBar::OnSpinNumberBtnClicked(int32_t iSpinNumber) {
  if (m_bets.levels.empty()) return;
  closePanel();
  if (m_iMoney < GetNowTotalBet()) return tellCoinsShort();
  m_iAutoSpinNumber = iSpinNumber;
  SetAutoSpinBtnNumber(iSpinNumber);
  m_bInAutoSpin = true;
  if (m_ChangeAutoSpinStateCB) m_ChangeAutoSpinStateCB(true);
}

void PX_SlotBar::SetAutoSpinBtnNumber(int32_t number) { m_AutoSpinLabel->text = text::number(number); }

void PX_SlotBar::OnAutoSpinBtnClicked() {
  m_bInAutoSpin = false;
  SetSpinBtnDisable(false);
  if (m_ChangeAutoSpinStateCB) m_ChangeAutoSpinStateCB(false);
  _CheckMoneyEnoughBet(true);
}

void PX_SlotBar::OnTurboBtnClicked() {
  log::write(log::Info, "OnTurboBtnClicked");
  OnTurboMode = !OnTurboMode;
  m_TurboMode->setActive(OnTurboMode);
  if (!OnTurboMode && !m_bAutoSpinPanelOpened) {
    react(m_uibtnTurbo, false);
    fadeTurbo(0.5f, 0);
  }
  if (m_TurboBtnClickedCB) m_TurboBtnClickedCB();
}

void PX_SlotBar::countWin(int32_t win) {
  if (win > 0 && !m_bets.levels.empty()) BarHost::get().countPlay(m_bets.level(), 0, win, OnTurboMode);
}
void PX_SlotBar::SetWinMoneyNow(int32_t win) {
  m_WinMoneyAnimation->SetTargetNumberNow(win);
  countWin(win);
}
void PX_SlotBar::SetWinMoney(int32_t win) {
  m_WinMoneyAnimation->SetTargetNumber(win);
  countWin(win);
}
void PX_SlotBar::AddWinMoneyNow(int32_t win) {
  m_WinMoneyAnimation->AddTargetNumberNow(win);
  countWin(win);
}
void PX_SlotBar::AddWinMoney(int32_t win) {
  m_WinMoneyAnimation->AddTargetNumber(win);
  countWin(win);
}
void PX_SlotBar::SetWinMoneyRollingTime(double secs) { m_WinMoneyAnimation->SetRollingTime(secs); }
void PX_SlotBar::SetWinMoneyRollingCB(Clicked cb) { m_WinMoneyAnimation->SetRollingCB(std::move(cb)); }
void PX_SlotBar::SetFinishRollingCB(Clicked cb) { m_WinMoneyAnimation->SetFinishRollingCB(std::move(cb)); }

void PX_SlotBarSpinNumBtn::onStart() {
  object().find("Label")->get<Label>()->text = text::number(m_iSpinNumber);
  object().get<Button>()->click.add(
      {this, [this] { object().above<PX_SlotBar>()->OnSpinNumberBtnClicked(m_iSpinNumber); }});
}

REGISTER_COMPONENT(PX_SlotBar)
REGISTER_COMPONENT(PX_SlotBarSpinNumBtn)
