/*
 * Hands a host's JSON messages to the callback set for their command. Instance() looks for a
 * placed component before it makes one, and remembers it for later calls.
 */
#include "vyrn/base/host_bridge.h"

#include "engine/core/json.h"
#include "engine/scene/scene.h"

namespace VyrnSDK {

REGISTER_COMPONENT(UFlash)

namespace {
Ref<UFlash> g_bridge;
}

UFlash& UFlash::Instance() {
  if (!g_bridge) g_bridge = scene::one<UFlash>();
  if (!g_bridge) {
    Object& host = scene::create("UFlash");
    scene::keep(host);
    g_bridge = host.add<UFlash>();
  }
  return *g_bridge;
}

void UFlash::receiveF2UCmd(const std::string& jsonCmdStr) {
  const Json message = Json::parse(jsonCmdStr);
  if (message.kind() != Json::Object) throw Error("a host's message must be a JSON object");
  // A message without either field is dropped silently; only a wrong kind of JSON throws.
  if (!message.has("cmd") || !message.has("data")) return;
  const auto known = m_receiveCBs.find(message["cmd"].text());
  if (known != m_receiveCBs.end()) known->second(known->first, message["data"].text());
}

}  // namespace VyrnSDK
