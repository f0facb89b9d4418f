#pragma once

#include <map>

#include "framework/game/cheat/cheat_keys.h"
#include "games/slots/common/round/slot_round.h"

// The round of a slot whose requests carry a counter: one request is out at a time, and only its answer is taken. It
// also has the messages for refusals and for wins that can't be.
//
//   onAnswer<int32_t>(SETTLE_ACK, {this, &HB_MainGame::takeState});        // in connect(), before open()
//   ask(SETTLE_REQ, SETTLE_ACK, counter());  co_await answer();
class CountedRound : public SlotRound {
 public:
  Ref<CheatKeys> Cheats;

  CountedRound();
  int32_t counter() const { return Link->count.now; }
  template <class... A>
  GameLink::Request& ask(CommandType type, CommandType answer, const A&... content) {
    return Link->request(type, content...).answeredBy({answer});
  }

  // Client and server count differently: play goes on behind the message, and the player may then go home.
  void tellOutOfStep(int32_t messageCode);

  FIELDS_ON(SlotRound, Cheats)

 protected:
  void onStart() override;
  template <class... A>  // the handler calls answered()
  GameLink::Route& onAnswer(CommandType type, std::type_identity_t<Callback<void(const A&...)>> handler) {
    return Link->onAnswer<A...>(type, std::move(handler));
  }
  GameLink::Route& onRawAnswer(CommandType type, Callback<void(GameLink::Command&)> handler) {
    return Link->onRaw(type, std::move(handler)).head(Link->rules.head).asked();
  }
  void open(int32_t id, std::string name, std::unique_ptr<LocalServer> local) {
    Link->open(id, std::move(name), std::move(local));
  }
  void beginCount(int32_t first, int32_t period);  // at the join: whatever was under way is over

  // The keys below 0 of some test panels are not the server's: they hide the panel's button, and hide and show the
  // news.
  bool takeScreenKey(int32_t key) const;

  void takeState(int32_t state);
  slot::Face checked(slot::Face) const;  // throws unless the reels can show it
  // Answers the spin, unless it wins more than so many times the bet (below 0: there is no limit).
  void takeWin(int32_t win, int64_t maxOdds, bool isFree);
  void takeWinIf(bool isPossible, int32_t win, bool isFree);
  void takeFreeWin(int32_t win, int64_t maxOdds = -1);  // of that spin alone, where the server names no total
  static std::string wrongWinText(bool isFree);
  static std::vector<int32_t> withoutFirstZero(std::vector<int32_t> betLevels);

  // What the player is told of a server's error codes: a message of the house, else what the code's name says.
  struct Refusals {
    std::map<int32_t, int32_t> messages;  // codes of GameErrorCode
    std::string (*others)(int32_t code);
    std::string_view withMessage = "{0}", withAny = "{0}";  // {1} is the code; the second goes round them all
  };
  Refusals refusals;  // at first those of slot::ErrorCode
  virtual std::string errorText(int32_t code) const;
  void _showError(int32_t code, Callback<void()> confirmed = {}) const;
  virtual void onRefused(int32_t code, uint8_t type);  // by an answer whose route doesn't hear of it
};
