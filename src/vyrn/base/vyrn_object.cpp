/*
 * Keeps one host object over scene changes and makes it anew once it is destroyed. AddGameObject()
 * refuses an object whose name a child already has.
 */
#include "vyrn/base/vyrn_object.h"

#include "engine/core/world.h"
#include "engine/scene/scene.h"

namespace Vyrn {

namespace {
Ref<Object> g_host;
}

Object& VyrnObject::gameobject() {
  if (!g_host) {
    g_host = scene::create(Name);
    scene::keep(*g_host);
  }
  return *g_host;
}

bool VyrnObject::AddGameObject(Object& object) {
  for (const Ref<Object>& child : gameobject().children())
    if (child->name == object.name) return false;
  object.setParent(gameobject(), Keep::World);
  return true;
}

}  // namespace Vyrn
