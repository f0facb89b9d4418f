#include "games/slots/yeskar/reel_control.h"

#include "games/slots/yeskar/rules/deck.h"

REGISTER_COMPONENT(Yeskar_ReelControl)

using enum Yeskar_Protocol::Symbol;

void Yeskar_ReelControl::onCreate() {
  pictureOf = {this, [this](uint8_t symbol) {
    return symbol == SYMBOL_WILD && !m_isFree ? m_sprMainWild : SpriteStorage->picture(symbol);
  }};
  PatientReels::onCreate();
}

void Yeskar_ReelControl::dress(bool isFree) {
  m_isFree = isFree;
  _UpdateShow();
}

bool Yeskar_ReelControl::isPromising(const slot::Face& face) const { return !m_isFree && yeskar::awaitsScatter(face); }

// The first, third and fifth reel call out their scatters, as long as there were enough before. Reels that are all
// stopped at once do so only if the first four bring two.
void Yeskar_ReelControl::onLand(int index, How how) {
  PatientReels::onLand(index, how);
  if (m_isFree || index % 2 != 0) return;
  int upToHere = 0, beforeLast = 0;
  for (int reel = 0; reel < yeskar::kLastReel; ++reel) beforeLast += count(SYMBOL_SCATTER, reel);
  for (int reel = 0; reel <= index; ++reel) upToHere += count(SYMBOL_SCATTER, reel);
  if (upToHere <= index / 2 || (how == AtOnce && beforeLast < 2)) return;
  for (int entry = index * rows(); entry < (index + 1) * rows(); ++entry)
    if (face().at(size_t(entry)) == SYMBOL_SCATTER) calls(entry, index / 2);
}
