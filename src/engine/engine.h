#pragma once
#include "engine/core/clock.h"
#include "engine/core/registry.h"
#include "engine/core/text.h"
#include "engine/motion/tween.h"
#include "engine/ui/touch.h"

// The engine's words without their prefix, for everything that stands on it.
using namespace eng;
