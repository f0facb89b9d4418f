#pragma once

#include "games/slots/common/reels/result_reel_ctrl.h"

namespace Sorvil {

// What lies over one cell of Sorvil's reels, beside its Slot_ResultReelCtrl: a split face of two small symbols with the
// arrow that has split it, flames and flashes. Who shows it hides the reel's own symbol.
class SymbolCtl : public Component {
 public:
  Ref<Slot_ResultReelCtrl> m_symbolAnime;
  Ref<Object> m_expandContainer;
  Ref<Image> m_expandSymbol1, m_expandSymbol2;  // the cell's own; the second
  Ref<Animator> m_shootArrowAnime;              // "Shoot", then "Loop"
  Ref<Object> m_arrowFrameAnime, m_leafAnime, m_wildLightup;
  Color symbolGreyColor{0.34f, 0.34f, 0.42f, 1};

  bool isSplit() const { return m_expandContainer->activeSelf(); }
  void ShowExpandSymbol(Ref<Picture> own, Ref<Picture> second);
  void setSplitColors(uint8_t winFlag);  // grey is what has not won
  void playWinSplit(uint8_t winFlag);
  void PlayWinSymbol(std::string_view motion, Ref<Picture>, bool hasLeaves);
  void ShowGoldFrame(bool);
  void stopWin();

  void PlayArrowFrameAnime() { showAnew(m_arrowFrameAnime); }
  void PlayShootingArrowAnime(const char* from = "Shoot");
  void WildLightUp() { showAnew(m_wildLightup); }
  void Reset(bool beClearExpandFace);

  FIELDS(m_symbolAnime, m_expandContainer, m_expandSymbol1, m_expandSymbol2, m_shootArrowAnime, m_arrowFrameAnime,
         m_leafAnime, m_wildLightup, symbolGreyColor)

 protected:
  void onCreate() override { Reset(true); }

 private:
  static void showAnew(Ref<Object>);
};

}  // namespace Sorvil
