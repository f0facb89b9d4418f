#include "games/slots/common/seat/slot_seat.h"

#include <algorithm>

#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"

using plexaslib::GameErrorCode;

void SlotSeat::take(GameLink& link, SlotBars& bars, InfoPages& pages) {
  m_link = link, m_bars = bars, m_pages = pages;
  Component* const me = &m_round;
  bars.connect(link.money());
  bars.SetAllBtnsDisable(true);
  bars.home.add({&link, &GameLink::leaveForLobby});
  bars.info.add({me, [this] { onPages(); }});
  bars.spin.add({me, [this] { onSpin(); }});
  bars.autoSpin.add({me, [this](bool isOn) { onAutoSpin(isOn); }});
  bars.betChanged.add({me, [this] { onBet(); }});
  pages.opened.add({me, [this] {
    if (m_turn == Turn::Spin && pagesClear) cleared();  // and not a feature that is under way
  }});
  link.moneyChanged.add({me, [this](int32_t) {
    if (m_turn == Turn::Spin && !m_isClicked) checkMoney();
  }});
  link.liveMoneyAdded.add({me, [this](int32_t, int32_t added) {
    m_bars->purse().withhold(added);
    tell(text::format(LocalizationSystem::GetLocalizedValue("id_live_added"), {added}),
         {&m_round, [this, added] { m_bars->purse().withhold(-added); }});
  }});
}

void SlotSeat::rest() {
  m_bars->purse().end();
  m_bars->bottom().SetSpinState(SpinBar::State_SpinFinish);
  m_keepsBet = m_isAutoSpin;
  checkMoney();
  showButtons(m_isAutoSpin ? SlotBars::DISABLE : SlotBars::WAIT_TO_SPIN);
  m_bars->SetAllBtnsDisable(m_isAutoSpin);
  turn(Turn::Spin);
}

void SlotSeat::hold() {
  turn(Turn::Nothing);
  m_pages->HideInfo();
  showButtons(SlotBars::DISABLE);
  m_bars->SetAllBtnsDisable(true);
  resume();
  checkMoney();
}

void SlotSeat::resume() {
  m_keepsBet = true;
  m_bars->purse().begin();
}

void SlotSeat::turn(Turn turn) {
  m_turn = turn;
  m_isClicked = false;
}

Wait SlotSeat::clicked() const {
  return until({&m_round, [this] { return m_isClicked; }});
}

void SlotSeat::onSpin() {
  m_pages->HideInfo();
  if (m_turn == Turn::Stop) {
    m_isClicked = true;
    stop();
  } else if (m_turn == Turn::Spin && !m_isClicked && m_isCovered && isWithinLimits()) {
    m_isClicked = true;
    spin();
  }
}

void SlotSeat::onAutoSpin(bool isOn) {
  m_isAutoSpin = isOn;
  m_bars->bottom().SetAutoSpinBtnActive(isOn);
  autoSpinTurned(isOn);
  if (isOn) return;
  if (m_turn != Turn::Spin || m_isClicked) return m_bars->withdrawSpin();  // the bar has offered the next spin
  m_keepsBet = false;
  checkMoney();
  showButtons(SlotBars::WAIT_TO_SPIN);  // it has ended between two spins, with all buttons locked
  m_bars->SetAllBtnsDisable(false);
}

void SlotSeat::endAutoSpin() {
  if (m_isAutoSpin) m_bars->bottom().OnAutoSpinBtnClicked();
}

void SlotSeat::refused() {
  m_bars->bottom().uncountBet();
  endAutoSpin();
}

void SlotSeat::onBet() {
  if (m_turn != Turn::Spin) return;
  m_pages->HideInfo();
  cleared();
  checkMoney();
  betChanged();
}

void SlotSeat::onPages() {
  m_pages->OnInfoToggle();
  pagesTurned();
}

void SlotSeat::checkMoney() {
  m_isCovered = m_bars->bottom().SetMoney(int32_t(std::min<int64_t>(m_bars->purse().left(), INT32_MAX)), m_keepsBet);
  if (m_turn == Turn::Nothing && !m_keepsBet) m_bars->withdrawSpin();  // the bar has offered the next spin
  moneyChecked();
}

bool SlotSeat::isWithinLimits() {
  const slot::Gate is = gate ? gate() : slot::Gate::Open;
  if (is == slot::Gate::Open) return true;
  showButtons(SlotBars::DISABLE);
  m_bars->bottom().uncountBet();
  interrupt(is == slot::Gate::Below ? belowGate : aboveGate);
  return false;
}

void SlotSeat::interrupt(int32_t code) {
  tell(GameErrorCode::GetMsg(code), {&m_round, [this] {
    endAutoSpin();
    rest();
    if (gateLeaves) m_link->leaveForLobby();
  }});
}

void SlotSeat::tell(std::string_view message, Callback<void()> read) const {
  TopViewModel::Tell(message, std::move(read));
}
