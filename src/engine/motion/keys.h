#pragma once

#include <span>

#include "engine/core/number.h"

namespace pugi {
class xml_document;
}

// What the files of animators, clips and figures share: values by the second, and how they are written.
namespace eng {

struct MotionKey {
  float at = 0;
  std::string text;  // as it was written
  std::array<float, 4> numbers{};
  size_t count = 0;                // of the numbers in it; 0: it is something else
  Ease::Kind ease = Ease::Linear;  // how its value is reached
};

namespace keys {
// All of these throw Error with what is wrong.
void parse(pugi::xml_document& into, std::string_view text);
float number(std::string_view text);
MotionKey value(std::string_view text);                                         // "0 0 95 OutBack"
std::vector<MotionKey> read(std::string_view text, std::string_view field);     // "0: 0; 0.8: 95 OutBack", in order
std::vector<std::pair<float, std::string_view>> events(std::string_view text);  // "0.3 snap; 0.6 done", in order

const MotionKey& before(std::span<const MotionKey>, float second);  // the last one that is reached, else the first
std::array<float, 4> numbersAt(std::span<const MotionKey>, float second);
}  // namespace keys

}  // namespace eng
