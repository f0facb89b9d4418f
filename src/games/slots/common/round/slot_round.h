#pragma once

#include <map>

#include "app/config/game_error_code.h"
#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/core/result_codes.h"
#include "framework/game/jackpot_games/shared_jackpot.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "framework/game/ui/more_msg.h"
#include "games/slots/common/reels/reel_set.h"
#include "games/slots/common/reels/result_show_mgr.h"
#include "games/slots/common/round/win_banners.h"
#include "games/slots/common/rules/slot_play.h"
#include "games/slots/common/seat/slot_seat.h"

// The main game of a slot: bet, spin, stop, settle, wins, banner, free games, jackpot game. The bars and the money are
// its seat's. `round()` in the source reads from top to bottom. A game derives from it, gives the link its routes in
// connect(), writes what the replies say into `room` and `play`, and takes the hooks where it differs.
class SlotRound : public Component {
 public:
  ENUM(Step, uint8_t, WAIT_JOIN_COMPLETE, WAIT_SPIN_CLICK, WAIT_SPIN_ACK, DO_STOP, SHOW_RESULT, SHOW_FREE_GAME,
       SHOW_JP_GAME)
  struct Rules {                                                  // the game sets them in its constructor
    int32_t freeStartState = 1, freeState = 2, jackpotState = 3;  // the server's numbers for what comes next
    pX_JpCtrlMgr::Protocol jackpot{30, 31, 32, 30, 31, 32, 200};
    float stopWait = 0, turboWait = 0.3f;  // seconds from the answer to the reels' stop; the same in turbo mode
    float cheerTime = 3;                   // 0: the cheer stays until the next spin
    float freeWait = 0;                    // from the wins to the free games
    float winRollTime = 2;                 // of a win on the bottom bar
    float lookTime = 0;                    // for which the loading screen hides free games that go on
    // The first bet: the player's last one, if the server names it, else the last level whose total is at most so much
    // (0: the first level), and one higher where the wheel jackpot is played for.
    bool keepsLastBet = true, wheelRaisesBet = true;
    int32_t firstTotal = 100;
    std::vector<float> oddsSounds{0, 3, 5, 10};  // from which rate: small, middle, big, super
    float oddsVolume = 1;                        // their offset
    bool bannerHidesWins = true, bannerStopsMusic = true, freeGamesStopMusic = true;
    bool cleanScreenHasMusic = true;     // the main game's, unless some plays
    std::vector<int32_t> quietChannels;  // that a clean screen stops
    bool limitsAreCredits = false;       // the room's; else they are money
    int32_t autoStopChannel = -1;        // of the sound as auto spin ends
  };

  Ref<GameLink> Link;
  Ref<SlotBars> Bars;
  Ref<ReelSet> WheelMgr;
  Ref<GameSoundMgr> SndMgr;
  Ref<InfoPages> InfoMgr;
  Ref<Slot_ResultShowMgr> ResultShowMgr;  // none: the game takes showWins() and clearShow()
  Ref<WinBanners> WinMgr;                 // none: it takes showBanner()
  Ref<PX_MoreMsg> MoreMsg;                // may be none
  Ref<CheatKeys> Cheats;

  Rules rules;
  SlotRoom room;
  SlotPlay play;

  SlotRound();
  int32_t counter() const { return Link->count.now; }
  template <class... A>
  GameLink::Request& ask(CommandType type, CommandType answer, const A&... content) {
    return Link->request(type, content...).answeredBy({answer});
  }

  // Client and server count differently: play goes on behind the message, and the player may then go home.
  void tellOutOfStep(int32_t messageCode);

  void answered() { m_isAnswered = true; }  // the reply to the request that is out has been taken into `play`
  Wait answer();                            // until then

  // What a SlotFreeGame asks of the protocol. Its answers fill `play`.
  virtual Routine
  startFreeGames();  // until the server has begun them; unless a game asks, it does so with the first spin
  virtual void requestFreeSpin() {}
  virtual void requestFreeSettle() {}
  slot::Face takeSubstitute() { return std::exchange(m_substitute, {}); }  // none: the free spin has been dealt

  Step step() const { return m_step; }
  bool isAutoSpin() const { return m_seat.isAutoSpin(); }
  float rate() const;  // of the win to the bet

  virtual void clearShow();  // reels, wins and banners
  virtual Routine showBanner(int tier, int32_t win, bool stopsMusic);
  virtual void playWinSound();
  void playOddsSound(int32_t win);  // by how many times the bet it is
  virtual Routine showYouWin();     // the banner, if the win has one
  virtual Routine jackpotGame();
  void _updUsrMoney() { m_seat.updateMoney(); }  // all that was won is counted

  FIELDS(Link, Bars, WheelMgr, SndMgr, InfoMgr, ResultShowMgr, WinMgr, MoreMsg, Cheats)

 protected:
  void onStart() override;

  // The game's protocol.
  virtual void connect() = 0;  // routes, and Link->open()
  virtual void requestSpin() = 0;
  virtual void requestSettle() = 0;
  void joinComplete();  // `room` and `play` are filled: play begins anew
  void spinRefused();   // whatever was asked for: a paid spin is over, and behind the message a free one comes to rest
  // A paid spin is over, on that face, and the player reads why; a free one is asked for again. The words are for other
  // reasons than want of money.
  void chargeFailed(slot::Face substitute, std::string words = game_result::unchargedText(),
                    Callback<void()> read = {});

  // Its hooks, in the order in which they come.
  virtual void setUpBets();
  int32_t firstBet() const;  // for a line
  virtual int32_t firstTotal() const { return rules.firstTotal; }
  virtual int32_t lines() const;  // line bets in a total bet
  virtual void setUp() {}         // strips, pay table, music; also after a reconnection, whatever was on show
  virtual Routine resume();  // shows where the player stands, lets the loading screen go, plays on what was interrupted
  virtual void onRest() {}   // before each wait for Spin
  virtual void onBannerLeft();         // at rest, by a touch: its sounds and its music end with it
  virtual void onAutoSpin(bool isOn);  // its sound
  virtual void onBetChanged() {}       // by the player, between two spins
  virtual void followBet() {}          // whoever has changed it: what is on show for a bet
  virtual void onSpin() {}             // the reels run
  virtual Routine beforeStop();        // the result is known
  virtual void stopReels(bool atOnce);
  virtual bool mayHurry() const;  // the player gets a stop button
  virtual Routine conclude();     // all from the reels' rest to the jackpot game, for a game with another order
  virtual void onStopped() {}     // the settle request is out
  virtual Routine afterSettle();  // before the wins: a jackpot that must hit
  virtual Routine showWins();     // of a spin that has won
  virtual Routine afterWins();    // of any spin: its features
  virtual Routine afterYouWin();  // the credit is final: a take
  virtual Routine freeGames(bool isRecovered);
  virtual void _initShow(bool isFree);  // a clean screen; isFree: the win stays on the bar

  Routine playFreeGames(bool isRecovered);  // freeGames(), with all that comes before and after
  void restoreRound();                      // face, bet and win of an interrupted game
  void showButtons(SlotBars::Status status) { m_seat.showButtons(status); }
  void closeCheer();
  void checkMoney() { m_seat.checkMoney(); }  // tells the bottom bar the credit
  bool lacksMoney() const;  // for the bet on the bar: credit may have gone elsewhere just before the spin
  void releaseBet();  // a spin is over: the bar may lower a bet that has become too dear, unless it spins by itself
  SharedJackpot m_jackpot;
  SlotSeat m_seat{*this};

  // One request is out at a time, and only its answer is taken.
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

 private:
  Routine run();
  Routine round();
  Routine stop();
  Routine breakOff();
  Routine showResult();
  void _GameInit();
  void beginSpin();
  void enter(Step);
  void onBet();

  Step m_step = WAIT_JOIN_COMPLETE;
  Ref<Sound> m_restMusic;
  bool m_isAnswered = false, m_isRefused = false;
  slot::Face m_substitute;  // of a free spin that could not be charged
};
