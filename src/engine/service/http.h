#pragma once

#include <map>

#include "engine/core/routine.h"

namespace eng {

class Http {  // Http r = http::get(url); co_await r; if (r.status() == 200) use(r.body());
 public:
  bool done() const;
  float progress() const;
  int status() const;
  std::string error() const;  // error: no answer came; 404 is an answer
  const std::string& body() const;
  std::string header(std::string_view) const;
  void cancel();
  operator Wait() const;

 private:
  uint64_t m_id = 0;
};
namespace http {
using Headers = std::map<std::string, std::string>;
Http get(std::string_view url, const Headers& = {}, double limit = 30);
Http post(std::string_view url, std::string body, const Headers& = {}, double limit = 30);
}  // namespace http

}  // namespace eng
