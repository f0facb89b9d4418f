#include <SDL.h>

#include <algorithm>
#include <string>
#include <vector>

#include "engine/draw/window.h"
#include "engine/service/device.h"
#include "engine/ui/input_source.h"

// The window's events as the engine's input. The left mouse button is the first finger.
namespace eng {
namespace {

Vec2 pixelsOf(uint32_t window, float x, float y) {  // the window counts in points
  int w = 0, h = 0;
  if (SDL_Window* of = SDL_GetWindowFromID(window)) SDL_GetWindowSize(of, &w, &h);
  return screenPixel({x / float(std::max(w, 1)), y / float(std::max(h, 1))});
}

int pointerOf(SDL_FingerID finger, bool lifted) {  // the lowest number that is free
  static std::vector<SDL_FingerID> fingers;
  constexpr SDL_FingerID none = -1;
  auto it = std::find(fingers.begin(), fingers.end(), finger);
  if (it == fingers.end()) it = std::find(fingers.begin(), fingers.end(), none);
  if (it == fingers.end()) it = fingers.insert(it, none);
  *it = lifted ? none : finger;
  return int(it - fingers.begin());
}

void onKey(const SDL_KeyboardEvent& e) {
  const SDL_Keycode key = e.keysym.sym;
  const bool edits = key == SDLK_BACKSPACE || key == SDLK_DELETE || key == SDLK_LEFT || key == SDLK_RIGHT;
  if (e.repeat && !edits) return;
  if ((e.keysym.mod & (KMOD_CTRL | KMOD_GUI)) && key == SDLK_v) return input::pushText(host::paste());
  if (key == SDLK_AC_BACK || key == SDLK_ESCAPE) return input::pushKey("back");
  if (key == SDLK_RETURN || key == SDLK_KP_ENTER) return input::pushKey("enter");
  std::string name = SDL_GetKeyName(key);
  std::transform(name.begin(), name.end(), name.begin(),
                 [](char c) { return c >= 'A' && c <= 'Z' ? char(c + 32) : c; });
  if (!name.empty()) input::pushKey(name);
}

void onWindowEvent(const void* event) {
  const auto& e = *static_cast<const SDL_Event*>(event);
  switch (e.type) {
    case SDL_MOUSEMOTION:
      if (e.motion.which != SDL_TOUCH_MOUSEID)
        input::push(0, pixelsOf(e.motion.windowID, float(e.motion.x), float(e.motion.y)),
                    (e.motion.state & SDL_BUTTON_LMASK) != 0, true);
      break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      if (e.button.which != SDL_TOUCH_MOUSEID && e.button.button == SDL_BUTTON_LEFT)
        input::push(0, pixelsOf(e.button.windowID, float(e.button.x), float(e.button.y)), e.type == SDL_MOUSEBUTTONDOWN,
                    true);
      break;
    case SDL_WINDOWEVENT:  // a mouse that has left the window hovers nowhere
      if (e.window.event == SDL_WINDOWEVENT_LEAVE && !input::pointer().held)
        input::push(0, input::pointer().pos, false);
      break;
    case SDL_MOUSEWHEEL: {
      int x = 0, y = 0;
      SDL_GetMouseState(&x, &y);
      input::pushWheel(pixelsOf(e.wheel.windowID, float(x), float(y)), {e.wheel.preciseX, e.wheel.preciseY});
      break;
    }
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP: {
      const bool up = e.type == SDL_FINGERUP;
      input::push(pointerOf(e.tfinger.fingerId, up), screenPixel({e.tfinger.x, e.tfinger.y}), !up);
      break;
    }
    case SDL_KEYDOWN:
      onKey(e.key);
      break;
    case SDL_TEXTINPUT:
      input::pushText(e.text.text);
      break;
    default:
      break;
  }
}

[[maybe_unused]] const bool windowEvents = (windowEvent = {onWindowEvent}, true);

}  // namespace
}  // namespace eng
