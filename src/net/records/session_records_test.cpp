#include <gtest/gtest.h>

#include "engine/core/clock.h"
#include "net/records/chat_state.h"
#include "net/records/game.h"
#include "net/records/multi_history.h"
#include "net/records/service_event.h"
#include "net/records/verifyer.h"
#include "net/wire/hex.h"

using Morwen::Verifyer;
using Va2::Common::Command;

TEST(SessionRecords, HaveTheirBytes) {
  using Va2::Serialization::Serializer::stringEncoding;
  stringEncoding(Va2::Serialization::SerializationStringEncoding::BIG5);
  Va2::User::ServiceEvent event;
  EXPECT_EQ(hex(Command(0, event).contentData()), "ff000000");
  event.buffer.resize(300);
  Command command(0, event);
  EXPECT_EQ(hex(command.contentData()).substr(0, 8), "ff002c01");
  command.ResetContentPosition();
  EXPECT_TRUE(Verifyer::TestEqual(command.ReadObject<Va2::User::ServiceEvent>(), event));

  const MultiHistoryInit history{7, {"a", "bc"}, 1, 2, "9", 3, 4, 5, 6};
  EXPECT_EQ(hex(Command(0, history).contentData()),
            "07000000"
            "0200"
            "010061"
            "02006263"
            "01000000"
            "02000000"
            "010039"
            "03000000"
            "04000000"
            "05000000"
            "06000000");
}

TEST(Mute, EndsByItself) {
  Va2::User::Admin::MuteInfo mute;
  EXPECT_FALSE(mute.isMute() || mute.isLoud());
  mute.SetMute(Morwen::ExpiredTime(500));
  mute.SetLoud(100);
  eng::Loop::frame(0.2);
  EXPECT_TRUE(mute.isMute());
  EXPECT_FALSE(mute.isLoud());
  eng::Loop::frame(0.4);
  EXPECT_FALSE(mute.isMute());
  mute.SetMute(Morwen::ExpiredTime(500));
  mute.muteByMaster = "gm01";
  mute.ResetMute();
  EXPECT_FALSE(mute.isMute());
  EXPECT_EQ(mute.muteByMaster, "");
}

TEST(GameMaster, IsBusyOnlyWhileOnline) {
  std::string warned;
  Morwen::Tracer::TraceHandler = [&](std::string_view line) { warned = line; };
  Va2::User::Admin::ServiceMasterInfo master;
  master.StratBusy("later");
  EXPECT_TRUE(warned.ends_with("WorkingState:OFFLINE"));
  master.StartService("gm01");
  master.EndBusy();
  EXPECT_TRUE(warned.ends_with("WorkingState:ONLINE"));
  master.StratBusy("later");
  EXPECT_TRUE(master.isBusy() && master.isReady());
  EXPECT_EQ(master.busyMessage, "later");
  master.EndService();
  EXPECT_FALSE(master.isBusy() || master.isReady());
  Morwen::Tracer::TraceHandler = nullptr;
}

TEST(Verifyer, ComparesWhatTravels) {
  const auto equal = [](const auto& a, const auto& b) { return Verifyer::TestEqual(a, b); };
  using Numbers = std::vector<int>;
  EXPECT_TRUE(equal(Numbers{1, 2}, Numbers{1, 2}));
  EXPECT_FALSE(equal(Numbers{1, 2}, Numbers{1, 2, 3}));
  EXPECT_FALSE(equal(Command(5, int32_t(1)), Command(5, int32_t(2))));
  EXPECT_FALSE(equal(Command(5, int32_t(1)), Command(6, int32_t(1))));
  EXPECT_TRUE(equal(Command(5, int32_t(1)), Command(5, int32_t(1))));

  const Va2::ThemeInfo theme{.themeName = "A", .customStatus = {std::byte(1)}};
  auto other = theme;
  EXPECT_TRUE(equal(std::vector{theme}, std::vector{other}));
  other.customStatus[0] = std::byte(2);
  EXPECT_FALSE(equal(std::vector{theme}, std::vector{other}));

  Va2::Types::ThemeChat mine, theirs;  // who wrote it does not travel
  mine.sendFromMe = true;
  EXPECT_TRUE(equal(mine, theirs));
}
