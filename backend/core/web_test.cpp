/*
 * Drives the web side of one Control server with raw HTTP text and checks what comes back. The
 * helpers get, post and platform all go through ask, which opens a new Peer on server.http, writes
 * the request and parses what has arrived; download rebuilds a bundle from its parts. Bundles lie
 * in a temporary folder that tests fill as they need. Two tests also log in over the game links,
 * to see that web and game share the same accounts. The clock is the static Peer::now, which the
 * fixture sets back to zero.
 */
#include <gtest/gtest.h>
#include <liblzf/lzf.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>

#include "crypt.h"
#include "engine/assets/archive.h"
#include "peer.h"

namespace backend {
namespace {

namespace fs = std::filesystem;
using Json = nlohmann::ordered_json;

// Takes the first crc that follows the given text; stoul stops at the closing quote. When either
// is missing, the search ends at npos and the result is 0.
uint32_t crcAfter(const std::string& text, const std::string& before) {
  const size_t at = text.find("crc=\"", text.find(before));
  return at == std::string::npos ? 0 : uint32_t(std::stoul(text.substr(at + 5)));
}

struct Answer {
  int status = 0;  // 0: none
  std::string body;
};

class Web : public testing::Test {
 protected:
  Web() {
    Peer::now = 0;
    fs::create_directories(folder / "lobby");
  }
  // The folder is named after the process, so tests of one run share the name. Removing it keeps
  // one test's bundles out of the next.
  ~Web() override { fs::remove_all(folder); }

  // The Peer ends with this call, so an answer that is held back reads as status 0. A test that
  // waits for one must keep its own Peer, as the delay case does.
  Answer ask(const std::string& request) {
    Peer peer(server, server.http);
    peer.write(request);
    return read(peer);
  }
  static Answer read(Peer& peer) {
    const std::string all = peer.arrived();
    const size_t body = all.find("\r\n\r\n");
    // Nine characters, "HTTP/1.1" and a space, stand before the status. Until the blank line after
    // the headers has come, this counts as no answer.
    return body == std::string::npos ? Answer{} : Answer{std::stoi(all.substr(9)), all.substr(body + 4)};
  }
  Answer get(const std::string& path) { return ask("GET " + path + " HTTP/1.1\r\nHost: x\r\n\r\n"); }
  Answer post(const std::string& path, const std::string& body, const std::string& headers = "") {
    // Content-Length follows the extra headers directly, so each of those must bring its own line
    // break.
    return ask("POST " + path + " HTTP/1.1\r\n" + headers + "Content-Length: " + std::to_string(body.size()) +
               "\r\n\r\n" + body);
  }

  // The signature covers the base64 text of the request, not its JSON, and the wrapper around both
  // is encoded once more, as base64 in UTF-16. A reply with a body comes back as parsed JSON.
  // Otherwise the result is the bare status number, so callers can compare it with 403, or with
  // 200 for an empty body.
  Json platform(const std::string& endpoint, const Json& request, const std::string& key) {
    const std::string data = base64(request.dump());
    const Json wrapper{{"vyrn_sign", hex(hmacSha1(key, data))}, {"vyrn_data", data}};
    const Answer a = post("/platform/" + endpoint, utf16(base64(wrapper.dump())));
    return a.status == 200 && !a.body.empty() ? Json::parse(unbase64(a.body)) : Json(a.status);
  }

  std::string unpacked(const std::string& path) {
    const std::string in = get(path).body;
    std::string out(1 << 16, '\0');
    // lzf_decompress returns 0 when 64 KiB are not enough, so a longer list would come out empty.
    out.resize(lzf_decompress(in.data(), unsigned(in.size()), out.data(), unsigned(out.size())));
    return utf8(out);
  }

  // A game's bundle as a client puts it together, every part checked.
  std::string download(const std::string& scene) {
    const std::string list = unpacked("/ab/4.140.163/" + scene + "_version.bin?1");
    std::string whole;
    for (int i = 0;; ++i) {
      const std::string name = scene + "_" + std::to_string(i) + ".bin";
      // The list ends the loop, not a failed request: parts count up from 0 without a gap.
      if (list.find(name) == std::string::npos) break;
      const std::string split = get("/ab/4.140.163/" + scene + "/" + name).body;
      EXPECT_LE(split.size(), 512000u);
      EXPECT_EQ(crcAfter(list, name), crc32(split));
      // Each part travels with its bytes in reverse. Its own crc is that of the bytes as sent,
      // while the crc of the scene is that of the joined bytes after they are turned round.
      whole.append(split.rbegin(), split.rend());
    }
    EXPECT_EQ(crcAfter(list, "<" + scene), crc32(whole));
    EXPECT_EQ(crcAfter(unpacked("/ab/4.140.163/_AllSceneCrc.bin?1"), "<" + scene), crc32(whole));
    return whole;
  }

  // Must stay above server, whose arguments use it: members are built in the order of declaration.
  const fs::path folder = fs::temp_directory_path() / ("backend-" + std::to_string(getpid()));
  Control server{{}, {"--bundles", folder}};
};

}  // namespace

TEST_F(Web, PlatformTrustsWhomTheBaseServerSent) {
  Peer base(server, server.base);
  ASSERT_EQ(base.login(16), 1);
  base.send(215, Writer().u32(1).bytes);
  // Reader keeps a view, so the content needs a variable that outlives it.
  const std::string handedOver = base.next(215).content;
  Reader in(handedOver);
  const std::string id = in.narrow(), token = in.narrow();
  EXPECT_EQ(in.i32(), 500000);

  const std::string key = get("/platform/?sn=1").body;
  EXPECT_TRUE(Json::accept(unbase64(key)));
  const Json from{{"from_type", "vidudivo"}, {"from_id", id}, {"from_token", token}, {"vyrn_sn", "2"}};
  EXPECT_EQ(platform("login", from, "another-key"), 403);
  const Json login = platform("login", from, key);
  // The reply to the login serves unchanged as the auth request.
  const Json auth = platform("auth", login, key);

  Json command{{"vyrn_id", auth.at("vyrn_id")}, {"vyrn_token", auth.at("vyrn_token")}, {"cmd_id", "Lobby"},
               {"cmd_name", "GET_ASSET"},       {"cmd_data", Json::object()},          {"cmd_sn", "4"}};
  EXPECT_EQ(platform("command", command, key).dump(), R"({"cmd_data":{"Code":0,"Asset":500000}})");
  command["cmd_id"] = "Mailbox";
  // Nothing answers for this name until tell supplies a reply by hand.
  EXPECT_EQ(platform("command", command, key), 404);
  server.tell("platform Mailbox/GET_ASSET {\"Code\":7}");
  EXPECT_EQ(platform("command", command, key).dump(), R"({"cmd_data":{"Code":7}})");
  command["vyrn_token"] = "old";
  EXPECT_EQ(platform("command", command, key), 200) << "an empty body says that the token has run out";

  for (auto& e : server.journal()) {
    for (const std::string& secret : {token, auth["vyrn_token"].get<std::string>(), key}) {
      EXPECT_EQ(e.text.find(secret), std::string::npos) << e.key;
    }
  }
}

TEST_F(Web, MerchantChangesAPasswordOnlyWhenSigned) {
  auto reset = [&](const std::string& key) {
    // The signed text holds the plain values, with the new password's own "&" and space, and the
    // names in alphabetical order. The body sends them form-encoded and in another order, so the
    // server has to decode and rearrange before it can compare.
    const std::string sign =
        base64(sha256("PasswordNew=n&w pass&PasswordOld=demo1&PlayerAccount=demo&PrivateKey=" + key));
    return post("/api/lobby/player/resetpassword", "PlayerAccount=demo&PasswordOld=demo1&PasswordNew=n%26w+pass",
                "merchantName: LocalTest\r\nsign: " + sign + "\r\n");
  };
  EXPECT_EQ(reset("guessed").status, 403);
  EXPECT_EQ(Json::parse(reset("local-only").body)["Code"], 0);
  // The old password now gives 5 and the new one 1, so the change has reached the accounts of the
  // game link.
  EXPECT_EQ(Peer(server, server.l1).login(1, "demo1"), 5);
  EXPECT_EQ(Peer(server, server.l1).login(1, "n&w pass"), 1);
}

TEST_F(Web, CutsBundlesSoThatTheyCanBePutTogether) {
  std::string bundle;
  // Eight hex digits a step, up to 1,100,000 bytes: more than two parts of 512,000 can hold, so
  // download has to join at least three.
  for (uint32_t i = 0; bundle.size() < 1100000; ++i) bundle += hex(Writer().u32(i * 2654435761u).bytes);
  // The stream is a temporary, closed at the end of the statement, so the file is complete before
  // the server reads it.
  std::ofstream(folder / "Test", std::ios::binary) << bundle;
  std::ofstream(folder / "lobby" / "bgm", std::ios::binary) << "lobby";
  server.tell("host 3233 PX_Test 99_Test Test Slot PX_Test_01");

  EXPECT_TRUE(download("Test") == bundle);
  const auto gravona = eng::Archive::read(download("Gravona"));
  EXPECT_EQ(gravona.folder, "gravona");
  EXPECT_GT(gravona.files.size(), 1u) << "packed from the project's assets";

  const Json lobby = Json::parse(get("/ab/4.140.163/LobbyAB/common/patch.json?1").body)["datas"];
  EXPECT_TRUE(std::ranges::any_of(lobby, [](auto& b) { return b["Name"] == "bgm" && b["Crc"] == crc32("lobby"); }));
  EXPECT_EQ(get("/ab/4.140.163/LobbyAB/common/bgm").body, "lobby");
}

TEST_F(Web, StaysInItsFolders) {
  // Lies one level above the lobby folder, where a single ".." would lead.
  std::ofstream(folder / "secret") << "x";
  for (const char* path :
       {"/ab/4.140.163/LobbyAB/common/../secret", "/ab/4.140.163/LobbyAB/common/%2e%2e/secret", "/web/..",
        "/web/%2e%2e%2fCMakeLists.txt", "/ab/4.140.163/%2e%2e/x_0.bin", "/ab/4.140.163/.._version.bin"}) {
    EXPECT_EQ(get(path).status, 404) << path;
  }
}

TEST_F(Web, GoesWrongOnDemand) {
  server.tell("page /x 12345678");
  const struct {
    const char *act, *value;
    int status;
    std::string body;
  } cases[] = {
      {"drop", "", 0, ""},
      {"close", "", 0, ""},
      {"status", "500", 500, ""},
      {"body", "no XML", 200, "no XML"},
      {"cut", "3", 200, "123"},
      {"pad", "10", 200, "12345678  "},
      {"damage", "", 200, "1234`678"},
      {"delay", "15", 0, ""},
  };
  for (auto& [act, value, status, body] : cases) {
    SCOPED_TRACE(act);
    // A fault is armed anew for each case and spent by one answer. Damage, for instance, turns the
    // fifth of the eight characters, "5" or 0x35, into 0x60.
    server.fault("http>/x", act, value);
    Peer peer(server, server.http);
    peer.write("GET /x HTTP/1.1\r\n\r\n");
    const Answer a = read(peer);
    EXPECT_EQ(a.status, status);
    EXPECT_EQ(a.body, body);
    Peer::now += 15;
    // The clock has now moved by the 15 of the delay, and the same Peer reads the answer that was
    // missing above.
    if (std::string_view(act) == "delay") EXPECT_EQ(read(peer).body, "12345678");
  }
  EXPECT_EQ(get("/x").body, "12345678") << "once only";
}

}  // namespace backend
