/*
 * Runs the clock, tickets and numbers that both lotteries share. Phases are worked out from the
 * time whenever asked, and numbers and players are created at first use. Bets enter through
 * serve(), whose callback leads back to fill(), and that turns them into tickets of the current
 * draw. Once a second the phase is compared with the last one told, and the seats hear of a
 * change.
 */
#include "lottery.h"

#include <algorithm>

namespace backend::lottery {

// Draw 1 begins a pause before the shared start, so at the start it is just entering Earning while
// draw 0 is already in Taking.
int64_t Lottery::begin(int draw) const {
  House& house = m_feature.house();
  return house.shared.get<int64_t>("lottery start", house.unixTime()) - pause + (draw - 1) * day;
}

std::array<int, 4> Lottery::listed() const {
  std::array<int, 4> all{};
  // Adding 4 keeps the index from going negative: at first the draws are -1 to 2, in slots 3, 0, 1
  // and 2. A day later draw 3 replaces -1 in slot 3.
  for (int draw = current() - 2; draw <= current() + 1; ++draw) all[size_t(draw + 4) % 4] = draw;
  return all;
}

Lottery::Phase Lottery::phase(int draw) const {
  // Ages 0-59 are Announced, 60-599 Earning, 600-629 Waiting and 630-1199 Taking.
  const int64_t age = now() - begin(draw);
  if (age >= 2 * day) return Over;
  return age < 0 ? Hidden : age < pause ? Announced : age < day ? Earning : age < day + waiting ? Waiting : Taking;
}

int32_t Lottery::remaining(int draw) const {
  // Indexed by phase. Over has no entry and must be tested first.
  constexpr int64_t ends[]{0, pause, day, day + waiting, 2 * day};
  return phase(draw) == Over ? 0 : int32_t(begin(draw) + ends[phase(draw)] - now());
}

// Each draw is numbered by a calendar date of its own, a full day after the last, though it lasts
// 600 seconds.
int32_t Lottery::numberOf(int draw) const { return std::stoi(dateText(begin(1) + (draw - 1) * 86400, "%Y%m%d")); }

std::optional<int> Lottery::drawOf(int32_t number) const {
  for (const int draw : listed()) {
    if (numberOf(draw) == number) return draw;
  }
  return {};
}

// Numbers are fixed by the first call for a draw and kept from then on.
const std::vector<int32_t>& Lottery::drawn(int draw) {
  std::vector<int32_t>& numbers = m_drawn[draw];
  while (numbers.size() < 4) numbers.push_back(int32_t(m_feature.house().chance() % 1'000'000));
  return numbers;
}

void Lottery::issue(Player& player, int draw, int32_t number) {
  std::vector<Ticket>& held = player.tickets[draw];
  while (std::ranges::count(held, number, &Ticket::number)) number = (number + 1000) % 1'000'000;
  // The cap dates tickets for a past draw to the end of its day.
  held.push_back({++player.issued, number, std::min(now(), begin(draw + 1))});
}

Player& Lottery::player(Account& account) {
  const auto [known, isNew] = m_players.try_emplace(account.id);
  if (isNew) {
    known->second.name = account.name;
    for (const int32_t number : m_gift(drawn(0))) issue(known->second, 0, number);
  }
  return known->second;
}

std::vector<Ticket>& Lottery::ticketsOf(Feature::Form& form) {
  const auto known = m_players.find(uint32_t(std::atoll(form["AccountID"].c_str())));
  const auto draw = drawOf(std::atoi(form["DrawNumber"].c_str()));
  return known != m_players.end() && draw ? known->second.tickets[*draw] : m_none;
}

Ticket* Lottery::find(Account& account, const LotteryTicketId& id) {
  const auto draw = drawOf(id.drawnumber);
  if (!draw || phase(*draw) != Taking) return nullptr;
  std::vector<Ticket>& held = player(account).tickets[*draw];
  const auto found = std::ranges::find(held, id.ticketnumber, &Ticket::number);
  return found == held.end() ? nullptr : &*found;
}

int32_t Lottery::fill(Account& account, int64_t by, int32_t gate) {
  constexpr int32_t mostAtOnce = 200;
  Player& own = player(account);
  int64_t buffer = own.buffer + by;
  int32_t earned = 0;
  for (; buffer >= gate && earned < mostAtOnce; ++earned) {
    // The gate applies to the first ticket; later ones cost a whole ticket each.
    buffer -= std::exchange(gate, kWholeTicket);
    issue(own, current(), int32_t(m_feature.house().chance() % 1'000'000));
  }
  // What is left beyond a whole ticket after the limit of 200 is dropped.
  own.buffer = int32_t(buffer % kWholeTicket);
  return earned;
}

std::string Lottery::holderOf(int draw, int32_t number) {
  for (auto& [id, player] : m_players) {
    if (std::ranges::count(player.tickets[draw], number, &Ticket::number)) return player.name;
  }
  return "";
}

std::vector<Seat*> Lottery::seatsOf(Account& account) const {
  std::vector<Seat*> own;
  for (Seat* seat : m_feature.seatsAt(m_service)) {
    if (&seat->account() == &account) own.push_back(seat);
  }
  return own;
}

void Lottery::serve(std::function<void(Account&, int64_t)> bets, std::function<void(Seat&)> turns) {
  const auto tellAll = [this, turns] {
    for (Seat* seat : m_feature.seatsAt(m_service)) turns(*seat);
  };
  m_feature.onPlay([bets](const Play& play) { bets(play.account, play.bet * kWholeTicket / betForTicket); });
  m_feature.obeys = [this, bets, tellAll](Account& account, std::string_view words) {
    if (words != "draw" && words != "end")
      return bets(account, std::stoll(std::string(words)) * kWholeTicket / betForTicket);
    // "draw" lands 60 seconds into the next day, past the 30 of Waiting, so the prizes are out.
    m_skipped += begin(current() + 1) + (words == "end" ? -5 : pause) - now();
    tellAll();
  };
  m_feature.every(1, [this, tellAll] {
    // Early in a day the draw before is still Waiting, which hides that the current one is
    // Announced.
    const Phase latest = phase(current() - 1) == Waiting ? Waiting : phase(current());
    if (std::exchange(m_told, latest) != latest) tellAll();
  });
}

std::pair<Json, Json> pageOf(const std::vector<Json>& rows, Feature::Form& form) {
  constexpr size_t size = 50;
  const auto number = size_t(std::max(std::atoi(form["PageNumber"].c_str()), 1));
  Json shown = Json::array();
  // Page 2 of 120 rows shows rows 50 to 99; a page past the end is empty.
  for (size_t i = (number - 1) * size; i < std::min(number * size, rows.size()); ++i) shown.push_back(rows[i]);
  return {Json{{"PageNumber", number},
               {"PageSize", size},
               {"TotalSize", rows.size()},
               {"TotalPage", (rows.size() + size - 1) / size}},
          shown};
}

Json success(Json data) { return {{"Code", 0}, {"Message", ""}, {"Data", std::move(data)}}; }
std::string webTime(int64_t time) { return dateText(time, "%Y-%m-%dT%H:%M:%S"); }

}  // namespace backend::lottery
