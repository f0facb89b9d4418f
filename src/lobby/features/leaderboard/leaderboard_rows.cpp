/*
 * Turns parsed leaderboard data into texts and pictures: a ranking line, the terms of a board, and
 * a line in the list of prizes. Missing values arrive as markers such as -1 or an empty list and
 * are shown as a dash, a blank or a limit. The terms run a countdown that lasts until the board
 * ends or the panel is cleared, and the prize list reuses the ranking line for rank and amount.
 */
#include "lobby/features/leaderboard/leaderboard_rows.h"

#include "app/config/refusal.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "entry/catalogue/lobby_game_def.h"
#include "lobby/pages/operator_time.h"

REGISTER_COMPONENT(Leaderboard_MainDataItem)
REGISTER_COMPONENT(Leaderboard_InfoPanel)
REGISTER_COMPONENT(Leaderboard_RewardController)

static std::string amountOrDash(int64_t amount) { return amount < 1 ? "-" : text::number(amount, "N0"); }

void Leaderboard_MainDataItem::SetData(const Leaderboard_MainData& row, int32_t listedPlaces) {
  // Ranks that have a picture show it in place of the number: with three pictures, rank 2 takes
  // index 1 and rank 4 is written out.
  const bool hasMedal = row.m_iRanking >= 1 && row.m_iRanking <= std::ssize(m_RankPicList);
  m_Medal->setEnabled(hasMedal);
  if (hasMedal) m_Medal->picture = m_RankPicList[size_t(row.m_iRanking) - 1];
  // A rank below 1 means unranked: with 100 listed places the text is 100+, while the default of
  // -1 writes the bare number.
  m_Rank->text = hasMedal                                   ? ""
                 : row.m_iRanking < 1 && listedPlaces != -1 ? std::to_string(listedPlaces) + "+"
                                                            : std::to_string(row.m_iRanking);
  m_PlayerID->text = row.m_strPlayerName;
  // The cast turns a negative level into a huge number, so one comparison rejects both ends.
  const bool hasBadge = row.vip && size_t(*row.vip) < m_VipSprite.size();
  m_Vip->setEnabled(row.isRoyal || hasBadge);
  m_Vip->picture = hasBadge ? m_VipSprite[size_t(*row.vip)] : m_RoyalSprite;
  m_WinNum->text = amountOrDash(row.m_iAmount);
  m_RewardNum->text = amountOrDash(row.m_iReward);
}

void Leaderboard_MainDataItem::mark(const Leaderboard_MainData& row, bool isOwn) {
  object().get<Image>()->picture = isOwn ? m_MyBgSprite : row.m_iRanking <= 3 ? m_TopThreeBgSprite : m_NormalBgSprite;
}

void Leaderboard_MainDataItem::ClearData() {
  SetData({});
  // SetData has just written -1 here, the rank of an empty row.
  m_Rank->text = "-";
}

// --- a board's terms

void Leaderboard_InfoPanel::clear() {
  // The countdown is stopped first, or its next second would fill the label again.
  stopAll();
  for (const Ref<Label>& line : {m_Participants, m_ActivityGame, m_ActivityTime, m_AwardQuota, m_EndTimeCountDown})
    line->text.clear();
  m_GameList->SetGameListText("");
  m_GameList->HideGameList();
}

void Leaderboard_InfoPanel::SetInfo(const Leaderboard_InfoData& board) {
  static const char* const kDays[] = {"Sun", "Mon", "Tues", "Wed", "Thur", "Fri", "Sat"};
  clear();
  m_RankingBoradResetNotice->text.clear();
  m_Participants->text = joined({board.sVIPRange, board.sRoyalVIPRange});
  showGames(board);
  m_ActivityTime->text = operatorDateAndTime(board.dStartTime) + "~" + operatorDateAndTime(board.dEndTime);
  start(countDown(board.dEndTime));
  if (board.iRewardCount >= 0) {
    m_AwardQuota->text =
        text::format(LocalizationSystem::GetLocalizedValue("id_Leaderboard_XXpersons"), {board.iRewardCount});
  }
  // The week counts from Sunday as 0, so 3 gives the key ending in Wed. The default of -1 becomes
  // huge in the cast and 7 is past the table, so both leave the notice empty.
  if (int64_t day = 0; text::parse(board.iResetWeek, day) && size_t(day) < std::size(kDays)) {
    m_RankingBoradResetNotice->text =
        LocalizationSystem::GetLocalizedValue(std::string("id_Leaderboard_ResetMessage_") + kDays[day]);
  }
}

void Leaderboard_InfoPanel::showGames(const Leaderboard_InfoData& board) {
  constexpr size_t kNamed = 3;
  if (board.AllowGameIdList.empty()) {
    static const std::map<std::string, std::string> kGroups{{"", "ALL GAME"},
                                                            {"Slot", "ALL SLOT"},
                                                            {"Fish", "ALL FISH"},
                                                            {"Casino", "ALL CASINO"},
                                                            {"Arcade", "ALL ARCADE"}};
    // Of several types only the first is named, and one outside the table leaves the label blank.
    const auto group = kGroups.find(board.AllowGameTypeList.empty() ? "" : board.AllowGameTypeList.front());
    if (group != kGroups.end()) m_ActivityGame->text = LeaderboardSystem::wordsOf(group->second);
    return;
  }
  std::vector<std::string> first, rest;
  for (const int32_t id : board.AllowGameIdList) {
    const std::string file = LobbyGameDef::Instance().GetFileNamesByGameIdFromAllGameList(id);
    const std::string name = file.empty() ? "" : LocalizationSystem::GetGameIconName("id_name_" + file);
    // A game without a file or a name takes none of the three places and is not listed either.
    // Five named games A to E give A, B, C ... in the label and D, E in the list.
    if (!name.empty()) (first.size() < kNamed ? first : rest).push_back(name);
  }
  m_ActivityGame->text = joined(first) + (rest.empty() ? "" : " ...");
  m_GameList->SetGameListText(joined(rest));
}

Routine Leaderboard_InfoPanel::countDown(int64_t end) {
  constexpr int64_t kDay = 86400;
  // The time left is taken from the clock each round, so late wake-ups do not add up. From 86400
  // upwards the label is blank but the loop goes on, and 86399 is the highest value shown; a board
  // already over goes straight to the closing text.
  for (int64_t left; (left = end - utcNow()) > 0;) {
    m_EndTimeCountDown->text =
        left < kDay
            ? text::format(LocalizationSystem::GetLocalizedValue("id_Leaderboard_TimeLeft"), {clockText(double(left))})
            : "";
    co_await realSeconds(1);
  }
  m_EndTimeCountDown->text = LocalizationSystem::GetLocalizedValue("id_Leaderboard_TimeUp");
}

// --- prizes

// What the platform refuses is told by its code.
void Leaderboard_RewardController::onFailure(const Vyrn::Asked& asked) {
  if (!asked.answered()) TopViewModel::Tell(refusalText(asked.status()));
}

void Leaderboard_RewardController::fill(Object& row, const RewardRecord& reward) {
  const auto title = LeaderboardSystem::titleOf(reward.Extra["TitleId"]).value_or(std::pair{"-", "-"});
  const auto write = [&row](std::string_view name, const std::string& words) {
    row.find(name)->get<Label>()->text = words;
  };
  write("Date", operatorDate(reward.Time));
  write("Time", operatorTime(reward.Time));
  write("GameGroup", LeaderboardSystem::wordsOf(title.first));
  write("RankType", LeaderboardSystem::wordsOf(title.second));
  // The line shows rank and coins alone: name and score keep their defaults, a blank and a dash.
  Leaderboard_MainData place;
  place.m_iRanking = int32_t(reward.Extra["Rank"].whole());
  place.m_iReward = reward.Coin;
  row.first<Leaderboard_MainDataItem>()->SetData(place);
}
