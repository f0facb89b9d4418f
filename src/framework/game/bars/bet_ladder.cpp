#include "framework/game/bars/bet_ladder.h"

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"

void BetLadder::set(std::vector<int32_t> all) {
  levels = std::move(all);
  now = 0;
}

void BetLadder::choose(int32_t bet) {
  before = std::exchange(now, 0);
  for (int i = 0; i < int(levels.size()) && levels[size_t(i)] <= bet; ++i) now = i;
}

int BetLadder::lastPaid(const Pays& pays) const {
  int i = levels.empty() ? -1 : now;
  while (i >= 0 && !pays(i)) --i;
  return i;
}

BetLadder::Step BetLadder::down(const Pays& pays, bool held) {
  before = now--;
  const bool stays = now < 0 && held;
  if (now < 0) now = stays ? 0 : int(levels.size()) - 1;
  now = lastPaid(pays);
  const bool isShort = now < 0;
  if (isShort) now = 0;
  return {!stays, isShort};
}

BetLadder::Step BetLadder::up(const Pays& pays, bool held) {
  before = now;
  const int next = now + 1;
  const bool atEnd = next >= int(levels.size()), paid = !atEnd && pays(next);
  if (paid || !held) now = paid ? next : 0;
  return {paid || !held, !atEnd && !paid && before == 0};
}

void tellCoinsShort() {
  using plexaslib::GameErrorCode;
  TopViewModel::warn(GameErrorCode::GetMsg(GameErrorCode::ERRORID_COIN_NOT_ENOUGH));
}
