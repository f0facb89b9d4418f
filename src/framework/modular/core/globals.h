#pragma once

#include <cstdint>

namespace plexaMobile {

enum class BuildMode : int32_t { Debug, Development, Public };
enum class Platform : int32_t { Windows, Android, iOS };
enum class Quality : int32_t { Low, Medium, High, Ultra };

// What games on the library know of where they run. The GameEngine fills in the first three when it is made.
struct Globals {
  static inline bool isEditor = false, isMobile = false;
  static inline plexaMobile::Platform Platform = plexaMobile::Platform::Windows;
  static inline Quality quality = Quality::Low;
  static inline BuildMode buildMode = BuildMode::Development;
  static constexpr int targetFrameRate = 30;
};

}  // namespace plexaMobile
