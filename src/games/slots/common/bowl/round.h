#pragma once

#include "framework/game/bars/top_bar.h"
#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/ui/more_msg.h"
#include "games/slots/common/bowl/client.h"
#include "games/slots/common/bowl/free_eft.h"
#include "games/slots/common/bowl/show_result.h"
#include "games/slots/common/bowl/slot_bar_cover.h"
#include "games/slots/common/bowl/unlock_marks.h"
#include "games/slots/common/bowl/wild_obj_mgr.h"
#include "games/slots/common/column/msg_mgr.h"
#include "games/slots/common/column/wheel_mgr.h"
#include "games/slots/common/pick/jp_game.h"
#include "games/slots/common/seat/slot_seat.h"

// The play of a slot whose wilds fill a bowl: bet, spin, stop, settle, result, free games, the bowl's pick jackpot and
// the shared one. `round()` and `freeGames()` in the source read from top to bottom; a spin of either is `spin()`. A
// game derives from it, or from its pair's round, and shows each step in its own way.
class BowlRound : public Component {
 public:
  ENUM(State, uint8_t, WAIT_JOIN_COMPLETE, WAIT_SPIN_CLICK, WAIT_SPIN_ACK, WAIT_STOP, WAIT_SETTLE_ACK, SHOW_ODDS_COIN,
       SHOW_RESULT, SHOW_YOU_WIN, WAIT_MONEY_ROLLING, CHANGE_INTO_FREE, WAIT_START_CLICK, WAIT_SELECT, FREE_INIT,
       FREE_EXIT, CHANGE_INTO_JP, JP_END, CHK_MEGAJP_END)
  struct Rules {               // the game sets them in its constructor
    int32_t goldAtFirst = 0;   // golden symbols on the lowest level; each level brings one more
    int32_t lastLevel = 4;     // those above it change nothing
    float musicVolume = 0.5f;  // after the join
    float fadeIn = 0.5f;       // of the main game's music
    float freeFadeIn = 0.5f;   // of the free game's
    float listenVolume = 0;
    float turboWait = 0.3f;  // from the answer to the stop of all reels
    float roundGap = 0.1f, freeSpinGap = 0.3f;
    float askForSpinAfter = 10;  // a round without a message
  };
  static constexpr int32_t kListenChannel = 0, kAlarmChannel = 2, kWinChannel = 6;

  Ref<BowlClient> m_Client;
  Ref<PX_TopBar> m_TopBar;
  Ref<PX_SlotBar> m_SlotBar;
  Ref<SlotBars> Bars;
  Ref<BowlSlotBarCover> m_SlotBarCover;
  Ref<ColumnAudioMgr> m_AudioMgr;
  Ref<BowlSpriteStorage> m_SpStorage;
  Ref<ColumnWheelMgr> m_WheelMgr;
  Ref<BowlShowResult> m_ShowResult;
  Ref<BowlWildObjMgr> m_WildObjMgr;
  std::vector<Ref<UnlockMarks>> m_vecUnlocked;
  Ref<SlidingMsgMgr> m_MsgMgr;
  Ref<PX_MoreMsg> m_MoreMsg;  // may be none
  Ref<BowlFreeEft> m_FreeEft;
  Ref<PickJpGame> m_JpGame;
  Ref<InfoPages> m_Info;
  std::vector<Ref<Label>> m_vecBaseText;  // on its pages: the bets of the levels
  Ref<CheatKeys> m_CheatKey;

  State m_stu = WAIT_JOIN_COMPLETE;
  bool m_bIsInFree = false;
  int32_t m_iTotalBet = 0;  // of the last paid spin
  int32_t m_iFreeWin = 0;   // as the free game shows it

  FIELDS(m_Client, m_TopBar, m_SlotBar, Bars, m_SlotBarCover, m_AudioMgr, m_SpStorage, m_WheelMgr, m_ShowResult,
         m_WildObjMgr, m_vecUnlocked, m_MsgMgr, m_MoreMsg, m_FreeEft, m_JpGame, m_Info, m_vecBaseText, m_CheatKey)

 protected:
  using Next = bowl::Next;
  void onStart() override;
  void onDisable() override;

  // After each join.
  virtual void setUpBets() = 0;  // base bet and line bet
  virtual void setUp() = 0;      // the bowl, the hidden cells; whatever was on show goes

  // Between two spins.
  virtual void onRest() {}
  virtual void onLevelChanged() = 0;  // by the player; it is shown already
  virtual void playInfoSound() { m_AudioMgr->PlayOnce("InfoBtn", 0.5f); }
  virtual void ShowWinInit() = 0;  // the panel of a high win goes

  // A spin, paid or free.
  virtual void onSpin() {}
  virtual Ref<Picture> pictureOf(int32_t symbol) const { return m_SpStorage->ChangeSprite(symbol); }
  virtual Routine beforeStop();  // the face is known
  virtual bool mayHurry() const { return true; }
  virtual void onHurry() {}
  virtual void ReelStopSound(int32_t reel);
  virtual Routine afterStop();

  // What a paid spin leads to.
  virtual Routine showResult() = 0;
  virtual Routine showYouWin() = 0;  // when no special round follows
  virtual Routine pickJackpot() = 0;
  virtual Routine sharedJackpot() = 0;

  // The free games.
  virtual Routine enterFree(bool isResumed) = 0;  // from the announcement to the first spin
  virtual void onFreeRest() {}
  virtual Routine showFreeResult() = 0;
  virtual Routine announceMoreSpins() = 0;         // until their title comes
  virtual Routine showFreeWin() = 0;               // until Take has been pressed
  virtual Routine leaveFree(bool wasResumed) = 0;  // the look has begun to change back

  const bowl::Room& room() const { return m_Client->room; }
  const bowl::Play& play() const { return m_Client->play; }
  int32_t win() const { return play().spin.m_iTotalWin; }
  int32_t rate() const { return m_iTotalBet > 0 ? win() / m_iTotalBet : 0; }  // whole times the bet
  int32_t freeRate() const { return m_iTotalBet > 0 ? m_iFreeWin / m_iTotalBet : 0; }
  bool isAutoSpin() const { return m_seat.isAutoSpin(); }
  int32_t goldSymbols() const;

  void enter(State);
  void showButtons(SlotBars::Status status) { m_seat.showButtons(status); }
  void forceLineBet(int32_t bet);  // the first level, if it is none of them
  void applyLevel(bool bNow);
  void say(SlidingMsgMgr::MsgNum);
  void cheer();
  void hideMessages();
  void showWins();
  void clearWins();
  void _initShow();  // wins go from the reels, the panel and the bar
  void showCredit() { m_seat.countWins(); }
  void _updUsrMoney() { m_seat.updateMoney(); }  // the bar hears of it, too
  void fadeInMainMusic() { m_AudioMgr->PlayMusicFadeIn("MainGame", rules.fadeIn, 0.5f); }
  Routine takeFreeWin();  // shows the total on the bars, and waits for Take
  Routine playSharedJackpot();
  void setInFree(bool);
  void showFreeTitle(bool isUnderWay);
  Wait freeLookChanged() { return until({m_FreeEft.get(), &BowlFreeEft::GetFreeChangeOk}); }

  Rules rules;
  SlotSeat m_seat{*this};

 private:
  void onJoinComplete();
  Routine run();
  Routine round();
  Routine spin();
  Routine stopReels();
  Routine specialRounds();
  Routine endRound();
  Routine freeGames(bool isResumed);
  Routine showMoreSpins();
  Routine putWinAside();
  void init();

  void listenToPlayer();
  void onSpinClick();
  void onPosiNegaBtnClick();
  void onGoldSymPosiNegaBtnClick();
  void onInfoClick();
  void askForSpinAnew(bool hidesMessage);
  bool isHushed() const { return m_AudioMgr->GetMusicVolume() < 0.1f; }  // by a high win
  void wakeMusic();
};
