#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "games/slots/gravona/rules/growth.h"

class GV_GlobalRes;

// Reels that grow in the free game, so that a long golden symbol shows whole. Knows the long symbol of the mode.
//
// The free game works the growth out with the spin's face and compares it with the server's (ReelState, CompareData),
// shows it when the spin has won (ShowLongReel, until m_bisScale), and takes it back (until m_bisScaleEnd).
class GV_WheelChange : public Component {
 public:
  std::vector<Ref<Animator>> m_antrReel;    // of the reels 2 to 4: isUp_A, isUp_B, isDown_A, isDown_B
  std::vector<Ref<Animator>> m_antrSide;    // left and right of each: UpA, UpB, AUpB
  std::vector<Ref<Animator>> m_antrJpTree;  // of the reels 2 to 4: Up_A, Up_B
  Ref<Object> m_goScalePack;                // shrinks so that grown reels fit
  std::vector<Ref<Object>> m_goReelCover;

  gravona::Pieces m_arrBigSymbol;  // top, middle, bottom piece
  std::vector<Ref<Picture>> m_vecLongSymbol;
  std::array<std::array<int32_t, 2>, 3> m_arrWinReel{};  // cells 0 and 1 of the grown column exist
  bool m_bEnterChk = false, m_bisScale = false, m_bisScaleEnd = false, m_bisChk = false, m_bisErr = false;

  void _SetSpecialSymbol(int32_t num);  // by the free game's mode
  void ReelState();
  void CompareData();
  void ShowLongReel();
  void LongSymbolReturn();
  void LongSymbolInit();

  GV_WheelChange();
  FIELDS(sized(m_antrReel, 3), sized(m_antrSide, 6), sized(m_antrJpTree, 3), m_goScalePack, sized(m_goReelCover, 3))

 protected:
  void onStart() override;

 private:
  int32_t grownBy(size_t reel) const { return m_vecGrowth[reel].up + m_vecGrowth[reel].down; }  // rows
  void ReelAnim(size_t reel);
  void SideState();
  void grow(Animator&, std::string_view parameter);
  void scaleTo(float scale, float height, float secs, Ease::Kind);

  Ref<GV_GlobalRes> GlobalRes;
  std::array<gravona::Growth, 3> m_vecGrowth{};
  std::vector<Ref<Animator>> m_animNowUse;  // of reels that have grown
  Sequence m_seqWheels;
  bool m_bisPlaySound = false;  // of this growth
};
