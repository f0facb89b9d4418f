#pragma once

#include "engine/assets/loader.h"
#include "engine/test/driver.h"

// An empty scene for tests of what has no looks.
struct Hall : eng::Driver {
  Hall() : Driver((eng::assets::root() = "src/vyrn/test_assets", "hall")) {}
};
