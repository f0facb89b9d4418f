#include "engine/service/http.h"

#include <gtest/gtest.h>

#include <atomic>
#include <fstream>

#include "engine/service/peer_test.h"

namespace eng {

namespace {

std::string httpServerAnswer(const std::string& head, const std::string& body) {
  const std::string path = head.substr(head.find(' ') + 1, head.find(" HTTP") - head.find(' ') - 1);
  const auto answer = [](const std::string& first, const std::string& text) {
    return "HTTP/1.1 " + first + "\r\nContent-Length: " + std::to_string(text.size()) + "\r\n\r\n" + text;
  };
  if (path == "/echo") return answer("200 OK\r\nX-One:  a \r\nx-one: b", head + body);
  if (path == "/moved") return answer("302 Found\r\nLocation: /echo\r\nX-Old: 1", "old");
  if (path == "/away") return answer("302 Found\r\nLocation: file:///etc/hostname", "");
  if (path == "/half") return "HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nhalf";
  if (path == "/large") return answer("200 OK", std::string(20 << 20, 'x'));
  if (path == "/silent" || path == "/drips") return "";
  return answer("404 Not Found", path);
}

struct HttpPeer : Peer {
  HttpPeer()
      : Peer([](int fd) {
          for (std::string head = readTo(fd, "\r\n\r\n"); !head.empty(); head = readTo(fd, "\r\n\r\n")) {
            const size_t length = head.find("Content-Length: ");
            const std::string body =
                length == std::string::npos ? "" : read(fd, size_t(std::stoi(head.substr(length + 16))));
            const std::string answer = httpServerAnswer(head, body);
            if (!answer.empty()) write(fd, answer);
            if (head.find("/half") != std::string::npos) return;
            if (head.find("/drips") != std::string::npos) {
              const std::string drop(500, 'x');
              for (write(fd, "HTTP/1.1 200 OK\r\nContent-Length: 99999999\r\n\r\n");
                   send(fd, drop.data(), drop.size(), MSG_NOSIGNAL) > 0;)
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
            }
          }
        }) {}
  std::string at(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(port) + path; }
};

}  // namespace

TEST(Http, AsksAndReadsTheAnswer) {
  HttpPeer peer;
  Http r = http::post(peer.at("/echo"), "a=1", {{"Content-Type", "application/json"}, {"sign", "x\r\nEvil: 1"}});
  EXPECT_FALSE(r.done());
  ASSERT_TRUE(framesUntil([&] { return r.done(); }));
  EXPECT_EQ(r.status(), 200);
  EXPECT_EQ(r.error(), "");
  EXPECT_EQ(r.header("x-ONE"), "a,b");
  EXPECT_NE(r.body().find("Content-Type: application/json\r\n"), std::string::npos) << r.body();
  EXPECT_EQ(r.body().find("\r\nEvil"), std::string::npos);
  EXPECT_EQ(r.body().substr(r.body().size() - 3), "a=1");
  for (int i = 0; i < 5; ++i) {
    Http next = http::get(peer.at("/a b/中"));
    ASSERT_TRUE(framesUntil([&] { return next.done(); }));
    EXPECT_EQ(next.status(), 404);
    EXPECT_EQ(next.error(), "");
    EXPECT_EQ(next.body(), "/a%20b/%E4%B8%AD");
  }
  EXPECT_EQ(peer.talks(), 1);  // one connection for all
}

TEST(Http, ManyAtOnceAndALargeOne) {
  HttpPeer peer;
  std::vector<Http> all;
  for (int i = 0; i < 50; ++i) all.push_back(http::get(peer.at("/moved")));
  const Http large = http::get(peer.at("/large"), {}, 30, http::kDownload);
  http::get(peer.at("/echo"));  // held by nobody
  bool between = false;
  ASSERT_TRUE(framesUntil([&] {
    between |= large.progress() > 0 && large.progress() < 1;
    for (const Http& r : all)
      if (!r.done()) return false;
    return large.done();
  }));
  for (const Http& r : all)
    EXPECT_TRUE(r.status() == 200 && r.header("X-Old").empty() && r.body().substr(0, 3) == "GET");
  EXPECT_EQ(large.body().size(), 20u << 20);
  EXPECT_TRUE(between);
  EXPECT_LE(peer.talks(), 8);
}

TEST(Http, APostGoesOutOnce) {
  std::atomic<int> posts = 0;
  Peer peer([&posts](int fd) {  // keeps a connection until it hears a post, and closes that without an answer
    for (std::string head = Peer::readTo(fd, "\r\n\r\n"); !head.empty(); head = Peer::readTo(fd, "\r\n\r\n")) {
      if (head.starts_with("POST") && ++posts) return;
      Peer::write(fd, "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n");
    }
  });
  const std::string url = "http://127.0.0.1:" + std::to_string(peer.port) + "/";
  const Http first = http::get(url);
  ASSERT_TRUE(framesUntil([&] { return first.done(); }));
  const Http bet = http::post(url, "bet=500");
  ASSERT_TRUE(framesUntil([&] { return bet.done(); }));
  EXPECT_NE(bet.error(), "");
  EXPECT_EQ(posts, 1);
}

TEST(Http, FailuresAreNoAnswers) {
  HttpPeer peer;
  const int closedPort = [] { return Peer([](int) {}).port; }();
  for (const std::string& url : {peer.at("/half"), peer.at("/away"), "http://127.0.0.1:" + std::to_string(closedPort),
                                 std::string("ftp://127.0.0.1/"), std::string("no address"), std::string(),
                                 std::string("http://no.such.host.invalid/"), std::string("file:///none")}) {
    const Http r = http::get(url);
    ASSERT_TRUE(framesUntil([&] { return r.done(); })) << url;
    EXPECT_EQ(r.status(), 0) << url;
    EXPECT_NE(r.error(), "") << url;
    EXPECT_EQ(r.body(), "") << url;
  }
}

TEST(Http, TimeIsTheEnginesOwn) {
  HttpPeer peer;
  const Http r = http::get(peer.at("/silent"));
  Http given = http::get(peer.at("/silent"), {}, 0);
  const double start = Clock::real();
  ASSERT_TRUE(framesUntil([&] { return r.done(); }, 0.5));
  EXPECT_NEAR(Clock::real() - start, 30, 1);
  EXPECT_EQ(r.error(), "no answer in time");
  EXPECT_FALSE(given.done());
  given.cancel();
  EXPECT_TRUE(given.done());
  EXPECT_EQ(given.error(), "cancelled");
}

TEST(Http, AnAnswerMustBeWholeInTimeADownloadOnlyGoOn) {
  HttpPeer peer;
  const Http answer = http::get(peer.at("/drips"));
  Http film = http::get(peer.at("/drips"), {}, 30, http::kDownload);
  ASSERT_TRUE(framesUntil([&] { return answer.progress() > 0 && film.progress() > 0; }));
  const double start = Clock::real();
  ASSERT_TRUE(framesUntil([&] { return answer.done(); }, 0.1));
  EXPECT_NEAR(Clock::real() - start, 30, 2);
  EXPECT_EQ(answer.error(), "no answer in time");
  EXPECT_FALSE(film.done());
  film.cancel();
}

TEST(Http, AnAnswerHasALargestSize) {
  HttpPeer peer;
  const Http tooLong = http::get(peer.at("/large")), fits = http::get(peer.at("/large"), {}, 30, http::kDownload);
  ASSERT_TRUE(framesUntil([&] { return tooLong.done() && fits.done(); }));
  EXPECT_EQ(tooLong.error(), "the answer is too long");
  EXPECT_EQ(fits.error(), "");
}

TEST(Http, ReadsPackagedFiles) {
  const std::string path = testing::TempDir() + "http test.txt";
  std::ofstream(path) << "content";
  const Http r = http::get("file://" + path);
  ASSERT_TRUE(framesUntil([&] { return r.done(); }));
  EXPECT_EQ(r.status(), 200);
  EXPECT_EQ(r.body(), "content");
}

}  // namespace eng
