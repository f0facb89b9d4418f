/*
 * Keeps the player's stacks of items and answers requests to show, move, sell and compose them.
 * The stacks live in Depots inside the account, so giveItems() and the service work on the same
 * data. Each stack sits in a map under its slot number and carries that number itself, and the two
 * have to agree. A stack of 0 items counts as no stack, so the methods that can leave one end with
 * sweep(). compose() works on a copy and commits it at the end, while move() and sell() change the
 * live stacks.
 */
#include "backend/features/pictures/pictures.h"
#include "economy.h"
#include "session/economy/inventory_records.h"

namespace backend::economy {
namespace {

using namespace Va2::User::Inventory;

// Only move() holds stacks to this limit; put() stores the count it is given.
constexpr uint8_t stackLimit = 99;

// Slots are numbered from 1 across all depots, so two depots have slots 1 to 40, and 0 is free to
// mean no slot.
struct Depots {
  static constexpr uint32_t slotsEach = 20;
  uint8_t count = 2;
  // The starting stacks use the serials 1 to 3, so the next one made gets 4. More starting stacks
  // would need a higher value here.
  uint32_t lastSerial = 3;
  std::map<uint32_t, VitemData> bySlot{{1, {1, ore, 1, 7}}, {2, {2, coal, 2, 3}}, {3, {3, ore, 3, 2}}};

  static Depots& of(Account& account) { return account.kept.get<Depots>("inventory"); }
  uint32_t slots() const { return count * slotsEach; }
  uint32_t freeSlot() const {  // 0: none
    for (uint32_t slot = 1; slot <= slots(); ++slot) {
      if (!bySlot.contains(slot)) return slot;
    }
    return 0;
  }
  // Needs a free slot, so callers ask freeSlot() first; with none, the stack would land under 0,
  // outside the depots. It starts a new stack even if one of that kind has room.
  const VitemData& put(uint32_t kind, uint8_t items) {
    const uint32_t slot = freeSlot();
    return bySlot[slot] = {++lastSerial, kind, slot, items};
  }
  // Looking up an unused slot with [] in move() or sell() creates an empty stack. Left in the map,
  // it would make freeSlot() pass over that slot.
  void sweep() {
    std::erase_if(bySlot, [](auto& entry) { return !entry.second.count; });
  }
  // Both ends are included, and the map gives the stacks in slot order.
  std::vector<VitemData> stacks(uint32_t first, uint32_t last) const {
    std::vector<VitemData> all;
    for (const auto& [slot, stack] : bySlot) {
      if (slot >= first && slot <= last) all.push_back(stack);
    }
    return all;
  }
};

VitemAttribute attributeOf(uint32_t kind) {
  static const std::map<uint32_t, std::pair<const char*, int32_t>> known{
      {ore, {"Ore", 10}}, {coal, {"Coal", 5}}, {ingot, {"Ingot", 60}}, {slag, {"Slag", 1}}, {steel, {"Steel", 90}}};
  // An unknown kind gets the value 0, and sendImage() takes that as the sign that there is no such
  // item. A known kind therefore needs a value above 0 to have a picture.
  const auto [name, value] = known.contains(kind) ? known.at(kind) : std::pair("Curio", 0);
  return {.id = kind, .value = value, .tradable = 1, .stack = stackLimit, .name = name};
}

// A sure one, one that fails every other time, and one whose time is over. Chances are in per cent.
std::vector<RecipeData> recipesAt(const Seat& seat) {
  const auto recipe = [&seat](uint32_t id, uint32_t product, uint32_t chance, uint8_t ores, int daysLeft) {
    return RecipeData{{.recipeId = id,
                       .productName = attributeOf(product).name,
                       .productIndex = product,
                       .probability = chance,
                       .failedComposeId = slag},
                      {.kinds = 2,
                       .materialIds = {ore, coal},
                       .materialCounts = {ores, 1},
                       .startTime = dateIn(seat, -30),
                       .expireTime = dateIn(seat, daysLeft)}};
  };
  // recipe() finds a recipe by its position, so the ids have to run 1, 2, 3 in this order without
  // gaps.
  return {recipe(1, ingot, 100, 4, 30), recipe(2, steel, 50, 3, 30), recipe(3, ingot, 100, 2, -1)};
}

class InventoryService : public GameHost {
  using Asked = Va2::Protocols::InventoryUserToServiceCommandType;
  using Told = Va2::Protocols::InventoryServiceToUserCommandType;

 public:
  using GameHost::GameHost;
  // Requests of other types are passed over without a reply.
  void command(Message& in) override {
    switch (Asked(in.type)) {
      case Asked::IMAGE:
        return sendImage(in.read<ImageRequest>());
      case Asked::USER_DEPOT:
        return tell(Told::USER_DEPOT, UserDepot{{m_seat.playerId()}, m_depots.count});
      case Asked::COMPOSE_VITEMS_DATA:
        return sendList(m_seat, Told::COMPOSE_VITEMS_DATA, m_depots.stacks(1, m_depots.slots()));
      case Asked::CHEST_VITEM_INFO: {  // other players' depots look empty
        const auto [account, first, last] = in.read<RequestVitemInfo>();
        ReplyChestVitemInfo reply{account, first, last, {}};
        if (account.id == m_seat.playerId()) reply.vitems = m_depots.stacks(first, last);
        return tell(Told::CHEST_VITEM_INFO, reply);
      }
      case Asked::VITEM_ATTRIBUTE:
        return describe(in);
      case Asked::RECIPE_DATA:
        return sendList(m_seat, Told::RECIPE_DATA, m_recipes);
      case Asked::VITEMS_DATA_BY_RECIPE:
        return tell(Told::VITEMS_DATA_BY_RECIPE, partsOf(in.read<uint32_t>()));
      case Asked::COMPOSE:
        return tell(Told::COMPOSE_ITEM_DATA, compose(in.read<uint32_t>()));
      case Asked::VITEM_MOVE:
        return tell(Told::VITEM_MOVE, move(in.read<RequestVitemMove>()));
      case Asked::SELL_VITEM:
        return tell(Told::SELL_VITEM, sell(in.read<VitemSellData>()));
      case Asked::SELL_DEPOT:
        return tell(Told::SELL_DEPOT, sellDepot());
      default:
        return;
    }
  }

 private:
  void tell(Told type, const auto& content) { m_seat.reply(uint8_t(type), content); }

  // The client may split its list over several messages. The answers pile up in m_described until
  // the piece marked as ended, and the exchange then empties it for the next list.
  void describe(Message& piece) {
    const auto header = piece.read<Va2::SequenceCommandHeader>();
    for (int i = 0; i < header.itemCount; ++i) m_described.push_back(attributeOf(piece.read<uint32_t>()));
    if (header.ended) sendList(m_seat, Told::VITEM_ATTRIBUTE, std::exchange(m_described, {}));
  }
  void sendImage(const ImageRequest& wanted) {
    constexpr size_t pieceLength = 1900;
    if (!attributeOf(wanted.vitemId).value)
      return tell(Told::REPORT, InventoryReport{wanted.fileName, InventoryReport::IMAGE_ID_NOT_FOUND});
    const std::string bytes = poster("1002").body;
    ImageData piece{wanted.vitemId,
                    wanted.imageType,
                    wanted.imageSerialNumber,
                    uint32_t(bytes.size()),
                    wanted.fileName,
                    0,
                    false,
                    {},
                    {}};
    // The flag is tested before each round, so even an empty picture sends one piece. With 3800
    // bytes the second piece is already final, as 1900 + 1900 reaches the size, and no empty third
    // one follows.
    for (size_t at = 0; !piece.isFinalPiece; at += pieceLength, ++piece.serialNumber) {
      const std::string part = bytes.substr(at, pieceLength);
      piece.data.assign(part.begin(), part.end());
      piece.isFinalPiece = at + pieceLength >= bytes.size();
      tell(Told::IMAGE, piece);
    }
  }
  // Id 0 wraps round to the largest uint32_t and fails the test like any id that is too high. The
  // result can be null, so callers check it first.
  const RecipeData* recipe(uint32_t id) const { return id - 1 < m_recipes.size() ? &m_recipes[id - 1] : nullptr; }
  RecipeInfo partsOf(uint32_t recipeId) const {
    if (!recipe(recipeId)) return {recipeId, {}, {}, {}};
    const auto& [basic, needs] = *recipe(recipeId);
    RecipeInfo info{recipeId, attributeOf(basic.productIndex), attributeOf(basic.failedComposeId), {}};
    for (size_t i = 0; i < needs.kinds; ++i) info.attributes.push_back(attributeOf(needs.materialIds[i]));
    return info;
  }
  VitemComposedResult compose(uint32_t recipeId) {
    if (!recipe(recipeId)) return {VitemComposedResult::INDEX_INVALID, {}, recipeId};
    const auto& [basic, needs] = *recipe(recipeId);
    if (needs.expireTime < dateIn(m_seat, 0)) return {VitemComposedResult::RECIPE_EXPIRED, {}, recipeId};
    // The materials are taken from a copy, so a refusal halfway through leaves the real depots as
    // they were.
    Depots after = m_depots;
    for (size_t i = 0; i < needs.kinds; ++i) {
      uint8_t missing = needs.materialCounts[i];
      for (auto& [slot, stack] : after.bySlot) {
        // Takes from the lowest slots first and goes on to the next stack when one runs out.
        // Recipe 1 made twice from the starting stacks takes 4 of the 7 ore in slot 1, then the 3
        // left there and 1 from slot 3.
        const uint8_t taken = stack.vitemId == needs.materialIds[i] ? std::min(missing, stack.count) : 0;
        stack.count -= taken;
        missing -= taken;
      }
      if (missing) return {VitemComposedResult::MATERIAL_NOT_ENOUGH, {}, recipeId};
    }
    // Asked before the roll, so a player without space loses no materials.
    if (!after.freeSlot()) return {VitemComposedResult::USER_DONT_HAVE_SPACE, {}, recipeId};
    // The roll runs from 0 to 99, so 100 per cent cannot fail and 50 succeeds on 0 to 49. A
    // failure uses up the materials as well and leaves the failure item.
    const bool succeeds = uint32_t(roll(m_seat.chance(), 100)) < basic.probability;
    // A copy, because put() returns a reference into the map that is swept and replaced next.
    const VitemData made = succeeds ? after.put(basic.productIndex, basic.productCount)
                                    : after.put(basic.failedComposeId, needs.failureItemCount);
    after.sweep();
    m_depots = after;
    return {succeeds ? VitemComposedResult::SUCCESS : VitemComposedResult::FAILED,
            {made.serialNumber, made.vitemId, made.slotIndex, made.count},
            recipeId};
  }
  VitemMovedResult move(const RequestVitemMove& asked) {
    const uint32_t source = asked.fromSlotIndex, target = asked.toSlotIndex;
    // The source has to be looked up with contains(), as [] would create it. The target may be
    // empty but must lie within the depots; otherwise the default result goes back.
    if (!m_depots.bySlot.contains(source) || !target || target > m_depots.slots() || target == source) return {};
    VitemData &from = m_depots.bySlot[source], &to = m_depots.bySlot[target];
    VitemMovedResult result{.succeeded = true};
    if (from.vitemId == to.vitemId) {
      // Moves only what fits: 60 onto 70 moves 29, which leaves 31 and makes 99. Onto a full stack
      // it moves 0.
      const auto moved = uint8_t(std::min<int>(from.count, stackLimit - to.count));
      from.count -= moved;
      to.count += moved;
      result.type = VitemMovedResult::COMBINE;
    } else {
      result.type = to.count ? VitemMovedResult::SWAP : VitemMovedResult::CHANGE;
      // This swaps the slot numbers inside the stacks too, so the lines below set them back to
      // match their keys. If the target was empty, the source is now, and sweep() removes it.
      std::swap(from, to);
    }
    result.from = {from.vitemId, from.slotIndex = source, from.count};
    result.to = {to.vitemId, to.slotIndex = target, to.count};
    m_depots.sweep();
    return result;
  }
  // The serial has to match, so a request made before the slot's content changed does not sell the
  // new stack. The price follows the kind in the slot, and the asked one is only repeated in the
  // reply: 3 ingots bring 3 * 60 = 180.
  VitemSoldResult sell(const VitemSellData& asked) {
    VitemData& stack = m_depots.bySlot[asked.slotIndex];
    const bool isSold = asked.count && stack.serialNumber == asked.serialNumber && stack.count >= asked.count;
    if (isSold) {
      stack.count -= asked.count;
      m_seat.account().add(attributeOf(stack.vitemId).value * asked.count, Notice::Transferred);
    }
    // Filled in before the sweep, which may erase the stack that is referred to here.
    const VitemSoldResult result{isSold, asked.vitemId, asked.slotIndex, stack.count};
    m_depots.sweep();
    return result;
  }
  DepotSoldResult sellDepot() {  // the last one
    // Has to come first: with no depots, the slot numbers below would wrap round below zero.
    if (!m_depots.count) return DepotSoldResult::WITHOUT_DEPOT;
    // With two depots this looks at slots 21 to 40. Only an empty depot can go, so no stack is
    // left beyond the last slot.
    if (!m_depots.stacks(m_depots.slots() - Depots::slotsEach + 1, m_depots.slots()).empty())
      return DepotSoldResult::DEPOT_WITH_ITEM;
    --m_depots.count;
    return DepotSoldResult::SUCCESS;
  }

  // Refers to the account's own record, so changes outlast this service. The recipes are made once
  // per service, with their dates counted from that moment.
  Depots& m_depots = Depots::of(m_seat.account());
  const std::vector<RecipeData> m_recipes = recipesAt(m_seat);
  std::vector<VitemAttribute> m_described;
};

}  // namespace

std::unique_ptr<GameHost> inventory(Seat& seat) { return hostOf<InventoryService>(seat); }

// Makes one new stack, and on false nothing has changed. It sends no message to the client itself.
bool giveItems(Account& account, uint32_t kind, uint8_t count) {
  Depots& depots = Depots::of(account);
  if (!depots.freeSlot()) return false;
  depots.put(kind, count);
  return true;
}

}  // namespace backend::economy
