/*
 * Plays the messaging service by sending its reports by name to the shared object, then checks the
 * state, the events and the device's description that come of them.
 */
#include "vyrn/push/push.h"

#include <gtest/gtest.h>

#include "vyrn/base/hall_test.h"

namespace VyrnClient {

TEST(Push, DescribesTheDeviceWithWhatTheServiceReported) {
  Hall d;
  GCMPush& push = GCMPush::Inst();
  push.initPushService();
  std::vector<std::string> topics{"bingo"};
  push.setTopics(topics);
  // The caller's list has grown from "bingo" to "bingo" and "all".
  EXPECT_EQ(topics.size(), 2u);

  int starts = 0;
  GCM::InitCBEvent.add([&] { ++starts; });
  const auto report = [](const char* method, const char* result) {
    Vyrn::VyrnObject::gameobject().send(method, Arg{.text = result});
  };
  report("GCMInitCallback", R"({"code":0})");
  EXPECT_TRUE(GCM::Inst().Inited());
  // A failure after a success must clear the ready state without raising the event, so the count
  // below stays 1.
  report("GCMInitCallback", R"({"code":3})");
  EXPECT_FALSE(GCM::Inst().Inited());
  EXPECT_EQ(starts, 1);
  report("GCMRegisterCallback", R"({"code":0,"data":{"token":"t1"}})");
  // The failed report carries a token too; "t1" has to survive it.
  report("GCMRegisterCallback", R"({"code":1,"data":{"token":"t2"}})");

  const Json info = push.getPushDeviceInfo();
  EXPECT_EQ(info["device_id"].text().size(), 32u);
  // The id differs between devices, so only its length is checked and it is taken out before the
  // comparison.
  EXPECT_EQ(Json(info).remove("device_id").write(), R"({"push_type":"gcm","topic":["bingo","all"],"token":"t1"})");
  EXPECT_EQ(PartnerPush::Inst().getPushDeviceInfo().remove("device_id").write(),
            R"({"push_type":"fcm","topic":[],"token":"","language":""})");
}

}  // namespace VyrnClient
