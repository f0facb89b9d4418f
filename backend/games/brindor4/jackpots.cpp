#include "events.h"
#include "games/fish/brindor4/rules/jackpot_records.h"

namespace backend::brindor4 {
namespace {

using namespace Brindor4::JPEvent;
using Brindor4::Network::C2S_PROTOCOL;
using Brindor4::Network::EventType;
using enum Brindor4::Network::S2C_PROTOCOL;

constexpr int32_t kLeastBet = 50;
constexpr std::string_view kFull = "full ";

// The event's jackpots, which all tables share. Whatever anybody catches feeds them, and may win one; who brings one to
// its full value wins it in any case.
class Jackpots {
 public:
  struct Win : MustHitByJPWinnerEntity {
    double at = 0;
  };
  explicit Jackpots(House& house) : m_house(house), m_grownAt(house.now()) {}

  std::vector<MustHitByJPSetting> settings() const;
  std::vector<MustHitByJPValue> values() const;
  const std::deque<Win>& wins() const { return m_wins; }  // the newest last
  void pass();                                            // the time, in which others play elsewhere
  std::optional<Win> feed(double caught, const std::string& nickname);
  Win take(EventJPType, EventTagType, const std::string& nickname);

 private:
  struct Terms {
    int32_t first, full;
  };
  static constexpr Terms kTerms[kJackpots] = {{50'000, 100'000}, {10'000, 20'000}, {2'000, 5'000}};

  House& m_house;
  double m_values[kJackpots] = {kTerms[0].first, kTerms[1].first, kTerms[2].first};
  double m_grownAt;
  std::deque<Win> m_wins;
};

std::vector<MustHitByJPSetting> Jackpots::settings() const {
  std::vector<MustHitByJPSetting> all;
  for (size_t i = 0; i < kJackpots; ++i)
    all.push_back({.m_iMustHitByJPType = EventJPType(i),
                   .m_iMinAvailableBet = kLeastBet,
                   .m_iJPBabyfound = kTerms[i].first,
                   .m_iJPMustValue = kTerms[i].full,
                   .m_vecFireLevel = {7000, 9000},
                   .m_vecUpdateJPTimeLevel = {7000, 9000},
                   .m_vecUpdateJPTime = {3, 3, 2}});
  return all;
}

std::vector<MustHitByJPValue> Jackpots::values() const {
  std::vector<MustHitByJPValue> all;
  for (size_t i = 0; i < kJackpots; ++i) all.push_back({EventJPType(i), int32_t(m_values[i])});
  return all;
}

void Jackpots::pass() {
  constexpr double kCaughtASecond = 1600, kLongest = 600;
  m_grownAt = std::max(m_grownAt, m_house.now() - kLongest);
  for (; m_grownAt + 1 <= m_house.now(); ++m_grownAt) feed(kCaughtASecond, madeUpName(m_house.chance));
}

std::optional<Jackpots::Win> Jackpots::feed(double caught, const std::string& nickname) {
  constexpr double kShare = 0.005;
  for (double& value : m_values) value += kShare * caught;
  for (size_t i = 0; i < kJackpots; ++i) {
    const bool isFull = m_values[i] >= kTerms[i].full;
    if (isFull || happens(m_house.chance, std::min(1.0, kShare * caught / m_values[i])))
      return take(EventJPType(i), isFull ? EventTagType::MustHitByJP : EventTagType::Normal, nickname);
  }
  return {};
}

Jackpots::Win Jackpots::take(EventJPType type, EventTagType tag, const std::string& nickname) {
  constexpr size_t kListed = 20;
  const Terms& terms = kTerms[size_t(type)];
  const bool isFull = tag == EventTagType::MustHitByJP;
  const double value = std::exchange(m_values[size_t(type)], terms.first);
  m_wins.push_back({{.m_sRewardTime = dateText(m_house.unixTime(), "%m/%d %H:%M"),
                     .m_sRewardName = nickname,
                     .m_iMustHitByJPType = type,
                     .m_iMustHitByJPWin = isFull ? terms.full : std::min(int32_t(value), terms.full),
                     .m_iMustHitByJPTag = tag},
                    m_house.now()});
  if (m_wins.size() > kListed) m_wins.pop_front();
  return m_wins.back();
}

// A table's side of it. What is hit is paid at once, so that nobody loses it by going; the client shows it once it has
// asked for it.
class JackpotEvent : public TableEvent {
 public:
  explicit JackpotEvent(Table& table)
      : TableEvent(table), m_jackpots(table.house().shared.get<Jackpots>("brindor4", table.house())) {}

  void tick() override;
  void command(Seat&, Message&) override;
  void caught(fish::Gunner&, const fish::Fish&, int32_t odds, const fish::BlastResultInfo&) override;
  void grant(fish::Gunner&, const std::string& deal) override;

 private:
  static constexpr int32_t kOk = 0, kNothingWon = 1;
  void hit(fish::Gunner&, const Jackpots::Win&);
  void reward(Seat&, EventJPType);

  Jackpots& m_jackpots;
  std::map<uint32_t, std::vector<Jackpots::Win>> m_unclaimed;  // by player
  double m_told = m_table.now();                               // who has won until then
  int m_ticks = 0;
  size_t m_dealt = 0;
};

void JackpotEvent::tick() {
  constexpr double kBallFlies = 8;
  constexpr int kEvery = 3;
  m_jackpots.pass();
  if (++m_ticks % kEvery == 0) m_table.broadcast(uint8_t(EVENT_JP_BROADCAST), kOk, m_jackpots.values());
  const double since = std::exchange(m_told, m_table.now() - kBallFlies);
  for (const Jackpots::Win& win : m_jackpots.wins())
    if (win.at > since && win.at <= m_told)
      m_table.broadcast(uint8_t(EVENT_JP_NOTIFY), kOk, MustHitByJPWinnerEntity(win));
}

void JackpotEvent::command(Seat& seat, Message& in) {
  using enum C2S_PROTOCOL;
  if (in.type == uint8_t(EVENT_JP_SETTING_REQ))
    seat.reply(uint8_t(EVENT_JP_SETTING_ACK), kOk, m_jackpots.settings());
  else if (in.type == uint8_t(EVENT_JP_REWARD_REQ))
    reward(seat, in.read<JPRewardReq>().m_iRewardJPIndex);
  else if (in.type == uint8_t(EVENT_JP_WINNER_LIST_REQ))
    seat.reply(uint8_t(EVENT_JP_WINNER_LIST_ACK), kOk,
               std::vector<MustHitByJPWinnerEntity>(m_jackpots.wins().begin(), m_jackpots.wins().end()));
}

// What nobody has asked for in time was never shown: its player had gone.
void JackpotEvent::reward(Seat& seat, EventJPType type) {
  constexpr double kKept = 120;
  std::vector<Jackpots::Win>& own = m_unclaimed[seat.playerId()];
  std::erase_if(own, [this](const Jackpots::Win& win) { return win.at < m_table.now() - kKept; });
  const auto won = std::ranges::find(own, type, &Jackpots::Win::m_iMustHitByJPType);
  if (won == own.end()) return seat.reply(uint8_t(EVENT_JP_REWARD_ACK), kNothingWon, JPRewardAck{type, 0});
  seat.reply(uint8_t(EVENT_JP_REWARD_ACK), kOk, JPRewardAck{type, won->m_iMustHitByJPWin});
  own.erase(won);
}

void JackpotEvent::caught(fish::Gunner& gunner, const fish::Fish&, int32_t odds, const fish::BlastResultInfo& result) {
  if (result.m_Bet < kLeastBet) return;
  if (const auto won = m_jackpots.feed(double(odds) * result.m_Bet, gunner.nickname)) hit(gunner, *won);
}

void JackpotEvent::hit(fish::Gunner& gunner, const Jackpots::Win& win) {
  m_table.pay(gunner, win.m_iMustHitByJPWin);
  if (gunner.seat) m_unclaimed[gunner.seat->playerId()].push_back(win);
  JPBlastHitJPAck told{gunner.nickname, gunner.chair, win.m_iMustHitByJPType, m_jackpots.values()};
  told.m_vecMustHitByJPValue[size_t(told.m_iJPType)].m_iMustHitByJPValue = win.m_iMustHitByJPWin;
  m_table.broadcast(uint8_t(EVENT_JP_BLAST_HIT_JP_ACK), kOk, told);
}

// By turns, or what a tester's key names.
void JackpotEvent::grant(fish::Gunner& gunner, const std::string& deal) {
  static const std::vector<std::string> kNames{"grand", "major", "minor"};
  const bool isFull = deal.starts_with(kFull);
  const auto named = size_t(std::ranges::find(kNames, isFull ? deal.substr(kFull.size()) : deal) - kNames.begin());
  const EventJPType type{int32_t(named < kJackpots ? named : m_dealt++ % kJackpots)};
  hit(gunner, m_jackpots.take(type, isFull ? EventTagType::MustHitByJP : EventTagType::Normal, gunner.nickname));
}

const bool isPlanned = addEvent({EventType::JPEvent,
                                 {"jackpot", "grand", "major", "minor", "full grand", "full major", "full minor"},
                                 &openEvent<JackpotEvent>});

}  // namespace
}  // namespace backend::brindor4
