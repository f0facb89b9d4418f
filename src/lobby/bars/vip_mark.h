#pragma once

#include <optional>

#include "engine/core/fields.h"

ENUM_CLASS(VIPType, int32_t, Normal, Royal)

// What the bars show of the player's place in the VIP programme.
struct VipMark {
  int32_t level = 0;
  VIPType type = VIPType::Normal;
  int32_t rewards = 0;          // that wait for the player
  bool isGuideFinished = true;  // until then the badge calls for a touch
};
inline std::optional<VipMark> playersVip;  // the programme keeps it up to date; none: there is no programme
