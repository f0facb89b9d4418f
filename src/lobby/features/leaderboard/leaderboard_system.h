#pragma once

#include "entry/catalogue/game_icon_data.h"
#include "lobby/features/rewards.h"

struct Leaderboard_RoundInfo {
  std::string sRoundId, sRoundName;
};

// One competition. Of a past one the list tells only name and times; the rest comes with a round's ranking.
struct Leaderboard_InfoData {
  static std::optional<Leaderboard_InfoData> parse(const Json& descriptor);  // none: its title is unknown
  bool counts(const GameIconData&) const;

  std::string sRankId, sTitleId, sCompetitionType;  // "SLOT", "Total Bet": in English, see wordsOf
  int64_t dStartTime = 0, dEndTime = 0;
  std::string sVIPRange{}, sRoyalVIPRange{}, iResetWeek = "-1";
  std::vector<Leaderboard_RoundInfo> sRoundIdList{};
  std::vector<int32_t> AllowGameIdList{};
  std::vector<std::string> AllowGameTypeList{};
  int32_t iTopCount = -1, iRewardCount = -1;  // places that are listed, and that win
};

struct Leaderboard_MainData {
  int32_t m_iRanking = -1;
  std::string m_strVyrnId, m_strPlayerName;
  std::optional<int32_t> vip;
  bool isRoyal = false;
  int64_t m_iAmount = 0, m_iReward = 0;
};

struct Leaderboard_Ranking {
  static Leaderboard_Ranking parse(const Json& reply, const std::string& ownId);
  const Leaderboard_MainData* closest(int32_t rewardCount) const;  // whom the player has to pass next, if anybody

  Leaderboard_MainData own;
  std::vector<Leaderboard_MainData> rows;
  std::optional<Leaderboard_InfoData> board;
};

// The platform's module "LeaderBoard". Who asks names what takes the answer; a refusal goes to OnErrorCB instead.
class LeaderboardSystem : public RewardSystem {
 public:
  ENUM(CatalogType, int32_t, Routine, Activity, History, Reward)
  using Boards = std::vector<Leaderboard_InfoData>;
  using Rounds = std::vector<Leaderboard_RoundInfo>;
  static constexpr int32_t kNotOpen = -10;
  static std::optional<std::pair<std::string, std::string>> titleOf(const Json& titleId);  // games, competition
  static std::string wordsOf(const std::string& title);                                    // in the player's language
  explicit LeaderboardSystem(Ref<Vyrn::VyrnClient>);

  void SendGetInfo(Callback<void(int64_t infoInterval, int64_t rewardInterval)>);
  Vyrn::Asked sendGetRankCount(CatalogType, Callback<void(int32_t)>);
  Vyrn::Asked SendGetRankInfo(CatalogType, Callback<void(const Boards&)>);
  Vyrn::Asked SendGetHistoryList(const std::string& scheduleId, Callback<void(const Rounds&)>);
  Vyrn::Asked SendGetRank(CatalogType, const std::string& roundId, Callback<void(const Leaderboard_Ranking&)>);

  Event<std::string, int32_t> OnErrorCB;  // message, code

  static void DDBug(std::string_view line) { debugLine("LeaderboardSystem", line); }

 protected:
  Vyrn::Asked request(const std::string& cmdName, Json data, Read good) override;
};
