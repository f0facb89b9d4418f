#include "operator.h"

#include <cstdio>
#include <cstdlib>
#include <map>
#include <regex>

#include "purse.h"

// The ways:
//   ratio      a credit is worth 10 cents wherever it was worth one
//   gate       who plays holds 1,000 credits at least; the four lowest bets are not offered
//   poor       nobody holds enough to play: 1,000,000 credits
//   one, ten   so many bets are offered
//   jackpot0, jackpot9, jackpot11, jackpot12   the shared jackpot's mode
//   newcomer   no last face for who has never spun
//   bare       no jackpots' levels and values, no histories and no rankings at the join
//   nameless, longname   the player's nickname
//   count5     commands are counted to 4 in place of 9,999
//   round0, roundend     the rounds of a table begin at 0, or end at the highest number
//   flags      what a room offers or not is the other way round: extra bets, a choice of tables, the odds table
//   twice      what the servers tell by themselves comes twice
//   show       prints every field that is sent
namespace backend {
namespace {

bool has(const std::string& path, const char* pattern) {
  static std::map<const char*, std::regex> made;
  const auto found = made.try_emplace(pattern, pattern, std::regex::icase).first;
  return std::regex_search(path, found->second);
}

constexpr const char* bets = "LineBet(Level|Range)?$|BetLevel(List)?$|BetScoreLv$|BetTable$|BetRatio$|vecExtraBet$";
constexpr const char* otherBets = "BaseBet|jp|vec_iBetLevel";  // the last: chips
constexpr const char* faces = "Face2?$|FaceData$|Matri?x$|LastMainSymbols$|reelResult$";
constexpr const char* extras =
    "pjp|jp[123]|JPLevel|JPValue|JPBroadcast|JPBoard|His|Rank|TopWinner|HotBall|ColdBall|LastDice";

constexpr const char* flags = "EnableExtraBet$|RoomMatch$|OddsIndex$|RoomMode$|HallMode$|chanceLinerKind$";

bool isBets(const std::string& path, size_t count) { return count > 4 && has(path, bets) && !has(path, otherBets); }

}  // namespace

bool isOperator(std::string_view way) {
  static const std::string ways = std::string(",") + (std::getenv("OPERATOR") ? std::getenv("OPERATOR") : "") + ",";
  return way.empty() ? ways.size() > 2 : ways.find("," + std::string(way) + ",") != ways.npos;
}

void bend(Limits& limits) {
  if (isOperator("ratio") && limits.ratio == 1) limits.ratio = 10;
  if (isOperator("gate") && limits.minGate == 0) limits.minGate = 1000;
  if (isOperator("poor")) limits.minGate = 1000000;
}

std::string nicknameOf(std::string_view account) {
  if (isOperator("nameless")) return "";
  if (isOperator("longname")) return "สมชายใจดีมีโชคลาภวาสนาเงินทองไหลมา";
  return std::string(account);
}

void Bender::numbers(const std::string& path, std::vector<int64_t>& list) {
  if (isOperator("show")) {
    std::string text;
    for (size_t i = 0; i < list.size() && i < 20; ++i) text += " " + std::to_string(list[i]);
    std::fprintf(stderr, "SHOW %s [%zu]%s\n", path.c_str(), list.size(), text.c_str());
  }
  if ((isOperator("gate") || isOperator("one") || isOperator("ten")) && isBets(path, list.size())) {
    if (isOperator("gate")) list.erase(list.begin(), list.begin() + 4);
    if (isOperator("one")) list = {list[4]};
    if (isOperator("ten") && list.size() > 10) list.resize(10);
  }
  if (isOperator("newcomer") && isNewcomer && has(path, faces)) list.clear();
  if (isOperator("bare") && isNewcomer && has(path, extras)) list.clear();
}

size_t Bender::records(const std::string& path, size_t count) {
  if (isOperator("show")) std::fprintf(stderr, "SHOW %s {%zu}\n", path.c_str(), count);
  if (isOperator("newcomer") && isNewcomer && has(path, faces)) return 0;
  if (isOperator("bare") && isNewcomer && has(path, extras)) return 0;
  return count;
}

int64_t Bender::number(const std::string& path, int64_t number) {
  if (isOperator("show")) std::fprintf(stderr, "SHOW %s = %lld\n", path.c_str(), (long long)number);
  if (isOperator("gate") && has(path, "MinLineBet$")) return number * 5;
  if (isOperator("poor") && has(path, "Min(Gate|Balance|Credit)$")) return 1000000;
  if (isOperator("one") && has(path, "(Min|Max)LineBet$")) return 5;
  if (isOperator("flags") && number >= 0 && number <= 1 && has(path, flags)) return 1 - number;
  static int64_t before = 0;  // the first count stands in front of the period
  const bool isPeriod = number == 10000 && (has(path, "Reset") || (path == "/" && before <= 1));
  before = number;
  if (isOperator("count5") && isPeriod) return 5;
  return number;
}

}  // namespace backend
