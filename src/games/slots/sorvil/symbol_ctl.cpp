/*
 * Switches the pictures and effects over one cell between its plain, split and winning looks. The
 * active state of the container is what marks a cell as split, so ShowExpandSymbol and Reset
 * decide it and no separate flag has to be kept in step. Win effects are laid over either look and
 * taken off by stopWin; the colors of the halves come back through Reset.
 */
#include "games/slots/sorvil/symbol_ctl.h"

#include "games/slots/sorvil/rules/ways.h"

namespace Sorvil {

REGISTER_COMPONENT(Sorvil::SymbolCtl)

void SymbolCtl::showAnew(Ref<Object> effect) {
  // An effect that is still on goes off first, so that it starts over.
  effect->setActive(false);
  effect->setActive(true);
}

void SymbolCtl::ShowExpandSymbol(Ref<Picture> own, Ref<Picture> second) {
  m_symbolAnime->Hide();
  m_expandSymbol1->picture = own;
  m_expandSymbol2->picture = second;
  // The size comes from the picture, so it is set after the pictures are.
  for (const Ref<Image>& half : {m_expandSymbol1, m_expandSymbol2}) half->nativeSize();
  m_expandContainer->setActive(true);
  setSplitColors(OWN_WINS | SECOND_WINS);
}

void SymbolCtl::setSplitColors(uint8_t winFlag) {
  m_expandSymbol1->color = winFlag & OWN_WINS ? Color{} : symbolGreyColor;
  m_expandSymbol2->color = winFlag & SECOND_WINS ? Color{} : symbolGreyColor;
}

void SymbolCtl::playWinSplit(uint8_t winFlag) {
  setSplitColors(winFlag);
  m_expandSymbol1->object().get<ScaleTween>()->setEnabled(winFlag & OWN_WINS);
  m_expandSymbol2->object().get<ScaleTween>()->setEnabled(winFlag & SECOND_WINS);
}

void SymbolCtl::PlayWinSymbol(std::string_view motion, Ref<Picture> picture, bool hasLeaves) {
  // A motion that is already showing runs on when this is called again; the leaves start anew.
  if (!m_symbolAnime->isShow()) m_symbolAnime->Show(motion, picture);
  if (hasLeaves) showAnew(m_leafAnime);
}

void SymbolCtl::ShowGoldFrame(bool isShown) { isShown ? m_symbolAnime->ShowWinFrame() : m_symbolAnime->HideWinFrame(); }

void SymbolCtl::stopWin() {
  m_symbolAnime->Hide();
  m_symbolAnime->HideWinFrame();
  m_leafAnime->setActive(false);
  for (const Ref<Image>& half : {m_expandSymbol1, m_expandSymbol2}) {
    const Ref<ScaleTween> pulse = half->object().get<ScaleTween>();
    // The reset comes before the switch-off, so that a half does not keep a size from the middle
    // of its pulse.
    pulse->reset();
    pulse->setEnabled(false);
  }
}

void SymbolCtl::PlayShootingArrowAnime(const char* from) {
  m_shootArrowAnime->object().setActive(true);
  m_shootArrowAnime->play(from);
}

void SymbolCtl::Reset(bool beClearExpandFace) {
  stopWin();
  m_arrowFrameAnime->setActive(false);
  m_wildLightup->setActive(false);
  // A split face that is to stay keeps its halves and arrow and just gets both colors back.
  if (isSplit() && !beClearExpandFace) return setSplitColors(OWN_WINS | SECOND_WINS);
  m_expandContainer->setActive(false);
  m_shootArrowAnime->object().setActive(false);
}

}  // namespace Sorvil
