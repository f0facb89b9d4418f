#include "framework/game/bars/slot_bar.h"

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "framework/game/bars/bar_host.h"
#include "framework/game/bars/react.h"
#include "framework/game/ui/number_animation.h"

using plexaslib::GameErrorCode;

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
  bindHold(m_buttons[Negative]);
  bindHold(m_buttons[Positive]);
  bindSpin();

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
  if (which != Spin) m_buttons[which].button->click.add({this, [this, which] { m_buttons[which].clicked = true; }});
}

void PX_SlotBar::bindHold(Btn& b) {
  b.button->down.add({this, [this, &b] {
                        b.held = b.begun = true;
                        m_fPressTime = 0;
                      }});
  b.button->up.add({this, [this, &b] {
                      b.held = false;
                      m_fPressTime = 0;
                    }});
}

// A short press spins, a long one opens the auto-spin panel while the finger is still down.
void PX_SlotBar::bindSpin() {
  Button& spin = *m_buttons[Spin].button;
  spin.down.add({this, [this] {
                   m_fSpinPressTime = 0;
                   m_bSpinReleased = false;
                 }});
  spin.up.add({this, [this] { m_bSpinReleased = std::exchange(m_fSpinPressTime, -1.f) >= 0; }});
  spin.click.add({this, [this] { m_buttons[Spin].clicked |= std::exchange(m_bSpinReleased, false); }});
}

// A finger that is down on what goes away is forgotten.
void PX_SlotBar::onDisable() {
  m_fSpinPressTime = -1;
  for (Btn& b : m_buttons) b.clicked = b.held = b.repeats = false;
}

void PX_SlotBar::show(Which which, bool shown) {
  if (which == Spin && !shown) m_fSpinPressTime = -1;
  if (m_buttons[which].button) m_buttons[which].button->object().setActive(shown);
}
void PX_SlotBar::SetTakeLightActive(bool shown) { m_TakeLight->setActive(shown); }

bool PX_SlotBar::take(Which which) {
  return std::exchange(m_buttons[which].clicked, false) && !m_buttons[which].locked;
}

void PX_SlotBar::onUpdate() {
  stepHold(m_buttons[Negative], 0, &PX_SlotBar::OnNegativeBtnClicked);
  stepHold(m_buttons[Positive], int(m_BetLevelArray.size()) - 1, &PX_SlotBar::OnPositiveBtnClicked);

  if (m_fSpinPressTime >= 0 && (m_fSpinPressTime += Clock::dt()) >= 1) {
    m_fSpinPressTime = -1;
    m_bSpinHoldPressed = true;
  }
  if (take(Spin)) OnSpinBtnClicked();
  if (std::exchange(m_bSpinHoldPressed, false) && !m_buttons[Spin].locked) OnSpinBtnHoldPressed();
  for (const Which which : {Start, Skip, Take})
    if (take(which) && m_buttons[which].callback) m_buttons[which].callback();
  if (take(AutoSpin)) OnAutoSpinBtnClicked();

  for (const Btn& b : m_buttons) react(b.button, !b.locked);
  stepAutoSpin();
}

// A button held for half a second clicks by itself, every fifth of a second; its release is no click then. At the end
// of the list a hold does not begin.
void PX_SlotBar::stepHold(Btn& b, int end, void (PX_SlotBar::*click)()) {
  if (std::exchange(b.clicked, false) && !b.repeats && !b.locked) (this->*click)();
  if (b.held && std::exchange(b.begun, false) && m_iCurrentBetLevelIndex == end) b.held = false;
  if (b.held || b.repeats) m_fPressTime += Clock::dt();
  if (!b.repeats) {
    if (!b.held || m_fPressTime < 0.5f) return;
    m_fPressTime = 0;
    b.repeats = true;
  } else if (!b.held) {
    m_fPressTime = 0;
    b.repeats = false;
  } else if (m_fPressTime >= 0.2f) {
    m_fPressTime = 0;
    if (!b.locked) (this->*click)();
  }
}

void PX_SlotBar::stepAutoSpin() {
  if (!m_bInAutoSpin || m_iAutoSpinNumber <= 0 || m_SpinState != State_SpinFinish || m_bWaitNextSpinFinish) return;
  m_bWaitNextSpinFinish = true;
  SetAutoSpinBtnNumber(--m_iAutoSpinNumber);
  OnSpinBtnClicked();
  const bool spins = m_SpinState != State_SpinFinish;  // the credit may have gone down meanwhile
  if (m_iAutoSpinNumber == 0 || !spins) OnAutoSpinBtnClicked();
}

int32_t PX_SlotBar::totalOf(int index) const {
  return m_BetLevelArray.empty() ? 0 : m_BetLevelArray.at(size_t(index)) * m_iLines;
}

int PX_SlotBar::affordable(int from) const {
  while (from >= 0 && m_iMoney < totalOf(from)) --from;
  return from;
}

void PX_SlotBar::showBet(int32_t level) {
  m_PlayLabel->text = text::number(level);
  m_TotalPlayLabel->text = text::number(level * m_iLines);
}

void PX_SlotBar::warnCoins() {
  TopViewModel::Instance().ShowMessageUI(TopViewModel::MessageUI_Priority::Warning,
                                         TopViewModel::MessageUI_BtnType::OnlyConfirm,
                                         GameErrorCode::GetMsg(GameErrorCode::ERRORID_COIN_NOT_ENOUGH));
}

void PX_SlotBar::OnNegativeBtnClicked() {
  if (m_BetLevelArray.empty()) return;
  const bool atEnd = --m_iCurrentBetLevelIndex < 0;
  const bool stays = atEnd && m_buttons[Negative].held;
  if (atEnd) m_iCurrentBetLevelIndex = stays ? 0 : int(m_BetLevelArray.size()) - 1;
  m_iCurrentBetLevelIndex = affordable(m_iCurrentBetLevelIndex);
  if (m_iCurrentBetLevelIndex < 0) {
    m_iCurrentBetLevelIndex = 0;
    warnCoins();
  }
  if (stays) return;
  showBet(m_BetLevelArray[size_t(m_iCurrentBetLevelIndex)]);
  if (m_buttons[Negative].callback) m_buttons[Negative].callback();
}

void PX_SlotBar::OnPositiveBtnClicked() {
  if (m_BetLevelArray.empty()) return;
  const bool held = m_buttons[Positive].held;
  const int before = m_iCurrentBetLevelIndex, next = before + 1;
  if (next >= int(m_BetLevelArray.size())) {
    if (held) return;
    m_iCurrentBetLevelIndex = 0;
  } else if (m_iMoney >= totalOf(next)) {
    m_iCurrentBetLevelIndex = next;
  } else {
    if (before == 0) warnCoins();
    if (held) return;
    m_iCurrentBetLevelIndex = 0;
  }
  showBet(m_BetLevelArray[size_t(m_iCurrentBetLevelIndex)]);
  if (m_buttons[Positive].callback) m_buttons[Positive].callback();
}

bool PX_SlotBar::_CheckMoneyEnoughBet(bool bIgnoreCheckBtn) {
  const int level = m_BetLevelArray.empty() ? -1 : affordable(m_iCurrentBetLevelIndex);
  if (m_BetLevelArray.empty() || (level < 0 && bIgnoreCheckBtn)) {
    SetPositiveNegativeBtnsDisable(true);
    SetSpinBtnDisable(true);
    return false;
  }
  if (bIgnoreCheckBtn) return true;
  m_iCurrentBetLevelIndex = std::max(level, 0);
  showBet(m_BetLevelArray[size_t(m_iCurrentBetLevelIndex)]);
  if (level >= 0 && !m_bInAutoSpin) SetSpinBtnDisable(false);
  return level >= 0;
}

void PX_SlotBar::SetBetLevel(std::vector<int32_t> betLevels) {
  m_BetLevelArray = std::move(betLevels);
  m_iCurrentBetLevelIndex = 0;
  _CheckMoneyEnoughBet();
}

void PX_SlotBar::SetBetForce(int32_t iBet) {
  m_iCurrentBetLevelIndex = 0;
  for (int i = 0; i < int(m_BetLevelArray.size()) && m_BetLevelArray[size_t(i)] <= iBet; ++i)
    m_iCurrentBetLevelIndex = i;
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
  if (!m_SpinBtnClickedCB || m_BetLevelArray.empty()) return;
  const int32_t total = GetNowTotalBet();
  const bool fresh = m_SpinState == State_SpinFinish;  // else the reels still run, and the game may stop them
  if (fresh && m_iMoney < total) return warnCoins();
  m_SpinBtnClickedCB(total);
  if (fresh) BarHost::get().countPlay(m_BetLevelArray[size_t(m_iCurrentBetLevelIndex)], total, 0, OnTurboMode);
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
  if (m_BetLevelArray.empty()) return;
  closePanel();
  if (m_iMoney < GetNowTotalBet()) return warnCoins();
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
  if (win > 0 && !m_BetLevelArray.empty())
    BarHost::get().countPlay(m_BetLevelArray[size_t(m_iCurrentBetLevelIndex)], 0, win, OnTurboMode);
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
