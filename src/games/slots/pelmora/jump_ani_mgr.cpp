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

void Pelmora_PelmoraJumpAniMgr::PlayRecoverAnimation(int round, int rabbitRow) {
  const auto stand = [this](const Ref<Object>& who, int entry) {
    who->setActive(entry != kNowhere);
    if (entry != kNowhere) who->setPos(placeOf(entry));
  };
  stand(m_Rabbit, pelmora::rabbitCell(round, rabbitRow));
  stand(m_Pelmora, pelmora::heroineCell(round, rabbitRow));
}

Routine Pelmora_PelmoraJumpAniMgr::PlayFeverAnimation(int round, int rabbitRow) {
  const Vec3 reel = placeOf(slot::kRows) - placeOf(0);
  const auto move = [&](Ref<Object> who, int from, int to, Vec3 step) {
    if (from == kNowhere && to == kNowhere) return Run{};
    if (from == kNowhere) {
      who->setPos(placeOf(to) - step);
      who->setActive(true);
    }
    return start(jump(std::move(who), to, step));
  };
  move(m_Rabbit, pelmora::rabbitCell(round - 1, rabbitRow), pelmora::rabbitCell(round, rabbitRow), reel * -1.f);
  const Run heroine =
      move(m_Pelmora, pelmora::heroineCell(round - 1, rabbitRow), pelmora::heroineCell(round, rabbitRow), reel);
  if (heroine.running()) co_await heroine;
}

// Whoever has nowhere to go leaves the reels.
Routine Pelmora_PelmoraJumpAniMgr::jump(Ref<Object> who, int to, Vec3 step) {
  constexpr float kHeight = 90, kTime = 0.8f;
  SndMgr->Play("RABBITJUMP");
  co_await tween::jump(who, to == kNowhere ? who->pos() + step : placeOf(to), kHeight, 1, kTime);
  if (to == kNowhere) {
    who->setActive(false);
    co_return;
  }
  SndMgr->Play("RABBITJUMPEND");
}
