/*
 * Fits the common truck game to Fernwick: it hands the server's answers to the base class, chooses
 * the texts of the message bar and adds sirens and fireworks to large wins. ShowWinEft starts
 * winSirens next to the base class's own show and keeps it in m_winSirens, so that clearShow can
 * stop it.
 */
#include "games/slots/fernwick/main_game.h"

#include "games/slots/common/column/msg_mgr.h"
#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/common/trucks/rules/local_server.h"
#include "games/slots/fernwick/rules/game.h"

REGISTER_COMPONENT(FRW_MainGame)

using namespace trucks;

FRW_MainGame::FRW_MainGame() { rules.turboWait = 0.1f; }

void FRW_MainGame::connect() {
  Truck_MainGame::connect();
  Link->on<FRW_JoinData>(G2U_JOIN_LOBBY_COMPLETE, {this, [this](const FRW_JoinData& join) {
    takeJoin(join.m_seat, join.m_last, join.m_themeSetting, join.m_jackpot);
  }});
  onAnswer<SpinData>(G2U_MAINGAME_SPIN_ACK, {this, [this](const SpinData& spin) {
    takeSpin(spin.m_ubState, spin.m_vecMainReelFace, spin.m_wins);
  }});
  Cheats->chosen.add({this, [this](int32_t key) { Link->send(U2G_CHEATKEY_REQ, uint16_t(key)); }});
  // Comes last, so that the handlers are in place before the game is opened.
  open(fernwick::kGame.id, fernwick::kGame.name,
       std::make_unique<trucks::LocalServer<FRW_JoinData, SpinData>>(fernwick::kGame));
}

void FRW_MainGame::setUp() {
  Truck_MainGame::setUp();
  InfoMgr->SetInfoOdds(fernwick::kOdds);
  m_sptHighRollerTitle->setActive(room.m_iJPMode == slot::kWheelJackpotMode);
}

// --- the message bar

void FRW_MainGame::say(Truck_ShowResult::Text text, int32_t win, int32_t line) {
  MsgMgr->ShowMsg(text == Truck_ShowResult::BigWin    ? SlidingMsgMgr::BIG_WIN
                  : text == Truck_ShowResult::LineWin ? SlidingMsgMgr::LINE_WIN
                                                      : SlidingMsgMgr::YOU_WIN,
                  win, line + 1);
}

void FRW_MainGame::askForSpin(float secs) {
  if (secs <= 0) return MsgMgr->ShowMsg(SlidingMsgMgr::CLICK_SPIN);
  // Already up: hiding it only to bring it back would make it blink.
  if (MsgMgr->eNowMsg == SlidingMsgMgr::CLICK_SPIN && MsgMgr->m_bNowMsgUp) return;
  MsgMgr->HideMsg();
  MsgMgr->askForSpinIn(secs);
}

void FRW_MainGame::hush() {
  // Called off first, or a request that is still waiting could bring the message up again.
  MsgMgr->stopAsking();
  MsgMgr->AutoHideMsg(0.2f);
}

// --- wins

Routine FRW_MainGame::ShowWinEft() {
  m_winSirens = start(winSirens());
  return Truck_MainGame::ShowWinEft();
}

// They go on as long as the banner stands. The music of the largest wins begins again at its end; that of the next
// smaller ones gives way to fireworks.
Routine FRW_MainGame::winSirens() {
  constexpr int kBig = 1, kMega = 2;
  constexpr int32_t kFireWork = 4, kSiren = 7;
  const int tier = WinMgr->tierOf(float(winOdds()));
  if (tier < kBig) co_return;
  co_await seconds(1);
  if (tier == kMega) SndMgr->playOn(kSiren, "Siren", 1, true);
  co_await seconds(winMusicTime());
  // The banner may have gone during the wait, and then no further sound is started.
  if (!WinMgr->isOn()) co_return;
  if (tier == kMega) {
    SndMgr->playOn(Slot_SoundMgr::kWinChannel, WinMgr->m_vecSound.at(kMega), 0, true);
  } else {
    SndMgr->playOn(kFireWork, "FireWork", 0, true);
    SndMgr->playOn(kSiren, "Siren", 0, true);
  }
}

Routine FRW_MainGame::lookAtWin() {
  const bool isAuto = isAutoSpin();
  if (play.m_iTotalWin < 1) {
    co_await seconds(isAuto ? 0.3 : 0.2);
    co_return;
  }
  // With 5 seconds of music and 3 of counting, auto spin waits 5.1 seconds and a single spin 3.1.
  co_await seconds(std::max(isAuto ? winMusicTime() : 0, winRollTime()) + 0.1);
}

void FRW_MainGame::clearShow() {
  // Stopped here because the siren after the first second starts without a check that the banner
  // still stands.
  m_winSirens.stop();
  Truck_MainGame::clearShow();
}
