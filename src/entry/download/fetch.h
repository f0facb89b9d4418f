#pragma once

#include <memory>

#include "engine/engine.h"
#include "engine/service/http.h"

// Something that a content server has, asked for until it is there and whole: five times, with pauses that grow,
// or three when the server answers and is wrong.
//
//   const auto piece = std::make_shared<Fetch>();
//   piece->address = [name] { return addressOf(name); };
//   piece->accepts = [crc](const std::string& body) { return Crc32::CountCrc(body) == crc; };
//   co_await fetch(piece);
//   if (piece->isThere) use(piece->body());
struct Fetch {
  Callback<std::string()> address;                  // anew for each try, so that no cache on the way answers
  Callback<bool(const std::string& body)> accepts;  // may throw with what is wrong
  Callback<bool()> stops;                           // true after a failure: no more tries. None: all of them
  http::Size size = http::kAnswer;

  bool isThere = false;
  bool isDamaged = false;  // the last answer came and was wrong
  Http request;
  const std::string& body() const { return request.body(); }
};
Routine fetch(std::shared_ptr<Fetch>);
