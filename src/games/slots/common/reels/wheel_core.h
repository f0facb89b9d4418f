#pragma once

#include "games/slots/common/reels/reel_set.h"

class GameSoundMgr;
class Slot_GameData;
class Slot_ResultShowMgr;

// Reels that watch the scatters while they stop. Once enough have landed the next reel listens: it gets a frame, a
// sound in the place of the music, a long wait and another motion, and the scatters wait with it. Slot_GameData says
// which of that a game has.
class Slot_WheelCore : public ReelSet {
 public:
  static constexpr float kListenTime = 3;

  Ref<Slot_GameData> GameData;
  Ref<Slot_ResultShowMgr> ResultShowMgr;
  Ref<GameSoundMgr> SndMgr;                   // none: they are silent
  std::vector<Ref<Object>> m_vecListenFrame;  // by reel; a reel may have none

  FIELDS_ON(ReelSet, GameData, ResultShowMgr, SndMgr, m_vecListenFrame)

 protected:
  void onDestroy() override { endListenSound(); }
  void onSpin() override { m_bisStopNow = false; }
  void onStop(How) override;
  float onTurn(int reel) override;
  void onLand(int reel, How) override;
  void onRest(int reel, How) override;
  void onClear() override;

 private:
  int countedOn(int reel) const;
  int countedUpTo(int reel) const;
  bool isBroken() const;
  void stopAtOnce();
  void restInTurn(int reel);
  void showScatters(int upToReel);
  void listen(int reel);
  void showFrame(int reel, bool isShown);
  void showWinsOf(int reel);
  void playScatterStop(int count);
  void stopListenSound();
  void endListenSound();

  int32_t m_iListenChannel = -1;
  bool m_bisStopNow = false;          // no frame opens until the next spin
  bool m_bisPlayScatterStop = false;  // a scatter was heard in this spin
  bool m_bListenMute = false;         // it has muted the music, not the player
  bool m_bScatterBreak = false;
  Run m_preview;
};
