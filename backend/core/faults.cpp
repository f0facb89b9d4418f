#include "faults.h"

#include <algorithm>
#include <stdexcept>

#include "crypt.h"
#include "journal.h"

namespace backend {
namespace {

// On frames: drop, close, delay SECS, silence SECS, gap SECS, cut LENGTH, type NUMBER, content HEX, patch OFFSET:HEX.
// On the answers to a login or a join: refuse CODE. On HTTP answers (http.cpp): drop, close, delay SECS, silence SECS,
// cut LENGTH, status CODE, body TEXT, damage, pad LENGTH.
constexpr std::string_view acts[] = {"drop",    "close", "delay",  "silence", "gap",    "cut", "type",
                                     "content", "patch", "status", "body",    "damage", "pad", "refuse"};

}  // namespace

void Faults::add(Fault fault) {
  if (std::ranges::find(acts, fault.act) == std::end(acts)) throw std::invalid_argument("no such fault: " + fault.act);
  m_faults.push_back(std::move(fault));
}

std::optional<Fault> Faults::take(std::string_view key, bool isRefusal) {
  auto it =
      std::ranges::find_if(m_faults, [&](auto& f) { return fits(f.at, key) && (f.act == "refuse") == isRefusal; });
  if (it == m_faults.end()) return {};
  const Fault fault = *it;
  if (it->times > 0 && --it->times == 0) m_faults.erase(it);
  return fault;
}

std::optional<Fault> Faults::take(std::string_view key) { return take(key, false); }

std::optional<int> Faults::refusal(std::string_view key) {
  const auto fault = take(key, true);
  return fault ? std::optional(std::stoi(fault->value)) : std::nullopt;
}

Fate Faults::bend(std::string_view key, Frame& frame) {
  const auto fault = take(key);
  if (!fault) return {};
  const auto& [at, act, value, times] = *fault;
  if (act == "drop") return {.isDropped = true};
  if (act == "close") return {.isCut = true};
  if (act == "delay") return {.delay = std::stod(value)};
  if (act == "gap") return {.gap = std::stod(value)};
  if (act == "silence") return {.silence = std::stod(value)};
  if (act == "cut") frame.content.resize(std::min<size_t>(std::stoul(value), frame.content.size()));
  if (act == "type") frame.type = uint8_t(std::stoul(value));
  if (act == "content") frame.content = unhex(value);
  if (act == "patch") {
    const size_t colon = value.find(':');
    const std::string bytes = unhex(std::string_view(value).substr(colon + 1));
    if (const size_t at = std::stoul(value); at < frame.content.size()) frame.content.replace(at, bytes.size(), bytes);
  }
  return {};
}

}  // namespace backend
