#pragma once

#include "engine/engine.h"
#include "games/slots/veltora/rules/listen.h"

class FeverWins;
class JQ_GodBarGroupCtrl;
class JQ_SingleListenSpinCtrl;
class Veltora_MainGame;

// The listen game: each element that has landed gets a spin of its own three reels. `play` in the source reads from top
// to bottom.
class Veltora_ListenGame : public Component {
 public:
  Ref<Veltora_MainGame> Round;
  Ref<FeverWins> Results;
  Ref<JQ_GodBarGroupCtrl> GodBar;
  std::vector<Ref<JQ_SingleListenSpinCtrl>> m_SingleListenSpinCtrl;  // by element, as the next
  std::vector<Ref<Object>> m_ElementBarGroup;  // each with "Ball 1" to "Ball 3", and "Now" in them
  Ref<Object> m_goMask, m_EntryListen, m_ListenAgain;

  Routine play(bool isRecovered);
  void showElements();  // of the face: they cheer, and all else is dark
  void reset();

  FIELDS(Round, Results, GodBar, m_SingleListenSpinCtrl, m_ElementBarGroup, m_goMask, m_EntryListen, m_ListenAgain)

 private:
  Routine enter(bool isRecovered);
  Routine spin(bool isRecovered);
  void showBars(int element, int ball);  // below 0: all shine

  std::array<int, veltora::kElements> m_InitListenTimes{};
};
