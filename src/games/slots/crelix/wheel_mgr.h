#pragma once

#include "games/slots/common/reels/reel_set.h"

class GameSoundMgr;

// Crelix's five reels. A feature symbol blinks when it lands while three of them can still come; after two, each
// further reel keeps the player waiting, fast and in a frame.
class Crelix777_WheelMgr : public ReelSet {
 public:
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Object>> m_arrListenFrame, m_arrBlink;  // by reel
  float m_fSecBetweenListeningStop = 0;                   // on top of the usual wait

  int featureCount(int upToReel) const;
  void allFeatureSymbolBlink();

  FIELDS_ON(ReelSet, SndMgr, m_arrListenFrame, m_arrBlink, m_fSecBetweenListeningStop)

 protected:
  void onStop(How) override;
  float onTurn(int reel) override;
  void onLand(int reel, How) override;
  void onRest(int reel, How) override;
  void onClear() override;

 private:
  bool isNearFeature(int reel) const;
  void blink(int reel);
  void endListenSound();
  void hideFrames();

  int32_t m_iListenChannel = -1;
  bool m_isHurried = false;
};
