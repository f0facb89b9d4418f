#include <algorithm>
#include <nlohmann/json.hpp>

#include "crypt.h"
#include "server.h"
#include "web_pages.h"

namespace backend {
namespace {

// Where so many UTF-16 units end in UTF-8.
size_t afterUnits(std::string_view text, size_t at, size_t units) {
  while (units > 0 && at < text.size()) {
    const auto first = uint8_t(text[at]);
    at += first < 0xc0 ? 1 : first < 0xe0 ? 2 : first < 0xf0 ? 3 : 4;
    units -= std::min<size_t>(units, first < 0xf0 ? 1 : 2);
  }
  return units > 0 || at > text.size() ? std::string::npos : at;
}

// A player at the platform's tables, over TCP or a WebSocket, in either way of framing: what comes first tells. There
// is always a seat.
class TableLink : public Conn {
 public:
  TableLink(Server& server, int fd) : Conn(server.loop, fd), m_server(server) {}

 protected:
  void received(std::string& in) override {
    if (!m_isWeb && in.starts_with("GET ")) {
      if (!shakeHands(in)) return;
    }
    if (m_isWeb) {
      while (takeWebFrame(in)) {
      }
    } else {
      m_text += std::exchange(in, {});
    }
    for (std::string message; isOpen() && takeMessage(message);) answer(Json::parse(message));
  }

 private:
  static constexpr size_t lengthDigits = 4;

  bool shakeHands(std::string& in) {
    const size_t end = in.find("\r\n\r\n");
    if (end == std::string::npos) return false;
    std::string head = in.substr(0, end + 2);
    in.erase(0, end + 4);
    std::string lower = head;
    std::ranges::transform(lower, lower.begin(), [](char c) { return char(std::tolower(c)); });
    const size_t key = lower.find("sec-websocket-key:");
    if (!head.starts_with("GET /ws ") || key == std::string::npos) throw std::runtime_error("no WebSocket of a table");
    const size_t from = head.find_first_not_of(' ', key + 18);
    const std::string proof = head.substr(from, head.find('\r', from) - from) + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";
    write("HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Accept: " +
          base64(sha1(proof)) + "\r\n\r\n");
    return m_isWeb = true;
  }

  bool takeWebFrame(std::string& in) {
    if (in.size() < 2) return false;
    const int code = in[0] & 15;
    const bool isLong = (in[1] & 127) == 126;
    if (!(in[1] & 128) || (in[1] & 127) == 127) throw std::runtime_error("a frame that no table takes");
    const size_t head = isLong ? 8 : 6;
    if (in.size() < head) return false;
    const size_t size = isLong ? size_t(uint8_t(in[2]) << 8 | uint8_t(in[3])) : size_t(in[1] & 127);
    if (in.size() < head + size) return false;
    std::string content = in.substr(head, size);
    for (size_t i = 0; i < size; ++i) content[i] ^= in[head - 4 + i % 4];
    in.erase(0, head + size);
    if (code == 8) {
      writeWebFrame(code, content);
      finish();
    } else if (code == 9) {
      writeWebFrame(10, content);
    } else if (code < 3) {
      m_text += content;
    }
    return isOpen();
  }

  void writeWebFrame(int code, const std::string& content) {
    std::string head{char(128 | code), char(std::min<size_t>(content.size(), 126))};
    if (content.size() > 125) head += {char(content.size() >> 8), char(content.size())};
    write(head + content);
  }

  // By the length in front of it, or else Base64 up to a zero byte.
  bool takeMessage(std::string& message) {
    if (m_text.empty()) return false;
    m_hasLengths = std::isdigit(m_text[0]);
    const size_t from = m_hasLengths ? lengthDigits : 0;
    if (m_text.size() < from) return false;
    const size_t end = m_hasLengths ? afterUnits(m_text, from, std::stoul(m_text.substr(0, from))) : m_text.find('\0');
    if (end == std::string::npos) return false;
    message = m_text.substr(from, end - from);
    if (!m_hasLengths) message = unbase64(message);
    m_text.erase(0, end + (m_hasLengths ? 0 : 1));
    return true;
  }

  void answer(const Json& command) {
    const std::string name = command.at("cmd");
    const Json data = command.value("data", Json::object());
    m_server.log("table<" + name, masked(command.dump()));
    Json reply;
    if (name == "auth") {
      m_isKnown = m_server.isPlatformPlayer(data.at("vyrn_id"), data.at("vyrn_token"));
      reply = {{"status", m_isKnown ? 0 : 1}};
    } else if (!m_isKnown) {
      throw std::runtime_error("a table is asked before it knows who asks");
    } else if (name == "alive") {
      reply = {{"utc_timestamp_ms", int64_t(m_server.loop.now() * 1000)}};
    } else if (command.value("sys", "") == "table") {
      reply = {{"status", 0}};
    } else {
      return;
    }
    const std::string key = "table>" + name;
    const auto fault = m_server.faults.take(key);
    const std::string act = fault ? fault->act : "";
    if (act == "drop") return m_server.log(key, "(not sent)");
    if (act == "close") return finish();
    if (act == "body") reply = Json::parse(fault->value);
    send(key, {{"ret", name}, {"sn", command.at("sn")}, {"data", reply}});
  }

  void send(const std::string& key, const Json& message) {
    std::string text = message.dump();  // in plain ASCII wherever a length goes with it
    m_server.log(key, text);
    if (m_hasLengths) {
      text = message.dump(-1, ' ', true);
      const std::string length = std::to_string(text.size());
      text = std::string(lengthDigits - std::min(length.size(), lengthDigits), '0') + length + text;
    } else {
      text = base64(text) + '\0';
    }
    if (m_isWeb) {
      writeWebFrame(1, text);
    } else {
      write(text);
    }
  }

  Server& m_server;
  bool m_isWeb = false, m_hasLengths = false, m_isKnown = false;
  std::string m_text;
};

}  // namespace

void serveTables(Server& server) {
  server.ports.tables =
      server.loop.listen(server.ports.tables, [&server](int fd) { return std::make_shared<TableLink>(server, fd); });
  const std::string address = server.address(server.ports.tables);
  const std::string found = Json{{"status", 0}, {"url", address}, {"wsurl", address}}.dump();
  server.platformAnswers["table/connect"] = found;
  server.platformAnswers["table/table"] = found;
  server.platformAnswers["table/tables"] =
      Json{{"status", 0}, {"tables", {{address + "/t1", 2, nullptr, nullptr, nullptr, address}}}}.dump();
}

}  // namespace backend
