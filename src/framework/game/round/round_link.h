#pragma once

#include <optional>

#include "engine/engine.h"
#include "engine/ui/foreground.h"
#include "framework/game/client/game_link.h"
#include "framework/game/core/bet_results.h"
#include "framework/game/round/bet_book.h"
#include "framework/game/round/round_guard.h"

namespace betting {

// The round on the screen, as the server has told it.
struct RoundData {
  uint32_t m_uiRoundNo = 0;
  int32_t m_iBettingTime = 0;  // milliseconds that are left
  int32_t m_iBetTime = -1;     // the same by the latest update of this round; -1: none has come
  int32_t m_iTotalBet = 0, m_uiTotalWin = 0;
  std::vector<int32_t> m_vecBetAmount, m_vecWinAmount;  // by area

  bool m_bWaitNextRound = false;  // the player has no part in the round that runs
  bool m_isFound = false;         // it ran as the player came, and nobody has shown it yet
  bool m_hasOldBet = false;       // it stands from before a lost connection, and can't be changed any more
  bool m_bRecvBetErr = false;     // a bet was refused: further answers of this round don't count
  bool m_bFinalBetErr = false;
  bool m_bRecvBetting = false;  // it may begin on the screen

  // How far the server is with it; the screen comes there later.
  enum Step : uint8_t { Open, Closed, Drawn, Paid };
  bool reach(Step step) { return std::exchange(m_step, std::max(m_step, step)) < step; }  // false: it was there
  bool isClosed() const { return m_step >= Closed; }
  bool isDrawn() const { return m_step >= Drawn; }
  bool isPaid() const { return m_step >= Paid; }

  void initNewRound(uint32_t roundNo);

 private:
  Step m_step = Open;
};

// A timed game's commands both ways. A game derives its own, with a line for each command; here is what all of them do
// with the steps of a round and the answer to a bet. A round that opens while the last is still being shown is parked.
class RoundLink : public HoldsNews, public RoundGuard {
 public:
  ENUM(EM_GAME_STATE, int32_t, GAME_STATE_LEFT = -1, GAME_STATE_PREPARE, GAME_STATE_WAIT, GAME_STATE_BETTING,
       GAME_STATE_PLAY, GAME_STATE_SETTLE, GAME_STATE_DICE_CHOOSE)
  using BET_REQ_TYPE = bet_result::Tables::BET_REQ_TYPE;
  enum class BetAnswer : uint8_t { Taken, NoBet, Refused, MayBeSentAgain };

  Ref<GameLink> link;
  RoundData round;
  EM_GAME_STATE m_iStu = GAME_STATE_LEFT;  // the screen's
  bool awaitsBetting = false;              // the result has been shown

  Event<> dgJoinRoomAck, dgBetting, dgBetUpdate, dgStopBetting;
  Event<> dgRoundLost;         // its draw or result never came, and the next one opens
  Event<int32_t> dgWonUnseen;  // by a bet from before a lost connection, with a stake that comes back
  Event<BetAnswer> dgBetAck;

  void open();
  void reset(EM_GAME_STATE);                                    // as before the first command
  bool hasParkedRound() const { return m_parked.has_value(); }  // offered, and neither joined nor watched yet
  int32_t parkedTime() const;                                   // what is left of its betting, in milliseconds
  void NewRound();                     // the player takes part in the one that was offered last
  bool joinParked(int32_t leastTime);  // if more than so many milliseconds are left to bet
  void watchRound();                   // or follows it from where it stands
  void beginBetting();                 // on the screen, even if it is closed already
  // What the server has accepted in this round. It outlives a lost connection, which ends the scene.
  void holdBets(int32_t total, std::vector<int32_t> amounts);

  // Where those without a bet watch from the beginning, it is always.
  virtual bool showsRound() const { return round.m_bRecvBetting || standing().isInRound; }
  virtual void Send_Bet(BET_REQ_TYPE, const BetBook&) = 0;
  virtual void Send_DrawingAck() {}  // where the server waits for it
  virtual void Send_ResultAck() {}
  void report(const std::string& trouble) override { log::write(log::Warning, trouble); }
  virtual std::string_view stateName() const { return enumName(m_iStu); }  // for reports
  FIELDS(link)

 protected:
  virtual void route() = 0;  // ends with link->open() or join()
  // Without a session the requests that are named here are noted, and nothing answers.
  void join(int32_t id, std::string name, std::map<uint8_t, std::string> noted);
  static CommandHead withOneForYes(Va2::Common::Command&);  // a refusal's code is one less than its number
  static int32_t clientVersion();

  // The room, with the round that runs or ran last. Who plays alone has none: his round ends with the line. False: it
  // is no news.
  bool takeRoom(uint32_t roundNo, std::optional<int64_t> room);

  // `take` stores the round's record: at once if the player is ready for it, else when the screen has come so far.
  void offerRound(uint32_t roundNo, int32_t milliseconds, Callback<void()> take);
  void takeUpdate(uint32_t roundNo, int32_t millisecondsLeft);  // opens a round whose opening was lost
  void takeStop(uint32_t roundNo);
  void closeBets();                 // also by a later step, if that word was lost
  bool takeDraw(uint32_t roundNo);  // whether the player sees it
  bool takeResult(uint32_t roundNo, int32_t totalWin);
  // The same where the server waits for all: what the player doesn't see is acknowledged at once, and nothing twice.
  bool seesDraw(uint32_t roundNo);
  bool seesResult(uint32_t roundNo, int32_t totalWin);
  void takeBetAck(uint32_t roundNo, BetAnswer, int32_t total, std::vector<int32_t> amounts);
  static BetAnswer answerOf(int32_t result, int32_t total);  // by the tables' numbers
  // For acknowledgements. Who sits a round out names the one that he has played last: nobody waits for him.
  uint32_t shownRound() const { return m_played; }

 private:
  bool holds() const override { return m_room && m_iStu == GAME_STATE_BETTING; }
  Standing standing() const override {
    return {round.m_uiRoundNo, stateName(), m_iStu >= GAME_STATE_BETTING && m_iStu != GAME_STATE_SETTLE};
  }
  void breakOff() override { dgRoundLost(); }
  void initRound();
  void recallBets();

  std::optional<int64_t> m_room;
  uint32_t m_played = 0;
  struct Parked {
    uint32_t roundNo;
    int32_t milliseconds;
    Callback<void()> take;
  };
  std::optional<Parked> m_parked;

  struct Held {
    int visit = 0;
    std::optional<int64_t> room;
    uint32_t roundNo = 0;
    int32_t total = 0;
    std::vector<int32_t> amounts;
  };
  static Held s_held;
};

}  // namespace betting
