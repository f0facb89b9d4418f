#include "games/slots/pashwin/wheel_mgr.h"

#include "games/slots/pashwin/rules/records.h"

REGISTER_COMPONENT(PW_WheelMgr)

using enum PW_Protocol::SymbolNum;

void PW_WheelMgr::onSpin() {
  ListeningReels::onSpin();
  m_iCurSpecialBingoSoundId = m_iScatterSymbolAmt = 0;
}

// In the free games the reels full of wilds are silent.
void PW_WheelMgr::playLanding(int index, How how) {
  const bool isWild = index == PW_Protocol::kWildReels[0] || index == PW_Protocol::kWildReels[1];
  if (!m_bInFreeGame || !isWild) ListeningReels::playLanding(index, how);
}

void PW_WheelMgr::PlaySpecialBingoSound() {
  constexpr int kVoices = 5;
  SndMgr->Play({"Special_bingo", m_iCurSpecialBingoSoundId});
  m_iCurSpecialBingoSoundId = (m_iCurSpecialBingoSoundId + 1) % kVoices;
}

void PW_WheelMgr::ShowWhiteSymbol(int entry) {
  PlaySpecialBingoSound();
  ++m_iScatterSymbolAmt;
  const Ref<Object> flash = m_WhiteSymbol.at(size_t(entry));
  flash->setActive(false);
  flash->setActive(true);
}

void PW_WheelMgr::onLand(int index, How how) {
  ListeningReels::onLand(index, how);
  for (int entry = (index + 1) * rows() - 1; entry >= index * rows(); --entry) {
    const uint8_t symbol = face()[size_t(entry)];
    if (symbol != Wild && symbol != Scatter) continue;
    const bool isWildReel = index == PW_Protocol::kWildReels[0] || index == PW_Protocol::kWildReels[1];
    if (!isWildReel && symbol == Wild) continue;
    if (index == 3 && m_iScatterSymbolAmt < 1) continue;
    if (index == 4) {
      if (m_iScatterSymbolAmt >= 2) PlaySpecialBingoSound();
      continue;
    }
    if (!isWildReel || !m_bInFreeGame) PlaySpecialBingoSound();
    ++m_iScatterSymbolAmt;
    if (symbol == Wild && !m_bInFreeGame && (index == 1 || m_ubHitFreeGame)) ShowWhiteSymbol(entry);
  }
}
