/*
 * Draws the item slots: the player's own, with its reel, errors and music, and the small ones of
 * the others. Progress fills the bar until Roll starts the spin routine, which ends by waiting
 * with the item on show. A press sends the item to the server; ItemUsed then empties the bar and
 * goes idle, while ShowError gives the button back after a pause.
 */
#include "games/fish/zanqui/ui/player_slot.h"

#include "app/text/localization_system.h"
#include "games/fish/common/stage/debug.h"
#include "games/fish/zanqui/stage/sounds.h"

REGISTER_COMPONENT(BD2PlusZQ::UIPlayerSlot)
REGISTER_COMPONENT(BD2PlusZQ::UISeatSlot)

namespace BD2PlusZQ {

namespace {

constexpr float kBright = 0.8f;

Ref<Picture> symbolOf(const BD2Plus_AnimationDatabase& clips, int16_t item) {
  return clips.Sprite("slotItem", "item_" + std::to_string(item));
}

}  // namespace

void UIPlayerSlot::Init(int32_t seat) {
  constexpr Vec2 kOnTheRight{142, 12};
  object().setAnchored({seat % 2 ? kOnTheRight.x : -kOnTheRight.x, kOnTheRight.y});
  goProgressBar->setAngles({0, 0, seat % 2 ? 180.f : 0});
  error().setActive(false);
  idle();
}

void UIPlayerSlot::Cleanup() {
  stopAll();
  goSlot->setActive(false);
}

// Returns to the bare bar from any point of a spin. The routine and the tween on goSlot are ended
// separately, and the bar's fill is left to the caller.
void UIPlayerSlot::idle() {
  m_spin.stop();
  tween::killOn(goSlot);
  _itemID = ITEM_NONE;
  m_thirdsShown = 0;
  goProgressBar->setActive(true);
  goSlot->setActive(false);
  glow(0);
}

void UIPlayerSlot::glow(float intensity) {
  for (const Ref<Image>& light : m_Glows) light->color.a = intensity;
}

void UIPlayerSlot::SetProgress(int32_t progress) {
  // The spin routine has no end of its own, so this also holds back progress while a won item
  // waits to be used.
  if (m_spin.running()) return;
  const float x = imgProgress->fill = float(progress) / MAX_SLOT_PROGRESS_BAR;
  // A bar at 0.5 gives 1 and at 0.7 gives 2. Going from 0.2 straight to 0.7 flashes once, and a
  // later fall does not lower m_thirdsShown.
  const int thirds = x > 0.666f ? 2 : x > 0.333f;
  if (thirds <= m_thirdsShown) return;
  m_thirdsShown = thirds;
  m_Sound->PlaySFX(OwnSfx::SLOT_BAR_PROGRESS);
  m_flash.kill();
  m_flash = tween::value(this, 0, kBright, 0.15f, {this, &UIPlayerSlot::glow}).loops(4, true);
}

void UIPlayerSlot::Roll(int16_t item) {
  const Ref<Picture> symbol = symbolOf(*m_Clips, item);
  // Checked before idle, so an unknown item leaves the slot as it was.
  if (!symbol) return Debug::Log(Debug::ERROR, "Player slot - unknown item: {0}", item);
  idle();
  // The flash and the spin both write the glow, so the flash has to go first.
  m_flash.kill();
  _itemID = item;
  imgSymbol->picture = symbol;
  imgSymbol->nativeSize();
  m_spin = start(spin());
}

Routine UIPlayerSlot::spin() {
  imgProgress->fill = 1;
  m_Sound->PlaySFX(OwnSfx::SLOT_BAR_FLASH);
  for (float time = 0; time < 1; time += Clock::dt()) {
    glow(std::sin(30 * time) > 0 ? kBright : 0);
    co_await frame();
  }

  glow(kBright);
  btnSlot->interactable = false;
  for (const Ref<Object>& part : {goProgressBar, goSlotBar, animRoll}) part->setActive(false);
  for (const Ref<Image>& part : {imgSymbol, imgOutline}) part->object().setActive(false);
  goSlot->setActive(true);
  goSlot->setScale(Uniform(0.25f));
  co_await tween::scale(goSlot, Uniform(0.75f), 0.2f);

  glow(0);
  goSlotBar->setActive(true);
  animRoll->setActive(true);
  co_await seconds(2.5);

  m_Sound->PlaySFX(OwnSfx::SLOT_WHEEL_STOP);
  imgSymbol->object().setActive(true);
  animRoll->setActive(false);
  glow(kBright);
  co_await tween::scale(goSlot, Uniform(0.8f), 0.1f).loops(2, true);

  glow(0);
  imgOutline->object().setActive(true);
  goSlotBar->setActive(false);
  btnSlot->interactable = true;
  // Runs until it is stopped from outside, as idle does. Alpha swings between 0 and 1, and the
  // size with it between 1 and 1.1.
  for (;;) {
    imgOutline->color.a = 0.5f + 0.5f * float(std::sin(20 * Clock::now()));
    imgOutline->object().setScale(Uniform(1 + 0.1f * imgOutline->color.a));
    co_await frame();
  }
}

void UIPlayerSlot::UseItem() {
  const fish::Fort& fort = m_FortSystem->GetLocalFort();
  // Refused before the button goes dead, so the laser can be tried again once the fort is free.
  if (_itemID == ITEM_LASER && (fort.LockStatus() != 0 || fort.ActiveCannon() > CANNON_TARGETED)) return;
  m_Sound->PlaySFX(OwnSfx::SLOT_ITEM_CLICK);
  btnSlot->interactable = false;
  m_Network->Send_use_slot_item_req(_itemID);
}

void UIPlayerSlot::ShowError(int32_t result) {
  constexpr const char* ERROR_TIPS[] = {"id_fish_item_error", "id_fish_item_taken", "id_fish_item_blocked"};
  // An error of -1 takes the first text and codes count down from there; those below
  // CANNOT_BE_USED share the last.
  slotErrorTips->text =
      LocalizationSystem::GetLocalizedValue(ERROR_TIPS[result >= SlotData::CANNOT_BE_USED ? -result - 1 : 2]);
  error().setActive(true);
  Debug::Log(Debug::ERROR, "Player slot - error code: {0}", result);
  start(recoverLater());
}

Routine UIPlayerSlot::recoverLater() {
  co_await seconds(3);
  btnSlot->interactable = true;
  error().setActive(false);
}

void UIPlayerSlot::ItemUsed(int16_t item) {
  // Items count from 1, so item 3 shows tips[2]. Item 0 turns into a huge index and is skipped.
  if (size_t(item - 1) < tips.size()) {
    tipsImage->picture = tips[size_t(item - 1)];
    tipsImage->nativeSize();
    tipsAnimator->trigger("in");
  }
  imgProgress->fill = 0;
  idle();
}

void UIPlayerSlot::PlayZanquiMusic() {
  // Otherwise an earlier run would bring the normal music back in the middle of the new twenty
  // seconds.
  m_music.stop();
  m_music = start(zanquiMusic());
}

Routine UIPlayerSlot::zanquiMusic() {
  m_Sound->PlayBGM(BGM_ZANQUI);
  co_await seconds(2);
  m_Sound->PlaySFX(OwnSfx::SLOT_ZANQUI_VOICE);
  co_await seconds(18);
  m_Sound->PlayBGM(m_GameData->BgmID);
}

void UISeatSlot::SetSlotItem(int32_t progress, int16_t item) {
  m_imgSlotBar->fill = float(progress) / MAX_SLOT_PROGRESS_BAR;
  m_imgSlotBar->object().parent()->setActive(item < 1);
  m_imgSlotItem->object().parent()->setActive(item >= 1);
  if (const Ref<Picture> symbol = symbolOf(*m_Clips, item)) m_imgSlotItem->picture = symbol;
}

}  // namespace BD2PlusZQ
