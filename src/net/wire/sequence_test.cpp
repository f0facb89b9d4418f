/*
 * Tests of cutting a list into commands and joining them again. SequenceLink keeps a clone of each
 * command that its sender emits and sums them up as text, which pins down the piece borders byte
 * by byte. The second test feeds such pieces to a receiver late, twice and out of order.
 */
#include <gtest/gtest.h>

#include "net/wire/sequence.h"

namespace {

using Va2::Common::Command;
using Bytes = std::vector<uint8_t>;

// What was sent, and each piece in short as "serial ended items length".
template <class Item, class Extends = Va2::Types::EmptyType>
struct SequenceLink {
  std::vector<Command> sent;
  // The callback holds `this`, so a link must stay where it was built.
  Va2::SequenceCommandSender<Item, Extends> sender{[this](Command& c) { sent.push_back(c.Clone()); }, 17};

  std::string pieces() {
    std::string all;
    for (const Command& c : sent) {
      const auto h = c.Clone().template ReadObject<Va2::SequenceCommandHeader>();
      all += std::to_string(h.serialNumber) + (h.ended ? " ended " : " more ") + std::to_string(h.itemCount) + " in " +
             std::to_string(c.contentLength()) + "; ";
    }
    return all;
  }
};

}  // namespace

TEST(Sequence, IsCutIntoPiecesBelow1024Bytes) {
  SequenceLink<uint32_t> ids;
  ids.sender.Send({});
  // 7 header bytes and 254 * 4 make 1023; a 255th number would make 1027 and starts a new piece.
  ids.sender.Send(std::vector<uint32_t>(254));
  ids.sender.Send(std::vector<uint32_t>(255));
  EXPECT_EQ(ids.pieces(), "1 ended 0 in 7; 2 ended 254 in 1023; 3 more 254 in 1023; 3 ended 1 in 11; ");

  SequenceLink<uint32_t, uint8_t> marked;
  // The extension's one byte would make 1024, which is no longer below the limit.
  marked.sender.Send(std::vector<uint32_t>(254), 5);
  EXPECT_EQ(marked.pieces(), "1 more 254 in 1023; 1 ended 0 in 8; ") << "an extension that doesn't fit travels alone";

  SequenceLink<Bytes> blocks;
  // A block has a 2-byte count: 7 + 2 + 1998 = 2007.
  blocks.sender.Send({Bytes(10), Bytes(1998), Bytes(10)});
  EXPECT_EQ(blocks.pieces(), "1 more 1 in 19; 1 more 1 in 2007; 1 ended 1 in 19; ") << "so does a long item";
  EXPECT_THROW(blocks.sender.Send({Bytes(2048)}), eng::Error);
  // The throw came before End() was through, so the sender still counts as sending.
  EXPECT_THROW(blocks.sender.Begin(), eng::Error) << "a sender that failed is not used again";
}

TEST(Sequence, ArrivesWholeAndTheNewestCounts) {
  SequenceLink<uint32_t, uint8_t> link;
  std::vector<uint32_t> sent(300);
  for (size_t i = 0; i < sent.size(); ++i) sent[i] = uint32_t(i);
  // 254 numbers go into piece 0, the other 46 and the extension into piece 1; piece 2 is the next
  // sequence.
  link.sender.Send(sent, 5);
  link.sender.Send({1, 2}, 6);
  const auto piece = [&](size_t i) { return link.sent[i].Clone(); };

  Va2::SequenceCommandReceiver<uint32_t, uint8_t> receiver;
  const auto receive = [&](Command c) { return receiver.Receive(c); };
  EXPECT_FALSE(receive(piece(0)));
  EXPECT_TRUE(receive(piece(1)));
  std::vector<uint32_t> got;
  receiver.AssignTo(got);
  EXPECT_EQ(got, sent);
  EXPECT_EQ(receiver.GetExtends(), 5);

  // Reset() moves the expected serial number on by one, which makes piece 1 old and piece 2
  // current.
  receiver.Reset();
  EXPECT_FALSE(receive(piece(1))) << "a piece that comes again is ignored";
  EXPECT_TRUE(receive(piece(2)));
  EXPECT_EQ(receiver.GetCount(), 2);
  EXPECT_FALSE(receive(piece(0))) << "and so is an older sequence";
  EXPECT_EQ(receiver.GetItemAt(1), 2u);
  EXPECT_THROW(receiver.GetItemAt(2), eng::Error);
}
