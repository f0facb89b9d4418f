#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"

// Reels that grow in the free game, so that a long golden symbol shows whole. Knows the long symbol of the mode.
class GV_WheelChange : public Component {
 public:
  std::vector<Ref<Animator>> m_antrReel;    // of the reels 2 to 4
  std::vector<Ref<Animator>> m_antrSide;    // left and right of each
  std::vector<Ref<Animator>> m_antrJpTree;  // of the reels 2 to 4
  Ref<Object> m_goScalePack;                // shrinks so that grown reels fit
  std::vector<Ref<Object>> m_goReelCover;

  std::array<int32_t, 3> m_arrBigSymbol{};  // top, middle, bottom piece
  std::vector<Ref<Picture>> m_vecLongSymbol;
  std::array<std::array<int32_t, 2>, 3> m_arrWinReel{};  // cells 0 and 1 of the grown column exist
  bool m_bisReelChange = false;
  bool m_bEnterChk = false, m_bisScale = false, m_bisScaleEnd = false, m_bisChk = false, m_bisErr = false;

  void _SetSpecialSymbol(int32_t num);  // by the free game's mode
  void ReelState();
  void CompareData();
  void ShowLongReel();
  void LongSymbolReturn();
  void LongSymbolInit();

  FIELDS(sized(m_antrReel, 3), sized(m_antrSide, 6), sized(m_antrJpTree, 3), m_goScalePack, sized(m_goReelCover, 3))
};
