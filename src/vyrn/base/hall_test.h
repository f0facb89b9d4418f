#pragma once

#include "engine/test/driver.h"

// An empty scene for tests of what has no looks.
struct Hall : eng::Driver {
  Hall() : Driver("app/Blank") {}
};
