#pragma once

#include "framework/game/ui/image_animation.h"
#include "games/slots/kestrane/game_manager.h"

namespace Kestrane {

// A spin's wins on the cells: frames around them, the others dimmed; wilds gleam and the other symbols beat.
class Ksn_ShowResult : public Component {
 public:
  Ref<Ksn_GameManager> gameManager;
  std::vector<Ref<pX_UImageAnimation>> m_vecUiaSymAni;  // over each cell, with the wild's pictures
  std::vector<Ref<Object>> m_vecGoWinFrame;

  void WinFrameShow();  // with the symbols
  void InitWinFrame();
  void SymAniClose();
  void clear() { InitWinFrame(), SymAniClose(); }
  float playLineWin();  // the next of five sounds; gives its length

  FIELDS(gameManager, sized(m_vecUiaSymAni, slot::kCells), sized(m_vecGoWinFrame, slot::kCells))

 private:
  void ShowSingleSymbol(int32_t cell);
  void shadeReels();
  bool m_isFramed = false;
  int32_t m_iLineWinAudio = 0;
};

}  // namespace Kestrane
