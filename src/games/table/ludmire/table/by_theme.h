#pragma once

#include "engine/engine.h"

namespace ludmire {

// Shows the one of its objects that belongs to the machine's dress; several may share one.
class ByTheme : public Component {
 public:
  FIELDS(app, m_objects)

 protected:
  void onUpdate() override;

 private:
  Ref<class GameApp> app;
  std::vector<Ref<Object>> m_objects;
};

}  // namespace ludmire
