#include "framework/game/purse/won_away.h"

#include "app/text/localization_system.h"
#include "engine/scene/scene.h"

REGISTER_COMPONENT(WonAway)

void WonAway::tell(int64_t win) {
  const std::string told = text::format(LocalizationSystem::GetLocalizedValue("id_round_you_win"), {text::number(win, "N0")});
  for (const Ref<WonAway>& one : scene::all<WonAway>())
    if (one->words->text == told) return;  // by the credit, and by the round's result
  const Ref<WonAway> shown = scene::use("common/won_away").get<WonAway>();
  shown->words->text = told;
  shown->start(shown->comeAndGo());
}

Routine WonAway::comeAndGo() {
  constexpr float kFade = 0.3f;
  band->alpha = 0;
  co_await tween::fade(band, 1, kFade);
  co_await seconds(3);
  co_await tween::fade(band, 0, kFade);
  object().destroy();
}
