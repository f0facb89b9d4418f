#pragma once

#include <concepts>
#include <span>

#include "engine/core/fields.h"

namespace betting {

// Which command of a timed round may follow which, as a game's table has it:
//
//   constexpr RoundOrder::Rule kOrder[] = {{GAME_BETTING, RoundOrder::BETTING, after(RoundOrder::JOIN_ROOM), Opens},
//                                          {BET, RoundOrder::NONE, after(RoundOrder::BETTING), Answers}, ...
//
// What has no rule is dropped.
class RoundOrder {
 public:
  ENUM(RecvCmd, uint8_t, NONE, JOIN_LOBBY_COMPLETE, JOIN_ROOM, BETTING, STOP_BETTING, GAME_ROLL_DICE, CHOOSE_DICE,
       STOP_CHOOSE_DICE, DRAW, RESULT)
  using Steps = uint16_t;
  static constexpr Steps kAnyStep = 0xFFFF;
  static constexpr Steps after(std::same_as<RecvCmd> auto... steps) { return Steps((0 | ... | (1 << steps))); }

  enum Mark : uint8_t {
    Opens = 1,        // a round: also while the result is being shown, or after it if the screen waits
    Asks = 2,         // the player, and the answer to what he sends is due; Opens does, too
    Answers = 4,      // him
    NeedsAnswer = 8,  // but for a player who has just joined
    ForWaiting = 16   // comes at any time to a player who sits the round out
  };
  struct Rule {
    uint8_t command;
    RecvCmd leadsTo;  // NONE: the round stays where it is
    Steps after;
    int marks = 0;
    // With a name, the command breaks the order if it is neither due nor late; without one it is only dropped.
    std::string_view name{};
    Steps late = 0;
  };

  enum class Verdict { Taken, Dropped, Broken };
  struct Screen {
    bool isWaiting = false, isSettling = false;  // for a round to open; shows the result
    bool sitsOut = false;                        // the player has no part in the round that runs
  };

  explicit RoundOrder(std::span<const Rule> rules, std::string_view drawStep = "DRAW")
      : m_rules(rules), m_drawStep(drawStep) {}
  Verdict judge(uint8_t command, const Screen&);
  void restart() { m_rcBefRecvStu = NONE, m_bRecvBetAck = false; }
  std::string trouble(uint8_t command) const;  // for the log, when it has broken the order

  RecvCmd m_rcBefRecvStu = NONE;
  bool m_bRecvBetAck = false;  // a game sets it when there is nothing to be answered

 private:
  const Rule* find(uint8_t command) const;

  std::span<const Rule> m_rules;
  std::string_view m_drawStep;
};

}  // namespace betting
