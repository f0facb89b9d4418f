#include "framework/game/bars/spin_bar.h"

#include <algorithm>

#include "app/text/localization_system.h"
#include "framework/game/bars/bar_host.h"
#include "framework/game/bars/react.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/ui/number_animation.h"

namespace {
// What Spin looks like while it means stop; none where that is a button of its own.
Ref<Object> stopLook(const BarBtn& spin) { return spin.button->object().find("Stops"); }
}  // namespace

// A finger that is down on what goes away is forgotten.
void SpinBar::onDisable() {
  m_spinPress.forget();
  m_minusHold.forget();
  m_plusHold.forget();
  for (BarBtn& b : m_buttons) b.clicked = false;
}

void SpinBar::SetSpinBtnActive(bool isShown) {
  if (!isShown) m_spinPress.forget();
  show(Spin, isShown);
}

void SpinBar::SetBtnState(Status state, bool isAutoSpin) {
  const bool spins = state == WAIT_TO_SPIN, stops = state == WAIT_TO_STOP, starts = state == WAIT_TO_START,
             takes = state == WAIT_TO_TAKE, skips = state == SKIP;
  if (const Ref<Object> look = stopLook(m_buttons[Spin])) look->setActive(stops);
  for (const Btn bet : {Negative, Positive, BaseNegative, BasePositive}) lock(bet, !spins || isAutoSpin);
  lock(Spin, !spins && (hasStopBtn() || !stops));
  SetSpinBtnActive(!starts && (hasStopBtn() ? !stops : state != START_UNENABLE));
  lock(Stop, !stops);
  show(Stop, stops);
  lock(Start, !starts);
  show(Start, starts || state == START_UNENABLE);
  lock(Take, !takes);
  show(Take, takes || state == TAKE_UNENABLE);
  show(AutoSpin, isAutoSpin && !starts && !takes && state != SPIN_UNENABLE && state != TAKE_UNENABLE &&
                     (hasStopBtn() || state != START_UNENABLE));
  lock(Skip, !skips);
  show(Skip, skips);
}

// The second tap on a key that stood in the same place pays for no spin. To stop the reels is no such tap.
void SpinBar::guardSpin() {
  if (shows(Start) || shows(Skip) || shows(Take)) m_second.expect();
  const Ref<Object> look = stopLook(m_buttons[Spin]);
  m_buttons[Spin].deaf = m_second.isExpected() && !(look && look->activeSelf());
}

void SpinBar::onUpdate() {
  guardSpin();
  if (m_minusHold.step(m_buttons[Negative], m_bets.now == 0)) OnNegativeBtnClicked();
  if (m_plusHold.step(m_buttons[Positive], m_bets.now == int(m_bets.levels.size()) - 1)) OnPositiveBtnClicked();

  const bool isLong = m_spinPress.step();
  m_buttons[AutoSpin].clicked |= std::exchange(m_bAutoSpinBtnClicked, false);
  for (uint8_t b = 0; b < kBtns; ++b)
    if (m_buttons[b].take()) clicked(Btn(b));
  if (isLong && m_buttons[Spin].reacts()) OnSpinBtnHoldPressed();

  for (uint8_t b = 0; b < kBtns; ++b)
    if (b != Stop) react(m_buttons[b].button, m_buttons[b].reacts());
  stepAutoSpin();
  const bool canHold = m_buttons[Spin].reacts() && m_buttons[Spin].button->object().activeSelf() && !m_bInAutoSpin;
  if (m_AutoHint) m_AutoHint->alpha = canHold ? 1 : 0.35f;
  const Ref<Object> look = stopLook(m_buttons[Spin]);
  if (look && m_buttons[Spin].locked) look->setActive(false);
  if (const int32_t total = GetNowTotalBet(); std::exchange(m_iTotalTold, total) != total) totalChanged();
}

void SpinBar::clicked(Btn b) {
  if (b == Spin || b == Stop)  // the game knows whether its reels run
    OnSpinBtnClicked();
  else if (b == AutoSpin)
    OnAutoSpinBtnClicked();
  else
    raise(b);
}

// The bet

BetLadder::Pays SpinBar::pays() const {
  return [this](int level) { return m_iMoney >= totalBet(level); };
}

void SpinBar::changeBet(Btn by, const BetHold& hold) {
  if (m_bets.levels.empty()) return;
  const BetLadder::Step step = by == Negative ? m_bets.down(pays(), hold.held()) : m_bets.up(pays(), hold.held());
  if (step.isShort) tellCoinsShort();
  if (!step.changes) return;
  showBet(m_bets.level());
  raise(by);
}

void SpinBar::SetBetLevel(std::vector<int32_t> betLevels) {
  m_bets.set(std::move(betLevels));
  _CheckMoneyEnoughBet();
}

void SpinBar::SetBetForce(int32_t iBet) {
  m_bets.choose(iBet);
  showBet(iBet);
}

bool SpinBar::SetMoney(int32_t iMoney, bool bIgnoreCheckBtn) {
  m_iMoney = inCredits(iMoney);
  return _CheckMoneyEnoughBet(bIgnoreCheckBtn);
}

bool SpinBar::_CheckMoneyEnoughBet(bool bIgnoreCheckBtn) {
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

// Spins

void SpinBar::SetSpinState(SpinState state) {
  m_SpinState = state;
  if (state < State_SpinFinish) return;
  if (!m_bets.levels.empty()) BarHost::get().countWins(m_bets.level(), m_isFast);
  m_bWaitNextSpinFinish = false;
  _CheckMoneyEnoughBet();
  if (m_bInAutoSpin && m_iMoney < GetNowTotalBet()) OnAutoSpinBtnClicked();
  if (m_bInAutoSpin) return;
  SetPositiveNegativeBtnsDisable(false);
  SetSpinBtnDisable(false);
}

void SpinBar::uncountBet() const { BarHost::get().uncountBet(m_bets.level(), inCents(GetNowTotalBet()), m_isFast); }

void SpinBar::OnSpinBtnClicked() {
  if (m_bAutoSpinPanelOpened) return showChoice(false);
  if (!m_SpinBtnClickedCB || m_bets.levels.empty()) return;
  const int32_t total = GetNowTotalBet();
  const bool isNew = m_SpinState == State_SpinFinish;  // else the reels still run, and the game may stop them
  if (isNew && m_iMoney < total) return tellCoinsShort();
  if (!isNew) m_second.expect();
  raise(m_SpinBtnClickedCB, m_anyMainClicked, total);
  if (isNew) BarHost::get().countBet(m_bets.level(), inCents(total), m_isFast);
  m_SpinState = State_SpinStart;
  if (m_actSpinClickedEvent) m_actSpinClickedEvent();
}

void SpinBar::OnSpinBtnHoldPressed() {
  if (m_SpinState == State_SpinFinish && !m_bInAutoSpin) showChoice(true);
}

void SpinBar::showChoice(bool isShown) {
  m_bAutoSpinPanelOpened = isShown;
  m_AutoSpinPanel->setActive(isShown);
  if (!isShown) return;
  m_AutoSpinPanel->setScale({0.7f, 0.7f, 1});
  tween::scale(m_AutoSpinPanel, {1, 1, 1}, 0.2f).ease(Ease::OutBack);
}

void SpinBar::OnSpinNumberBtnClicked(int32_t iSpinNumber) {
  if (m_bets.levels.empty()) return;
  showChoice(false);
  if (m_iMoney < GetNowTotalBet()) return tellCoinsShort();
  m_iAutoSpinNumber = iSpinNumber;
  SetAutoSpinBtnNumber(iSpinNumber);
  m_bInAutoSpin = true;
  raise(m_ChangeAutoSpinStateCB, m_anyMainClicked, true);
}

std::string SpinBar::textOf(int32_t iSpinNumber) {
  return iSpinNumber == kEndless ? LocalizationSystem::GetLocalizedValue("id_bar_infinite") : text::number(iSpinNumber);
}
void SpinBar::SetAutoSpinBtnNumber(int32_t iSpinNumber) { m_AutoSpinLabel->text = textOf(iSpinNumber); }

void SpinBar::stepAutoSpin() {
  const bool isEndless = m_iAutoSpinNumber == kEndless;
  if (!m_bInAutoSpin || m_bWaitNextSpinFinish || m_SpinState != State_SpinFinish) return;
  if (!isEndless && m_iAutoSpinNumber <= 0) return;
  m_bWaitNextSpinFinish = true;
  if (!isEndless) SetAutoSpinBtnNumber(--m_iAutoSpinNumber);
  OnSpinBtnClicked();
  const bool spins = m_SpinState != State_SpinFinish;  // the credit may have gone down meanwhile
  m_bWaitNextSpinFinish = spins;
  if (m_iAutoSpinNumber == 0 || !spins) OnAutoSpinBtnClicked();
}

void SpinBar::OnAutoSpinBtnClicked() {
  m_bInAutoSpin = false;
  SetSpinBtnDisable(false);
  _CheckMoneyEnoughBet(true);
  raise(m_ChangeAutoSpinStateCB, m_anyMainClicked, false);  // the game has the last word on the buttons
}

void SpinNumBtn::onStart() {
  object().first<Label>()->text = SpinBar::textOf(m_iSpinNumber);
  object().get<Button>()->click.add(
      {this, [this] { object().above<SpinBar>()->OnSpinNumberBtnClicked(m_iSpinNumber); }});
}

// The win

void SpinBar::SetWinMoneyNow(int32_t win) { m_WinMoneyAnimation->SetTargetNumberNow(inCents(win)); }
void SpinBar::SetWinMoney(int32_t win) { m_WinMoneyAnimation->SetTargetNumber(inCents(win)); }
void SpinBar::AddWinMoneyNow(int32_t win) { m_WinMoneyAnimation->AddTargetNumberNow(inCents(win)); }
void SpinBar::AddWinMoney(int32_t win) { m_WinMoneyAnimation->AddTargetNumber(inCents(win)); }
void SpinBar::SetWinMoneyRollingTime(double secs) { m_WinMoneyAnimation->SetRollingTime(secs); }
void SpinBar::SetWinMoneyRollingCB(Clicked cb) { m_WinMoneyAnimation->SetRollingCB(std::move(cb)); }
void SpinBar::SetFinishRollingCB(Clicked cb) { m_WinMoneyAnimation->SetFinishRollingCB(std::move(cb)); }
