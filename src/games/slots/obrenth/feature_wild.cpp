/*
 * Plays the giant's two scenes as coroutines that share one giant, spark and perch. Both run come,
 * then strike, then go. Play strikes once for each cell and turns it into a lamp, while
 * addFreeGames strikes the counter once and reports through its callback. As go ends in init, a
 * finished scene leaves everything ready for the next.
 */
#include "games/slots/obrenth/feature_wild.h"

#include "games/slots/obrenth/rules/records.h"
#include "games/slots/obrenth/show_result.h"

REGISTER_COMPONENT(Obrenth_FeatureWild)

void Obrenth_FeatureWild::init() {
  m_goGiant->setActive(false);
  m_goSpark->setActive(false);
  m_goMoreFree->setActive(false);
  m_goPerch->setActive(true);
  for (const Ref<Object>& magic : m_SpriteAniMagic) magic->setActive(false);
}

Routine Obrenth_FeatureWild::Play(std::vector<int> entries) {
  constexpr double kUntilTurned = 0.4;
  SndMgr->Play("GIANT_BG");
  co_await come();
  for (const int entry : entries) {
    co_await strike(m_SpriteAniMagic.at(size_t(entry)));
    SndMgr->Play("GIANT_BOOM");
    co_await seconds(kUntilTurned);
    m_ShowResultMgr->turn(entry, Obrenth_Protocol::SYMBOL_LAMP);
  }
  co_await go();
}

Routine Obrenth_FeatureWild::addFreeGames(Callback<void()> counted) {
  SndMgr->Play("GIANT_BG");
  co_await come();
  co_await strike(m_goMoreFree);
  SndMgr->Play("GIANT_ADDFREECOUNT");
  co_await seconds(1);
  counted();
  co_await go();
}

Routine Obrenth_FeatureWild::come() {
  SndMgr->Play("GIANT_HAHA");
  m_goPerch->setActive(false);
  m_goGiant->setActive(true);
  co_await seconds(m_SpriteAniGiant->play(0, "Come", false).length);
}

Routine Obrenth_FeatureWild::strike(Ref<Object> magic) {
  constexpr double kUntilHit = 0.4;
  constexpr float kFlightTime = 0.2f;
  m_SpriteAniGiant->play(0, "Strike", false);
  m_SpriteAniGiant->queue(0, "Idle", true);
  co_await seconds(kUntilHit);
  SndMgr->Play("GIANT_HAND");
  const Vec2 hand = m_SpriteAniGiant->bone("arm");
  const Object& giant = m_SpriteAniGiant->object();
  // The bone's place is scaled with the giant before his position is added: an arm at (100, 50)
  // and a scale of 0.5 give an offset of (50, 25).
  m_goSpark->setPos(giant.pos() + Vec3{hand.x * giant.scale().x, hand.y * giant.scale().y});
  m_goSpark->setActive(true);
  co_await tween::move(m_goSpark, magic->pos(), kFlightTime).ease(Ease::Linear);
  m_goSpark->setActive(false);
  // The burst stays active until init, so a second strike must switch it off before on.
  magic->setActive(false);
  magic->setActive(true);
}

Routine Obrenth_FeatureWild::go() {
  SndMgr->Play("GIANT_DISAPPEAR");
  co_await seconds(m_SpriteAniGiant->play(0, "Go", false).length);
  init();
}
