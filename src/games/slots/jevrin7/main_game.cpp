/*
 * Runs the main game on top of LineSlotRound: connect ties the server's answers to the round, and
 * the overrides add this game's sounds, pauses and messages. The number of free games arrives with
 * a main spin and is kept in play until the free games start. Jevrin7_WinNumAnim stands apart and
 * watches a label in its update.
 */
#include "games/slots/jevrin7/main_game.h"

#include "framework/game/downbar/game_down_bar_msg_mgr.h"
#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/jevrin7/free_game.h"
#include "games/slots/jevrin7/rules/local_server.h"
#include "games/slots/jevrin7/rules/records.h"

REGISTER_COMPONENT(Jevrin7_MainGame)
REGISTER_COMPONENT(Jevrin7_WinNumAnim)

constexpr int32_t kSymbolWinChannel = 4;

Jevrin7_MainGame::Jevrin7_MainGame() {
  rules.stopWait = 0.8f;
  rules.turboWait = 0.3f;
  rules.freeWait = 1.2f;
  rules.quietChannels = {1, 2, 3, 7};
}

void Jevrin7_MainGame::onStart() {
  LineSlotRound::onStart();
  SlotBar->MsgMgr->ShowHint(PX_U_GameDownBarMsgMgr::HintType::CLICK_TO_START);
  SetScatterCB();
}

void Jevrin7_MainGame::connect() {
  using namespace line_slots;
  onJoin<Jevrin7_GameSettings, Jevrin7_RecoverData>(
      {this, [this](const Jevrin7_GameSettings& settings, const Jevrin7_RecoverData& recovery) {
    InfoMgr->tell("free games", {settings.m_vec_ucFreeGameTimes.begin(), settings.m_vec_ucFreeGameTimes.end()});
    std::vector<std::vector<int32_t>> odds;
    // A symbol has one price here, so each gets a list of a single number.
    for (const uint32_t ofSymbol : settings.m_vec_uiMainSymbolOdds) odds.push_back({int32_t(ofSymbol)});
    takeGame(std::move(odds), recovery);
  }});
  onMainSpin<Jevrin7_MainSpinAck>({this, [this](const Jevrin7_MainSpinAck& ack) {
    play.m_iFreeGameTotalCnt = ack.m_ucTotalTimes;
    takeSpin(ack.m_iTotalWin, ack.m_vecReelMatrix, linesOf(ack.m_vecLineInfo));
  }});
  // This answer holds a state and no count; the total is the one kept from the main spin's answer
  // above.
  onAnswer<int32_t>(FREE_GAME_START, {this, [this](int32_t state) { takeFreeStart(play.m_iFreeGameTotalCnt, state); }});
  onAnswer<Jevrin7_FreeSpinAck>(FREE_GAME_SPIN, {this, &Jevrin7_MainGame::takeFreeSpin<Jevrin7_FreeSpinAck>});
  open(Jevrin7_Protocol::kGameID, Jevrin7_Protocol::kGameName, std::make_unique<Jevrin7_LocalServer>());
}

void Jevrin7_MainGame::SetScatterCB() {
  ResultShowMgr->m_cbScatterPreAnim = {this, [this](int reel) { m_arrScatterAnim.at(size_t(reel))->setActive(true); }};
  ResultShowMgr->m_cbScatterPreAnimStop = {this, [this] {
    for (const Ref<Object>& light : m_arrScatterAnim) light->setActive(false);
  }};
  ResultShowMgr->m_cbScatterSymbolWinSound = {this, [this] { SndMgr->playOn(kSymbolWinChannel, {"SE_SOUNDFX", 0}); }};
}

void Jevrin7_MainGame::setUp() {
  LineSlotRound::setUp();
  SndMgr->PlayBGM("BGM_MAIN");
}

int32_t Jevrin7_MainGame::lines() const { return Jevrin7_Protocol::kLines; }  // to the bar they are its base

void Jevrin7_MainGame::onAutoSpin(bool isOn) {
  // The start sound shares the channel of the symbol wins, so afterYouWin stops it too.
  SndMgr->playOn(isOn ? kSymbolWinChannel : 3, isOn ? "SE_AUTO_START" : "SE_AUTO_STOP");
}

void Jevrin7_MainGame::onSpin() {
  SlotBar->MsgMgr->CloseMsg();
  SndMgr->ResumeBGM();
}

Routine Jevrin7_MainGame::beforeStop() {
  listenIfNear();
  co_return;
}

Routine Jevrin7_MainGame::afterWins() {
  // No pause where free games are about to start: their turnIn brings its own.
  if (isAutoSpin() && play.m_iState != rules.freeStartState) co_await seconds(0.3);
}

Routine Jevrin7_MainGame::afterYouWin() {
  for (const int32_t channel : {kSymbolWinChannel, Slot_SoundMgr::kScatterChannel}) SndMgr->StopSoundByOrder(channel);
  co_return;
}

Routine Jevrin7_MainGame::freeGames(bool isRecovered) {
  // This is no coroutine, so the message closes at the call itself, whenever the returned routine
  // may run.
  SlotBar->MsgMgr->CloseMsg();
  return LineSlotRound::freeGames(isRecovered);
}

void Jevrin7_WinNumAnim::onUpdate() {
  const bool isShown = object().get<Label>()->enabled();
  // The exchange has to come first: were isShown tested before it, a hidden label would not clear
  // the flag, and the number would jump out once and not again.
  if (!std::exchange(m_bisPlayed, isShown) && isShown) object().get<Animator>()->play("WinNumJumpOut");
}
