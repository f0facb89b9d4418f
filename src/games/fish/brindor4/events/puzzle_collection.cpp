/*
 * Drives the puzzle window: opening picks the panel, fills in texts and buttons, then plays either
 * the shine of a complete puzzle or the pieces that wait in the network data. _intNowPanel tells
 * which puzzle is shown and is empty after Toggle(false), so a late count can't touch a closed
 * window. Paging opens the window again for the neighbouring puzzle. The number shown is read from
 * the picture, then corrected by what the server tells.
 */
#include "games/fish/brindor4/events/puzzle_collection.h"

#include "app/config/common_string_table.h"

REGISTER_COMPONENT(Brindor4::EggEvent::PuzzleCollectionCtrl)

namespace Brindor4::EggEvent {

using plexaslib::CommonStringTable;

void PuzzleCollectionCtrl::onStart() {
  _txtInfo->text = CommonStringTable::GetMsg(CommonStringTable::BD4_PUZZLE_COLLECTION_INFO);
  _txtTip->text = CommonStringTable::GetMsg(CommonStringTable::BD4_PUZZLE_COLLECTION_TIP);
}

void PuzzleCollectionCtrl::OpenPanel(EventItemType type, Callback<void()> onFinished) {
  // With a callback the window is locked: close, event and both paging buttons stay off until it
  // is opened again without one.
  const bool isFinished = bool(onFinished);
  _intNowPanel = type;
  _btnClose->interactable = _btnEvent->interactable = !isFinished;
  _btnLeft->interactable = !isFinished && type != EventItemType::Copper;
  _btnRight->interactable = !isFinished && type != EventItemType::Golden;
  const PuzzleInfoAck& told = m_Network->data.ServerPuzzleInfo();
  _txtEventTime->text = CommonStringTable::GetMsg(CommonStringTable::BD4_PUZZLE_EVENT_TIME) + told.m_sShowBeginTime +
                        " - " + told.m_sShowEndTime;
  _txtBonus->text = std::to_string(m_Network->data.GetPuzzleBonus(type));
  m_Window->setActive(true);
  for (size_t i = 0; i < kPuzzles; ++i) {
    m_Titles[i]->setActive(i == size_t(type));
    m_Puzzles[i]->Toggle(i == size_t(type));
  }
  // The waiting pieces are dropped here because all of the picture shines at once. Otherwise
  // showNewPieces below would start them again and replace the callback that has just been set.
  if (isFinished) {
    pictureOf(type).ShowCompeleteEffect(std::move(onFinished));
    m_Network->data.ClearPuzzleGet(type);
  }
  // Needed here as well, since showNewPieces returns early when nothing waits.
  setPuzzleCount(pictureOf(type).GetGottonCount());
  showNewPieces();
}

void PuzzleCollectionCtrl::Toggle(bool isOn) {
  if (!isOn) {
    _intNowPanel.reset();
    for (const Ref<UIPuzzle>& puzzle : m_Puzzles) puzzle->Toggle(false);
  }
  m_Window->setActive(isOn);
}

void PuzzleCollectionCtrl::page(int32_t by) {
  // Clamped, so a step of -1 from puzzle 0 gives -1, then 0, and opens the same puzzle again.
  if (_intNowPanel) OpenPanel(EventItemType(std::clamp(int32_t(*_intNowPanel) + by, 0, int32_t(kPuzzles) - 1)));
}

void PuzzleCollectionCtrl::onShowReward() {
  // Called through a copy, so the listener may set another one while it runs.
  if (const Callback<void()> onReward = _cbOnGetRewardBtn; onReward) onReward();
}

void PuzzleCollectionCtrl::ToggleRewardBtn(bool isOn) {
  _btnReward->interactable = isOn;
  _goTipHand->setActive(isOn);
}

void PuzzleCollectionCtrl::showNewPieces() {
  const puzzleGetInfo* fresh = _intNowPanel ? m_Network->data.getNewPieces(*_intNowPanel) : nullptr;
  if (!fresh || fresh->getCount == 0) return;
  // The picture reads the pieces before they are cleared from the data that they came from. Once
  // they rest, the server is asked again.
  pictureOf(*_intNowPanel).ShowPuzzleFace(*fresh, {m_Network.get(), &PuzzleNetwork::Send_PuzzleInfo_Req});
  m_Network->data.ClearPuzzleGet(*_intNowPanel);
  setPuzzleCount(pictureOf(*_intNowPanel).GetGottonCount());
}

void PuzzleCollectionCtrl::SyncPuzzleFace(EventItemType type, const puzzleGetInfo& told, bool isRecovery) {
  pictureOf(type).SyncPuzzleFace(told, type, isRecovery);
}

void PuzzleCollectionCtrl::SyncPuzzleCount(EventItemType type, int32_t count, bool isRecovery) {
  // With 5 shown, a told 3 is taken over, but a told 7 waits until its pieces are shown; recovery
  // takes either.
  if (_intNowPanel == type && (isRecovery || _iPuzzleCount >= count)) setPuzzleCount(count);
}

void PuzzleCollectionCtrl::setPuzzleCount(int32_t count) {
  _iPuzzleCount = count;
  _txtPuzzleCount->text = std::to_string(count);
}

}  // namespace Brindor4::EggEvent
