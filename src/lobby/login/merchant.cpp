#include "lobby/login/merchant.h"

#include "app/config/game_config.h"
#include "engine/service/crypto.h"

std::string merchantSign(const std::map<std::string, std::string>& fields) {
  std::string all;
  for (const auto& [name, value] : fields) all += name + "=" + value + "&";
  all += "PrivateKey=" + plexaslib::GameConfig_PX::GetAPIPrivateKey();
  return eng::crypto::base64(eng::crypto::digest(eng::crypto::Sha256, all));
}
