/*
 * Runs the wheel's screen: opening, sliding, spinning and handing over the reward. Events from
 * DailyWheelSystem redraw it, while the longer actions are routines that hold m_bLockAllBtn, so
 * that news and taps can't disturb an animation. A spin goes from request to turning, to the
 * reward panel and to the claim, and ends by asking for fresh news. Init has to run before the
 * rest, as the handlers work through Client.
 */
#include "lobby/features/dailywheel/wheel_controller.h"

#include <algorithm>

#include "app/config/refusal.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(DailyWheel_WheelController)

static constexpr Vec3 kWheelCentre{-236, -79, 0};

static std::string wheelText(const std::string& key) {
  return LocalizationSystem::GetLocalizedValue("id_DailyWheel_" + key);
}

void DailyWheel_WheelController::Init(Ref<DailyWheelSystem> system) {
  Client = system;
  m_iNowWheelType = Client->GetEnterWheelType();
  m_JpCtrl->Init(Client);
  m_HistoryCtrl->Init(Client);
  m_JPAmount->SetTargetNumberNow(0);
  m_JPAmount->SetRollingTime(2);
  Client->OnGetInfoEvent.add({this, &DailyWheel_WheelController::OnReceiveGetInfo});
  Client->OnGetWheelEvent.add({this, &DailyWheel_WheelController::OnReceiveGetWheel});
  Client->OnGetJpDataEvent.add({this, &DailyWheel_WheelController::OnReceiveJpData});
  Client->OnGetBetAmountDataEvent.add({this, &DailyWheel_WheelController::OnReceiveRefreshData});
}

// --- news from the platform

void DailyWheel_WheelController::OnReceiveGetInfo(bool changed) {
  // The mark is cleared by the first reply, so replies to the launcher's timer do not ask for the
  // wheels here.
  if (std::exchange(m_bIconClick, false) && !changed) Client->SendGetWheel();  // a change: the launcher asks
}

void DailyWheel_WheelController::OnReceiveGetWheel() {
  // Slides and spins refresh the view themselves. close() leaves the lock on, so late news does
  // not reopen a closed screen.
  if (m_bLockAllBtn) return;
  if (!m_DailyWheelRootObj->activeSelf())
    start(OpenDailyWheelUI());
  else if (m_iNowWheelType != Client->GetEnterWheelType())
    OnRightArrow();
  else
    refreshWheel();
}

void DailyWheel_WheelController::OnReceiveJpData() {
  if (!m_bLockAllBtn && m_DailyWheelRootObj->activeSelf()) m_JPAmount->SetTargetNumber(double(shown().jpShowValue));
}

void DailyWheel_WheelController::OnReceiveRefreshData() {
  if (m_bLockAllBtn) return;
  RefreshMissionProgress();
  m_SpinBtn->interactable = shown().wheelInfo.betAmountPercent >= 100;
}

void DailyWheel_WheelController::ErrorMsg(Vyrn::ResultStatus status, std::string cmdName) {
  // Here the screen closes through the message's handler. A failed GET_INFO is told if a tap on
  // the icon waits for it; failures of the timed requests pass without a message.
  if (cmdName == "GET_WHEEL") {
    TopViewModel::Tell(refusalText(status), {this, &DailyWheel_WheelController::close});
  } else if (cmdName == "GET_INFO" && m_bIconClick) {
    close();
    TopViewModel::Tell(refusalText(status));
  }
}

// --- opening, closing, sliding

void DailyWheel_WheelController::lock(bool is) {
  m_bLockAllBtn = is;
  m_OtherIconObj->touchable = !is;
  if (!is) return;
  m_JpCtrl->close();
  m_HistoryCtrl->close();
}

void DailyWheel_WheelController::OnOpenDailyWheelUI() {
  if (m_DailyWheelRootObj->activeSelf()) return;
  playEffect(iconClick);
  // close() left the lock on; without this, OnReceiveGetWheel would ignore the news that is to
  // open the screen.
  lock(false);
  m_bIconClick = shown().wheelInfo.betAmountPercent >= 100;  // then it opens with the answers
  if (m_bIconClick)
    Client->SendGetInfo();
  else
    start(OpenDailyWheelUI());
}

Routine DailyWheel_WheelController::OpenDailyWheelUI() {
  lock(true);
  m_OtherIconObj->object().setActive(false);
  object().setIndex(-1);
  m_DailyWheelRootObj->setActive(true);
  showEnteringWheel();
  m_DailyWheelTransform->setPos(kWheelCentre);
  playEffect(wheelExtend);
  co_await playWheel("in");
  m_OtherIconObj->object().setActive(true);
  lock(false);
  m_JpCtrl->ShowWinnerList();
}

size_t DailyWheel_WheelController::kindShown() const {
  // None and BASIC give 0, FANCY 1, LUXURY 2; with three rims ROYAL is held at 2 as well. The
  // result also indexes kKinds, so m_rims must not have more than its three entries.
  return std::clamp<size_t>(size_t(m_iNowWheelType), 1, m_rims.size()) - 1;
}

Wait DailyWheel_WheelController::playWheel(const std::string& motion) {
  static const char* const kKinds[] = {"Copper_", "Silver_", "Gold_"};
  const std::string state = kKinds[kindShown()] + motion;
  m_WheelAnimator->play(state);
  m_WheelAnimator->step(0);
  return seconds(m_WheelAnimator->lengthOf(state));
}

void DailyWheel_WheelController::OnCloseDailyWheelUI() {
  if (!m_bLockAllBtn) close();
}

void DailyWheel_WheelController::close() {
  // Routines are ended and tweens killed, so that neither goes on changing a screen that is
  // closed.
  stopAll();
  lock(true);
  m_bIconClick = false;
  tween::killOn(m_WheelObj);
  tween::killOn(m_DailyWheelTransform);
  m_Reward->setActive(false);
  m_DailyWheelRootObj->setActive(false);
}

void DailyWheel_WheelController::closeAndReload() {
  close();
  // The screen is locked by now, so the reply renews the data without opening it.
  Client->SendGetWheel();
}

void DailyWheel_WheelController::slide(float way) {
  if (!m_bLockAllBtn) start(ieArrow(way));
}

// The wheel that comes in is always the entering one, so mostly the one that has left.
Routine DailyWheel_WheelController::ieArrow(float way) {
  constexpr float kMoveWheelTime = 0.7f, kBeyondTheEdge = 350;
  // With a width of 1280 and way 1 this is 640 + 350 = 990: the wheel leaves on that side and
  // comes in again from -990.
  const float outside = way * (m_DailyWheelRootObj->size().x / 2 + kBeyondTheEdge);
  lock(true);
  m_OtherIconObj->object().setActive(false);
  co_await playWheel("out");
  co_await tween::move(m_DailyWheelTransform, {outside, kWheelCentre.y, 0}, kMoveWheelTime).ease(Ease::Linear);

  m_DailyWheelTransform->setPos({-outside, kWheelCentre.y, 0});
  // Swapped while the wheel is out of view, between the two moves.
  showEnteringWheel();
  playWheel("in_0");
  co_await tween::move(m_DailyWheelTransform, kWheelCentre, kMoveWheelTime).ease(Ease::OutQuad);
  playEffect(wheelExtend);
  co_await playWheel("in");
  m_OtherIconObj->object().setActive(true);
  lock(false);
}

// --- what is shown

void DailyWheel_WheelController::showEnteringWheel() {
  // Has to come first, since kindShown() chooses rim and title by it.
  m_iNowWheelType = Client->GetEnterWheelType();
  m_rim->picture = m_rims[kindShown()];
  ChangeWheelName(kindShown());
  m_WheelObj->setAngles({});
  m_JPAmount->SetTargetNumberNow(double(shown().jpShowValue));
  refreshWheel();
}

void DailyWheel_WheelController::ChangeWheelName(size_t kind) {
  imgWheelName->picture = m_titles[kind];
  imgWheelName->nativeSize();
  imgWheelName->object().setScale(kind == 0 ? Vec3{1, 1, 1} : Vec3{0.9f, 0.9f, 1});
}

void DailyWheel_WheelController::refreshWheel() {
  const DailyWheelData::WheelInfo& info = shown().wheelInfo;
  m_SpinBtn->interactable = info.status == "UNLOCK";
  // Items beyond the platform's slices get an empty gray one: if a single slice was sent, that is
  // each item from index 1 on.
  for (size_t i = 0; i < listWheelItem.size(); ++i)
    listWheelItem[i]->show(
        i < info.sliceInfo.size() ? info.sliceInfo[i] : DailyWheelData::WheelSliceInfo{{}, 0, "Enable", "Gray"}, i);
  m_SpinDay->text = DailyWheelData::dayText(info.spinDays);
  RefreshMissionProgress();
}

void DailyWheel_WheelController::RefreshMissionProgress() {
  const float percent = shown().wheelInfo.betAmountPercent;
  m_Mission->text = text::format(wheelText("DailyBet"), {shown().cost}) + " " + wheelText("CanSpin");
  m_BetAmountPercent->text = std::to_string(int(percent)) + "%";
  // A fill still under way is dropped, so that two do not pull at the same bar. The light waits
  // for the bar to arrive.
  tween::killOn(m_BetAmountBar);
  tween::fill(m_BetAmountBar, percent / 100, 0.5f).onDone({this, [this, percent] {
    m_Light->setActive(percent >= 100);
  }});
}

// --- a spin

void DailyWheel_WheelController::OnSpinButton() {
  if (!m_bLockAllBtn && Client->GetSpinCountEnable()) start(spin());
}

// A slice is due on the first spin of the day, while spinCount is 0, if its item exists and is
// still locked; otherwise the result is null.
Ref<DailyWheel_WheelItemBase> DailyWheel_WheelController::nextToUnlock() const {
  const auto next = size_t(shown().wheelInfo.nextUnlockNum);
  const bool isDue = shown().spinCount == 0 && next < listWheelItem.size() && listWheelItem[next]->GetLockStatus();
  return isDue ? listWheelItem[next] : nullptr;
}

Routine DailyWheel_WheelController::spin() {
  lock(true);
  m_SpinBtn->interactable = false;
  playEffect(click);
  // Kept to recognise a spin whose reply was lost: if this is 0 and the news says 1, the wheel did
  // turn.
  const int32_t spins = shown().spinCount;
  const Vyrn::Asked spun = Client->SendSpinWheel(m_iNowWheelType);
  co_await spun;
  if (!spun.answered()) {  // it may have turned all the same
    const Vyrn::Asked news = Client->AskForWheels(false);
    co_await news;
    if (!news.answered()) {  // ErrorMsg tells
      // Neither reply came, so the prize can't be shown; what the platform still holds is claimed
      // at once.
      Client->SendGetReward();
      co_return;
    }
  }
  const bool hasTurned = !spun.answered() && shown().spinCount > spins;
  // Either refused, or lost without having turned. The lock stays on until the handler closes the
  // screen.
  if (!spun.accepted() && !hasTurned) co_return tellFailure(spun, {this, &DailyWheel_WheelController::closeAndReload});
  if (hasTurned) shown().takeLastSpin();
  co_await showSpin();
  // Unlocked before asking, because OnReceiveGetWheel drops news while the lock is on.
  lock(false);
  Client->SendGetWheel();
}

Routine DailyWheel_WheelController::showSpin() {
  // A copy, since replies may replace the wheel's data during the animations.
  const DailyWheelData::WheelInfo info = shown().wheelInfo;
  const Ref<DailyWheel_WheelItemBase> unlocks = nextToUnlock();
  shown().setBetAmount(0);
  m_Light->setActive(false);
  RefreshMissionProgress();
  if (unlocks) m_SpinDay->text = DailyWheelData::dayText(info.spinDays + 1);

  // The slice must exist in the data and on the screen. A negative winNum fails too, as size_t
  // makes it huge.
  if (size_t(info.winNum) < std::min(info.sliceInfo.size(), listWheelItem.size())) {
    co_await TurnWheel(info.winNum);
    co_await ieSpinFinish(info.sliceInfo[size_t(info.winNum)]);
  } else {
    Client->SendGetReward();  // it can't be shown, but it is paid
  }
  m_JPAmount->SetTargetNumber(double(shown().jpShowValue));
  co_await seconds(1);
  if (unlocks) co_await unlocks->ieUnlock();
}

Routine DailyWheel_WheelController::TurnWheel(int32_t slice) {
  // Ten full circles backwards plus 30 degrees a slice: slice 5 ends at 150 - 3600 = -3450, which
  // looks like 150.
  constexpr float kFullCircles = 10, kSector = 30;
  playWheel("Click");
  playEffect(wheelRotate);
  co_await tween::turn(m_WheelObj, {0, 0, kSector * float(slice) - kFullCircles * 360}, m_turnTime)
      .ease(Ease::OutCubic);
}

Routine DailyWheel_WheelController::ieSpinFinish(DailyWheelData::WheelSliceInfo slice) {
  int64_t coins = 0, jackpot = 0;
  for (const auto& prize : slice.itemList) {
    // Coins add up, so 300 and 200 show 500; for the jackpot jpWinValue is used instead of qty.
    if (prize.itemID == DailyWheelData::EItemID::Coin) coins += prize.qty;
    if (prize.itemID == DailyWheelData::EItemID::Jackpot) jackpot = shown().jpWinValue;
  }
  // "Enabling" still counts as locked here. An open slice without coins or jackpot, such as one
  // with gems alone, shows NoWin.
  if (slice.status != "Enable" || (coins <= 0 && jackpot <= 0)) {
    co_await present(m_NoWinMsg, wheelText(slice.status != "Enable" ? "Unfortunately_its_lock" : "NoWin"));
    co_return;
  }
  playEffect(wheelWin);
  Sequence().then(tween::fade(m_WinShine, 1, 0.4f)).then(tween::fade(m_WinShine, 0, 0.6f));
  co_await seconds(1);
  co_await playWheel("Bet_FX_trail");
  playEffect(popWin);
  playEffect(jackpot > 0 ? jpWin : youWin);
  // The jackpot goes before coins: if a slice holds both, its amount alone is shown.
  co_await present(jackpot > 0 ? m_WinJP : m_WinCoin, std::to_string(jackpot > 0 ? jackpot : coins));
}

Routine DailyWheel_WheelController::present(Ref<Label> label, std::string words) {
  const Ref<Object> panel = label->object().parent();
  // The label's parent is the panel and needs a Collect child; without a CoinEffect under that,
  // the coin effect is skipped.
  const Ref<Object> button = panel->find("Collect"), coins = button->find("CoinEffect");
  label->text = words;
  for (const Ref<Label>& one : {m_WinJP, m_WinCoin, m_NoWinMsg}) one->object().parent()->setActive(one == label);
  if (coins) coins->setActive(false);
  m_LeaveBtn->setActive(false);
  m_Reward->setActive(true);
  panel->setScale({0, 0, 1});
  co_await tween::scale(panel, {1, 1, 1}, 0.35f).ease(Ease::OutBack);

  // Comes back once the claim is accepted or there is nothing to claim, so the coin effect can't
  // run ahead of it.
  co_await collect(button->get<Button>());
  if (coins) {
    coins->setActive(true);
    playEffect(claim);
    co_await seconds(1.2);
    playEffect(click);
  }
  co_await tween::scale(panel, {0, 0, 1}, 0.25f).ease(Ease::InBack);
  m_Reward->setActive(false);
}

// Ends when the reward is the player's. After a failure the player tries again, or the screen closes.
Routine DailyWheel_WheelController::collect(Ref<Button> button) {
  for (;;) {
    button->interactable = true;
    // Cleared before the wait, so a tap from an earlier round does not count.
    m_wantsReward = false;
    co_await until([this] { return m_wantsReward; });
    button->interactable = false;
    if (shown().RewardId == "None") co_return;
    const std::string rid = shown().RewardId;
    // Without an id, the list of open rewards is asked for and all that it names is claimed.
    Vyrn::Asked taken = rid.empty() ? Client->SendGetReward() : Client->SendTakeReward(rid);
    co_await taken;
    if (!taken.answered() && !rid.empty()) {  // it may have been paid: only what is left is taken
      askIfLost(taken);
      // The id is not sent again; ReceiveGetReward claims what the platform still lists.
      taken = Client->SendGetReward();
      co_await taken;
    }
    if (taken.accepted()) co_return;
    m_LeaveBtn->setActive(true);
    // The message is not awaited. After a refusal the loop enables the button for another try;
    // without an answer the handler closes the screen and reloads.
    tellFailure(taken, {this, [this, taken] {
      if (!taken.answered()) closeAndReload();
    }});
  }
}
