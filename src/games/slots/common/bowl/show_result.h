#pragma once

#include "framework/game/ui/image_animation.h"
#include "framework/game/ui/image_correct.h"
#include "games/slots/common/bowl/play.h"
#include "games/slots/common/bowl/sprite_storage.h"
#include "games/slots/common/column/audio_mgr.h"

// The flash of one cell, over a scatter that counts: it fades and swells, or plays its pictures if it has some.
class BowlScatterShine : public Component {
 public:
  Ref<pX_UImageAnimation> UIImgAni;  // may be none
  float m_fSwell = 1;
  float m_fTime = 0.3f;  // until it is over

  void Shine();
  bool GetComplete() const { return !object().activeSelf(); }

  FIELDS(UIImgAni, m_fSwell, m_fTime)
  bool needsRect() const override { return true; }

 private:
  void ShineOver();
  Sequence m_swell;
};

// Marks on the reels what a spin brought: effects as they stop, blinking frames, the winning symbols. Cells count reel
// by reel, each from its top. The round tells it of each spin with ChkReelStopAni, and of each reel that stops.
class BowlShowResult : public Component {
 public:
  enum Mark : uint8_t { None, Wild, Scatter, FeatureWins, Feature };  // Feature: that wild, in a spin without a win
  static constexpr size_t kRows = 3, kCells = 15;

  Ref<BowlSpriteStorage> m_SpStorage;
  Ref<ColumnAudioMgr> m_AudioMgr;
  int32_t m_iWild = 0, m_iScatter = 0, m_iFeatureWild = -1;  // the symbols
  std::vector<Ref<pX_UImageAnimation>> m_vecUiaSymAni;       // over each cell; also shows its winning symbol
  Vec2 m_v2AniOffset;                                        // of their animations from the cell
  std::vector<Ref<BowlScatterShine>> m_vecScatterShine;
  std::vector<Ref<Image>> m_vecImgWinFrame;

  Event<int32_t> wildStopped;  // in this cell, and it sends coins
  bool m_bHaveWildSym = false;

  void ChkReelStopAni(const bowl::Spin&, bool bIsFree);  // with no face the reels stop without effects
  virtual void ReelStopSymEft(int32_t reelNum, bool isHurried);
  bool holds(int32_t reel, Mark) const;
  bool ChkScatterShineStop() const;
  void WinFrameShow();  // two seconds shown, half a second hidden, until WinFrameInit
  void WinFrameInit();
  virtual void HideWinFrame();
  virtual void ShowSingleSymbol() = 0;
  virtual void ShowFreeScatterWild() = 0;  // what has won free spins
  virtual void SymAniClose();

  FIELDS(m_SpStorage, m_AudioMgr, m_iWild, m_iScatter, m_iFeatureWild, sized(m_vecUiaSymAni, kCells), m_v2AniOffset,
         sized(m_vecScatterShine, kCells), sized(m_vecImgWinFrame, kCells))

 protected:
  using Frames = std::vector<Ref<Picture>>;
  struct Part {  // of an animation; 0 to 0 is all of it
    int32_t first = 0, last = 0;
    bool loops = false;
    float scale = 1;
  };
  static constexpr Color kShown{1, 1, 1, 1}, kHidden{1, 1, 1, 0};

  void onCreate() override;
  virtual void cellStopped(size_t cell) = 0;  // one with a mark
  virtual void showFrames() = 0;

  Mark mark(size_t cell) const { return m_vecChkReelStopAni.at(cell); }
  bool inChain(size_t cell) const { return cell < size_t(m_iScatterCount + 1) * kRows; }
  bool wins(size_t cell) const { return cell < m_spin.m_vecWinSymbol.size() && m_spin.m_vecWinSymbol[cell] > 0; }
  void play(size_t cell, const Frames&, Part);
  void draw(size_t cell, const Ref<Picture>&, bool beats = true);
  static void colour(const std::vector<Ref<Image>>&, const Color&);

  bowl::Spin m_spin;
  bool m_bIsFree = false;
  bool m_isHurried = false;  // the reel that stops now

 private:
  void WinFrameHide();
  Object& reset(size_t cell, Vec2 offset, float scale);
  std::array<Mark, kCells> m_vecChkReelStopAni{};
  int32_t m_iScatterCount = 0;  // reels from the left, without a gap, with a wild or a scatter that counts; 4 at most
  std::vector<Vec3> m_vecSymAniOriPosV3;
};
