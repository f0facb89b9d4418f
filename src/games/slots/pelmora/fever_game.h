#pragma once

#include "engine/engine.h"
#include "games/slots/common/rules/face.h"

class FreeLook;
class Pelmora_MainGame;
class Pelmora_PelmoraJumpAniMgr;
class Pelmora_ShowResult;
class Pelmora_WatchButtonMgr;
class Pelmora_WheelMgr;

// The fever in the garden: up to eight rounds without a bet. The rabbit and the heroine are wild; after each of the
// first four the player opens a watch, and its number multiplies the wild that the rabbit leaves behind.
class Pelmora_FeverGame : public Component {
 public:
  Ref<Pelmora_MainGame> Round;
  Ref<Pelmora_WheelMgr> WheelMgr;
  Ref<Pelmora_ShowResult> ShowResult;
  Ref<Pelmora_PelmoraJumpAniMgr> PelmoraJumpAniMgr;
  Ref<Pelmora_WatchButtonMgr> WatchButtonMgr;
  Ref<FreeLook> Look;
  Ref<Label> m_txtRound;

  int32_t m_iRabbitRow = 0;  // from the bottom
  int32_t NowWin = 0;        // with that of the spin that has won the fever

  void take(int32_t round, int32_t odds) { FeverRound = round, FeverRabbitOdds = odds; }
  Routine play(bool isRecovered, int32_t wonBefore);
  void init();

  FIELDS(Round, WheelMgr, ShowResult, PelmoraJumpAniMgr, WatchButtonMgr, Look, m_txtRound)

 private:
  Routine spin();
  void showRound();
  int32_t FeverRound = 0;  // rounds played
  int32_t FeverRabbitOdds = 1;
};
