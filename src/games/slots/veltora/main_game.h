#pragma once

#include "games/slots/common/fever/fever_slot.h"
#include "games/slots/veltora/rules/records.h"

class JQ_GodBarGroupCtrl;
class Veltora_AllSameGame;
class Veltora_ListenGame;

// Veltora's round and its commands. A spin with elements leads to the listen game, and that perhaps to the game for
// fifteen alike. All that a play has won stands on the bar, and decides on the banner.
class Veltora_MainGame : public FeverSlot {
 public:
  Ref<Veltora_ListenGame> ListenGame;
  Ref<Veltora_AllSameGame> AllSameGame;
  Ref<JQ_GodBarGroupCtrl> GodBar;

  pX05_GameSetting settings;
  pX05_PKG_ListenStartAck listenStart;  // what the server has last said
  pX05_PKG_ListenSpinAck listenSpin;
  pX05_PKG_AllSameStartAck allSameStart;
  pX05_PKG_AllSameSpinAck allSameSpin;
  std::vector<pX05_ReelAllSameIcon> wonRounds;  // in a play that the player comes back to
  bool isFirstAllSame = true;                   // there: the round's cells have not turned yet
  int32_t shownWin = 0;                         // of this play

  void addWin(int32_t win);
  void clearShow() override;

  FIELDS_ON(FeverSlot, ListenGame, AllSameGame, GodBar)

 protected:
  void connect() override;
  void requestSpin() override;
  void requestSettle() override { request(Veltora_Protocol::VELTORA_U2G_SPIN_SETTLE_REQ); }
  void setUp() override;
  Routine resume() override;
  void onSpin() override;
  void onStopped() override { SndMgr->StopMusic(); }
  void onLine(int index, int32_t sum) override;
  Routine conclude() override;
  uint8_t symbolOf(int32_t ofServer, int cell) const override;

 private:
  void onJoin(const pX05_ThemeSetting&, const pX05_GameSetting&, const pX05_RecoverData&, const int32_t& jackpotValue);
  void onSpinAck(const pX05_PKG_SpinAck&);
  void onListenStartAck(const pX05_PKG_ListenStartAck&);
  void onListenSpinAck(const pX05_PKG_ListenSpinAck&);
  void onAllSameStartAck(const pX05_PKG_AllSameStartAck&);
  void onAllSameSpinAck(const pX05_PKG_AllSameSpinAck&);
  void takeStatus(int32_t status) { takeState(knownStatus(status)); }
  Routine specialGames(bool isRecovered);
  Routine celebrate();

  bool m_bListened = false, m_bAllSame = false, m_bHitAll = false;  // in this play
};
