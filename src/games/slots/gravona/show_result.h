#pragma once

#include "framework/game/ui/image_animation.h"
#include "framework/game/ui/image_correct.h"

class GV_ScatterShine;

// Marks on the reels what a spin brought: stop effects, win frames and veils, winning symbols, listen frames.
// Main cells: reel * 3 + row; free cells: reel * 5 + cell.
class GV_ShowResult : public Component {
 public:
  std::vector<Ref<pX_UImageAnimation>> m_vecUiaSymAni, m_vecFreeUiaSymAni;
  std::vector<Ref<pX_UImageCorrect>> m_vecImgCrtSymAni, m_vecFreeImgCrtSymAni;
  std::vector<Ref<GV_ScatterShine>> m_vecScatterShine, m_vecFreeScatterShine;
  std::vector<Ref<Image>> m_vecImgWinFrame, m_vecImgWinFrameDark;
  std::vector<Ref<Image>> m_vecFreeImgWinFrame, m_vecFreeImgWinFrameDark;
  std::vector<Ref<Object>> m_vecListenObj;  // of the reels 3 to 5

  bool m_bHaveWildSym = false;

  void ChkReelStopAni(bool bIsFree);
  void ReelStopSymEft(int32_t reelNum);
  bool ChkScatterShineStop();
  void WinFrameShow();
  void WinFrameInit(bool m_bisEnterFree);
  void ShowSingleSymbol(bool bIsFree);
  void SymAniClose();
  void ShowFreeScatterWild();
  void SetListenFrameShow(int32_t i, bool show);

  FIELDS(sized(m_vecUiaSymAni, 15), sized(m_vecImgCrtSymAni, 15), sized(m_vecScatterShine, 15),
         sized(m_vecImgWinFrame, 15), sized(m_vecImgWinFrameDark, 15), sized(m_vecFreeUiaSymAni, 15),
         sized(m_vecFreeImgCrtSymAni, 15), sized(m_vecFreeScatterShine, 15), sized(m_vecFreeImgWinFrame, 25),
         sized(m_vecFreeImgWinFrameDark, 25), sized(m_vecListenObj, 3))
};
