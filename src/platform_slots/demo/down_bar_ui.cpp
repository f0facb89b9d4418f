/*
 * Works the buttons of the bar and its automatic spins. A press on spin, stop, start or a bet
 * button changes the bar first and is then reported as an event. SetBtnsStatus decides which
 * buttons are shown or can be pressed; while automatic spins are on, Idle and EnterFeverGame also
 * start a routine that waits for the win to be counted and then presses spin or start. Every new
 * status stops a routine that is still waiting. The menu keeps the count of spins, and the bar
 * asks it through IsDoingAutoSpin.
 */
#include "platform_slots/demo/down_bar_ui.h"

#include "platform_slots/core/slot_gdk.h"

REGISTER_COMPONENT(AutoSpinItem)
REGISTER_COMPONENT(AutoSpinMenu)
REGISTER_COMPONENT(DownBarUICtrl)

void AutoSpinItem::SetUI(int32_t time, bool isEnabled, Callback<void(int32_t)> onClick) {
  m_InfinitePic->setEnabled(time < 1);
  timeText->text = time < 1 ? "" : std::to_string(time);
  // A choice that is not enabled is greyed and gets no click handler here.
  if (isEnabled)
    btn->click.set([onClick, time] { onClick(time); });
  else
    m_InfinitePic->color = timeText->color = {0.5f, 0.5f, 0.5f, 1};
}

// To be called once: the items are added under itemRoot, and those of an earlier call would stay.
void AutoSpinMenu::Init(bool isAllowed, const std::vector<Choice>& choices) {
  canAutoSpin = isAllowed;
  for (const Choice& choice : choices) {
    Object& item = itemPrefab->clone(itemRoot);
    item.setActive(true);
    // Each new item goes before the earlier ones, so the list shows the choices in reverse: 10,
    // 25, endless becomes endless, 25, 10.
    item.setIndex(0);
    item.get<AutoSpinItem>()->SetUI(choice.time, choice.isEnabled, {this, &AutoSpinMenu::onClickItem});
  }
  stopAutoBtn->click.set({this, &AutoSpinMenu::onClickStopAuto});
}

// The count is set before the event, because its listeners lead to SetBtnsStatus, which asks
// whether automatic spins are on.
void AutoSpinMenu::onClickItem(int32_t times) {
  curSpinTime = times;
  SetAutoSpinStopBtn(true);
  m_InfinitePic->setEnabled(times == kEndless);
  autoTimeText->text = times == kEndless ? "" : std::to_string(times);
  OnAutoSpinStatusChanged(true);
  HideMenu();
}

void AutoSpinMenu::onClickStopAuto() {
  // Zero before the event: the bar may answer with Idle, and with a count still set that would
  // start the next automatic press.
  curSpinTime = 0;
  OnAutoSpinStatusChanged(false);
  SetAutoSpinStopBtn(false);
}

void AutoSpinMenu::DecAutoTimes() {
  // kEndless is below zero and so returns here, never counting down.
  if (!canAutoSpin || curSpinTime <= 0) return;
  if (--curSpinTime == 0) return SetAutoSpinStopBtn(false);
  autoTimeText->text = std::to_string(curSpinTime);
}

// --- the bar

void DownBarUICtrl::Init() {
  using VyrnSlotGame::BetInfo;
  // A long press opens the menu, and the click that ends the same press finds it open with the
  // flag set: it only clears the flag. The next click closes the menu, without a spin.
  spinBtn->click.set([this] {
    if (!autoSpinMenu->IsShowing()) return pressSpin();
    if (!std::exchange(isPressingToShowAutoMenu, false)) autoSpinMenu->HideMenu();
  });
  longPressSpinBtn->OnDownLongEvent.set([this] {
    // The long press comes from a component of its own, so the state of the button has to be asked
    // here.
    if (!spinBtn->interactable) return;
    isPressingToShowAutoMenu = true;
    autoSpinMenu->ShowMenu();
  });
  skipBtn->click.set([this] {
    finishWin();
    skipBtn->object().setActive(false);
    OnSkipClick();
  });
  stopBtn->click.set({this, &DownBarUICtrl::pressStop});
  startBtn->click.set({this, &DownBarUICtrl::pressStart});
  addBetBtn->click.set([this] { changeBet(&BetInfo::AddBet); });
  decBetBtn->click.set([this] { changeBet(&BetInfo::DecBet); });
  maxBetBtn->click.set([this] { changeBet(&BetInfo::AddToMaxBet); });
  infoBtn->click.set([this] { OnInfoClick(); });
  fastModeToggle->changed.set([this](bool on) { OnFastClick(on); });
  autoSpinMenu->OnAutoSpinStatusChanged.set([this](bool on) {
    // Ending the automatic spins during the wait before the next one must cancel that press and
    // give the buttons back; Idle does both, as the count is already 0. The wait before a special
    // game cannot be cut off this way, since the stop button is hidden then.
    if (!on && m_delayedPress.running()) SetBtnsStatus(SlotStatus::Idle);
    OnAutoSpinClick(on);
  });
  // Keeps the spin and bet buttons off until somebody sets Idle; there is no bet yet for them to
  // change.
  SetBtnsStatus(SlotStatus::Spinning);
}

void DownBarUICtrl::pressSpin() {
  SetBtnsStatus(SlotStatus::Spinning);
  OnSpinClick();
}

void DownBarUICtrl::pressStop() {
  stopBtn->object().setActive(false);
  OnStopClick();
}

void DownBarUICtrl::pressStart() {
  enterFreeGameTip->setActive(false);
  startBtn->object().setActive(false);
  OnStartClick();
}

void DownBarUICtrl::InitBet(VyrnSlotGame::BetInfo bets) {
  SlotBetInfo = std::move(bets);
  showBet();
}

// Before InitBet there is no bet, and value() throws.
void DownBarUICtrl::changeBet(void (VyrnSlotGame::BetInfo::*step)()) {
  (SlotBetInfo.value().*step)();
  showBet();
  OnChangeBetClick();
}

void DownBarUICtrl::showBet() {
  betAndCostOrLineLabel->text = text::format("{0} x {1}", {SlotBetInfo->CurCost, SlotBetInfo->GetCurrentBet().LineBet});
  totalBetLabel->text = text::number(SlotBetInfo->GetCurrentBet().TotalBet);
}

void DownBarUICtrl::SetWin(double win, float secs) {
  const SlotGDK& game = SlotGDK::Instance();
  // An item award, like a special game, counts on from the number already shown.
  if (game.GetPlayMode() != QEB_GAME_EX::GamePlayMode::SpecialGame && !game.IsItemAward())
    winLabelAnim->SetNumberNow(0);
  SetWinWithoutResetToZero(win, secs);
}

void DownBarUICtrl::SetBtnsStatus(SlotStatus status) {
  using enum SlotStatus;
  const bool isAuto = IsDoingAutoSpin();
  // A press still waiting belongs to the status before, and must not fall into the new one.
  m_delayedPress.stop();
  for (const Ref<Button>& button : {spinBtn, addBetBtn, decBetBtn, maxBetBtn})
    button->interactable = status == Idle && !isAuto;
  skipBtn->object().setActive(status == Awarding);
  stopBtn->object().setActive(status == WaitForStop);
  startBtn->object().setActive(status == EnterFeverGame);
  startBtn->interactable = !isAuto;

  if (status == Spinning) finishWin();
  if (status == WaitForStop) winLabelAnim->SetNumberNow(0);
  // In fast mode the stop is pressed as soon as it is offered, which hides the button again.
  if (status == WaitForStop && fastModeToggle->on) pressStop();
  if (!isAuto || (status != Idle && status != EnterFeverGame)) return;
  autoSpinMenu->SetAutoSpinStopBtn(status == Idle);
  m_delayedPress = status == Idle ? start(afterTheWin(1, [this] { autoSpinMenu->DecAutoTimes(), pressSpin(); }))
                                  : start(afterTheWin(2.5, {this, &DownBarUICtrl::pressStart}));
}

// The time starts when the label has finished counting, so a long win puts the press off: a count
// of 3 seconds and a wait of 1 give about 4.
Routine DownBarUICtrl::afterTheWin(double secs, Callback<void()> press) {
  co_await until([this] { return winLabelAnim->IsFinishAnim(); });
  co_await seconds(secs);
  // Let go before the press: pressSpin goes through SetBtnsStatus, whose stop() would otherwise
  // hit this routine while it is still running.
  m_delayedPress = {};
  press();
}
