/*
 * Runs a spin as a small state machine in onUpdate, which is enabled only from StartSpin until the
 * last reel rests. StopReel starts the timer by which stepStops halts one reel after another,
 * while stepListen moves the slow scroll and the frame along the listening reels. stepAllStop then
 * waits for the reels to rest, lets the coins of the wilds fly and sets m_bAllStop. The other
 * methods prepare symbols: the face must be set before the reels are told to stop, and
 * SetReelFacePreLater reads the stop symbols that SetReelFaceNow has written.
 */
#include "games/slots/gravona/wheel_mgr.h"

#include <algorithm>

#include "framework/game/core/after_call.h"
#include "framework/game/core/debug_console_log.h"
#include "games/slots/gravona/audio_mgr.h"
#include "games/slots/gravona/free_game.h"
#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/reel.h"
#include "games/slots/gravona/reel_extra.h"
#include "games/slots/gravona/rules/game_data.h"
#include "games/slots/gravona/show_result.h"
#include "games/slots/gravona/wheel_change.h"
#include "games/slots/gravona/wild_obj_mgr.h"

REGISTER_COMPONENT(GV_WheelMgr)

using namespace GV_Protocol::SymbolNum;

namespace {

void warnNoFace() { pX_DebugConsoleLog::Log("", "轉輪面是空的", plexaMobile::LogType::Warning); }

int8_t anyOn(const std::vector<int8_t>& strip) {
  // The strip must not be empty, since at() then throws for whatever index is drawn.
  return strip.at(size_t(Random::global().range(0, int32_t(strip.size()))));
}

}  // namespace

void GV_WheelMgr::onCreate() { GV_GameData::Instance().m_vecCheckSymGolden = {}; }

void GV_WheelMgr::onStart() {
  GlobalRes = GV_GlobalRes::Instance();
  m_fStopTime = m_fStopTimeN;
  setEnabled(false);
}

void GV_WheelMgr::StartSpin() {
  m_bAllStop = m_bisStopNow = m_bStopSpin = m_bShowListen = m_bIsChkAllStop = false;
  m_iNowShowListen = 0;
  // A delayed call from the last spin could otherwise set m_bAllStop while the reels are turning
  // again.
  m_coins.stop();
  GlobalRes->m_ShowResult->ForgetStopAni();
  for (const Ref<GV_Reel>& reel : m_vecReel) reel->StartSpin();
  setEnabled(true);
}

void GV_WheelMgr::StopReel() {
  m_fSpinTime = 0;
  m_iReelCount = 0;
  m_bStopSpin = true;
}

void GV_WheelMgr::StopReelNow() {
  for (const Ref<GV_Reel>& reel : m_vecReel) reel->StopSpin();
  for (size_t i = 0; i < m_vecShowListenBool.size(); ++i)
    GlobalRes->m_ShowResult->SetListenFrameShow(int32_t(i), false);
  // This ends the timed stops and the listening; m_bIsChkAllStop still makes the slot wait until
  // the reels have come to rest.
  m_bShowListen = m_bStopSpin = false;
  m_iNowShowListen = 0;
  m_bisStopNow = m_bIsChkAllStop = true;
}

void GV_WheelMgr::onUpdate() {
  // stepListen must come before stepAllStop: when the last reel rests, its frame and sound are
  // ended here, and stepAllStop then disables further updates in the same frame.
  stepListen();
  if (m_bStopSpin) stepStops();
  if (m_bIsChkAllStop) stepAllStop();
}

void GV_WheelMgr::stepListen() {
  GV_ShowResult& result = *GlobalRes->m_ShowResult;
  // While m_bShowListen is set, m_iNowShowListen is the index of the reel that listens next, and
  // the reel before it must rest first. Reel index n has frame n - 2, so the frame to put out is n
  // - 3, which exists only from index 3 on.
  if (m_bShowListen && m_vecReel.at(size_t(m_iNowShowListen - 1))->GetIsStop()) {
    if (m_iNowShowListen > 2) result.SetListenFrameShow(m_iNowShowListen - 3, false);
    m_vecReel.at(size_t(m_iNowShowListen))->SetScrollDis(true);
    result.SetListenFrameShow(m_iNowShowListen - 2, true);
    GlobalRes->m_AudioMgr->PlaySoundByOrder(GV_AudioMgr::ListenChannel, GV_AudioMgr::Listen, 0);
    // Entry n - 1 belongs to reel index n + 1. With {true, true, false}, index 2 hands over to 3,
    // and there the chain ends with the index left at 3.
    m_bShowListen = m_iNowShowListen < 4 && m_vecShowListenBool[size_t(m_iNowShowListen - 1)];
    if (m_bShowListen) ++m_iNowShowListen;
  }
  // The last listening reel has no successor to put out its frame, so that happens here once it
  // rests.
  if (!m_bShowListen && m_iNowShowListen > 0 && m_vecReel.at(size_t(m_iNowShowListen))->GetIsStop()) {
    result.SetListenFrameShow(m_iNowShowListen - 2, false);
    GlobalRes->m_AudioMgr->StopSoundbyOrder(GV_AudioMgr::ListenChannel);
    m_iNowShowListen = 0;
  }
}

void GV_WheelMgr::stepStops() {
  m_fSpinTime += Clock::dt();
  if (m_fSpinTime <= m_fStopTime) return;
  m_fSpinTime = 0;
  m_vecReel.at(size_t(m_iReelCount++))->StopSpin();
  if (m_iReelCount == int32_t(m_vecReel.size())) {
    m_bStopSpin = false;
    m_bIsChkAllStop = true;
    return;
  }
  // m_iReelCount is now the index of the next reel. With the default times the stops come about
  // 0.5, 0.8, 1.1, 1.4 and 1.7 seconds after StopReel; if all three listen, at 0.5, 0.8, 2.8, 4.8
  // and 6.8.
  const bool listens = m_iReelCount > 1 && m_vecShowListenBool.at(size_t(m_iReelCount - 2));
  m_fStopTime = listens ? m_fStopListenTime : m_fStopNextTime;
  if (listens && m_iReelCount == 2) {
    m_bShowListen = true;
    m_iNowShowListen = 2;
  }
}

void GV_WheelMgr::stepAllStop() {
  if (!std::all_of(m_vecReel.begin(), m_vecReel.end(), [](const Ref<GV_Reel>& reel) { return reel->GetIsStop(); }))
    return;
  m_bIsChkAllStop = false;
  // The wait may still be that of a later reel, and the next spin has to begin with the first
  // reel's.
  m_fStopTime = m_fStopTimeN;
  setEnabled(false);
  if (!GlobalRes->m_ShowResult->m_bHaveWildSym) {
    m_bAllStop = true;
    return;
  }
  GlobalRes->m_WildObjMgr->ShowWildStopObj();
  m_coins = pX_AfterCall::Instance().callEx(1.5f, {this, [this] { m_bAllStop = true; }});
}

void GV_WheelMgr::SetReelFace(const std::vector<int32_t>& faces) {
  if (faces.empty()) return warnNoFace();
  const gravona::Pieces& pieces = GlobalRes->m_WheelChange->m_arrBigSymbol;
  for (size_t r = 0; r < m_vecReel.size(); ++r) {
    auto& stop = m_vecReel[r]->m_vecStopSymbol;
    // Cells not set below keep this mark instead of a symbol from the last spin.
    stop.fill(GV_Reel::kFromStrip);
    for (size_t row = 0; row < 3; ++row) stop[row] = faces.at(r * 3 + row);
    if (!GlobalRes->m_FreeGame->m_bisFreeGame) continue;
    // If the top piece stands in the bottom row, the middle and bottom pieces go to cells 3 and 4
    // and the fillers to 5 and 6. If the bottom piece stands there, only the fillers follow, in 3
    // and 4.
    const auto bottom = std::find(pieces.begin(), pieces.end(), stop[2]);
    if (bottom == pieces.end()) continue;
    // Below the window the long symbol goes on, and the strip's two fillers follow it.
    auto below = std::copy(bottom + 1, pieces.end(), stop.begin() + 3);
    std::fill_n(below, 2, DEF_SYMBOL_SPECIAL_EIGHT);
  }
}

void GV_WheelMgr::ChkHaveListen() {
  m_bHaveListen = false;
  // Cleared before the early return, or a face without a chance would keep the last spin's
  // listening reels.
  m_vecShowListenBool = {};
  const GV_GameData& d = GV_GameData::Instance();
  const std::vector<GV_ReelFace>& face = d.m_bIsInFree ? d.m_vecFreeReelFace : d.m_vecMainReelFace;
  const auto counts = [&face](size_t reel) {
    const auto& cells = face.at(reel).m_vecFaceData;
    return std::any_of(cells.begin(), cells.end(), [](const GV_FaceData& c) {
      return c.m_iSymbol == DEF_SYMBOL_SCATTER || c.m_iSymbol == DEF_SYMBOL_WILD ||
             c.m_iSymbol == DEF_SYMBOL_FEATURE_WILD;
    });
  };
  if (!counts(0) || !counts(1)) return;
  m_vecShowListenBool[0] = true;
  m_bHaveListen = !d.m_bIsInFree;
  m_vecShowListenBool[1] = m_bReel4_Lis && counts(2);
  // The chain must not break: symbols on the reels 1, 2 and 3 but not on 4 give {true, true,
  // false}, so reel 5 doesn't listen.
  m_vecShowListenBool[2] = m_bReel5_Lis && m_vecShowListenBool[1] && counts(3);
}

void GV_WheelMgr::SetReelFaceNow(const std::vector<GV_ReelFace>& faces) {
  if (faces.empty()) return warnNoFace();
  for (size_t r = 0; r < m_vecReel.size(); ++r) {
    GV_Reel& reel = *m_vecReel[r];
    for (size_t row = 0; row < 3; ++row) {
      reel.m_vecStopSymbol[row] = faces.at(r).m_vecFaceData.at(row).m_iSymbol;
      GV_Reel::show(*reel.m_vecImgCorrect[row], GV_Reel::ChangeSprite(reel.m_vecStopSymbol[row]));
    }
  }
}

void GV_WheelMgr::SetReelFacePreLater(bool bIsFree) {
  const gravona::Pieces& pieces = GlobalRes->m_WheelChange->m_arrBigSymbol;
  const auto isPiece = [&pieces](int32_t s) { return std::find(pieces.begin(), pieces.end(), s) != pieces.end(); };
  for (const Ref<GV_Reel>& reel : m_vecReel) {
    const auto above = [&reel](int32_t symbol) {
      GV_Reel::show(*reel->m_ImgCorrectPre, GV_Reel::ChangeSprite(symbol));
    };
    if (!bIsFree) {
      above(anyOn(reel->m_vecFakeMainReelList));
      GV_Reel::show(*reel->m_ImgCorrectLater, GV_Reel::ChangeSprite(anyOn(reel->m_vecFakeMainReelList)));
    } else if (GlobalRes->m_FreeGame->m_bIsRecovery) {
      const int8_t any = anyOn(reel->m_vecFakeFreeReelList);
      // A piece drawn at random would be a fragment of a long symbol, so the filler takes its
      // place.
      above(isPiece(any) ? int32_t(DEF_SYMBOL_SPECIAL_EIGHT) : any);
    }
    // A long symbol cut off by the window's upper edge goes on in the hidden cell, replacing what
    // was drawn there before.
    const int32_t top = reel->m_vecStopSymbol[0];
    if (top == pieces[0]) above(DEF_SYMBOL_SPECIAL_EIGHT);
    if (top == pieces[1]) above(pieces[0]);
    if (top != pieces[2]) continue;
    above(pieces[1]);
    const std::vector<int8_t>& strip = reel->m_vecFakeFreeReelList;
    const auto middle = std::find(strip.begin(), strip.end(), pieces[1]);
    // The middle piece is already shown above, so the strip goes on behind it: found at 7, the
    // index becomes 8. If it is missing or the last entry, the strip starts at 0.
    reel->m_iFakeFreeReelIndex = strip.end() - middle > 1 ? int32_t(middle - strip.begin()) + 1 : 0;
  }
}

void GV_WheelMgr::SetActiveSymbol(int32_t level) {
  if (level < 0 || level > 4) return;
  // The flags fill from the end: level 2 gives {false, false, true, true}, level 0 none and level
  // 4 all four.
  GV_GameData::Instance().m_vecCheckSymGolden = {level > 3, level > 2, level > 1, level > 0};
}

void GV_WheelMgr::_setFreeFakeReel() {
  GV_GameData& d = GV_GameData::Instance();
  const std::vector<GV_ReelData>* const strips[] = {&d.m_vecFreeGameReelM, &d.m_vecFreeGameReelH, &d.m_vecFreeGameReelT,
                                                    &d.m_vecFreeGameReelP, &d.m_vecFreeGameReelD};
  // An unknown symbol falls back to the first strip, which keeps the index inside the array.
  const bool known = d.m_iSpecialSymbol >= 0 && d.m_iSpecialSymbol < 5;
  d.m_vecFreeFakeReel = *strips[known ? d.m_iSpecialSymbol : 0];
}
