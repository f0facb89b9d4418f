#include "engine/engine.h"

// For an entrance or a flash: each time its object appears, the Animator or the tween there starts from the
// beginning. By themselves they go on from where they were hidden.
class ShownAnew : public Component {
 public:
  std::string state;  // of an animator that has more than one
  FIELDS(state)

 protected:
  void onEnable() override {
    if (const Ref<Animator> animator = object().get<Animator>()) animator->play(state);
    if (const Ref<ComponentTween> tween = object().get<ComponentTween>()) {
      tween->reset();
      tween->play();
    }
  }
};

REGISTER_COMPONENT(ShownAnew)
