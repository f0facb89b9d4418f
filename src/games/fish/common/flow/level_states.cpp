/*
 * Runs a level and the pause that follows it. GameplayState turns the server's results into kills,
 * credit and bonuses until a script update says PASS; NextLevelState then clears the sea and waits
 * for the update that names a new level, builds it and hands back. The two share the next level's
 * name and scene through data(), where ReceivedNextScriptData tells whether the floor can change
 * before the level itself arrives. Both strike bullets off the forts' list as their results come
 * in.
 */
#include "games/fish/common/flow/level_states.h"

#include "games/fish/common/flow/fsm.h"
#include "games/fish/common/stage/debug.h"

namespace fish {

void GameplayState::StateInitialize() {
  m.input->clearFocus();
  // Switching auto fire off comes before resumeAuto, so that the toggle does not follow the
  // resumption. JoinState may have set m_resumesAuto for a player who came back.
  stopAutoShoot();
  m.forts->GetLocalFort().resumeAuto();
  m.ui->GetFlameMenu().PauseTime(false);
  m.user->SyncUserCredit();
  m.fishes->InitFishNotification();
  // Undoes the LockAllForts that JoinState and this state call in their StateRelease.
  m.forts->UnlockAllForts();
  m.forts->Reset();
}

void GameplayState::stopAutoShoot() { m.forts->events().EVENT_TOGGLE_AUTO_SHOOT(false); }

void GameplayState::StateUpdate(float deltaTime) {
  m.fishes->Update(deltaTime);
  m.forts->Update(deltaTime);
}

void GameplayState::StateRelease() {
  m.ui->GetFlameMenu().PauseTime(true);
  m.forts->LockAllForts();
}

void GameplayState::Cmd_broadcast_script(const std::vector<MainScriptInfo>& scripts) {
  // The first record describes the level that runs, the second may announce the next one. It is
  // stored before the switch below, because NextLevelState reads the flag when it is initialized.
  if (scripts.size() > 1 && scripts[1].Has("NEXT")) {
    Debug::Log(Debug::LOG_3, "NEXT LEVEL - {0}", scripts[1].m_MainScriptName);
    data().NextSceneID = scripts[1].m_MainScriptSceneID;
    data().NextLevel = scripts[1].m_MainScriptName;
    data().ReceivedNextScriptData = true;
  }
  if (!scripts[0].Has("PASS")) return m.fishes->SetServerTime(scripts[0].Seconds(), false);
  Debug::Log("PASS LEVEL", Debug::LOG_3);
  m_FSM.SetState(ENUM_GAME_STATE::NEXTLEVEL);
}

void GameplayState::Cmd_broadcast_players(const std::vector<PlayerInfo>& players) {
  m.forts->Cmd_SyncPlayers(players);
  m.ui->Cmd_SyncPlayers(players);
}

void GameplayState::Cmd_broadcast_bullets(const std::vector<BulletInfo>& bullets) {
  for (const BulletInfo& shot : bullets) {
    const int32_t player = BulletHelper::Decode(shot.m_BulletCode).player;
    m.forts->Cmd_SyncPlayerShoot(shot);
    // A bet of zero or less leaves the shown bet as it is, and so does the local player's own
    // shot, whose bet is not taken from the server here.
    if (shot.m_Bet > 0 && IsSeat(player) && !data().IsLocal(player))
      m.ui->GetUIPlayer(player).SetBet(shot.m_Bet);  // sooner than the players' update
  }
}

void GameplayState::Cmd_blast(const BlastResultInfo& blast) {
  const BulletParts parts = BulletHelper::Decode(blast.m_BulletCode);
  if (!data().IsLocal(parts.player)) return;
  // A result whose bullet is still listed kills its fish. One whose bullet is gone kills nothing,
  // but if paysUnseen agrees and it names dead fish, its win is credited directly. The bonus state
  // is updated in both cases, since a bonus can depend on the result alone.
  if (m.forts->RemoveSyncBullet(blast.m_BulletCode)) {
    kill_fishes(blast, true);
    if (m.forts->weapons().isOrdinary(parts.cannon)) m.forts->reportShot(blast);
  } else if (paysUnseen(parts.cannon) && !blast.m_DieResultList.empty()) {
    m.forts->events().EVENT_LOCAL_PLAYER_CREDIT_CHANGED(blast.Win());
  }
  m.forts->UpdateBonusState(blast);
}

void GameplayState::Cmd_broadcast_blasts(const std::vector<BlastResultInfo>& blasts) {
  for (const BlastResultInfo& blast : blasts) {
    const auto [player, cannon, bullet, serial] = BulletHelper::Decode(blast.m_BulletCode);
    // Local results are left to Cmd_blast; handling them here too would count them twice.
    if (!IsSeat(player) || data().IsLocal(player)) continue;
    const bool isTold = m.forts->RemoveSyncBullet(blast.m_BulletCode),
               isOrdinary = m.forts->weapons().isOrdinary(bullet);
    // A shot that was never told counts only if the bullet is ordinary, the state allows it
    // through killsUntold, and the seat has a fort. With killsUntold as it stands in this class,
    // such a result is only logged.
    if (isTold || (isOrdinary && killsUntold() && m.forts->GetFort(player).state() != Fort::NONE))
      kill_fishes(blast, false);
    else
      Debug::Log(Debug::WARNING, "GamePlayState - not found the bullet code: {0}", blast.m_BulletCode);
    m.forts->UpdateBonusState(blast);
  }
}

void GameplayState::kill_fishes(const BlastResultInfo& blast, bool isLocal) {
  const BulletParts parts = BulletHelper::Decode(blast.m_BulletCode);
  // Wins of missing fish are summed and paid once after the loop. If two of three ordinary kills
  // are missing, with wins of 30 and 50, payForLostFish gets 80, and the third is left to the fish
  // that was found.
  int32_t lost = 0;  // of fish that have left meanwhile
  for (const DieResult& dead : blast.m_DieResultList) {
    const BlastData kill{.IsLocal = isLocal,
                         .Player = parts.player,
                         .Odds = std::max<int32_t>(0, dead.m_FishNowOdds),
                         .Bet = m.forts->betOf(blast),
                         .BulletType = parts.bullet,
                         .BonusType = blast.m_PlayerState,
                         .Hit = blast.m_Hit,
                         .IsOrdinary = m.forts->weapons().isOrdinary(parts.bullet)};
    FishBase* fish = m.fishes->KillFish(dead.m_FishSID, kill);
    if (!fish) {
      Debug::Log(Debug::ERROR, "Failed to kill fish: {0}", dead.m_FishSID);
      if (kill.IsOrdinary) lost += kill.Win();  // else its banner pays
      continue;
    }
    // The wait is raised only for a fish that is still spawned, since its despawning is what ends
    // it. Without that check the user could be left waiting for a win.
    if (isLocal && fish->isSpawned()) {
      m.user->awaitWin(true);
      fish->onDespawnAction.add({m.user.get(), [user = m.user.get()](FishBase&) { user->awaitWin(false); }});
    }
    m.forts->beginBonus(blast, fish);
  }
  if (lost > 0) payForLostFish(parts.player, lost);
  // One more call without a fish, for the result as a whole, even when nothing died. Bonuses that
  // a fish carries ignore it, see FishBonusController::Begin.
  m.forts->beginBonus(blast, nullptr);
}

// --- between two levels

void NextLevelState::StateInitialize() {
  m.fishes->CallFishesLeave();
  // If the next level has not been announced, the floor stays until Cmd_broadcast_script learns
  // it.
  if (data().ReceivedNextScriptData) m_FSM.start(SwitchScene());
}

Routine NextLevelState::SwitchScene() {
  // Bubbles rise after 1.5 seconds and the floor fades after 3, when they have had time to cover
  // it. The routine runs on the FSM, so LeaveState's stopAll ends it too.
  co_await seconds(1.5);
  m.bubbles->Play(data().isCameraReversed());
  stage().sound->PlaySFX(Sfx::SCENE_SWITCH);
  co_await seconds(1.5);
  m.ground->FadeScene(isDark(data().NextLevel) ? kDarkMap : data().NextSceneID);
}

void NextLevelState::StateUpdate(float deltaTime) {
  m.fishes->Update(deltaTime);
  m.forts->updateBetweenLevels(deltaTime);
}

void NextLevelState::Cmd_broadcast_script(const std::vector<MainScriptInfo>& scripts) {
  constexpr std::pair<const char*, Kind> kBosses[] = {{"MBKL", Kind::FISH_KRAKEN_LOBSTERGENERAL},
                                                      {"MBKT", Kind::FISH_KRAKEN_TIGERSHARK},
                                                      {"MBKJ", Kind::FISH_KRAKEN_LASERJELLYFISH}};
  const MainScriptInfo& level = scripts[0];
  // The pause lasts while the name is exactly PASS; any other name is taken as the level to build.
  if (level.m_MainScriptName == "PASS") return;
  // Comes first because it throws on an unknown script: the clock, the music and the state are
  // then still untouched.
  buildLevel(level.m_MainScriptName);
  m.fishes->SetServerTime(level.Seconds(), false);

  const auto* boss = std::ranges::find_if(kBosses, [&](const auto& known) { return level.Has(known.first); });
  const Kind king = boss == std::end(kBosses) ? Kind::NONE : boss->second;
  if (king != Kind::NONE) stage().notifier->BossNotify(king);
  // Called for every level, so that a level without this boss also lifts the darkness of an
  // earlier one.
  darken(king == Kind::FISH_KRAKEN_LASERJELLYFISH);
  stage().sound->PlayBGM(level.m_MainScriptSceneID);
  // A set flag means that SwitchScene sees to the floor, so it is not faded a second time. Reading
  // it also clears it for the next pause.
  if (!std::exchange(data().ReceivedNextScriptData, false))
    m.ground->FadeScene(isDark(level.m_MainScriptName) ? kDarkMap : level.m_MainScriptSceneID);
  m_FSM.SetState(ENUM_GAME_STATE::GAMEPLAY);
}

// Shots are still recorded during the pause, so their results must still strike them off, or they
// would stay listed into the next level.
void NextLevelState::Cmd_blast(const BlastResultInfo& blast) { m.forts->RemoveSyncBullet(blast.m_BulletCode); }

void NextLevelState::Cmd_broadcast_blasts(const std::vector<BlastResultInfo>& blasts) {
  for (const BlastResultInfo& blast : blasts)
    if (!data().IsLocal(BulletHelper::Decode(blast.m_BulletCode).player)) Cmd_blast(blast);
}

void NextLevelState::Cmd_broadcast_bullets(const std::vector<BulletInfo>& bullets) {
  for (const BulletInfo& shot : bullets) m.forts->Cmd_SyncPlayerShoot(shot);
}

}  // namespace fish
