/*
 * Holds the codec to bytes written out by hand, then to its behaviour at the edges. Each fixed
 * frame is packed, compared as hex and unpacked again, so an error that pack and unpack share
 * would still show. The other tests feed frames byte by byte, try lengths just past the limit,
 * read fields back in order and check the helpers of crypt.h against known results.
 */
#include "wire.h"

#include <gtest/gtest.h>

#include "crypt.h"

namespace backend {
namespace {

// Fits the login frame alone, since with type 1 a zero byte scrambles to 1 - 0 - 1 = 0. The first
// 17 bytes pad "demo" to 21; the next 21 are 10 that pad the password to 15 and 11 for the empty
// fields up to permission, whose 1 becomes ff.
std::string zeros(int bytes) { return std::string(bytes * 2, '0'); }

// The client's codec is held to the same bytes.
const struct {
  const char* name;
  Frame frame;
  std::string wire;
} fixedFrames[] = {
    {"login",
     {1, LoginRecord{.user = "demo", .password = "demo1", .permission = 1}.write()},
     "013200 ef00 9c9b9391" + zeros(17) + "9c9b9391cf" + zeros(21) + "ff"},
    {"alive", {2, Writer().u32(0).bytes}, "020400 01010101"},
    {"first login permit", {31, Writer().u8(1).u8(0).u16(0).bytes}, "1f0400 1d1e1e1e"},
    {"transfer request",
     {17, Writer().u32(-1).narrow("DideduRorev").bytes},
     "111100 111111110510cca7acabac9bbea19eab9a"},
    {"transfer permit",
     {17, Writer().u8(0).narrow("127.0.0.1").u16(2595).bytes},
     "110e00 100710dfded9e2e0e2e0e2dfed06"},
    {"registration",
     {22, Writer().narrow("DideduRorev").u16(2).u16(513).u32(0).bytes},
     "161500 0a15d1acb1b0b1a0c3a6a3b09f1315141315151515"},
    {"platform login",
     {215, Writer().narrow("demo").narrow("t1").u32(500000).bytes},
     "d70e00 d2d672716967d4d662a5b635cfd6"},
    {"join",
     {18, Writer().narrow("PX_Gravona_01").u8(1).u8(3).u32(8).bytes},
     "121500 0411c1b9b2ca9fb09ba2a3b0b2e1e0100e09111111"},
    {"leave", {19, Writer().u32(0).u8(62).bytes}, "130500 12121212d4"},
    {"to a game",
     {136, Wrapped{0, {10, Writer().u32(1).u32(68).u32(1).bytes}}.write()},
     "881300 87878787 7d 7b87 868787874387878786878787"},
};

}  // namespace

TEST(Wire, KeepsToTheFixedFrames) {
  for (const auto& [name, frame, wire] : fixedFrames) {
    SCOPED_TRACE(name);
    std::string bytes = pack(frame);
    // The passage through unhex and hex drops the spaces that part header and content in the
    // table.
    EXPECT_EQ(hex(bytes), hex(unhex(wire)));
    const auto back = unpack(bytes);
    ASSERT_TRUE(back);
    EXPECT_EQ(back->type, frame.type);
    EXPECT_EQ(hex(back->content), hex(frame.content));
    EXPECT_TRUE(bytes.empty());
  }
}

TEST(Wire, TakesOnlyWholeAndPossibleFrames) {
  // Six bytes and three: the second frame has no content and is whole as soon as its header is.
  std::string bytes = pack({18, "abc"}) + pack({19, ""});
  std::string arrived;
  std::string types;
  for (char c : bytes) {
    arrived += c;
    while (auto frame = unpack(arrived)) types += std::to_string(frame->type) + " ";
  }
  EXPECT_EQ(types, "18 19 ");

  std::string tooLong = unhex("170908");  // 2,057 bytes
  // No content follows the header, so the length alone must make it throw.
  EXPECT_THROW(unpack(tooLong), std::length_error);
  EXPECT_THROW(pack({23, std::string(maxContent + 1, ' ')}), std::length_error);
}

TEST(Wire, ReadsWhatItWrites) {
  // The wide text mixes signs of one, two, three and four bytes in UTF-8; the last of them takes
  // two units in UTF-16.
  const std::string bytes = Writer().wide("幸運 £😀").fixed("ab", 4).ints(std::vector{1, -2}).noDate().bytes;
  Reader in(bytes);
  EXPECT_EQ(in.wide(), "幸運 £😀");
  EXPECT_EQ(in.fixed(4), "ab");
  EXPECT_EQ(in.u16(), 2);
  EXPECT_EQ(in.i32(), 1);
  EXPECT_EQ(in.i32(), -2);
  // 1400 is 0x0578, low byte first, then month, day and three zeros.
  EXPECT_EQ(hex(in.raw(7)), "78050101000000");
  EXPECT_FALSE(in.isShort);
  // Reading exactly to the end is not short; this further read gives zero and sets the mark.
  EXPECT_EQ(in.u32(), 0u);
  EXPECT_TRUE(in.isShort);
}

TEST(Crypt, SignsAndPacksAsTheClientMust) {
  EXPECT_EQ(base64(R"({"a":1})"), "eyJhIjoxfQ==");
  EXPECT_EQ(unbase64("eyJhIjoxfQ=="), R"({"a":1})");
  EXPECT_THROW(unbase64("<html>"), std::invalid_argument);
  EXPECT_EQ(hex(hmacSha1("test-key", "eyJhIjoxfQ==")), "a7b47113f046793fc55b04d810f839fa5ffc9547");
  EXPECT_EQ(base64(sha256("PasswordNew=b&PasswordOld=a&PlayerAccount=demo&PrivateKey=test-key")),
            "4PZphiacYJfTbr+rHdkxW6f648Nsk9hPKhH9pAtMUTg=");
  // The usual check value of CRC-32 for these nine digits.
  EXPECT_EQ(crc32("123456789"), 0xcbf43926);
  // Too short to compress: the leading 03 announces 3 + 1 literal bytes.
  EXPECT_EQ(hex(lzf(utf16("ab"))), "0361006200");
}

}  // namespace backend
