#include "vyrn/http/envelope.h"

#include "engine/service/crypto.h"
#include "vyrn/base/vyrn_debug.h"

namespace Vyrn {

using eng::Json;
namespace crypto = eng::crypto;

std::string buildVyrnSign(std::string_view vyrnKey, std::string_view data) {
  if (vyrnKey.empty()) throw VyrnException("buildVyrnSign fail: no vyrnKey");
  return crypto::hex(crypto::hmac(crypto::Sha1, vyrnKey, data));
}

std::string encodeRequest(std::string_view vyrnKey, const Json& request) {
  const std::string data = crypto::base64(request.write());
  const Json wrapper = Json::object().set("vyrn_sign", buildVyrnSign(vyrnKey, data)).set("vyrn_data", data);
  std::string wide;
  for (const char c : crypto::base64(wrapper.write())) wide += {c, '\0'};
  return wide;
}

Json decodeRequest(std::string_view answer) {
  try {
    return Json::parse(crypto::fromBase64(answer));
  } catch (const std::exception& e) {
    throw VyrnException(std::string("decodeRequest fail: ") + e.what());
  }
}

}  // namespace Vyrn
