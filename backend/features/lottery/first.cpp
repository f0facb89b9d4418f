// The first lottery. Small prizes are credits; a big one is claimed with bank details, and counts as paid two minutes
// later. "feature lottery BET" counts such a bet, "feature lottery draw" skips to the next draw's prizes.

#include "backend/features/pictures/pictures.h"
#include "lottery.h"

namespace backend::lottery::first {
namespace {

using namespace Va2::Protocols;
using Info = THLottery_LotteryInfo;

constexpr uint32_t service = 14;
// The first is what the daily activity adds to a player's buffer; the second is how long a claim
// is shown as under way.
constexpr int32_t energy = 3000, transferSecs = 120;
// The index is the kind of prize used throughout: kinds 0 and 1 have to be claimed, the rest are
// paid as credits.
constexpr int32_t prizes[]{60'000'000, 1'000'000, 4000, 4000, 200};  // first, near it, first three, back three, two

// The pointer must have been stored by the registration at the end before anything calls this.
Lottery& lottery(House& house) { return *house.shared.get<std::shared_ptr<Lottery>>("first lottery"); }

// Of the four numbers drawn the first is the first prize; the others give the first three, back three and back two.
struct Win {
  // The kinds are tested separately and add up. A ticket that matches kinds 2 and 4 gets "2;4" and
  // 4000 + 200 = 4200 credits. Kinds 0 and 1 exclude each other, so one field is enough for the
  // big prize.
  Win(const std::vector<int32_t>& drawn, int32_t number) {
    // Each half of a drawn number wins: 123999 pays tickets that have 123 or 999 in the place
    // asked about.
    const auto isIn = [](int32_t three, int32_t six) { return three == six / 1000 || three == six % 1000; };
    const bool has[]{number == drawn[0], std::abs(number - drawn[0]) == 1, isIn(number / 1000, drawn[1]),
                     isIn(number % 1000, drawn[2]), number % 100 == drawn[3] % 100};
    for (int kind = 0; kind < 5; ++kind) {
      if (!has[kind]) continue;
      kinds += (kinds.empty() ? "" : ";") + std::to_string(kind);
      kind < 2 ? big = kind : credits += prizes[kind];
    }
  }
  bool isSettled(const Ticket& ticket) const { return ticket.isTaken || credits == 0; }  // a claim comes after credits
  std::string kinds;
  int32_t credits = 0, big = -1;
};

// 0 is unclaimed, 1 under way and 2 paid. The state follows from the clock and is not stored: a
// claim made at 1000 reads 1 up to 1119 and 2 from 1120.
int claimState(const Lottery& lottery, const Ticket& ticket) {
  return !ticket.claim ? 0 : lottery.now() < ticket.claimed + transferSecs ? 1 : 2;
}

void tellSettings(Seat& seat) {
  Lottery& draws = lottery(seat.house());
  std::vector<THLottery_LotteryDrawSetting> all;
  for (const int draw : draws.listed()) {
    // The numbers of a draw that has not taken place are not asked for, as asking would create
    // them; -1 stands in their place.
    const std::vector<int32_t> n = draws.isDrawn(draw) ? draws.drawn(draw) : std::vector(4, -1);
    const int64_t end = draws.begin(draw + 1);
    // The long list holds pairs of a number and its prize, with the neighbours of the first prize
    // on either side and both halves of the next two numbers.
    all.push_back({draws.numberOf(draw),
                   dateText(draws.begin(draw) + pause),
                   dateText(end),
                   {n[0], prizes[0], n[0] - 1, prizes[1], n[0] + 1, prizes[1], n[1] / 1000, prizes[2], n[1] % 1000,
                    prizes[2], n[2] / 1000, prizes[3], n[2] % 1000, prizes[3], n[3] % 100, prizes[4]},
                   dateText(end + waiting),
                   dateText(end + day)});
  }
  seat.reply(LOTTERY_S2U_GET_TH_LOTTERY_DRAW_SETTING_ACK, all);
}

void tellInfos(Seat& seat, uint8_t activity = 0) {
  // Indexed by Lottery::Phase, so the order must follow that enum.
  constexpr int32_t states[]{0, 2, Info::Earning, Info::Waiting, Info::Taking, Info::Taking + 1};
  Lottery& draws = lottery(seat.house());
  const Player& player = draws.player(seat.account());
  std::vector<Info> all;
  for (const int draw : draws.listed()) {
    all.push_back({draws.numberOf(draw), states[draws.phase(draw)], player.buffer, draws.remaining(draw),
                   draws.remaining(draw), player.bonusDraw == draw, 0, 0, activity});
  }
  seat.reply(LOTTERY_S2U_GET_TH_LOTTERY_INFO_ACK, all);
}

// Every seat of the account hears of the new buffer even when no ticket was earned; the reminder
// goes out just for new tickets.
void fill(Lottery& draws, Account& account, int64_t by, uint8_t activity) {
  const int32_t earned = draws.fill(account, by);
  for (Seat* seat : draws.seatsOf(account)) {
    if (earned) {
      seat->reply(LOTTERY_S2U_REMIND_GET_TH_LOTTERY_TICKET, LotteryReminder{draws.numberOf(draws.current()), earned});
    }
    tellInfos(*seat, activity);
  }
}

class Host : public GameHost {
 public:
  using GameHost::GameHost;

  void command(Message& in) override {
    switch (in.type) {
      case LOTTERY_U2S_GET_TH_LOTTERY_DRAW_SETTING_REQ:
        return tellSettings(m_seat);
      case LOTTERY_U2S_GET_TH_LOTTERY_INFO_REQ:
        return tellInfos(m_seat);
      case LOTTERY_U2S_GET_TH_LOTTERY_PRIZE_REQ:
        return pay(in.read<LotteryTicketId>());
      case LOTTERY_U2S_UPDATE_TH_LOTTERY_SPECIAL_PRIZE_DATE_REQ:
        return note(in.read<THLottery_Claim>());
      case LOTTERY_U2S_GET_TH_ACTIVITY_INFO_REQ:
        // The exchange marks the bonus as used while testing it, so the first request in a draw
        // adds energy and later ones do nothing.
        if (std::exchange(m_draws.player(m_seat.account()).bonusDraw, m_draws.current()) != m_draws.current())
          fill(m_draws, m_seat.account(), energy, Info::AddsEnergy);
    }
  }

 private:
  // The draw must be a listed one. Both callers make sure of that by finding the ticket first,
  // since find() returns null for other draws.
  Win winOf(const LotteryTicketId& id) { return {m_draws.drawn(*m_draws.drawOf(id.drawnumber)), id.ticketnumber}; }

  void pay(const LotteryTicketId& id) {
    Ticket* ticket = m_draws.find(m_seat.account(), id);
    // The exchange comes last so that a ticket is marked as taken just when it has won something.
    // A second request finds the mark and pays nothing. A ticket with no more than a big prize is
    // marked too, with 0 credits.
    const bool isDue = ticket && !winOf(id).kinds.empty() && !std::exchange(ticket->isTaken, true);
    const int32_t credits = isDue ? winOf(id).credits : 0;
    if (credits) m_seat.account().add(credits, Notice::Transferred);
    m_seat.reply(LOTTERY_S2U_GET_TH_LOTTERY_PRIZE_ACK, id, int32_t(isDue), credits);
  }

  void note(const THLottery_Claim& claim) {
    const LotteryTicketId id{claim.drawNumber, claim.ticketNumber};
    Ticket* ticket = m_draws.find(m_seat.account(), id);
    // The test for a negative prize matters: a ticket without a big prize has -1 there, and a
    // claim for -1 would otherwise match it.
    const bool isDue = ticket && winOf(id).isSettled(*ticket) && !ticket->claim && claim.winPrize >= 0 &&
                       winOf(id).big == claim.winPrize;
    if (isDue) ticket->isTaken = true, ticket->claim = claim, ticket->claimed = m_draws.now();
    m_seat.reply(LOTTERY_S2U_UPDATE_TH_LOTTERY_SPECIAL_PRIZE_DATE_ACK, id, claim.winPrize, int32_t(isDue));
  }

  Lottery& m_draws = lottery(m_seat.house());
};

std::vector<Json> rowsOf(Lottery& draws, Feature::Form& form) {
  std::vector<Json> rows;
  for (const Ticket& ticket : draws.ticketsOf(form)) {
    // Inside this loop the draw is known to be listed, because ticketsOf() gives an empty list for
    // any other.
    const int draw = *draws.drawOf(std::stoi(form["DrawNumber"]));
    const bool isDrawn = draws.isDrawn(draw);
    // The filler for an undrawn number can match no ticket. A plain -1 would not do: ticket 0 is
    // its neighbour and would seem to win kind 1.
    const Win win(isDrawn ? draws.drawn(draw) : std::vector(4, -1'001'001), ticket.number);
    // "Type" is 1 before the draw, 2 for no prize, 3 for a prize to take and 4 for one taken.
    // "State" stays -1 until any credits have been taken, as the claim comes after them. Ticket 7
    // of account 12345 gets the id 7345.
    rows.push_back({{"IndexNo", ticket.index},
                    {"DrawNumber", draws.numberOf(draw)},
                    {"LotteryTicketNumber", ticket.number},
                    {"AccountID", std::stoi(form["AccountID"])},
                    {"LotteryTicketID", ticket.index * 1000 + std::stoi(form["AccountID"]) % 1000},
                    {"Type", !isDrawn            ? 1
                             : win.kinds.empty() ? 2
                             : ticket.isTaken    ? 4
                                                 : 3},
                    {"TotalWinMoney", win.credits},
                    {"WinPrizeList", win.kinds},
                    {"CreateTime", webTime(ticket.earned)},
                    {"State", win.big >= 0 && win.isSettled(ticket) ? claimState(draws, ticket) : -1}});
  }
  return rows;
}

Json claimOf(Lottery& draws, Account* account, Feature::Form& form) {
  const LotteryTicketId id{std::atoi(form["DrawNumber"].c_str()), std::atoi(form["TicketNumber"].c_str())};
  // find() gives tickets just while their prizes can be taken, so the numbers read below have been
  // drawn.
  const Ticket* ticket = account ? draws.find(*account, id) : nullptr;
  const int32_t big = ticket ? Win(draws.drawn(*draws.drawOf(id.drawnumber)), id.ticketnumber).big : -1;
  if (big < 0) return {{"Code", -1}, {"Message", "no such prize"}};
  // Without a claim the bank fields are sent with their default values.
  const THLottery_Claim claim = ticket->claim.value_or(THLottery_Claim{});
  return success({{"DrawNumber", id.drawnumber},
                  {"WinPrize", big},
                  {"WinMoney", prizes[big]},
                  {"State", claimState(draws, *ticket)},
                  {"Description", ""},
                  {"UserBank", claim.bankId},
                  {"UserRealName", claim.userName},
                  {"UserBankAccountID", claim.bankAccountId},
                  {"UserTelNo", claim.telephoneNumber}});
}

const bool isServed = addFeature("lottery", [](Feature& feature) {
  // Makes the first tickets from the numbers of draw 0. Flipping the lowest bit gives a neighbour
  // of the first prize (123456 becomes 123457); the next three keep the first three, last three
  // and last two digits that win. The last two are fixed and win by chance alone.
  const auto gift = [](const std::vector<int32_t>& n) {
    return std::vector{n[0] ^ 1, n[1] / 1000 * 1000 + 517, 204'000 + n[2] % 1000, 731'900 + n[3] % 100, 90'412,
                       558'263};
  };
  // This has to come before the call of lottery() below, which follows the stored pointer.
  feature.house().shared.get<std::shared_ptr<Lottery>>("first lottery") =
      std::make_shared<Lottery>(feature, service, gift);
  Lottery& draws = lottery(feature.house());
  feature.addService(service, hostOf<Host>);
  draws.serve([&draws](Account& account, int64_t by) { fill(draws, account, by, 0); },
              [](Seat& seat) { tellSettings(seat), tellInfos(seat); });

  feature.config = {{"APIConfig/TicketUrl", feature.http() + "/api/lottery/th/"},
                    {"LinkURL/LotteryAnnouncePic", feature.http() + "/web/lottery/"}};
  feature.versions["LotteryAnnounce"] = "type=1&name=lucky_numbers";
  feature.addPage("/web/lottery/", [](auto&) { return poster("lottery"); });
  feature.addMerchantCommand("LotteryPromptMessage", {.isSigned = false}, [&draws](Account*, Feature::Form& form) {
    // Something waits for the player if credits are untaken or a big prize is unclaimed.
    const auto waits = [](const Json& row) { return row["Type"] == 3 || row["State"] == 0; };
    return success({{"PromptMessage", std::ranges::any_of(rowsOf(draws, form), waits)}});
  });
  feature.addMerchantCommand("LotteryTicketInfo", {.isSigned = false}, [&draws](Account*, Feature::Form& form) {
    std::vector<Json> fresh;
    Json winners = Json::array();
    for (const Json& row : rowsOf(draws, form)) {
      // Rows the client has already seen are left out of the paged list, but winners are listed
      // whatever "LastNo" says.
      if (row["IndexNo"] > std::atoi(form["LastNo"].c_str())) fresh.push_back(row);
      if (row["Type"] >= 3) winners.push_back(row);
    }
    const auto [page, rows] = pageOf(fresh, form);
    return success({{"Page", page}, {"listAll", rows}, {"listWin", winners}});
  });
  feature.addMerchantCommand("ReadLotteryBigPrizeInfo", {.isSigned = false}, [&](Account*, Feature::Form& form) {
    return claimOf(draws, feature.house().accounts.find(form["UserName"]), form);
  });
});

}  // namespace
}  // namespace backend::lottery::first
