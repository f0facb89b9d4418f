#include "games/slots/fennow_plus/rules/local_server.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/number.h"
#include "engine/core/text.h"

namespace FennowPlus {

constexpr int32_t kFreeGameSpinTimes = 10, kFeature1Odds = 9, kFeature2Odds = 3;
constexpr int32_t kMainOdds[kSymbols][3] = {
    {},           {100, 500, 10000}, {60, 250, 750}, {40, 200, 400}, {25, 150, 250}, {20, 100, 200}, {15, 75, 150},
    {5, 50, 100}, {5, 25, 50}};
const std::vector<int32_t> kBonus1Odds{40, 25, 16, 10, 5, 3, 2}, kBonus2Odds{80, 40, 20, 10, 5},
    kBonus3Odds{200, 150, 100, 75, 50, 30, 20, 15, 10};
const std::vector<int32_t> kJpBetLevel[] = {{90, 180, 180, 180, 180}, {90, 180}, {90, 180}},
                           kJpBetPercent[] = {{5000, 10000, 10000, 10000, 10000}, {5000, 10000}, {5000, 10000}};

static std::vector<int32_t> drawnFace(int32_t first, int32_t kinds) {
  std::vector<int32_t> face;
  for (int cell = 0; cell < slot::kCells; ++cell) face.push_back(eng::Random::global().range(first, first + kinds));
  return face;
}

// In the servers' order: what a tester's key deals in the main game; empty where it is left to chance.
static std::vector<int32_t> presetFace(int32_t cheatKey) {
  switch (cheatKey) {
    case CHEAT_FREE:
      return {4, 1, 2, 3, 4, 5, 6, 7, 8, 3, 10, 1, 3, 4, 6};
    case CHEAT_FEATURE1:
      return {11, 1, 2, 3, 4, 5, 6, 7, 8, 3, 1, 2, 3, 4, 6};
    case CHEAT_FEATURE2:
      return {12, 1, 2, 3, 4, 5, 6, 7, 8, 3, 1, 2, 3, 4, 6};
    case CHEAT_PJP:
      return {4, 1, 2, 3, 4, 10, 10, 10, 10, 10, 2, 1, 3, 4, 6};
    case CHEAT_JP1:
      return {4, 1, 2, 3, 4, 11, 11, 11, 11, 11, 10, 1, 3, 4, 6};
    case CHEAT_JP2:
      return {4, 1, 2, 3, 4, 12, 12, 12, 12, 12, 10, 1, 3, 4, 6};
    case CHEAT_BONUS1:
    case CHEAT_BONUS2:
    case CHEAT_BONUS3:
      return {5, 1, 9, 3, 4, 5, 6, 7, 8, 9, 9, 2, 3, 4, 6};
    default:
      return {};
  }
}

MGLocalServer::MGLocalServer() {
  for (int key = FNW_U2G_CHEAT_MAINGAME_REQ; key <= FNW_U2G_CHEAT_BONUS_DART_FOCEPASS_REQ; ++key)
    on<int32_t>(key, {this, [this](int32_t cheat) { m_cheatKey = cheat; }});
  on<>(FNW_U2G_JOIN_ROOM_REQ, {this, [this] { reply(FNW_G2U_JOIN_ROOM_ACK); }});
  on<>(FNW_U2G_BET_LEVEL_REQ, {this, [this] {
    reply(FNW_U2G_BET_LEVEL_ACK, Cmd_MainBetLevel{{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 20, 30, 40, 50, 60}});
  }});
  on<>(FNW_U2G_ODDS_LIST_REQ, {this, [this] {
    Cmd_OddsListAck odds{{},
                         {kBonus1Odds.rbegin(), kBonus1Odds.rend()},
                         {kBonus2Odds.rbegin(), kBonus2Odds.rend()},
                         {kBonus3Odds.rbegin(), kBonus3Odds.rend()}};
    for (const auto& symbol : kMainOdds) odds.m_mainOdds.push_back({{std::begin(symbol), std::end(symbol)}});
    reply(FNW_G2U_ODDS_LIST_ACK, odds);
  }});
  on<Cmd_MainSpinReq>(FNW_U2G_MAIN_SPIN_REQ, {this, &MGLocalServer::_OnMainSpinReq});
  on<>(FNW_U2G_MAIN_SETTLE_REQ, {this, &MGLocalServer::_OnMainSettleReq});
  on<>(FNW_U2G_FREEGAME_SPIN_REQ, {this, &MGLocalServer::_OnFreeGameSpinReq});
  on<>(FNW_U2G_BONUS_SHOOT_START_REQ, {this, [this] {
    if (isIn(RECOVER_STATE_BONUS1, "bonus1StartReq state error, state:")) reply(FNW_G2U_BONUS_SHOOT_START_ACK, 0);
  }});
  on<>(FNW_U2G_BONUS_SHOOTING_REQ, {this, &MGLocalServer::_OnBonus1SpinReq});
  on<>(FNW_U2G_BONUS_THE_SECRET_START_REQ, {this, &MGLocalServer::_OnBonus2StartReq});
  on<>(FNW_U2G_BONUS_THE_SECRET_RETRY_REQ, {this, &MGLocalServer::_OnBonus2RetryReq});
  on<>(FNW_U2G_BONUS_THE_SECRET_TAKE_REQ, {this, &MGLocalServer::_OnBonus2TakeReq});
  on<>(FNW_U2G_BONUS_DART_START_REQ, {this, &MGLocalServer::_OnBonus3StarReq});
  on<Cmd_Bonus3DartReq>(FNW_U2G_BONUS_DARTING_REQ, {this, &MGLocalServer::_OnBonus3SpinReq});
}

void MGLocalServer::join() {
  const std::vector<int32_t> face{7, 1, 2, 3, 4, 5, 6, 7, 8, 3, 1, 2, 3, 4, 6};
  reply(FNW_G2U_JOIN_LOBBY_COMPLETE,
        Cmd_JoinedLobbyComplete{.m_recoverBet = std::vector<int32_t>(kLines, 1),
                                .m_mainFace = face,
                                .m_freeFace = face,
                                .m_bonus2Rounds = BONUS2_MAX_PLAY_TURNS,
                                .m_themeSetting = {50, 1, 0, 9'999'999, kJpBetLevel[0], kJpBetPercent[0],
                                                   kJpBetLevel[1], kJpBetPercent[1], kJpBetLevel[2], kJpBetPercent[2]},
                                .m_bonus3SwordPosition = std::vector<uint8_t>(kDartPlaces),
                                .m_jpMoney = _GetCurJpMoneyCent()});
}

void MGLocalServer::update(float secs) {
  constexpr float kEvery = 5;
  if ((m_sinceBroadcast += secs) < kEvery) return;
  m_sinceBroadcast -= kEvery;
  reply(FNW_G2U_BROADCAST_3JP, Cmd_BroadcastJP{_GetCurJpMoneyCent()});
}

bool MGLocalServer::isIn(PlayState due, std::string_view complaint) const {
  if (m_state != due && !complaint.empty())
    eng::log::write(eng::log::Warning, std::string(complaint) + eng::text::number(int32_t(m_state)));
  return m_state == due;
}

ST_JPMoney MGLocalServer::_GetCurJpMoneyCent() const {
  const auto byLevel = [this](int jackpot) {
    std::vector<int32_t> cents;
    for (const int32_t percent : kJpBetPercent[jackpot]) cents.push_back(int32_t(m_jpBuf[jackpot] * percent / 10000));
    return cents;
  };
  return {byLevel(0), byLevel(1), byLevel(2)};
}

int32_t MGLocalServer::_GetCurWinJPCredit(int64_t totalBet, std::span<const int32_t> betLevel,
                                          std::span<const int32_t> levelPercent, int64_t totalCredit) {
  const int level = GetLevelIndex(totalBet, betLevel);
  return level < 0 ? 0 : int32_t(totalCredit * levelPercent[size_t(level)] / 10000);
}

Prize MGLocalServer::_CountLineInfo(int32_t lineBet, const Face& face, std::vector<ST_WinLine>& left,
                                    std::vector<ST_WinLine>& right, int32_t& lineWin) {
  left.clear(), right.clear();
  if (face.size() != slot::kCells) throw eng::Error("_CountLineInfo len != 15");
  int jackpot = 0;
  for (int entry = 0; entry < kEntries; ++entry) {
    const uint8_t symbol = face[size_t(cellOf(entry, 0))];
    ST_WinLine line{.m_index = entry % kLines};
    for (int i = 0; i < slot::kReels && face[size_t(cellOf(entry, i))] == symbol; ++i)
      line.m_slotIds.push_back(placeOnWire(cellOf(entry, i)));
    const size_t length = line.m_slotIds.size();
    const bool isFull = length == slot::kReels;
    if (length < 3 || (isFull && entry >= kLines)) continue;  // a full line is paid once, from the left
    if (isFull && symbol >= SYMBOL_GIRL) jackpot = symbol;
    if (symbol >= SYMBOL_BONUS_GAME) continue;
    line.m_odds = kMainOdds[symbol][length - 3];
    lineWin += lineBet * line.m_odds;
    (entry < kLines ? left : right).push_back(std::move(line));
  }
  if (jackpot != 0) return Prize(PRIZE_PJP + jackpot - SYMBOL_GIRL);
  if (std::ranges::count(face, SYMBOL_BONUS_GAME) >= 3) return PRIZE_BONUS1;
  if (IsHitPairPattern(SYMBOL_GIRL, SYMBOL_FENNOW, face) >= 0) return PRIZE_FREE;
  if (IsHitPairPattern(SYMBOL_TIGER, SYMBOL_FENNOW, face) >= 0) return PRIZE_FEATURE1;
  if (IsHitPairPattern(SYMBOL_MONKEY, SYMBOL_FENNOW, face) >= 0) return PRIZE_FEATURE2;
  return lineWin > 0 ? PRIZE_LINE_WIN : PRIZE_NONE;
}

void MGLocalServer::_OnMainSpinReq(const Cmd_MainSpinReq& request) {
  if (!isIn(RECOVER_STATE_MAIN, "state error:")) return;
  const int32_t bet = request.m_totalBet;
  m_iLocalMoney -= bet;
  for (int i = 0; const float share : {0.1f, 0.3f, 0.5f}) m_jpBuf[i++] += double(float(bet) * share);

  Cmd_MainSpinAck ack{.m_jpMoneyCent = _GetCurJpMoneyCent(), .m_resultSymbols = presetFace(m_cheatKey)};
  if (ack.m_resultSymbols.empty()) ack.m_resultSymbols = drawnFace(eng::Random::global().range(1, 4), 3);
  m_lineBet = request.m_lines > 0 ? bet / request.m_lines : 0;
  ack.m_result =
      _CountLineInfo(m_lineBet, faceOf(ack.m_resultSymbols), ack.m_winLineLeft, ack.m_winLineRight, ack.m_win);
  switch (ack.m_result) {
    case PRIZE_BONUS1:
      if (m_cheatKey == CHEAT_BONUS3) ack.m_result = PRIZE_BONUS3;
      if (m_cheatKey == CHEAT_BONUS2) {
        ack.m_result = PRIZE_BONUS2;
        ack.m_bonusGameTimes = uint32_t(m_bonus2Times = BONUS2_MAX_PLAY_TURNS);
      }
      m_state = PlayState(ack.m_result);
      break;
    case PRIZE_FEATURE1:
      ack.m_win += m_lineBet * kFeature1Odds;
      break;
    case PRIZE_FEATURE2:
      ack.m_win += m_lineBet * kFeature2Odds;
      break;
    case PRIZE_FREE:
      m_state = RECOVER_STATE_FREE;
      ack.m_freeGameTimes = uint32_t(m_freeGameTimes = kFreeGameSpinTimes);
      break;
    case PRIZE_PJP:
    case PRIZE_JP1:
    case PRIZE_JP2: {
      const int k = ack.m_result - PRIZE_PJP;
      ack.m_jpWinCent = ack.m_win = _GetCurWinJPCredit(bet, kJpBetLevel[k], kJpBetPercent[k], int64_t(m_jpBuf[k]));
      break;
    }
  }
  m_cheatKey = CHEAT_NONE;
  m_totalWin = ack.m_win;
  reply(FNW_G2U_MAIN_SPIN_ACK, ack);
}

void MGLocalServer::_OnMainSettleReq() {
  if (!isIn(RECOVER_STATE_MAIN)) return;
  m_iLocalMoney += std::exchange(m_totalWin, 0);
  m_bonus3TurnIndex = 0;
  reply(FNW_G2U_MAIN_SETTLE_ACK, Cmd_MainSettleAck{});
}

void MGLocalServer::_OnFreeGameSpinReq() {
  if (!isIn(RECOVER_STATE_FREE)) return;
  const bool addsSpins = std::exchange(m_cheatKey, CHEAT_NONE) == CHEAT_FREE_HIT_FREE;
  Cmd_FreeSpinAck ack{.m_resultSymbols = addsSpins ? presetFace(CHEAT_FREE) : drawnFace(SYMBOL_FENNOW, 8)};
  const Prize prize =
      _CountLineInfo(m_lineBet, faceOf(ack.m_resultSymbols), ack.m_winLineLeft, ack.m_winLineRight, m_totalWin);
  ack.m_result = prize == PRIZE_FREE ? FREE_PRIZE_FREE : int32_t(prize);
  if (ack.m_result == FREE_PRIZE_FREE) ack.m_freePlusTimes = kFreeGameSpinTimes;
  m_freeGameTimes += int32_t(ack.m_freePlusTimes) - 1;
  ack.m_freeGameRemainedTimes = uint32_t(m_freeGameTimes);
  ack.m_win = m_totalWin;
  if (m_freeGameTimes < 1) m_state = RECOVER_STATE_MAIN;
  reply(FNW_G2U_FREEGAME_SPIN_ACK, ack);
}

// --- balloons: each gift but the last in turn, then an empty one

void MGLocalServer::_OnBonus1SpinReq() {
  if (!isIn(RECOVER_STATE_BONUS1, "bonus1 spin req state error, state:")) return;
  const size_t shot = m_bonus1Shots++ % kGifts;
  const bool isEmpty = shot == BONUS_1_FLOWER;
  if (isEmpty)
    m_state = RECOVER_STATE_MAIN;
  else
    m_totalWin += m_lineBet * kBonus1Odds[shot] * kLines;
  reply(FNW_G2U_BONUS_SHOOTING_ACK,
        Cmd_Bonus1SpinAck{.m_type = isEmpty ? 0 : uint32_t(shot), .m_win = m_totalWin, .m_beStop = isEmpty});
}

// --- the secret

void MGLocalServer::_OnBonus2StartReq() {
  if (!isIn(RECOVER_STATE_BONUS2, "bonus2 start req state error, state:")) return;
  m_bonus2CurSymbolWin = 0;
  m_bonus2Times = BONUS2_MAX_PLAY_TURNS;
  reply(FNW_G2U_BONUS_THE_SECRET_START_ACK, 0);
}

void MGLocalServer::_OnBonus2RetryReq() {
  static constexpr Secret kScript[] = {BONUS_2_SNAKE, BONUS_2_TIGER, BONUS_2_FENNOW};
  if (!isIn(RECOVER_STATE_BONUS2, "bonus2 retry req state error, state:")) return;
  if (m_bonus2Times <= 0) return eng::log::write(eng::log::Warning, "bonus2 retry time error");
  const Secret secret = kScript[m_bonus2Reveals++ % std::size(kScript)];
  const bool isLast = --m_bonus2Times == 0;
  m_bonus2CurSymbolWin = m_totalWin + m_lineBet * kBonus2Odds[size_t(secret)] * kLines;
  reply(FNW_G2U_BONUS_THE_SECRET_RETRY_ACK,
        Cmd_Bonus2SpinAck{.m_win = m_bonus2CurSymbolWin, .m_type = secret, .m_beStop = isLast});
  if (!isLast) return;
  m_state = RECOVER_STATE_MAIN;
  m_totalWin = m_bonus2CurSymbolWin;
}

void MGLocalServer::_OnBonus2TakeReq() {
  if (!isIn(RECOVER_STATE_BONUS2, "bonus2 take req state error, state:")) return;
  m_state = RECOVER_STATE_MAIN;
  m_totalWin = m_bonus2CurSymbolWin;
  reply(FNW_G2U_BONUS_THE_SECRET_TAKE_ACK);
}

// --- darts: all of them hit

void MGLocalServer::_OnBonus3StarReq() {
  if (!isIn(RECOVER_STATE_BONUS3, "bonus3 start req state error, state:")) return;
  m_bonus3TurnIndex = 0;
  reply(FNW_G2U_BONUS_DART_START_ACK, 0);
}

void MGLocalServer::_OnBonus3SpinReq(const Cmd_Bonus3DartReq&) {
  if (!isIn(RECOVER_STATE_BONUS3, "bonus3 spin req state error, state:")) return;
  m_totalWin += m_lineBet * kBonus3Odds[size_t(kDartLevels - 1 - m_bonus3TurnIndex)] * kLines;
  const bool isLast = ++m_bonus3TurnIndex == kDartLevels;
  if (isLast) m_state = RECOVER_STATE_MAIN;
  reply(FNW_G2U_BONUS_DARTING_ACK, Cmd_Bonus3DartAck{.m_result = 1, .m_win = m_totalWin, .m_beStop = isLast});
}

}  // namespace FennowPlus
