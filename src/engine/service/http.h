#pragma once

#include <map>
#include <memory>

#include "engine/core/routine.h"

namespace eng {

// A request under way, and then its answer. It goes on without anybody holding it; copies mean the same one.
//
//   Http r = http::get(url);
//   co_await r;
//   if (r.status() == 200) use(r.body());
//
// done() changes at the start of a frame only. An answer of any status is no error: 404 has a status and no error(), a
// connection that fails has an error() and the status 0.
class Http {
 public:
  struct Transfer;

  Http() = default;
  explicit Http(std::shared_ptr<Transfer> t) : m_transfer(std::move(t)) {}
  bool done() const;       // true for an empty one
  float progress() const;  // 0 to 1, of the answer's body; stays at 0 while its length is unknown
  int status() const;
  std::string error() const;
  const std::string& body() const;
  std::string header(std::string_view name) const;  // of the answer, in any case; several of one name joined by commas
  void cancel();                                    // done at once, with an error; what is not sent yet never will be
  operator Wait() const;

 private:
  std::shared_ptr<Transfer> m_transfer;
};

// http, https and file addresses. `limit` is how many seconds may pass without a sign of life from the other side; 0:
// no limit. An answer must be whole so long after its beginning. A download may take many minutes while it keeps its
// pace.
//
// A post goes out once: after an error the other side may have done what it asks for, and only the sender knows whether
// that may be done twice.
namespace http {
using Headers = std::map<std::string, std::string>;
struct Size {
  int64_t most;  // bytes: a longer one is an error as soon as that shows
  int64_t pace;  // bytes that are a sign of life after the first
};
constexpr Size kAnswer{8 << 20, 8 << 20}, kPicture{16 << 20, 16 << 10}, kDownload{512 << 20, 64 << 10};
Http get(std::string_view url, const Headers& = {}, double limit = 30, Size = kAnswer);
Http post(std::string_view url, std::string body, const Headers& = {}, double limit = 30);

void distrustConnections();  // those that are kept may be dead: each request from now on begins with a new one

std::string escape(std::string_view text);  // for a form's value or a part of an address

inline std::string language;  // the player's, as "th": every request asks for it; "": none does
}  // namespace http

std::string breaksCaches();  // behind an address: "?" and a number that was never used before

}  // namespace eng
