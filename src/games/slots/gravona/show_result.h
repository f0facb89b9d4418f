#pragma once

#include "framework/game/ui/image_animation.h"
#include "framework/game/ui/image_correct.h"

class GV_GlobalRes;

// The flash of one cell, over a scatter that counts. It takes two seconds, and the game waits for it.
class GV_ScatterShine : public Component {
 public:
  void Shine();
  bool GetComplete() const { return m_bComplete; }
  bool needsRect() const override { return true; }

 private:
  void end();
  bool m_bComplete = true;
  Tween m_fade;
  Sequence m_swell;
  Run m_rest;
};

// Marks on the reels what a spin brought: stop effects, win frames and veils, winning symbols, listen frames.
// Main cells: reel * 3 + row; free cells: reel * 5 + cell, of which 2 to 4 are the rows and 0 and 1 only exist on a
// reel that has grown. All effects but frames and veils go by main cells, in the free game too.
//
// The game calls ChkReelStopAni with each face; then every reel plays its effects as it stops.
class GV_ShowResult : public Component {
 public:
  std::vector<Ref<pX_UImageAnimation>> m_vecUiaSymAni;   // wild, scatter, feature wild
  std::vector<Ref<pX_UImageCorrect>> m_vecImgCrtSymAni;  // the symbol above the veil
  std::vector<Ref<GV_ScatterShine>> m_vecScatterShine;
  std::vector<Ref<Image>> m_vecImgWinFrame, m_vecImgWinFrameDark;
  std::vector<Ref<Image>> m_vecFreeImgWinFrame, m_vecFreeImgWinFrameDark;
  std::vector<Ref<Object>> m_vecListenObj;  // of the reels 3 to 5

  bool m_bHaveWildSym = false;  // the face holds a wild or a feature wild

  void ChkReelStopAni(bool bIsFree);
  void ForgetStopAni();  // no face is known: the reels stop without effects
  void ReelStopSymEft(int32_t reelNum);
  bool ChkScatterShineStop();
  void WinFrameShow();  // two seconds shown, half a second hidden, until WinFrameInit
  void WinFrameInit(bool m_bisEnterFree);
  void ShowSingleSymbol(bool bIsFree);
  void SymAniClose();
  void ShowFreeScatterWild();
  void SetListenFrameShow(int32_t i, bool show);

  FIELDS(sized(m_vecUiaSymAni, 15), sized(m_vecImgCrtSymAni, 15), sized(m_vecScatterShine, 15),
         sized(m_vecImgWinFrame, 15), sized(m_vecImgWinFrameDark, 15), sized(m_vecFreeImgWinFrame, 25),
         sized(m_vecFreeImgWinFrameDark, 25), sized(m_vecListenObj, 3))

 protected:
  void onStart() override;

 private:
  enum StopAni : uint8_t { None, Wild, Scatter, FeatureWins, Feature };  // Feature: in a spin without a win
  using Frames = std::vector<Ref<Picture>>;
  void WinFrameHide();
  void ReelUpSymEft(int32_t reelNum);
  void showMainFrames();
  void showFreeFrames();
  void showScatters();
  void play(size_t cell, const Frames&, int32_t last, bool loop = false);
  void playFeatureWild(size_t cell, int32_t last = 22);
  void draw(size_t cell, int32_t symbol);
  bool inChain(size_t cell) const { return cell < size_t(m_iScatterCount) * 3 + 3; }

  Ref<GV_GlobalRes> GlobalRes;
  std::vector<StopAni> m_vecChkReelStopAni = std::vector<StopAni>(25);
  int32_t m_iScatterCount = 0;  // reels from the left, without a gap, with a wild or a scatter that counts; 4 at most
  bool m_bIsFree = false;
};
