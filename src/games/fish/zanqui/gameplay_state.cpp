/*
 * Keeps a level's clock and runs the hero show and the slot items by it. StateUpdate moves _time
 * on only while nothing is frozen, and the two hero methods compare it with fixed times to
 * announce, play and end the show. Item results arrive through Cmd_broadcast_slotItem, which
 * applies used items and updates the local player's slot. A frost begun there is counted down in
 * StateUpdate and lifted there or in StateRelease.
 */
#include "games/fish/zanqui/gameplay_state.h"

#include "games/fish/common/stage/debug.h"
#include "games/fish/zanqui/stage/sounds.h"

namespace BD2PlusZQ {

GameplayState::GameplayState(BD2Plus_FSM& fsm) : OwnState(fsm) {
  // These handlers are added once, at construction, so they can be called while another state
  // runs. Both test isActive for that reason.
  own.network->onSlots.add({this, &GameplayState::broadcastSlots});
  own.network->onItemUse.add({this, &GameplayState::Cmd_broadcast_slotItem});
}

void GameplayState::StateInitialize() {
  _time = 0;  // a frost may have begun already
  _fishFadeout = false;
  _showHero = HeroShowOf(data().CurLevel);
  own.ui->focusedPanel->Init();
  m.ui->ActivePlayerBtns(m.forts->GetLocalFort().ActiveCannon() != CANNON_FLAME);
  fish::GameplayState::StateInitialize();
}

void GameplayState::StateUpdate(float deltaTime) {
  // In a frost the level's clock stands still, and the hero show with it. The thaw needs a value
  // below zero: with 8 seconds left and steps of 0.5, the sixteenth step reaches 0 and the
  // seventeenth thaws.
  if (!_frozen) {
    _time += deltaTime;
    if (_showHero) _showHero->isLate ? showLateHero() : showEarlyHero();
  } else if ((_frozenTime -= deltaTime) < 0) {
    _frozen = false;
    _frozenTime = 0;
    own.fishes->thaw();
  }
  fish::GameplayState::StateUpdate(deltaTime);
}

void GameplayState::StateRelease() {
  // Leaving in the middle of a frost must thaw the fish here, because StateUpdate will no longer
  // count it down.
  if (std::exchange(_frozen, false)) own.fishes->thaw();
  _frozenTime = 0;
  m.ui->ActivePlayerBtns(false);
  fish::GameplayState::StateRelease();
}

void GameplayState::Cmd_broadcast_script(const std::vector<MainScriptInfo>& scripts) {
  // Taking the script's own time puts a player who joins late at the right point of the hero show.
  // The list must not be empty.
  if (!scripts[0].Has("PASS")) _time = scripts[0].Seconds();
  fish::GameplayState::Cmd_broadcast_script({scripts[0]});
}

// --- heroes

void GameplayState::showEarlyHero() {
  HeroFeature& hero = *own.hero;
  // The second from 2 to 3 spans many frames; clearing ShowHeroIcon with the test lets the icon
  // appear just once.
  if (int(_time) == 2 && std::exchange(own.data->ShowHeroIcon, false)) hero.ShowIcon(*_showHero);
  if (_time >= 60) return endHero();
  // The full summoning can begin after 6 and up to 25 seconds. A player whose clock is set to 30
  // gets the idle pose instead, and past 50 nothing new begins.
  if (hero.isPlaying || _time <= 6 || _time > 50) return;
  _time <= 25 ? hero.Play(*_showHero) : hero.PlayIdle(*_showHero);
}

void GameplayState::showLateHero() {
  HeroFeature& hero = *own.hero;
  // The exchange must stay last: it runs only inside the time window. Placed first, it would set
  // the flag on an early frame and the fish would never fade.
  if (_time >= 110 && _time < 120 && !std::exchange(_fishFadeout, true)) {
    hero.ShowIcon(*_showHero);
    own.fishes->FadeFishes();
  }
  if (_time >= 180) return endHero();
  if (hero.isPlaying || _time < 114 || _time >= 160) return;
  _time < 140 ? hero.Play(*_showHero) : hero.PlayIdle(*_showHero);
}

void GameplayState::endHero() {
  // Without a show StateUpdate calls neither hero method again, so Stop runs once. Callers return
  // at once, as they may no longer dereference _showHero.
  _showHero.reset();
  own.hero->Stop();
}

// --- items

void GameplayState::broadcastSlots(const std::vector<SlotData>& slots) {
  if (isActive()) own.ui->syncSlots(slots);
}

void GameplayState::Cmd_broadcast_slotItem(int32_t result, const SlotData& slot) {
  if (!isActive()) return;
  // The order of the results matters: -3 to -1 are refusals, 0 is an item won and 1 an item used.
  if (result >= SlotData::USED) takeEffect(slot);
  if (!data().IsLocal(slot.m_PlayerID)) return;
  UIPlayerSlot& playerSlot = *own.ui->playerSlot;
  if (result < SlotData::WON)
    playerSlot.ShowError(result);
  else if (result == SlotData::WON)
    playerSlot.Roll(slot.m_Item);
  else
    playerSlot.ItemUsed(slot.m_Item);
}

void GameplayState::takeEffect(const SlotData& slot) {
  const bool isLocal = data().IsLocal(slot.m_PlayerID);
  BD2Plus_SoundManager& sound = *stage().sound;
  switch (slot.m_Item) {
    case ITEM_ZANQUI:
      own.ui->playerSlot->PlayZanquiMusic();
      return stage().notifier->BossNotify(FISH_KRAKEN_ZANQUI, false);
    case ITEM_SUMMON:
      sound.PlaySFX(OwnSfx::SLOT_SUMMON, OffsetOf(isLocal));
      return (IsLeftSeat(slot.m_PlayerID) ? own.portalLeft : own.portalRight)->Open();
    case ITEM_FROZEN:
      sound.PlaySFX(OwnSfx::SLOT_FROZEN, OffsetOf(isLocal));
      _frozen = true;
      // Frosts add up: a second item used with 3 seconds left makes it 11.
      _frozenTime += FROZEN_ONCE_DURATION;
      stage().camera->FrozenScreen();
      return own.fishes->Freeze();
    case ITEM_LASER:
      if (!isLocal) return;
      m.forts->events().EVENT_TOGGLE_AUTO_SHOOT(false);
      sound.PlaySFX(OwnSfx::SLOT_LASER);
      return own.laser->CreateLaser();
  }
}

}  // namespace BD2PlusZQ
