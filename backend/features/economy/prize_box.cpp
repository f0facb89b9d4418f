/*
 * Keeps an account's gift prizes and answers the client that lists, collects or removes them. Each
 * request that command() knows gets one reply. Collecting goes through collect(), which hands a
 * prize over before marking it as gotten, and removal takes out marked prizes alone. waits()
 * decides for both summary() and collect() whether a prize can still be had, so the hint and the
 * result follow the same rule.
 */
#include "economy.h"
#include "session/economy/finance_records.h"

namespace backend::economy {
namespace {

using namespace Va2::User::Finance;
using Va2::Types::PrizeCode;

class PrizeBox : public GameHost {
  using Asked = Va2::Protocols::FinanceUserToServiceCommandType;
  using Told = Va2::Protocols::FinanceServiceToUserCommandType;
  using Prizes = std::vector<PrizeItemContent>;

 public:
  using GameHost::GameHost;
  void command(Message& in) override {
    switch (Asked(in.type)) {
      case Asked::LISTENER_READY:
      case Asked::LISTENER_READY_MODE:
        return m_seat.reply(uint8_t(Told::IS_HAVE_NOT_GOTTON_PRIZEITEM), summary());
      case Asked::QUERY_TIME:
        return m_seat.reply(uint8_t(Told::SERVER_TIME), dateIn(m_seat, 0));
      case Asked::QUERY_PRIZES:
        return sendList(m_seat, Told::USER_PRIZES, m_prizes);
      case Asked::REQUEST_GET_PRIZEITEMS: {
        GetPrizeItemResult result;
        // Results keep the order of the ids. The transform writes through begin() and adds no
        // places, so itemList needs at least as many as prizeIdList. An id sent twice can succeed
        // once: the second time its prize is already marked.
        std::ranges::transform(in.read<ReqPrizeIds>().prizeIdList, result.itemList.begin(),
                               [this](uint32_t id) { return GetPrizeItemResultContent{collect(id), id}; });
        return m_seat.reply(uint8_t(Told::GET_PRIZEITEMS_RESULT), result);
      }
      case Asked::REMOVE_PRIZES: {
        RemovePrizeResultInfo result;
        for (const uint32_t id : in.read<ReqPrizeIds>().prizeIdList) {
          // An uncollected prize stays in the box and is answered with false. A zero id gets no
          // entry in the reply.
          const auto isIt = [id](auto& prize) { return prize.prizeId == id && prize.hasGotton; };
          if (id) result.resultList.push_back({id, std::erase_if(m_prizes, isIt) > 0});
        }
        return m_seat.reply(uint8_t(Told::REMOVE_PRIZES_RESULT), result);
      }
      default:
        return;
    }
  }

 private:
  Prizes firstPrizes() const {
    const auto prize = [this](uint32_t id, const PrizeCode& code, uint32_t count, int daysLeft) {
      return PrizeItemContent{.prizeId = id,
                              .prizeItemIndex = code.ToString(),
                              .itemCount = count,
                              .getFrom = "Welcome gift",
                              .createTime = dateIn(m_seat, int(id) - 10),
                              .deadline = dateIn(m_seat, daysLeft),
                              .deadlineType = daysLeft != 0};
    };
    // The last number is daysLeft: 0 means no deadline, 7 one that is still ahead, and -1 one
    // already past, so prize 4 is listed but can't be collected.
    return {prize(1, PrizeCode::Icoin(), 500, 0), prize(2, PrizeCode::Vitem(coal), 3, 7),
            prize(3, PrizeCode::Gold(), 20, 0), prize(4, PrizeCode::Icoin(), 900, -1)};
  }
  bool waits(const PrizeItemContent& prize) const {
    return !prize.hasGotton && (!prize.deadlineType || prize.deadline >= dateIn(m_seat, 0));
  }
  // Money or gold settles the answer at once, while an item is only remembered, because a later
  // prize may still outrank it.
  HasNotGottenPrizeItemType summary() const {
    auto found = HasNotGottenPrizeItemType::NO_ITEM;
    for (const auto& prize : m_prizes) {
      if (!waits(prize)) continue;
      if (!PrizeCode(prize.prizeItemIndex).isVitem()) return HasNotGottenPrizeItemType::HAS_ICOIN_OR_GOLD;
      found = HasNotGottenPrizeItemType::HAS_VITEM;
    }
    return found;
  }
  void addGold(uint32_t amount) {  // no command tells a client of this balance, so the journal does
    m_seat.house().log("gold", std::to_string(m_seat.account().kept.get<int64_t>("gold") += amount));
  }
  ExchangeRequestResultType collect(uint32_t id) {
    using enum ExchangeRequestResultType;
    const auto prize = std::ranges::find(m_prizes, id, &PrizeItemContent::prizeId);
    if (prize == m_prizes.end()) return INVALID_INDEX;
    // An expired prize that was never collected gets the same answer as an unknown id.
    if (!waits(*prize)) return prize->hasGotton ? HAVE_GOT_THIS_ITEM_BEFORE : INVALID_INDEX;
    const PrizeCode code(prize->prizeItemIndex);
    // Without room for the items this returns before the prize is marked, so the player can try
    // again later.
    if (code.isVitem() && !giveItems(m_seat.account(), code.vitemId, uint8_t(prize->itemCount))) return NOT_ENOUGH_ROOM;
    if (code.isMoney()) m_seat.account().add(prize->itemCount, Notice::Transferred);
    if (code.isGold()) addGold(prize->itemCount);
    prize->hasGotton = true;
    prize->getTime = dateIn(m_seat, 0);
    return SUCCESS;
  }

  // firstPrizes() runs while this member is being initialised, so it may use m_seat from the base
  // class but not m_prizes.
  Prizes& m_prizes = m_seat.account().kept.get<Prizes>("prizes", firstPrizes());
};

}  // namespace

std::unique_ptr<GameHost> prizeBox(Seat& seat) { return hostOf<PrizeBox>(seat); }

}  // namespace backend::economy
