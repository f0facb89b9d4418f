/*
 * Turns the player's calls into commands for the finance service and its JSON replies into events.
 * Start() registers OnCommand, which filters by command type and passes on to ProcessCommand,
 * where the type decides the event and the reader. tellUnlessBlank reads a record wrapped in its
 * own name, onPlainCard one whose members lie at the top level. A reply that can't be parsed or
 * says nothing raises no event. No card is kept here, only the two clients and the key.
 */
#include "session/economy/scratch_card_model.h"

#include "net/records/protocol.h"

namespace Va2::User::Finance {

using ToCards = Protocols::UserToFinanceServiceScratchCardCommand;
using FromCards = Protocols::FinanceServiceToUserScratchCardCommand;
constexpr auto kPromotionReply = uint8_t(Protocols::FinanceServiceToUserCommandType::COMMON_PROMOTION_REPLY);

// The record goes out under its first JSON name, as in {"agreement":{"exi":true,"em":"abc"}}.
template <class Type, class Record>
static Command jsonCommand(Type type, const Record& record) {
  Serialization::Stream text(Command::MAX_CONTENT_LENGTH);
  Serialization::Serializer::JSerialize(text, record);
  return Command(type, text);
}

// Blank means equal to a default record once both are written as JSON:
// {"permit":{"result":0,"info":{"ft":"NO"}}} only spells out defaults and raises nothing, while a
// result of 2 is told.
template <class Record>
static void tellUnlessBlank(Command& command, const eng::Event<const Record&>& tell) {
  using Serialization::Jsonlization::Jsonlize;
  Record record;
  try {
    Serialization::Serializer::JDeserialize(command.stream(), record);
  } catch (const eng::Error&) {
    return;  // no JSON: it says nothing
  }
  if (Jsonlize(record) != Jsonlize(Record())) tell(record);
}

void ScratchCardModel::Start(IUserClient& userClient, Types::UserClientKey key) {
  // Must come first: it takes the handler off the earlier service client before that pointer is
  // replaced, and run later it would clear m_userClient again.
  Stop();
  m_userClient = userClient;
  m_userClientKey = key;
  m_serviceClient = userClient.CreateServiceClient(Types::ServiceType::FINANCE, {this, &ScratchCardModel::OnCommand});
}

// The key stays, so QueryPromotionInfo() doesn't throw after a stop; SendCommand() drops its
// command instead.
void ScratchCardModel::Stop() {
  m_userClient = nullptr;
  if (m_serviceClient) m_serviceClient->RemoveCommandHandler({this, &ScratchCardModel::OnCommand});
}

void ScratchCardModel::QueryPromotionInfo() {
  if (!m_userClientKey) throw Serialization::SerializationException("there is no client key before Start()");
  SendCommand(jsonCommand(Protocols::FinanceUserToServiceCommandType::COMMON_PROMOTION_QUERY, *m_userClientKey));
}

void ScratchCardModel::QueryNextCard() { SendCommand(Command(ToCards::QUERY_NEXT_CARD)); }

void ScratchCardModel::ClaimNextPrize(const ScratchCardWebPrizeAgreement& agreement) {
  SendCommand(jsonCommand(ToCards::CLAIM_NEXT_PRIZE, agreement));
}

void ScratchCardModel::ClaimAllPrize() { SendCommand(Command(ToCards::CLAIM_ALL_PRIZE)); }

void ScratchCardModel::AgreeWebPrize(const ScratchCardWebPrizeAgreement& agreement) {
  SendCommand(jsonCommand(ToCards::AGREE_WEB_PRIZE, agreement));
}

void ScratchCardModel::SendCommand(const Command& command) {
  if (m_userClient) m_userClient->SendPassCommandToService(Types::ServiceType::FINANCE, command);
}

void ScratchCardModel::OnCommand(Command& command) {
  const auto type = FromCards(command.type());
  // The promotion reply belongs to another enum, so its number is compared apart from the range of
  // card replies.
  if (command.type() == kPromotionReply || (type >= FromCards::REPLY_NEXT_CARD && type <= FromCards::MAX))
    ProcessCommand(command);
}

void ScratchCardModel::ProcessCommand(Command& command) {
  if (command.type() == kPromotionReply) return tellUnlessBlank(command, OnReceiveNextScratchCard);
  switch (FromCards(command.type())) {
    case FromCards::REPLY_NEXT_CARD:
      return onPlainCard(command, OnReceiveNextScratchCard);
    case FromCards::PERMIT_CLAIM_NEXT:
      return tellUnlessBlank(command, OnClaimNextPermission);
    case FromCards::PERMIT_CLAIM_ALL:
      return tellUnlessBlank(command, OnClaimAllPermission);
    case FromCards::DEMAND_WEB_PRIZE:
      return onPlainCard(command, OnDemandWebPrize);
    default:
      Morwen::Tracer::WriteWarn("Unknow ScratchCardCommand:" + std::to_string(command.type()));
  }
}

void ScratchCardModel::onPlainCard(Command& command, const eng::Event<const ScratchCardNextCard&>& tell) {
  using Serialization::Jsonlization::SimpleDejsonlize;
  eng::Json members;
  try {
    members = eng::Json::parse(command.ReadString(Common::StringType::WIDE_UTF8));
  } catch (const eng::Error&) {
    return;
  }
  ScratchCardNextCard card;
  // A card count above zero is needed for either event; prize and email are needed only for a
  // card.
  if (!SimpleDejsonlize(members, "info", card.info) || !card.info.totalCards) return;
  // Has to leave before prize and email are demanded, since this kind of reply comes without them.
  if (card.info.firstVisit == "UpdateInfo") return OnUpdateScratchCardInfo(card.info.totalCards);
  if (SimpleDejsonlize(members, "prize", card.prize) && SimpleDejsonlize(members, "email", card.email)) tell(card);
}

}  // namespace Va2::User::Finance
