#pragma once

#include <string>

namespace plexaslib {

struct Version {
  static constexpr const char* MAJOR = "010";
  static constexpr const char* COUNTER = "0066";  // with MAJOR in the join commands of the games
  static constexpr const char* COUNTRY = "001";
  static constexpr const char* VERSION = "010-0066-001";
  // The application's: shown, sent to the web, compared with the list.
  static inline std::string MB_VERSION = "4.140.163";
};

struct VersionEx {
  static inline bool IS_CHECK_VERSION = true;    // the version list decides whether this client may go on
  static inline bool IS_RELEASE_VERSION = true;  // consoles, test panels and their log lines stay away
};

}  // namespace plexaslib
