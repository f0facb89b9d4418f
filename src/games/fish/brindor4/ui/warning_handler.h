#pragma once

#include "engine/engine.h"

namespace Brindor4::UI {

// Says something for two seconds.
class WarningHandler : public Component {
 public:
  void ShowMessage(const std::string& message);
  FIELDS(text)

 protected:
  void onCreate() override { object().get<Panel>()->alpha = 0; }

 private:
  Ref<Label> text;
};

}  // namespace Brindor4::UI
