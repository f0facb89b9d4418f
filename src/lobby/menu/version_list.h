#pragma once

#include "engine/engine.h"
#include "engine/service/xml.h"

// The operator's version list, for the switches that a screen reads from it. Without a list `use` is not called; what
// is wrong with a damaged one, or with a value that `use` can't read, stands in the log.
//
//   co_await readVersionList({this, &MenuListManager::showTabs});
Routine readVersionList(Callback<void(const Xml& list)> use);
