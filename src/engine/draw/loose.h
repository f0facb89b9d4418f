#pragma once

#include "engine/assets/asset.h"

namespace eng {

// Takes over an asset that belongs to no bundle. It goes some seconds after the last Ref to it.
void keepLoose(Asset*);
void dropLoose();

}  // namespace eng
