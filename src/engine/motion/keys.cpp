/*
 * Reads the written form of tracks and events and works out a track's value at a given second.
 * read() builds each key through value() and number() and leaves the keys sorted by time with
 * equal counts of numbers; before() and numbersAt() rely on that order and on there being at least
 * one key. Malformed input ends in an Error that quotes the text or names the field.
 */
#include "engine/motion/keys.h"

#include <algorithm>
#include <pugixml.hpp>

#include "engine/assets/value.h"
#include "engine/core/text.h"

namespace eng::keys {

static Error mistake(std::string_view text, std::string_view what) {
  return Error("'" + std::string(text) + "' " + std::string(what));
}

void parse(pugi::xml_document& into, std::string_view text) {
  const pugi::xml_parse_result result = into.load_buffer(text.data(), text.size());
  if (result) return;
  // The line is one more than the line breaks before the place where parsing stopped.
  const auto line = 1 + std::ranges::count(text.substr(0, size_t(result.offset)), '\n');
  throw Error("line " + std::to_string(line) + ": " + result.description());
}

float number(std::string_view text) {
  double v = 0;
  if (!text::parse(text, v)) throw mistake(text, "is no number");
  return float(v);
}

MotionKey value(std::string_view text) {
  MotionKey k;
  k.text = split(text, ';')[0];
  auto words = split(k.text, ' ');
  int64_t kind = 0;
  // An ease needs a value before it, so a single word stays a value even if it is an ease's name.
  if (words.size() > 1 && valueIn(enumNames(Ease::Linear), words.back(), kind)) {
    k.ease = Ease::Kind(kind);
    words.pop_back();
  }
  double v = 0;
  for (const std::string_view word : words) {
    // A word that is no number, or a fifth number, makes the whole value text: count 0 says so,
    // whatever numbers were stored before.
    if (k.count == k.numbers.size() || !text::parse(word, v)) {
      k.count = 0;
      break;
    }
    k.numbers[k.count++] = float(v);
  }
  return k;
}

std::vector<MotionKey> read(std::string_view text, std::string_view field) {
  std::vector<MotionKey> all;
  for (const std::string_view key : split(text, ';')) {
    if (key.empty()) continue;
    const size_t colon = key.find(':');
    if (colon == key.npos) throw mistake(key, "should be a second, a colon and a value");
    all.push_back(value(key.substr(colon + 1)));
    all.back().at = number(key.substr(0, colon));
  }
  if (all.empty()) throw Error("the track of '" + std::string(field) + "' has no keys");
  // One key of text turns the whole track into text, so no numbers are mixed with words: in "0: 1;
  // 2: none" the 1 is text too.
  if (std::ranges::any_of(all, [](const MotionKey& k) { return k.count == 0; }))
    for (MotionKey& k : all) k.count = 0;
  for (const MotionKey& k : all)
    if (k.count != all[0].count)
      throw Error("the keys of '" + std::string(field) + "' differ in their count of numbers");
  // Keys with the same second stay as written, and before() then picks the last of them.
  std::ranges::stable_sort(all, {}, &MotionKey::at);
  return all;
}

std::vector<std::pair<float, std::string_view>> events(std::string_view text) {
  std::vector<std::pair<float, std::string_view>> all;
  for (const std::string_view event : split(text, ';')) {
    if (event.empty()) continue;
    const size_t space = event.find(' ');
    // Without a space the whole event is read as the number, so a lone "snap" is reported as no
    // number and a lone "0.3" as lacking its call.
    const float at = number(event.substr(0, space));
    if (space == event.npos) throw mistake(event, "should be a second and a call");
    all.emplace_back(at, split(event.substr(space), ';')[0]);
  }
  std::ranges::stable_sort(all, {}, [](const auto& e) { return e.first; });
  return all;
}

const MotionKey& before(std::span<const MotionKey> all, float second) {
  const auto next = std::ranges::upper_bound(all, second, {}, &MotionKey::at);
  return next == all.begin() ? *next : *(next - 1);
}

std::array<float, 4> numbersAt(std::span<const MotionKey> all, float second) {
  const MotionKey& from = before(all, second);
  std::array<float, 4> now = from.numbers;
  // Past this line `from` has a successor, and from.at < second < to.at, so the division below is
  // never by zero.
  if (&from == &all.back() || second <= from.at) return now;
  const MotionKey& to = *(&from + 1);
  // The ease belongs to the key being approached. From 0 at 0 s to 95 at 0.8 s, second 0.4 gives a
  // share of 0.5, which is 47.5 if linear.
  const float t = ease(to.ease, (second - from.at) / (to.at - from.at));
  for (size_t i = 0; i < from.count; ++i) now[i] += (to.numbers[i] - now[i]) * t;
  return now;
}

}  // namespace eng::keys
