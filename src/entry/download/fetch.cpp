#include "entry/download/fetch.h"

Routine fetch(std::shared_ptr<Fetch> f) {
  const double limit = f->size.pace < f->size.most ? 30 : 10;  // what must come whole is a list, and small
  for (int tries = 1;; ++tries) {
    f->request = http::get(f->address(), {}, limit, f->size);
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
    const int most = f->request.status() == 0 ? 5 : 3;  // a server that answers wrongly mends less often than a line
    log::write(log::Warning, text::format("A download has failed, try {0} of {1}: {2}", {tries, most, problem}));
    if (tries >= most || (f->stops && f->stops())) co_return;
    co_await realSeconds(tries);
  }
}
