#pragma once

#include <nlohmann/json.hpp>

#include "backend/core/feature.h"
#include "lobby/lottery/records.h"

// What both lotteries are made of. A draw is a short day: a pause, in which the draw before it takes place, then the
// time in which bets earn its tickets. Its prizes can be taken until the next draw's day ends. The servers start with
// a draw that has just taken place, in which every player holds some winning tickets.
namespace backend::lottery {

constexpr int64_t day = 600, pause = 60, waiting = 30, betForTicket = 1000;

struct Ticket {
  int32_t index = 0, number = 0;  // the index counts the player's tickets from 1
  int64_t earned = 0;
  bool isTaken = false;
  std::optional<THLottery_Claim> claim{};
  int64_t claimed = 0;
};

struct Player {
  std::string name;
  std::map<int, std::vector<Ticket>> tickets;  // by draw
  int32_t issued = 0, buffer = 0;
  int bonusDraw = 0;  // the last one whose daily bonus has been used
};

class Lottery {
 public:
  enum Phase { Hidden, Announced, Earning, Waiting, Taking, Over };
  using Gift = std::function<std::vector<int32_t>(const std::vector<int32_t>& drawn)>;
  Lottery(Feature& feature, uint32_t service, Gift gift) : m_feature(feature), m_service(service), m_gift(gift) {}

  int64_t now() const { return m_feature.house().unixTime() + m_skipped; }
  int64_t begin(int draw) const;  // of its day
  int current() const { return int((now() - begin(0)) / day); }
  std::array<int, 4> listed() const;  // each draw keeps its place while it is listed
  Phase phase(int draw) const;
  bool isDrawn(int draw) const { return phase(draw) >= Taking; }
  int32_t remaining(int draw) const;  // seconds of its phase
  int32_t numberOf(int draw) const;
  std::optional<int> drawOf(int32_t number) const;  // among those listed
  const std::vector<int32_t>& drawn(int draw);      // four numbers of six digits

  Player& player(Account&);
  std::vector<Ticket>& ticketsOf(Feature::Form&);  // by "AccountID" and "DrawNumber"
  Ticket* find(Account&, const LotteryTicketId&);
  int32_t fill(Account&, int64_t by, int32_t gate = kWholeTicket);  // how many tickets that has earned

  // `bets` hears of play, `turns` of each new phase. The driver's words are an amount that is bet,
  // "end" for the last seconds of the day, or "draw" for the next prizes.
  void serve(std::function<void(Account&, int64_t)> bets, std::function<void(Seat&)> turns);
  std::string holderOf(int draw, int32_t number);  // "": no player has that ticket
  std::vector<Seat*> seatsOf(Account&) const;

 private:
  void issue(Player&, int draw, int32_t number);
  Feature& m_feature;
  uint32_t m_service;
  Gift m_gift;
  int64_t m_skipped = 0;
  Phase m_told = Earning;
  std::map<int, std::vector<int32_t>> m_drawn;
  std::map<uint32_t, Player> m_players;
  std::vector<Ticket> m_none;
};

// One page of a list, as the web API has it: what it says of the page, and the rows.
std::pair<Json, Json> pageOf(const std::vector<Json>& rows, Feature::Form&);
Json success(Json data);
std::string webTime(int64_t);

}  // namespace backend::lottery
