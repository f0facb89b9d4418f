#pragma once

#include "engine/engine.h"

class GameSoundMgr;
class Slot_Blasts;

// Three watches, of which the player opens one. Whichever it is, it shows the number that the server has drawn, which
// then flies to the rabbit and multiplies the wild there in the next round; the others show what it might have been.
class Pelmora_WatchButtonMgr : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<Slot_Blasts> Blasts;
  Ref<Object> m_Panel;               // the watches, and the words above them
  std::vector<Ref<Button>> m_Watch;  // closed
  std::vector<Ref<Label>> m_Number;  // of the open ones
  Ref<Label> m_TwPosNumber;          // the one that flies
  Ref<Object> m_Wild;                // that it multiplies
  Ref<Label> m_WildNumber;

  Routine ShowWatch(int32_t odds, int entry);  // until one is picked
  Routine WildNumberHide();                    // it leaves, if there is one
  void init();

  FIELDS(SndMgr, Blasts, m_Panel, sized(m_Watch, 3), sized(m_Number, 3), m_TwPosNumber, m_Wild, m_WildNumber)

 protected:
  void onStart() override;

 private:
  Routine PlayNumberMove(size_t picked, int32_t odds, int entry);
  void ShowNumber(size_t picked, int32_t odds);
  int m_picked = -1;
};
