#include "games/slots/gorrowin/main_game.h"

#include "app/config/game_error_code.h"
#include "app/config/refusal.h"
#include "app/top/top_view_model.h"
#include "app/version.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/downbar/game_down_bar_msg_mgr.h"
#include "framework/game/show/slot_reward_manager_v2.h"
#include "games/slots/gorrowin/odds_item_mgr.h"
#include "games/slots/gorrowin/other_ui_ctrl.h"
#include "games/slots/gorrowin/wheel_mgr.h"
#include "lobby/bars/lobby_top_bar.h"

REGISTER_COMPONENT(GR_MainGame)

GR_MainGame::GR_MainGame() {
  using enum GR_Protocol::Command;
  using plexaslib::GameErrorCode;
  rules.jackpotState = GR_Protocol::JPGAME;
  rules.limitsAreCredits = true;
  rules.wheelRaisesBet = false;
  m_seat.gateLeaves = true;
  rules.jackpot = {JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, BROADCAST_JP};
  rules.turboWait = 0.1f;
  constexpr int32_t kWrongBet = GameErrorCode::BET_ERROR_DATA;
  refusals = {.messages = {{GR_Protocol::ERROR_NONE, kWrongBet},
                           {GR_Protocol::CHEAT_NOT_ENABLE, kWrongBet},
                           {GR_Protocol::CHEATKEY_OUT_OF_RANGE, kWrongBet},
                           {GR_Protocol::CHARGE_BET_ILLEGAL, kWrongBet},
                           {GR_Protocol::CHARGE_LACK_MONEY, GameErrorCode::ERRORID_COIN_NOT_ENOUGH}},
              .others = [](int32_t code) { return refusalText(GR_Protocol::ErrorCode(code)); },
              .withMessage = "{0}({1})"};
}

void GR_MainGame::onStart() {
  SlotRound::onStart();
  SlotBar->SetExtraBetCalculateMode(PX_U_GameDownBar::ByLineBet);
  SlotBar->SetExtraBetTurnCB({this, &GR_MainGame::_OnExtraBetTurn});
  SlotBar->SetExtraBetPanelCloseCB({this, [this] { m_bExtraBetPanelClose = true; }});
  SlotBar->SetExtraGameCB({ExtraBetActive.get(), &GR_ExtraBetActive::Init},
                          {ExtraBetActive.get(), &GR_ExtraBetActive::DoActive});
}

// --- joining

void GR_MainGame::setUpBets() {
  constexpr float kPanelDelay = 0.5f;
  SlotBar->SetBetLevel(room.m_vecBetLevel);
  m_bExtraBetPanelClose = true;
  if (m_ThemeSetting.m_iEnableExtraBet != 0) {
    m_bExtraBetPanelClose = !SlotBar->SetExtraBetValue(m_ThemeSetting.m_vecExtraBet, m_bRecoversExtraBet,
                                                       play.m_iState == GR_Protocol::MAINGAME, kPanelDelay);
    if (m_bRecoversExtraBet) {
      OtherUICtrl->ShowWild();
      OtherUICtrl->ShowExtraBetBg(true);
    }
  }
  SlotBar->SetBetForce(firstBet());
}

void GR_MainGame::setUp() {
  OddsItemMgr->SetLimitEnabledBet(m_ThemeSetting.m_iEncourageBet, m_ThemeSetting.m_iEncourageExtraBet,
                                  SlotBar->isExtraBetOn());
  OddsItemMgr->SetOdds(m_GameSetting.m_vecMainSymbolOdds);
  OddsItemMgr->UpdateOddsView(SlotBar->GetNowBet(), true);
  std::vector<std::vector<int32_t>> odds;
  for (const int32_t ofLine : m_GameSetting.m_vecMainSymbolOdds) odds.push_back({ofLine});
  InfoMgr->SetInfoOdds(odds);
  const std::vector<int32_t>&bets = m_ThemeSetting.m_vecLineBetLevel, &extra = m_ThemeSetting.m_vecExtraBet;
  if (!bets.empty() && bets.size() == extra.size())
    InfoMgr->tell("extra bet", {inCents(bets.back()), inCents(extra.back())});
  TopBar->SetLinkingJPVisable(true);
  SndMgr->PlayBGM("BGM_MAIN");
  followBet();
}

Routine GR_MainGame::resume() {
  SlotBar->SetWinMoneyRollingTime(2);
  WheelMgr->SetEndFace(play.m_vecReelMatrix);
  showButtons(SlotBars::DISABLE);
  Link->ready();
  MustHit->show(moment());
  co_await until({this, [this] { return m_bExtraBetPanelClose; }});
}

MustHitJackpot::Moment GR_MainGame::moment() const {
  if (!m_bRecvReelInfo) return MustHitJackpot::NotJoined;
  return play.m_iState == GR_Protocol::JPGAME ? MustHitJackpot::JackpotGame : MustHitJackpot::AtRest;
}

// --- the bet

void GR_MainGame::followBet() {
  const int32_t bet = SlotBar->GetNowTotalBetWithoutExtraBet();
  WheelMgr->SetReelChain(m_ReelInfo.stripsFor(bet >= m_ThemeSetting.m_iEncourageBet, SlotBar->isExtraBetOn()));
  if (OddsItemMgr->UpdateOddsView(bet, false)) SndMgr->Play("SE_HIGH_BET");
}

void GR_MainGame::_OnExtraBetTurn(bool isOn) {
  checkMoney();
  if (isOn) SndMgr->Play("SE_EXTRA_BET_TURN_ON");
  isOn ? OtherUICtrl->ShowExtraBetBg(false) : OtherUICtrl->HideExtraBetBg();
  OddsItemMgr->UpdateLimitBetTipValue(isOn);
  followBet();
  _initShow(false);
  InfoMgr->HideInfo();
}

// --- a spin

void GR_MainGame::onSpin() {
  if (!SlotBar->isExtraBetOn())
    OtherUICtrl->HideWild();
  else if (OtherUICtrl->ShowWild())
    SndMgr->Play("SE_EXTRA_BET_WILD_APPEAR");
  if (SlotBar->isFastMode()) OwnWheelMgr->speedUp();
  SndMgr->PlayBGM("BGM_MAIN");
}

bool GR_MainGame::listens() const {
  return play.m_iTotalBet > 0 && line().m_iSymbolWin / play.m_iTotalBet >= GR_Protocol::ListenOdds;
}

void GR_MainGame::stopReels(bool atOnce) {
  atOnce ? WheelMgr->StopAllNow(play.m_vecReelMatrix) : OwnWheelMgr->Stop(play.m_vecReelMatrix, listens());
}

Routine GR_MainGame::conclude() {
  if (play.m_iTotalWin >= 1) {
    co_await showWins();
    if (m_MainGameSpinAck.IsRespin()) co_await respins();
    co_await showYouWin();
  } else if (isAutoSpin()) {
    co_await seconds(0.2);
  }
  SndMgr->PlayBGM("BGM_MAIN");
  requestSettle();
  co_await answer();
  _updUsrMoney();
  if (play.m_iState == GR_Protocol::MUSTJPGAME) co_await mustHitJackpot();
  releaseBet();
}

Routine GR_MainGame::showWins() {
  const bool isRespin = m_MainGameSpinAck.IsRespin();
  const int32_t amount = isRespin ? line().m_iSymbolWin : play.m_iTotalWin;
  SlotBar->MsgMgr->ShowWinMsg(
      PX_MoreMsgEx::Instance().GetMsg(slot::winRate(amount, play.m_iTotalBet), "id_bar_win", false));
  SlotBar->AddWinMoneyNow(amount);
  showLine(amount, play.m_vecReelMatrix.back());
  co_await seconds(isRespin ? 1.5 : 1);
}

void GR_MainGame::showLine(int32_t amount, uint8_t special) {
  constexpr float kBigOdds = 10;
  m_szLineWinSe = slot::winRate(amount, play.m_iTotalBet) >= kBigOdds ? "SE_WIN_BIG_ODDS" : "SE_WIN_SMALL_ODDS";
  SndMgr->Play(m_szLineWinSe);
  WinLineCtrl->ShowWinEffect({this, [this, item = line().m_cOddsSymbolIndex, special] {
    OwnWheelMgr->ShowWinEffect();
    OddsItemMgr->ShowWinEffect(item, special);
  }});
  OtherUICtrl->ShowWildWinAnim();
}

void GR_MainGame::hideLine() {
  WheelMgr->Clear();
  WinLineCtrl->HideWinEffect();
  OddsItemMgr->HideWinEffect();
  OtherUICtrl->StopWildWinAnim();
}

void GR_MainGame::clearShow() {
  hideLine();
  OtherUICtrl->SwitchWheelBg(false);
  OtherUICtrl->HideRespinTimes();
  SndMgr->StopSoundByName(m_szLineWinSe);
  SlotBar->MsgMgr->CloseMsg();
}

// Each lands the same line again, and pays it again.
Routine GR_MainGame::respins() {
  OtherUICtrl->SwitchWheelBg(true);
  OtherUICtrl->ShowRespinTimes();
  Bars->SetBtnState(SlotBars::SPIN_UNENABLE);
  SndMgr->Play("SE_TO_RESPIN");
  co_await OtherUICtrl->ShowRespinStart();
  SndMgr->PlayBGM("BGM_RESPIN");

  for (int32_t times = 1; times <= line().RespinTimes(); ++times) {
    OtherUICtrl->SetRespinTimesNum(times);
    co_await seconds(0.1);
    hideLine();
    OwnWheelMgr->Respin(SlotBar->isFastMode());
    co_await WheelMgr->atRest();

    showLine(line().m_iSymbolWin, GR_Protocol::RESPIN);
    m_bHasRolled = false;
    const Callback<void()> goOn{this, [this] { m_bHasRolled = true; }};
    if (line().m_iSymbolWin >= 1) {
      SlotBar->SetFinishRollingCB(goOn);
      SlotBar->AddWinMoney(line().m_iSymbolWin);
    } else if (plexaslib::VersionEx::IS_RELEASE_VERSION) {
      Link->leaveWith(wrongWinText(false));
    } else {
      TopViewModel::Tell(wrongWinText(false), goOn);
    }
    co_await until({this, [this] { return m_bHasRolled; }});
    SlotBar->SetFinishRollingCB({});
    co_await seconds(1);
  }
  OtherUICtrl->SwitchWheelBg(false);
}

Routine GR_MainGame::showYouWin() {
  using Show = Common_SlotRewardManager_V2;
  const int tier = slot::tierOf(rate(), {GR_Protocol::BigWin, GR_Protocol::MegaWin, GR_Protocol::SuperWin});
  if (tier >= 0 && !m_RewardMgr->IsRewardEnd()) {
    log::write(log::Failure, "_ShowCommonWin: win is showing!!!");
  } else if (tier >= 0) {
    m_RewardMgr->RewardShowWin(play.m_iTotalWin, Show::AnimatorCtrl(Show::BigWin_Start + tier), true, true);
    SndMgr->StopMusic();
  }
  m_bHasRolled = false;
  TopBar->SetFinishRollingCB({this, [this] { m_bHasRolled = true; }});
  Bars->count(play.m_iTotalWin, Purse::Rolling);
  constexpr double kLongestRoll = 3;  // each stake of a mini game begins the roll anew
  co_await until({this, [this, latest = Clock::now() + kLongestRoll] {
    return (m_bHasRolled || Clock::now() > latest) && m_RewardMgr->IsRewardEnd();
  }});
  TopBar->SetFinishRollingCB({});
}

// --- jackpots

Routine GR_MainGame::mustHitJackpot() {
  MustHit->hit();
  Link->request(GR_Protocol::MUSTHITBY_JPGAME_SPIN, Link->count.now);
  co_await answer();
  co_await MustHit->reward(m_iMustHitJPWin);
  Link->request(GR_Protocol::MUSTHITBY_JPGAME_SETTLE, Link->count.now);
  co_await answer();
}

Routine GR_MainGame::jackpotGame() {
  MustHit->show(MustHitJackpot::JackpotGame);
  co_await SlotRound::jackpotGame();
  MustHit->show(MustHitJackpot::InPlay);
}
