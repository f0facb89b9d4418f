#include "framework/game/purse/won_away.h"

#include "app/main/game_app.h"
#include "app/text/localization_system.h"
#include "engine/scene/scene.h"
#include "entry/visit.h"
#include "net/client/user_client.h"
#include "session/core/credit.h"

REGISTER_COMPONENT(WonAway)

void WonAway::tell(int64_t win) {
  const std::string told =
      text::format(LocalizationSystem::GetLocalizedValue("id_round_you_win"), {text::number(win, "N0")});
  for (const Ref<WonAway>& one : scene::all<WonAway>())
    if (one->words->text == told) return;  // by the credit, and by the round's result
  const Ref<WonAway> shown = scene::use("common/won_away").get<WonAway>();
  shown->words->text = told;
  shown->start(shown->comeAndGo());
}

// A round breaks off when the line is lost, and when the game is opened anew. What the credit has risen by since the
// player saw it last is a win, unless that is only what he had before the round, or a stake that was never charged.
void WonAway::watch(const Seen& now) {
  struct Sight : Seen {
    int64_t before = 0, added = 0;  // his credit before the round; and all that ever came from elsewhere
    int visit = 0;
  };
  static Sight last, brokenOff;
  if (!GameApp::user()) return;
  if (GameApp::Session()->m_iDoReconnect || !GameApp::isInGame() || GameApp::isGameLoading()) {
    if (std::exchange(last.isInRound, false)) brokenOff = last, brokenOff.isInRound = true;
    return;
  }
  const Va2::User::Credit& credit = GameApp::user()->credit();
  if (brokenOff.isInRound) {
    const Sight& then = brokenOff;
    const int64_t money = credit.now() - (credit.added - then.added);
    const int64_t won = money - (then.isBroughtIn ? then.before : then.credit);
    const bool isOver = then.visit == Visit::number() && !now.isInRound;  // else the game itself goes on with it
    if (isOver && won > 0 && money != then.before && won != then.uncharged) tell(won);
    if (!isOver || won > 0 || !then.isBroughtIn) brokenOff = {};
  }
  const int64_t before = now.cost == 0 ? now.credit : last.before + credit.added - last.added;
  last = {now, before, credit.added, Visit::number()};
}

Routine WonAway::comeAndGo() {
  constexpr float kFade = 0.3f;
  band->alpha = 0;
  while (scene::find("LoadingGame")) co_await frame();
  co_await tween::fade(band, 1, kFade);
  co_await seconds(3);
  co_await tween::fade(band, 0, kFade);
  object().destroy();
}
