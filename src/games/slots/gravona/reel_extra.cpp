/*
 * Dresses the cover of a growing reel: CopyRows takes over the pictures in the window, and
 * SetImage adds the pieces outside it.
 */
#include "games/slots/gravona/reel_extra.h"

#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/reel.h"
#include "games/slots/gravona/wheel_change.h"

REGISTER_COMPONENT(GV_ReelExtra)

void GV_ReelExtra::CopyRows(const GV_Reel& reel) {
  for (size_t row = 0; row < m_vecReelImage.size(); ++row)
    GV_Reel::show(*m_vecReelImage[row], reel.m_vecImgCorrect[row]->image().picture);
}

// Each state counts the missing rows. Two above show pieces 1 and 2, one above shows piece 1, one
// below shows piece 3; a 0 leaves its cells untouched.
void GV_ReelExtra::SetImage(int32_t stateUp, int32_t stateDown) {
  const std::vector<Ref<Picture>>& pieces = GV_GlobalRes::Instance()->m_WheelChange->m_vecLongSymbol;
  const auto show = [&pieces](const Ref<pX_UImageCorrect>& cell, int piece) {
    GV_Reel::show(*cell, pieces.at(size_t(piece)));
  };
  if (stateUp == 2) show(m_vecReelExtraUpImage[0], 0);
  if (stateUp > 0) show(m_vecReelExtraUpImage[1], stateUp - 1);
  if (stateDown > 0) show(m_vecReelExtraDownImage[0], 3 - stateDown);
  if (stateDown == 2) show(m_vecReelExtraDownImage[1], 2);
}
