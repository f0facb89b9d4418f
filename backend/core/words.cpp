/*
 * Looks texts up in a table that is parsed on first use and then kept, in one language for the
 * whole process.
 */
#include "words.h"

#include <nlohmann/json.hpp>

#include "engine/assets/loader.h"

namespace backend {
namespace {

const nlohmann::json& words() {
  static const auto all = nlohmann::json::parse(eng::assets::readFile("web/words.json"));
  return all;
}

std::string& spoken() {
  static std::string language = "en";
  return language;
}

}  // namespace

std::string said(const std::string& key) {
  const auto text = words().find(key);
  return text == words().end() ? key : text->at(spoken()).get<std::string>();
}

const std::string& language() { return spoken(); }

void speak(const std::string& language) {
  // The first entry stands for all, so every text needs the same languages; said throws where one
  // is lacking.
  if (words().begin()->contains(language)) spoken() = language;
}

}  // namespace backend
