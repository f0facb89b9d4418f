#include "games/fish/brindor2/net/local_user.h"

#include "framework/game/client/game_link.h"

REGISTER_COMPONENT(BD2::BD2_LocalUser)

namespace BD2 {

void BD2_LocalUser::onCreate() {
  BD2Plus_LocalUser::onCreate();
  m_Link->moneyChanged.add({this, [this](int32_t) { SyncUserCredit(); }});
}

void BD2_LocalUser::add(int32_t amount) {
  if (amount < 0 || m_Link->isLocal())
    BD2Plus_LocalUser::add(amount);
  else
    onCreditChanged(Credit, true);
}

}  // namespace BD2
