#pragma once

#include "engine/core/object.h"

namespace eng {

class Driver {  // plays a scene as a player does; a frame is 0.02 s, the day starts fixed, at UTC+8
 public:
  explicit Driver(std::string_view scene, int32_t seed = 1);
  ~Driver();  // ~Driver fails the test on each Failure line not announced
  void step(int frames = 1);
  void run(double secs);
  bool until(Callback<bool()> ready, double limit = 30);  // false and a failure when the limit passes
  void tap(std::string_view path);
  void press(std::string_view path);
  void release();
  void drag(std::string_view path, Vec2 by, double secs = 0.2);
  void type(std::string_view path, std::string_view text);
  std::string read(std::string_view path);
  bool sees(std::string_view path);  // read: the first label there
  void expect(std::string_view partOfFailure);
  void picture(std::string_view file);  // picture: PNG by the software renderer; nothing else draws
  Callback<void()> afterFrame;          // the backend's turn: takes the new time, answers all that it received
};

}  // namespace eng
