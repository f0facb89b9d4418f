#include "engine/test/driver.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <thread>

#include "engine/assets/loader.h"
#include "engine/core/world.h"
#include "engine/draw/camera.h"
#include "engine/draw/window.h"
#include "engine/scene/files.h"
#include "engine/scene/scene.h"
#include "engine/scene/simulate.h"
#include "engine/service/device.h"
#include "engine/ui/input_source.h"

namespace eng {

namespace {

constexpr double kFrame = 0.02, kBusy = 7.5;

std::string at(const Object& o) { return "'" + o.path() + "'"; }

// A module's own test_assets hold only what its tests look at.
bool tellsOfStandIn(std::string_view line) {
  return line.find("a stand-in takes its place") != line.npos &&
         assets::root().find("test_assets") == std::string::npos;
}

}  // namespace

Driver::Driver(std::string_view scene, int32_t seed) {
  log::written.add({this, &Driver::hear});
  scene::simulate(seed);
  input::reset();
  const scene::File main = scene::mainOf(scene);
  scene::load(main.folder.empty() ? std::string(scene) : main.folder + "/" + main.name);
  step();
}

Driver::~Driver() {
  world::clear();
  input::reset();
  log::written.remove({this, &Driver::hear});
  for (const std::string& line : m_failures) ADD_FAILURE() << "in the log: " << line;
  for (const std::string& part : m_expected) ADD_FAILURE() << "was announced, but never came: " << part;
  for (const std::string& line : m_lacks)
    if (std::ranges::none_of(m_mayLack, [&](const std::string& part) { return line.find(part) != line.npos; }))
      ADD_FAILURE() << "is missing, and expectStandIns has not announced it: " << line;
}

void Driver::hear(log::Level level, std::string_view line) {
  if (level == log::Warning && tellsOfStandIn(line)) m_lacks.emplace_back(line);
  if (level != log::Failure || toleratesFailures) return;
  const auto announced = std::find_if(m_expected.begin(), m_expected.end(),
                                      [&](const std::string& part) { return line.find(part) != line.npos; });
  if (announced == m_expected.end())
    m_failures.emplace_back(line);
  else
    m_expected.erase(announced);
}

void Driver::expect(std::string_view partOfFailure) { m_expected.emplace_back(partOfFailure); }

void Driver::expectStandIns(std::string_view partOfName) { m_mayLack.emplace_back(partOfName); }

void Driver::step(int frames) {
  for (int i = 0; i < frames; ++i) {
    Loop::frame(kFrame);
    if (afterFrame) afterFrame();
  }
}

void Driver::run(double secs) { step(int(std::lround(secs / kFrame))); }

bool Driver::until(Callback<bool()> ready, double limit) {
  for (double left = limit; left > 0; left -= kFrame) {
    if (ready()) return true;
    step();
    // A thread or a server may be late on a busy machine, where simulated seconds pass in no time.
    if (left < std::min(limit / 4, kBusy)) std::this_thread::sleep_for(std::chrono::milliseconds(2));
  }
  if (!toleratesFailures) ADD_FAILURE() << "still not so after " << limit << " s, at " << Clock::now();
  return false;
}

Ref<Touch> Driver::reach(std::string_view path, Vec2& finger, std::string& obstacle) {
  const auto fails = [&obstacle](std::string why) {
    obstacle = std::move(why);
    return Ref<Touch>();
  };
  const Ref<Object> o = scene::find(path);
  if (!o) return fails("there is no active object '" + std::string(path) + "' to touch");
  Ref<Touch> wanted = o->get<Touch>();
  for (const Ref<Touch>& t : o->below<Touch>(false))
    if (!wanted) wanted = t;
  if (!wanted) wanted = o->above<Touch>();
  if (!wanted) return fails(at(*o) + " takes no touches");
  const Object& target = wanted->object();
  const Ref<Camera> camera = input::cameraOf(target);
  if (!camera) return fails(at(target) + " is outside of what the player sees");
  finger = camera->toPixels(input::middleOf(target));
  const Ref<Touch> hit = input::touchAt(finger);
  if (!hit) return fails(at(target) + " can't be touched: it, or a panel around it, takes no touches now");
  if (&hit->object() != &target)
    return fails(at(target) + " can't be touched: " + at(hit->object()) + " lies above it");
  const auto* button = dynamic_cast<const Button*>(wanted.get());
  return button && !button->interactable ? fails(at(target) + " is locked") : wanted;
}

Ref<Touch> Driver::aim(std::string_view path) {
  std::string obstacle;
  const Ref<Touch> touch = reach(path, m_finger, obstacle);
  if (!touch && !toleratesFailures) ADD_FAILURE() << obstacle;
  return touch;
}

bool Driver::canTap(std::string_view path) {
  Vec2 finger;
  std::string obstacle;
  return bool(reach(path, finger, obstacle));
}

void Driver::press(std::string_view path) {
  if (!aim(path)) return;
  input::push(0, m_finger, true);
  step();
}

void Driver::release() {
  input::push(0, m_finger, false);
  step();
}

void Driver::tap(std::string_view path) {
  if (!aim(path)) return;
  input::push(0, m_finger, true);
  step();
  release();
}

void Driver::drag(std::string_view path, Vec2 by, double secs) {
  const Ref<Touch> t = aim(path);
  if (!t) return;
  const Object& o = t->object();
  const Ref<Camera> camera = input::cameraOf(o);
  const Vec2 from = m_finger, way = camera->toPixels(o.toWorld(vec3(by))) - camera->toPixels(o.toWorld({}));
  input::push(0, from, true);
  step();
  const int frames = std::max(1, int(std::lround(secs / kFrame)));
  for (int i = 1; i <= frames; ++i) {
    m_finger = from + way * (float(i) / float(frames));
    input::push(0, m_finger, true);
    step();
  }
  release();
}

void Driver::type(std::string_view path, std::string_view text) {
  tap(path);
  while (!text.empty()) {
    const size_t line = text.find('\n');
    if (line != 0) input::pushText(text.substr(0, line));
    if (line != text.npos) input::pushKey("enter");
    step();
    text.remove_prefix(line == text.npos ? text.size() : line + 1);
  }
}

void Driver::key(std::string_view name) {
  input::pushKey(name);
  step();
}

std::string Driver::read(std::string_view path) {
  const Ref<Object> o = scene::find(path);
  const Ref<Label> label = o ? o->first<Label>() : Ref<Label>();
  if (label) return label->text;
  if (!toleratesFailures) ADD_FAILURE() << "there is no " << (o ? "label at" : "active object") << " '" << path << "'";
  return {};
}

bool Driver::sees(std::string_view path) {
  const Ref<Object> o = scene::find(path);
  if (!o) return false;
  for (const Ref<Widget>& w : o->below<Widget>(false)) {
    float alpha = w->enabled() ? w->color.a * w->tint.a : 0;
    for (const Component* c : w->object().componentsAbove())
      if (const auto* p = dynamic_cast<const Panel*>(c); p && p->enabled()) alpha *= p->alpha;
    const Vec3 scale = w->object().worldScale();
    if (alpha < 0.01f || scale.x == 0 || scale.y == 0) continue;
    if (input::cameraOf(w->object())) return true;
  }
  return false;
}

void Driver::picture(std::string_view file) {
  const bool isWanted = std::getenv("PICTURES") || file.ends_with("stuck.png");  // writing them all takes a while
  if (!isWanted) return drawUnseen();
  const std::filesystem::path folder = "build/pictures";
  std::filesystem::create_directories(folder);
  savePicture((folder / file).string());
}

}  // namespace eng
