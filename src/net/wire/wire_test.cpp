/*
 * Pins the wire format byte by byte: records and texts are written into a Command, its content is
 * compared as hex, and the position is set back to the start before they are read again. Further
 * tests compare the Big5 table with the one in iconv, and check the time conversion and the JSON
 * form of records. The narrow text encoding is a setting that outlives a test, so the fixture sets
 * it anew for each one.
 */
#include <gtest/gtest.h>
#include <iconv.h>

#include <cstring>

#include "net/wire/c_time.h"
#include "net/wire/command.h"
#include "net/wire/hex.h"
#include "net/wire/json_form.h"

namespace {

using Va2::Common::Command;
using Va2::Serialization::Big5Converter;
using Va2::Serialization::SerializationException;
using Va2::Serialization::SerializationStringEncoding;
using Va2::Serialization::StringType;
namespace Serializer = Va2::Serialization::Serializer;

// TextForms leaves GB2312 set, under which narrow text cannot be written; the constructor brings
// Big5 back before the next test.
struct Wire : testing::Test {
  Wire() { Serializer::stringEncoding(SerializationStringEncoding::BIG5); }
};

struct WireSeat {
  ENUM(State, uint8_t, EMPTY, TAKEN = 4)
  State state = EMPTY;
  int16_t money = 0;
  bool operator==(const WireSeat&) const = default;
  // The order in this list, not that of the declarations, is the order on the wire: {TAKEN, 300}
  // becomes 2c01 and then 04.
  FIELDS(money, state)
};

// Brings together the packed forms: plain numbers, three kinds of text, lists with a count, an
// array and a marked list without one, raw bytes and a date.
struct WireRoom {
  bool open = false;
  int64_t total = 0;
  double rate = 0;
  std::string name, title, note;
  std::vector<WireSeat> seats;
  std::vector<bool> lamps;
  std::array<uint16_t, 2> limits{};
  std::vector<int32_t> odds;
  std::vector<std::string> tags;
  Va2::Serialization::ByteBlock extra;
  DateTime until;
  int kept = 0;  // not on the wire
  bool operator==(const WireRoom&) const = default;
  FIELDS(open, total, rate, narrow(name), wide(title), utf8(note), seats, lamps, limits, eng::sized(odds, 1),
         narrow(tags), extra, until)
};

struct WirePoint {
  uint32_t x = 0;
  FIELDS(x)
};

// The sizes are mixed so that gaps are needed before b, d and h, and c takes five bytes whatever
// its text.
struct WireStruct {
  uint8_t a = 0;
  int32_t b = 0;
  std::string c;
  uint16_t d = 0;
  int64_t e = 0;
  WirePoint f;
  std::array<uint8_t, 3> g{};
  std::array<WirePoint, 2> h{};
  WB_FIELDS(a, b, narrow(c, 5), d, e, f, g, h)
};

std::string textBytes(std::string_view text, StringType form) { return hex(Command(0, text, form).contentData()); }

}  // namespace

TEST_F(Wire, PackedRecord) {
  WireRoom room;
  room.open = true;
  room.total = -2;
  room.rate = 0.5;
  room.name = "ab";
  room.title = "桌A";
  room.note = "é";
  room.seats = {{WireSeat::TAKEN, 300}, {}};
  room.lamps = {true, false, true};
  room.limits = {1, 2};
  room.odds = {7};
  room.tags = {"x", ""};
  room.extra.assign(3, std::byte{9});
  room.until = DateTime::of(2024, 3, 5, 6, 7, 8);
  Command command(1, room);
  // Numbers are little-endian with no gaps. Lists and texts begin with a two-byte count, of bytes
  // for name and note but of UTF-16 units for title. The array limits and the sized odds have no
  // count, since both sides know their length. A date is a two-byte year, e807 for 2024, and five
  // single bytes.
  EXPECT_EQ(hex(command.contentData()),
            "01"
            "feffffffffffffff"
            "000000000000e03f"
            "02006162"
            "02004c684100"
            "0200c3a9"
            "02002c0104000000"
            "0300010001"
            "01000200"
            "07000000"
            "02000100780000"
            "0300090909"
            "e8070305060708");
  command.ResetContentPosition();
  // The comparison includes kept, which matches only because it is 0 on both sides.
  EXPECT_EQ(command.ReadObject<WireRoom>(), room);
  EXPECT_FALSE(command.underrun());

  room.odds = {1, 2};
  EXPECT_THROW(Command(1, room), SerializationException) << "the marked length is part of the layout";
}

// Each field of a C structure stands at a multiple of its size, at most four, counted from the start of the content.
TEST_F(Wire, CStructRecord) {
  WireStruct v{1, 2, "ab", 3, 4, {5}, {6, 7, 8}, {WirePoint{9}, WirePoint{10}}};
  // With a at 0 and b at 4, c fills 8 to 12, a gap at 13 brings d to 14, e stands at 16, f at 24,
  // g at 28 to 30, and a gap at 31 brings h to 32. The whole takes 40 bytes.
  const std::string fields =
      "6162000000"
      "00"
      "0300"
      "0400000000000000"
      "05000000"
      "060708"
      "00"
      "09000000"
      "0a000000";
  Command command(0, v);
  EXPECT_EQ(hex(command.contentData()),
            "01"
            "000000"
            "02000000" +
                fields);

  // One byte in front moves a to 1, so two bytes of gap instead of three bring b to 4, and from
  // there on the offsets are the same as before.
  Command later(0);
  later.WriteUint8(0xEE);
  later.WriteObject(v);
  EXPECT_EQ(hex(later.contentData()),
            "ee"
            "01"
            "0000"
            "02000000" +
                fields);

  command.ResetContentPosition();
  const auto read = command.ReadObject<WireStruct>();
  // WireStruct has no comparison of its own, so the copy is judged by its encoded length and two
  // of its fields.
  EXPECT_EQ(Command(0, read).contentLength(), command.contentLength());
  EXPECT_EQ(read.c, "ab");
  EXPECT_EQ(read.h[1].x, 10u);

  v.c = "abcde";
  EXPECT_EQ(Command(0, v).contentLength(), command.contentLength()) << "a full text has no zero behind it";
  v.c = "abcdef";
  EXPECT_THROW(Command(0, v), SerializationException);
}

TEST_F(Wire, AListKeepsWhatTheSenderDoesNotReplace) {
  Command command(0, std::vector<uint16_t>{1, 2});
  EXPECT_EQ(hex(command.contentData()), "020001000200");
  command.ResetContentPosition();
  // The six bytes are the count and two numbers of two bytes each; the stream has room to spare.
  Va2::Serialization::Stream in(8);
  std::memcpy(in.data(), command.contentData().data(), 6);
  std::vector<uint16_t> held{7, 7, 7, 7};
  Serializer::Deserialize(in, held);
  // Reading replaces the first elements and does not shrink the list to the count received.
  EXPECT_EQ(held, (std::vector<uint16_t>{1, 2, 7, 7}));
}

TEST_F(Wire, NoDateTravelsAsTheYear1400AndAWrongOneIsRefused) {
  Command command(0, DateTime{});
  // 7805 is 0x0578, the year 1400, followed by month 1, day 1 and three zeros for the time.
  EXPECT_EQ(hex(command.contentData()), "78050101000000");
  command.ResetContentPosition();
  // An empty date does not come back as empty: the reader gets 1 January 1400 as an ordinary date.
  EXPECT_EQ(command.ReadObject<DateTime>(), DateTime::of(1400, 1, 1));
  command.ResetContentPosition();
  // Writes zeros over the date, which leaves month 0 and day 0, and no calendar has those.
  command.WriteArray(std::vector<uint8_t>(7));
  command.ResetContentPosition();
  EXPECT_THROW(command.ReadObject<DateTime>(), eng::Error);
}

TEST_F(Wire, TextForms) {
  // The count is in units of the form: UTF-16 units for WIDE, so the emoji counts 2 as a surrogate
  // pair, and bytes for WIDE_UTF8 and NARROW. Both characters of 許功 end in 5c, the ASCII
  // backslash, which must be taken as the second half of a pair.
  const struct {
    std::string_view text;
    StringType form;
    const char* bytes;
  } cases[] = {
      {"ab", StringType::WIDE, "020061006200"},     {"é", StringType::WIDE_UTF8, "0200c3a9"},
      {"é", StringType::CHAR_ARRAY, "0100e9"},      {"中a", StringType::NARROW, "0300a4a461"},
      {"😀", StringType::WIDE, "02003dd800de"},     {"", StringType::NARROW, "0000"},
      {"許功", StringType::NARROW, "0400b35ca55c"}, {"十", StringType::NARROW, "0200a451"},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(textBytes(c.text, c.form), c.bytes) << c.text;
    Command command(0, c.text, c.form);
    command.ResetContentPosition();
    EXPECT_EQ(command.ReadString(c.form), c.text);
  }
  EXPECT_EQ(textBytes("\u0141", StringType::CHAR_ARRAY), "010041") << "only the low half of a character fits";
  EXPECT_THROW(textBytes("a", StringType::NONE), SerializationException);
  // A first byte with nothing behind it becomes one question mark.
  EXPECT_EQ(Big5Converter::ToUnicode("A\x81"), "A?");
  // 0x20 cannot be a second byte, so the pair gives one question mark and reading goes on at B.
  // The literal is split because \x20 would otherwise take the B as another hex digit.
  EXPECT_EQ(Big5Converter::ToUnicode("A\xA1\x20"
                                     "B"),
            "A?B");
  // An overlong pair, an encoded surrogate and a character cut short give one replacement sign
  // each, not one for each byte.
  EXPECT_EQ(Va2::Serialization::toUtf8(Va2::Serialization::toUtf16("a\xC0\x80\xED\xA0\x80\xE4\xB8")),
            "a\uFFFD\uFFFD\uFFFD");

  EXPECT_THROW(Serializer::stringEncoding(SerializationStringEncoding::UTF8), SerializationException);
  // This encoding can be set, but narrow text then throws even for plain ASCII, while wide text
  // does not depend on the setting.
  Serializer::stringEncoding(SerializationStringEncoding::GB2312);
  EXPECT_THROW(textBytes("a", StringType::NARROW), SerializationException);
  EXPECT_EQ(textBytes("a", StringType::WIDE), "01006100");
}

// The C library knows the same code page. It has signs of its own between C6A1 and C8FE, where ours are the usual kana.
TEST_F(Wire, Big5AgreesWithTheSystem) {
  const iconv_t toUtf = iconv_open("UTF-8", "CP950"), toBig5 = iconv_open("CP950", "UTF-8");
  ASSERT_NE(toUtf, iconv_t(-1));
  // Converts one character; an empty result means that the library has no counterpart for it.
  const auto convert = [](iconv_t how, std::string in) {
    char out[8], *from = in.data(), *to = out;
    size_t left = in.size(), room = sizeof out;
    return iconv(how, &from, &left, &to, &room) == size_t(-1) ? "" : std::string(out, to);
  };
  int signs = 0;
  for (int code = 0xA140; code < 0xFA00; ++code) {
    const std::string big5{char(code >> 8), char(code)};
    // A second byte below 0x40 is no Big5 code, so after A1FF the loop passes over A200 to A23F.
    if (uint8_t(code) < 0x40 || (code >= 0xC6A1 && code <= 0xC8FE)) continue;
    const std::string sign = convert(toUtf, big5);
    EXPECT_EQ(Big5Converter::ToUnicode(big5), sign.empty() ? "?" : sign) << std::hex << code;
    if (sign.empty()) continue;
    ++signs;
    // Two codes may stand for one sign, so the way back is compared with the library's choice and
    // not with the code the loop is at.
    EXPECT_EQ(Big5Converter::ToBig5(sign), convert(toBig5, sign)) << sign;
  }
  // Shows that the loop did compare signs: with a library that converted nothing, the checks above
  // would merely expect question marks.
  EXPECT_EQ(signs, 13503);
  iconv_close(toUtf);
  iconv_close(toBig5);
}

// Tick 0 is eight o'clock on 1 January 1970, the epoch as seen eight hours ahead of UTC. Ticks are
// seconds, 86400 to a day, and may be negative.
TEST_F(Wire, CTimeCountsFromEightInTheMorning) {
  using Time = Va2::Types::CStyleDatetimeConverter;
  EXPECT_EQ(Time::ConvertCStyleTicksToCShapDatetime(0), DateTime::of(1970, 1, 1, 8));
  EXPECT_EQ(Time::ConvertCShapDatetimeToCStyleTicks(DateTime::of(1970, 1, 2, 8)), 86400);
  EXPECT_EQ(Time::ConvertCStyleTicksToCShapDatetime(-86400), DateTime::of(1969, 12, 31, 8));
}

namespace {

// The first JSON name is the root under which the record is wrapped; the others rename the fields
// in their order.
struct WireCard {
  std::string first = "NO";
  uint32_t total = 0;
  FIELDS(first, total)
  JSON_NAMES("info", "ft", "tc")
};

// Gives only a root name, so the fields keep their own names in the text.
struct WirePermit {
  int32_t result = 0;
  double rate = 0;
  WireCard rest;
  std::vector<WireCard> cards;
  FIELDS(result, rate, rest, cards)
  JSON_NAMES("permit")
};

}  // namespace

TEST_F(Wire, JsonRecordsAreOneTextUnderTheirRootName) {
  const auto written = [](const auto& record) {
    Va2::Serialization::Stream out(1000);
    Serializer::JSerialize(out, record);
    return Command(32, out).ReadString(StringType::WIDE_UTF8);
  };
  EXPECT_EQ(written(WireCard{"a", 3}), R"({"info":{"ft":"a","tc":3}})");
  // The rate passes through a float, hence 0.10000000149011612 for 0.1. Nested cards are written
  // without their root name "info".
  EXPECT_EQ(
      written(WirePermit{4, 0.1, {}, {{"b", 1}}}),
      R"({"permit":{"result":4,"rate":0.10000000149011612,"rest":{"ft":"NO","tc":0},"cards":[{"ft":"b","tc":1}]}})");

  const auto read = [](std::string_view text) {
    Command command(32, text, StringType::WIDE_UTF8);
    command.ResetContentPosition();
    // Begins with one card, to show that the cards read are added behind those already held.
    WirePermit permit{.cards = {{}}};
    Serializer::JDeserialize(command.stream(), permit);
    return permit;
  };
  // 4.9 is cut to 4 for an integer field, and rest is left out of the text on purpose.
  const WirePermit permit = read(R"({"permit":{"result":4.9,"cards":[{"tc":7}]}})");
  EXPECT_EQ(permit.result, 4);
  EXPECT_EQ(permit.rest.first, "NO") << "what the text lacks stays as it was";
  ASSERT_EQ(permit.cards.size(), 2u) << "a list grows by what is read";
  EXPECT_EQ(permit.cards[1].total, 7u);
  EXPECT_EQ(read(R"({"result":4})").result, 4) << "the wrapping may be missing";
  EXPECT_THROW(read("{"), eng::Error);
}
