// The VIP programme: a point for each hundred in bets, and a share of them as a bonus at the end of each day.
// Everybody begins at level 1 with one bonus. "feature vip BET" counts such a bet.

#include <algorithm>

#include "backend/features/rewards/rewards.h"

namespace backend::vip {
namespace {

constexpr int64_t betForPoint = 100, day = 86400;
constexpr int unchanged = -101;

// What it takes to reach a level, how long it holds and which share of a bet goes to the bonus: at
// 0.002 a bet of 1000 adds 2.
struct Level {
  int64_t points;
  int days;  // -1: for life
  double share;
};
constexpr Level levels[]{{0, -1, 0},        {1, -1, 0.002},     {100, 30, 0.004},   {500, 30, 0.005},
                         {2000, 30, 0.008}, {10'000, 60, 0.01}, {50'000, 90, 0.012}};
constexpr Level royal{0, -1, 0.015};
constexpr int top = int(std::size(levels)) - 1;

const Level& termsOf(const VipRank& rank) { return rank.isRoyal ? royal : levels[rank.level]; }

struct Member {
  // The bonus falls due at the next full multiple of shortDay, strictly after now: both 1200 and
  // 1250 give 1800.
  explicit Member(int64_t now) : bonusAt((now / shortDay + 1) * shortDay) {
    rewards.add(300, now - shortDay);
    // Runs after all the member defaults below are set, so the first entry of the history, from
    // level 0 to 1, already shows 40 points.
    note({0}, {}, now - day);
  }
  int64_t points() const { return bet / betForPoint; }
  Json note(const VipRank& from, const VipRank& to, int64_t time) {
    Json change{{"CreateTs", time}};
    // Both halves carry the same points, as only the current bet is kept. At the top level NextVp
    // repeats that level's own points.
    for (const auto& [when, rank] : {std::pair<std::string, VipRank>{"Ori", from}, {"", to}}) {
      change.update({{when + "VipType", rank.told()["VipType"]},
                     {when + "VipLevel", rank.level},
                     {when + "VipPoint", points()},
                     {when + "NextVp", levels[std::min(rank.level + 1, top)].points}});
    }
    history.insert(history.begin(), change);
    return change;
  }

  int64_t bet = 40 * betForPoint, bonusAt, endsAt = 0;
  double bonus = 0;
  int guide = 0;
  VipRank told;  // as the client knows it
  Json history = Json::array();
  Rewards rewards;
};

class Programme {
 public:
  explicit Programme(House& house) : m_house(house) {}

  void count(Account& account, int64_t bet) {
    Member& member = memberOf(account);
    VipRank& rank = VipRank::of(account);
    member.bet += bet;
    // The share is that of the rank before this bet lifts it. From 40 points at level 1, a bet of
    // 10000 adds 20 to the bonus, makes 140 points and then raises the level to 2.
    member.bonus += double(bet) * termsOf(rank).share;
    while (rank.level < top && member.points() >= levels[rank.level + 1].points) place(account, rank.level + 1);
  }

  Json answer(Account& account, const std::string& command, const Json& data) {
    Member& member = memberOf(account);
    const VipRank& rank = VipRank::of(account);
    if (command == "VIP_GET_INFO") return info(member, rank);
    if (command == "VIP_GET_LEVEL_INFO") return table(data.value("VipType", "") == "Royal");
    if (command == "VIP_CHG_LEVEL") {
      if (member.told == rank) return refused(unchanged);
      // The member's told lags behind the rank until the client asks, so several steps in between
      // come out as one change.
      return accepted(member.note(std::exchange(member.told, rank), rank, m_house.unixTime()));
    }
    if (command == "VIP_GET_HISTORY") return accepted({{"DataList", member.history}});
    if (command == "VIP_GET_REWARD") return member.rewards.list(data);
    if (command == "VIP_TAKE_REWARD") {
      Json paid = member.rewards.take(account, data.value("Rid", ""));
      paid["BetBonus"] = Json::array({{{"Rid", data.value("Rid", "")}}});
      return paid;
    }
    return change(account, command, data) ? accepted() : nullptr;
  }

 private:
  // Time is settled here, on access, before the member is read or changed. Days that pass without
  // a call are closed together at the next one.
  Member& memberOf(Account& account) {
    const int64_t now = m_house.unixTime();
    Member& member = account.kept.get<Member>("vip", now);
    if (now >= member.bonusAt) {
      // A bonus below 1 is carried on; otherwise the whole coins become a reward and the fraction
      // is dropped, 12.7 giving 12. It is dated by the old bonusAt, hence before that moves on.
      if (member.bonus >= 1) member.rewards.add(int64_t(std::exchange(member.bonus, 0)), member.bonusAt);
      member.bonusAt = (now / shortDay + 1) * shortDay;
    }
    // Only levels 2 and up have days, so the level below is at least 1. One call drops one level
    // and resets the bets to that level's threshold: from 4 to 3 leaves 500 points.
    if (const VipRank& rank = VipRank::of(account); termsOf(rank).days > 0 && now >= member.endsAt) {
      member.bet = levels[rank.level - 1].points * betForPoint;
      place(account, rank.level - 1);
    }
    return member;
  }

  void place(Account& account, int level) {
    VipRank::of(account).level = level;
    // Takes the member straight from the account: memberOf would see the new level with the old
    // endsAt and could drop it again. For a level for life this date lies in the past, but days is
    // checked first.
    account.kept.get<Member>("vip", m_house.unixTime()).endsAt = m_house.unixTime() + levels[level].days * day;
  }

  Json info(const Member& member, const VipRank& rank) const {
    Json told = accepted(rank.told());
    told.update({{"VipPoint", member.points()},
                 {"BetBonus", int64_t(member.bonus)},
                 {"BonusTs", member.bonusAt},
                 {"LvCountDown", std::max<int64_t>(member.endsAt - m_house.unixTime(), 0)},
                 {"Guide", {{"Newbie", member.guide}}}});
    return told;
  }

  static Json table(bool isRoyal) {
    Json told = accepted({{"VipType", isRoyal ? "Royal" : "Normal"}});
    for (int level = 0; level <= (isRoyal ? 0 : top); ++level) {
      const VipRank rank{level, isRoyal};
      const Level& terms = termsOf(rank);
      told["LevelInfo"][std::to_string(level)] = {
          {"VipPoint", terms.points}, {"ResetDay", terms.days}, {"BetToBonusRatio", Json::array({terms.share})}};
      told["WheelInfo"][std::to_string(level)] = Json::array({rank.wheel()});
    }
    return told;
  }

  bool change(Account& account, const std::string& command, const Json& data) {
    Member& member = memberOf(account);
    if (command == "VIP_ADD_GUIDE")
      member.guide = data.value("Step", 0);
    else if (command == "ADD_BET")
      count(account, data.value("Bet", 0));
    else if (command == "SET_ROYAL")
      VipRank::of(account).isRoyal = data.value("VipType", "") == "Royal";
    else if (command == "SET_BONUS_TIME")
      member.bonusAt = m_house.unixTime() + data.value("Mins", 0) * 60;
    else if (command == "SET_LEVELUP_TIME")
      member.endsAt -= data.value("Day", 0) * day + data.value("Min", 0) * 60;
    else if (command == "SET_LV") {
      place(account, std::clamp(data.value("VipLevel", 0), 0, top));
      member.bet = levels[VipRank::of(account).level].points * betForPoint;
    } else
      return false;
    return true;
  }

  House& m_house;
};

// Registers the feature during static initialisation. The callbacks share one Programme and keep
// it alive.
const bool isServed = addFeature("vip", [](Feature& feature) {
  const auto programme = std::make_shared<Programme>(feature.house());
  feature.addPlatformModule("VipSystem", std::bind_front(&Programme::answer, programme));
  feature.onPlay([programme](const Play& play) { programme->count(play.account, play.bet); });
  feature.obeys = [programme](Account& account, std::string_view bet) {
    programme->count(account, std::stoll(std::string(bet)));
  };
  feature.lobbyBundles = {"vip"};
  feature.versions["AddUtcHours"] = "8";
});

}  // namespace
}  // namespace backend::vip
