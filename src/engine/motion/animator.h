#pragma once

#include <map>
#include <memory>
#include <set>

#include "engine/assets/asset.h"
#include "engine/core/object.h"
#include "engine/scene/states.h"

namespace eng {

struct Motion {
  std::string name;
  float time = 0, length = 0.5f;  // time 1 is one full run; it grows on
  bool loops = false;
};

// An animator's states with their tracks, events, scripts and transitions. Scenes hold them inside the Animator's
// element, or name a file of their own whose root is an Animator:
//
//   <Animator>
//     <state name="Shut" length="1" loops="true"><go to="Open" when="Lit >= 6"/></state>
//     <state name="Open" length="1.2" speed="Haste" script="HL_DoorSounds"
//            events="0.6 /Sounds:SoundSource.play; 1.2 HL_Board.OnDoorOpen; 1.2 Creak(2)">
//       <track of="Wing" field="angles" keys="0: 0 0 0; 0.8: 0 0 95 OutBack"/>
//       <track of="." field="Image.picture" keys="0: door; 0.8: door_open"/>
//       <HL_DoorLamp m_iLamp="2"/>
//       <go to="Shut" at="1"/>
//     </state>
//     <go to="Shut" when="Storm; !Safe"/>
//   </Animator>
//
// The first state is where it begins. Times are seconds from the state's start. A key's easing is how its value is
// reached, evenly where none stands; texts, truths and pictures change at their key. `speed` is a number or a
// parameter. `go`: as soon as all conditions hold, and not before `at`, a share of the run; the first that can wins;
// without both it goes at the end of the run. Outside the states it leaves any of them. Each `layer` of states runs on
// its own.
class Controller : public Asset {
 public:
  // From the text of an Animator's element; pictures come from `folder`. Equal texts give the same one. Throws Error.
  static Ref<Controller> read(std::string_view xml, std::string_view folder);
  explicit Controller(std::string_view xml = {}, std::string_view folder = {});
  ~Controller() override;
  struct Content;
  const Content& content() const { return *m_content; }

 private:
  std::unique_ptr<Content> m_content;
};

// Plays a controller's states on the objects at and below its own. Events inside an animation are called like a
// scene's; a bare method name goes to all components of the animator's own object that list it in METHODS. They may
// hide, replace or destroy the animator: the rest of that moment's events is dropped. What is not there plays half a
// second, still.
struct Animator : Component, scene::HoldsStates {
  Ref<Controller> controller;  // may be replaced or emptied at any time
  float speed = 1;
  Event<std::string> entered, left;  // with the state's name, within the animator's step

  void play(std::string_view state, float time = 0, int layer = 0);  // "": the present one anew
  void step(float dt);                                               // step(0): the new pose shows in this frame
  Motion state(int layer = 0) const;
  float lengthOf(std::string_view state) const;
  float lengthOf(int state) const;
  void set(std::string_view parameter, float value);
  float get(std::string_view parameter) const;
  void trigger(std::string_view parameter);  // stands until a transition takes it

  Animator();
  ~Animator() override;
  FIELDS(controller, speed, entered, left)
  void readStates(std::string_view xml, std::string_view folder) override {
    controller = Controller::read(xml, folder);
  }

 protected:
  void onEnable() override;
  void onDisable() override;

 private:
  struct Layer;
  const Controller::Content* content() const;  // of the controller that is set now
  void take();
  const Layer* layer(int number) const;
  void enter(Layer&, std::string_view state, float time);
  void stepLayer(size_t, float dt);
  bool announce(size_t);
  void pose(size_t);
  bool go(Layer&);
  template <class F>
  bool tell(std::string_view what, F call);  // false: the present step is over

  std::map<std::string, float, std::less<>> m_parameters;
  std::set<std::string, std::less<>> m_triggers;
  std::vector<Layer> m_layers;
  uint64_t m_taken = 0;   // the controller that the layers belong to
  int64_t m_changes = 0;  // grows with each play, and whenever a step has to stop
};

// Code that goes with a state: named by it, registered like a component, with its FIELDS set by the state. Each
// animator has its own one for each state.
struct StateScript : Thing {
  virtual void onEnter(Animator&, const Motion&) {}
  virtual void onStep(Animator&, const Motion&) {}
  virtual void onExit(Animator&, const Motion&) {}
};

}  // namespace eng
