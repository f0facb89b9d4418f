#pragma once

#include "vyrn/http/vyrn_client.h"

namespace Vyrn {

// What the steps of one call share.
struct VyrnClient::Call {
  VyrnCallback callback;
  float timeout = 0;
  Json extraLocalData;
  std::string sn;
  bool isBreak = false;        // over: nothing more may happen or be told
  std::string endpoint, text;  // of the latest step: whom it asked, and the answer as it came
  Json request, answer;
};

}  // namespace Vyrn
