#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/reels/reel_set.h"

// Reels that are heard when they land, and of which one may listen: in a frame, with a sound in the place of the music.
// Which reel does, and for how long, is the subclass's to say.
class ListeningReels : public ReelSet {
 public:
  Ref<GameSoundMgr> SndMgr;                   // none: they are silent
  std::vector<Ref<Object>> m_vecListenFrame;  // by reel; a reel may have none
  int32_t m_iListenOn = GameSoundMgr::kAnyChannel;
  bool m_bMutesMusic = true;
  bool m_bOneTune = false;  // through all that listen one after the other, up to the last reel

  FIELDS_ON(ReelSet, SndMgr, m_vecListenFrame, m_iListenOn, m_bMutesMusic, m_bOneTune)

 protected:
  void onDestroy() override { endListen(); }
  void onSpin() override { m_bisStopNow = false; }
  void onStop(How) override;
  void onLand(int reel, How) override;
  void onRest(int reel, How) override;  // after the last one the music is back
  void onClear() override;
  virtual void playLanding(int reel, How);  // one sound for all that land together

  bool listen(int reel);  // false: it has no frame, or all were stopped at once
  void stopListenSound();
  void endListen();  // the music comes back too
  bool showFrame(int reel, bool isShown);

 private:
  int32_t m_iListenChannel = -1;
  int m_iListening = -1;  // the reel
  double m_dLanded = -1;  // when one was last heard
  bool m_bisStopNow = false;
  bool m_bListenMute = false;  // it has muted the music, not the player
};
