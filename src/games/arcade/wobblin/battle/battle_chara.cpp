#include "games/arcade/wobblin/battle/battle_chara.h"

REGISTER_COMPONENT(wobblin::BattleChara)

namespace wobblin {

void BattleChara::onStart() {
  m_body->key.add({this, [this](Track&, const std::string& word) { key(word); }});
}

void BattleChara::Idle() {
  m_body->play(0, "idle", true);
  setInFront(false);
}

void BattleChara::WinPose() { m_body->play(0, "win", true); }

Routine BattleChara::once(std::string pose) {
  const float length = m_body->play(0, pose, false).length;
  co_await seconds(length);
}

Routine BattleChara::Attack(std::string name) {
  setInFront(true);
  co_await once(name);
}

// --- what the other one does to it

void BattleChara::OnDamage() {
  constexpr int kSparks = 14;
  ++m_damage;
  m_hitIndex = 1 - m_hitIndex;
  audio->Play(m_hitSound);
  m_sparks->emit(kSparks);
  m_body->play(0, "hit_" + text::number(m_hitIndex + 1), false);
}

Routine BattleChara::EndDamage(bool isDead) {
  constexpr int kKnocksDown = 3;
  const int damage = std::exchange(m_damage, 0);
  m_hitIndex = 0;
  if (isDead) {
    if (!m_diedSound.empty()) audio->Play(m_diedSound);
    co_await once("died");
    co_return;
  }
  if (damage >= kKnocksDown) co_await once("down");
  co_await seconds(battleDelayToIdleTime);
  Idle();
}

Routine BattleChara::HuLuHited() {
  m_damage = m_hitIndex = 0;
  co_await once("gourd");
}

}  // namespace wobblin
