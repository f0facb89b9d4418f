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
// player saw it last is a win, unless it is just the stake, which came back or was never charged.
void WonAway::watch(const Seen& now) {
  struct Sight : Seen {
    int64_t added = 0;
    int visit = 0;
  };
  static Sight last, brokenOff;
  ISessionObject* session = GameApp::Session();
  if (!session || !session->userClient()) return;
  const Va2::User::Credit& credit = session->userClient()->credit();
  if (session->m_iDoReconnect || GameApp::isGameLoading()) {
    if (last.isInRound) brokenOff = std::exchange(last, {});
    return;
  }
  if (brokenOff.isInRound) {
    const Sight& then = brokenOff;
    const int64_t change = credit.now() - then.credit - (credit.added - then.added);
    const int64_t won = then.isBroughtIn ? change - then.cost : change;
    const bool isJustTheStake = !then.isBroughtIn && (won == then.cost || won == then.uncharged);
    const bool isOver = then.visit == Visit::number() && !now.isInRound;  // else the game itself goes on with it
    if (isOver && won > 0 && !isJustTheStake) tell(won);
    if (!isOver || won > 0 || !then.isBroughtIn) brokenOff = {};
  }
  last = {now, credit.added, Visit::number()};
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
