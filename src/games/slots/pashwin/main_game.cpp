#include "games/slots/pashwin/main_game.h"

#include "games/slots/pashwin/free_game.h"
#include "games/slots/pashwin/rules/local_server.h"
#include "games/slots/pashwin/show_result.h"
#include "games/slots/pashwin/wheel_mgr.h"

REGISTER_COMPONENT(PW_MainGame)

PW_MainGame::PW_MainGame() : SplashRound(PW_Protocol::kCommands) {}

void PW_MainGame::connect() {
  SplashRound::connect();
  Link->on<uint32_t, uint32_t, splash::ThemeSetting, std::vector<splash::MainSymbolOdds>, splash::MainSymbolOdds,
           PW_RecoverData, std::vector<Slot_ReelData>, splash::JPSetting>(PW_Protocol::kCommands.join,
                                                                          {this, &PW_MainGame::Recv_JoinLobbyComplete})
      .head(&CommandHead::withResult);
  onAnswer<PW_SpinAck>(PW_Protocol::kCommands.spin, {this, &PW_MainGame::Recv_SpinAck});
  onAnswer<PW_FreeSpinAck>(PW_Protocol::kCommands.freeSpin, {this, &PW_MainGame::Recv_FreeGameSpinAck});
  open(PW_Protocol::kGameID, PW_Protocol::kGameName, std::make_unique<PW_LocalServer>());
}

void PW_MainGame::Recv_JoinLobbyComplete(const uint32_t& firstCount, const uint32_t& resetCount,
                                         const splash::ThemeSetting& theme,
                                         const std::vector<splash::MainSymbolOdds>& odds,
                                         const splash::MainSymbolOdds& ofScatters, const PW_RecoverData& recovery,
                                         const std::vector<Slot_ReelData>& strips, const splash::JPSetting& jackpot) {
  const slot::Face face = checked(slot::lastFace(recovery.m_vecInitReelFace));
  const bool isFree = knownState(recovery.m_iState) == splash::PLAYER_STATE_FREE;
  play = {.m_iState = isFree ? splash::PLAYER_STATE_FREE : splash::PLAYER_STATE_MAIN,
          .m_iRecoveredBet = recovery.m_iMainGameBet,
          .m_iTotalWin = isFree ? recovery.m_iTotalWin : 0,
          .m_vecReelMatrix = face,
          .m_vecCopyForMainFace = face,
          .m_iFreeGameRunCnt = PW_Protocol::kFreeTimes - recovery.m_iRemainingFreeTimes,
          .m_iFreeGameTotalCnt = PW_Protocol::kFreeTimes};
  m_reelChainInfo = strips;
  std::vector<splash::MainSymbolOdds> pages = odds;
  pages.resize(PW_Protocol::Scatter);
  pages.push_back(ofScatters);
  takeRoom(firstCount, resetCount, theme, jackpot, pages);
  joinComplete();
}

void PW_MainGame::Recv_SpinAck(const PW_SpinAck& ack) {
  play.m_vecReelMatrix = checked(slot::ChangeReelMatrix(ack.m_vecMainReelFace));
  play.m_vecLineInfo = pashwin::winsOf(ack.m_vecLineInfo, ack.scatters, play.m_vecReelMatrix);
  m_ubHitFreeGame = ack.m_ubHitFreeGame == 1;
  takeWin(int32_t(ack.m_uiTotalWin), -1, false);
}

void PW_MainGame::Recv_FreeGameSpinAck(const PW_FreeSpinAck& ack) {
  play.m_vecReelMatrix = checked(slot::ChangeReelMatrix(ack.m_vecMainReelFace));
  play.m_vecLineInfo = pashwin::winsOf(ack.m_vecLineInfo, ack.scatters, play.m_vecReelMatrix);
  play.m_iFreeGameRunCnt = PW_Protocol::kFreeTimes - ack.m_iRemainingFreeTimes;
  takeFreeWin(int32_t(ack.m_uiTotalWin));
}

void PW_MainGame::setUp() {
  m_ubHitFreeGame = false;
  m_FreeGameCtrl->reset();
  WheelMgr->SetReelChain(m_reelChainInfo);
  SndMgr->PlayBGM("BGM_MAIN");
}

Routine PW_MainGame::beforeStop() {
  Reels->m_ubHitFreeGame = m_ubHitFreeGame;
  co_return;
}

Routine PW_MainGame::showSpin() {
  if (MoreMsg) MoreMsg->ShowMsg(spinRate());
  if (spinWin() < 1) co_return;
  const double rollTime = isAutoSpin() ? 1 : 1.5;
  const double rolledAt = Clock::now() + rollTime;
  if (!Reels->m_bInFreeGame) PlayBingoLineSound();
  rollWin(play.m_iTotalWin, spinWin(), rollTime);
  _updUsrMoney();
  m_ShowResult->isFast = Reels->m_bInFreeGame || isAutoSpin() || m_ubHitFreeGame;
  co_await m_ShowResult->ShowResult(play.m_vecReelMatrix, play.m_iState, spinWin(), play.m_iTotalBet,
                                    play.m_vecLineInfo);
  const size_t linesLeft = m_ShowResult->isFast || play.m_vecLineInfo.empty() ? 0 : play.m_vecLineInfo.size() - 1;
  invoke({this, &PW_MainGame::closeCheer}, double(linesLeft) * PW_ShowResult::kSlowTime);
  co_await seconds(std::max(rolledAt - Clock::now(), 0.0));
}

void PW_MainGame::PlayBingoLineSound() {
  constexpr float kFrom[] = {5, 10, 15};
  const int tier = slot::tierOf(float(int32_t(rate())), {std::begin(kFrom), std::end(kFrom)});
  if (tier >= 0) SndMgr->Play({"BingoLine", tier});
}

Routine PW_MainGame::freeGames(bool isRecovered) {
  m_ubHitFreeGame = false;
  return m_FreeGameCtrl->play(isRecovered);
}
