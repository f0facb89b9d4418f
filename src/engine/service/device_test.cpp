/*
 * Runs the device services without a window and watches them through their events and the log.
 * Notices and purchases do their work inside the loop, so the tests call Loop::frame before they
 * look at the outcome. The shop for tests is a global that stays set, which is why the purchase
 * without a shop comes before those that set one.
 */
#include "engine/service/device.h"

#include <gtest/gtest.h>
#include <sys/resource.h>

#include <csignal>

#include "engine/core/clock.h"

namespace eng {

TEST(Device, IsTheSamePhoneEverywhere) {
  EXPECT_EQ(device().platform, Device::Android);
  EXPECT_EQ(device().id.size(), 32u);
  // Both are taken from the environment, so the run needs a locale such as en_US.UTF-8.
  EXPECT_EQ(device().language, "English");
  EXPECT_EQ(device().country, "US");
}

TEST(Host, GivesTheBrowserAddressesOnly) {
  std::vector<std::string> opened;
  host::browsed.add([&opened](const std::string& url) { opened.push_back(url); });
  std::string told;
  log::written.add([&told](log::Level, std::string_view line) { told += line; });
  for (const char* bad : {"", "?token=secret", "-x", "/bin/sh", "www.example.com", "file:///etc/passwd",
                          "File:///etc/passwd", "javascript:1", "--help:x"})
    EXPECT_FALSE(host::browse(bad)) << bad;
  // The log gets the address up to the question mark only.
  EXPECT_EQ(told.find("secret"), told.npos) << told;
  // No shell is involved, so "$(id)" arrives as plain text.
  EXPECT_TRUE(host::browse("https://example.com/?a=$(id)"));
  EXPECT_EQ(opened, std::vector<std::string>{"https://example.com/?a=$(id)"});
  host::copy("中文");
  EXPECT_EQ(host::paste(), "中文");
}

TEST(Notices, ComeWhenTheyAreDue) {
  std::vector<std::string> seen;
  notices::shown.add([&seen](const std::string& title, const std::string&) { seen.push_back(title); });
  notices::after(2, "two", "");
  notices::cancel(notices::after(1, "never", ""));
  notices::after(1, "one", "");
  // 40 frames of 0.02 s make 0.8 s, short of the first notice; the 80 after them reach 2.4 s, past
  // both.
  for (int i = 0; i < 40; ++i) Loop::frame(0.02);
  EXPECT_TRUE(seen.empty());
  for (int i = 0; i < 80; ++i) Loop::frame(0.02);
  EXPECT_EQ(seen, (std::vector<std::string>{"one", "two"}));
}

TEST(Purchase, IsRefusedInWordsWithoutAShop) {
  const Purchase p = Purchase::start("gold", "");
  EXPECT_EQ(p.result(), Purchase::Waiting);
  Loop::frame(0.02);
  EXPECT_EQ(p.result(), Purchase::Failed);
  EXPECT_EQ(p.error(), "Nothing can be bought on this device.");
}

TEST(Purchase, StaysOpenUntilItIsBooked) {
  // The note becomes part of the receipt, so that two purchases of the same product can be told
  // apart.
  Purchase::testShop = [](const std::string& product, const std::string& note) { return product + "/" + note; };
  Purchase a = Purchase::start("gold", "1"), b = Purchase::start("gold", "2");
  Loop::frame(0.02);
  EXPECT_EQ(a.result(), Purchase::Paid);
  a.finish();
  ASSERT_EQ(Purchase::open().size(), 1u);
  EXPECT_EQ(Purchase::open()[0].receipt(), "gold/2");
  Purchase::open()[0].finish();
  EXPECT_TRUE(Purchase::open().empty());
}

TEST(Purchase, ThatIsPaidStaysPaidOnAFullDisk) {
  Purchase::testShop = [](const std::string& product, const std::string&) { return product; };
  // Writing past the limit raises this signal, which would end the program; ignored, it lets the
  // write fail with an error instead.
  std::signal(SIGXFSZ, SIG_IGN);
  rlimit room{};
  getrlimit(RLIMIT_FSIZE, &room);
  // Only the soft limit drops to 0. The hard one stays, or the old limit couldn't be set again.
  const rlimit none{0, room.rlim_max};
  setrlimit(RLIMIT_FSIZE, &none);
  const Purchase p = Purchase::start("gold", "");
  Loop::frame(0.02);
  setrlimit(RLIMIT_FSIZE, &room);
  EXPECT_EQ(p.result(), Purchase::Paid) << p.error();
  // It could not be written, yet it is still open in this run.
  EXPECT_EQ(Purchase::open().size(), 1u);
}

}  // namespace eng
