/*
 * Plays the attacks on losing players as routines: two gun shots at one, a home run or a dragon at
 * all. Each places its object, waits through fixed pauses while sounds and movements run, hands
 * every victim to hit for the cry and the splash, and hides the object at the end. Victims are
 * counted by splash, not by seat.
 */
#include "games/table/chinese_poker/effects.h"

#include <cmath>

REGISTER_COMPONENT(chinese_poker::Effects)

namespace chinese_poker {

void Effects::clear() {
  for (const auto& object : {gun, ball, ShowDragon, ShowHomeRun_Normal, ShowHomeRun_HighClass})
    object->setActive(false);
  for (const auto& splash : splashes) splash->setActive(false);
  m_HomeRunAnnounce->alpha = 0;
}

void Effects::shakeCamera(ShakeMode mode) {
  shake->SetMode(mode);
  shake->setEnabled(true);
}

void Effects::hit(size_t victim, Vec3 at) {
  static constexpr std::string_view kCries[] = {"_Table_PlayerADie", "_Table_PlayerBDie", "_Table_PlayerCDie"};
  SndMgr->Play(kCries[victim]);
  // Zero for both x and y means that there is nobody to see: the cry is heard, but no splash
  // appears.
  if (!at.x && !at.y) return;
  // A splash may still be active from an earlier hit. Off and on again makes it appear anew, and
  // it is moved while hidden.
  splashes[victim]->setActive(false);
  splashes[victim]->setWorldPos(at);
  splashes[victim]->setActive(true);
}

Routine Effects::shoot(Vec3 from, Vec3 at, int victim, bool isHighClass) {
  const bool isLeft = at.x < from.x;
  // The distance across is taken without its sign, so the angle stays between -90 and 90 degrees
  // and the mirrored scale does the turning to the left. A target one left and one up gives 45,
  // which is set as -45 on the mirrored gun.
  const float angle = std::atan2(at.y - from.y, std::abs(at.x - from.x)) / kRadians;
  gunImage->picture = gunPictures[isHighClass];
  ballImage->picture = ballPictures[isHighClass];
  gun->setWorldPos(from);
  gun->setScale({isLeft ? -1.f : 1.f, 1, 1});
  gun->setAngles({0, 0, isLeft ? -angle : angle});
  gun->setActive(true);
  co_await seconds(0.2);
  // The flight of 0.14 seconds fits into the first pause, so the same ball can serve twice. The
  // second pause is only 0.1, so the victim is hit just before that ball lands.
  for (const auto& [sound, wait] : {std::pair("_Table_Gun1", 0.2), std::pair("_Table_Gun2", 0.1)}) {
    SndMgr->Play(sound);
    tween::killOn(ball);
    ball->setWorldPos(from);
    ball->setActive(true);
    tween::moveWorld(ball, at, 0.14f).ease(Ease::Linear).onDone({this, [this] { ball->setActive(false); }});
    tween::punch(gun, {0.25f, -0.2f, 0}, 0.18f, 4, 0.5f);
    co_await seconds(wait);
  }
  hit(size_t(victim), at);
  co_await seconds(1);
  gun->setActive(false);
}

Routine Effects::announceHomeRun() {
  const Ref<Image> word = m_HomeRunAnnounce_Word->get<Image>();
  m_HomeRunAnnounce_Bg->setScale({0, 1, 1});
  m_HomeRunAnnounce_Word->setScale({5, 5, 1});
  word->color.a = 0;
  // The start sizes are set while the panel is still transparent, and a frame passes before it is
  // shown.
  co_await endOfFrame();
  m_HomeRunAnnounce->alpha = 1;
  tween::scale(m_HomeRunAnnounce_Bg, {1, 1, 1}, 0.1f).ease(Ease::Linear);
  tween::scale(m_HomeRunAnnounce_Word, {1, 1, 1}, 0.2f).ease(Ease::Linear).delay(0.15f);
  tween::fade(word, 1, 0.2f).delay(0.15f);
  co_await seconds(0.3);
}

Routine Effects::homeRun(Vec3 from, std::vector<Vec3> at, bool isHighClass) {
  at.resize(splashes.size());  // all are heard, also where nobody sits
  co_await announceHomeRun();
  const Ref<Object> show = isHighClass ? ShowHomeRun_HighClass : ShowHomeRun_Normal;
  show->setWorldPos(from);
  show->setActive(true);
  if (isHighClass) {
    SndMgr->Play("_Table_NuclearBombFire");
    // The bomb flies to the origin of the world and arrives 0.1 seconds before the first victim is
    // hit.
    tween::moveWorld(show, {}, 1.9f).ease(Ease::InOutQuad);
    co_await seconds(2);
    for (size_t victim = 0; victim < at.size(); ++victim) {
      SndMgr->Play("_Table_NuclearBomb");
      shakeCamera(Bomb);
      hit(victim, at[victim]);
      co_await seconds(0.3 + 0.3 + 0.9);
    }
  } else {
    SndMgr->Play("_Table_MachineGun");
    for (size_t victim = 0; victim < at.size(); ++victim) {
      hit(victim, at[victim]);
      // The last victim gets the longer pause, which keeps the show visible: three victims take
      // 0.5 + 0.5 + 2 = 3 seconds.
      co_await seconds(victim + 1 < at.size() ? 0.5 : 2);
    }
  }
  show->setActive(false);
  m_HomeRunAnnounce->alpha = 0;
}

Routine Effects::dragon(Vec3 from, std::vector<Vec3> at) {
  // One place for each splash keeps the index within the arrays that hit uses; places added here
  // are zero and get only the cry.
  at.resize(splashes.size());
  ShowDragon->setWorldPos(from);
  ShowDragon->setActive(true);
  co_await seconds(0.1);
  for (size_t victim = 0; victim < at.size(); ++victim) {
    SndMgr->Play("_Table_Thunder");
    shakeCamera(Thunder);
    hit(victim, at[victim]);
    co_await seconds(0.2);
  }
  SndMgr->Play("_Table_Dragon");
  co_await seconds(1.8 + 2.5);
  ShowDragon->setActive(false);
}

}  // namespace chinese_poker
