#pragma once

#include "games/arcade/common/lamp_ring/panel/history_hnd.h"
#include "games/arcade/common/lamp_ring/panel/running_light.h"
#include "games/arcade/common/lamp_ring/quest/light_hnd.h"

namespace lamp_ring {

// The sign that goes from banker to tie to player with each step of the light.
class BaccaratHnd : public Component {
 public:
  Ref<Emblems> emblems;
  Ref<Image> m_spt;

  void clear();
  void runUpdate();
  void stopUpdate(int outcome);
  FIELDS(emblems, m_spt)

 private:
  int m_iIndex = 0;
};

// The ring of lamps, and a light with a fading tail that runs round it. The server's positions count the lamps with a
// prize; an index counts the doors too.
class MerryLightHnd : public RunningLight {
 public:
  std::vector<Ref<LightHnd>> m_vecLightHnd;
  std::vector<int> m_vecDoorIndex;  // rising
  Ref<BaccaratHnd> m_BaccaratHnd;

  int getRealLightIndex(int position) const;
  LightHnd& lampAt(int position) const { return *m_vecLightHnd.at(size_t(getRealLightIndex(position))); }
  void init();  // all lit, and at rest
  void showPreResult(const HistoryItem&);
  void showResult(int position);  // and all others dark

  void StartSpin(int position);
  void runOn(int index) { begin(index, false); }  // from a door, which stays lit
  Routine StopSpin(int index, int baccarat);      // until it stands
  Routine flash(int position, int flashTurn, float waitFlashTime);
  Routine awardRun(int from, int to);  // the lamps that have won stay lit
  FIELDS_ON(RunningLight, m_vecLightHnd, m_vecDoorIndex, m_BaccaratHnd)

 protected:
  void onStart() override { init(); }
  void onStep(int head) override;
  void onSlowing() override;

 private:
  void setAll(float level);
  void begin(int index, bool isAward);
  void showLight(int head);

  int m_iCurrTailLen = 1, m_iBaccaratID = SYMBOL_BACCARAT_NONE;  // the sign of the next slow step
};

}  // namespace lamp_ring
