#pragma once

#include <any>
#include <optional>

#include "backend/core/operator.h"
#include "backend/core/seat.h"
#include "machine.h"
#include "must_hit.h"
#include "shared_jackpot.h"

namespace backend {

struct Spin {
  Face face;
  Win win{};
  int freeSpins = 0;    // that it wins; such a spin is the deal "free"
  std::string bonus{};  // the game's own special round that it leads to, named as its deal
  std::any more{};      // what else the game has drawn: respins, wild reels, a multiplier
};

// The round of a slot: charging, wished results, free games, jackpots, and paying once. A game gives play(), reads its
// requests, calls spin(), settle() and the others, and writes its replies from round(). Those refuse, and change
// nothing, when it is not their turn.
class SlotHost : public GameHost {
 public:
  void deal(std::string_view what) override;  // throws also when no spin at the last bet shows it
  void left() override;
  bool rests() const override { return stage() == Stage::Main && !round().isSpinning; }

 protected:
  const int32_t counterPeriod = isOperator("count5") ? 5 : 10'000;  // so many requests on, their count begins again
  enum class Stage { Main, FreeWon, Free, Bonus, Jackpot, MustHit };
  struct Round {  // what a player who comes back finds; whatever was won by then is paid
    int64_t lineBet = 0, bet = 0;
    Spin main, last;          // no face before the first spin
    bool isSpinning = false;  // answered, and not settled
    bool hasBonus = false, isFreeStarted = false;
    int freePlayed = 0, freeSpins = 0;
    int64_t freeWin = 0, bonusWin = 0;
    int64_t totalWin() const { return main.win.total + freeWin + bonusWin; }
  };
  explicit SlotHost(Seat&);

  // One spin at round()'s bets, by chance alone. It changes nothing: it is called until a wished result comes.
  virtual Spin play(bool isFree) = 0;
  virtual bool shows(const Spin&, std::string_view deal) const;
  virtual bool knows(std::string_view deal) const { return m_seat.game().knows(deal); }  // and a test panel's keys

  const std::string& sought() const { return m_sought; }  // for play(), to help a rare deal along; else empty
  // Like draw(), but with scatters put in while "free4" or "free5" is sought, and wilds for "x30" or "x50".
  Face drawHelped(const Machine&) const;

  Round& round() const { return m_round; }
  Stage stage() const;  // what comes next; during a spin, what follows its settling

  Refusal spin(int64_t lineBet, int64_t bet);  // the game checks first that it offers this bet
  bool startFree(int spins = 0);               // none: as many as were won
  bool spinFree();
  bool winBonus(int64_t win, bool isOver);  // one step of the game's own special round, to be settled like a spin
  bool settle();
  bool collectMustHit();

  std::optional<SharedJackpot> m_jackpot;  // a game that has them makes them in its constructor
  std::optional<MustHit> m_mustHit;

 private:
  Spin search(std::string_view deal, bool isFree);  // throws when none shows it
  Spin playFor(const std::string& wish, bool isFree);
  bool isJackpot(std::string_view deal) const;
  void take(Spin);

  Round& m_round;
  std::string m_sought;
};

}  // namespace backend
