#pragma once

#include <atomic>

#include "engine/core/json.h"

namespace eng {

// What a JSON value holds; its copies share it. Only this folder includes it.
struct Json::Node {
  Kind kind = None;
  std::string text{};  // a text, or a number's digits; a truth is "1" or empty
  std::vector<std::string> keys{};
  std::vector<Json> values{};
  std::atomic<int> holders = 1;

  explicit Node(Kind k, std::string t = {}) : kind(k), text(std::move(t)) {}
  Node(const Node& o) : kind(o.kind), text(o.text), keys(o.keys), values(o.values) {}
  int place(std::string_view key) const {  // of two with one name the last one counts
    int i = int(keys.size()) - 1;
    while (i >= 0 && keys[size_t(i)] != key) --i;
    return i;
  }
};

}  // namespace eng
