/*
 * Takes a spin from the server's answer through the reels to its payout. The answers fill play,
 * which the round's routines read: beforeStop prepares the calls for landing maps, and conclude
 * blows up the bomb, settles, shows the wins and goes on to the hunt or a banner. An unfinished
 * hunt that comes with the join waits in m_recoverData until resume hands it to BonusCtrl through
 * bonusGame.
 */
#include "games/slots/salvenor/main_game.h"

#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/common/blasts/blasts.h"
#include "games/slots/common/ways/calling_reels.h"
#include "games/slots/salvenor/bomb_crl.h"
#include "games/slots/salvenor/bonus_ctrl.h"
#include "games/slots/salvenor/payline_crl.h"
#include "games/slots/salvenor/rules/hunt.h"
#include "games/slots/salvenor/rules/local_server.h"

REGISTER_COMPONENT(Salvenor_MainGame)

Salvenor_MainGame::Salvenor_MainGame() {
  rules.cleanScreenHasMusic = false;
  rules.limitsAreCredits = true;
  rules.turboWait = 0.1f;
  m_seat.pagesClear = false;
}

// --- the protocol

void Salvenor_MainGame::connect() {
  UncountedRound::connect();
  Link->on<uncounted::ThemeSetting, Salvenor_GameSettings, Salvenor_RecoverData, std::vector<int32_t>, Slot_ReelInfo,
           int32_t>(G2U_JOIN_LOBBY_COMPLETE, {this, &Salvenor_MainGame::Recv_JoinLobbyComplete});
  onAnswer<Salvenor_SpinAck>(G2U_SPIN_ACK, {this, &Salvenor_MainGame::Recv_SpinAck});
  // BonusCtrl has the turn's data before the state moves on.
  onAnswer<Salvenor_BonusSpinAck>(G2U_BONUSGAME_SPIN_ACK, {this, [this](const Salvenor_BonusSpinAck& ack) {
    BonusCtrl->take(ack);
    takeState(ack.m_iNextStatus);
  }});
  for (const auto type : {G2U_BONUSGAME_START_ACK, G2U_BONUSGAME_SETTLE_ACK})
    onAnswer<int32_t>(type, {this, &Salvenor_MainGame::takeState});
  Reels->calls.add({this, [this](int reel) { m_PaylineCrl->shineBonus(reel); }});
  open(Salvenor_Protocol::kGameID, Salvenor_Protocol::kGameName, std::make_unique<Salvenor_LocalServer>());
}

void Salvenor_MainGame::Recv_JoinLobbyComplete(const uncounted::ThemeSetting& theme, const Salvenor_GameSettings& game,
                                               const Salvenor_RecoverData& recovery,
                                               const std::vector<int32_t>& jackpotValues, const Slot_ReelInfo& strips,
                                               const int32_t& jackpotMode) {
  const bool isBonus = recovery.m_iStatus == GAME_STU_BONUSGAME;
  const slot::Face face = checkedRows(recovery.m_vecMainReelFace);
  // Any status but the hunt's joins as the main game. Both faces get the one from after the bomb,
  // so they are equal and nothing is left to explode.
  play = {.m_iState = isBonus ? GAME_STU_BONUSGAME : GAME_STU_MAINGAME,
          .m_iRecoveredBet = recovery.m_iCurLineBet,
          .m_vecReelMatrix = face,
          .m_vecCopyForMainFace = face};
  // Emptied for any other status, so that a new join cannot resume a hunt from an earlier one.
  m_recoverData = isBonus ? std::optional(recovery) : std::nullopt;
  m_vecMainGameReel = strips.m_vec_stMainReel;
  takeRoom(theme, jackpotMode, jackpotValues);
  InfoMgr->SetInfoOdds(slot::pagesOf(game.m_vecMainSymbolOdds));
  joinComplete();
}

void Salvenor_MainGame::Recv_SpinAck(const Salvenor_SpinAck& ack) {
  // The reels land on this face; the next one is what the bomb makes of it, and the lines are
  // shown on that.
  play.m_vecReelMatrix = checkedRows(ack.m_vecFirstReelFace);
  play.m_vecCopyForMainFace = checkedRows(ack.m_vecMainReelFace);
  play.m_vecLineInfo = salvenor::winsOf(ack.m_vecWinLines);
  play.m_iState = ack.m_iNextStatus;
  takeWin(ack.m_iTotalWin, -1, false);
}

// --- the round

int32_t Salvenor_MainGame::firstTotal() const { return inCredits(100); }  // by what it is worth

void Salvenor_MainGame::setUp() {
  SndMgr->StopSound();  // what a lost connection has left playing
  SndMgr->StopMusic();
  BonusCtrl->reset();
  WheelMgr->SetReelChain(m_vecMainGameReel);
}

Routine Salvenor_MainGame::resume() {
  // Without a hunt the base resumes as usual. With one, the round is restored first, then the hunt
  // is played to its end, and a jackpot follows if the state has come to that.
  if (!m_recoverData) {
    co_await UncountedRound::resume();
    co_return;
  }
  restoreRound();
  Link->ready();
  co_await bonusGame();
  if (play.m_iState == GAME_STU_JPGAME) co_await jackpotGame();
}

void Salvenor_MainGame::clearShow() {
  UncountedRound::clearShow();
  BombCrl->Blasts->clear();
  SndMgr->StopMusic();
}

void Salvenor_MainGame::onSpin() {
  constexpr int kTunes = 3;
  SndMgr->PlayBGM({"BGM_REEL_SPIN", m_iWheelIndex});
  // Spins take tunes 0, 1, 2 and then 0 again.
  m_iWheelIndex = (m_iWheelIndex + 1) % kTunes;
}

Routine Salvenor_MainGame::beforeStop() {
  // Counted on the face before the bomb, because that is the one that lands.
  Reels->expect(slot::waitsFrom(play.m_vecReelMatrix, Salvenor_Protocol::SYMBOL_BONUS),
                salvenor::bonusCalls(play.m_vecReelMatrix));
  // Maps on reels that are stopped together are called only if the hunt follows.
  Reels->callsAtOnce = play.m_iState == GAME_STU_BONUSGAME;
  co_return;
}

// Nobody hurries the reels that wait for the third map.
void Salvenor_MainGame::stopReels(bool atOnce) {
  if (!atOnce || !Reels->isWaiting()) UncountedRound::stopReels(atOnce);
}

Routine Salvenor_MainGame::conclude() {
  constexpr double kMoneyRollingTime = 1;
  const slot::Face &landed = play.m_vecReelMatrix, &blown = play.m_vecCopyForMainFace;
  SndMgr->StopMusic();
  // The two faces differ just where the bomb has changed cells, so equal faces mean that there was
  // none.
  if (landed != blown) co_await BombCrl->explode(landed, blown);
  // Settling waits for the end of the explosion, and the blown face and the win are shown only
  // after the answer.
  requestSettle();
  co_await answer();
  BombCrl->Blasts->clear();
  WheelMgr->SetEndFace(blown);
  Bars->bottom().SetWinMoneyNow(play.m_iTotalWin);
  const bool isBonus = play.m_iState == GAME_STU_BONUSGAME;
  // A hunt without a line win still comes here, for the cheer of its maps.
  if (play.m_iTotalWin > 0 || isBonus) co_await m_PaylineCrl->showWinLine(blown, play.m_vecLineInfo, isBonus);
  if (play.m_iTotalWin > 0) Bars->count(play.m_iTotalWin, Purse::Rolling);
  // The hunt comes before any banner. A big win that leads to another state, such as the jackpot,
  // gets no banner either and just has its second to count up.
  if (isBonus)
    co_await bonusGame();
  else if (const int tier = WinMgr->tierOf(rate()); tier >= 0 && play.m_iState == GAME_STU_MAINGAME)
    co_await showBanner(tier, play.m_iTotalWin, true);
  else if (play.m_iTotalWin > 0)
    co_await seconds(kMoneyRollingTime);
  _updUsrMoney();
  releaseBet();
}

Routine Salvenor_MainGame::bonusGame() {
  // The exchange leaves nothing behind, so the next hunt starts from its beginning.
  co_await BonusCtrl->play(std::exchange(m_recoverData, {}));
  _initShow(false);
  _updUsrMoney();
}
