/*
 * Runs real sockets on the loopback against a Peer thread or a bare UDP socket. Nothing moves
 * between frames, so the tests pump Loop::frame, mostly through framesUntil(), until the state
 * they wait for comes about.
 */
#include "engine/service/socket.h"

#include <gtest/gtest.h>

#include "engine/service/peer_test.h"

namespace eng {

TEST(Socket, TalksUntilTheOtherSideCloses) {
  std::string heard;
  Peer peer([&heard](int fd) {
    heard = Peer::read(fd, 5);
    Peer::write(fd, "last words");
  });
  Socket s = Socket::tcp("127.0.0.1", peer.port);
  s.send("he");  // perhaps before it is open
  s.send("llo");
  ASSERT_TRUE(framesUntil([&] { return s.state() != Socket::Opening; }));
  // Time for the words and the end of the line to arrive, so that one frame takes in both.
  usleep(100000);
  Loop::frame(0.02);
  EXPECT_EQ(s.state(), Socket::Open);  // closed over there, but not all is read
  std::string got;
  EXPECT_TRUE(s.receive(got));
  EXPECT_EQ(got, "last words");
  ASSERT_TRUE(framesUntil([&] { return s.state() == Socket::Closed; }));
  EXPECT_FALSE(s.receive(got));
  EXPECT_EQ(heard, "hello");
}

TEST(Socket, LastCopyClosesAndStillDelivers) {
  // 30 MiB, more than the system is likely to take at one go: the rest has to leave over many
  // frames after the last Socket is gone.
  const std::string large(30 << 20, 'z');
  std::atomic<size_t> heard = 0;
  std::atomic<bool> ended = false;
  Peer peer([&](int fd) {
    Peer::write(fd, "unread bytes must not tear the line");
    char part[65536];
    for (ssize_t n = recv(fd, part, sizeof part, 0); n > 0; n = recv(fd, part, sizeof part, 0)) heard += size_t(n);
    ended = true;
  });
  {
    Socket s = Socket::tcp("localhost", peer.port);
    ASSERT_TRUE(framesUntil([&] { return s.state() == Socket::Open; }));
    const Socket copy = s;
    // The copy still holds the wire, so giving up `s` must not close it.
    s = {};
    Loop::frame(0.02);
    EXPECT_EQ(copy.state(), Socket::Open);
    Socket(copy).send(large);
  }
  // 5000 frames of 0.0001 s come to 0.5 s, well short of the 2 s after which a parting wire is cut
  // off.
  ASSERT_TRUE(framesUntil([&] { return ended.load(); }, 0.0001));
  EXPECT_EQ(heard, large.size());
}

TEST(Socket, FailuresSayWhy) {
  // The port is read before the Peer dies at the end of the statement; after that nobody listens
  // there.
  const int closedPort = [] { return Peer([](int) {}).port; }();
  const std::vector<Socket> all = {Socket::tcp("127.0.0.1", closedPort), Socket::tcp("no.such.host.invalid", 80),
                                   Socket::tcp("127.0.0.1", 99999), Socket::web("http://127.0.0.1/"),
                                   Socket::web("ws://127.0.0.1:" + std::to_string(closedPort) + "/ws")};
  for (const Socket& s : all) {
    ASSERT_TRUE(framesUntil([&] { return s.state() == Socket::Failed; })) << &s - all.data();
    EXPECT_NE(s.error(), "") << &s - all.data();
  }
  // With 0.5 s a frame, ten frames use up the limit of 5 s; the 6 below leaves two more.
  const Socket slow = Socket::tcp("192.0.2.1", 80, 5);  // an address that nobody has
  const double start = Clock::real();
  ASSERT_TRUE(framesUntil([&] { return slow.state() == Socket::Failed; }, 0.5));
  EXPECT_LE(Clock::real() - start, 6);
}

TEST(Socket, UdpKeepsMessagesApart) {
  const int fd = socket(AF_INET, SOCK_DGRAM, 0);
  sockaddr_in place{};
  place.sin_family = AF_INET;
  place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof place;
  bind(fd, reinterpret_cast<sockaddr*>(&place), size);
  getsockname(fd, reinterpret_cast<sockaddr*>(&place), &size);
  Socket s = Socket::udp("127.0.0.1", ntohs(place.sin_port));
  s.send("one");
  Loop::frame(0.02);
  char buffer[10];
  sockaddr_in from{};
  // Besides the message this yields the port that the system chose for the Socket, where the
  // answers must go.
  ASSERT_EQ(recvfrom(fd, buffer, sizeof buffer, 0, reinterpret_cast<sockaddr*>(&from), &size), 3);
  for (const char* m : {"a", "bc"}) sendto(fd, m, strlen(m), 0, reinterpret_cast<sockaddr*>(&from), size);
  std::string got;
  ASSERT_TRUE(framesUntil([&] { return s.receive(got); }));
  EXPECT_EQ(got, "a");
  // No frame in between: both messages came with the same one and still stay apart.
  EXPECT_TRUE(s.receive(got));
  EXPECT_EQ(got, "bc");
  close(fd);
}

}  // namespace eng
