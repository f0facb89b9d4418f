#pragma once

#include "engine/engine.h"

namespace lamp_ring {

// A strip of three cells, on its own object, that runs down behind a window of one cell. It moves by fixed distances
// on a fixed tick. Told to stop, it takes the symbol in between two others, slows down onto it and shakes.
class ReelCtrl : public Component {
 public:
  enum Status : uint8_t { NONE, START, LOOP, STOPPING, END };

  std::vector<Ref<Image>> m_vecSptReel;    // from the lowest up, a cell apart
  std::vector<Ref<Picture>> m_vecPicture;  // symbols count from 1; there are three at least
  float m_fGridHight = 110, m_fTime = 0.03f;
  std::vector<float> m_vecSt, m_vecStop, m_vecEnd;  // distances of each tick: speeding up, slowing down, shaking
  float m_fLoop = 32;

  void clear();
  void StartSpin();              // only from rest
  void StopSpin(int stopIndex);  // only at full speed
  bool isAtRest() const { return m_sStu == NONE; }
  bool isAtFullSpeed() const { return m_sStu == LOOP; }
  FIELDS(sized(m_vecSptReel, 3), m_vecPicture, m_fGridHight, m_fTime, m_vecSt, m_vecStop, m_vecEnd, m_fLoop)

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  int anySymbolBut(int one, int other) const;
  void tickStopping();
  void _moveReel(float distance);
  void advance();
  void _setReelName();

  Status m_sStu = NONE;
  std::vector<int> m_vecView;
  size_t m_iReelIndex = 0, m_iDisIndex = 0;
  int m_iEndIndex = 0, m_iChgPreSymbol = 0, m_iChgNextSymbol = 0;  // the stop, below it and above it; 0: none
  bool m_bDoStop = false, m_bSlowDown = false;
  float m_fY = 0;
  double m_befTime = 0;
};

}  // namespace lamp_ring
