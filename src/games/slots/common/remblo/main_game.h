#pragma once

#include "games/slots/common/must_hit/must_hit_jackpot.h"
#include "games/slots/common/remblo/active_mgr.h"
#include "games/slots/common/remblo/free_eft.h"
#include "games/slots/common/remblo/free_ui_ctrl.h"
#include "games/slots/common/remblo/free_win_mgr.h"
#include "games/slots/common/remblo/remblo_jp.h"
#include "games/slots/common/remblo/remblo_jp_mgr.h"
#include "games/slots/common/remblo/result_show_mgr.h"
#include "games/slots/common/round/slot_round.h"

// The round of a slot with a Remblo pool. The total bet is a line bet times a base, which also chooses golden symbols
// and the share of the pool; `play.m_iTotalBet` is without the extra bet. Six red scatters lead to the choice of a free
// game, in main_game_free.cpp; the commands stand in main_game_link.cpp.
class RembloMainGame : public SlotRound {
 public:
  Ref<PX_U_GameDownBar> SlotBar;
  Ref<RembloWheelMgr> Reels;
  Ref<RembloResultShowMgr> Wins;
  Ref<RembloScatterAnimMgr> ScatterAnimMgr;
  Ref<RembloActiveMgr> ActiveMgr;
  Ref<RembloJP> Pool;
  Ref<RembloJPMgr> PoolShows;
  Ref<RembloFreeUICtrl> FreeUICtrl;
  Ref<RembloFreeEft> FreeEft;
  Ref<RembloFreeWinMgr> FreeWinMgr;
  Ref<MustHitJackpot> MustHit;

  void clearShow() override;
  void playWinSound() override;

  FIELDS_ON(SlotRound, SlotBar, Reels, Wins, ScatterAnimMgr, ActiveMgr, Pool, PoolShows, FreeUICtrl, FreeEft,
            FreeWinMgr, MustHit)

 protected:
  struct Manners {               // the game sets them in its constructor
    std::vector<float> banners;  // from which rate
    int leastBanner = 0;         // the tier of the first of these; free games end with tier 0 at least
    float alarmTime = 0;         // before the red scatters cheer
    float stepSettleWait = 0;
    bool checksTotalWin = false;    // a free spin is plausible by all that was won, not by its own win
    bool musicFollowsPrize = true;  // in the normal free game too
  };

  explicit RembloMainGame(const remblo::Traits&);
  void onStart() override;
  void connect() override;
  void requestSpin() override;
  void requestSettle() override;

  void setUpBets() override;
  void setUp() override;
  Routine resume() override;
  void onSpin() override;
  void stopReels(bool atOnce) override;
  Routine afterSettle() override;
  Routine showWins() override;
  Routine showYouWin() override;
  Routine freeGames(bool isRecovered) override;
  Routine jackpotGame() override;

  virtual Routine awaitOffer();  // before the first spin
  virtual Routine showTotal(int tier, int32_t win) { return showBanner(tier, win, true); }
  virtual void onTake() {}
  virtual Routine payPrize(remblo::FreeType) = 0;  // on the pool's panel; m_iWinMoney has it already
  virtual std::string wrongSum(int32_t value, int64_t total) const;

  void takeMainStrips();

  const remblo::Traits m_traits;
  Manners manners;
  remblo::JoinAck m_join;
  int32_t m_iBet = 0, m_iRembloJPWin = 0;
  int32_t m_iWinMoney = 0;  // of a free game and the spin that won it, without the Remblo value

 private:
  void takeJoin(const remblo::JoinAck&);
  void takeStrips(const remblo::ReelInfo&);
  void takeMainSpin(const remblo::MainSpinAck&);
  void takeFreeStart(int32_t times, int32_t allRed, int32_t state);
  void takeFreeSpin(const remblo::FreeSpinAck&);
  void takePrize(int32_t);
  void _chkWin(int32_t win, bool isFree);
  void tell(std::string_view message);

  void onGoldSymPosiNegaBtnClick();
  void followBase();
  void fillInfo();
  void spinReels();
  void playOddsSound(int32_t win);
  remblo::Values shownValues() const;
  MustHitJackpot::Moment moment() const;
  int bannerOf(int32_t win) const;

  Routine select();
  Routine requestFreeStart();
  void switchToFree();
  Routine enterFreeGame();
  Routine _WaitStartClick();
  Routine freeSpin();
  Routine showFreeWin();
  Routine showStep();
  Routine showPrize(remblo::FreeType);
  Routine endFreeGame();
  Routine handBack();
  void checkTotalTimes(const char* where);
  void playFreeMusic();
  void resetFreeShows();

  remblo::ReelInfo m_ReelInfo;
  remblo::Scatters m_Scatters;
  remblo::Values m_vecCopyForMainScatter;
  std::vector<remblo::LineInfo> m_vecLineInfo;
  remblo::FreeType m_iFreeSelectType = remblo::NoFreeType;
  int32_t m_iFreeRunIndex = 0, m_iFreeScatterOdds = 0, m_iAllRedScatterOdds = 0, m_iMustHitJPWin = 0;
  bool m_JoinLobbyComplete = false;
};
