#pragma once

#include "engine/engine.h"
#include "games/slots/bexalt/rules/define.h"
#include "games/slots/common/reels/reel_set.h"
#include "games/slots/common/reels/result_reel_ctrl.h"

class GameSoundMgr;

// Bexalt's wins: a spark runs along each line, from one end through the middle to the other. Then all lines stand, and
// their symbols move.
class Bexalt_LineShow : public Component {
 public:
  Ref<ReelSet> WheelMgr;
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Slot_ResultReelCtrl>> m_vecCell;
  std::vector<Ref<Image>> m_vecSpoke;  // from the middle to each wheel of the ring
  Ref<Object> m_goSpark;
  Ref<Object> m_goCentre;         // the light of a wild or a sun in the middle
  std::vector<Color> m_vecColor;  // of the spokes, by line
  float m_fRunTime = 0.25f;       // of the spark to the middle, and again from there

  Event<int32_t /*position*/> next;  // in the list of lines: its spark runs

  Routine run(std::vector<int32_t> lines, bool isFullBoard);  // such a board has no spark, and its lines don't stay
  void ShowSymbolEffect(int wheel);
  void HideAllLineEffect();
  void dim(int wheel);            // its effect is over
  void hush() { m_call.stop(); }  // the animals move on in silence

  FIELDS(WheelMgr, SndMgr, sized(m_vecCell, Bexalt_Define::kWheels), sized(m_vecSpoke, Bexalt_Define::kCentre),
         m_goSpark, m_goCentre, sized(m_vecColor, Bexalt_Define::kLines), m_fRunTime)

 protected:
  void onStart() override { HideAllLineEffect(); }

 private:
  Routine runSpark(size_t line);
  void draw(size_t line);
  void hideLines();
  void cheer(const std::vector<int32_t>& lines);
  Routine call(int animal);

  Run m_call;
};
