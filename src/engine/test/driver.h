#pragma once

#include <string>
#include <vector>

#include "engine/core/clock.h"
#include "engine/core/object.h"

namespace eng {

struct Touch;

// Plays a scene as a player does, in simulated time: a frame is 0.02 s, the day starts at the same morning, at UTC+8.
// Nothing is drawn unless a picture is asked for. What goes wrong fails the running test: a button that can't be
// touched, a label that is not there, each Failure line in the log and each stand-in that was not announced.
//
//   Driver d("gravona");                  // a game's folder, or a scene by its name; its onStart has run
//   d.tap("SlotBar/Spin");                // paths as scene::find takes them
//   EXPECT_TRUE(d.until([] { return scene::one<GV_WheelMgr>()->IsStopped(); }));
//   EXPECT_EQ(d.read("SlotBar/Credit"), "9,950");
//   d.picture("gravona_first_spin.png");  // into build/pictures with PICTURES=1; `make sheet` puts all on one page
class Driver {
 public:
  explicit Driver(std::string_view scene, int32_t seed = 1);
  ~Driver();
  Driver(const Driver&) = delete;

  void step(int frames = 1);
  void run(double secs);
  bool until(Callback<bool()> ready, double limit = 30);  // asked once a frame; false, and a failure, at the limit

  // At the middle of the object there, or of the first below that takes touches. A tap ends two frames later, with all
  // that its click does in them.
  void tap(std::string_view path);
  void press(std::string_view path);
  void release();
  void drag(std::string_view path, Vec2 by, double secs = 0.2);  // by: in the object's own units
  void type(std::string_view path, std::string_view text);       // taps the field first; "\n" is Enter
  void key(std::string_view name);                               // "back"

  std::string read(std::string_view path);  // the first label there or below, as it is set
  bool sees(std::string_view path);         // active, and something of it shows on the screen
  bool canTap(std::string_view path);       // a tap would reach it, and it is not locked
  void expect(std::string_view partOfFailure);
  void expectStandIns(std::string_view partOfName);  // may be missing, here or in what has run already; "": all
  void picture(std::string_view file);

  bool toleratesFailures = false;  // while a server misbehaves in ways that the test does not know
  Callback<void()> afterFrame;     // the backend's turn: takes the new time, answers all that it received

 private:
  void hear(log::Level, std::string_view line);
  Ref<Touch> aim(std::string_view path);
  Ref<Touch> reach(std::string_view path, Vec2& finger, std::string& obstacle);
  std::vector<std::string> m_expected, m_failures, m_mayLack, m_lacks;
  Vec2 m_finger;
};

}  // namespace eng
