#pragma once

#include <optional>

#include "games/slots/common/uncounted/uncounted_round.h"
#include "games/slots/kolvastine/rules/records.h"

class CallingReels;
class Kolvast_BonusCtrl;
class Kolvast_ShowResultMgr;

// Kolvastine's round and its commands: wilds grow, lines pay, and three bonus symbols lead to the photo drive. Its
// music plays only while the reels turn.
class Kolvast_MainGame : public UncountedRound {
 public:
  Ref<CallingReels> Reels;
  Ref<Kolvast_ShowResultMgr> m_ShowResultMgr;
  Ref<Kolvast_BonusCtrl> m_BonusCtrl;

  pX17_GameSetting m_gameSetting;

  Kolvast_MainGame();
  void clearShow() override;
  void pick(int32_t stop) { ask(U2G_BONUSGAME_SPIN_REQ, G2U_BONUSGAME_SPIN_ACK, stop); }

  FIELDS_ON(UncountedRound, Reels, m_ShowResultMgr, m_BonusCtrl)

 protected:
  void connect() override;
  void setUp() override;
  Routine resume() override;
  void onRest() override;
  void onSpin() override;
  Routine beforeStop() override;
  void stopReels(bool atOnce) override;
  Routine conclude() override;
  Routine jackpotGame() override;

 private:
  void Recv_JoinLobbyComplete(const uncounted::ThemeSetting&, const pX17_GameSetting&, const pX17_RecoverData&,
                              const std::vector<int32_t>& jackpotValues, const Slot_ReelInfo&,
                              const int32_t& jackpotMode);
  void Recv_SpinAck(const pX17_SpinAck&);
  Routine showWins() override;
  Routine bonusGame();

  std::optional<pX17_RecoverData> m_recoverData;  // of an unfinished photo drive
  std::vector<Slot_ReelData> m_vecMainGameReel;
  bool changeReel = false;  // which of two tunes the next spin has
};
