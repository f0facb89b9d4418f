/*
 * Shows a win by laying an animated copy of the symbol and a frame over each winning cell. The
 * reel picture beneath is never switched off, only made transparent, and shadeReels works that out
 * anew from the frames and layers after each change. Whoever switches a frame or a layer must
 * therefore call it afterwards.
 */
#include "games/slots/kestrane/show_result.h"

#include "games/slots/kestrane/wheel_mgr.h"

namespace Kestrane {

REGISTER_COMPONENT(Ksn_ShowResult)

void Ksn_ShowResult::WinFrameShow() {
  for (int32_t cell = 0; cell < slot::kCells; ++cell) {
    if (gameManager->data.m_vecWinSymbol[size_t(cell)] == 0) continue;
    m_vecGoWinFrame[size_t(cell)]->setActive(true);
    ShowSingleSymbol(cell);
  }
  m_isFramed = true;
  shadeReels();
}

void Ksn_ShowResult::ShowSingleSymbol(int32_t cell) {
  pX_UImageAnimation& layer = *m_vecUiaSymAni[size_t(cell)];
  Object& over = layer.object();
  const uint8_t symbol = gameManager->data.m_vecReelFace[size_t(cell)];
  // The beat from an earlier win loops without end, so it has to be killed before the scale is set
  // back.
  tween::killOn(over);
  over.setScale({1, 1, 1});
  over.setActive(true);
  layer.Pause();
  ColumnReel::show(*over.get<pX_UImageCorrect>(), gameManager->ChangeSprite(symbol));
  if (symbol == Wild)
    layer.ResetToBeginningAndPlay();
  else if (symbol != Scatter)
    tween::scale(over, {1.2f, 1.2f, 1}, 0.5f).ease(Ease::InQuad).loops(-1, true);
}

void Ksn_ShowResult::InitWinFrame() {
  // In clear() this runs before SymAniClose, so the cells under active layers stay transparent
  // until those are closed.
  for (const Ref<Object>& frame : m_vecGoWinFrame) frame->setActive(false);
  m_isFramed = false;
  shadeReels();
}

void Ksn_ShowResult::SymAniClose() {
  for (const Ref<pX_UImageAnimation>& layer : m_vecUiaSymAni) layer->object().setActive(false);
  shadeReels();
}

void Ksn_ShowResult::shadeReels() {
  for (size_t cell = 0; cell < slot::kCells; ++cell) {
    const bool isDim = m_isFramed && !m_vecGoWinFrame[cell]->activeSelf();
    // An active layer hides the picture below even if its cell is framed; the dimming to 0.4 is
    // for cells with neither layer nor frame.
    gameManager->m_WheelMgr->imageOf(int32_t(cell)).color.a = m_vecUiaSymAni[cell]->object().activeSelf() ? 0
                                                              : isDim                                     ? 0.4f
                                                                                                          : 1;
  }
}

float Ksn_ShowResult::playLineWin() {
  // The number runs 1, 2, 3, 4, 5 and then 1 again, since 5 % 5 + 1 is 1.
  m_iLineWinAudio = m_iLineWinAudio % 5 + 1;
  const Ref<Sound> sound = gameManager->m_AudioMgr->sound(("Line_Win0" + std::to_string(m_iLineWinAudio)).c_str());
  gameManager->m_AudioMgr->PlayOnce(sound, 1);
  return sound->length;
}

}  // namespace Kestrane
