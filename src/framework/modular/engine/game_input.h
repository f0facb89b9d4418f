#pragma once

#include <memory>

#include "framework/modular/core/module.h"

namespace plexaMobile {
namespace Input {

enum class InputState : int32_t { None, Up, Down, Move, Hold };

// Points are the screen's pixels; actTime is the real seconds since the press began.
struct IPointerReceiver {
  virtual ~IPointerReceiver();                 // leaves the module
  virtual void OnDoubleClick(Vec2 point) = 0;  // in place of OnPointerDown
  virtual void OnPointerDown(Vec2 point) = 0;
  virtual void OnPointerUp(Vec2 point, float actTime) = 0;
  virtual void OnDrag(Vec2 point, float actTime) = 0;
  virtual void OnHold(Vec2 point, float actTime) = 0;
};

struct InputDriver {
  InputState state = InputState::None;
  Vec2 point;
  virtual ~InputDriver() = default;
  virtual void Tick() = 0;
};

// Tells the playing field of one pointer, the first finger, unless a widget takes it: a tap on a button fires no
// cannon.
class InputModule : public Module {
 public:
  void Register(IPointerReceiver&);
  void Unregister(IPointerReceiver& receiver) { std::erase(_receivers, &receiver); }
  void Init() override;
  void Tick() override;
  void Release() override { _receivers.clear(); }

 private:
  static constexpr double doubleTapInterval = 0.125;
  void tell(IPointerReceiver&, double now) const;

  std::unique_ptr<InputDriver> inputDriver;
  std::vector<IPointerReceiver*> _receivers;
  double _beginTime = 0, _endTime = -doubleTapInterval;
};

}  // namespace Input

struct GameInput {
  static inline Ref<Input::InputModule> module;
  static void Register(Input::IPointerReceiver& receiver) { module->Register(receiver); }
  static void Unregister(Input::IPointerReceiver& receiver) {
    if (module) module->Unregister(receiver);
  }
};

}  // namespace plexaMobile
