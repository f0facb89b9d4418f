/*
 * Connects Kestrane's main game with the server and the player. onStart registers the answers'
 * handlers, opens the link and then listens to the player's seat. Answers are written into the
 * shared Ksn_GameData, and the manager's answered callback runs after them. A join answer stops
 * whatever runs, replaces the data and starts the game's routine again; leaving stops both the
 * game and its sound.
 */
#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "games/slots/common/rules/bets.h"
#include "games/slots/kestrane/main_game.h"
#include "games/slots/kestrane/rules/local_server.h"
#include "games/slots/kestrane/wheel_mgr.h"

// What the server, the session and the player tell Kestrane's main game, and its money.
namespace Kestrane {
namespace {

using plexaslib::GameErrorCode;

// An answer is used whatever its result says, and always has a counter.
CommandHead anyResult(Va2::Common::Command& command) {
  if (command.ReadInt32() != 0) log::write(log::Warning, text::format("Reply {0}: result failed", {command.type()}));
  return {.counter = command.ReadInt32()};
}

// Reads past both numbers but returns a default head, so a join's count is dropped; onJoin begins
// the count anew.
CommandHead anyCount(Va2::Common::Command& command) { return anyResult(command), CommandHead{}; }

void tell(const std::string& message, Callback<void()> then) { TopViewModel::Tell(message, std::move(then)); }

}  // namespace

void Ksn_MainGame::onStart() {
  connect();
  listenToPlayer();
}

void Ksn_MainGame::connect() {
  GameLink& link = *gameManager->Link;
  Ksn_GameData& d = data();
  link.rules.head = &anyResult;
  link.on<Ksn_JoinAck>(JOIN_LOBBY_COMPLETE, {this, &Ksn_MainGame::onJoin}).head(&anyCount);
  const Callback<void()> answered{gameManager.get(), &Ksn_GameManager::answered};
  // The status in a spin's answer is not kept here; the next status is taken from the settlement.
  const auto takeSpin = [&d](int32_t, int32_t win, const Ksn_Hand& hand) { d.takeHand(hand), d.m_iTotalWin = win; };
  const auto takeFreeSpin = [&d](const Ksn_FreeCounts& counts, const Ksn_Hand& hand) {
    d.takeHand(hand);
    // Assigns just the counts' part of the data, so status, bet and faces stay.
    static_cast<Ksn_FreeCounts&>(d) = counts;
  };
  link.onAnswer<Ksn_ReelInfo>(REEL_INFO, {this, &Ksn_MainGame::onReelInfo}).then(answered);
  link.onAnswer<int32_t, int32_t, Ksn_Hand>(MAINGAME_SPIN, takeSpin)
      .head(&CommandHead::withCounter)
      .then(answered)
      .refused({this, &Ksn_MainGame::onSpinRefused});
  link.store(MAINGAME_SETTLE, d.m_iNextStatus).then(answered).asked();
  link.store(FREEGAME_START, d.m_FreeBroadFreeTimes, d.m_iFreeStartRate, d.m_iNextStatus).then(answered).asked();
  link.onAnswer<Ksn_FreeCounts, Ksn_Hand>(FREEGAME_SPIN, takeFreeSpin).then(answered);
  link.store(FREEGAME_SETTLE, d.m_iNextStatus).then(answered).asked();
  link.store(MUSTHITBY_JPGAME_SPIN, m_iMustHitJPWin).then(answered).asked();
  // The status is read as one byte and widened here; storing straight into m_iNextStatus would ask
  // for a whole int32_t.
  link.onAnswer<uint8_t>(MUSTHITBY_JPGAME_SETTLE, [&d](uint8_t status) { d.m_iNextStatus = status; }).then(answered);

  MustHit->connect(link, {MUSTHITBY_JP_SETTING, BROADCAST_MUSTHITBY_JP, BROADCAST_MUSTHITBY_JP_WINNER_LIST});
  MustHit->moment = {this, &Ksn_MainGame::moment};
  m_jackpot.connect(link,
                    {JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, BROADCAST_JP});
  // The jackpot code gets states 0 and 1 as they are and 3 as JP_GAME; the free spin's 2 and the
  // others become -1.
  m_jackpot.convertStates = [](int32_t state) -> int32_t {
    if (state == PLAYER_STATE_QMRJPGAME) return pX_JpCtrlBase::JP_GAME;
    return state == PLAYER_STATE_MAINGAME || state == PLAYER_STATE_FREEGAME_START ? state : -1;
  };

  link.left.add({this, [this] {
    halt();
    audio().StopSound(true);
    audio().StopMusic();
  }});
  // Opened last, so that an answer finds its handlers registered.
  link.open(kGameID, kGameName, std::make_unique<Ksn_LocalServer>());
}

void Ksn_MainGame::listenToPlayer() {
  seat().take(*gameManager->Link, *gameManager->Bars, *m_Info);
  // Worked out at each call, so it follows the money and a theme replaced by a later join.
  seat().gate = {this, [this] {
    const Ksn_ThemeInfo& theme = data().m_ThemeInfo;
    return slot::gateOf(gameManager->Link->money(), theme.m_iMinGate, theme.m_iMaxGate);
  }};
  seat().spin.add({this, &Ksn_MainGame::onSpinClick});
  seat().stop.add({this, [this] { audio().PlayOnce("Spin", 0.5f); }});
  seat().betChanged.add({this, &Ksn_MainGame::onPosiNegaBtnClick});
  seat().pagesTurned.add({this, [this] {
    if (m_Info->isShown()) audio().PlayOnce("InfoBtn", 1);
  }});
  m_Info->closed.add({this, [this] { audio().PlayOnce("InfoClose", 1); }});
  m_Cheats->chosen.add({this, [this](int32_t key) { gameManager->Link->send(CHEAT, key); }});
}

void Ksn_MainGame::onJoin(const Ksn_JoinAck& ack) {
  // Must come before takeJoin, which resets m_bIsInFree: halt needs the old value to close the
  // free game's panel.
  halt();
  data().takeJoin(ack);
  // takeJoin has removed a zero bet, so a range of {0} is empty here too, and there would be no
  // bet to play.
  if (data().m_ThemeInfo.m_vecLineBetRange.empty())
    return gameManager->Link->leaveWith(GameLink::errorText(GameErrorCode::SERVER_RESPONSE_DATA_ERROR));
  gameManager->Link->count.begin(0, ack.m_iResetCommandCnt);
  start(run());
}

void Ksn_MainGame::onReelInfo(const Ksn_ReelInfo& info) {
  // Both games' strips are checked before the store, so a bad answer leaves the old ones in place.
  for (const auto* strips : {&info.m_vecMainGameReel, &info.m_vecFreeGameReel})
    if (strips->size() < slot::kReels || std::ranges::count(*strips, std::vector<int8_t>()))
      throw Error("a reel has no strip");
  m_ReelInfo = info;
}

void Ksn_MainGame::halt() {
  stopAll();
  m_stu = WAIT_JOIN_COMPLETE;
  m_isRefused = false;
  gameManager->Link->stopWaiting();
  seat().turn(SlotSeat::Turn::Nothing);
  seat().endAutoSpin();
  gameManager->Bars->SetAllBtnsDisable(true);
  gameManager->m_ListenMgr->ShowListenObj(false);
  if (data().m_bIsInFree) m_FreeGame->m_CommonFreePannel->EndFreePannel(false);
}

// The reels come back to their last face.
void Ksn_MainGame::onSpinRefused(int32_t code) {
  CheckCount& count = gameManager->Link->count;
  count.CheckRetryCnt(count.now);  // the server has counted it
  // Set before answered(), so that what goes on from there can see the refusal.
  m_isRefused = true;
  gameManager->answered();
  seat().refused();
  const bool isShort = code == ERR_CHARGE_FAILED_INSUFFICIENT_CREDIT;
  tell(isShort ? GameErrorCode::GetMsg(GameErrorCode::ERRORID_COIN_NOT_ENOUGH) : GameLink::errorText(code), {});
}

void Ksn_MainGame::onSpinClick() {
  wakeMusic();
  _initShow(false);
  data().m_iTotalBet = gameManager->m_SlotBar->GetNowTotalBet();
  audio().PlayOnce("Spin", 0.5f);
}

void Ksn_MainGame::onPosiNegaBtnClick() {
  audio().PlayOnce("InfoBtn", 0.5f);
  _initShow(true);
  wakeMusic();
}

void Ksn_MainGame::wakeMusic() {
  // Music that is still audible is left alone; only below a tenth does it fade in again.
  if (audio().GetMusicVolume() < 0.1f) audio().SetMusicFadeIn(1, 0.5f);
}

}  // namespace Kestrane
