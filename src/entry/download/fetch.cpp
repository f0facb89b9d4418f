#include "entry/download/fetch.h"

Routine fetch(std::shared_ptr<Fetch> f) {
  constexpr int kTries = 5;
  for (int tries = 1;; ++tries) {
    f->request = http::get(f->address(), {}, 30, http::kDownload);
    co_await f->request;
    std::string problem = f->request.error();
    f->isDamaged = f->request.status() == 200;
    if (f->isDamaged) {
      problem = "the content is damaged";
      try {
        f->isThere = f->accepts(f->body());
      } catch (const std::exception& e) {
        problem = e.what();
      }
      if (f->isThere) co_return;
    } else if (problem.empty()) {
      problem = text::format("status {0}", {f->request.status()});
    }
    log::write(log::Warning, text::format("A download has failed, try {0} of {1}: {2}", {tries, kTries, problem}));
    if (tries == kTries || (f->stops && f->stops())) co_return;
    co_await realSeconds(tries);
  }
}

std::string breaksCaches() {
  static int64_t s_last = 0;
  s_last = std::max(Clock::ticks(), s_last + 1);
  return "?" + std::to_string(s_last);
}
