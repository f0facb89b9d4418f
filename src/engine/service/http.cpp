#include "engine/service/http.h"

#include <curl/curl.h>
#include <sys/socket.h>

#include <algorithm>
#include <chrono>

#include "engine/core/clock.h"

namespace eng {

struct Http::Transfer {
  CURL* easy = nullptr;
  curl_slist* headers = nullptr;
  std::string request, body, error;
  http::Headers answer;  // by names in small letters
  char reason[CURL_ERROR_SIZE] = "";
  int status = 0;
  bool done = false;
  double limit = 0, lastSign = -1;  // -1: it waits for a free connection, no time counts yet
  http::Size expected;
  curl_off_t moved = 0, size = 0, arrived = 0;  // moved: at the last sign

  ~Transfer() {
    if (easy) curl_easy_cleanup(easy);
    curl_slist_free_all(headers);
  }
};

namespace {

void addEscaped(std::string& to, char c) {
  to += '%';
  to += "0123456789ABCDEF"[uint8_t(c) >> 4];
  to += "0123456789ABCDEF"[c & 15];
}

// Else the system would go on sending what was given up, for minutes.
int dropWhenClosed(void*, curl_socket_t line, curlsocktype) {
  const linger none{1, 0};
  setsockopt(line, SOL_SOCKET, SO_LINGER, &none, sizeof none);
  return CURL_SOCKOPT_OK;
}

std::string smallLetters(std::string_view s) {
  std::string out(s);
  for (char& c : out)
    if (c >= 'A' && c <= 'Z') c = char(c + 32);
  return out;
}

// All requests under way, moved on from the main thread at the start and at the end of each frame: so an answer that is
// there before a frame begins is seen in it, whatever the speed of the frames.
class HttpEngine {
 public:
  static HttpEngine& it() {
    static auto* const engine = new HttpEngine;  // never destroyed: the program may end with requests under way
    return *engine;
  }

  Http start(std::string_view url, const std::string* body, const http::Headers& headers, double limit,
             http::Size expected) {
    auto t = std::make_shared<Http::Transfer>();
    t->limit = limit;
    t->expected = expected;
    t->easy = curl_easy_init();
    std::string address;
    for (const char c : url) {  // blanks and foreign letters stand in the addresses of servers, but not on the wire
      if (c > 0x20 && c < 0x7F)
        address += c;
      else
        addEscaped(address, c);
    }
    CURL* const e = t->easy;
    curl_easy_setopt(e, CURLOPT_URL, address.c_str());
    curl_easy_setopt(e, CURLOPT_PROTOCOLS_STR, "http,https,file");
    curl_easy_setopt(e, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(e, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(e, CURLOPT_MAXREDIRS, 10L);
    curl_easy_setopt(e, CURLOPT_ACCEPT_ENCODING, "");
    curl_easy_setopt(e, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(e, CURLOPT_QUICK_EXIT, 1L);          // giving up must not wait for the name's lookup
    curl_easy_setopt(e, CURLOPT_CONNECTTIMEOUT, 86400L);  // time is ours
    curl_easy_setopt(e, CURLOPT_ERRORBUFFER, t->reason);
    curl_easy_setopt(e, CURLOPT_PRIVATE, t.get());
    curl_easy_setopt(e, CURLOPT_SHARE, m_sessions);
    if (body || m_isDistrusted) curl_easy_setopt(e, CURLOPT_FRESH_CONNECT, 1L);
    if (body) {  // on a kept connection that closes, curl would send it again
      t->request = *body;
      curl_easy_setopt(e, CURLOPT_POST, 1L);
      curl_easy_setopt(e, CURLOPT_POSTFIELDS, t->request.data());
      curl_easy_setopt(e, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(t->request.size()));
      curl_easy_setopt(e, CURLOPT_SOCKOPTFUNCTION, &dropWhenClosed);
      t->headers = curl_slist_append(t->headers, "Expect:");
    }
    if (!http::language.empty())
      t->headers = curl_slist_append(t->headers, ("Accept-Language: " + http::language).c_str());
    for (const auto& [name, value] : headers) {
      std::string line = name + (value.empty() ? ";" : ": " + value);
      std::erase_if(line, [](char c) { return c == '\r' || c == '\n'; });
      t->headers = curl_slist_append(t->headers, line.c_str());
    }
    curl_easy_setopt(e, CURLOPT_HTTPHEADER, t->headers);
    curl_easy_setopt(e, CURLOPT_WRITEDATA, t.get());
    curl_easy_setopt(e, CURLOPT_WRITEFUNCTION, +[](char* data, size_t one, size_t count, void* to) {
      auto& transfer = *static_cast<Http::Transfer*>(to);
      if (transfer.body.size() + one * count > size_t(transfer.expected.most)) return size_t(0);  // curl ends it
      transfer.body.append(data, one * count);
      return one * count;
    });
    curl_easy_setopt(e, CURLOPT_HEADERDATA, t.get());
    curl_easy_setopt(e, CURLOPT_HEADERFUNCTION, +[](char* data, size_t one, size_t count, void* to) {
      takeHeader(*static_cast<Http::Transfer*>(to), {data, one * count});
      return one * count;
    });
    curl_easy_setopt(e, CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(e, CURLOPT_XFERINFODATA, t.get());
    curl_easy_setopt(e, CURLOPT_XFERINFOFUNCTION,
                     +[](void* to, curl_off_t size, curl_off_t in, curl_off_t, curl_off_t out) {
      auto& transfer = *static_cast<Http::Transfer*>(to);
      const curl_off_t moved = in + out - transfer.moved;
      if (transfer.lastSign < 0 || moved < 0 || (moved > 0 && transfer.arrived == 0 && in > 0) ||
          moved >= transfer.expected.pace) {
        transfer.lastSign = Clock::real();
        transfer.moved = in + out;
      }
      transfer.size = size;
      transfer.arrived = in;
      return 0;
    });
    curl_multi_add_handle(m_multi, e);
    m_active.push_back(t);
    return Http(std::move(t));
  }

  void end(Http::Transfer& t, std::string error) {
    const auto at = std::find_if(m_active.begin(), m_active.end(), [&t](const auto& a) { return a.get() == &t; });
    if (at == m_active.end()) return;
    const auto keep = *at;
    m_active.erase(at);
    long status = 0;
    if (error.empty()) curl_easy_getinfo(t.easy, CURLINFO_RESPONSE_CODE, &status);
    t.status = error.empty() && status == 0 ? 200 : int(status);  // a file has none
    curl_multi_remove_handle(m_multi, t.easy);
    curl_easy_cleanup(std::exchange(t.easy, nullptr));
    if (!error.empty()) t.body.clear(), t.answer.clear();
    t.error = std::move(error);
    t.request.clear();
    t.done = true;
    renew();
  }

  void distrust() {
    m_isDistrusted = true;
    renew();
  }

 private:
  HttpEngine() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    open();
    m_sessions = curl_share_init();
    curl_share_setopt(m_sessions, CURLSHOPT_SHARE, CURL_LOCK_DATA_SSL_SESSION);
    Loop::add(Loop::Arrivals, [this] { arrive(); });
    Loop::add(Loop::Draw, [this] { move(); });
  }

  void open() {
    m_multi = curl_multi_init();
    curl_multi_setopt(m_multi, CURLMOPT_MAX_HOST_CONNECTIONS, 8L);
  }

  void renew() {  // only with all its connections can one be closed that nobody uses
    if (!m_isDistrusted || !m_active.empty()) return;
    curl_multi_cleanup(m_multi);
    open();
    m_isDistrusted = false;
  }

  static void takeHeader(Http::Transfer& t, std::string_view line) {
    if (line.substr(0, 5) == "HTTP/")
      t.answer.clear(), t.body.clear();  // a redirection's end: only the last one counts
    const size_t colon = line.find(':');
    if (colon == std::string_view::npos) return;
    std::string_view value = line.substr(colon + 1);
    while (!value.empty() && uint8_t(value.front()) <= ' ') value.remove_prefix(1);
    while (!value.empty() && uint8_t(value.back()) <= ' ') value.remove_suffix(1);
    std::string& place = t.answer[smallLetters(line.substr(0, colon))];
    if (!place.empty()) place += ',';
    place += value;
  }

  // Goes on while something moves, but never holds up a frame.
  void move() {
    if (m_active.empty()) return;
    const auto until = std::chrono::steady_clock::now() + std::chrono::milliseconds(4);
    int running = 0, ready = 0;
    do {
      curl_multi_perform(m_multi, &running);
      if (running == 0) break;
      curl_multi_wait(m_multi, nullptr, 0, 0, &ready);
    } while (ready > 0 && std::chrono::steady_clock::now() < until);
  }

  void arrive() {
    move();
    int left = 0;
    while (const CURLMsg* m = curl_multi_info_read(m_multi, &left)) {
      if (m->msg != CURLMSG_DONE) continue;
      Http::Transfer* t = nullptr;
      curl_easy_getinfo(m->easy_handle, CURLINFO_PRIVATE, &t);
      const CURLcode result = m->data.result;
      end(*t, result == CURLE_OK            ? ""
              : result == CURLE_WRITE_ERROR ? "the answer is too long"
              : *t->reason                  ? t->reason
                                            : curl_easy_strerror(result));
    }
    const auto active = m_active;
    for (const auto& t : active)
      if (t->limit > 0 && t->lastSign >= 0 && Clock::real() - t->lastSign >= t->limit) end(*t, "no answer in time");
  }

  CURLM* m_multi = nullptr;
  bool m_isDistrusted = false;
  CURLSH* m_sessions = nullptr;  // so that a new connection to a known server has the short handshake
  std::vector<std::shared_ptr<Http::Transfer>> m_active;
};

}  // namespace

bool Http::done() const { return !m_transfer || m_transfer->done; }

float Http::progress() const {
  if (done()) return 1;
  return m_transfer->size > 0 ? float(double(m_transfer->arrived) / double(m_transfer->size)) : 0;
}

int Http::status() const { return m_transfer ? m_transfer->status : 0; }
std::string Http::error() const { return m_transfer ? m_transfer->error : ""; }

const std::string& Http::body() const {
  static const std::string none;
  return m_transfer && m_transfer->done ? m_transfer->body : none;
}

std::string Http::header(std::string_view name) const {
  if (!m_transfer || !m_transfer->done) return {};
  const auto at = m_transfer->answer.find(smallLetters(name));
  return at == m_transfer->answer.end() ? "" : at->second;
}

void Http::cancel() {
  if (!done()) HttpEngine::it().end(*m_transfer, "cancelled");
}

Http::operator Wait() const {
  return until([t = m_transfer] { return !t || t->done; });
}

namespace http {

Http get(std::string_view url, const Headers& headers, double limit, Size expected) {
  return HttpEngine::it().start(url, nullptr, headers, limit, expected);
}

Http post(std::string_view url, std::string body, const Headers& headers, double limit) {
  return HttpEngine::it().start(url, &body, headers, limit, kAnswer);
}

void distrustConnections() { HttpEngine::it().distrust(); }

std::string escape(std::string_view text) {
  std::string out;
  for (const char c : text)
    if ((c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') || c == '-' || c == '_' ||
        c == '.' || c == '~')
      out += c;
    else
      addEscaped(out, c);
  return out;
}

}  // namespace http

std::string breaksCaches() {
  static int64_t s_last = 0;
  s_last = std::max(Clock::ticks(), s_last + 1);
  return "?" + std::to_string(s_last);
}

}  // namespace eng
