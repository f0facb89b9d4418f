#include "games/table/ludmire/rules/records.h"

#include <gtest/gtest.h>

#include "net/wire/command.h"

namespace ludmire {
namespace {

TEST(LudmireRecords, AHandAsTheServerWritesIt) {
  Va2::Serialization::Serializer::stringEncoding(Va2::Serialization::SerializationStringEncoding::BIG5);
  const std::string bytes(
      "\x02\x00"
      "17"
      "\x05\x00\xC1\x34\xA4\xFF\xE2"
      "\x05\x00\x01\x00\x00\x01\x01"
      "\x0A\x00\x00\x00"
      "\x00\x00\x00\x00"
      "\xD0\x07\x00\x00"
      "\x00\x00\x00\x00"
      "\x01\x02",
      36);
  Va2::Common::Command command(LUDMIRE_G2U_GAME_START_ACK);
  for (const char byte : bytes) command.WriteObject(uint8_t(byte));
  command.ResetContentPosition();
  const auto ack = command.ReadObject<Cmd_GameStartAck>();
  EXPECT_EQ(ack.mGameID, "17");
  EXPECT_EQ(ack.mCard, (Bytes{card(Q, CLUB), card(3, SPADE), card(10, SPADE), kJokerCard, card(A, DIAMOND)}));
  EXPECT_EQ(ack.mHold, (Bytes{1, 0, 0, 1, 1}));
  EXPECT_EQ(ack.mKioskJP, 2000);
  EXPECT_EQ(ack.mCardType, CT_HIGHPAIR);
  EXPECT_EQ(ack.mWinJP, WIN_LOCAL_JP);
}

}  // namespace
}  // namespace ludmire
