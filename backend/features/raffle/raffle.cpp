// The raffle. An issue is a short day of bets; soon after its end it is drawn, and its awards can be claimed until the
// next day ends. "demo" has won the last draw, unless this is the first visit. "feature raffle BET" counts such a bet,
// "feature raffle late" skips to the last minutes of the day, "feature raffle end" to its last seconds, and "feature
// raffle unlucky" lets the player take part and win nothing.

#include <algorithm>
#include <nlohmann/json.hpp>

#include "backend/core/feature.h"
#include "lobby/raffle/records.h"

namespace backend::raffle {
namespace {

using namespace Va2::Protocols::Raffle;

constexpr uint32_t service = 22;
constexpr int64_t day = 600, drawAfter = 20, betToQualify = 1000;
constexpr int32_t places = 14, lots = 28, demosPlace = 7;  // a qualified player holds one of the lots
const std::vector<Raffle_AwardInfoEntity> awards{{{0, 50'000}, 1}, {{1, 5000}, 3}, {{2, 1000}, 10}};

Raffle_AwardEntity awardAt(int32_t place) { return awards[place < 1 ? 0 : place < 4 ? 1 : 2].m_stAwardEntity; }

struct Entry {  // a player's, in one issue
  int64_t bet = 0;
  int32_t lot = lots;
  bool isPaid = false;
};

class Raffle {
 public:
  static Raffle& of(House& house) { return house.shared.get<Raffle>("raffle", house); }
  explicit Raffle(House& house) : m_house(house), m_start(house.unixTime() - drawAfter) {}

  int64_t now() const { return m_house.unixTime() + skipped; }
  int64_t begin(int issue) const { return m_start + issue * day; }
  int current() const { return int((now() - m_start) / day); }
  bool isDrawn(int issue) const { return now() >= begin(issue + 1) + drawAfter; }
  int32_t numberOf(int issue) const { return std::stoi(dateText(m_start + issue * 86400, "%Y%m%d")); }
  int issueOf(int32_t number) const {
    for (int issue = current() + PREVIOUS2; issue <= current(); ++issue) {
      if (numberOf(issue) == number) return issue;
    }
    return current() + NEXT;
  }
  Entry& entry(Account& account, int issue) {
    const Entry first =
        issue == -1 && account.name == "demo" && !isNew(account) ? Entry{betToQualify, demosPlace} : Entry{};
    return entries[account.id].try_emplace(issue, first).first->second;
  }

  std::map<uint32_t, std::map<int, Entry>> entries;
  int64_t skipped = 0;

 private:
  House& m_house;
  int64_t m_start;
};

void tellIssues(Seat& seat) {
  const Raffle& raffle = Raffle::of(seat.house());
  Raffle_RaffleInfoAck issues{8, 8, dateText(raffle.now()), {}};
  for (const IssueIndex index : {PREVIOUS2, PREVIOUS, CURRENT, NEXT}) {
    issues.m_vecRaffleInfo.push_back({index, raffle.numberOf(raffle.current() + index), 1});
  }
  seat.reply(RAFFLE_INFO_ACK, issues);
}

void tellBar(Seat& seat) {
  Raffle& raffle = Raffle::of(seat.house());
  const int64_t bet = std::min(raffle.entry(seat.account(), raffle.current()).bet, betToQualify);
  seat.reply(UPDATE_BAR, Raffle_UpdateBar{raffle.numberOf(raffle.current()), int32_t(bet * 100 / betToQualify)});
}

void tellQualification(Seat& seat, int issue) {
  Raffle& raffle = Raffle::of(seat.house());
  seat.reply(
      UPDATE_QUALIFICATIONS,
      Raffle_UpdateQualifications{raffle.numberOf(issue), raffle.entry(seat.account(), issue).bet >= betToQualify});
}

class Host : public GameHost {
 public:
  using GameHost::GameHost;

  void command(Message& in) override {
    switch (in.type) {
      case EVENT_INFO_REQ:
        return m_seat.reply(EVENT_INFO_ACK, Raffle_EventInfoAck{OPEN});
      case RAFFLE_INFO_REQ:
        return tellIssues(m_seat);
      case RAFFLE_SETTING_REQ:
        return tellSetting(m_raffle.issueOf(in.i32()));
      case LIST_OF_WINNER_REQ:
        return tellWinners(m_raffle.issueOf(in.i32()));
      case GET_AWARD_REQ:
        return pay(m_raffle.issueOf(in.i32()));
      case GET_QUALIFICATIONS:
        return tellQualification(m_seat, m_raffle.issueOf(in.i32()));
      case GET_BAR_REQ:
        return tellBar(m_seat);
    }
  }

 private:
  void tellSetting(int issue) {
    const int64_t end = m_raffle.begin(issue + 1);
    m_seat.reply(RAFFLE_SETTING_ACK, Raffle_RaffleSettingAck{m_raffle.numberOf(issue),
                                                             {dateText(end - day), dateText(end)},
                                                             dateText(end + drawAfter),
                                                             {dateText(end + drawAfter), dateText(end + day)},
                                                             awards});
  }

  void tellWinners(int issue) {
    constexpr size_t atOnce = 10;
    Raffle_ListOfWinnerAck part;
    part.m_iRaffleIssue = m_raffle.numberOf(issue);
    if (!m_raffle.isDrawn(issue)) return m_seat.reply(LIST_OF_WINNER_ACK, part);
    const Entry& own = m_raffle.entry(m_seat.account(), issue);
    part.m_iWinnerNum = places;
    if (own.lot < places) part.m_iWinIndex = own.lot, part.m_iClaimState = own.isPaid ? HAD : NOT_YET;
    std::mt19937 ofIssue(uint32_t(part.m_iRaffleIssue));
    for (int32_t place = 0; place < places; ++place) {
      const std::string other = madeUpName(ofIssue);
      part.m_vecListOfWinner.push_back({place, place == own.lot ? m_seat.account().name : other, awardAt(place)});
      if (part.m_vecListOfWinner.size() < atOnce && place + 1 < places) continue;
      m_seat.reply(LIST_OF_WINNER_ACK, part);
      part.m_vecListOfWinner.clear();
    }
  }

  void pay(int issue) {
    Entry& own = m_raffle.entry(m_seat.account(), issue);
    Raffle_GetAwardAck paid{m_raffle.numberOf(issue), 0, {}};
    const bool isDue = own.lot < places && issue == m_raffle.current() + PREVIOUS && m_raffle.isDrawn(issue);
    if (isDue && !std::exchange(own.isPaid, true)) {
      paid.m_iTotalWin = paid.m_vecAward.emplace_back(awardAt(own.lot)).m_iAwardAmount;
      m_seat.account().add(paid.m_iTotalWin, Notice::Transferred);
    }
    m_seat.reply(GET_AWARD_ACK, paid);
  }

  Raffle& m_raffle = Raffle::of(m_seat.house());
};

void count(Feature& feature, Account& account, int64_t bet) {
  Raffle& raffle = Raffle::of(feature.house());
  Entry& own = raffle.entry(account, raffle.current());
  if (own.bet >= betToQualify) return;
  const bool qualifies = (own.bet += bet) >= betToQualify;
  if (qualifies) own.lot = int32_t(feature.house().chance() % lots);
  for (Seat* seat : feature.seatsAt(service)) {
    if (&seat->account() != &account) continue;
    tellBar(*seat);
    if (qualifies) tellQualification(*seat, raffle.current());
  }
}

const bool isServed = addFeature("raffle", [](Feature& feature) {
  feature.addService(service, hostOf<Host>);
  feature.lobbyBundles = {"raffle"};
  feature.onPlay([&feature](const Play& play) { count(feature, play.account, play.bet); });
  feature.obeys = [&feature](Account& account, std::string_view words) {
    Raffle& raffle = Raffle::of(feature.house());
    if (words == "unlucky") {  // takes part in the current issue, and draws a blank
      count(feature, account, betToQualify);
      raffle.entry(account, raffle.current()).lot = lots - 1;
      return;
    }
    if (words != "late" && words != "end") return count(feature, account, std::stoll(std::string(words)));
    raffle.skipped += raffle.begin(raffle.current() + 1) - (words == "end" ? 5 : 200) - raffle.now();
    for (Seat* seat : feature.seatsAt(service)) seat->reply(SYNC_INFO, Raffle_SyncInfo{dateText(raffle.now())});
  };
  feature.every(1, [&feature, told = std::make_shared<int>(0)] {
    const int issue = Raffle::of(feature.house()).current();
    if (std::exchange(*told, issue) == issue) return;
    for (Seat* seat : feature.seatsAt(service)) tellIssues(*seat);
  });
  feature.addMerchantCommand("RaffleReward", {}, [&feature](Account*, Feature::Form& form) {
    Raffle& raffle = Raffle::of(feature.house());
    Json wins = Json::array();
    for (const auto& [issue, entry] : raffle.entries[uint32_t(std::atoll(form["AccountID"].c_str()))]) {
      if (!entry.isPaid) continue;
      wins.insert(wins.begin(),
                  Json{{"Session", raffle.numberOf(issue)}, {"WinAmount", awardAt(entry.lot).m_iAwardAmount}});
    }
    return Json{{"Code", 0}, {"Message", ""}, {"Data", wins}};
  });
});

}  // namespace
}  // namespace backend::raffle
