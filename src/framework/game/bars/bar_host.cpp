#include "framework/game/bars/bar_host.h"

namespace {
BarHost g_plainHost;
BarHost* g_barHost = &g_plainHost;
}  // namespace

BarHost& BarHost::get() { return *g_barHost; }
void BarHost::set(BarHost* host) { g_barHost = host ? host : &g_plainHost; }

void BarHost::warn(std::string_view message) { log::write(log::Info, message); }
void BarHost::tell(std::string_view message, Callback<void()> /*yes*/) { log::write(log::Info, message); }
