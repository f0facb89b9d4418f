/*
 * Checks the command's frame layout, its scrambling, its size limit and its reads behind the
 * content. Expected bytes are written as hex text, so a failure shows the frame itself.
 */
#include <gtest/gtest.h>

#include "net/wire/command.h"
#include "net/wire/hex.h"

namespace {

using Va2::Common::Command;
using Va2::Serialization::SerializationException;
using Va2::Serialization::Stream;

std::string frameBytes(const Command& command) {
  // Three more bytes than the largest content, for the type and the 16-bit length.
  Stream out(Command::MAX_CONTENT_LENGTH + 3);
  command.Serialize(out);
  return hex({out.data(), out.position});
}

}  // namespace

TEST(Command, TheFrameIsTypeLengthContent) {
  EXPECT_EQ(frameBytes(Command(5)), "050000");
  Command inner(7);
  inner.WriteInt32(1);
  Command outer(0x88);
  outer.WriteUint32(3);
  outer.WriteObject(inner);
  // The length is 11, low byte first: four bytes for the number and seven for the inner frame,
  // whose header takes three.
  EXPECT_EQ(frameBytes(outer),
            "880b00"
            "03000000"
            "07040001000000");

  outer.ResetContentPosition();
  // Skips the outer number, so that reading starts at the inner command's type byte.
  outer.OffsetPosition(4);
  Command read = outer.ReadObject<Command>();
  EXPECT_EQ(read.type(), 7);
  EXPECT_EQ(read.ReadInt32(), 1);
  EXPECT_EQ(read.position(), 4u);
  EXPECT_EQ(read.Clone().ReadInt32(), 1) << "a clone is read from its beginning";
}

TEST(Command, ScramblingUndoesItself) {
  const struct {
    int type;
    std::vector<uint8_t> content;
    // The subtraction wraps: under type 0x01, 0x41 gives 0x01 - 0x41 - 1, which is 0xbf.
    const char* scrambled;
  } cases[] = {{0x01, {0x00, 0x41, 0xFF, 0x10}, "00bf01f0"}, {0x88, {0x00, 0x41, 0xFF, 0x87, 0x88}, "87468800ff"}};
  for (const auto& c : cases) {
    Command command(c.type);
    command.WriteArray(c.content);
    command.scramble();
    EXPECT_EQ(hex(command.contentData()), c.scrambled);
    command.scramble();
    EXPECT_EQ(hex(command.contentData()), hex(c.content));
  }
}

TEST(Command, TheContentNeverGrowsPastItsLimit) {
  Command command(1);
  command.WriteArray(std::vector<uint8_t>(Command::MAX_CONTENT_LENGTH));
  // 2,056 bytes of content and three of header, at two digits each.
  EXPECT_EQ(frameBytes(command).size(), 2 * 2059u);
  EXPECT_THROW(command.WriteInt8(0), SerializationException);
  // The refused write threw before the length was set, so the content is still exactly full.
  EXPECT_EQ(command.contentLength(), Command::MAX_CONTENT_LENGTH);

  Stream frame(3000);
  // 0x0809 with its low byte first, one more than the limit. The stream has room for that many, so
  // it is the length that is refused.
  const uint8_t header[] = {1, 0x09, 0x08};  // 2,057 bytes are to follow
  frame.write(header, 3);
  frame.position = 0;
  EXPECT_THROW(Command().Deserialize(frame), SerializationException);
}

TEST(Command, ReadingBehindAShortContentGivesZerosAndIsMarked) {
  Command command(1);
  command.WriteInt16(0x0102);
  command.ResetContentPosition();
  EXPECT_EQ(command.ReadInt16(), 0x0102);
  EXPECT_FALSE(command.underrun());
  EXPECT_EQ(command.ReadInt32(), 0);
  EXPECT_TRUE(command.underrun());

  // Moves to 2,055, one byte before the end of the capacity. A read that crosses this end throws
  // instead of giving zeros.
  command.OffsetPosition(int(Command::MAX_CONTENT_LENGTH - command.position()) - 1);
  EXPECT_THROW(command.ReadInt16(), SerializationException);
  EXPECT_THROW(command.OffsetPosition(2), SerializationException);

  Command shortOuter(2);
  // Type 7, length 4, then a single byte of content.
  shortOuter.WriteArray(std::vector<uint8_t>{7, 4, 0, 1});  // an inner command that lacks three of its four bytes
  shortOuter.ResetContentPosition();
  EXPECT_TRUE(shortOuter.ReadObject<Command>().underrun());
}
