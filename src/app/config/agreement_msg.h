#pragma once

#include <string>

namespace plexaslib {

// The agreement with the player, one text for each language that has one.
class AgreementMsg {
 public:
  static void StartLoad();  // in the language of now; Chinese keeps the text of before, at first the English one
  static std::string GetAgreementMsgContent() { return s_text; }  // empty until then, and without the file
  static std::string inAllLanguages();

 private:
  static inline std::string s_language = "EN", s_text;
};

}  // namespace plexaslib
