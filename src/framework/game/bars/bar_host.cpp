#include "framework/game/bars/bar_host.h"

namespace {
BarHost g_plainHost;
BarHost* g_barHost = &g_plainHost;
}  // namespace

BarHost& BarHost::get() { return *g_barHost; }
void BarHost::set(BarHost* host) { g_barHost = host ? host : &g_plainHost; }
