#include <gtest/gtest.h>
#include <openssl/evp.h>
#include <openssl/ssl.h>
#include <openssl/x509.h>

#include "engine/service/crypto.h"
#include "engine/service/http.h"
#include "engine/service/peer_test.h"
#include "engine/service/socket.h"

namespace eng {

namespace {

struct WebFrame {
  int kind = 0;  // 1 text, 2 bytes, 8 the end, 9 a question for life, 10 its answer
  std::string bytes;
  bool last = true;
};

bool greetWeb(int fd) {
  const std::string head = Peer::readTo(fd, "\r\n\r\n");
  const size_t key = head.find("Sec-WebSocket-Key: ");
  if (head.substr(0, 12) != "GET /ws?a=1 " || key == std::string::npos) return false;
  const std::string word = head.substr(key + 19, 24) + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";
  Peer::write(
      fd, "HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Accept: " +
              crypto::base64(crypto::digest(crypto::Sha1, word)) + "\r\n\r\n");
  return true;
}

WebFrame readWeb(int fd) {
  const std::string head = Peer::read(fd, 2);
  if (head.size() < 2) return {};
  size_t size = head[1] & 127;
  if (size > 125) {
    const std::string more = Peer::read(fd, size == 126 ? 2 : 8);
    size = 0;
    for (const char c : more) size = size << 8 | uint8_t(c);
  }
  const std::string mask = Peer::read(fd, 4);
  WebFrame f{head[0] & 15, Peer::read(fd, size), (head[0] & 0x80) != 0};
  for (size_t i = 0; i < f.bytes.size(); ++i) f.bytes[i] ^= mask[i % 4];
  return f;
}

void writeWeb(int fd, const WebFrame& f) {
  std::string head{char((f.last ? 0x80 : 0) | f.kind)};
  if (f.bytes.size() < 126) {
    head += char(f.bytes.size());
  } else {
    head += char(127);
    for (int i = 7; i >= 0; --i) head += char(uint64_t(f.bytes.size()) >> (8 * i));
  }
  Peer::write(fd, head + f.bytes);
}

}  // namespace

TEST(WebSocket, KeepsMessagesWhole) {
  using namespace std::string_literals;
  const std::string large(300000, 'L');
  std::vector<WebFrame> heard;
  std::atomic<bool> ended = false;
  Peer peer([&](int fd) {
    if (!greetWeb(fd)) return;
    for (WebFrame f = readWeb(fd); f.kind; f = readWeb(fd)) {
      if (f.kind != 0) heard.push_back(f);
      if (f.kind == 8) {
        writeWeb(fd, f);
        ended = true;
        return;
      }
      if (f.bytes != "go") continue;
      writeWeb(fd, {1, "in ", false});
      writeWeb(fd, {9, "alive?"});
      writeWeb(fd, {0, "pieces", true});
      writeWeb(fd, {2, large});
      writeWeb(fd, {1, ""});
      writeWeb(fd, {1, "end"});
    }
  });
  Socket s = Socket::web("ws://127.0.0.1:" + std::to_string(peer.port) + "/ws?a=1");
  s.send("first", true);
  s.send("go", true);
  std::vector<std::string> got;
  std::string message;
  ASSERT_TRUE(framesUntil([&] {
    while (s.receive(message)) got.push_back(message);
    return !got.empty() && got.back() == "end";
  })) << s.error();
  EXPECT_EQ(got, (std::vector<std::string>{"in pieces", large, "", "end"}));
  s.send(std::string("\0\xFF", 2));
  s.send("bye", true);
  s.close();
  EXPECT_EQ(s.state(), Socket::Closed);
  ASSERT_TRUE(framesUntil([&] { return ended.load(); }));
  std::string all;
  for (const WebFrame& f : heard) all += std::to_string(f.kind) + f.bytes.substr(0, 6) + " ";
  EXPECT_EQ(all.substr(0, all.rfind('8')), "1first 1go 10alive? 2\0\xFF 1bye "s);
}

TEST(WebSocket, TellsHowItEnded) {
  Peer leaves([](int fd) {
    if (!greetWeb(fd)) return;
    writeWeb(fd, {1, "last"});
    writeWeb(fd, {8, "\x03\xE8"});
    readWeb(fd);
  });
  Peer breaks([](int fd) {
    greetWeb(fd);
    writeWeb(fd, {1, "half", false});
  });
  Peer refuses([](int fd) {
    Peer::readTo(fd, "\r\n\r\n");
    Peer::write(fd, "HTTP/1.1 403 Forbidden\r\nContent-Length: 0\r\n\r\n");
  });
  const struct {
    Peer& peer;
    Socket::State end;
    const char* message;
  } rows[] = {{leaves, Socket::Closed, "last"}, {breaks, Socket::Closed, ""}, {refuses, Socket::Failed, ""}};
  for (const auto& row : rows) {
    Socket s = Socket::web("ws://127.0.0.1:" + std::to_string(row.peer.port) + "/ws?a=1");
    std::string message, got;
    ASSERT_TRUE(framesUntil([&] {
      while (s.receive(message)) got += message;
      return s.state() > Socket::Open;
    }));
    EXPECT_EQ(s.state(), row.end) << s.error();
    EXPECT_EQ(got, row.message);
    EXPECT_EQ(s.error().empty(), row.end == Socket::Closed);
  }
}

// A server whose certificate nobody has vouched for gets no request, whatever it would answer.
TEST(Tls, UnknownServersAreRefused) {
  EVP_PKEY* key = EVP_EC_gen("P-256");
  X509* paper = X509_new();
  ASN1_INTEGER_set(X509_get_serialNumber(paper), 1);
  X509_gmtime_adj(X509_getm_notBefore(paper), -1000);
  X509_gmtime_adj(X509_getm_notAfter(paper), 100000);
  X509_set_pubkey(paper, key);
  X509_NAME_add_entry_by_txt(X509_get_subject_name(paper), "CN", MBSTRING_ASC,
                             reinterpret_cast<const uint8_t*>("127.0.0.1"), -1, -1, 0);
  X509_set_issuer_name(paper, X509_get_subject_name(paper));
  X509_sign(paper, key, EVP_sha256());
  SSL_CTX* rules = SSL_CTX_new(TLS_server_method());
  SSL_CTX_use_certificate(rules, paper);
  SSL_CTX_use_PrivateKey(rules, key);
  std::atomic<int> asked = 0, heard = 0;
  {
    Peer peer([&](int fd) {
      ++asked;
      SSL* line = SSL_new(rules);
      SSL_set_fd(line, fd);
      char request[100];
      if (SSL_accept(line) == 1 && SSL_read(line, request, sizeof request) > 0) ++heard;
      SSL_free(line);
    });
    const std::string place = "://127.0.0.1:" + std::to_string(peer.port) + "/ws?a=1";
    const Http h = http::get("https" + place);
    const Socket s = Socket::web("wss" + place);
    ASSERT_TRUE(framesUntil([&] { return h.done() && s.state() > Socket::Open; }));
    EXPECT_NE(h.error().find("certificate"), std::string::npos) << h.error();
    EXPECT_EQ(s.state(), Socket::Failed);
  }
  EXPECT_EQ(asked, 2);
  EXPECT_EQ(heard, 0);
  SSL_CTX_free(rules);
  X509_free(paper);
  EVP_PKEY_free(key);
}

}  // namespace eng
