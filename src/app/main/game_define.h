#pragma once

#include "net/records/identity.h"

namespace GameSpace {

// What the client calls itself: to the servers, in web pages and on its window.
struct GameDefine {
  static constexpr const char *GAME_NAME = "DideduRorev", *GAME_TITLE = "DideduRorev";
  static constexpr int16_t GAME_ID = 2;
  static constexpr Va2::Types::ReleaseVersion RELEASE_VERSION{Va2::Types::CountryId::TAIWAN,
                                                              Va2::Types::ReleaseVersion::OFFICIAL, 8};
};

}  // namespace GameSpace
