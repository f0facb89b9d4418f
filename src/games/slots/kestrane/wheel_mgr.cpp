/*
 * Fits the common column wheel to this game: it hands over the face from the game data, keeps
 * scatters apart on the spinning strip, and holds back the last reel when it could complete a
 * chain of scatters. Cells count down each reel in threes, so cell / 3 is the reel and cell % 3
 * the row. Listening begins and ends through the wheel's events, which switch the frame, the music
 * and the scatters.
 */
#include "games/slots/kestrane/wheel_mgr.h"

#include <algorithm>

#include "games/slots/kestrane/scatter_animation.h"

namespace Kestrane {

REGISTER_COMPONENT(Ksn_Reel)
REGISTER_COMPONENT(Ksn_WheelMgr)
REGISTER_COMPONENT(Ksn_ListenFrame)

constexpr int32_t kLastReel = Ksn_WheelMgr::kReels - 1;

void Ksn_Reel::feed() {
  ColumnReel::feed();
  const bool showsOne = symbolAt(Top) == Scatter || symbolAt(Middle) == Scatter || symbolAt(Bottom) == Scatter;
  // Only the symbol just coming in above is exchanged, since the three rows below it can already
  // be seen.
  if (showsOne && symbolAt(Above) == Scatter) show(Above, Random::global().range(int32_t(A), int32_t(Ten)));
}

void Ksn_WheelMgr::onStart() {
  setPictures({gameManager.get(), &Ksn_GameManager::ChangeSprite});
  lands.add({this, [this](int32_t) { gameManager->m_AudioMgr->playOn(Ksn_GameManager::kReelChannel, "ReelStop", 1); }});
  listens.add({this, [this](int32_t) { listen(); }});
  listenEnds.add({this, [this] { gameManager->m_ListenMgr->ShowListenObj(false); }});
}

static ColumnWheelMgr::Face columnsOf(const slot::Face& face) {
  ColumnWheelMgr::Face columns{face.begin(), face.end()};
  // The data marks a cell without a symbol in its own way; the base class knows kFromStrip for
  // that.
  std::ranges::replace(columns, int32_t(slot::kNoCell), ColumnReel::kFromStrip);
  return columns;
}

void Ksn_WheelMgr::showFace(const slot::Face& face) { SetReelFaceNow(columnsOf(face)); }

void Ksn_WheelMgr::takeResult() {
  SetReelFace(columnsOf(gameManager->data.m_vecReelFace));
  ChkHaveListen();
}

void Ksn_WheelMgr::showRows() {
  for (int32_t cell = 0; const uint8_t symbol : gameManager->data.m_vecReelFace) {
    if (symbol != slot::kNoCell) m_vecReel[size_t(cell / 3)]->show(placeOf(cell), symbol);
    // The count goes on for skipped cells too, or the later symbols would slip into wrong rows.
    ++cell;
  }
}

void Ksn_WheelMgr::SetReelFacePreLater(bool bIsFree) {
  for (const Ref<ColumnReel>& reel : m_vecReel) {
    const int32_t above = reel->symbolAt(ColumnReel::Above);
    if (!bIsFree) {
      reel->show(ColumnReel::Above, reel->m_main.any());
      reel->show(ColumnReel::Below, reel->m_main.symbols.at(0));
    } else if (above >= Gold && above <= Ten) {
      reel->show(ColumnReel::Above, Random::global().range(int32_t(Gold), int32_t(J)));
    }
  }
}

void Ksn_WheelMgr::ChkHaveListen() { m_vecShowListenBool = {false, false, false, false, chainLength() == kReels}; }

// With a listening reel a stop is heeded only while at most two reels are told, or four in fast
// mode. The first four then stop together, and the last gets its turn later, so that the listening
// can still be seen.
void Ksn_WheelMgr::StopReelNow() {
  if (!haveListen()) return ColumnWheelMgr::StopReelNow();
  if (reelsTold() > (gameManager->m_SlotBar->isFastMode() ? kLastReel : 2)) return;
  m_bisStopNow = true;
  for (size_t reel = 0; reel < kLastReel; ++reel) m_vecReel[reel]->StopSpin();
  awaitTurnOf(kLastReel, stopTime() + 1);
}

void Ksn_WheelMgr::listen() {
  if (gameManager->isHurried()) gameManager->m_scatterAnim->FastMode_ListenScatterShow(kLastReel);
  gameManager->m_ListenMgr->ShowListenObj(true);
  gameManager->m_AudioMgr->PlayMusicFadeOut(0.1f);
  gameManager->m_AudioMgr->Play("Listen", 1);
}

void Ksn_ListenFrame::ShowListenObj(bool is) {
  m_IsListen = is;
  tween::fade(sp_Alpha, is, 0.1f);
  // Needed when it ends as well: onUpdate rests from then on, and this call brings the alpha back
  // to 1.
  darken();
}

void Ksn_ListenFrame::onUpdate() {
  // Symbols move through the places while the reel spins, so the shade has to be chosen anew in
  // each frame.
  if (m_IsListen) darken();
}

void Ksn_ListenFrame::darken() {
  for (uint8_t i = 0; i < ColumnReel::kPlaces; ++i) {
    const ColumnReel::Place place{i};
    m_reel->imageAt(place).color.a = m_IsListen && m_reel->symbolAt(place) != Scatter ? 0.25f : 1;
  }
}

}  // namespace Kestrane
