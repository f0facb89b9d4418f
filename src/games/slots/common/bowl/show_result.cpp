#include "games/slots/common/bowl/show_result.h"

#include <algorithm>

#include "games/slots/common/column/reel.h"

REGISTER_COMPONENT(BowlScatterShine)

void BowlScatterShine::Shine() {
  cancelInvokes();
  ShineOver();
  object().setActive(true);
  invoke({this, &BowlScatterShine::ShineOver}, m_fTime);
  if (UIImgAni) return UIImgAni->ResetToBeginningAndPlay();
  const Ref<Image> image = object().get<Image>();
  image->color = {1, 1, 1, 0.8f};
  m_swell = Sequence();
  m_swell.then(tween::scale(object(), {m_fSwell, m_fSwell, 1}, 0.5f))
      .with(tween::fade(image, 0, 0.3f).ease(Ease::Linear))
      .then(tween::scale(object(), {1, 1, 1}, 0.5f));
}

void BowlScatterShine::ShineOver() {
  m_swell.kill();
  object().setScale({1, 1, 1});
  object().setActive(false);
}

void BowlShowResult::onCreate() {
  for (const Ref<pX_UImageAnimation>& a : m_vecUiaSymAni) m_vecSymAniOriPosV3.push_back(a->object().pos());
}

void BowlShowResult::ChkReelStopAni(const bowl::Spin& spin, bool bIsFree) {
  m_spin = spin;
  m_bIsFree = bIsFree;
  m_vecChkReelStopAni = {};
  m_iScatterCount = 0;
  m_bHaveWildSym = false;
  for (size_t cell = 0; cell < kCells && cell < spin.face.size(); ++cell) {
    const int32_t reel = int32_t(cell / kRows), symbol = spin.face[cell];
    const bool chains = reel <= m_iScatterCount && (symbol == m_iWild || symbol == m_iScatter);
    if (chains) m_iScatterCount = std::min(reel + 1, 4);
    Mark& state = m_vecChkReelStopAni[cell];
    if (symbol == m_iScatter && chains) state = Scatter;
    if (symbol == m_iWild) state = Wild;
    if (symbol == m_iFeatureWild) state = spin.m_iTotalWin > 0 ? FeatureWins : Feature;
    if (state == FeatureWins && m_iScatterCount == 2) m_iScatterCount = 3;
    m_bHaveWildSym |= state != None && state != Scatter;
  }
}

void BowlShowResult::ReelStopSymEft(int32_t reelNum, bool isHurried) {
  m_isHurried = isHurried;
  for (size_t cell = size_t(reelNum) * kRows; cell < size_t(reelNum + 1) * kRows; ++cell)
    if (mark(cell) != None) cellStopped(cell);
}

bool BowlShowResult::holds(int32_t reel, Mark wanted) const {
  const auto top = m_vecChkReelStopAni.begin() + reel * int32_t(kRows);
  return std::count(top, top + kRows, wanted) > 0;
}

bool BowlShowResult::ChkScatterShineStop() const {
  return std::ranges::all_of(m_vecScatterShine,
                             [](const Ref<BowlScatterShine>& shine) { return shine->GetComplete(); });
}

Object& BowlShowResult::reset(size_t cell, Vec2 offset, float scale) {
  Object& symbol = m_vecUiaSymAni.at(cell)->object();
  tween::killOn(symbol);
  symbol.setPos(m_vecSymAniOriPosV3[cell] + vec3(offset));
  symbol.setScale({scale, scale, 1});
  symbol.setActive(true);
  return symbol;
}

void BowlShowResult::play(size_t cell, const Frames& frames, Part part) {
  reset(cell, m_v2AniOffset, part.scale);
  pX_UImageAnimation& a = *m_vecUiaSymAni[cell];
  a.frames = frames;
  a.m_iStartIndex = part.first;
  a.m_iEndIndex = part.last;
  a.RebuildSpriteList();
  a.framerate = 15;
  a.loop = part.loops;
  a.m_bHideWhenEnd = !part.loops;
  a.ResetToBeginningAndPlay();
}

// Larger than the symbol on the reel below it, which stays covered as it beats.
void BowlShowResult::draw(size_t cell, const Ref<Picture>& picture, bool beats) {
  Object& symbol = reset(cell, {}, 1);
  m_vecUiaSymAni[cell]->setEnabled(false);
  ColumnReel::show(*symbol.get<pX_UImageCorrect>(), picture);
  if (beats) tween::scale(symbol, {1.1f, 1.1f, 1}, 0.4f).ease(Ease::InOutSine).loops(-1, true);
}

void BowlShowResult::colour(const std::vector<Ref<Image>>& images, const Color& color) {
  for (const Ref<Image>& image : images) image->color = color;
}

void BowlShowResult::WinFrameShow() {
  showFrames();
  cancelInvokes();
  invoke({this, &BowlShowResult::WinFrameHide}, 2);
}

void BowlShowResult::WinFrameHide() {
  HideWinFrame();
  invoke({this, &BowlShowResult::WinFrameShow}, 0.5);
}

void BowlShowResult::HideWinFrame() { colour(m_vecImgWinFrame, kHidden); }

void BowlShowResult::WinFrameInit() {
  cancelInvokes();
  HideWinFrame();
}

void BowlShowResult::SymAniClose() {
  for (const Ref<pX_UImageAnimation>& a : m_vecUiaSymAni) {
    tween::killOn(a->object());
    a->object().setActive(false);
  }
}
