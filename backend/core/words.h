#pragma once

#include <string>

namespace backend {

// What the operator writes to players: texts by key from assets/web/words.json, in the language that a client asked for
// last. All clients here are one player's.
std::string said(const std::string& key);  // the key itself when there is no such text
const std::string& language();             // as web requests name it: "en", "zh-TW"
void speak(const std::string& language);   // one that the texts lack, as a browser's list, changes nothing

}  // namespace backend
