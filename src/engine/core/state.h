#pragma once

#include <memory>
#include <unordered_map>

#include "engine/core/registry.h"
#include "engine/core/world.h"

// What the files of this folder share: every object, routine and delayed call. Nobody else includes it.
namespace eng {

struct Task {  // a started routine with those that it waits for
  uint64_t id = 0;
  Component* owner = nullptr;
  std::vector<Routine> stack;
  Wait wait;
  int64_t frame = 0, step = 0;  // in which the wait began
  double due = 0, began = 0;
  bool running = false, over = false, told = false;
};

struct DelayedCall {  // by Component::invoke
  Component* owner = nullptr;
  Callback<void()> call;
  double due = 0, every = 0;
  int64_t frame = 0;
  uint64_t id = 0;
  bool over = false;
};

struct EventLink {  // an event bound by a scene: clones get their own
  const void* event;
  Ref<Thing> target;
  std::string method;
  bool hasArg;
  Arg arg;
};

struct BatchContent {  // made while a Batch stood, without their hooks yet
  std::vector<Ref<Object>> objects;
  std::vector<Ref<Component>> components;
};

// All objects and what they wait for: world.h and the frame work on it.
struct World {
  std::vector<Object*> tops;
  std::vector<Component*> components;  // in creation order; destroyed ones until the frame's end
  std::vector<Component*> on;          // those that are switched on, in that order, too
  std::vector<Ref<Component>> starting;
  std::vector<std::pair<double, Ref<Object>>> dying;  // with the game time at which they go
  std::vector<Ref<Component>> dyingComponents;
  std::vector<Thing*> dead;  // hooks have run; freed at the frame's end
  std::unordered_map<uint64_t, BatchContent> batches;
  std::unordered_map<const Component*, std::vector<EventLink>> links;
  uint64_t openBatch = 0, nextId = 1, changes = 1;
  int64_t nextOrder = 1;

  std::unordered_map<uint64_t, std::shared_ptr<Task>> tasks;
  std::vector<std::shared_ptr<Task>> waiting;  // in the order in which their waits began
  std::vector<std::shared_ptr<DelayedCall>> calls;
  int64_t fixedSteps = 0;

  static World& it();

  // Objects
  Object& make(std::string_view name, Object* parent);
  void attach(Object&, Component*);
  void relive(Object& top);                                           // after a change of active, parent or sleep
  void collectLive(Object&, bool parentLive, std::vector<Object*>&);  // sets the flags, gathers who changed
  void refresh(Component&);                                           // runs the hooks that its state asks for
  void setOn(Component&, bool);
  void kill(Object&);
  void kill(Component&);
  void link(Object&, Object* parent);
  void unlink(Object&);
  void wake(uint64_t batch);
  void bury();  // the end of the frame
  void startPending();
  void clear();
  std::vector<Component*> liveComponents() const;
  static std::vector<Object*> awakeTops();
  static void setScene(Object&, int scene);
  static const std::vector<Object*>& childrenOf(const Object& o) { return o.m_children; }
  static int sceneNumber(const Object& o) { return o.m_scene; }
  static int64_t order(const Object& o) { return o.m_order; }

  // Routines and delayed calls
  enum Phase : uint8_t { AtUpdate, AtFixed, AtEnd };
  void runRoutines(Phase);
  void advance(const std::shared_ptr<Task>&);
  bool isDue(Task&, Phase);
  void stop(Task&);
  void stopAll(Component&);
  void runCalls();
  void dropCalls(Component&);
};

}  // namespace eng
