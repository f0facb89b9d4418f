#pragma once

#include "games/fish/brindor4/events/puzzle_picture.h"

namespace Brindor4::EggEvent {

// The window that shows one puzzle at a time.
class PuzzleCollectionCtrl : public Component {
 public:
  // onFinished: the puzzle is complete, shines, and only its reward is left to take.
  void OpenPanel(EventItemType, Callback<void()> onFinished = {});
  void Toggle(bool isOn);
  std::optional<EventItemType> shown() const { return _intNowPanel; }  // none while it is closed
  void SetRewardBtnListener(Callback<void()> onReward) { _cbOnGetRewardBtn = std::move(onReward); }
  void ToggleRewardBtn(bool isOn);
  void showNewPieces();  // of the puzzle that is shown
  void SyncPuzzleFace(EventItemType, const puzzleGetInfo&, bool isRecovery);
  // Outside of recovery the number only falls here: it grows with the pieces that come.
  void SyncPuzzleCount(EventItemType, int32_t count, bool isRecovery);
  void ChangePuzzleImage(EventItemType type, Ref<Picture> picture) { pictureOf(type).ChangePuzzleImage(picture); }

  void Close() { Toggle(false); }
  void onLeftBtn() { page(-1); }
  void onRightBtn() { page(1); }
  void onShowReward();
  FIELDS(m_Window, _btnClose, _btnRight, _btnLeft, _btnEvent, _btnReward, m_Titles, _txtBonus, _txtEventTime,
         _txtPuzzleCount, _txtInfo, _txtTip, _goTipHand, m_Puzzles, m_Network)
  METHODS(Close, onLeftBtn, onRightBtn, onShowReward)

 protected:
  void onStart() override;

 private:
  UIPuzzle& pictureOf(EventItemType type) const { return *m_Puzzles.at(size_t(type)); }
  void page(int32_t by);
  void setPuzzleCount(int32_t count);

  Ref<Object> m_Window, _goTipHand;
  Ref<Button> _btnClose, _btnRight, _btnLeft, _btnEvent, _btnReward;
  std::array<Ref<Object>, kPuzzles> m_Titles;
  Ref<Label> _txtBonus, _txtEventTime, _txtPuzzleCount, _txtInfo, _txtTip;
  std::array<Ref<UIPuzzle>, kPuzzles> m_Puzzles;
  Ref<PuzzleNetwork> m_Network;
  Callback<void()> _cbOnGetRewardBtn;
  std::optional<EventItemType> _intNowPanel;
  int32_t _iPuzzleCount = 0;
};

}  // namespace Brindor4::EggEvent
