#pragma once

#include "engine/engine.h"
#include "games/slots/dunmoss/rules/grid.h"

namespace Dunmoss {

class JQ_OddsTableView;
class JQ_ShowMgr;
class JQ_SoundMgr;
class JQ_WheelMgr;

// The wheel of the free games. It comes to rest where the server wants it, ticking past its pegs, and then what it
// shows flies to where it counts: a number into the top bar, a factor to the odds, symbols onto the cells.
class JQ_WheelOfFortunHnd : public Component {
 public:
  Ref<JQ_WheelMgr> Reels;
  Ref<JQ_ShowMgr> Shows;
  Ref<JQ_SoundMgr> SndMgr;
  Ref<JQ_OddsTableView> OddsTable;
  Ref<Object> m_TransWheel, TimesWheel, FreeWheel;  // what turns, and its two faces
  Ref<Object> m_pointer, m_light;                   // the light lies over the field that has won, and turns along
  Ref<Object> WaldFire;                             // around the wheel
  std::vector<Ref<Object>> Trs_ShowMove;            // two symbols that fly
  Ref<Object> Trs_ShowNumMove;                      // a number that flies
  Ref<Object> m_TotalNum, m_OddsPlace;              // where it goes
  int32_t miniLeastAngle = 1080, perSecondAngle = 400;
  float showFrameDelayTime = 1;

  void showFace(bool isPrizes);
  void SetBigWheel(int32_t prize);  // at once
  Routine StartSpin(bool isPrizes, int32_t value);
  Routine flyTotal(int32_t times);
  Routine flyMultiple(int32_t factor);
  Routine flySymbols(std::vector<int> cells, uint8_t symbol);
  void DisableMultiEffect(int32_t lineBet);  // the odds are the usual ones again
  void DisableFreeSymbol(int cell);          // that has flown there
  void Clear();

  FIELDS(Reels, Shows, SndMgr, OddsTable, m_TransWheel, TimesWheel, FreeWheel, m_pointer, m_light, WaldFire,
         Trs_ShowMove, Trs_ShowNumMove, m_TotalNum, m_OddsPlace, miniLeastAngle, perSecondAngle, showFrameDelayTime)

 protected:
  void onCreate() override;

 private:
  void turnTo(float angle);
  void passPegs(float from, float to);
  void depart(Ref<Object>);
  Routine fly(Ref<Object>, Vec3 worldPlace, float largest);

  float m_angle = 0;
  int m_iSoundIndex = 0;
  bool m_isMultiplied = false;
  std::vector<int> m_covered;  // the cells on which symbols have landed, by flyer
};

}  // namespace Dunmoss
