/*
 * Fills the pieces of the daily wheel from data that DailyWheelSystem holds: slices with prizes
 * and locks, two side lists, and the icon with its progress bar. A slice is rebuilt whole by show,
 * and ieUnlock can open its lock later. Both lists go through showRows, which replaces the old
 * rows; the winners are requested first, while the history is read from what is already there. The
 * icon listens for new bet data and redraws itself from it.
 */
#include "lobby/features/dailywheel/wheel_parts.h"

#include <map>

#include "lobby/pages/page_parts.h"

REGISTER_COMPONENT(DailyWheel_WheelItemBase)
REGISTER_COMPONENT(DailyWheel_JPController)
REGISTER_COMPONENT(DailyWheel_HistoryController)
REGISTER_COMPONENT(DailyWheel_IconCtrl)

using EItemID = DailyWheelData::EItemID;

// A slice whose last prize is the jackpot is white, whatever colour it names. A name that the
// table lacks falls back to the index: Red at index 4, Blue at index 3.
static Color sliceColour(const DailyWheelData::WheelSliceInfo& slice, size_t index) {
  static const std::map<std::string, Color> kColours{
      {"Blue", {0.12f, 0.42f, 0.95f, 1}}, {"Red", {0.92f, 0.1f, 0.16f, 1}}, {"Cyan", {0.05f, 0.75f, 0.8f, 1}},
      {"Purple", {0.6f, 0.2f, 0.92f, 1}}, {"Yellow", {1, 0.66f, 0.08f, 1}}, {"Green", {0.16f, 0.72f, 0.24f, 1}},
      {"White", {1, 0.97f, 0.88f, 1}},    {"Gray", {0.55f, 0.55f, 0.6f, 1}}};
  if (!slice.itemList.empty() && slice.itemList.back().itemID == EItemID::Jackpot) return kColours.at("White");
  return kColours.at(kColours.contains(slice.color) ? slice.color : index % 2 == 0 ? "Red" : "Blue");
}

void DailyWheel_WheelItemBase::show(const DailyWheelData::WheelSliceInfo& slice, size_t index) {
  m_Bg->color = sliceColour(slice, index);
  destroyChildren(*m_Prize);
  for (const auto& prize : slice.itemList) addPrize(prize);
  SetLockStatus(slice.freezeDay, slice.status);
}

// A jackpot gets its marker whatever its quantity; another prize below 1 gets none. Five of a gift
// read "X5", 500 coins just "500".
void DailyWheel_WheelItemBase::addPrize(const DailyWheelData::WheelPrizeInfo& prize) {
  if (prize.itemID == EItemID::Jackpot) {
    addRow(*m_PrizeJackpot, *m_Prize);
  } else if (prize.qty >= 1) {
    const bool isCoin = prize.itemID == EItemID::Coin;
    addRow(isCoin ? *m_PrizeScore : *m_PrizeGift, *m_Prize).first<Label>()->text =
        (isCoin ? "" : "X") + std::to_string(prize.qty);
  }
}

void DailyWheel_WheelItemBase::SetLockStatus(int32_t freezeDay, const std::string& status) {
  const bool isLocked = status == "Disable";
  // An unknown status leaves the lock and its day as they were.
  if (!isLocked && status != "Enable" && status != "Enabling")
    return log::write(log::Warning, "無法辨識的item狀態:" + status);
  m_LockDays->text = DailyWheelData::dayText(freezeDay);
  for (Object* part : {m_LockDarkMask.get(), m_Locker.get(), &m_LockDays->object()}) part->setActive(isLocked);
}

Routine DailyWheel_WheelItemBase::ieUnlock() {
  m_Locker->setActive(false);
  m_UnLockAni->object().setActive(true);
  m_UnLockAni->play("Open");
  // The dark mask stays until the animator reaches its state "End", so GetLockStatus remains true
  // during the unlocking.
  co_await until([this] { return m_UnLockAni->state().name == "End"; });
  m_UnLockAni->object().setActive(false);
  SetLockStatus(1, "Enabling");
}

// --- the two lists

void DailyWheel_SideList::showRows(const std::vector<std::vector<std::string>>& rows) {
  destroyChildren(*m_view->content);
  for (const auto& texts : rows) {
    // Texts go to labels by position, so the row template needs at least as many labels as a row
    // has texts: three for the winners, four for the history.
    const auto labels = addRow(*m_ListPrefab, *m_view->content).below<Label>();
    for (size_t i = 0; i < texts.size(); ++i) labels[i]->text = texts[i];
  }
  m_view->place = {0, 1};
  m_Empty->setActive(rows.empty());
  m_ListObj->setActive(true);
}

void DailyWheel_JPController::ClickDailyWheelJP() {
  // Read before close hides the list. The routine starts after close, whose stopAll would end it.
  const bool wasShown = m_ListObj->activeSelf();
  m_ClickWinnerBoard = true;
  close();
  if (!wasShown) start(WinnerList());
}

void DailyWheel_JPController::ShowWinnerList() {
  if (!m_ClickWinnerBoard && !m_ListObj->activeSelf()) start(WinnerList());
}

void DailyWheel_JPController::close() {
  // Ends a request still on its way, too, so that its answer cannot open the list later. If the
  // list was not yet on show, the flag stays as it is and ShowWinnerList may try again.
  stopAll();
  if (m_ListObj->activeSelf()) m_ClickWinnerBoard = true;
  DailyWheel_SideList::close();
}

Routine DailyWheel_JPController::WinnerList() {
  constexpr double kShownByItself = 6;
  const Vyrn::Asked winners = Client->SendGetJPHistory();
  co_await winners;
  if (!winners.answered()) co_return tellFailure(winners);
  if (!Client->entering().displays("History")) co_return;
  std::vector<std::vector<std::string>> rows;
  for (const auto& one : Client->entering().JPhistoryList) rows.push_back({one.sUserName, one.sWinValue, one.sWinDate});
  showRows(rows);
  if (!rows.empty()) m_view->content->children().front()->find("Latest")->setActive(true);
  co_await seconds(kShownByItself);
  // A list opened by a click stays until it is closed.
  if (!m_ClickWinnerBoard) close();
}

void DailyWheel_HistoryController::ClickDailyWheelHistory() {
  if (m_ListObj->activeSelf()) return close();
  std::vector<std::vector<std::string>> rows;
  for (const auto& spin : Client->entering().HistoryList)
    rows.push_back({spin.sWinDate, spin.sWinValue, spin.sSpinDay, spin.sRemark});
  showRows(rows);
}

// --- the icon

void DailyWheel_IconCtrl::Init(Ref<DailyWheelSystem> system) {
  Client = system;
  Client->OnGetBetAmountDataEvent.add({this, &DailyWheel_IconCtrl::OnReceiveRefresh});
  OnReceiveRefresh();
}

void DailyWheel_IconCtrl::OnReceiveRefresh() {
  constexpr float kFilling = 0.5f, kBarWidth = 80, kBarStart = -54;
  const float percent = Client->entering().wheelInfo.betAmountPercent;
  const int grown = int(percent) - int(m_MissionProgress->fill * 100);
  // At 25 percent the light stands at 25 * 80 / 100 - 54 = -34, at 50 percent at -14.
  const Vec2 lightPlace{percent * kBarWidth / 100 + kBarStart, m_MoveLight->object().anchored().y};
  // The first data, a drop, or growth of less than a whole point sets the light in place without a
  // glide.
  if (std::exchange(isFirstIn, false) || grown < 1) {
    m_MoveLight->object().setAnchored(lightPlace);
    if (grown < 0) light(false);
  } else {
    m_MoveLight->color.a = 1;
    tween::moveAnchored(m_MoveLight->object(), lightPlace, kFilling);
  }
  // An earlier fill is stopped first, so that two do not pull at the same bar. The icon lights up
  // only once the bar has arrived at 100 percent.
  tween::killOn(m_MissionProgress);
  tween::fill(m_MissionProgress, percent / 100, kFilling).onDone({this, [this, percent] {
    if (percent >= 100) light(true);
  }});
}

void DailyWheel_IconCtrl::light(bool isFull) {
  if (isFull) m_MoveLight->color.a = 0;
  m_Light->setActive(isFull);
  m_RedDot->show(isFull);
}
