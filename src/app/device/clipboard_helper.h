#pragma once

#include <string>

#include "engine/service/device.h"

struct ClipboardHelper {
  static void ClipboardCopy(std::string_view s) { eng::host::copy(s); }
  static std::string ClipboardPaste() { return eng::host::paste(); }  // empty when there is no text
};
