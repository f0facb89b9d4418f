#include "games/slots/pelmora/jump_ani_mgr.h"

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/blasts/blasts.h"
#include "games/slots/pelmora/rules/garden.h"

REGISTER_COMPONENT(Pelmora_PelmoraJumpAniMgr)

using pelmora::kNowhere;

void Pelmora_PelmoraJumpAniMgr::init() {
  stopAll();
  for (const Ref<Object>& who : {m_Rabbit, m_Pelmora}) {
    tween::killOn(who);
    who->setActive(false);
  }
}

Vec3 Pelmora_PelmoraJumpAniMgr::placeOf(int entry) const { return Blasts->placeOf(entry); }
Vec3 Pelmora_PelmoraJumpAniMgr::oneReel() const { return placeOf(slot::kRows) - placeOf(0); }

void Pelmora_PelmoraJumpAniMgr::PlayRecoverAnimation(int round, int rabbitRow) {
  moveRabbit(round, rabbitRow);
  const int entry = pelmora::heroineCell(round, rabbitRow);
  m_Pelmora->setActive(entry != kNowhere);
  if (entry != kNowhere) m_Pelmora->setPos(placeOf(entry));
}

Routine Pelmora_PelmoraJumpAniMgr::PlayFeverAnimation(int round, int rabbitRow) {
  moveRabbit(round, rabbitRow);
  const Run heroine =
      move(m_Pelmora, pelmora::heroineCell(round - 1, rabbitRow), pelmora::heroineCell(round, rabbitRow), oneReel());
  if (heroine.running()) co_await heroine;
}

Run Pelmora_PelmoraJumpAniMgr::moveRabbit(int round, int row) {
  return move(m_Rabbit, pelmora::rabbitCell(round - 1, row), pelmora::rabbitCell(round, row), oneReel() * -1.f);
}

// Whoever comes from nowhere enters beside the reels.
Run Pelmora_PelmoraJumpAniMgr::move(Ref<Object> who, int from, int to, Vec3 step) {
  if (from == kNowhere && to == kNowhere) return {};
  if (!who->activeSelf()) who->setPos(from == kNowhere ? placeOf(to) - step : placeOf(from));
  who->setActive(true);
  return start(jump(std::move(who), to, step));
}

// Whoever has nowhere to go leaves the reels. Only the rabbit is heard.
Routine Pelmora_PelmoraJumpAniMgr::jump(Ref<Object> who, int to, Vec3 step) {
  constexpr float kHeight = 90, kTime = 0.8f;
  if (who == m_Rabbit) SndMgr->Play("RABBITJUMP");
  co_await tween::jump(who, to == kNowhere ? who->pos() + step : placeOf(to), kHeight, 1, kTime);
  if (to == kNowhere)
    who->setActive(false);
  else if (who == m_Rabbit)
    SndMgr->Play("RABBITJUMPEND");
}
