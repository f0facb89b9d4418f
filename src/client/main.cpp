// The client. Without arguments it starts the application; with them it opens one game on its own.
#include <chrono>
#include <csignal>
#include <cstdio>
#include <map>
#include <thread>

#include "app/main/game_define.h"
#include "engine/core/world.h"
#include "engine/draw/window.h"
#include "engine/engine.h"
#include "engine/scene/build.h"
#include "engine/scene/files.h"
#include "engine/scene/scene.h"
#include "engine/scene/simulate.h"
#include "engine/service/device.h"
#include "engine/service/store.h"

namespace {

constexpr const char* kFirstScene = "app/Boot";
constexpr const char* kUsage = R"(client [option...] [link]
  --game gravona        opens its main scene on its own: assets/gravona/game.xml, or the only scene there
  --game gravona/Bonus  another of its scenes
  --list                prints what can be opened on its own
  --size 960x640        of the screen
  --platform Ios        runs as that device would: Android, Ios, Linux, Browser ...
  --shot out.png        draws a picture without a window, and ends
  --at 3.5              after so many simulated seconds
  --scene               prints what every field of the scene was filled with, and its mistakes
  --help                prints this
  didedurorev://...     as started by that link
)";

volatile std::sig_atomic_t g_asked = 0;  // by a signal, to end

using Options = std::map<std::string, std::string, std::less<>>;

Options optionsIn(int count, char** words) {
  Options found;
  for (int i = 1; i < count; ++i) {
    const std::string word = words[i];
    if (word == "--scene" || word == "--list" || word == "--help") {
      found[word] = "yes";
    } else if (word == "--game" || word == "--at" || word == "--shot" || word == "--size" || word == "--platform") {
      if (++i == count) throw Error(word + " needs a value");
      found[word] = words[i];
    } else if (word.find("://") != word.npos) {
      found["link"] = word;
    } else {
      throw Error("there is no option " + word + "; --help names them");
    }
  }
  return found;
}

Vec2 sizeIn(const std::string& text) {
  int w = 0, h = 0;
  if (std::sscanf(text.c_str(), "%dx%d", &w, &h) != 2 || w < 16 || h < 16 || w > 8192 || h > 8192)
    throw Error("--size is written as 1280x720");
  return {float(w), float(h)};
}

scene::File sceneIn(const Options& options) {
  const auto game = options.find("--game");
  const std::string name = game == options.end() ? kFirstScene : game->second;
  scene::File file = name.find('/') == name.npos ? scene::mainOf(name) : scene::fileOf(name);
  if (file.folder.empty()) throw Error("there is no scene to open in " + name + "; --list names those that can be");
  return file;
}

int printScene(const scene::File& file) {
  scene::Build build(file.folder, file.path(), file.read());
  Batch batch;
  build.make();
  batch.rest();  // nothing runs
  build.fill(1e9);
  std::fputs(build.listing().c_str(), stdout);
  for (const std::string& line : build.problems()) std::fprintf(stderr, "%s\n", line.c_str());
  return build.problems().empty() ? 0 : 1;
}

void takePicture(double secs, const std::string& file) {
  setenv("SDL_AUDIODRIVER", "dummy", 0);  // nobody listens
  scene::simulate(1);
  for (double t = 0; t < secs + 0.01; t += 0.02) Loop::frame(0.02);
  savePicture(file);
}

// The link waits for the first who listens.
void play(std::string link) {
  using clock = std::chrono::steady_clock;
  auto last = clock::now();
  while (windowOpen() && !host::quitting && !g_asked) {
    const auto began = clock::now();
    if (!link.empty() && host::link) attempt(nullptr, "host::link", [&] { host::link(std::exchange(link, "")); });
    Loop::frame(std::chrono::duration<double>(began - std::exchange(last, began)).count());
    std::this_thread::sleep_until(began + std::chrono::duration<double>(1.0 / std::max(1, Clock::targetFps)));
  }
}

int run(const Options& options) {
  if (options.contains("--help")) return std::fputs(kUsage, stdout) < 0;
  if (options.contains("--list")) {
    for (const std::string& game : scene::games()) std::puts(game.c_str());
    return 0;
  }
  if (const auto size = options.find("--size"); size != options.end()) device().screen = sizeIn(size->second);
  if (const auto platform = options.find("--platform"); platform != options.end()) {
    int64_t value = 0;
    if (!valueIn(enumNames(Device::Android), platform->second, value))
      throw Error("--platform is one of " + std::string(enumNames(Device::Android)));
    device().platform = Device::Platform(value);
  }
  const scene::File first = sceneIn(options);
  if (options.contains("--scene")) return printScene(first);
  scene::load(first.folder + "/" + first.name);
  if (const auto shot = options.find("--shot"); shot != options.end()) {
    double secs = 0;
    if (const auto at = options.find("--at"); at != options.end() && !text::parse(at->second, secs))
      throw Error("--at is a number of seconds");
    takePicture(secs, shot->second);
  } else {
    openWindow(GameSpace::GameDefine::GAME_TITLE, device().screen);
    const auto link = options.find("link");
    play(link == options.end() ? "" : link->second);
  }
  world::clear();
  settings::save();
  closeWindow();
  return 0;
}

}  // namespace

int main(int count, char** words) {
  for (const int signal : {SIGINT, SIGTERM})
    std::signal(signal, [](int again) {
      g_asked = 1;
      std::signal(again, SIG_DFL);  // the second one ends what hangs
    });
  try {
    return run(optionsIn(count, words));
  } catch (const std::exception& e) {
    std::fprintf(stderr, "client: %s\n", e.what());
    return 2;
  }
}
