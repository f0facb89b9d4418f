#pragma once

#include "games/fish/brindor4/events/egg_ctrl.h"
#include "games/fish/brindor4/events/event_panel.h"
#include "games/fish/brindor4/events/puzzle_collection.h"
#include "games/fish/common/forts/fort_system.h"

namespace Brindor4::EggEvent {

// Shows the prize of a finished puzzle until the player touches the dark screen; that is possible after two seconds.
class ShowWinCtrl : public Component {
 public:
  void ShowWin(int32_t win, Callback<void()> onClose);
  void CleanShowWin();
  FIELDS(m_Window, _txtWin, _txtInfo, _goInfoCntr, _btnScreenClick)
  METHODS(CleanShowWin)

 private:
  Routine letClose();

  Ref<Object> m_Window, _goInfoCntr;
  Ref<Label> _txtWin, _txtInfo;
  Ref<Button> _btnScreenClick;
  Callback<void()> _closeCB;
  Run m_showing;
};

// All that the egg event shows: eggs on the sea, the puzzles' icon and window, the golden puzzle's prize, the reward.
// While a full puzzle is claimed and paid, the player's cannon rests.
class EggEventPanel : public Component {
 public:
  void Toggle(bool isOn);
  bool PanelOn() const { return m_isOn; }
  bool isReady() const { return m_picturesDue == 0; }  // the puzzles have their pictures
  bool isShowWin() const { return m_isShowWin; }
  bool hasEggs() const { return std::ranges::any_of(m_EggPool->object().below<EggCtrl>(), &isOut); }
  void CreateEggPopup(EventEggType, const Drop&);

  void SyncPuzzleView(bool isRecovery);  // claims the first full puzzle: the golden one before the others
  void ShowFinishReward(int32_t win, const PuzzleInfo& newPuzzleInfo);
  void CleanShowWin() { _showWinCtrl->CleanShowWin(); }
  void holdSeat(bool);  // it doesn't fire, and its credit waits for the prize

  void openPuzzle(int32_t type) { _puzzleCollectionCtrl->OpenPanel(EventItemType(type)); }
  FIELDS(m_EggPool, _puzzleIconCtrl, _puzzleCollectionCtrl, _showWinCtrl, m_BonusButton, m_Bonus, _eventInfoPanel,
         m_Network, m_Awards, m_Forts, m_Sound)
  METHODS(openPuzzle)

  const PuzzleIconCtrl& icon() const { return *_puzzleIconCtrl; }
  PuzzleCollectionCtrl& collection() const { return *_puzzleCollectionCtrl; }

 protected:
  void onStart() override;

 private:
  static bool isOut(const Ref<EggCtrl>& egg) { return egg->object().active(); }
  void loadPictures(Ref<PuzzleNameConfig>);
  Routine rewardByItself();
  void ShowWin();
  Routine payReward();

  Ref<fish::BD2Plus_Pool> m_EggPool;
  Ref<PuzzleIconCtrl> _puzzleIconCtrl;
  Ref<PuzzleCollectionCtrl> _puzzleCollectionCtrl;
  Ref<ShowWinCtrl> _showWinCtrl;
  Ref<Object> m_BonusButton;
  Ref<Label> m_Bonus;
  Ref<EventPanel> _eventInfoPanel;
  Ref<PuzzleNetwork> m_Network;
  Ref<UI::AwardPanel> m_Awards;
  Ref<fish::BD2Plus_FortSystem> m_Forts;
  Ref<fish::BD2Plus_SoundManager> m_Sound;
  Run m_waiting;  // for the player to take the reward
  int32_t m_win = 0;
  PuzzleInfo m_next;
  size_t m_picturesDue = 0;
  bool m_isOn = false, m_isShowWin = false;
};

}  // namespace Brindor4::EggEvent
