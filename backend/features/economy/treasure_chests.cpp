/*
 * Runs a chest game on two maps kept with the account: the player's own chests and those on the
 * market. command() answers the lists directly and passes other requests, by chest index, to buy()
 * or operate(). Buying moves a chest from the market to the player; opening, deleting or selling
 * one ends with its removal. A sale takes two steps: operate() puts the chest on offer with a due
 * time, and the repeated findBuyers() later pays for it and tells the client.
 */
#include "economy.h"
#include "net/records/protocol.h"
#include "session/economy/chest_records.h"

namespace backend::economy {
namespace {

using namespace Va2::User::TreasureChest;

// Each player has a market of their own, where computer players sell, and buy what is offered after a minute.
class TreasureChests : public GameHost {
  using Asked = Va2::Protocols::FinanceUserToServiceCommandType;
  using Told = Va2::Protocols::FinanceServiceToUserCommandType;
  using Ack = TreasureChestOperationAckType;
  using Kind = TreasureChestKind;
  // Limits how many own chests may have isUsed set. Chests without it take no place.
  static constexpr uint32_t grid = 6;
  static constexpr double secsToSell = 60;
  // An index is in own or in market, not in both, and stays the same when a chest is bought. A
  // time in soldAt counts only while its chest is on offer; cancelling leaves it there, and the
  // next offer overwrites it.
  struct Hoard {
    std::map<uint32_t, TreasureChest> own, market;
    std::map<Kind, uint32_t> keys{{Kind::IRON, 2}, {Kind::SILVER, 1}};
    std::map<uint32_t, double> soldAt;
  };

 public:
  explicit TreasureChests(Seat& seat) : GameHost(seat) {
    // The members are initialised before this body runs, so findBuyers() can rely on m_hoard.
    m_seat.every(5, [this] { findBuyers(); });
  }
  void command(Message& in) override {  // each answer has its request's number
    switch (Asked(in.type)) {
      case Asked::TREASURE_CHEST_REQUEST_MAX_GRID:
        return m_seat.reply(in.type, grid);
      case Asked::TREASURE_CHEST_REQUEST_CHESTES: {
        std::vector<TreasureChest> all;
        for (const auto& [index, chest] : m_hoard.own) all.push_back(chest);
        return sendList(m_seat, in.type, all);
      }
      case Asked::TREASURE_CHEST_REQUEST_KEYS: {
        std::vector<ChestKey> all;
        for (const auto& [kind, amount] : m_hoard.keys) all.push_back({ChestKeyKind(kind), amount});
        return m_seat.reply(in.type, all);
      }
      case Asked::TREASURE_CHEST_REQUEST_TRADING_LIST: {
        const auto kind = in.read<Kind>();
        return sendList(m_seat, in.type, offers(kind), kind);
      }
      default: {
        const auto index = in.read<uint32_t>();
        Writer more;
        // The result is worked out in its own statement because buy() and operate() also fill the
        // bytes that follow it in the reply. Those bytes stay empty on failure.
        const Ack result =
            Asked(in.type) == Asked::TREASURE_CHEST_BUY_CHEST ? buy(index, more) : operate(Asked(in.type), index, more);
        return m_seat.reply(in.type, TreasureChestOperationAck{index, result}, more);
      }
    }
  }

 private:
  Hoard firstHoard() const {
    Hoard hoard;
    uint32_t index = 0;
    // Chests 1 to 3 (iron, gold, silver) go to the player, and 4 and 5 (copper, diamond) to the
    // market. Chest 3 alone starts outside the grid, and there is no key for the gold one.
    for (const Kind kind : {Kind::IRON, Kind::GOLD, Kind::SILVER, Kind::COPPER, Kind::DIAMOND}) {
      ++index;
      (index <= 3 ? hoard.own : hoard.market)[index] = {.index = index,
                                                        .kind = kind,
                                                        .sellCost = 100 * uint32_t(kind),
                                                        .isUsed = index != 3,
                                                        .isLightening = index == 1,
                                                        .source = "Welcome gift",
                                                        .endTime = dateIn(m_seat, 7)};
    }
    return hoard;
  }
  std::vector<Trading> offers(Kind kind) const {
    std::vector<Trading> all;
    const auto offer = [&](const TreasureChest& c, const std::string& seller) {
      // NONE asks for every kind. The player's own offers are listed too, under their nickname.
      if (kind == Kind::NONE || kind == c.kind)
        all.push_back({c.index, c.index, uint8_t(c.kind), c.sellCost, c.isLightening, seller, c.endTime});
    };
    for (const auto& [index, chest] : m_hoard.market) offer(chest, "Trader Olm");
    for (const auto& [index, chest] : m_hoard.own) {
      if (chest.isOnTrading) offer(chest, m_seat.nickname());
    }
    return all;
  }
  bool isGridFull() const {
    return std::ranges::count_if(m_hoard.own, [](auto& entry) { return entry.second.isUsed; }) >= grid;
  }
  Ack buy(uint32_t index, Writer& bought) {
    // An own chest on offer is not in this map, so players can't buy from themselves.
    if (!m_hoard.market.contains(index)) return Ack::NOT_TRADING_ERROR;
    const TreasureChest chest = m_hoard.market[index];
    if (m_seat.account().money < chest.sellCost) return Ack::MONEY_NOT_ENOUGH_ERROR;
    if (isGridFull()) return Ack::NO_EMPTY_GRID_ERROR;
    // The cast comes before the minus sign, as negating an unsigned cost would wrap round instead
    // of giving a negative amount.
    m_seat.account().add(-int64_t(chest.sellCost));
    m_hoard.own.insert(m_hoard.market.extract(index));
    bought.raw(bytesOf(chest));
    return Ack::SUCCESS;
  }
  Ack operate(Asked operation, uint32_t index, Writer& prize) {
    if (!m_hoard.own.contains(index)) return Ack::FAIL;
    TreasureChest& chest = m_hoard.own[index];
    // Cancelling is handled first because it is the one operation allowed on a chest that is on
    // offer; the next check refuses the others.
    if (operation == Asked::TREASURE_CHEST_CANCEL_SELL_CHEST)
      return std::exchange(chest.isOnTrading, false) ? Ack::SUCCESS : Ack::NOT_TRADING_ERROR;
    if (chest.isOnTrading) return Ack::TRADING_ERROR;
    switch (operation) {
      case Asked::TREASURE_CHEST_MOVE_CHEST:
        if (chest.isUsed) return Ack::USED_ERROR;
        if (isGridFull()) return Ack::NO_EMPTY_GRID_ERROR;
        chest.isUsed = true;
        return Ack::SUCCESS;
      case Asked::TREASURE_CHEST_SELL_CHEST:
        chest.isOnTrading = true;
        m_hoard.soldAt[index] = m_seat.now() + secsToSell;
        return Ack::SUCCESS;
      case Asked::TREASURE_CHEST_OPEN_CHEST:
        if (!chest.isUsed) return Ack::NOT_USED_ERROR;
        // Looking up a kind without keys adds it with an amount of 0, which the key list then
        // shows. The check also keeps the decrement from going below zero.
        if (!m_hoard.keys[chest.kind]) return Ack::KEY_KIND_ERROR;
        --m_hoard.keys[chest.kind];
        m_seat.account().add(2 * chest.sellCost, Notice::Transferred);
        // The prize is written before the fall through to the erase, since chest refers to the
        // entry that is erased there.
        prize.raw(bytesOf(TreasureChestPrize{index, "Coins", 2 * chest.sellCost}));
        [[fallthrough]];
      case Asked::TREASURE_CHEST_DELETE_CHEST:
        m_hoard.own.erase(index);
        return Ack::SUCCESS;
      default:
        return Ack::FAIL;
    }
  }
  void findBuyers() {
    std::erase_if(m_hoard.own, [this](const auto& entry) {
      const auto& [index, chest] = entry;
      // The due time is looked up only for chests on offer. A chest offered at second 100 is due
      // at 160 and goes at the first run from then on.
      if (!chest.isOnTrading || m_seat.now() < m_hoard.soldAt[index]) return false;
      m_seat.account().add(chest.sellCost, Notice::Transferred);
      m_seat.reply(uint8_t(Told::TREASURE_CHEST_SOLD_NOTIFY), index);
      return true;
    });
  }

  Hoard& m_hoard = m_seat.account().kept.get<Hoard>("chests", firstHoard());
};

}  // namespace

std::unique_ptr<GameHost> treasureChests(Seat& seat) { return hostOf<TreasureChests>(seat); }

}  // namespace backend::economy
