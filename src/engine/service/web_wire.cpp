#include <libwebsockets.h>

#include <algorithm>
#include <unordered_map>

#include "engine/core/clock.h"
#include "engine/service/lookup.h"
#include "engine/service/wire.h"

namespace eng {

namespace {

constexpr size_t kLongestMessage = 64 << 20;

class WebWire;

// The library's side of all WebSockets. Its callbacks find their wire by number, so that none reaches a wire that is
// gone.
struct WebHub {
  lws_context* context = nullptr;
  std::unordered_map<uintptr_t, WebWire*> wires;
  uintptr_t lastNumber = 0;
  bool moved = false;  // something happened in this round

  static WebHub& it() {
    static WebHub* hub = nullptr;
    if (!hub) {
      hub = new WebHub;
      hub->begin();  // calls back already
    }
    return *hub;
  }
  void begin();
  void serve() {
    for (int round = 0; round < 64; ++round) {
      moved = false;
      lws_service(context, -1);  // below 0: it looks once and does not wait
      if (!moved) return;
    }
  }
  static int called(lws*, lws_callback_reasons, void* user, void* in, size_t size);
};

class WebWire final : public Socket::Wire {
 public:
  explicit WebWire(std::string_view url) : m_number(++WebHub::it().lastNumber) {
    WebHub::it().wires[m_number] = this;
    std::string parts(url);
    const char *scheme = "", *host = "", *path = "";
    if (url.find("://") == std::string_view::npos || lws_parse_uri(parts.data(), &scheme, &host, &m_port, &path) ||
        (std::string_view(scheme) != "ws" && std::string_view(scheme) != "wss")) {
      fail("no WebSocket address: " + std::string(url));
      return;
    }
    m_secure = std::string_view(scheme) == "wss";
    m_host = host;
    m_path = std::string("/") + path;
    m_lookup = Lookup::start(m_host, m_port, SOCK_STREAM);
  }
  ~WebWire() override { WebHub::it().wires.erase(m_number); }

  void move() override {
    if (!m_line && !ended() && m_lookup->ready.load(std::memory_order_acquire)) connect();
    if (m_line && !m_killed && (ended() || (closing && (!open || Clock::real() >= m_partingEnds)))) {
      m_killed = true;
      lws_set_timeout(m_line, PENDING_TIMEOUT_USER_OK, LWS_TO_KILL_ASYNC);
    }
    if (m_line) WebHub::it().serve();
    over = !m_line && (ended() || closing);
  }

  void send(std::string_view bytes, bool asText) override {
    if (closing || ended()) return;
    m_out.emplace_back(std::string(LWS_PRE, '\0').append(bytes), asText);
    if (open) lws_callback_on_writable(m_line);
  }

  void close() override {
    closing = true;
    m_partingEnds = Clock::real() + 2;
    if (open) lws_callback_on_writable(m_line);
  }

  int called(lws_callback_reasons reason, void* in, size_t size) {
    switch (reason) {
      case LWS_CALLBACK_CLIENT_ESTABLISHED:
        open = true;
        lws_callback_on_writable(m_line);
        return 0;
      case LWS_CALLBACK_CLIENT_RECEIVE:
        if (closing) return 0;
        m_part.append(static_cast<const char*>(in), size);
        if (m_part.size() > kLongestMessage) {
          fail("a message is too long");
          return -1;
        }
        if (lws_is_final_fragment(m_line) && lws_remaining_packet_payload(m_line) == 0)
          arrived.push_back(std::exchange(m_part, {}));
        return 0;
      case LWS_CALLBACK_CLIENT_WRITEABLE:
        return write();
      case LWS_CALLBACK_CLIENT_CONNECTION_ERROR:
        m_line = nullptr;
        error = in ? std::string(static_cast<const char*>(in), size) : "no connection";
        if (m_next == m_lookup->found.size() && !ended()) fail(error);
        return 0;
      case LWS_CALLBACK_CLIENT_CLOSED:
      case LWS_CALLBACK_WSI_DESTROY:
        if (!m_line) return 0;
        m_line = nullptr;
        open = false;
        if (!ended()) end = Socket::Closed;
        return 0;
      default:
        return 0;
    }
  }

 private:
  void connect() {
    if (m_next == m_lookup->found.size()) return fail(m_lookup->error.empty() ? "no connection" : m_lookup->error);
    const std::string address = m_lookup->found[m_next++].text();
    const std::string host = m_port == (m_secure ? 443 : 80) ? m_host : m_host + ":" + std::to_string(m_port);
    lws_client_connect_info info{};
    info.context = WebHub::it().context;
    info.address = address.c_str();
    info.host = info.origin = host.c_str();
    info.port = m_port;
    info.path = m_path.c_str();
    info.ssl_connection = m_secure ? LCCSCF_USE_SSL : 0;
    info.alpn = "http/1.1";
    info.local_protocol_name = "messages";
    info.userdata = reinterpret_cast<void*>(m_number);
    info.pwsi = &m_line;
    if (!lws_client_connect_via_info(&info)) m_line = nullptr;
  }

  int write() {
    if (!m_out.empty()) {
      auto& [bytes, asText] = m_out.front();
      const size_t size = bytes.size() - LWS_PRE;
      const int sent = lws_write(m_line, reinterpret_cast<unsigned char*>(bytes.data()) + LWS_PRE, size,
                                 asText ? LWS_WRITE_TEXT : LWS_WRITE_BINARY);
      if (sent < int(size)) return -1;
      m_out.pop_front();
    }
    if (!m_out.empty()) {
      lws_callback_on_writable(m_line);
    } else if (closing) {
      lws_close_reason(m_line, LWS_CLOSE_STATUS_NORMAL, nullptr, 0);
      return -1;
    }
    return 0;
  }

  const uintptr_t m_number;
  std::shared_ptr<Lookup> m_lookup;
  std::string m_host, m_path, m_part;
  int m_port = 0;
  bool m_secure = false, m_killed = false;
  size_t m_next = 0;
  double m_partingEnds = 0;
  lws* m_line = nullptr;
  std::deque<std::pair<std::string, bool>> m_out;  // with the room in front that the library writes to
};

void WebHub::begin() {
  static const lws_protocols protocols[] = {{"messages", &WebHub::called, 0, 65536, 0, nullptr, 0},
                                            {nullptr, nullptr, 0, 0, 0, nullptr, 0}};
  lws_set_log_level(0, nullptr);
  lws_context_creation_info info{};
  info.port = CONTEXT_PORT_NO_LISTEN;
  info.protocols = protocols;
  info.options = LWS_SERVER_OPTION_DO_SSL_GLOBAL_INIT;
  info.timeout_secs = 3600;  // time is ours
  info.gid = gid_t(-1);
  info.uid = uid_t(-1);
  context = lws_create_context(&info);
  if (!context) throw Error("the WebSocket library does not start");
}

int WebHub::called(lws*, lws_callback_reasons reason, void* user, void* in, size_t size) {
  WebHub& hub = it();
  const auto wire = hub.wires.find(reinterpret_cast<uintptr_t>(user));
  if (wire == hub.wires.end()) return 0;
  hub.moved = true;
  return wire->second->called(reason, in, size);
}

}  // namespace

std::shared_ptr<Socket::Wire> Socket::Wire::web(std::string_view url) { return std::make_shared<WebWire>(url); }

}  // namespace eng
