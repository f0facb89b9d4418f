/*
 * Shows a message on a banner that fades in and later out by itself.
 */
#include "games/fish/brindor4/ui/warning_handler.h"

REGISTER_COMPONENT(Brindor4::UI::WarningHandler)

namespace Brindor4::UI {

void WarningHandler::ShowMessage(const std::string& message) {
  constexpr float kFades = 0.5f, kShown = 2;
  const Ref<Panel> banner = object().get<Panel>();
  text->text = message;
  // Otherwise the last message's fade-out would hide this one early.
  tween::killOn(banner);
  if (banner->alpha < 1) tween::fade(banner, 1, kFades);
  tween::fade(banner, 0, kFades).delay(kShown);
}

}  // namespace Brindor4::UI
