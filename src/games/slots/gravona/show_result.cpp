#include "games/slots/gravona/show_result.h"

#include <algorithm>

#include "framework/game/core/after_call.h"
#include "games/slots/gravona/audio_mgr.h"
#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/reel.h"
#include "games/slots/gravona/rules/game_data.h"
#include "games/slots/gravona/sprite_storage.h"
#include "games/slots/gravona/wheel_change.h"
#include "games/slots/gravona/wheel_mgr.h"
#include "games/slots/gravona/wild_obj_mgr.h"

REGISTER_COMPONENT(GV_ShowResult)
REGISTER_COMPONENT(GV_ScatterShine)

using namespace GV_Protocol::SymbolNum;

namespace {

constexpr Color kFrameShown{1, 1, 1, 1}, kFrameHidden{1, 1, 1, 0}, kVeil{0, 0, 0, 0.7f};
constexpr size_t kRows = 3, kFreeCells = 5, kFirstRow = kFreeCells - kRows;

void colour(const std::vector<Ref<Image>>& images, const Color& color) {
  for (const Ref<Image>& image : images) image->color = color;
}

int32_t symbolAt(const std::vector<GV_ReelFace>& face, size_t reel, size_t row) {
  return face.at(reel).m_vecFaceData.at(row).m_iSymbol;
}

}  // namespace

void GV_ShowResult::onStart() {
  GlobalRes = GV_GlobalRes::Instance();
  WinFrameInit(false);
}

// Stop effects

void GV_ShowResult::ForgetStopAni() {
  std::fill(m_vecChkReelStopAni.begin(), m_vecChkReelStopAni.end(), None);
  m_iScatterCount = 0;
  m_bHaveWildSym = false;
}

void GV_ShowResult::ChkReelStopAni(bool bIsFree) {
  const GV_GameData& d = GV_GameData::Instance();
  const std::vector<GV_ReelFace>& face = bIsFree ? d.m_vecFreeReelFace : d.m_vecMainReelFace;
  ForgetStopAni();
  m_bIsFree = bIsFree;
  for (size_t cell = 0; cell < 15; ++cell) {
    const int32_t reel = int32_t(cell / kRows);
    const auto extendChain = [&] {
      if (reel > m_iScatterCount) return false;
      m_iScatterCount = std::min(reel + 1, 4);
      return true;
    };
    StopAni& state = m_vecChkReelStopAni[cell];
    switch (symbolAt(face, size_t(reel), cell % kRows)) {
      case DEF_SYMBOL_WILD:
        state = Wild;
        m_bHaveWildSym = true;
        extendChain();
        break;
      case DEF_SYMBOL_SCATTER:
        if (extendChain()) state = Scatter;
        break;
      case DEF_SYMBOL_FEATURE_WILD:
        state = d.m_iTotalWin > 0 ? FeatureWins : Feature;
        m_bHaveWildSym = true;
        if (state == FeatureWins && m_iScatterCount == 2) m_iScatterCount = 3;
        break;
      default:
        break;
    }
  }
}

void GV_ShowResult::ReelStopSymEft(int32_t reelNum) {
  GV_AudioMgr& audio = *GlobalRes->m_AudioMgr;
  bool scatterSounded = false;
  for (size_t cell = size_t(reelNum) * kRows; cell < size_t(reelNum + 1) * kRows; ++cell) {
    const StopAni state = m_vecChkReelStopAni.at(cell);
    if (state == None) continue;
    if (state == Scatter) {
      m_vecScatterShine[cell]->Shine();
      if (!inChain(cell) || (GlobalRes->m_WheelMgr->m_bisStopNow && scatterSounded)) continue;
      scatterSounded = true;
      audio.PlaySoundByOrder(GV_AudioMgr::AlarmChannel, GV_AudioMgr::scatter_stop, 0);
      continue;
    }
    GlobalRes->m_WildObjMgr->m_vecWaitToRunCoin.push_back(int32_t(cell));
    if (state != Wild) {
      playFeatureWild(cell, 2);
      audio.PlaySoundByOrder(GV_AudioMgr::FeatureWild, -0.4f);
      continue;
    }
    play(cell, GV_SpriteStorage::Instance()->m_vecWildAniSp, 22);
    audio.PlaySoundByOrder(GV_AudioMgr::wild_coin3_bad, 0);
    if (!inChain(cell)) continue;
    audio.PlaySoundByOrder(GV_AudioMgr::scatter_stop, 0);
    Object& symbol = m_vecImgCrtSymAni[cell]->object();
    Sequence().then(tween::scale(symbol, {1.2f, 1.2f, 1.2f}, 0.25f)).then(tween::scale(symbol, {1, 1, 1}, 0.25f));
  }
}

bool GV_ShowResult::ChkScatterShineStop() {
  return std::all_of(m_vecScatterShine.begin(), m_vecScatterShine.end(),
                     [](const Ref<GV_ScatterShine>& shine) { return shine->GetComplete(); });
}

// One cell

void GV_ShowResult::play(size_t cell, const Frames& frames, int32_t last, bool loop) {
  Object& symbol = m_vecImgCrtSymAni.at(cell)->object();
  tween::killOn(symbol);
  symbol.setScale({1, 1, 1});
  pX_UImageAnimation& a = *m_vecUiaSymAni.at(cell);
  a.object().setActive(true);
  a.frames = frames;
  a.RebuildSpriteList();
  a.framerate = 15;
  a.loop = loop;
  a.m_bHideWhenEnd = !loop;
  a.m_iStartIndex = 0;
  a.m_iEndIndex = last;
  a.ResetToBeginningAndPlay();
}

void GV_ShowResult::playFeatureWild(size_t cell, int32_t last) {
  play(cell, GV_SpriteStorage::Instance()->m_vecFeatureWildAniSp, last);
}

void GV_ShowResult::draw(size_t cell, int32_t symbol) {
  pX_UImageCorrect& image = *m_vecImgCrtSymAni.at(cell);
  tween::killOn(image.object());
  m_vecUiaSymAni.at(cell)->setEnabled(false);
  image.object().setScale({1, 1, 1});
  image.object().setActive(true);
  GV_Reel::show(image, GV_Reel::ChangeSprite(symbol));
}

// Wins

void GV_ShowResult::WinFrameShow() {
  if (m_bIsFree)
    showFreeFrames();
  else
    showMainFrames();
  cancelInvokes();
  invoke({this, &GV_ShowResult::WinFrameHide}, 2);
}

void GV_ShowResult::showMainFrames() {
  const GV_GameData& d = GV_GameData::Instance();
  const bool told =
      std::any_of(d.m_vecWinSymbol.begin(), d.m_vecWinSymbol.end(), [](int32_t mark) { return mark > 0; });
  if (!told && d.m_iScatterWin < 1) return;  // nothing to single out
  for (size_t i = 0; i < m_vecImgWinFrame.size(); ++i) {
    if (d.m_vecWinSymbol.at(i) < 1) {
      m_vecImgWinFrameDark[i]->color = kVeil;
      continue;
    }
    m_vecImgWinFrame[i]->color = kFrameShown;
    if (symbolAt(d.m_vecMainReelFace, i / kRows, i % kRows) == DEF_SYMBOL_FEATURE_WILD) playFeatureWild(i);
  }
}

void GV_ShowResult::showFreeFrames() {
  const GV_GameData& d = GV_GameData::Instance();
  const auto& grown = GlobalRes->m_WheelChange->m_arrWinReel;
  for (size_t i = 0; i < m_vecFreeImgWinFrame.size(); ++i) {
    const size_t reel = i / kFreeCells, cell = i % kFreeCells;
    const bool middle = reel > 0 && reel < 4;
    if (d.m_vecWinSymbol.at(i) > 0)
      m_vecFreeImgWinFrame[i]->color = kFrameShown;
    else if (cell >= kFirstRow || (middle && grown[reel - 1][cell]))
      m_vecFreeImgWinFrameDark[i]->color = kVeil;
  }
  for (int32_t reel = 0; reel < 5; ++reel) ReelUpSymEft(reel);
}

void GV_ShowResult::ReelUpSymEft(int32_t reelNum) {
  for (size_t cell = size_t(reelNum) * kRows; cell < size_t(reelNum + 1) * kRows; ++cell)
    if (m_vecChkReelStopAni.at(cell) == FeatureWins) playFeatureWild(cell);
}

void GV_ShowResult::WinFrameHide() {
  for (const auto* images :
       {&m_vecImgWinFrame, &m_vecImgWinFrameDark, &m_vecFreeImgWinFrame, &m_vecFreeImgWinFrameDark})
    colour(*images, kFrameHidden);
  invoke({this, &GV_ShowResult::WinFrameShow}, 0.5);
}

void GV_ShowResult::WinFrameInit(bool m_bisEnterFree) {
  cancelInvokes();
  colour(m_vecImgWinFrame, kFrameHidden);
  colour(m_vecFreeImgWinFrame, kFrameHidden);
  if (m_bisEnterFree) return;
  colour(m_vecImgWinFrameDark, kFrameHidden);
  colour(m_vecFreeImgWinFrameDark, kFrameHidden);
}

void GV_ShowResult::ShowSingleSymbol(bool bIsFree) {
  const GV_GameData& d = GV_GameData::Instance();
  const std::vector<GV_ReelFace>& face = bIsFree ? d.m_vecFreeReelFace : d.m_vecMainReelFace;
  for (size_t cell = 0; cell < 15; ++cell) {
    const size_t reel = cell / kRows, row = cell % kRows, inColumn = row + kFirstRow;
    const int32_t symbol = symbolAt(face, reel, row);
    const bool wins = d.m_vecWinSymbol.at(bIsFree ? reel * kFreeCells + inColumn : cell) > 0;
    if (symbol == DEF_SYMBOL_FEATURE_WILD && (wins || !bIsFree))
      playFeatureWild(cell);
    else if (wins && symbol != DEF_SYMBOL_WILD)
      draw(cell, bIsFree ? symbolAt(d.m_vecFreeReelExtraFace, reel, inColumn) : symbol);
  }
  if (!bIsFree && d.m_iScatterWin > 0 && m_iScatterCount > 0) showScatters();
}

void GV_ShowResult::showScatters() {
  const std::vector<GV_ReelFace>& face = GV_GameData::Instance().m_vecMainReelFace;
  for (size_t cell = 0; cell < 15 && inChain(cell); ++cell) {
    const StopAni state = m_vecChkReelStopAni[cell];
    if (state != None && state != Scatter) return;
    if (state == Scatter) draw(cell, symbolAt(face, cell / kRows, cell % kRows));
  }
}

void GV_ShowResult::SymAniClose() {
  for (const Ref<pX_UImageAnimation>& a : m_vecUiaSymAni) a->object().setActive(false);
}

void GV_ShowResult::ShowFreeScatterWild() {
  const GV_SpriteStorage& pictures = *GV_SpriteStorage::Instance();
  for (size_t cell = 0; cell < 15; ++cell) {
    const StopAni state = m_vecChkReelStopAni[cell];
    if (state == None) {
      m_vecImgWinFrameDark[cell]->color = kVeil;
      m_vecUiaSymAni[cell]->object().setActive(false);
      continue;
    }
    m_vecImgWinFrame[cell]->color = kFrameHidden;
    play(cell,
         state == Wild      ? pictures.m_vecWildAniSp
         : state == Scatter ? pictures.m_vecScatterAniSp
                            : pictures.m_vecFeatureWildAniSp,
         0, true);
    if (state == Wild || state == Scatter) m_vecImgCrtSymAni[cell]->object().setScale({1.37f, 1.37f, 1});
  }
  GlobalRes->m_AudioMgr->PlaySoundByOrder(GV_AudioMgr::AlarmChannel, GV_AudioMgr::scatter, 0.5f);
}

void GV_ShowResult::SetListenFrameShow(int32_t i, bool show) {
  Object& frame = *m_vecListenObj.at(size_t(i));
  tween::killOn(frame);
  frame.setScale({1.05f, 1.05f, 1});
  frame.setActive(show);
  if (show) tween::scale(frame, {0.95f, 0.95f, 1}, 0.2f).ease(Ease::Linear).loops(-1, true);
}

// A scatter's flash

void GV_ScatterShine::Shine() {
  m_bComplete = false;
  m_fade.kill();
  m_swell.kill();
  m_rest.stop();
  const Ref<Image> image = object().get<Image>();
  image->color = {1, 1, 1, 0.8f};
  object().setScale({1, 1, 1});
  object().setActive(true);
  m_fade = tween::fade(image, 0, 0.3f).ease(Ease::Linear);
  m_swell = Sequence();
  m_swell.then(tween::scale(object(), {1.8f, 1.8f, 1.8f}, 0.5f)).then(tween::scale(object(), {1, 1, 1}, 0.5f));
  m_swell.onDone({this, [this] { m_rest = pX_AfterCall::Instance().callEx(1, {this, &GV_ScatterShine::end}); }});
}

void GV_ScatterShine::end() {
  object().setActive(false);
  m_bComplete = true;
}
