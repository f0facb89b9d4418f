#pragma once

#include <string>

// The id by which the operator's logs and web pages tell devices apart, the same for the whole run.
struct PXCommonID {
  static const std::string& getPXCID();
};
