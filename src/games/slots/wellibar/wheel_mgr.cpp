/*
 * Draws guests wet or dry by the number collected, and announces the symbols that matter as each
 * reel lands. A new count waits in m_iCollected until wetGuests copies it to the number that the
 * pictures are chosen by.
 */
#include "games/slots/wellibar/wheel_mgr.h"

#include <algorithm>

#include "games/slots/wellibar/rules/records.h"

REGISTER_COMPONENT(WL_WheelMgr)

using enum WL_Protocol::SymbolNum;

void WL_WheelMgr::onCreate() {
  pictureOf = {this, [this](uint8_t symbol) {
    return SpriteStorage->picture(wellibar::withCollected(symbol, m_CurrentCollectSymbolNum));
  }};
  PatientReels::onCreate();
}

void WL_WheelMgr::wetGuests() {
  m_CurrentCollectSymbolNum = m_iCollected;
  _UpdateShow();
}

bool WL_WheelMgr::isPromising(const slot::Face& face) const {
  // Counts reels, not scatters: two on the same reel are one here.
  int reelsWithOne = 0;
  for (int reel = 0; reel < wellibar::kLastReel; ++reel)
    reelsWithOne += std::count(face.begin() + reel * rows(), face.begin() + (reel + 1) * rows(), Scatter) > 0;
  return reelsWithOne > 1;
}

void WL_WheelMgr::onSpin() {
  PatientReels::onSpin();
  wetGuests();
  m_iScatterSymbolAmt = 0;
}

// The first, third and fifth reel call out their scatters, as long as three can still come.
void WL_WheelMgr::onLand(int index, How how) {
  PatientReels::onLand(index, how);
  for (int entry = (index + 1) * rows() - 1; entry >= index * rows(); --entry) {
    const uint8_t symbol = face()[size_t(entry)];
    // The first reel needs none before it, the third one and the fifth two. Without a scatter on
    // the first reel, one on the third stays silent.
    if (symbol == Scatter && index % 2 == 0 && m_iScatterSymbolAmt >= index / 2) {
      SndMgr->Play({"scatter_bingo", m_iScatterSymbolAmt++ % 3});
      calls(entry);
    }
    if (index == wellibar::kLastReel && (symbol == WaterGun || symbol == WaterCar)) {
      SndMgr->Play(symbol == WaterGun ? "featuregun_stop" : "featurecar_stop");
      calls(entry);
    }
  }
}
