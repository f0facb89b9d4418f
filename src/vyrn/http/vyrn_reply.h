#pragma once

#include "engine/core/json.h"
#include "engine/engine.h"

namespace Vyrn {

ENUM_CLASS(ResultStatus, int32_t, Ok, InvalidToken, Timeout, NetworkError, ThirdPartyCancel, ThirdPartyError,
           PartnerDataError)

// What every request to the platform ends with, a success or one failure.
struct VyrnReply {
  std::string vyrnType;  // the endpoint that answered: "getKey", "auth", "command" ...
  ResultStatus status = ResultStatus::Ok;
  Json vyrnData;        // the answer; after a failure the request. Both may hold secrets: log them by logText() only
  std::string sn;       // the request's serial number
  Json extraLocalData;  // the caller's own, as it was given
  std::string error{};  // of the connection, for the log
};
using VyrnCallback = Callback<void(const VyrnReply&)>;

std::string logText(const Json&);  // without tokens, passwords and all else that may act for the player
std::string logTime();             // "13:05:09"

}  // namespace Vyrn
