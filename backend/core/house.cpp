#include "house.h"

#include <ctime>

#include "net/wire/serializer.h"

namespace backend {

House::House(uint32_t seed) : chance(seed), accounts(chance) {
  Va2::Serialization::Serializer::stringEncoding(Va2::Serialization::SerializationStringEncoding::BIG5);
  loop.onError = [this](std::string_view what) { log("error", std::string(what)); };
  loop.onFailedTimer = [this](std::string_view what) { complain(std::string(what)); };
}

int64_t House::unixTime() const {
  constexpr int64_t simulatedStart = 1748829600;
  return loop.isDriven() ? simulatedStart + int64_t(now()) : std::time(nullptr);
}

void House::every(double secs, std::weak_ptr<void> owner, std::function<void()> work) {
  loop.after(secs, owner, [this, secs, owner, work = std::move(work)] {
    every(secs, owner, work);
    work();
  });
}

std::string dateText(int64_t unixTime, const char* form) {
  const std::time_t there = unixTime + 8 * 3600;
  std::tm parts{};
  char text[80];
  return {text, std::strftime(text, sizeof text, form, gmtime_r(&there, &parts))};
}

}  // namespace backend
