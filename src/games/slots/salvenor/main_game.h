#pragma once

#include <optional>

#include "games/slots/common/uncounted/uncounted_round.h"
#include "games/slots/salvenor/rules/records.h"

class CallingReels;
class Salvenor_BombCrl;
class Salvenor_BonusCtrl;
class Salvenor_PaylineCrl;

// Salvenor's round and its commands: a bomb turns symbols wild before the lines pay, and three maps lead to the
// treasure hunt. Its music plays only while the reels turn. Bets and the hunt's amounts travel in credits.
class Salvenor_MainGame : public UncountedRound {
 public:
  Ref<CallingReels> Reels;
  Ref<Salvenor_PaylineCrl> m_PaylineCrl;
  Ref<Salvenor_BombCrl> BombCrl;
  Ref<Salvenor_BonusCtrl> BonusCtrl;

  Salvenor_MainGame();
  void clearShow() override;
  void pick(int32_t place) { ask(U2G_BONUSGAME_SPIN_REQ, G2U_BONUSGAME_SPIN_ACK, place); }

  FIELDS_ON(UncountedRound, Reels, m_PaylineCrl, BombCrl, BonusCtrl)

 protected:
  void connect() override;
  int32_t firstTotal() const override;
  void setUp() override;
  Routine resume() override;
  void onSpin() override;
  Routine beforeStop() override;
  void stopReels(bool atOnce) override;
  Routine conclude() override;

 private:
  void Recv_JoinLobbyComplete(const uncounted::ThemeSetting&, const Salvenor_GameSettings&, const Salvenor_RecoverData&,
                              const std::vector<int32_t>& jackpotValues, const Slot_ReelInfo&,
                              const int32_t& jackpotMode);
  void Recv_SpinAck(const Salvenor_SpinAck&);
  Routine bonusGame();

  std::optional<Salvenor_RecoverData> m_recoverData;  // of an unfinished hunt
  std::vector<Slot_ReelData> m_vecMainGameReel;
  int m_iWheelIndex = 0;  // which tune the next spin has
};
