#pragma once

#include "net/client/service_client.h"
#include "session/economy/scratch_card_records.h"

namespace Va2::User::Finance {

// The player's side of the scratch-card promotion: each operation is one command to the finance service, and each
// answer one event. It knows nothing of the cards itself. Outside Start() and Stop() it neither sends nor hears.
class ScratchCardModel : public eng::Thing {
 public:
  void Start(IUserClient&, Types::UserClientKey);
  void Stop();

  void QueryPromotionInfo();  // throws before the first Start()
  void QueryNextCard();
  void ClaimNextPrize(const ScratchCardWebPrizeAgreement&);
  void ClaimAllPrize();
  void AgreeWebPrize(const ScratchCardWebPrizeAgreement&);  // the answer to OnDemandWebPrize
  void SendCommand(const Command&);
  void OnCommand(Command&);

  eng::Event<const ScratchCardNextCard&> OnReceiveNextScratchCard, OnDemandWebPrize;
  eng::Event<const ScratchCardClaimNextPermission&> OnClaimNextPermission;
  eng::Event<const ScratchCardClaimAllPermission&> OnClaimAllPermission;
  eng::Event<uint32_t /*cards*/> OnUpdateScratchCardInfo;

 private:
  void ProcessCommand(Command&);
  void onPlainCard(Command&, const eng::Event<const ScratchCardNextCard&>& tell);

  std::shared_ptr<IServiceClientForUser> m_serviceClient;
  eng::Ref<IUserClient> m_userClient;
  std::optional<Types::UserClientKey> m_userClientKey;
};

}  // namespace Va2::User::Finance
