#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/reels/reel_set.h"

namespace YK2 {

class YK2_ResultShowMgr;

// Yarnock 2's reels. In the main game one scatter is enough for the third and fourth reel to keep the player waiting,
// in a frame and without music; in a free spin they tell of each hero that lands.
class YK2_WheelMgr : public ReelSet {
 public:
  Ref<YK2_ResultShowMgr> ResultShowMgr;
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Object>> m_vecListenFrame;  // by reel; a reel may have none

  void dimOrdinary(bool dark);  // all but the enemies and the hero

  FIELDS_ON(ReelSet, ResultShowMgr, SndMgr, m_vecListenFrame)

 protected:
  void onDestroy() override;
  void onSpin() override { m_bisStopNow = false; }
  void onStop(How) override;
  float onTurn(int reel) override;
  void onLand(int reel, How) override;
  void onRest(int reel, How) override;
  void onClear() override;

 private:
  int scatterNum(int upToReel) const;  // reels with a scatter; none in a free spin
  bool showFrame(int reel, bool isShown);
  void listen(int reel);
  void stopListenSound();
  void endListen();

  int32_t m_iListenChannel = -1;
  bool m_bisStopNow = false;   // no frame opens until the next spin
  bool m_bListenMute = false;  // it has muted the music, not the player
};

}  // namespace YK2
