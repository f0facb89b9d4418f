#include "games/slots/common/line_slots/line_slot_round.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/config/refusal.h"
#include "framework/game/info/info_pages.h"
#include "games/slots/common/reels/reel_set.h"

using namespace line_slots;
using plexaslib::GameErrorCode;

LineSlotRound::LineSlotRound() {
  rules.turboWait = 0;
  rules.freeWait = 1;
  rules.lookTime = 2;
  m_seat.gateLeaves = true;
  rules.limitsAreCredits = true;
  refusals = {.messages = {{int32_t(ErrorCode::CHARGE_LACK_MONEY), GameErrorCode::ERRORID_COIN_NOT_ENOUGH}},
              .others = [](int32_t code) { return refusalText(ErrorCode(code)); },
              .withAny = "{0}(# {1} )"};
  for (int32_t code = 0; code <= int32_t(ErrorCode::CHARGE_BET_ILLEGAL); ++code)
    refusals.messages[code] = GameErrorCode::BET_ERROR_DATA;
}

void LineSlotRound::open(int32_t id, std::string name, std::unique_ptr<LocalServer> local) {
  GameLink& link = *Link;
  link.rules.head = &CommandHead::withCounter;
  link.rules.ignoresRefusals = true;
  onAnswer<Slot_ReelInfo>(REEL_INFO, {this, &LineSlotRound::takeStrips});
  onAnswer<int32_t>(MAIN_GAME_SETTLE, {this, &LineSlotRound::takeState});
  onAnswer<int32_t>(FREE_GAME_SETTLE, {this, &LineSlotRound::takeState});
  link.on<int32_t>(CHEAT, {this, [this](int32_t code) {
    if (code != 0 && m_bHearsCheatAck) _showError(code);
  }}).head(&CommandHead::none);
  m_jackpot.convertStates = {this, &LineSlotRound::JPConvertStates};
  Cheats->chosen.add({this, [this](int32_t key) { Link->send(CHEAT, key); }});
  SlotRound::open(id, std::move(name), std::move(local));
}

void LineSlotRound::request(Command type) { Link->request(type, Link->count.now); }
void LineSlotRound::requestSpin() { Link->request(MAIN_GAME_SPIN, Link->count.now, play.m_iBet); }
void LineSlotRound::requestSettle() { request(MAIN_GAME_SETTLE); }
void LineSlotRound::requestFreeSpin() { request(FREE_GAME_SPIN); }
void LineSlotRound::requestFreeSettle() { request(FREE_GAME_SETTLE); }

Routine LineSlotRound::startFreeGames() {
  request(FREE_GAME_START);
  co_await answer();
}

std::vector<std::vector<int32_t>> LineSlotRound::oddsOf(const std::vector<SymbolOdds>& table) {
  std::vector<std::vector<int32_t>> odds;
  for (const SymbolOdds& symbol : table) odds.push_back(symbol.m_vecOdds);
  return odds;
}

slot::Face LineSlotRound::shown(const std::vector<uint8_t>& sent) const {
  slot::Face face = faceOf(slot::filled(sent));
  face.resize(std::min(face.size(), WheelMgr->face().size()));
  return checked(std::move(face));
}

void LineSlotRound::takeGame(std::vector<std::vector<int32_t>> odds, const RecoverData& recovery) {
  play = {.m_iState = recovery.m_iNextGameStatus,
          .m_iTotalBet = recovery.m_iTotalBet,
          .m_iRecoveredBet = recovery.m_iLineBet,
          .m_iTotalWin = recovery.m_iTotalWin,
          .m_vecReelMatrix = shown(recovery.m_vec_ucReelMatix),
          .m_vecCopyForMainFace = shown(recovery.m_vec_ucMainReelMatix),
          .m_iFreeGameRunCnt = recovery.m_iFreeCurrentRunTimes,
          .m_iFreeGameTotalCnt = recovery.m_iFreeTotalTimes,
          .m_iFreeGameTotalTimes = recovery.m_iFreeTotalTimes};
  for (const std::vector<int32_t>& symbol : odds)
    if (!symbol.empty()) m_iMaxOdds = std::max(m_iMaxOdds, symbol[0]);
  m_odds = std::move(odds);
}

void LineSlotRound::takeRoom(int32_t firstCount, int32_t counterPeriod, const ThemeSettings& theme,
                             const JPSetting& jackpot) {
  room = {
      theme.m_iRatio,    theme.m_iMinBalance, theme.m_iMaxBalance,          withoutFirstZero(theme.m_vec_iLineBetLevel),
      jackpot.m_iJPMode, jackpot.m_pjpLevel,  jackpot.m_vecJPBroadcastValue};
  beginCount(firstCount, counterPeriod);
  request(REEL_INFO);
}

void LineSlotRound::takeStrips(const Slot_ReelInfo& sent) {
  const auto take = [](std::vector<Slot_ReelData>& own, const std::vector<Slot_ReelData>& strips) {
    if (strips.size() > own.size()) throw Error("there are more strips than reels");
    std::ranges::copy(strips, own.begin());
  };
  take(SlotGameData->m_ReelInfo.m_vec_stMainReel, sent.m_vec_stMainReel);
  take(SlotGameData->m_ReelInfo.m_vec_stFreeReel, sent.m_vec_stFreeReel);
  joinComplete();
}

void LineSlotRound::setUp() {
  InfoMgr->SetInfoOdds(m_odds);
  WheelMgr->SetReelChain(SlotGameData->m_ReelInfo.m_vec_stMainReel);
  FreeGame->reset();
}

void LineSlotRound::takeSpin(int32_t totalWin, const std::vector<uint8_t>& face, std::vector<Slot_LineInfo> lines) {
  takeResult(totalWin, face, std::move(lines), false);
}

void LineSlotRound::takeFreeStart(int32_t times, int32_t state) {
  play.m_iFreeGameTotalTimes = play.m_iFreeGameTotalCnt = times;
  takeState(state);
}

void LineSlotRound::takeFreeCounts(int32_t runTimes, int32_t totalTimes, int32_t freeWin) {
  if (freeWin < 0) throw Error("a win is below 0");
  play.m_iFreeGameRunCnt = runTimes;
  play.m_iFreeGameTotalCnt = totalTimes;
  play.m_iFreeWin = freeWin;
}

void LineSlotRound::takeResult(int32_t totalWin, const std::vector<uint8_t>& face, std::vector<Slot_LineInfo> lines,
                               bool isFree) {
  play.m_vecReelMatrix = shown(face);
  SlotGameData->m_vecLineInfo = play.m_vecLineInfo = std::move(lines);
  takeWin(totalWin, m_iMaxOdds, isFree);
}

Routine LineSlotRound::freeGames(bool isRecovered) {
  co_await FreeGame->play(isRecovered);
  WheelMgr->SetReelChain(SlotGameData->m_ReelInfo.m_vec_stMainReel);
}

int32_t LineSlotRound::JPConvertStates(int32_t state) {
  play.m_iState = state;
  switch (state) {
    case GAME_STU_MAINGAME:
      return pX_JpCtrlBase::MAIN_GAME;
    case GAME_STU_FREEGAME:
      return pX_JpCtrlBase::FREE_GAME;
    case GAME_STU_JPGAME:
      return pX_JpCtrlBase::JP_GAME;
    default:
      return -1;
  }
}

void LineSlotRound::listenIfNear() {
  const slot::Face& face = play.m_vecReelMatrix;
  if (std::count(face.begin(), face.end() - 1, SlotGameData->m_iScatterID) >= 2) SlotGameData->m_bisListen = true;
}
