#pragma once

#include "engine/motion/animator.h"
#include "games/slots/common/bowl/play.h"
#include "games/slots/common/long_symbols/reel.h"

// The cover of a middle reel: its rows and up to two more cells above or below them, for when it grows.
class LongReelExtra : public Component {
 public:
  std::vector<Ref<pX_UImageCorrect>> m_vecReelImage;  // from two rows above the window to two rows below it

  void SetImage(const LongReel&, const long_symbols::Growth&);

  FIELDS(sized(m_vecReelImage, 7))
};

// Reels that grow in the free game, so that a long golden symbol shows whole; from the template long_symbols/reels.
class LongWheelChange : public Component {
 public:
  struct Zoom {
    Vec3 scale{1, 1, 1};
    float height = 0;
    FIELDS(scale, height)
  };
  std::vector<Ref<LongReel>> m_vecReel;
  std::vector<Ref<LongReelExtra>> m_vecReelCover;  // of the reels 2 to 4
  std::vector<Ref<Animator>> m_antrReel;           // of the same: isUp_A, isUp_B, isDown_A, isDown_B
  std::vector<Ref<Animator>> m_antrSide;           // left and right of each: UpA, UpB, AUpB
  std::vector<Ref<Animator>> m_antrJpTree;         // above each: Up_A, Up_B
  Ref<Object> m_goScalePack;                       // shrinks so that grown reels fit
  std::vector<Zoom> m_vecZoom;                     // at rest, with one row more, and with two

  Event<> grows;

  void _SetSpecialSymbol(int32_t num);        // by the free game's mode
  bool CompareData(const bowl::Spin&) const;  // the server's reels have grown as these would
  Routine ShowLongReel(bowl::Face);
  Routine LongSymbolReturn();
  void LongSymbolInit();  // at once

  FIELDS(sized(m_vecReel, 5), sized(m_vecReelCover, 3), sized(m_antrReel, 3), sized(m_antrSide, 6),
         sized(m_antrJpTree, 3), m_goScalePack, sized(m_vecZoom, 3))

 private:
  using Growths = std::array<long_symbols::Growth, 3>;
  Growths ReelState(const bowl::Face&) const;
  void ReelAnim(size_t reel, const long_symbols::Growth&);
  void SideState(const Growths&);
  void grow(Animator&, std::string_view parameter);
  void zoomTo(size_t rows, float secs, Ease::Kind);

  std::vector<Ref<Animator>> m_animNowUse;  // of reels that have grown
};
