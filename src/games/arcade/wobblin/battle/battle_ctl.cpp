#include "games/arcade/wobblin/battle/battle_ctl.h"

REGISTER_COMPONENT(wobblin::BattleCtl)

namespace wobblin {
namespace {

int anyBelow(int sides) { return Random::global().range(0, sides); }

Numbers strengthsOf(const BattleChara& chara) {
  Numbers strengths;
  for (const auto& attack : chara.AttackList()) strengths.push_back(attack.m_atk);
  return strengths;
}

}  // namespace

void BattleCtl::onStart() {
  const auto listen = [this](const Ref<BattleChara>& chara) {
    chara->key.add({this, [this, chara](const std::string& word) { onKey(*chara, word); }});
  };
  listen(m_charaMonkey);
  for (const auto& enemy : m_vecEnemy) listen(enemy);
  hide();
}

void BattleCtl::SetUp(int playResult) {
  const auto place = size_t(playResult - Wobblin_Define::RESULT_ANIMAL1_TYPE);
  m_curEnemy = m_vecEnemy.at(place);
  for (const auto& enemy : m_vecEnemy) enemy->object().setActive(enemy == m_curEnemy);
  for (const auto& bg : m_vecBg) bg->setActive(bg == m_vecBg.at(place));
  m_stage->setActive(true);
  m_charaMonkey->Idle();
  m_curEnemy->Idle();
}

void BattleCtl::hide() {
  stopAll();
  m_stage->setActive(false);
}

Routine BattleCtl::Play(bool beFightWin) {
  constexpr float kAfterTurn = 0.6f, kWinPose = 2;
  m_charaMonkey->Idle();
  m_curEnemy->Idle();
  co_await seconds(battleStartDelayTime);
  const auto turns = writeBattle(strengthsOf(*m_charaMonkey), strengthsOf(*m_curEnemy), beFightWin, anyBelow);
  for (size_t i = 0; i < turns.size(); ++i) {
    co_await playTurn(turns[i], i + 1 == turns.size());
    co_await seconds(kAfterTurn);
  }
  (beFightWin ? m_charaMonkey : m_curEnemy)->WinPose();
  if (beFightWin) audio->Play("voice_fight_win");
  co_await seconds(kWinPose);
}

// The other one recovers once, after the turn's last blow.
Routine BattleCtl::playTurn(BattleTurn turn, bool isFinal) {
  const Ref<BattleChara> attacker = turn.isHeros ? m_charaMonkey : m_curEnemy;
  const Ref<BattleChara> defender = turn.isHeros ? m_curEnemy : m_charaMonkey;
  m_beFinalTurn = isFinal;
  m_beReacting = false;
  defender->Idle();
  for (size_t i = 0; i < turn.attacks.size(); ++i) {
    m_beLastAttack = i + 1 == turn.attacks.size();
    co_await attacker->Attack(attacker->AttackList().at(size_t(turn.attacks[i])).name);
  }
  attacker->Idle();
  if (!m_beReacting) m_reaction = defender->start(defender->EndDamage(isFinal));
  co_await m_reaction;
}

void BattleCtl::onKey(BattleChara& attacker, const std::string& word) {
  const Ref<BattleChara> defender = &attacker == m_charaMonkey.get() ? m_curEnemy : m_charaMonkey;
  const bool beReady = m_beLastAttack && !m_beReacting;
  if (word == "hit") {
    defender->OnDamage();
  } else if (word == "end") {
    if (!beReady) return;
    m_beReacting = true;
    m_reaction = defender->start(defender->EndDamage(m_beFinalTurn));
  } else if (word == "gourd") {
    m_beReacting = true;
    m_reaction = defender->start(defender->HuLuHited());
  } else if (word == "shake") {
    view->PlayBigBanEffect();
  } else if (word == "bat") {
    view->PlayBaseBallEffect();
    m_flight = start(flyBalls(m_runPos));
  } else {
    audio->Play(word);
  }
}

// --- the strike

Routine BattleCtl::BaseBallStrike(Numbers runPos) {
  m_runPos = std::move(runPos);
  co_await m_charaMonkey->Attack("strike");
  m_charaMonkey->Idle();
  co_await m_flight;
}

Routine BattleCtl::flyBalls(Numbers runPos) {
  constexpr float kHitTime = 0.5f;
  const size_t count = std::min(runPos.size(), m_balls.size());
  audio->Play("swing_hit");
  for (size_t i = 0; i < count; ++i) {
    m_balls[i]->setWorldPos(m_beginPos->worldPos());
    m_balls[i]->setActive(true);
    tween::moveWorld(m_balls[i], run->placeOf(runPos[i]), baseBallMoveTime).ease(Ease::Linear);
  }
  co_await seconds(baseBallMoveTime);
  audio->Play("swing_hit_after");
  run->SetLightByRunPos(runPos);
  for (size_t i = 0; i < count; ++i) {
    m_balls[i]->setActive(false);
    run->burst(runPos[i]);
  }
  co_await seconds(kHitTime);
}

}  // namespace wobblin
