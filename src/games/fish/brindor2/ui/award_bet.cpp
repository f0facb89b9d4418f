#include "games/fish/brindor2/ui/award_bet.h"

REGISTER_COMPONENT(BD2::BD2_AwardBet)

namespace BD2 {

void BD2_AwardBet::show(int32_t bet) {
  m_sptOddsBg->setActive(bet != 0);
  m_txtOdds->text = std::to_string(bet);
}

}  // namespace BD2
