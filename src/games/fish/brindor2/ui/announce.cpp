#include "games/fish/brindor2/ui/announce.h"

#include "app/main/game_app.h"
#include "engine/service/store.h"
#include "net/client/user_client.h"

REGISTER_COMPONENT(BD2::BD2_AnnounceCtrl)

namespace BD2 {

static std::string keyOfAccount() {
  const auto user = GameApp::user();
  return "Brindor2AgreedBy" + text::number(user ? user->accountId().id : 0);
}

void BD2_AnnounceCtrl::show() { object().setActive(!settings::has(keyOfAccount())); }

void BD2_AnnounceCtrl::onAgree() {
  object().setActive(false);
  settings::set(keyOfAccount(), "1");
  settings::save();
}

}  // namespace BD2
