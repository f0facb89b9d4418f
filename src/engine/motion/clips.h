#pragma once

#include <deque>
#include <list>

#include "engine/motion/animator.h"

namespace eng {

// A plain player of keyed clips, for code that says itself what plays when. The clips are a controller's states, with
// their tracks and events, written inside the Clips element or in an Animator's file; transitions, layers and scripts
// mean nothing here. One clip plays at a time, but for a fade. A name that is not there plays half a second, still.
struct Clips : Component, scene::HoldsStates {
  struct State {  // of one clip in this player; all may be written, and the next step shows it
    std::string name;
    float time = 0, length = 0.5f;  // seconds; the time is 0 again once it has stopped
    float speed = 1;                // 0 holds the pose at `time`, below 0 it runs backwards
    bool loops = false;
  };

  Ref<Controller> controller;
  std::string clip;             // the default one; "": the first
  bool atOnce = true;           // plays the default one as soon as it is enabled
  Event<std::string> finished;  // a clip has played to its end; one that loops never does

  // "" is the default clip everywhere. Each begins at its `time`, and one that plays already goes on.
  void play(std::string_view name = {});
  void crossFade(std::string_view name, float secs = 0.3f);
  void queue(std::string_view name);  // after all that plays or waits; play, crossFade and stop forget the queue
  void stop();                        // all; the pose stays
  void rewind();                      // what plays, to its start
  bool playing() const;
  bool playing(std::string_view name) const;
  State& state(std::string_view name = {});  // good until the controller is replaced
  State& at(int index);                      // in the order of the file; throws outside
  int count() const;
  void step(float dt);  // step(0): the pose shows in this frame

  Clips();
  ~Clips() override;
  FIELDS(controller, clip, atOnce, finished)
  void readStates(std::string_view xml, std::string_view folder) override {
    controller = Controller::read(xml, folder);
  }
  template <class M>
  void methods(M& all) {
    all.add("play", this, &Clips::playNamed);
    all.add("stop", this, &Clips::stop);
  }

 protected:
  void onEnable() override;
  void onDisable() override;

 private:
  struct Playing;
  void playNamed(std::string name) { play(name); }
  void take();
  void begin(std::string_view name, float fade);
  void drop(size_t count);
  bool advance(size_t, float dt);

  std::list<State> m_states;
  std::vector<Playing> m_playing;  // the newest last; the others fade out below it
  std::deque<std::string> m_queue;
  uint64_t m_taken = 0;   // the controller that the states belong to
  int64_t m_changes = 0;  // grows whenever a step has to stop
};

}  // namespace eng
