/*
 * Sends the leaderboard commands and turns their replies into plain structs. The commands go
 * through request(), which adds the common fields and splits the replies: code 0 reaches the
 * reader that the sender passed in, while any other code goes to OnErrorCB and the reader is not
 * called. The readers build boards and rankings with the two parse functions and hand them to the
 * caller's callback.
 */
#include "lobby/features/leaderboard/leaderboard_system.h"

#include "app/text/localization_system.h"

#include <algorithm>

using Vyrn::Asked;

// Tries each group with each total until the joined name fits: FishTotalWin gives FISH and Total
// Win. Anything else gives none, and a board with such a title is dropped.
std::optional<std::pair<std::string, std::string>> LeaderboardSystem::titleOf(const Json& titleId) {
  for (const auto& [group, shown] : {std::pair{"All", "ALL GAME"},
                                     {"Slot", "SLOT"},
                                     {"Fish", "FISH"},
                                     {"Casino", "CASINO"},
                                     {"Arcade", "ARCADE"},
                                     {"Specify", "SPECIFY"}}) {
    for (const std::string total : {"Bet", "Win"}) {
      if (titleId.text() == group + ("Total" + total)) return std::pair{shown, "Total " + total};
    }
  }
  return std::nullopt;
}

std::string LeaderboardSystem::wordsOf(const std::string& title) {
  // ALL GAME is looked up as id_Leaderboard_ALLGAME; a title without a key is shown as it is.
  const std::string key = "id_Leaderboard_" + text::replaced(title, " ", "");
  return LocalizationSystem::HasKey(key) ? LocalizationSystem::GetLocalizedValue(key) : title;
}

static std::string vipRange(const Json& range, const std::string& kind, bool namesOneLevel) {
  if (range.count() < 2) return "";
  const int64_t low = range.at(0).whole(), high = range.at(1).whole();
  // A range of 2 and 6 gives VIP2~VIP6, and -1 twice means everybody. Another single level is
  // written with its number for VIP, but as the bare kind for Royal VIP.
  if (low != high) return text::format("{0}{1}~{0}{2}", {kind, low, high});
  if (low == -1) return text::format(LocalizationSystem::GetLocalizedValue("id_Leaderboard_AllVip"), {kind});
  return namesOneLevel ? kind + std::to_string(low) : kind;
}

// Fills the board in stages, as descriptors differ in length. Without Catalog it ends after names,
// times and games, without RoundId after the VIP ranges, and the fields not reached keep defaults
// such as -1.
std::optional<Leaderboard_InfoData> Leaderboard_InfoData::parse(const Json& told) {
  const auto title = LeaderboardSystem::titleOf(told["TitleId"]);
  if (!title) return std::nullopt;
  Leaderboard_InfoData board{told["ScheduleId"].text(), title->first, title->second, told["StartTime"].whole(),
                             told["EndTime"].whole()};
  for (const Json& allowed : itemsOf(told["Game"]["Allow"])) {
    // One flag tells for the entire list whether it holds types or ids, so at most one of the two
    // vectors is filled.
    if (told["Game"]["GameType"].truth())
      board.AllowGameTypeList.push_back(allowed.text());
    else
      board.AllowGameIdList.push_back(int32_t(allowed.whole()));
  }
  if (!told.has("Catalog")) return board;
  board.sVIPRange = vipRange(told["Vip"]["Vip"], "VIP", true);
  board.sRoyalVIPRange = vipRange(told["Vip"]["RoyalVip"], "Royal VIP", false);
  if (told["RoundId"].text().empty()) return board;
  board.sRoundIdList = {{told["RoundId"].text(), ""}};
  board.iResetWeek = told["Period"]["Wday"].text();
  board.iTopCount = int32_t(told["Top"].whole());
  board.iRewardCount = int32_t(told["RewardCount"].whole());
  return board;
}

bool Leaderboard_InfoData::counts(const GameIconData& game) const {
  // The lists call the Fishing type Fish, while the other types are compared by their enum names.
  // A board with both lists empty counts every game.
  const std::string_view group = game.GetGameType() == GameType::Fishing ? "Fish" : enumName(game.GetGameType());
  return (AllowGameIdList.empty() && AllowGameTypeList.empty()) ||
         std::ranges::count(AllowGameIdList, game.GetGameID()) > 0 || std::ranges::count(AllowGameTypeList, group) > 0;
}

static void readPrize(const Json& prizes, Leaderboard_MainData& row) {
  for (const Json& prize : itemsOf(prizes)) {
    if (prize["Item"].text() == "Coin") row.m_iReward = prize["Amount"].whole();
  }
}

static Leaderboard_MainData rankingRow(const Json& told, int64_t rank) {
  Leaderboard_MainData row;
  row.m_iRanking = int32_t(rank);
  row.m_iAmount = told["Score"].whole();
  row.isRoyal = told["Vip"]["VipType"].text() == "Royal";
  if (told["Vip"]["VipType"].text() == "Normal") row.vip = int32_t(told["Vip"]["VipLevel"].whole());
  readPrize(told["Odds"], row);
  return row;
}

Leaderboard_Ranking Leaderboard_Ranking::parse(const Json& reply, const std::string& ownId) {
  Leaderboard_Ranking ranking;
  // A SelfRank sets the player's row with the rank that the platform gives, which may lie beyond
  // the rows listed. Without it the first listed row with the player's id is used.
  bool isFound = reply.has("SelfRank");
  if (isFound) ranking.own = rankingRow(reply["SelfRank"], reply["SelfRank"]["Rank"].whole());
  for (const Json& told : itemsOf(reply["Rank"])) {
    Leaderboard_MainData row = rankingRow(told, std::ssize(ranking.rows) + 1);
    // The exchange runs only when the id fits and lets just the first match through. The copy is
    // made before id and name are filled in, so own has neither.
    if (told["vyrn_id"].text() == ownId && !std::exchange(isFound, true)) ranking.own = row;
    row.m_strVyrnId = told["vyrn_id"].text();
    row.m_strPlayerName = told["NickName"].text();
    ranking.rows.push_back(row);
  }
  for (const Json& band : itemsOf(reply["Odds"])) {
    // A band counts places from 0 and leaves out its end, so 3 and 10 mean ranks 4 to 10. It is
    // cut to the listed rows: with 6 of them, ranks 4 to 6 get the prize, and own gets it only if
    // its rank is among those.
    const int64_t end = std::min<int64_t>(band["RankRange"].at(1).whole(), std::ssize(ranking.rows));
    for (int64_t i = std::max<int64_t>(band["RankRange"].at(0).whole(), 0); i < end; ++i) {
      readPrize(band["Data"], ranking.rows[size_t(i)]);
      if (ranking.own.m_iRanking == i + 1) readPrize(band["Data"], ranking.own);
    }
  }
  if (reply.has("Info")) ranking.board = Leaderboard_InfoData::parse(reply["Info"]);
  return ranking;
}

const Leaderboard_MainData* Leaderboard_Ranking::closest(int32_t rewardCount) const {
  // The place above the player, but no lower than the last that wins or is listed: from rank 30
  // with 10 winners and 20 rows it is 10. Rank 1 and the unranked -1 give a number below 1 and so
  // nobody. The pointer leads into rows and holds while they live unchanged.
  const int32_t place = std::min({own.m_iRanking - 1, rewardCount, int32_t(rows.size())});
  return place >= 1 ? &rows[size_t(place) - 1] : nullptr;
}

// --- the commands

LeaderboardSystem::LeaderboardSystem(Ref<Vyrn::VyrnClient> client)
    : RewardSystem(client, "LeaderBoard",
                   {"GET_REWARD", "TAKE_REWARD", "LeaderBoardReward", "CreateTs", RewardRecord::None}) {}

Asked LeaderboardSystem::request(const std::string& cmdName, Json data, Read good) {
  if (cmdName != "GET_INFO") data.set("vyrn_id", vyrnId());
  if (cmdName == "TAKE_REWARD") data.set("Kind", "LeaderBoardReward");
  const auto read = [this, good](const Json& reply) {
    const auto code = int32_t(reply["Code"].whole());
    if (code == 0) return good ? good(reply) : void();
    const std::string message = text::format("Leaderboard: ({0})", {code});
    DDBug(message);
    OnErrorCB(message, code);
  };
  return ask(cmdName, data, cmdName != "TAKE_REWARD", {this, read});
}

void LeaderboardSystem::SendGetInfo(Callback<void(int64_t, int64_t)> take) {
  request("GET_INFO", Json::object(), [take](const Json& reply) {
    DDBug(Vyrn::logText(reply));
    take(reply["InfoInterval"].whole(), reply["RewardInterval"].whole());
  });
}

Asked LeaderboardSystem::sendGetRankCount(CatalogType catalog, Callback<void(int32_t)> take) {
  return request("GET_RANK_INFO", Json::object().set("Catalog", enumName(catalog)).set("Mode", "Brief"),
                 [take](const Json& reply) {
    if (take) take(int32_t(reply["InfoCount"].whole()));
  });
}

Asked LeaderboardSystem::SendGetRankInfo(CatalogType catalog, Callback<void(const Boards&)> take) {
  constexpr int32_t kPastBoards = 5;
  const Read read = [take](const Json& reply) {
    Boards boards;
    for (const Json& descriptor : itemsOf(reply["Info"])) {
      // Boards with an unknown title are left out, so the result can be shorter than what was
      // sent.
      if (const auto board = Leaderboard_InfoData::parse(descriptor)) boards.push_back(*board);
    }
    if (take) take(boards);
  };
  if (catalog == History) return request("GET_HISTORY_INFO", Json::object().set("Length", kPastBoards), read);
  return request("GET_RANK_INFO", Json::object().set("Catalog", enumName(catalog)).set("Mode", "Detail"), read);
}

Asked LeaderboardSystem::SendGetHistoryList(const std::string& scheduleId, Callback<void(const Rounds&)> take) {
  Json data = Json::object();
  if (!scheduleId.empty()) data.set("ScheduleId", scheduleId);
  return request("GET_HISTORY_LIST", data, [take](const Json& reply) {
    Rounds rounds;
    for (const Json& list : itemsOf(reply)) {
      if (list.kind() == Json::List) rounds.clear();  // of several lists the last one stays
      for (const Json& named : itemsOf(list)) {
        // The keys of an entry are round ids and its values their names: key r7 with value May
        // becomes round r7 called May.
        for (int i = 0; i < named.count(); ++i) rounds.push_back({std::string(named.key(i)), named.at(i).text()});
      }
    }
    if (take) take(rounds);
  });
}

Asked LeaderboardSystem::SendGetRank(CatalogType catalog, const std::string& roundId,
                                     Callback<void(const Leaderboard_Ranking&)> take) {
  Json data = Json::object().set("RoundId", roundId);
  // The terms of these boards came with their list already; for a past one they come with the
  // ranking.
  if (catalog != History) data.set("Info", false);
  return request(catalog == History ? "GET_HISTORY" : "GET_RANK", data, [take, id = vyrnId()](const Json& reply) {
    if (take) take(Leaderboard_Ranking::parse(reply, id));
  });
}
