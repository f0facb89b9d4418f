// The second lottery. The first ticket of each draw comes at a lower gate, but not yet on a player's first visit.
// "feature second_lottery BET" counts such a bet, "feature second_lottery draw" skips to the next draw's prizes.

#include "lottery.h"

namespace backend::lottery::second {
namespace {

using namespace Va2::Protocols;
using Info = MMLottery_LotteryInfo;

constexpr uint32_t service = 21;
// The gate is what the first ticket of a draw costs in the buffer, in place of a whole ticket.
constexpr int32_t bonusGate = 5000, basePrize = 500'000, raise = 25'000;
constexpr int64_t localBehind = 90 * 60;  // the players' clock, in which the web API tells of tickets
// The first four belong to the drawn numbers in order, the fifth to three matching digits and the
// sixth to two.
const std::vector<int32_t> prizes{basePrize + raise, 100'000, 20'000, 20'000, 1000, 100};

// The registration at the end must have stored the pointer before this is called.
Lottery& lottery(House& house) { return *house.shared.get<std::shared_ptr<Lottery>>("second lottery"); }

// A whole number wins its own prize; the last three digits of any of them the fourth, the last two the fifth.
struct Win {
  // Each drawn number pays its best match, and the matches of different numbers add up. Ticket
  // 123456 against 777456 in second place and 888856 in fourth gets "6,1000;12,100" and 1100
  // credits. An empty list of numbers wins nothing.
  Win(const std::vector<int32_t>& drawn, int32_t number) {
    for (size_t i = 0; i < drawn.size(); ++i) {
      if (number == drawn[i])
        add(1 + i, prizes[i]);
      else if (number % 1000 == drawn[i] % 1000)
        add(5 + i, prizes[4]);
      else if (number % 100 == drawn[i] % 100)
        add(9 + i, prizes[5]);
    }
  }
  void add(size_t code, int32_t prize) {
    list += (list.empty() ? "" : ";") + std::to_string(code) + "," + std::to_string(prize);
    credits += prize;
  }
  std::string list;
  int32_t credits = 0;
};

int32_t gateOf(Lottery& draws, Account& account) {
  // A new player is treated as if the bonus were used, and so pays for a whole ticket.
  const bool hasHadBonus = isNew(account) || draws.player(account).bonusDraw == draws.current();
  return hasHadBonus ? kWholeTicket : bonusGate;
}

void tellSettings(Seat& seat) {
  Lottery& draws = lottery(seat.house());
  std::vector<MMLottery_LotteryDrawSetting> all;
  for (const int draw : draws.listed()) {
    const int64_t begin = draws.begin(draw);
    // The times are those at which the phases change: announced, earning, waiting, taking and
    // over.
    all.push_back({draws.numberOf(draw), dateText(begin), dateText(begin + pause), dateText(begin + day),
                   dateText(begin + day + waiting), dateText(begin + 2 * day), prizes});
  }
  seat.reply(MM_LOTTERY_S2U_GET_DRAW_SETTING_ACK, all);
}

void tellInfos(Seat& seat) {
  // Indexed by Lottery::Phase, so the order must follow that enum.
  constexpr int32_t states[]{0, Info::Announced, Info::Earning, Info::Waiting, Info::Taking, Info::Taking + 1};
  Lottery& draws = lottery(seat.house());
  std::vector<Info> all;
  for (const int draw : draws.listed()) {
    // Numbers go out as -1 until the draw has taken place; asking for them earlier would already
    // create them.
    all.push_back({draws.numberOf(draw), states[draws.phase(draw)],
                   draws.isDrawn(draw) ? draws.drawn(draw) : std::vector(4, -1)});
  }
  seat.reply(MM_LOTTERY_S2U_GET_DRAW_INFO_ACK, all);
}

void tellBuffer(Seat& seat) {
  Lottery& draws = lottery(seat.house());
  const int32_t gate = gateOf(draws, seat.account());
  // A remainder saved under the higher gate can exceed the bonus gate once a new draw begins, so
  // it is cut to the gate for display. With 7000 saved and a gate of 5000 the player sees 5000,
  // and the next bet brings the ticket.
  seat.reply(MM_LOTTERY_S2U_GET_BUFFER_ACK, draws.numberOf(draws.current()), gate,
             std::min(draws.player(seat.account()).buffer, gate));
}

void fill(Lottery& draws, Account& account, int64_t by) {
  // The gate has to be read before the bonus is marked as used below, or the lower one would never
  // apply.
  const int32_t earned = draws.fill(account, by, gateOf(draws, account));
  // Any ticket uses up the bonus of the draw, including one earned at the full price.
  if (earned) draws.player(account).bonusDraw = draws.current();
  for (Seat* seat : draws.seatsOf(account)) {
    if (earned) seat->reply(MM_LOTTERY_S2U_REMIND_GET_TICKET, LotteryReminder{draws.numberOf(draws.current()), earned});
    tellBuffer(*seat);
  }
}

class Host : public GameHost {
 public:
  using GameHost::GameHost;

  void command(Message& in) override {
    switch (in.type) {
      case MM_LOTTERY_U2S_GET_DRAW_SETTING_REQ:
        return tellSettings(m_seat);
      case MM_LOTTERY_U2S_GET_DRAW_INFO_REQ:
        return tellInfos(m_seat);
      case MM_LOTTERY_U2S_GET_BUFFER_REQ:
        return tellBuffer(m_seat);
      case MM_LOTTERY_U2S_GET_SERVER_TIME_REQ:
        // This is the lottery's own clock, including the time skipped by the driver, so that it
        // agrees with the times in the settings.
        return m_seat.reply(MM_LOTTERY_S2U_GET_SERVER_TIME_ACK, Narrow{dateText(m_draws.now())});
      case MM_LOTTERY_U2S_GET_PRIZE_REQ:
        return pay(in.read<LotteryTicketId>());
    }
  }

 private:
  // A ticket is marked as taken when it pays, so a second request is answered with 0 credits. One
  // that wins nothing gets the same answer and stays unmarked.
  void pay(const LotteryTicketId& id) {
    Ticket* ticket = m_draws.find(m_seat.account(), id);
    const bool isOpen = ticket && !ticket->isTaken;
    // find() has returned a ticket here, so the draw is listed and its numbers are out.
    const int32_t credits = isOpen ? Win(m_draws.drawn(*m_draws.drawOf(id.drawnumber)), ticket->number).credits : 0;
    if (credits) {
      ticket->isTaken = true;
      m_seat.account().add(credits, Notice::Transferred);
    }
    m_seat.reply(MM_LOTTERY_S2U_GET_PRIZE_ACK, id, int32_t(credits > 0), credits);
  }

  Lottery& m_draws = lottery(m_seat.house());
};

Json ticketsOf(Lottery& draws, Feature::Form& form) {
  std::vector<Json> all;
  for (const Ticket& ticket : draws.ticketsOf(form)) {
    // The loop has no rounds unless the draw is listed, so the result can be used unchecked.
    const int draw = *draws.drawOf(std::stoi(form["DrawNumber"]));
    const bool isDrawn = draws.isDrawn(draw);
    // No numbers are passed before the draw, which leaves the ticket without prizes.
    const Win win(isDrawn ? draws.drawn(draw) : std::vector<int32_t>(), ticket.number);
    // "Type" is 1 before the draw, 2 for no prize, 4 for a prize taken and 100 for one that can
    // still be taken.
    all.push_back({{"DrawNumber", draws.numberOf(draw)},
                   {"LotteryTicketNumber", ticket.number},
                   {"AccountID", std::stoi(form["AccountID"])},
                   {"Type", !isDrawn         ? 1
                            : !win.credits   ? 2
                            : ticket.isTaken ? 4
                                             : 100},
                   {"TotalWinScore", win.credits},
                   {"WinList", win.list},
                   {"CreateTime", webTime(ticket.earned - localBehind)},
                   {"UpdateTime", webTime(ticket.earned - localBehind)}});
  }
  const auto [page, rows] = pageOf(all, form);
  return success({{"page", page}, {"lotteryTicketData", rows}});
}

Json winnersOf(Lottery& draws, Feature::Form& form) {
  const auto draw = draws.drawOf(std::atoi(form["DrawNumber"].c_str()));
  // The holder is looked up just after the draw; before that the name is invented like the others.
  const std::string first = draw && draws.isDrawn(*draw) ? draws.holderOf(*draw, draws.drawn(*draw)[0]) : "";
  // Seeding with the draw's number gives the same invented names and counts each time the page is
  // asked for. The braces below keep the order of the calls fixed, which this relies on.
  std::mt19937 ofDraw(uint32_t(std::atoi(form["DrawNumber"].c_str())));
  return success({{"FirstPrizeUserName", first.empty() ? madeUpName(ofDraw) : first},
                  {"SecondPrizeUserName", madeUpName(ofDraw)},
                  {"ThirdPrizeUserName_01", madeUpName(ofDraw)},
                  {"ThirdPrizeUserName_02", ""},
                  {"ForthPrizeCount", 20 + ofDraw() % 40},
                  {"FifthPrizeCount", 200 + ofDraw() % 300}});
}

const bool isServed = addFeature("second_lottery", [](Feature& feature) {
  // Makes the first tickets from the numbers of draw 0. Adding 317'000 keeps the last three digits
  // (900123 becomes 217123) and wins 1000; the next two sums change the hundreds but keep the last
  // two digits, for 100 each. The fourth is fixed, and the last is the first prize itself.
  const auto gift = [](const std::vector<int32_t>& n) {
    return std::vector{(n[0] + 317'000) % 1'000'000, (n[1] + 482'300) % 1'000'000, (n[2] + 96'500) % 1'000'000, 640'275,
                       n[0]};
  };
  // Stored first, because lottery() below and each Host follow this pointer.
  feature.house().shared.get<std::shared_ptr<Lottery>>("second lottery") =
      std::make_shared<Lottery>(feature, service, gift);
  Lottery& draws = lottery(feature.house());
  feature.addService(service, hostOf<Host>);
  // Bets go through the fill() of this file, which chooses the gate, and each new phase sends the
  // buffer too, since a new draw can change the gate.
  draws.serve([&draws](Account& account, int64_t by) { fill(draws, account, by); },
              [](Seat& seat) { tellSettings(seat), tellInfos(seat), tellBuffer(seat); });
  feature.versions["Lottery1stPrize"] = std::to_string(basePrize);
  feature.addMerchantCommand("lottery/mm/lotteryticketdata", {.isSigned = false},
                             [&draws](Account*, Feature::Form& form) { return ticketsOf(draws, form); });
  feature.addMerchantCommand("lottery/mm/drawresultinfo", {.isSigned = false},
                             [&draws](Account*, Feature::Form& form) { return winnersOf(draws, form); });
});

}  // namespace
}  // namespace backend::lottery::second
