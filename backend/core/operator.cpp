#include "operator.h"

#include <cstdlib>
#include <map>
#include <regex>
#include <set>

#include "game.h"

// The ways:
//   ratio      a credit is worth 10 cents wherever it was worth one
//   gate       who plays holds 1,000 credits at least; the four lowest bets are not offered
//   newcomer   no last face for who has never spun; at his second visit a half
//   bare       no jackpots' levels and values, no histories and no rankings at the join
//   nameless, longname   the player's nickname
//   count5     commands are counted to 4 in place of 9,999
//   rounds     the numbers of a table's rounds reach the highest one, and begin again at 0
//   flags      what a room offers or not is the other way round: extra bets, a choice of tables, the odds table
//   twice      what the servers tell by themselves comes twice
//   hold       a player whose connection is lost stays logged in for a minute, and a second login is refused until then
// The shared jackpot's mode is a setting of the house: "set JackpotMode 12".
namespace backend {
namespace {

bool has(const std::string& path, const char* pattern) {
  static std::map<const char*, std::regex> made;
  const auto found = made.try_emplace(pattern, pattern, std::regex::icase).first;
  return std::regex_search(path, found->second);
}

constexpr const char* bets = "LineBet(Level|Range)?$|BetLevel(List)?$|BetScoreLv$|BetTable$|BetRatio$|vecExtraBet$";
constexpr const char* otherBets = "BaseBet|jp|vec_iBetLevel";  // the last: chips
constexpr const char* faces = "Face2?$|FaceData$|Matr?i?x(_Af)?$|LastMainSymbols$|reelResult$";
constexpr const char* extras =
    "pjp|jp[123]|JPLevel|JPValue|JPBroadcast|JPBoard|His|Rank|TopWinner|HotBall|ColdBall|LastDice";

constexpr const char* flags = "EnableExtraBet$|RoomMatch$|OddsIndex$|RoomMode$|HallMode$|chanceLinerKind$";

// The lowest four can go, and the player still has a choice.
bool isBets(const std::string& path, size_t count) { return count > 5 && has(path, bets) && !has(path, otherBets); }

}  // namespace

bool isOperator(std::string_view way) {
  static const std::string ways = std::string(",") + (std::getenv("OPERATOR") ? std::getenv("OPERATOR") : "") + ",";
  return way.empty() ? ways.size() > 2 : ways.find("," + std::string(way) + ",") != ways.npos;
}

void bendLimits() {
  for (Game& game : games())
    for (Theme& theme : game.themes) {
      if (game.isOfPlatform) continue;
      Limits& limits = theme.limits;
      if (isOperator("ratio") && limits.ratio == 1) limits.ratio = 10;
      if (isOperator("gate") && limits.minGate == 0) limits.minGate = 1000;
    }
}

std::string nicknameOf(std::string_view account) {
  if (isOperator("nameless")) return "";
  if (isOperator("longname")) return "สมชายใจดีมีโชคลาภวาสนาเงินทองไหลมา";
  return std::string(account);
}

void Bender::numbers(const std::string& path, std::vector<int64_t>& list) {
  if (isOperator("gate") && isBets(path, list.size())) list.erase(list.begin(), list.begin() + 4);
  list.resize(records(path, list.size()));
}

size_t Bender::records(const std::string& path, size_t count) {
  if (!isNewcomer || count == 0) return count;
  if (isOperator("bare") && has(path, extras)) return 0;
  if (!isOperator("newcomer") || !has(path, faces)) return count;
  static std::set<std::string> visited;
  return visited.insert(path).second ? 0 : count / 2;
}

int64_t Bender::number(const std::string& path, int64_t number) {
  if (isOperator("gate") && has(path, "MinLineBet$")) return number * 5;
  return isOperator("flags") && number >= 0 && number <= 1 && has(path, flags) ? 1 - number : number;
}

}  // namespace backend
