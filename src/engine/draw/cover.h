#pragma once

#include <optional>

#include "engine/draw/stage.h"

namespace eng {

// The uppermost item that is an opaque plain colour over the whole view, as the ground of a loading screen is. A window
// leaves out what lies under it, so that those pictures come from the reading thread at their own pace. None without a
// window, where nothing is read ahead.
std::optional<size_t> coverIn(const std::vector<Stage::Item>&, const View&, uint32_t layers);

}  // namespace eng
