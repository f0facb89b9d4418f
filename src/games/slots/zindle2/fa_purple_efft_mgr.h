#pragma once

#include "engine/engine.h"
#include "games/slots/zindle2/rules/features.h"

class GameSoundMgr;
class ZDL2_WheellMgr;

// Cuts all purple fa of a spin at once: each turns silver, and sends a gold and a silver fa to two cells beside it.
// A cut is a clone of m_goCut, whose parts are shown one after the other, at frames of one count.
class ZDL2_FaPurpleEfftMgr : public Component {
 public:
  Ref<ZDL2_WheellMgr> WheelMgr;
  Ref<GameSoundMgr> SndMgr;
  Ref<Object> m_goCut;  // has "Stroke", and "Gold" and "Silver" with a "Piece" and a "Change" each
  float m_fFrameRate = 40;
  int32_t m_iStrokeFrame = 24, m_iPiecesFrame = 36, m_iChangeFrame = 50;

  Routine ShowPurpleFeature(std::vector<uint8_t> vecWildData);
  void Clear();

  FIELDS(WheelMgr, SndMgr, m_goCut, m_fFrameRate, m_iStrokeFrame, m_iPiecesFrame, m_iChangeFrame)

 private:
  Routine PlayCutEfft(zindle2::Cut);
  std::vector<Ref<Object>> m_vecCut;
};
