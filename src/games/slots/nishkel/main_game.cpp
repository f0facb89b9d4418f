/*
 * Runs Nishkel's round on top of RembloMainGame, with the bar's offer, its message line and the
 * reward manager tied in. While setting up the bets it decides whether an offer is open, and
 * awaitOffer holds the round until the bar reports the panel closed. Wins then go through
 * _ShowCommonWin: a banner during play ends by itself, while the total stays until onTake or
 * clearShow ends it. Two flags carry this state, one for the offer and one for the lasting banner.
 */
#include "games/slots/common/remblo/main_game.h"

#include "app/version.h"
#include "framework/game/downbar/game_down_bar_msg_mgr.h"
#include "framework/game/show/slot_reward_manager_v2.h"
#include "games/slots/nishkel/extra_bet_active.h"
#include "games/slots/nishkel/traits.h"

// Nishkel's round: it offers the extra bet, cheers in the bar's message line, and shows large wins with the common
// reward manager.
class NK_MainGame : public RembloMainGame {
 public:
  using Reward = Common_SlotRewardManager_V2;

  Ref<Reward> m_RewardMgr;
  Ref<NK_ExtraBetActive> ExtraBetActive;
  Ref<Object> m_goExtraReelBg;  // its animator's state "TurnOn" floods the reels

  NK_MainGame() : RembloMainGame(Nishkel::kTraits) {
    manners = {.banners = {10, 25, 50},
               .leastBanner = Reward::BigWin_Start,
               .stepSettleWait = 0.2f,
               .musicFollowsPrize = false};
  }

  Routine showBanner(int tier, int32_t win, bool) override { return _ShowCommonWin(tier, win, true); }

  void clearShow() override {
    RembloMainGame::clearShow();
    SlotBar->MsgMgr->CloseMsg();
    endBanner();
  }

  FIELDS_ON(RembloMainGame, m_RewardMgr, ExtraBetActive, m_goExtraReelBg)

 protected:
  void onStart() override {
    RembloMainGame::onStart();
    SlotBar->MsgMgr->SetWinMsgPrefix("+");
    SlotBar->SetExtraBetTurnCB({this, &NK_MainGame::onExtraBetTurn});
    SlotBar->SetExtraBetPanelCloseCB({this, [this] { m_bExtraBetPanelClose = true; }});
    SlotBar->SetExtraGameCB({ExtraBetActive.get(), &NK_ExtraBetActive::Init},
                            {ExtraBetActive.get(), &NK_ExtraBetActive::DoActive});
  }

  void setUpBets() override {
    constexpr float kPanelDelay = 0.5f;
    const remblo::ExtraBet& extra = m_join.m_Extra;
    RembloMainGame::setUpBets();
    // True means there is nothing to wait for: either no extra bet is enabled, and the bar is not
    // even asked, or the bar returns false. Otherwise the close callback raises the flag later.
    m_bExtraBetPanelClose = extra.m_iEnableExtraBet == 0 ||
                            !SlotBar->SetExtraBetValue(extra.m_vec_iExtraBet, extra.m_iExtraBet > 0,
                                                       play.m_iState == remblo::GAME_STU_MAINGAME, kPanelDelay);
    m_goExtraReelBg->setActive(SlotBar->isExtraBetOn());
  }

  Routine awaitOffer() override {
    co_await until({this, [this] { return m_bExtraBetPanelClose; }});
  }

  void onRest() override { SlotBar->MsgMgr->CloseMsg(); }

  void onSpin() override {
    RembloMainGame::onSpin();
    // _ShowCommonWin stops the music for a banner, so a spin is where the main tune is asked for
    // again.
    SndMgr->PlayBGM("BGM_MAIN");
  }

  Routine showWins() override {
    // This method is no coroutine itself, so the message is up as soon as it is called, before the
    // returned routine is awaited.
    SlotBar->MsgMgr->ShowWinMsg(PX_MoreMsgEx::Instance().GetMsg(rate(), "id_bar_win", true));
    return RembloMainGame::showWins();
  }

  Routine payPrize(remblo::FreeType type) override {
    co_await PoolShows->ShowRembloWin(m_iRembloJPWin, {this, [this, type] { rollPrize(type); }});
    // rollPrize has left a callback on the bar that writes prize amounts. It is removed here, or
    // the next rolling of the win would run it too.
    SlotBar->SetFinishRollingCB({});
    _updUsrMoney();
  }

  Routine showTotal(int tier, int32_t win) override {
    SlotBar->SetFreeTime(0, 0);
    SlotBar->SetFreeTimeShow(false);
    return _ShowCommonWin(tier, win, false);
  }

  void onTake() override { endBanner(); }

  std::string wrongSum(int32_t value, int64_t total) const override {
    if (plexaslib::VersionEx::IS_RELEASE_VERSION) return RembloMainGame::wrongSum(value, total);
    return text::format("Client = {0}(FreeRembloValueTotalWin) * {1}(Bet) + {2}(FreeTotalWin) = {3}, Server = {4}",
                        {value, m_iBet, m_iWinMoney, total, play.m_iTotalWin});
  }

 private:
  void onExtraBetTurn(bool isOn) {
    checkMoney();
    takeMainStrips();
    // The background must be active before its animator is told to play TurnOn.
    m_goExtraReelBg->setActive(isOn);
    if (isOn) {
      SndMgr->Play("SE_EXTRA_BET_TURN_ON");
      m_goExtraReelBg->get<Animator>()->play("TurnOn");
    }
    _initShow(false);
    InfoMgr->HideInfo();
  }

  void rollPrize(remblo::FreeType type) {
    const bool isFree = type != remblo::NoFreeType;
    if (isFree) FreeUICtrl->showAddMoney(m_iRembloJPWin);
    SlotBar->AddWinMoney(m_iRembloJPWin);
    SlotBar->SetFinishRollingCB({this, [this, isFree] {
      FreeUICtrl->showAddMoney(0);
      // In a free game the bar ends on m_iWinMoney, outside one on the prize alone.
      SlotBar->SetWinMoneyNow(isFree ? m_iWinMoney : m_iRembloJPWin);
    }});
  }

  Routine _ShowCommonWin(int tier, int32_t win, bool autoEnd) {
    SndMgr->StopMusic();
    // A total of 0 leaves the flag down, so a later endBanner does nothing; with a win of 1 or
    // more and autoEnd false it is raised.
    m_bShowLoop = !autoEnd && win >= 1;
    m_RewardMgr->RewardShowWin(win, Reward::AnimatorCtrl(tier), true, autoEnd);
    co_await until({m_RewardMgr.get(), &Reward::IsRewardEnd});
  }

  void endBanner() {
    // The exchange lowers the flag as it reads it, so when onTake and clearShow both come for one
    // banner, NotAutoEnd is called once.
    if (std::exchange(m_bShowLoop, false)) m_RewardMgr->NotAutoEnd();
  }

  bool m_bExtraBetPanelClose = true;
  bool m_bShowLoop = false;  // the banner on show does not end by itself
};
REGISTER_COMPONENT(NK_MainGame)
