#pragma once

#include "games/table/common/cards/dealer.h"

// The dealer, in one of her two looks. Her figure has a gesture of each action's name.
class Baccarat_ModelCtrl : public table::Dealer {
 public:
  ENUM(MODELTYPE, uint8_t, Taiwan, Foreign)
  ENUM(ModelActType, uint8_t, Idle, PlaceBet, StopBet, Deal4, Open4, DealAll, DealBanker, DealPlayer, OpenAll,
       OpenBanker, OpenPlayer, PointBanker, PointPlayer, WinAll, WinAll01, WinAll02, WinBanker, WinBanker01,
       WinBanker02, WinPlayer, WinPlayer01, WinPlayer02, Return4, ReturnAll, ReturnBanker, ReturnPlayer)
  MODELTYPE m_ModelType = Taiwan;

  void SetModelAni(ModelActType num, bool loop = false) {
    if (num != WinAll && num != WinBanker && num != WinPlayer) m_last = num;  // these three repeat the last one
    const bool deals = m_last == Deal4 || (m_last >= DealAll && m_last <= DealPlayer);  // which she does only once
    m_last == Idle ? rest() : loop && !deals ? repeat(enumName(m_last)) : act(enumName(m_last));
  }
  Wait perform(ModelActType num) { return SetModelAni(num), finished(); }
  FIELDS_ON(table::Dealer, m_ModelType)

 private:
  ModelActType m_last = Idle;
};

namespace baccarat {
using Model = Baccarat_ModelCtrl;
}
