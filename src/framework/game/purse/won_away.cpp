#include "framework/game/purse/won_away.h"

#include "app/main/game_app.h"
#include "app/text/localization_system.h"
#include "engine/scene/scene.h"
#include "entry/visit.h"
#include "net/client/user_client.h"
#include "session/core/credit.h"

REGISTER_COMPONENT(WonAway)

namespace {

struct Sight : WonAway::Seen {
  int64_t before = 0, added = 0;  // his credit before the round; and all that ever came from elsewhere
  int visit = 0;

  bool isOfThisVisit() const { return visit == Visit::number(); }
  int64_t paidSince(const Va2::User::Credit& now) const { return now.now() - (now.added - added) - credit; }
};
Sight lastSight, brokenOffSight;  // the second is in a round until somebody has gone on with it

}  // namespace

void WonAway::tell(int64_t paid) {
  const Sight& then = brokenOffSight;
  const bool isStake = then.isOfThisVisit() && !then.isBroughtIn && paid == then.cost;
  if (paid > 0 && !isStake) say(paid);
}

void WonAway::say(int64_t win) {
  const std::string words = LocalizationSystem::GetLocalizedValue(win > 0 ? "id_round_you_win" : "id_round_you_lose"),
                    told = text::format(words, {text::number(std::abs(win), "N0")});
  for (const Ref<WonAway>& one : scene::all<WonAway>())
    if (one->words->text == told) return;  // by the credit, and by the round's result
  const Ref<WonAway> shown = scene::use("common/won_away").get<WonAway>();
  shown->words->text = told;
  shown->start(shown->comeAndGo());
}

std::optional<WonAway::BrokenOff> WonAway::brokenOff() {
  const Sight& then = brokenOffSight;
  if (!then.isInRound || !then.isOfThisVisit() || !GameApp::user()) return {};
  return BrokenOff{then, then.paidSince(GameApp::user()->credit())};
}

// A round breaks off when the line is lost, and when the game is opened anew. What the credit has risen by since the
// player saw it last is a win, unless that is only what he had before the round, or a stake that was never charged.
void WonAway::watch(const Seen& now, int64_t unit) {
  Sight &last = lastSight, &then = brokenOffSight;
  if (!GameApp::user()) return;
  if (GameApp::Session()->m_iDoReconnect || !GameApp::isInGame() || GameApp::isGameLoading()) {
    if (std::exchange(last.isInRound, false)) then = last, then.isInRound = true;
    return;
  }
  const Va2::User::Credit& credit = GameApp::user()->credit();
  if (then.isInRound) {
    // A game that begins a round and brings nothing to it waits for the end of his last hand.
    if (then.isBroughtIn && then.isOfThisVisit() && now.isInRound && !now.isBroughtIn) return;
    const int64_t paid = then.paidSince(credit), won = then.isBroughtIn ? paid - (then.before - then.credit) : paid;
    const bool isOver = then.isOfThisVisit() && !now.isInRound;  // else the game itself goes on with it
    const bool isAsBefore = then.credit + paid == then.before;
    if (isOver && paid > 0 && !isAsBefore && won != then.uncharged) say(won / unit);
    if (!isOver || paid > 0 || !then.isBroughtIn) then.isInRound = false;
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
