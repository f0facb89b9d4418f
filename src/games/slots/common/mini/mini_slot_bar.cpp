/*
 * Runs the bet and spin controls of a mini game. ForceStart has to come first, as it finds the
 * buttons and chips that the rest works on. Clicks on spin, stop and auto are noted and acted on
 * in onUpdate, which then applies the lock flags set elsewhere and starts the next auto spin. The
 * game reports through SetMoney, SetSpinState and SetBtnState, and hears of spins and bets through
 * callbacks.
 */
#include "games/slots/common/mini/mini_slot_bar.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "lobby/news/play_statistics.h"

REGISTER_COMPONENT(Mini_U_SlotBar)

static std::string miniChipText(int32_t level) {
  // The division drops the remainder: 2000 becomes 2K, 3000000 becomes 3M, and 500 stays as it is.
  constexpr int32_t kThousand = 1000, kMillion = kThousand * kThousand;
  if (level >= kMillion) return text::format("{0}M", {level / kMillion});
  return level >= kThousand ? text::format("{0}K", {level / kThousand}) : text::number(level);
}

void Mini_U_SlotBar::Key::show(bool isShown) const {
  if (button) button->object().setActive(isShown);
}

template <class T>
Ref<T> Mini_U_SlotBar::part(std::string_view name) const {
  const Ref<Object> found = object().find(name);
  return found ? found->get<T>() : nullptr;
}

void Mini_U_SlotBar::ForceStart() {
  if (std::exchange(m_bStart, true)) return;
  for (const auto& [key, name] : {std::pair{&m_spin, "SpinBtn"}, {&m_stop, "StopBtn"}, {&m_auto, "AutoSpinBtn"}})
    if ((key->button = part<Button>(name))) key->button->click.set({this, [key] { key->isPressed = true; }});
  if ((m_TurboToggle = part<Toggle>("TurboToggle")))
    m_TurboToggle->changed.set({this, &Mini_U_SlotBar::OnTurboBtnClicked});
  if ((m_AutoSpinToggle = part<Toggle>("AutoSpinToggle")))
    m_AutoSpinToggle->changed.set({this, &Mini_U_SlotBar::CloseAutoMode});
  if (const Ref<Object> row = object().find("Chip"))
    for (const Ref<Toggle>& chip : row->below<Toggle>()) {
      // The size before the chip is added is the chip's own index.
      chip->changed.set({this, [this, index = int32_t(m_ChipsObj.size())] { SetBet(index); }});
      m_ChipsObj.push_back({chip});
    }
  // Unlike the stop and auto buttons and the toggles, the spin button has to exist.
  m_spin.button->object().setActive(true);
  m_stop.show(false);
  SetBetLevel(m_BetLevelArray);
}

void Mini_U_SlotBar::onUpdate() {
  if (m_spin.acts()) OnSpinBtnClicked();
  if (m_stop.acts()) m_second.expect(), OnStopBtnClicked();
  if (m_auto.acts()) OnAutoSpinBtnClicked();
  showLocks();
  // One start for each finished spin: the flag stays set until SetSpinState reports the next
  // finish, even if the spin was turned down for want of money.
  if (m_bInAutoSpin && m_SpinState == State_SpinFinish && !std::exchange(m_bWaitNextSpinFinish, true))
    OnSpinBtnClicked();
}

void Mini_U_SlotBar::showLocks() {
  for (const Key* key : {&m_spin, &m_stop, &m_auto})
    if (key->button) key->button->interactable = !key->isLocked && (key != &m_spin || !m_second.isExpected());
  for (const Chip& chip : m_ChipsObj) chip.toggle->interactable = chip.isPaid && !m_bChipsDisable;
  if (m_TurboToggle) m_TurboToggle->interactable = !m_bTurboToggleDisable;
  if (!m_AutoSpinToggle) return;
  m_AutoSpinToggle->interactable = !m_bAutoSpinToggleDisable;
  m_AutoSpinToggle->touchable = m_AutoSpinToggle->on = m_bInAutoSpin;  // it covers the button that begins auto spin
}

// --- spins

void Mini_U_SlotBar::OnSpinBtnClicked() {
  using plexaslib::GameErrorCode;
  if (!m_SpinBtnClickedCB || m_BetLevelArray.empty()) return;
  const int32_t total = GetNowTotalBet();
  if (m_SpinState == State_SpinFinish && m_iMoney < total)
    return TopViewModel::warn(GameErrorCode::GetMsg(GameErrorCode::ERRORID_COIN_NOT_ENOUGH));
  m_SpinBtnClickedCB(total);
  // The bet is counted while the state still says finished, so this has to stay ahead of
  // State_SpinStart.
  if (m_SpinState == State_SpinFinish)
    SlotBetWinStatistics::AddSlotBetWin(m_iGameID, 0, m_BetLevelArray.at(size_t(m_iCurrentBetLevelIndex)), total, 0,
                                        OnTurboMode);
  m_SpinState = State_SpinStart;
  if (m_actSpinClickedEvent) m_actSpinClickedEvent();
}

void Mini_U_SlotBar::OnAutoSpinBtnClicked() {
  m_bInAutoSpin = true;
  SetSpinBtnDisable(false);
  m_ChangeAutoSpinStateCB(true);
}

void Mini_U_SlotBar::CloseAutoMode() {
  if (!m_AutoSpinToggle || !m_AutoSpinToggle->on) ForceStopAuto();
}

void Mini_U_SlotBar::ForceStopAuto() {
  if (m_AutoSpinToggle) m_AutoSpinToggle->on = false;
  m_bInAutoSpin = false;
  m_ChangeAutoSpinStateCB(false);
}

void Mini_U_SlotBar::OnTurboBtnClicked(bool toggle_value) {
  OnTurboMode = toggle_value;
  m_TurboBtnClickedCB();
}

void Mini_U_SlotBar::ForceStopTurbo() {
  if (m_TurboToggle) m_TurboToggle->on = false;
  OnTurboBtnClicked(false);
}

void Mini_U_SlotBar::SetSpinState(SpinState state) {
  m_SpinState = state;
  if (state != State_SpinFinish) return;
  m_bWaitNextSpinFinish = false;
  // Goes by the money last set, so SetMoney has to come before the finish is reported. Stopping
  // clears m_bInAutoSpin, and the next line then unlocks the chips and the spin button.
  if (m_bInAutoSpin && m_iMoney < GetNowTotalBet()) ForceStopAuto();
  if (!m_bInAutoSpin) m_bChipsDisable = m_spin.isLocked = false;
}

void Mini_U_SlotBar::SetBtnState(BtnStatus state, bool isCanBet) {
  const bool isAfterTheReels = state == SPIN_UNENABLE || state == WAIT_TO_TAKE || state == TAKE_UNENABLE;
  m_bChipsDisable = state != WAIT_TO_SPIN;
  m_spin.isLocked = m_auto.isLocked = m_bChipsDisable || !isCanBet;
  m_stop.isLocked = false;
  m_spin.show(true);
  // During auto spin the stop button also shows in the three states after the reels.
  m_stop.show(state == WAIT_TO_STOP || (isAfterTheReels && m_bInAutoSpin));
  m_BtnState = state;
}

// --- the bet

void Mini_U_SlotBar::SetBetLevel(std::vector<int32_t> levels) {
  // Without chips the levels are dropped, not kept, so they have to be passed after ForceStart.
  if (m_ChipsObj.empty()) return;
  if (levels.size() > m_ChipsObj.size()) {
    log::write(log::Warning, text::format("押注段數過多({0})，籌碼數不夠({1})，所以多的裁切掉了",
                                          {levels.size(), m_ChipsObj.size()}));
    levels.resize(m_ChipsObj.size());
  }
  m_BetLevelArray = std::move(levels);
  m_iCurrentBetLevelIndex = 0;
  // Index 0 is chosen, but no chip is lit yet.
  mark(-1);
  for (size_t i = 0; i < m_ChipsObj.size(); ++i) {
    Object& chip = m_ChipsObj[i].toggle->object();
    chip.setActive(i < m_BetLevelArray.size());
    if (!chip.activeSelf()) continue;
    chip.find("value")->get<Label>()->text = miniChipText(m_BetLevelArray[i]);
    if (i < m_ChipsSprite.size()) chip.get<Image>()->picture = m_ChipsSprite[i];
  }
}

void Mini_U_SlotBar::mark(int32_t index) {
  for (int32_t i = 0; const Chip& chip : m_ChipsObj) chip.toggle->on = i++ == index;
}

void Mini_U_SlotBar::SetBetForce(int32_t iBet) {
  if (m_BetLevelArray.empty()) return;
  // Expects rising levels and picks the highest that is not above iBet: with 100, 500 and 1000, a
  // bet of 700 gives index 1, and 50 falls back to index 0.
  const auto above = std::ranges::find_if(m_BetLevelArray, [iBet](int32_t level) { return level > iBet; });
  mark(m_iCurrentBetLevelIndex = std::max(int32_t(above - m_BetLevelArray.begin()) - 1, 0));
}

void Mini_U_SlotBar::SetBet(int32_t index) {
  // Called before the index moves, so GetNowTotalBet still gives the old bet inside this callback.
  if (index != m_iCurrentBetLevelIndex) m_ChangeBetCB();
  mark(m_iCurrentBetLevelIndex = index);
  m_ChipsClickedCB();
}

int32_t Mini_U_SlotBar::GetNowTotalBet() const {
  return m_BetLevelArray.empty() ? 0 : m_BetLevelArray.at(size_t(m_iCurrentBetLevelIndex)) * m_iLines;
}

bool Mini_U_SlotBar::SetMoney(int32_t iMoney) {
  // The chips' locks do not follow until UpdateCanUseBetLevel runs.
  m_iMoney = iMoney;
  return true;
}

bool Mini_U_SlotBar::UpdateCanUseBetLevel() {
  int32_t best = m_iCurrentBetLevelIndex;
  // Goes from the highest level down and leaves best one below the lowest that the money does not
  // cover. With levels 100, 500 and 1000, ten lines and 6000 in credit, index 2 drops to 1. With
  // 500 in credit best is -1: auto spin stops, no chip is lit, and the index stays for when there
  // is money again.
  for (size_t i = std::min(m_BetLevelArray.size(), m_ChipsObj.size()); i-- > 0;) {
    m_ChipsObj[i].isPaid = m_iMoney >= int64_t(m_BetLevelArray[i]) * m_iLines;
    if (!m_ChipsObj[i].isPaid) best = std::min(best, int32_t(i) - 1);
  }
  if (best < 0) {
    ForceStopAuto();
  } else if (best < m_iCurrentBetLevelIndex) {
    m_ChangeBetCB();
    m_iCurrentBetLevelIndex = best;
  }
  mark(best);
  m_spin.isLocked = m_auto.isLocked = best < 0;
  return best >= 0;
}
