#pragma once

#include "engine/ui/foreground.h"
#include "framework/game/purse/purse.h"
#include "games/fish/common/stage/event_system.h"
#include "games/fish/common/stage/sound_manager.h"

class GameLink;

namespace fish {

// The player's seat, bet and credit as the client shows it: a shot costs at once, a win counts when its coins have
// flown. Once no shot and no win is under way, it is the server's.
class BD2Plus_LocalUser : public HoldsNews {
 public:
  int32_t ID = 0;
  int32_t Credit = 0;  // on show
  Event<int32_t /*credit*/, bool /*isPositive*/> onCreditChanged;

  // A bet that the table lacks: the first.
  void AssignBetTable(std::vector<int32_t> table, int32_t minGate, int32_t maxGate, int32_t bet = 0);
  int32_t Bet() const { return m_BetTable.at(m_BetIndex); }
  const std::vector<int32_t>& BetTable() const { return m_BetTable; }
  void SetBetIndex(size_t index);     // one outside the table: the last
  void IncreaseBet() { stepBet(1); }  // both go round
  void DecreaseBet() { stepBet(m_BetTable.size() - 1); }

  void CostUserCredit(int32_t bets = 1) { add(-bets * Bet()); }
  void SyncUserCredit();  // takes the session's
  void awaitWin(bool);    // one is on show, and counts at its end: true and false once for each
  bool CheckUserMoney(int32_t bets = 1) const;
  virtual int32_t CheckUserMoneyGate() const;  // -1 below the room's least credit, 1 above its most

  FIELDS(m_Link, m_Events, m_Sound)

 protected:
  void onCreate() override;
  void onUpdate() override;
  virtual void add(int32_t amount);
  bool holds() const override { return m_awaited > 0; }

  Ref<GameLink> m_Link;
  int32_t m_MinGate = 0, m_MaxGate = 0;

 private:
  void stepBet(size_t by);
  void show();

  Ref<BD2Plus_EventSystem> m_Events;
  Ref<BD2Plus_SoundManager> m_Sound;
  std::vector<int32_t> m_BetTable;
  size_t m_BetIndex = 0;
  Purse m_purse;
  int32_t m_servers = 0;  // credit, in the last frame
  double m_lastMove = 0;
  int m_awaited = 0;  // wins
};

}  // namespace fish
