#pragma once

#include "engine/engine.h"

namespace eng {
struct Sound;
}

// What the bars ask of the application's sound, web pages and statistics. Whoever has them derives from this and puts
// its own in place; without it the bars are silent and open nothing.
class BarHost {
 public:
  enum Page : uint8_t { GameHistory, WebGameHistory, LobbyHistory, Deposit, Withdraw, QrCode, LiveChat };
  static BarHost& get();
  static void set(BarHost*);  // none: the plain one again
  virtual ~BarHost() = default;

  virtual void mute(bool /*soundAndMusic*/) {}
  virtual bool isMuted(bool before) { return before; }  // whether the player has muted the music, perhaps elsewhere
  virtual void playClick() {}                           // the sound of every button, on channel 0
  virtual void play(Ref<Sound>) {}                      // there, too
  virtual void open(Page, std::string_view /*address*/ = "") {}  // within the client, for the player who is logged in

  // For the operator's statistics. What spins win is what the credit gains beyond their bets, whatever a game shows.
  virtual void countBet(int32_t /*level*/, int32_t /*total*/, bool /*turbo*/) {}
  virtual void uncountBet(int32_t /*level*/, int32_t /*total*/, bool /*turbo*/) {}  // it was refused
  virtual void countWins(int32_t /*level*/, bool /*turbo*/) {}                      // the round is over
  virtual void countApart(int64_t /*paid*/) {}  // by the game, and no win of a spin; below 0: charged
};
