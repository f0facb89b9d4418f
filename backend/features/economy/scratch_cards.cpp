/*
 * Deals a player scratch cards from a queue kept with the account, always showing the front one.
 * Money cards pay their amount when claimed, while a web prize is held back until the client sends
 * an agreement. claimNext() takes the front card alone, and claimAll() takes the money cards from
 * anywhere in the queue. Replies that carry info() are built after the cards have left, so the
 * client sees the new total.
 */
#include <deque>

#include "economy.h"
#include "net/records/protocol.h"
#include "session/economy/scratch_card_records.h"

namespace backend::economy {
namespace {

using namespace Va2::User::Finance;
using Va2::Types::PrizeCode;

class ScratchCards : public GameHost {
  using Asked = Va2::Protocols::UserToFinanceServiceScratchCardCommand;
  using Told = Va2::Protocols::FinanceServiceToUserScratchCardCommand;
  using Permission = Va2::Protocols::ScratchCardPermissionType;
  static constexpr auto promotion = Va2::Protocols::FinanceUserToServiceCommandType::COMMON_PROMOTION_QUERY;
  static constexpr int64_t coinsForWebPrize = 1000;
  struct Hand {
    std::deque<ScratchCardPrize> cards{{{100}}, {{1, PrizeCode::WebPrize(7)}, true}, {{50}}, {{250}}};
  };
  struct Text {
    std::string text;
    FIELDS(Va2::Serialization::utf8(text))
  };

 public:
  using GameHost::GameHost;
  void command(Message& in) override {
    // This number belongs to a different enumeration from Asked, so it is compared before the type
    // is cast.
    if (in.type == uint8_t(promotion)) return tell(promotion, next());
    switch (Asked(in.type)) {
      case Asked::QUERY_NEXT_CARD:
        return tellPlain(Told::REPLY_NEXT_CARD);
      case Asked::CLAIM_NEXT_PRIZE:
      // Both commands take the same path, since the agreement decides the outcome and not the
      // command that brought it.
      case Asked::AGREE_WEB_PRIZE: {
        ScratchCardWebPrizeAgreement agreement;
        Va2::Serialization::Jsonlization::fromJson(eng::Json::parse(in.read<Text>().text)["agreement"], agreement);
        return claimNext(agreement);
      }
      case Asked::CLAIM_ALL_PRIZE:
        return claimAll();
      default:
        return;
    }
  }

 private:
  ScratchCardInfo info() const { return {.hintMessage = "Good luck!", .totalCards = uint32_t(m_cards.size())}; }
  ScratchCardNextCard next() const {
    return m_cards.empty() ? ScratchCardNextCard() : ScratchCardNextCard{"", info(), m_cards.front()};
  }
  // Writes the record to a stream and frames it, whereas tellPlain() sends the next card as JSON
  // inside a Text.
  void tell(auto type, const auto& record) {
    Va2::Serialization::Stream text(maxContent);
    Va2::Serialization::Serializer::JSerialize(text, record);
    m_seat.send(frameWith({type, text}));
  }
  void tellPlain(Told type) { m_seat.reply(uint8_t(type), Text{Va2::Serialization::Jsonlization::Jsonlize(next())}); }

  void claimNext(const ScratchCardWebPrizeAgreement& agreement) {
    const auto permit = [this](Permission result) {
      tell(Told::PERMIT_CLAIM_NEXT, ScratchCardClaimNextPermission{int32_t(result), info()});
    };
    if (m_cards.empty()) return permit(Permission::QUERY_NO_CARD);
    // This is a copy because pop_front() destroys the card before its code and amount are used.
    const ScratchCardPrize prize = m_cards.front();
    // The card stays in front here, so the client can claim again with an e-mail or a wish for
    // coins.
    if (prize.code.isWebPrize() && !agreement.exchangeIcoin && agreement.email.empty())
      return tellPlain(Told::DEMAND_WEB_PRIZE);
    m_cards.pop_front();
    // A money card pays its own amount even if exchangeIcoin is set. A web prize pays 1000 coins
    // if exchanged, and none if an e-mail was given instead.
    if (prize.code.isMoney() || agreement.exchangeIcoin)
      m_seat.account().add(prize.code.isMoney() ? prize.amount : coinsForWebPrize, Notice::Transferred);
    permit(Permission::CLAIM_OK);
  }
  void claimAll() {  // web prizes stay: each needs the player's word
    ScratchCardClaimAllPermission permit{.result = int32_t(Permission::QUERY_NO_CARD)};
    for (const ScratchCardPrize& prize : m_cards) {
      if (!prize.code.isMoney()) continue;
      permit.prizeList.push_back({prize, 1});
      m_seat.account().add(prize.amount, Notice::Transferred);
    }
    // This must come before the erasing, or a hand of money cards alone would look empty and
    // report no card. The first hand pays 100 + 50 + 250 = 400 and leaves one card; asking again
    // finds no money and gives CLAIM_WEB_PRIZE.
    if (!m_cards.empty())
      permit.result = int32_t(permit.prizeList.empty() ? Permission::CLAIM_WEB_PRIZE : Permission::CLAIM_OK);
    std::erase_if(m_cards, [](auto& prize) { return prize.code.isMoney(); });
    permit.rest = info();
    tell(Told::PERMIT_CLAIM_ALL, permit);
  }

  std::deque<ScratchCardPrize>& m_cards = m_seat.account().kept.get<Hand>("cards").cards;
};

}  // namespace

std::unique_ptr<GameHost> scratchCards(Seat& seat) { return hostOf<ScratchCards>(seat); }

}  // namespace backend::economy
