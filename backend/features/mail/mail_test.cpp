/*
 * Plays the same round twice on a real server, once while the player's client is connected and
 * once after it has gone, and expects a mail about the second round only. The client and the
 * server share one thread: the peer is given a function that advances the server's loop.
 */
#include <gtest/gtest.h>

#include "backend/core/peer.h"
#include "backend/core/server.h"
#include "lobby/mailbox/records.h"

namespace backend {
namespace {

// The round is paid when its seat is left, as nothing else here settles the purse.
struct Reels : GameHost {
  using GameHost::GameHost;
  void command(Message&) override {}
  void left() override { m_seat.purse().settle(); }
};

// The newest mail's title, as a client gets it that knows all before.
std::string newest(Peer& base) {
  // Id 4 is the last of the mails that an account starts with when it isn't new. With nothing
  // beyond it, the mailbox sends an empty mail, hence an empty title.
  base.send(168, Wrapped{27, frameOf(MailBox::MAILBOX_U2S_GET_NEW_MAIL_REQ, int64_t{4})}.write());
  Message answer(base.nextInside(160, MailBox::MAILBOX_S2U_GET_NEW_MAIL_ACK));
  return std::get<3>(answer.read<int32_t, int32_t, int32_t, MailBox::MailData>()).m_sTitle;
}

}  // namespace

TEST(Mail, TellsWhatARoundPaidThatItsPlayerHadLeft) {
  addGame({.id = 9001, .name = "Reels", .themes = {{"Reels_01"}}, .host = hostOf<Reels>, .title = "Seven Reels"});
  Server server({.hasFixedPorts = false});
  // Has to come before the account's mails are first made, as their number depends on it.
  isNew(*server.accounts.find("demo")) = false;
  const auto logIn = [&server] {
    auto peer = std::make_unique<Peer>([&server] { server.loop.advance(Peer::now); }, server.ports.base);
    EXPECT_EQ(peer->login(16), 1);
    peer->send(215);
    peer->next(215);
    return peer;
  };
  auto base = logIn();
  Account& player = *server.accounts.find("demo");
  const auto playOne = [&] {
    auto seat = std::make_unique<Seat>(server, player, games().back(), 0, Seat::Line{});
    seat->purse().charge(10);
    seat->purse().owe(25);
  };
  playOne();
  EXPECT_EQ(newest(*base), "") << "the player was there";
  // The loop must run once more, so that the server notices the closed connection before the next
  // round.
  base.reset();
  server.loop.advance(Peer::now);
  playOne();
  EXPECT_EQ(newest(*logIn()), "Your last round of Seven Reels");
}

}  // namespace backend
