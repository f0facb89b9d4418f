#include "games/arcade/common/lamp_ring/fight/fight_mgr.h"

#include "games/arcade/common/lamp_ring/panel/showing.h"

REGISTER_COMPONENT(lamp_ring::FightMgr)

namespace lamp_ring {
namespace {

std::string firstVoiceOf(int enemyID, int32_t seed) {
  constexpr uint32_t kMonkeyVoices = 3;
  constexpr const char* kEnemyVoices[] = {"FT_VOICE_GOD", "FT_VOICE_DRAGON", "FT_VOICE_PRINCESS", "FT_VOICE_SPIDER"};
  const auto enemy = size_t(enemyID - ENEMY_GOD);
  if (enemyStrikesFirst(seed) && enemy < std::size(kEnemyVoices)) return kEnemyVoices[enemy];
  return "FT_VOICE_MONKEY_" + text::number(uint32_t(seed) % kMonkeyVoices);
}

}  // namespace

Routine FightMgr::showFight(int enemyID, int32_t iRandom, bool bMonkeyWin) {
  co_await enter(enemyID, firstVoiceOf(enemyID, iRandom));
  co_await fightOut(scheduleOfFight(enemyID, iRandom, bMonkeyWin), bMonkeyWin);
}

Routine FightMgr::showMadFight(int enemyID) {
  co_await enter(enemyID, "FT_VOICE_MAD_START");
  m_fightHnd->SndMgr->Play("FT_VOICE_MONKEY_YELL");
  co_await fightOut(scheduleOfMadFight(), true);
}

Routine FightMgr::enter(int enemyID, std::string firstVoice) {
  clear();
  m_fightHnd->ShowEnemyName = enemyID;
  m_fightHnd->add(ScheduleKind::FightIn);
  co_await m_fightHnd->Play();
  m_fightHnd->SndMgr->Play(firstVoice);
  co_await seconds(m_fightHnd->SndMgr->sound(firstVoice)->length);
}

Routine FightMgr::fightOut(Schedule schedule, bool bMonkeyWin) {
  for (const ScheduleKind kind : schedule) m_fightHnd->add(kind);
  co_await m_fightHnd->Play();
  if (!bMonkeyWin) co_return;
  m_fightHnd->add(ScheduleKind::Win);
  m_fightHnd->Play();
  m_fightHnd->SndMgr->Play("FT_SE_MONKEY_WIN");
}

void FightMgr::fadeOut() {
  constexpr float DEF_FADE_OUT_TIME = 1;
  fadeTo(m_panelFight, 0, DEF_FADE_OUT_TIME).onDone({this, &FightMgr::clear});
}

void FightMgr::clear() {
  tween::killOn(m_panelFight);
  m_fightHnd->Stop();
  m_panelFight->alpha = 1;
}

}  // namespace lamp_ring
