#pragma once

#include "engine/core/object.h"

// The engine's own door to all objects. Scenes, cameras, pools and animators come through here; games use
// scene/scene.h.
namespace eng {

// Objects and components made while a Batch stands get no hooks: their fields can be filled first. wake() runs onCreate
// and onEnable for all of them in creation order, as far as they are active, and lets onStart follow. Batches nest; the
// outermost one counts. rest() closes the batch and leaves its objects asleep (not active, not found, not drawn) until
// wake() is called on it.
class Batch {
 public:
  Batch();
  ~Batch();  // wakes what neither wake() nor rest() has settled
  Batch(Batch&&) noexcept;
  Batch& operator=(Batch&&) noexcept;
  void wake();
  void rest();

 private:
  uint64_t m_id = 0;
};

namespace world {
Object& make(std::string_view name, Ref<Object> parent = {});  // as the last child; without a parent at the top
Component& add(Object&, Component* fresh);                     // takes it over, as Object::add does
std::vector<Object*> tops();                                   // in their order, sleeping ones left out
std::vector<Component*> components();                          // on active objects, in creation order
int sceneOf(const Object&);  // a number that the scene side gives; children have their parent's
void setScene(Object&, int scene);
inline int currentScene = 0;     // what a new top object gets
int64_t orderOf(const Object&);  // grows with each object made
uint64_t changes();              // grows when an object is made, moved in the tree, hidden or destroyed
}  // namespace world

// Runs what belongs to the game and must not stop the engine: what it throws is logged with the owner's type, its
// object's path and the message, and false comes back.
bool attempt(const Thing* owner, std::string_view what, const Callback<void()>& body);
template <class F>
bool attempt(const Thing* owner, std::string_view what, F&& body) {
  return attempt(owner, what, Callback<void()>(std::forward<F>(body)));
}

}  // namespace eng
