#pragma once

#include "games/fish/brindor4/events/egg_sounds.h"
#include "games/fish/brindor4/events/puzzle_icon.h"
#include "games/fish/brindor4/ui/award_panel.h"

namespace Brindor4::EggEvent {

struct Drop {
  EventItemType type = EventItemType::None;
  int32_t value = 0;  // credits, or the number of the piece
  int32_t player = 0;
  Vec2 at;  // on the field
};

// An egg on the sea. It breaks open, and gives its player coins or a piece of a puzzle.
class EggCtrl : public Component {
 public:
  void hatch(const Drop& drop) { start(breakOpen(drop)); }
  FIELDS(m_Lid, m_Shell, m_Items, m_Value, m_iconCtrl, m_Network, m_Awards, m_UISystem, m_Coordinates, m_Sound)

 private:
  Routine breakOpen(Drop);
  Routine payCoins(Drop);
  Routine bringPiece(Drop);
  void reset(const Drop&);
  bool isLocal(const Drop& drop) const { return drop.player == m_UISystem->ownSeat(); }
  void play(const Drop&, EggSound ofCoins) const;

  Ref<Object> m_Lid, m_Shell, m_Items;
  Ref<Label> m_Value;
  Ref<PuzzleIconCtrl> m_iconCtrl;
  Ref<PuzzleNetwork> m_Network;
  Ref<UI::AwardPanel> m_Awards;
  Ref<fish::BD2Plus_UISystem> m_UISystem;
  Ref<fish::BD2Plus_Coordinates> m_Coordinates;
  Ref<fish::BD2Plus_SoundManager> m_Sound;
};

}  // namespace Brindor4::EggEvent
