/*
 * Leads the room from joining through the change of levels to leaving. Each state adds this game's
 * own systems to the shared behaviour.
 */
#include "games/fish/zanqui/states.h"

namespace BD2PlusZQ {

void JoinState::createGame(const MainScriptInfo& script, const std::vector<int16_t>& vecDeathFishes) {
  const Level level(script);
  build(level);
  // Someone who joins gets the scene at once; between levels it is faded in instead.
  m.ground->LoadScene(level.SceneID);
  beginPlay(script, vecDeathFishes);
}

void NextLevelState::StateInitialize() {
  own.data->ShowHeroIcon = true;
  own.hero->Stop();
  m.fishes->CallFishesLeave();
  own.ui->playerSlot->SetSlotInteractable(false);
  darken(false);
  if (!data().isLowQuality()) m.bubbles->Play(data().isCameraReversed());
  stage().sound->PlaySFX(Sfx::SCENE_SWITCH);
}

void NextLevelState::StateRelease() {
  m.forts->CleanupBonusState();
  m.ui->CleanupNotifications();
  own.ui->playerSlot->SetSlotInteractable(true);
}

void NextLevelState::Cmd_broadcast_script(const std::vector<MainScriptInfo>& scripts) {
  // A pause is no level: the state stays and waits for the next script.
  if (scripts[0].m_MainScriptName == "PASS") return;
  const Level level(scripts[0]);
  build(level);
  m.fishes->SetServerTime(scripts[0].Seconds(), false);
  if (level.boss != Kind::NONE) {
    // The routine is started on the machine, as this state is left a few lines below.
    m_FSM.start(PlayBossNotifySFX());
    stage().notifier->BossNotify(level.boss);
  }
  m.ground->FadeScene(level.SceneID);
  m_FSM.SetState(ENUM_GAME_STATE::GAMEPLAY);
}

Routine NextLevelState::PlayBossNotifySFX() {
  // The loop lives in the routine's frame, so it lasts as long as the wait.
  SoundLoop alarm;
  alarm.Play(*stage().sound, Sfx::ALARM, Channel::Alarm);
  co_await realSeconds(7);
}

void LeaveState::StateUpdate(float deltaTime) {
  own.hero->Stop();
  own.hero->stopAll();
  own.zanqui->Cleanup();
  own.portalLeft->Close();
  own.portalRight->Close();
  fish::LeaveState::StateUpdate(deltaTime);
}

}  // namespace BD2PlusZQ
