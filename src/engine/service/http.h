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
  void cancel();                                    // done at once, with an error
  operator Wait() const;

 private:
  std::shared_ptr<Transfer> m_transfer;
};

// http, https and file addresses. `limit` is how many seconds may pass without a sign of life from the other side, so
// that it fits an answer of two bytes and a download of many minutes; 0: no limit. A byte now and then is no sign.
// `most` is how many bytes an answer may have: a longer one is an error as soon as that shows.
namespace http {
using Headers = std::map<std::string, std::string>;
constexpr int64_t kAnswer = 32 << 20, kDownload = 512 << 20;
Http get(std::string_view url, const Headers& = {}, double limit = 30, int64_t most = kAnswer);
Http post(std::string_view url, std::string body, const Headers& = {}, double limit = 30);

std::string escape(std::string_view text);  // for a form's value or a part of an address
}  // namespace http

}  // namespace eng
