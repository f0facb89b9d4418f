#include "lobby/news/play_statistics.h"

#include <algorithm>
#include <limits>
#include <optional>

#include "app/main/game_app.h"
#include "net/records/protocol.h"
#include "session/core/credit.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(StatisticsManager)

using Va2::Common::Command;
using Va2::Common::StringType;

namespace {

constexpr int64_t kFishRests = 10'000, kSlotRests = 20'000, kLongest = 180'000;  // ms

struct BetWinKey {
  Va2::USER_CUSTOM_LOG_ID kind;
  int32_t gameID, themeID, betType;
  bool isQuick;  // automatic shots, or turbo spins
  std::string sceneID{};
  int32_t turretID = 0;
  bool operator==(const BetWinKey&) const = default;
};

struct BetWinRow {
  BetWinKey key;
  int64_t startTime = 0, endTime = 0;
  int64_t betTimes = 0, totalBet = 0, totalWin = 0;
  int64_t startBalance = 0, endBalance = 0;
};

std::vector<BetWinRow> s_betWinRows;  // oldest first
int32_t s_joinedGameID = 0, s_joinedThemeID = 0;

// What the player would own if the slot that he plays had paid nothing: whatever he has beyond that, it has paid. It
// begins as he joins, for a round that was resumed wins before he bets, and ends with the visit. A lost line doesn't
// end that: what he was paid meanwhile is a win.
struct Winless {
  int64_t money;  // without what came from elsewhere
  int32_t level = 0;
  bool isTurbo = false;
  bool isSettled = false;  // no round runs; at a game that is no slot it never comes to that
};
std::optional<Winless> s_winless;

int64_t earned() {
  const Va2::User::Credit& credit = GameApp::user()->credit();
  return credit.now() - credit.added;
}

void countWins() {
  if (!s_winless || !s_winless->isSettled || !GameApp::user()) return;
  const int64_t won = earned() - s_winless->money;
  if (won <= 0) return;
  s_winless->money += won;
  SlotBetWinStatistics::AddSlotBetWin(0, 0, s_winless->level, 0, int32_t(std::min<int64_t>(won, INT32_MAX)),
                                      s_winless->isTurbo);
}

void setJoinedGame(int32_t gameID, int32_t themeID) {
  countWins();
  if (gameID <= 0) return;  // what was played is sent after leaving, too
  s_joinedGameID = gameID;
  s_joinedThemeID = themeID;
  // A platform's slot is opened anew when an answer was lost, and what that has moved comes as money from elsewhere.
  const bool isOfPlatform = themeID == 0;
  if ((!s_winless || isOfPlatform) && GameApp::user()) s_winless = {.money = earned()};
}

BetWinRow& addBetWin(BetWinKey key, int32_t bet, int32_t win, int64_t balance = 0) {
  if (key.gameID == 0) {
    key.gameID = s_joinedGameID;
    key.themeID = s_joinedThemeID;
  }
  const int64_t now = Clock::unixMs();
  auto row = std::find_if(s_betWinRows.begin(), s_betWinRows.end(), [&](const BetWinRow& r) { return r.key == key; });
  if (row == s_betWinRows.end())
    row = s_betWinRows.insert(row, {.key = std::move(key), .startTime = now, .startBalance = balance});
  row->endTime = now;
  row->betTimes += (bet > 0) - (bet < 0);
  row->totalBet += bet;
  row->totalWin += win;
  return *row;
}

std::string asLocalTime(int64_t unixMs) {
  const Date d = Clock::local(unixMs);
  return text::format("{0:D4}-{1:D2}-{2:D2} {3:D2}:{4:D2}:{5:D2}",
                      {d.year, d.month, d.day, d.hour, d.minute, d.second});
}

Command commandOf(const BetWinRow& row) {
  const BetWinKey& key = row.key;
  Command log(key.kind);
  const auto write = [&](int64_t v) {  // large sums stay large: they never turn negative
    log.WriteInt32(
        int32_t(std::clamp<int64_t>(v, std::numeric_limits<int32_t>::min(), std::numeric_limits<int32_t>::max())));
  };
  for (const int64_t v :
       {int64_t(key.gameID), int64_t(key.themeID), int64_t(key.betType), row.betTimes, row.totalBet, row.totalWin})
    write(v);
  if (key.kind == Va2::USER_CUSTOM_LOG_ID::LOG_ID_FISH_BET_WIN_STATISTICS) {
    log.WriteString(key.sceneID, StringType::NARROW);
    write(key.turretID);
    write(key.isQuick);
  } else {
    write(key.isQuick);
    write(row.startBalance);
    write(row.endBalance);
  }
  log.WriteString(asLocalTime(row.startTime), StringType::NARROW);
  log.WriteString(asLocalTime(row.endTime), StringType::NARROW);
  return log;
}

}  // namespace

void FishBetWinStatistics::AddFishBetWin(int32_t iGameID, int32_t iThemeID, int32_t iBetType, int32_t iBet,
                                         int32_t iWin, const std::string& sSceneID, int32_t iTurretID, bool bAutoPlay) {
  addBetWin({Va2::USER_CUSTOM_LOG_ID::LOG_ID_FISH_BET_WIN_STATISTICS, iGameID, iThemeID, iBetType, bAutoPlay, sSceneID,
             iTurretID},
            iBet, iWin);
}

void SlotBetWinStatistics::AddSlotBetWin(int32_t iGameID, int32_t iThemeID, int32_t iBetType, int32_t iBet,
                                         int32_t iWin, bool bSpeedUp, int32_t iStartBalance, int32_t iEndBalance) {
  int64_t start = iStartBalance, end = iEndBalance;
  if (start == -1 || end == -1) {
    const auto* user = GameApp::user();
    const int64_t credits = user ? user->money() : 0;
    if (iBet > 0) {
      start = std::max<int64_t>(credits, iBet);
      end = start - iBet;
    } else if (iWin > 0) {
      end = std::max<int64_t>(credits, iWin);
      start = end - iWin;
    } else if (iBet < 0) {
      start = end = credits;
    }
  }
  addBetWin({Va2::USER_CUSTOM_LOG_ID::LOG_ID_SLOT_BET_WIN_STATISTICS, iGameID, iThemeID, iBetType, bSpeedUp}, iBet,
            iWin, start)
      .endBalance = end;
}

void SlotBetWinStatistics::bet(int32_t level, int32_t total, bool isTurbo) {
  countWins();  // told late, and on the level of their spin
  if (s_winless) s_winless = {s_winless->money - total, level, isTurbo};
  AddSlotBetWin(0, 0, level, total, 0, isTurbo);
}

void SlotBetWinStatistics::refused(int32_t level, int32_t total, bool isTurbo) {
  countApart(total);
  AddSlotBetWin(0, 0, level, -total, 0, isTurbo);
}

void SlotBetWinStatistics::settled(int32_t level, bool isTurbo) {
  if (!s_winless) return;
  s_winless = {s_winless->money, level, isTurbo, true};
  countWins();
}

void SlotBetWinStatistics::countApart(int64_t paid) {
  if (s_winless) s_winless->money += paid;
}

void StatisticsManager::onCreate() {
  ClientNetwork::joinedGame.add(&setJoinedGame);
  invoke({this, &StatisticsManager::scan}, 1, 1);
}

void StatisticsManager::onDestroy() { ClientNetwork::joinedGame.remove(&setJoinedGame); }

void StatisticsManager::onUpdate() {
  if (!GameApp::isInGame()) s_winless.reset();
}

void StatisticsManager::scan() {
  countWins();  // the server may tell of them late
  const int64_t now = Clock::unixMs();
  for (size_t i = 0; i < s_betWinRows.size();) {
    const BetWinRow row = s_betWinRows[i];
    const bool isFish = row.key.kind == Va2::USER_CUSTOM_LOG_ID::LOG_ID_FISH_BET_WIN_STATISTICS;
    const int64_t rests = now - row.endTime;  // below 0: the clock was set back
    if (rests >= 0 && rests < (isFish ? kFishRests : kSlotRests) && row.endTime - row.startTime < kLongest) {
      ++i;
      continue;
    }
    s_betWinRows.erase(s_betWinRows.begin() + long(i));
    if (auto* user = GameApp::user())  // without a session it is lost
      user->SendCommandToBase(Command(Va2::UserToBaseCommandType::USER_CUSTOM_LOG, commandOf(row)));
  }
}
