#pragma once

#include "vyrn/http/vyrn_client.h"

// All ways of logging in behind one call, for screens that let the player choose.
namespace Vyrn {

ENUM_CLASS(LoginType, int32_t, Unknown, Facebook, Twitter, GooglePlus, QQ, WeChat, QEB, Tencent, Guest = 101, Device)
ENUM_CLASS(BindType, int32_t, Device = 1, Facebook, Twitter, QQ, QEB, Tencent, WeChat)

struct LoginParams {  // each for its own kind of login
  std::string qebAccount{}, qebPassword{};
  std::string deviceID{};  // "": this device's
  Json tencentParams{};
};

// Kinds without a provider in this build say so in the log, and the callback isn't called.
void Login(VyrnClient&, VyrnCallback, std::string_view gameUrl, LoginType, const LoginParams& = {}, float timeout = -1,
           Json extraLocalData = {});
void Bind(VyrnClient&, VyrnCallback, BindType, const LoginParams& = {}, float timeout = -1, Json extraLocalData = {});

}  // namespace Vyrn
