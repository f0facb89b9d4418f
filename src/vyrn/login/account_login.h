#pragma once

#include "vyrn/http/vyrn_client.h"

// Players with a name and a password at the operator. The password itself never leaves the device, only its hash.
namespace Vyrn {

std::string passwordHash(std::string_view password);

void QEBLogin(VyrnClient&, VyrnCallback, std::string_view gameUrl, const std::string& account,
              std::string_view password, float timeout = -1, Json extraLocalData = {});

// Makes the account, but doesn't log in. extraLocalData is sent along.
void QEBRegister(VyrnClient&, VyrnCallback, std::string_view gameUrl, const std::string& account,
                 std::string_view password, float timeout = -1, Json extraLocalData = {});

// Of the player who is logged in.
void QEBChangePassword(VyrnClient&, VyrnCallback, std::string_view oldPassword, std::string_view newPassword,
                       float timeout = -1, Json extraLocalData = {});
void QEBBind(VyrnClient&, VyrnCallback, const std::string& account, std::string_view password, float timeout = -1,
             Json extraLocalData = {});

}  // namespace Vyrn
