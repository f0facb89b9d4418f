#include "games/fish/brindor2/states.h"

namespace BD2 {

using enum ScriptStatusID;

void JoinState::Cmd_create_game(const GameInfo& game) {
  OwnState::Cmd_create_game(game);
  for (const PlayerInfo& player : game.m_vecPlayerInfo)
    if (!data().IsLocal(player.m_PlayerID)) showGun(player);
}

void JoinState::showGun(const PlayerInfo& player) {
  if (player.m_GunID != FIRE) return m.forts->GetFort(player.m_PlayerID).ChangeCannon(player.m_GunID);
  m.forts->beginBonus({.m_BulletCode = BulletHelper::Code(player.m_PlayerID, NORMAL, NORMAL, 0),
                       .m_Bet = player.m_Bet,
                       .m_PlayerState = FIRE,
                       .m_RushOdds = int16_t(player.m_RushTotalOdds)},
                      nullptr);
}

void JoinState::createGame(const MainScriptInfo& stage, const std::vector<int16_t>& vecDeathFishes) {
  const auto [now, next, scene] = std::tuple{own.data->m_sMainScript.m_cNowScriptState,
                                             own.data->m_sMainScript.m_cNextScriptState, stage.m_MainScriptSceneID};
  build(stage);
  if (now != Normal)
    own.ground->setKingBgShow(now);
  else if (next != Normal)
    own.ground->setKingBgPrepare(next);
  else
    own.ground->chgBG(scene);
  darken(now == Lantern);
  playMusic();
  own.ground->hearWaves();
  own.announcement->show();
  beginPlay(stage, vecDeathFishes);
}

// What the lock-on cannon looks for outlasts the stage.
void GameplayState::StateInitialize() {
  const Kind chosen = m.input->focusFishKind;
  OwnState::StateInitialize();
  if (chosen != Kind::NONE)
    own.targets->choose(BD2_TargetedListCtrl::successorOf(int32_t(chosen), own.data->m_sMainScript.m_cNowScriptState,
                                                          own.paths->types()));
}

void GameplayState::Cmd_broadcast_players(const std::vector<PlayerInfo>& players) {
  OwnState::Cmd_broadcast_players(players);
  showGuns(players);
}

void GameplayState::Cmd_broadcast_script(const std::vector<MainScriptInfo>& scripts) {
  const MainScriptInfo& stage = scripts.front();
  if (stage.m_MainScriptName == "PASS") return m_FSM.SetState(ENUM_GAME_STATE::NEXTLEVEL);
  if (stage.m_MainScriptName != data().CurLevel) return build(stage);  // at once, and all else stays
  addGroups();
  m.fishes->SetServerTime(stage.Seconds(), false);
}

// --- between two stages

constexpr float kDusk = 2;  // seconds

void NextLevelState::StateInitialize() {
  m.forts->CleanupBonusState();
  m.fishes->CallFishesLeave();
  own.ground->setKingBgHide();
  if (data().IsDark) darken(false, kDusk);
  m_fadeOut = m_FSM.start(fadeOut());
}

// The fire storm goes on in the next stage, but its time may be over before that.
void NextLevelState::Cmd_blast(const BlastResultInfo& blast) {
  fish::NextLevelState::Cmd_blast(blast);
  if (BulletHelper::Decode(blast.m_BulletCode).bullet == FIRE) m.forts->UpdateBonusState(blast);
}

Routine NextLevelState::fadeOut() {
  constexpr float DEF_DELAY_TO_CHANGE_STAGE = 5;
  co_await seconds(DEF_DELAY_TO_CHANGE_STAGE);
  fishesAreOut();
}

void NextLevelState::fishesAreOut() {
  m_fadeOut = {};
  const ScriptStatusID next = own.data->m_sMainScript.m_cNextScriptState;
  if (next != Normal) {
    playKingsMusic();
    return own.warning->Show(next);
  }
  own.curtain->fadeInFG();
  own.targets->close();
  stage().sound->PlaySFX(Sfx::SCENE_SWITCH, -0.1f);
}

void NextLevelState::Cmd_broadcast_script(const std::vector<MainScriptInfo>& scripts) {
  const MainScriptInfo& next = scripts.front();
  if (next.m_MainScriptName == "PASS") return;
  if (m_begin.running()) {
    addGroups();
    return m.fishes->SetServerTime(next.Seconds(), false);
  }
  m_fadeOut.stop();  // it may come early
  const pX06_MainScriptInfo& stage = own.data->m_sMainScript;
  if (stage.m_cNowScriptState != Normal)
    own.ground->setKingBgPrepareToShow(stage.m_cNowScriptState);
  else if (stage.m_cNextScriptState != Normal)
    own.ground->setKingBgPrepare(stage.m_cNextScriptState);
  else
    own.ground->chgBG(stage.m_iMainScriptSceneID);
  if (stage.m_cNowScriptState == Normal) this->stage().sound->StopMusic();
  if (stage.m_cNowScriptState == Lantern) darken(true, kDusk);
  build(next);
  m_begin = m_FSM.start(begin());
}

Routine NextLevelState::begin() {
  constexpr float DEF_WAIT_TO_FADE_OUT_FG_TO_CAN_SHOOT = 3, kCurtain = 2;
  co_await seconds(DEF_WAIT_TO_FADE_OUT_FG_TO_CAN_SHOOT);
  if (own.curtain->isDown()) {
    own.curtain->fadeOutFg();
    co_await seconds(kCurtain);
  }
  playMusic();
  m_begin = {};
  m_FSM.SetState(ENUM_GAME_STATE::GAMEPLAY);
}

void NextLevelState::StateRelease() {
  fish::NextLevelState::StateRelease();
  m_fadeOut.stop();
  m_begin.stop();
}

}  // namespace BD2
