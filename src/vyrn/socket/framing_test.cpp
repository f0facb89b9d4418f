/*
 * Pins down the exact bytes of frames in both versions, and checks that a stream yields the same
 * messages wherever it is split, even inside a length or a character.
 */
#include "vyrn/socket/framing.h"

#include <gtest/gtest.h>

#include "engine/core/ref.h"

namespace Lib {

using std::string_literals::operator""s;

TEST(Framing, HasTheBytesThatTableServersRead) {
  constexpr auto ver1 = SocketProtocalVersion::ver1, ver2 = SocketProtocalVersion::ver2;
  EXPECT_EQ(Framing(ver1, 1024).frame("abc"), "abc\0"s);
  EXPECT_EQ(Framing(ver2, 1024).frame("abc"), "0003abc");
  // The number is as wide as that of the buffer size: five digits for 65536, four for 1024.
  EXPECT_EQ(Framing(ver2, 65536).frame("abc"), "00003abc");
  EXPECT_EQ(Framing(ver2, 1024).frame("中文"), "0002\xe4\xb8\xad\xe6\x96\x87");
  // One character of four bytes counts as two units, the same number as the two characters of
  // three bytes above.
  EXPECT_EQ(Framing(ver2, 1024).frame("😀"), "0002\xf0\x9f\x98\x80");
  // The length 10 needs two digits, but a buffer size of 9 leaves room for one.
  EXPECT_THROW(Framing(ver2, 9).frame("ten signs!"), eng::Error);
}

TEST(Framing, CutsWhatArrivesInAnyPieces) {
  struct {
    SocketProtocalVersion version;
    std::vector<std::string> pieces;
    const char* expected;  // after each piece a line
  } const cases[] = {
      {SocketProtocalVersion::ver1, {"a\0b"s, "c", "\0\0"s}, "a,\n\nbc,,\n"},
      {SocketProtocalVersion::ver2, {"0003ab", "c0002hi"}, "\nabc,hi,\n"},
      {SocketProtocalVersion::ver2, {"0000", "0001x"}, "\n,x,\n"},
      {SocketProtocalVersion::ver2, {"0003\xe4\xb8", "\xad\xf0\x9f\x98", "\x80"}, "\n\n中😀,\n"},
      {SocketProtocalVersion::ver2, {"0001a00x3b"}, "a,package format error:00x3b\n"},
  };
  for (const auto& c : cases) {
    // One Framing serves all pieces of a case, because it holds the unfinished bytes between them.
    Framing framing(c.version, 1024);
    std::string got, message;
    for (const std::string& piece : c.pieces) {
      framing.add(piece);
      try {
        while (framing.next(message)) got += message + ",";
      } catch (const eng::Error& e) {
        // Messages cut before the bad length stay in the result: "0001a00x3b" gives "a," and then
        // the error, which quotes the remaining "00x3b".
        got += e.what();
      }
      got += "\n";
    }
    EXPECT_EQ(got, c.expected) << c.pieces[0];
  }
}

}  // namespace Lib
