#pragma once

#include <string>
#include <vector>

#include "engine/core/json.h"

// The members of the one object in a web page's reply, as the raw texts of their values: a text keeps its quotes. What
// stands around the object is passed over. Throws an Error when there is none.
class JsonAnalysis {
 public:
  explicit JsonAnalysis(std::string_view reply);
  // "not find" without that key. A number from 1 on: that object of the list which the value is.
  std::string GetValue(std::string_view key, int arrayNum = 0) const;

 private:
  eng::Json m_object;
};
