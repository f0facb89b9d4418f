#pragma once

#include <set>

#include "net/client/service_client.h"
#include "session/economy/image_cache.h"
#include "session/economy/request_keeper.h"

namespace Va2::User::Inventory {

// The player's virtual items at the inventory service, with their descriptions, recipes and pictures. It takes one
// request at a time, and throws at a second; each ends in one event, once everything that it brought is described.
// Pictures may be asked for at any time. Begin with RequestVitems(): recipes, moves and sales need the own items.
// What the queries point to holds until the session is polled again.
class InventoryModel : public eng::Thing {
 public:
  using Vitems = std::vector<VitemData>;
  using Recipes = std::vector<RecipeData>;
  static constexpr uint8_t MAX_REQUEST_VITEM_COUNT = 100;

  explicit InventoryModel(IUserClient&);

  bool isBusy() const { return m_requestKeeper.isBusy(); }
  void RequestVitems();
  void RequestVitemAttributes(const std::vector<uint32_t>& ids);
  bool RequestVitemAttributesByRecipe(uint32_t id);  // false, and no event: it was asked for before
  void RequestRecipe();                              // only the first call does anything
  void RequestComposeVitem(uint32_t id);
  void RequestMoveVitem(uint32_t fromIdx, uint32_t toIdx);
  void RequestSellVitem(uint32_t idx, uint8_t count);
  void RequestSellDepot();
  void RequestChestVitems(Types::AccountId, uint32_t beginIdx, uint32_t endIdx);  // ends in OnVitemReceived
  void RequestImage(uint32_t id, ImageType);

  uint8_t depotCount() const { return GetDepotCount(self()); }
  const Vitems& vitems() const;
  const Recipes& recipes() const { return m_recipes; }
  const Recipes& completedRecipes() const { return m_completedRecipes; }    // all materials are there
  const Recipes& collectionRecipes() const { return m_collectionRecipes; }  // at least one is
  uint8_t GetDepotCount(Types::AccountId) const;
  const Vitems* GetVitems(Types::AccountId) const;
  uint8_t GetVitemCount(uint32_t id) const;  // wraps above 255
  uint32_t GetRecipesComposeCount(uint32_t id) const;
  const VitemData* FindVitem(uint32_t idx) const { return FindVitem(self(), idx); }
  const VitemData* FindVitem(Types::AccountId, uint32_t idx) const;
  const VitemAttribute* FindVitemAttribute(uint32_t id) const;
  const RecipeData* FindRecipe(uint32_t id) const;
  const ImageData* FindImage(uint32_t id, ImageType type) const { return m_images.find(id, type); }
  void OnCommand(Command&);

  eng::Event<> OnVitemReceived, OnVitemAttributesReceived, OnVitemAttributesReceivedByRecipe, OnRecipeReceived;
  eng::Event<VitemComposedResult::Type, uint32_t /*recipeId*/> OnComposed;
  eng::Event<const VitemMovedResult&> OnMoved;
  eng::Event<const VitemSoldResult&> OnVitemSold;
  eng::Event<DepotSoldResult> OnDepotSold;
  eng::Event<uint32_t /*vitemId*/, ImageType> OnImageReceived;

 private:
  Types::AccountId self() const { return m_userClient ? m_userClient->accountId() : Types::AccountId::INVALID; }
  Vitems& ownVitems() { return const_cast<Vitems&>(vitems()); }
  void request(RequestKeeper::Request, const Command&);
  void refreshVitems();
  void DoRequestVitemAttributes(const std::vector<uint32_t>& ids);
  void UpdateCompletedAndCollectionRecipes();
  void CallEvent();

  void ReplyDepot(const UserDepot&);
  void ReplyVitems(const Vitems&);
  void ReplyVitemAttributes(const std::vector<VitemAttribute>&);
  void ReplyRecipes(Recipes);
  void ReplyComposeVitem(const VitemComposedResult&);
  void ReplyMoveVitem(const VitemMovedResult&);
  void ReplySellVitem(const VitemSoldResult&);
  void ReplySellDepot(DepotSoldResult);
  void ReplyChestVitemData(ReplyChestVitemInfo);

  eng::Ref<IUserClient> m_userClient;
  std::shared_ptr<IServiceClientForUser> m_serviceClient;
  RequestKeeper m_requestKeeper;
  bool m_requestedRecipe = false;
  ImageCache m_images;
  std::map<uint32_t, std::optional<VitemAttribute>> m_attributes;  // empty: asked for
  std::set<uint32_t> m_requestedByRecipeAttributes;
  std::map<Types::AccountId, Vitems> m_vitems;
  std::map<Types::AccountId, uint8_t> m_depotCounts;
  std::map<uint32_t, uint32_t> m_recipeComposeCount;
  SequenceCommandReceiver<VitemData> m_vitemReceiver;
  SequenceCommandReceiver<VitemAttribute> m_attributeReceiver;
  SequenceCommandReceiver<RecipeData> m_recipeReceiver;
  Recipes m_recipes, m_completedRecipes, m_collectionRecipes;
};

}  // namespace Va2::User::Inventory
