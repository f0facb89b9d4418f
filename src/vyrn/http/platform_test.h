#pragma once

#include <gtest/gtest.h>

#include "backend/control.h"
#include "vyrn/base/hall_test.h"
#include "vyrn/http/vyrn_client.h"

namespace Vyrn {

// A client in front of the backend, and every reply that it got.
struct PlatformHall : Hall {
  backend::Control server;
  VyrnClient client;
  std::vector<VyrnReply> replies;
  VyrnCallback hear = [this](const VyrnReply& r) { replies.push_back(r); };
  const std::string url = "http://127.0.0.1:" + std::to_string(server.http) + "/platform";

  PlatformHall() {
    afterFrame = [this] { server.time(Clock::real()); };
  }
  bool answered(size_t count = 1) {
    return until([this, count] { return replies.size() >= count; }, 20);
  }
  std::string asked(int i) {  // the platform's i-th request, as the backend understood it
    const auto all = server.journal("platform<*");
    return i < int(all.size()) ? all[size_t(i)].key + " " + all[size_t(i)].text : "";
  }
  void login() {
    client.VyrnLogin(hear, url, "qeb", "demo", "t1", 5);
    ASSERT_TRUE(answered());
    ASSERT_EQ(client.NetworkStatus(), 0);
    replies.clear();
  }
};

inline std::string summary(const VyrnReply& r) { return r.vyrnType + " " + std::string(enumName(r.status)); }

}  // namespace Vyrn
