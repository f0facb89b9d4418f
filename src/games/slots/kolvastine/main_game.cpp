/*
 * Runs the client's side of a round. Answers from the server fill play, and the routines that
 * follow read the state, faces and wins from it. A spin goes from onSpin through beforeStop, which
 * tells the reels what to wait for, to conclude, which settles, shows the wins and then enters the
 * photo drive or shows a banner. A drive that was cut short arrives in m_recoverData and is taken
 * up by resume instead.
 */
#include "games/slots/kolvastine/main_game.h"

#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/common/ways/calling_reels.h"
#include "games/slots/kolvastine/bonus_ctrl.h"
#include "games/slots/kolvastine/rules/local_server.h"
#include "games/slots/kolvastine/rules/safari.h"
#include "games/slots/kolvastine/show_result.h"

REGISTER_COMPONENT(Kolvast_MainGame)

Kolvast_MainGame::Kolvast_MainGame() {
  rules.cleanScreenHasMusic = rules.keepsLastBet = false;
  rules.quietChannels = {Slot_SoundMgr::kWinChannel};  // a banner's music ends with it
}

// --- the protocol

void Kolvast_MainGame::connect() {
  UncountedRound::connect();
  Link->on<uncounted::ThemeSetting, pX17_GameSetting, pX17_RecoverData, std::vector<int32_t>, Slot_ReelInfo, int32_t>(
      G2U_JOIN_LOBBY_COMPLETE, {this, &Kolvast_MainGame::Recv_JoinLobbyComplete});
  onAnswer<pX17_SpinAck>(G2U_SPIN_ACK, {this, &Kolvast_MainGame::Recv_SpinAck});
  // Entering a map takes two exchanges. This answer hands tries and stage to m_BonusCtrl and sends
  // the settle request, whose own answer brings just the next state.
  onAnswer<int32_t, int32_t, int32_t>(G2U_BONUSGAME_START_ACK,
                                      {this, [this](int32_t state, int32_t tries, int32_t stage) {
    play.m_iState = state;
    m_BonusCtrl->takeMap(tries, stage);
    request(U2G_BONUSGAME_START_SETTLE_REQ);
  }});
  onAnswer<pX17_BonusSpinAck>(G2U_BONUSGAME_SPIN_ACK, {this, [this](const pX17_BonusSpinAck& ack) {
    m_BonusCtrl->take(ack);
    takeState(ack.m_iNextStatus);
  }});
  for (const auto type : {G2U_BONUSGAME_SETTLE_ACK, G2U_BONUSGAME_START_SETTLE_ACK})
    onAnswer<int32_t>(type, {this, &Kolvast_MainGame::takeState});
  open(Kolvast_Protocol::kGameID, Kolvast_Protocol::kGameName, std::make_unique<Kolvast_LocalSever>());
}

void Kolvast_MainGame::Recv_JoinLobbyComplete(const uncounted::ThemeSetting& theme, const pX17_GameSetting& game,
                                              const pX17_RecoverData& recovery,
                                              const std::vector<int32_t>& jackpotValues, const Slot_ReelInfo& strips,
                                              const int32_t& jackpotMode) {
  // Only an unfinished drive is taken up again. With any other status the client starts in the
  // main game, with a recovered bet of 0 and no recovery data.
  const bool isBonus = recovery.m_iStatus == GAME_STU_BONUSGAME;
  const slot::Face face = checkedRows(recovery.m_vecMainReelFace);
  // The whole record is replaced, so the members not named here fall back to their defaults and
  // nothing stays from an earlier connection.
  play = {.m_iState = isBonus ? GAME_STU_BONUSGAME : GAME_STU_MAINGAME,
          .m_iRecoveredBet = isBonus ? recovery.m_iCurLineBet : 0,
          .m_vecReelMatrix = face,
          .m_vecCopyForMainFace = face};
  m_recoverData = isBonus ? std::optional(recovery) : std::nullopt;
  m_gameSetting = game;
  m_vecMainGameReel = strips.m_vec_stMainReel;
  takeRoom(theme, jackpotMode, jackpotValues);

  std::vector<std::vector<int32_t>> pages = slot::pagesOf(game.m_vecMainSymbolOdds);
  pages.insert(pages.end(), {game.m_vecBonusSymbolOdds, game.m_vecBonusLevelOdds});
  InfoMgr->SetInfoOdds(pages);
  // Comes last, when play, the strips and the info pages are all in place.
  joinComplete();
}

void Kolvast_MainGame::Recv_SpinAck(const pX17_SpinAck& ack) {
  play.m_vecReelMatrix = checkedRows(ack.m_vecFirstReelFace);
  play.m_vecCopyForMainFace = checkedRows(ack.m_vecMainReelFace);
  play.m_vecLineInfo = kolvastine::winsOf(ack.m_vecWinLines);
  play.m_iState = ack.m_iNextStatus;
  takeWin(ack.m_iTotalWin, -1, false);
}

// --- the round

void Kolvast_MainGame::setUp() {
  SndMgr->StopSound();  // what a lost connection has left playing
  SndMgr->StopMusic();
  m_BonusCtrl->reset();
  // Reads the strips that Recv_JoinLobbyComplete has stored, so it has to run after that.
  WheelMgr->SetReelChain(m_vecMainGameReel);
}

Routine Kolvast_MainGame::resume() {
  if (!m_recoverData) {
    co_await UncountedRound::resume();
    co_return;
  }
  restoreRound();
  Link->ready();
  co_await bonusGame();
  // The drive's answers have changed the state by now, so it is read afresh: a drive can lead on
  // to a jackpot game.
  if (play.m_iState == GAME_STU_JPGAME) co_await jackpotGame();
}

void Kolvast_MainGame::clearShow() {
  UncountedRound::clearShow();
  m_ShowResultMgr->hideWilds();
}

void Kolvast_MainGame::onRest() {
  // bonusGame and jackpotGame set the total to 0, which also keeps this loop from starting after
  // them.
  if (!isAutoSpin() && play.m_iTotalWin > 0)
    m_ShowResultMgr->loopWinLines(play.m_vecCopyForMainFace, play.m_vecLineInfo);
}

void Kolvast_MainGame::onSpin() {
  if (!isAutoSpin()) SndMgr->Play("SPIN_START");
  SndMgr->PlayBGM({"REEL_MAIN", changeReel});
  changeReel = !changeReel;
}

Routine Kolvast_MainGame::beforeStop() {
  // The waiting is judged by the face with the grown wilds, the landing sounds by the face on
  // which the reels really stop.
  Reels->expect(slot::waitsFrom(play.m_vecCopyForMainFace, Kolvast_Protocol::MAIN_SYMBOL_BONUS),
                kolvastine::bonusCalls(play.m_vecReelMatrix));
  co_return;
}

void Kolvast_MainGame::stopReels(bool atOnce) {
  if (atOnce && step() == DO_STOP) SndMgr->Play("SPIN_STOP");
  UncountedRound::stopReels(atOnce);
}

// Nothing is shown before the settle answer has come. The drive goes ahead of the banner, so a
// spin that opens it gets no banner, however big its win; a negative tier means no banner either.
Routine Kolvast_MainGame::conclude() {
  SndMgr->StopMusic();
  requestSettle();
  co_await answer();
  if (play.m_iTotalWin > 0) co_await showWins();
  _updUsrMoney();
  if (play.m_iState == GAME_STU_BONUSGAME) {
    co_await m_ShowResultMgr->showBonus(play.m_vecCopyForMainFace);
    co_await seconds(0.5);
    co_await bonusGame();
  } else if (const int tier = WinMgr->tierOf(rate()); tier >= 0 && play.m_iState == GAME_STU_MAINGAME) {
    co_await showBanner(tier, play.m_iTotalWin, true);
    co_await seconds(1.5);
  }
  co_await seconds(0.1);
  releaseBet();
}

Routine Kolvast_MainGame::showWins() {
  if (kolvastine::hasGrownWild(play.m_vecCopyForMainFace))
    co_await m_ShowResultMgr->showWild(play.m_vecCopyForMainFace);
  // The grown face goes onto the reels only after showWild has played, so the new wilds are not
  // seen ahead of their animation.
  WheelMgr->SetEndFace(play.m_vecCopyForMainFace);
  Bars->bottom().SetWinMoneyNow(play.m_iTotalWin);
  co_await m_ShowResultMgr->ShowLineResult(play.m_vecLineInfo);
}

Routine Kolvast_MainGame::bonusGame() {
  // The exchange empties m_recoverData while handing it over, so a later drive does not start from
  // the old recovery.
  co_await m_BonusCtrl->play(std::exchange(m_recoverData, {}));
  _initShow(false);
  play.m_iTotalWin = 0;  // no lines go on behind it
  _updUsrMoney();
}

Routine Kolvast_MainGame::jackpotGame() {
  // This is no coroutine itself: the total is cleared at the call, before the base routine it
  // returns is awaited.
  play.m_iTotalWin = 0;
  return UncountedRound::jackpotGame();
}
