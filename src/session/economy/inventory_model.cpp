/*
 * Keeps items, recipes and item descriptions in step with the inventory service. A request
 * registers its kind with m_requestKeeper and sends a command; OnCommand decodes the reply and
 * passes it to a Reply method, which updates the stored data and may send the next command of the
 * chain. CallEvent ends the chain and raises the event for the registered kind. Pictures go
 * through m_images instead and leave the keeper alone. The user's own items must have arrived
 * before a move, a sale or the recipe counts, which assert that their list exists.
 */
#include "session/economy/inventory_model.h"

#include "session/economy/replies.h"

namespace Va2::User::Inventory {

namespace Assert = Morwen::Assert;
using Detail::whole;
using ToInventory = Protocols::InventoryUserToServiceCommandType;
using FromInventory = Protocols::InventoryServiceToUserCommandType;

[[noreturn]] static void refuse(const std::string& warning) {
  Morwen::Tracer::WriteWarn(warning);
  Assert::InvalidArgument();
}

// Gives a pointer into the list, const if the list is const, or null for an empty slot. Adding to
// or erasing from the list can invalidate it.
template <class List>
static auto* inSlot(List& items, uint32_t slot) {
  const auto found = std::ranges::find(items, slot, &VitemData::slotIndex);
  return found == items.end() ? nullptr : &*found;
}

template <class Map>
static auto* valueAt(const Map& map, const typename Map::key_type& key) {
  const auto found = map.find(key);
  return found == map.end() ? nullptr : &found->second;
}

InventoryModel::InventoryModel(IUserClient& userClient)
    : m_userClient(userClient),
      m_serviceClient(
          userClient.CreateServiceClient(Types::ServiceType::INVENTORY, {this, &InventoryModel::OnCommand})) {}

void InventoryModel::request(RequestKeeper::Request kind, const Command& command) {
  m_requestKeeper.TryToRequest(kind);
  m_serviceClient->SendCommand(command);
}

// Registers the kind here because refreshVitems() registers none: compositions and depot sales use
// it as the tail of their own chains, and their kind has to last until CallEvent().
void InventoryModel::RequestVitems() {
  m_requestKeeper.TryToRequest(RequestKeeper::VITEMS);
  refreshVitems();
}

void InventoryModel::RequestVitemAttributes(const std::vector<uint32_t>& ids) {
  m_requestKeeper.TryToRequest(RequestKeeper::VITEM_ATTRIBUTES);
  // If every id is known already, the event is raised inside this call, before it returns.
  DoRequestVitemAttributes(ids);
}

bool InventoryModel::RequestVitemAttributesByRecipe(uint32_t id) {
  if (m_requestedByRecipeAttributes.contains(id)) return false;
  request(RequestKeeper::VITEM_ATTRIBUTES_BY_RECIPE, Command(ToInventory::VITEMS_DATA_BY_RECIPE, id));
  // Entered after the request, so that an exception on the way leaves the id free for another try.
  m_requestedByRecipeAttributes.insert(id);
  return true;
}

void InventoryModel::RequestRecipe() {
  if (m_requestedRecipe) return;
  request(RequestKeeper::RECIPE, Command(ToInventory::RECIPE_DATA));
  m_requestedRecipe = true;
}

void InventoryModel::RequestComposeVitem(uint32_t id) {
  request(RequestKeeper::COMPOSE_VITEM, Command(ToInventory::COMPOSE, id));
}

void InventoryModel::RequestMoveVitem(uint32_t fromIdx, uint32_t toIdx) {
  const VitemData *from = inSlot(vitems(), fromIdx), *to = inSlot(vitems(), toIdx);
  // Slot 0 is refused at both ends, and the source must hold an item. The target may be empty,
  // which the command expresses as kEmptySlot.
  Assert::IsTrue(fromIdx && toIdx && from);
  const RequestVitemMove move{fromIdx, from->vitemId, toIdx, to ? to->vitemId : RequestVitemMove::kEmptySlot};
  request(RequestKeeper::MOVE_VITEM, Command(ToInventory::VITEM_MOVE, move));
}

void InventoryModel::RequestSellVitem(uint32_t idx, uint8_t count) {
  const VitemData* item = inSlot(vitems(), idx);
  Assert::IsTrue(item && item->count >= count);
  request(RequestKeeper::SELL_VITEM,
          Command(ToInventory::SELL_VITEM, VitemSellData{idx, item->vitemId, item->serialNumber, count}));
}

void InventoryModel::RequestSellDepot() { request(RequestKeeper::SELL_DEPOT, Command(ToInventory::SELL_DEPOT)); }

void InventoryModel::RequestChestVitems(Types::AccountId id, uint32_t beginIdx, uint32_t endIdx) {
  // Both ends are inclusive, hence the -1: were the limit 10, a request for 1 to 50 would go out
  // as 1 to 10, and the rest would need another request. The sum is taken in 64 bits so that a
  // start near the top of the range does not wrap round.
  const auto last = uint32_t(std::min<uint64_t>(endIdx, uint64_t(beginIdx) + MAX_REQUEST_VITEM_COUNT - 1));
  request(RequestKeeper::CHEST_VITEMS, Command(ToInventory::CHEST_VITEM_INFO, RequestVitemInfo{id, beginIdx, last}));
}

void InventoryModel::RequestImage(uint32_t id, ImageType type) {
  // A complete picture is announced at once, without the service. One that is still on its way
  // sends nothing; its event follows with the final piece.
  if (FindImage(id, type)) return OnImageReceived(id, type);
  if (const auto wanted = m_images.newRequest(id, type))
    m_serviceClient->SendCommand(Command(ToInventory::IMAGE, *wanted));
}

const InventoryModel::Vitems& InventoryModel::vitems() const {
  const Vitems* own = GetVitems(self());
  Assert::IsNotNull(own);
  return *own;
}

uint8_t InventoryModel::GetDepotCount(Types::AccountId id) const {
  const uint8_t* count = valueAt(m_depotCounts, id);
  // 0 stands both for an empty depot and for an account whose depot has not been reported.
  return count ? *count : 0;
}

const InventoryModel::Vitems* InventoryModel::GetVitems(Types::AccountId id) const { return valueAt(m_vitems, id); }

uint8_t InventoryModel::GetVitemCount(uint32_t id) const {
  uint8_t sum = 0;
  for (const VitemData& item : vitems())
    if (item.vitemId == id) sum += item.count;
  return sum;
}

uint32_t InventoryModel::GetRecipesComposeCount(uint32_t id) const {
  const uint32_t* count = valueAt(m_recipeComposeCount, id);
  return count ? *count : 0;
}

const VitemData* InventoryModel::FindVitem(Types::AccountId id, uint32_t idx) const {
  const Vitems* items = GetVitems(id);
  return items ? inSlot(*items, idx) : nullptr;
}

const VitemAttribute* InventoryModel::FindVitemAttribute(uint32_t id) const {
  const auto* entry = valueAt(m_attributes, id);
  // An entry without a value is a description that was asked for and has not arrived; callers get
  // null for it, as for an unknown id.
  return entry && *entry ? &**entry : nullptr;
}

const RecipeData* InventoryModel::FindRecipe(uint32_t id) const {
  const auto found = std::ranges::find(m_recipes, id, [](const RecipeData& recipe) { return recipe.basic.recipeId; });
  return found == m_recipes.end() ? nullptr : &*found;
}

void InventoryModel::OnCommand(Command& command) {
  using Detail::completes, Detail::takeList;
  switch (FromInventory(command.type())) {
    case FromInventory::IMAGE:
      if (const auto piece = whole<ImageData>(command); m_images.ReplyImage(piece))
        OnImageReceived(piece.id, piece.type);
      return;
    case FromInventory::REPORT:
      return ImageCache::ReplyImageReport(whole<InventoryReport>(command));
    case FromInventory::COMPOSE_VITEMS_DATA:
      // The list may come in several commands; it is handled only once the receiver has it
      // complete.
      if (completes(m_vitemReceiver, command)) ReplyVitems(takeList(m_vitemReceiver));
      return;
    case FromInventory::USER_DEPOT:
      return ReplyDepot(whole<UserDepot>(command));
    case FromInventory::VITEM_ATTRIBUTE:
      if (completes(m_attributeReceiver, command)) ReplyVitemAttributes(takeList(m_attributeReceiver));
      return;
    case FromInventory::RECIPE_DATA:
      if (completes(m_recipeReceiver, command)) ReplyRecipes(takeList(m_recipeReceiver));
      return;
    case FromInventory::COMPOSE_ITEM_DATA:
      return ReplyComposeVitem(whole<VitemComposedResult>(command));
    case FromInventory::VITEM_MOVE:
      return ReplyMoveVitem(whole<VitemMovedResult>(command));
    case FromInventory::SELL_DEPOT:
      return ReplySellDepot(whole<DepotSoldResult>(command));
    case FromInventory::SELL_VITEM:
      return ReplySellVitem(whole<VitemSoldResult>(command));
    case FromInventory::VITEMS_DATA_BY_RECIPE: {
      auto info = whole<RecipeInfo>(command);
      // The attribute of the successful result travels apart from the others. Adding it here lets
      // one method store them all, and the list is never empty, so the chain reaches CallEvent().
      info.attributes.push_back(info.succeededAttribute);
      return ReplyVitemAttributes(info.attributes);
    }
    case FromInventory::CHEST_VITEM_INFO:
      return ReplyChestVitemData(whole<ReplyChestVitemInfo>(command));
    default:
      refuse("Unknown command: " + std::to_string(command.type()));
  }
}

// The end of every chain. The keeper is free before the event, so that a handler may make the next request.
void InventoryModel::CallEvent() {
  if (m_requestKeeper.awaitsParam()) return;  // the chain was that of an earlier request, which has given way
  // The parameter and the kind are both taken out before a handler runs. Each std::get below must
  // name the type that the matching Reply method put in with EnqueueParam().
  const RequestKeeper::Param param = m_requestKeeper.DequeueParam();
  switch (m_requestKeeper.TakeRequest()) {
    case RequestKeeper::COMPOSE_VITEM: {
      const auto& result = std::get<VitemComposedResult>(param);
      return OnComposed(result.type, result.recipeId);
    }
    case RequestKeeper::MOVE_VITEM:
      return OnMoved(std::get<VitemMovedResult>(param));
    case RequestKeeper::SELL_VITEM:
      return OnVitemSold(std::get<VitemSoldResult>(param));
    case RequestKeeper::SELL_DEPOT:
      return OnDepotSold(std::get<DepotSoldResult>(param));
    case RequestKeeper::RECIPE:
      return OnRecipeReceived();
    case RequestKeeper::VITEMS:
    case RequestKeeper::CHEST_VITEMS:
      return OnVitemReceived();
    case RequestKeeper::VITEM_ATTRIBUTES:
      return OnVitemAttributesReceived();
    case RequestKeeper::VITEM_ATTRIBUTES_BY_RECIPE:
      return OnVitemAttributesReceivedByRecipe();
    case RequestKeeper::NONE:
      refuse("Unknown type: NONE");
  }
}

// The depots, then the items, then the descriptions that are missing.
void InventoryModel::refreshVitems() { m_serviceClient->SendCommand(Command(ToInventory::USER_DEPOT, self())); }

void InventoryModel::ReplyDepot(const UserDepot& depot) {
  m_depotCounts[depot.accountId] = depot.count;
  // Only the user's own depot continues the chain with the items; for another account the count is
  // stored and nothing follows.
  if (depot.accountId == self()) m_serviceClient->SendCommand(Command(ToInventory::COMPOSE_VITEMS_DATA));
}

void InventoryModel::ReplyVitems(const Vitems& items) {
  // Creates the list even when the reply is empty. Without it the recipe update below would fail
  // its assertion.
  Vitems& own = m_vitems[self()];
  std::vector<uint32_t> ids;
  for (const VitemData& item : items) {
    if (!inSlot(own, item.slotIndex)) own.push_back(item);  // a known slot is read anew by RequestChestVitems only
    ids.push_back(item.vitemId);
  }
  UpdateCompletedAndCollectionRecipes();
  DoRequestVitemAttributes(ids);
}

void InventoryModel::DoRequestVitemAttributes(const std::vector<uint32_t>& ids) {
  std::vector<uint32_t> unknown;
  // The empty entry marks the id as asked for, so duplicates and later requests do not send it
  // again: of 5, 5 and 9 with 9 known, a single 5 goes out.
  for (const uint32_t id : ids)
    if (m_attributes.try_emplace(id).second) unknown.push_back(id);
  // With nothing to ask, no reply will come to end the chain, so it ends here.
  if (unknown.empty()) return CallEvent();
  SequenceCommandSender<uint32_t>({this, [this](Command& piece) { m_serviceClient->SendCommand(piece); }},
                                  ToInventory::VITEM_ATTRIBUTE)
      .Send(unknown);
}

void InventoryModel::ReplyVitemAttributes(const std::vector<VitemAttribute>& attributes) {
  if (attributes.empty()) return;
  for (const VitemAttribute& attribute : attributes) m_attributes[attribute.id] = attribute;
  CallEvent();
}

void InventoryModel::ReplyRecipes(Recipes recipes) {
  m_recipes = std::move(recipes);
  std::vector<uint32_t> ids;
  // Adds the item that a failed composition yields, so that its description is fetched with the
  // recipes.
  for (const RecipeData& recipe : m_recipes) ids.push_back(recipe.basic.failedComposeId);
  // Asserts that the user's own items are present, so they have to be received before the recipes.
  UpdateCompletedAndCollectionRecipes();
  DoRequestVitemAttributes(ids);
}

// Rebuilds the three results from the current items and recipes, so it must run after either
// changes. A recipe is completed if every material suffices, and in the collection if at least one
// unit of any material is owned.
void InventoryModel::UpdateCompletedAndCollectionRecipes() {
  Assert::IsNotNull(GetVitems(self()));
  m_completedRecipes.clear();
  m_collectionRecipes.clear();
  m_recipeComposeCount.clear();
  for (const RecipeData& recipe : m_recipes) {
    const RecipeVariationData& needs = recipe.variation;
    uint32_t composable = 0;
    bool isOwned = false, isEnough = true;
    for (size_t i = 0; i < std::min<size_t>(needs.kinds, needs.materialIds.size()); ++i) {
      // A material id of 0 is an unused place and sets no condition.
      if (!needs.materialIds[i]) continue;
      const uint32_t need = needs.materialCounts[i], have = GetVitemCount(needs.materialIds[i]);
      if (have) isOwned = true;
      if (have < need)
        isEnough = false;
      else if (need && (!composable || have / need < composable))
        composable = have / need;
    }
    // An earlier material may have set composable before a later one turned out to be short, so
    // the count is forced to 0 then.
    m_recipeComposeCount[recipe.basic.recipeId] = isEnough ? composable : 0;
    if (isEnough) m_completedRecipes.push_back(recipe);
    if (isOwned) m_collectionRecipes.push_back(recipe);
  }
}

void InventoryModel::ReplyComposeVitem(const VitemComposedResult& result) {
  // The result waits in the keeper while depots, items and descriptions are fetched; CallEvent()
  // hands it out at the end, when the new items are in place.
  if (m_requestKeeper.EnqueueParam(RequestKeeper::COMPOSE_VITEM, result)) refreshVitems();
}

// After a swap each stack keeps its serial number; after a combination each slot does. A move of stacks that are not
// known here changes nothing.
static void applyMove(InventoryModel::Vitems& own, const VitemMovedResult& result) {
  VitemData *moved = inSlot(own, result.from.slotIndex), *other = inSlot(own, result.to.slotIndex);
  if (result.type == VitemMovedResult::CHANGE) {
    // This kind of move goes to an empty slot, so an item known at the target means that the lists
    // disagree with the service.
    Assert::IsNull(other);
    if (moved) moved->slotIndex = result.to.slotIndex;
    return;
  }
  if (result.type != VitemMovedResult::SWAP && result.type != VitemMovedResult::COMBINE)
    refuse("Unknown type: " + Detail::nameOrNumber(result.type));
  if (!moved || !other) return;
  // The assignments below make the moved entry the target slot and the other one the source slot.
  // With serial 10 in slot 1 and 20 in slot 2, a swap leaves 10 in slot 2; for a combination the
  // serials are exchanged first, so slot 2 keeps 20.
  if (result.type == VitemMovedResult::COMBINE) std::swap(moved->serialNumber, other->serialNumber);
  *moved = {moved->serialNumber, result.to.vitemId, result.to.slotIndex, result.to.count};
  *other = {other->serialNumber, result.from.vitemId, result.from.slotIndex, result.from.count};
  // A combination can leave the source slot with a count of 0, and such an entry has to go, since
  // a listed slot counts as occupied. This comes last because erasing invalidates both pointers.
  std::erase_if(own, [&](const VitemData& item) {
    return !item.count && (item.slotIndex == result.to.slotIndex || item.slotIndex == result.from.slotIndex);
  });
}

void InventoryModel::ReplyMoveVitem(const VitemMovedResult& result) {
  Vitems& own = ownVitems();
  // Applied even if the keeper then declines the result: the service has made the move, whatever
  // has become of the request here.
  if (result.succeeded) applyMove(own, result);
  if (m_requestKeeper.EnqueueParam(RequestKeeper::MOVE_VITEM, result)) CallEvent();
}

void InventoryModel::ReplySellVitem(const VitemSoldResult& result) {
  Vitems& own = ownVitems();
  if (result.succeeded) {
    VitemData* item = inSlot(own, result.slotIndex);
    Assert::IsNotNull(item);
    // The reply carries what is left, not what was sold: selling 2 of 5 reports 3. At 0 the entry
    // is removed, which leaves the slot empty.
    item->count = result.count;
    if (!result.count) own.erase(own.begin() + (item - own.data()));
    UpdateCompletedAndCollectionRecipes();
  }
  if (m_requestKeeper.EnqueueParam(RequestKeeper::SELL_VITEM, result)) CallEvent();
}

void InventoryModel::ReplySellDepot(DepotSoldResult result) {
  if (!m_requestKeeper.EnqueueParam(RequestKeeper::SELL_DEPOT, result)) return;
  // A successful sale raises its event only after the items have been fetched again; otherwise
  // nothing has to be read and the event comes at once.
  result == DepotSoldResult::SUCCESS ? refreshVitems() : CallEvent();
}

void InventoryModel::ReplyChestVitemData(ReplyChestVitemInfo info) {
  const auto isInRange = [&](const VitemData& item) {
    return item.slotIndex >= info.beginSlotIndex && item.slotIndex <= info.endSlotIndex;
  };
  Vitems& known = m_vitems[info.accountId];
  // The reply speaks for its whole range, so known slots in it are dropped first. With 11 and 15
  // known, a reply for 11 to 20 that lists 15 and 12 leaves 12 and 15; slots outside the range
  // stay.
  std::erase_if(known, isInRange);
  std::ranges::stable_sort(info.vitems, {}, &VitemData::slotIndex);
  std::vector<uint32_t> ids;
  for (const VitemData& item : info.vitems) {
    // An item outside the announced range is skipped, as its slot was not cleared above and could
    // end up listed twice.
    if (!isInRange(item)) continue;
    known.push_back(item);
    ids.push_back(item.vitemId);
  }
  DoRequestVitemAttributes(ids);
}

}  // namespace Va2::User::Inventory
