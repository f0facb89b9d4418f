#pragma once

#include "games/slots/common/reels/listening_reels.h"

// Pashwin's reels. Wilds and scatters call as they land, each time in another voice.
class PW_WheelMgr : public ListeningReels {
 public:
  std::vector<Ref<Object>> m_WhiteSymbol;  // by cell: a flash
  bool m_bInFreeGame = false;
  bool m_ubHitFreeGame = false;  // this spin wins it

  FIELDS_ON(ListeningReels, m_WhiteSymbol)

 protected:
  void onSpin() override;
  void onLand(int reel, How) override;
  void playLanding(int reel, How) override;

 private:
  void PlaySpecialBingoSound();
  void ShowWhiteSymbol(int entry);
  int m_iCurSpecialBingoSoundId = 0, m_iScatterSymbolAmt = 0;
};
