/*
 * Starts five reels together, then stops them from left to right on a timer, with a longer wait
 * for a reel that listens. Each update first moves the listening on, then gives the stop command
 * that is due, then works out m_bAllStop. The order of calls matters: StartSpin() clears the
 * reels' stop symbols and the listen flags, SetReelFace() fills in the face that ChkHaveListen()
 * reads, and StopReel() starts the timer that uses those flags.
 */
#include "games/slots/common/column/wheel_mgr.h"

#include <algorithm>

#include "framework/game/core/debug_console_log.h"

REGISTER_COMPONENT(ColumnWheelMgr)

namespace {

bool isGiven(const ColumnWheelMgr::Face& face) {
  if (face.empty()) pX_DebugConsoleLog::Log("", "轉輪面是空的", plexaMobile::LogType::Warning);
  return !face.empty();
}

}  // namespace

void ColumnWheelMgr::onCreate() {
  for (int32_t i = 0; const Ref<ColumnReel>& reel : m_vecReel) {
    reel->cbShake = {this, [this, i] { lands(i); }};
    reel->cbBounce = {this, [this, i] { bounces(i); }};
    reel->cbStop = {this, [this, i] { rests(i); }};
    ++i;
  }
}

void ColumnWheelMgr::setPictures(Callback<Ref<Picture>(int32_t)> pictureOf) {
  for (const Ref<ColumnReel>& reel : m_vecReel) reel->pictureOf = pictureOf;
}

void ColumnWheelMgr::setMainStrips(const Strips& strips) {
  for (size_t i = 0; const Ref<ColumnReel>& reel : m_vecReel) {
    reel->m_main = {strips.at(i++)};
    reel->m_main.goTo(reel->m_main.anyPlace());
  }
}

void ColumnWheelMgr::setFreeStrips(const Strips& strips, bool fromTheirStart) {
  for (size_t i = 0; const Ref<ColumnReel>& reel : m_vecReel) {
    reel->m_free = {strips.at(i++)};
    // The assignment above has already put the index at 0, which is the start that fromTheirStart
    // asks for.
    if (!fromTheirStart) reel->m_free.goTo(reel->m_free.anyPlace());
  }
}

void ColumnWheelMgr::setInFree(bool is) {
  for (const Ref<ColumnReel>& reel : m_vecReel) reel->m_bIsInFree = is;
}

void ColumnWheelMgr::StartSpin() {
  m_bAllStop = m_bisStopNow = m_bStopSpin = m_bShowListen = false;
  m_iNowShowListen = m_iReelCount = 0;
  m_fStopTime = m_fStopTimeN;
  m_vecShowListenBool = {};
  for (const Ref<ColumnReel>& reel : m_vecReel) reel->StartSpin();
}

void ColumnWheelMgr::SetReelFace(const Face& face) {
  if (!isGiven(face)) return;
  m_face = face;
  for (size_t r = 0; r < m_vecReel.size(); ++r)
    m_vecReel[r]->setStopSymbols(face.at(r * 3), face.at(r * 3 + 1), face.at(r * 3 + 2));
}

void ColumnWheelMgr::SetReelFaceNow(const Face& face) {
  SetReelFace(face);
  for (const Ref<ColumnReel>& reel : m_vecReel) reel->fill();
  // Cells count reel by reel: cell 7 is reel 2, place Top + 1, the middle row. A cell of
  // kFromStrip keeps what fill() or an earlier spin left there.
  for (size_t cell = 0; cell < kCells && cell < face.size(); ++cell)
    if (face[cell] != ColumnReel::kFromStrip)
      m_vecReel[cell / 3]->show(ColumnReel::Place(ColumnReel::Top + cell % 3), face[cell]);
  if (!m_bAllStop) StopReelNow();  // a new join in the middle of a spin
}

int32_t ColumnWheelMgr::chainLength() const {
  int32_t reels = 0;
  // Stops at the first reel without a trigger, so triggers on reels 0, 1 and 3 make a chain of 2.
  // With no face stored yet it is 0.
  for (auto top = m_face.begin(); !m_face.empty() && reels < kReels; ++reels, top += ColumnReel::kRows)
    if (std::find_first_of(top, top + ColumnReel::kRows, m_vecTrigger.begin(), m_vecTrigger.end()) ==
        top + ColumnReel::kRows)
      break;
  return reels;
}

void ColumnWheelMgr::ChkHaveListen() {
  const int32_t chain = chainLength();
  // A reel listens only if all those before it hold a trigger: a chain of 2 lights reel 2 alone, a
  // chain of 3 reels 2 and 3. The first two never listen here, which leaves 0 free to mean none in
  // m_iNowShowListen.
  m_vecShowListenBool = {false, false, chain >= 2, chain >= 3 && m_bReel4_Lis,
                         chain >= 4 && m_bReel4_Lis && m_bReel5_Lis};
}

bool ColumnWheelMgr::haveListen() const { return std::ranges::count(m_vecShowListenBool, true) > 0; }

void ColumnWheelMgr::StopReel() {
  m_fSpinTime = 0;
  m_iReelCount = 0;
  m_bStopSpin = true;
}

void ColumnWheelMgr::StopReelNow() {
  for (int32_t reel = 0; reel < kReels; ++reel) {
    m_vecReel[size_t(reel)]->StopSpinNow();
    SetListenFrameShow(reel, false);
  }
  // m_iNowShowListen stays as it is: if it names a reel, stepListen() still raises listenEnds once
  // that reel rests.
  m_bShowListen = m_bStopSpin = false;
  m_bisStopNow = true;
}

void ColumnWheelMgr::onUpdate() {
  if (m_bAllStop) return;
  // Comes before m_bAllStop is worked out, so that listenEnds is still raised when the listening
  // reel is the last to rest; after that the return above ends the updates.
  stepListen();
  if (m_bStopSpin) stepStops();
  m_bAllStop = std::ranges::all_of(m_vecReel, [](const Ref<ColumnReel>& reel) { return reel->GetIsStop(); });
}

void ColumnWheelMgr::stepListen() {
  const auto isAtRest = [this](int32_t reel) { return m_vecReel.at(size_t(reel))->GetIsStop(); };
  if (m_bShowListen && isAtRest(m_iNowShowListen - 1)) {
    SetListenFrameShow(m_iNowShowListen - 1, false);
    SetListenFrameShow(m_iNowShowListen, true);
    m_vecReel.at(size_t(m_iNowShowListen))->SetScrollDis(true);
    listens(m_iNowShowListen);
    // If the next reel listens too, the listening is handed on: m_bShowListen stays set and waits
    // for this reel to rest. Otherwise the block below ends it when this reel rests.
    m_bShowListen = m_iNowShowListen + 1 < kReels && m_vecShowListenBool[size_t(m_iNowShowListen) + 1];
    if (m_bShowListen) ++m_iNowShowListen;
  }
  if (!m_bShowListen && m_iNowShowListen > 0 && isAtRest(m_iNowShowListen)) {
    SetListenFrameShow(std::exchange(m_iNowShowListen, 0), false);
    listenEnds();
  }
}

void ColumnWheelMgr::stepStops() {
  m_fSpinTime += Clock::dt();
  if (m_fSpinTime <= m_fStopTime) return;
  m_vecReel.at(size_t(m_iReelCount))->StopSpin();
  // With the default times and a chain of 2, the reels are told to stop at about 0.5, 0.8, 2.8,
  // 3.1 and 3.4 seconds.
  awaitTurnOf(m_iReelCount + 1, 0);
}

void ColumnWheelMgr::awaitTurnOf(int32_t reel, float waited) {
  m_iReelCount = reel;
  m_fSpinTime = waited;
  m_bStopSpin = reel < kReels;
  // m_bStopSpin is tested first because reel is 5 after the last one, past the end of the flags.
  const bool isListening = m_bStopSpin && m_vecShowListenBool[size_t(reel)];
  m_fStopTime = isListening ? m_fStopListenTime : m_fStopNextTime;
  // Only the first listening reel is announced here; stepListen() passes on to the others by
  // itself.
  if (!isListening || m_iNowShowListen > 0) return;
  m_bShowListen = true;
  m_iNowShowListen = reel;
}

void ColumnWheelMgr::SetListenFrameShow(int32_t reel, bool show) {
  // The frames belong to the last reels: with three of them, reel 2 has frame 0 and reel 4 frame
  // 2. Reel 1 gives -1, so it has none.
  const int32_t index = reel - kReels + int32_t(m_vecListenObj.size());
  if (index < 0) return;
  Object& frame = *m_vecListenObj[size_t(index)];
  // The pulse loops without end, so it is killed before the scale is set, also when the frame is
  // being hidden.
  tween::killOn(frame);
  frame.setScale({1.05f, 1.05f, 1});
  frame.setActive(show);
  if (show) tween::scale(frame, m_v3ListenPulse, 0.2f).ease(Ease::Linear).loops(-1, true);
}
