#pragma once

#include "framework/game/ui/image_correct.h"

class GV_Reel;

// The cover of a middle reel: its rows and up to two more cells above or below them, for when it grows.
class GV_ReelExtra : public Component {
 public:
  std::vector<Ref<pX_UImageCorrect>> m_vecReelImage;           // the three rows
  std::vector<Ref<pX_UImageCorrect>> m_vecReelExtraUpImage;    // two rows above, one row above
  std::vector<Ref<pX_UImageCorrect>> m_vecReelExtraDownImage;  // one row below, two rows below

  void CopyRows(const GV_Reel&);
  void SetImage(int32_t stateUp, int32_t stateDown);  // the pieces of the long symbol that lie outside the window

  FIELDS(sized(m_vecReelImage, 3), sized(m_vecReelExtraUpImage, 2), sized(m_vecReelExtraDownImage, 2))
};
