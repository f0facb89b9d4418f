#pragma once

#include "games/slots/common/reels/listening_reels.h"

class Slot_GameData;
class Slot_ResultShowMgr;

// Reels that watch the scatters while they stop. Once enough have landed the next reel listens: it gets a frame, a
// sound in the place of the music, a long wait and another motion, and the scatters wait with it. Slot_GameData says
// which of that a game has.
class Slot_WheelCore : public ListeningReels {
 public:
  static constexpr float kListenTime = 3;

  Ref<Slot_GameData> GameData;
  Ref<Slot_ResultShowMgr> ResultShowMgr;

  FIELDS_ON(ListeningReels, GameData, ResultShowMgr)

 protected:
  void onStop(How) override;
  float onTurn(int reel) override;
  void onRest(int reel, How) override;
  void onClear() override;
  void playLanding(int reel, How) override;

 private:
  int countedOn(int reel) const;
  int countedUpTo(int reel) const;
  bool isBroken() const;
  void stopAtOnce();
  void restInTurn(int reel);
  void showScatters(int upToReel);
  void suspend(int reel);
  void showWinsOf(int reel);
  void playScatterStop(int count);

  bool m_bisPlayScatterStop = false;  // a scatter was heard in this spin
  bool m_bScatterBreak = false;
  Run m_preview;
};
