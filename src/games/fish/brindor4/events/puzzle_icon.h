#pragma once

#include "games/fish/brindor4/events/puzzle_network.h"

namespace Brindor4::EggEvent {

// The button that folds out a list of the puzzles, each with the number of its pieces. A piece that lands there opens
// the list for a while, unless the player holds it open; a red dot then tells of it.
class PuzzleIconCtrl : public Component {
 public:
  struct PuzzleIcon {
    Ref<Object> Btn;
    Ref<Label> txtCount;
    Ref<Object> AnimEffect;    // around one that has just grown
    Ref<TurnTween> m_Swaying;  // while nothing happens
    int32_t iCount = 0;
    FIELDS(Btn, txtCount, AnimEffect, m_Swaying)
  };

  void Open(bool bOpen, bool bFast);
  void Toggle(bool isOn) { object().setActive(isOn); }
  Ref<Object> GetPuzzlePos(EventItemType) const;
  int32_t GetPuzzleCount(EventItemType type) const { return m_Icons.at(size_t(type)).iCount; }
  void SetPuzzleCount(EventItemType, int32_t count);  // a piece has landed: it grows by one at most
  void SyncPuzzleCount(EventItemType, int32_t count);
  void onPuzzleClick();
  FIELDS(m_List, _imgRedPoint, m_Icons, m_Network)
  METHODS(onPuzzleClick)

 private:
  Routine foldIn();

  Ref<Panel> m_List;
  Ref<Object> _imgRedPoint;
  std::vector<PuzzleIcon> m_Icons;  // by type
  Ref<PuzzleNetwork> m_Network;
  Run m_folding;
  bool m_isOpen = false, _bDefultOpen = false;  // the second one: the player has opened it
};

}  // namespace Brindor4::EggEvent
