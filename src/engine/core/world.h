#pragma once

#include "engine/core/fields.h"
#include "engine/core/object.h"

// The engine's own door to all objects. Scenes, cameras, pools and animators come through here; games use
// scene/scene.h.
namespace eng {

// Objects and components made while a Batch stands get no hooks: their fields can be filled first. wake() runs onCreate
// and onEnable for all of them in creation order, as far as they are active, and lets onStart follow. Batches nest; the
// outermost one counts. rest() closes the batch and leaves its objects asleep (not active, not found, not drawn) until
// wake() is called on it: so templates and scenes that wait for their turn are kept.
class Batch {
 public:
  Batch();
  ~Batch();  // wakes what neither wake() nor rest() has settled
  Batch(Batch&& o) noexcept : m_id(std::exchange(o.m_id, 0)) {}
  Batch& operator=(Batch&& o) noexcept {
    std::swap(m_id, o.m_id);
    return *this;
  }
  void wake();
  void rest();

 private:
  uint64_t m_id = 0;
};

// Where an object's own units lie in the world: x, y and z are its axes with their scale.
struct Place {
  Vec3 x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1}, at;
  Vec3 operator*(Vec3 v) const {
    return {at.x + x.x * v.x + y.x * v.y + z.x * v.z, at.y + x.y * v.x + y.y * v.y + z.y * v.z,
            at.z + x.z * v.x + y.z * v.y + z.z * v.z};
  }
};

namespace world {
Object& make(std::string_view name, Ref<Object> parent = {});  // as the last child; without a parent at the top
Component& add(Object&, Component* fresh);                     // takes it over, as Object::add does
std::vector<Object*> tops();                                   // in their order, sleeping ones left out
const std::vector<Object*>& below(const Object&);              // its children, as they are: quick to walk
std::vector<Component*> components();                          // on active objects, in creation order

Place placeOf(const Object&);                       // in the world
Place placeOf(const Object&, const Place& parent);  // the same with the parent's known: for walks through the tree

// An event of `owner` calls `method` of `target` (a component, or an object: setActive, destroy). Unlike a handler that
// code adds, it is made anew in clones, where it means the clone's own parts. False: there is no such method.
bool bindEvent(Component& owner, const Field& event, Ref<Thing> target, std::string_view method, const Arg* fixed);

// For events of templates, which meet their scene only as clones: with an object as the target and "Class.Method" as
// the method, the call looks for its component when it is made, as seen from there. The scene side sets how.
inline void (*callFrom)(Object& from, std::string_view call, const Arg&) = nullptr;

inline Event<const Component&> broken;  // something of it has thrown, which is in the log

int sceneOf(const Object&);  // a number that the scene side gives; children have their parent's
void setScene(Object&, int scene);
inline int currentScene = 0;     // what a new top object gets
int64_t orderOf(const Object&);  // grows with each object made
uint64_t changes();              // grows when an object is made, moved in the tree, shown, hidden or destroyed
void clear();                    // destroys everything now, kept objects too: the end of the program or of a test
}  // namespace world

// Runs what belongs to the game and must not stop the engine: what it throws is logged with the owner's type, its
// object's path and the message, and false comes back.
void logError(const Thing* owner, std::string_view what, std::string_view message);
template <class F>
bool attempt(const Thing* owner, std::string_view what, F&& body) {
  try {
    body();
    return true;
  } catch (const std::exception& e) {
    logError(owner, what, e.what());
  } catch (...) {
    logError(owner, what, "unknown error");
  }
  return false;
}
std::string typeName(const std::type_info&);  // "Caldrith::GameApp"

}  // namespace eng
