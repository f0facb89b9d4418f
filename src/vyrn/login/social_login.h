#pragma once

#include "vyrn/http/vyrn_client.h"

// Players who come from a provider of sign-ins. The provider's answer then logs in to the platform, or is bound to the
// account that the client has. Cancelled by the player: ThirdPartyCancel; refused by the provider: ThirdPartyError.
namespace Vyrn {

// How the provider knows the player who signed in last, kept over starts.
struct ThirdPartyProfile {
  std::string ImageUrl, UserName, UserId;

  void Save() const;
  static ThirdPartyProfile load();
};

// The player agrees on the provider's page, above everything else. Another call takes the place of one under way.
void TwitterLogin(VyrnClient&, VyrnCallback, std::string_view gameUrl, float timeout = -1, Json extraLocalData = {});
void TwitterBind(VyrnClient&, VyrnCallback, float timeout = -1, Json extraLocalData = {});

// The player agrees in the provider's app (eng::SignIn), where a cancellation counts as an error. When that app is not
// on the device the log says so, and the callback isn't called.
enum class SocialApp : uint8_t { Facebook, QQ, WeChat };
void AppLogin(SocialApp, VyrnClient&, VyrnCallback, std::string_view gameUrl, float timeout = -1,
              Json extraLocalData = {});
void AppBind(SocialApp, VyrnClient&, VyrnCallback, float timeout = -1, Json extraLocalData = {});

// A client that was started from there knows the player already: "OpenID", "OpenKey" and "Pf" are in its parameters.
void TencentLogin(VyrnClient&, VyrnCallback, std::string_view gameUrl, const Json& tencentParams, float timeout = -1,
                  Json extraLocalData = {});

}  // namespace Vyrn
