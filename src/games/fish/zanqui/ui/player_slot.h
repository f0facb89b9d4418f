#pragma once

#include "games/fish/common/forts/fort_system.h"
#include "games/fish/zanqui/stage/game_data.h"
#include "games/fish/zanqui/stage/network.h"

namespace BD2PlusZQ {

// The player's item slot: a bar that play fills, then a reel that stops on the item that was won and waits to be
// pressed. The server says all of that; the states hand it on.
class UIPlayerSlot : public Component {
 public:
  void Init(int32_t seat);
  void SetProgress(int32_t progress);  // only while it has no item
  void Roll(int16_t item);
  void UseItem();
  void ShowError(int32_t result);
  void ItemUsed(int16_t item);
  void PlayZanquiMusic();
  void SetSlotInteractable(bool isOn) { btnSlot->interactable = isOn; }
  void Cleanup();

  FIELDS(imgProgress, goProgressBar, goSlot, goSlotBar, btnSlot, imgSymbol, imgOutline, animRoll, m_Glows, tipsAnimator,
         tipsImage, tips, slotErrorTips, m_Clips, m_Sound, m_Network, m_FortSystem, m_GameData)
  METHODS(UseItem)

 private:
  void idle();
  void glow(float intensity);
  Routine spin();
  Routine recoverLater();
  Routine zanquiMusic();
  Object& error() const { return *slotErrorTips->object().parent(); }

  Ref<Image> imgProgress, imgSymbol, imgOutline, tipsImage;
  Ref<Object> goProgressBar, goSlot, goSlotBar, animRoll;
  Ref<Button> btnSlot;
  std::vector<Ref<Image>> m_Glows;  // over the bar and the slot
  Ref<Animator> tipsAnimator;
  std::vector<Ref<Picture>> tips;  // by item
  Ref<Label> slotErrorTips;
  Ref<BD2Plus_AnimationDatabase> m_Clips;
  Ref<BD2Plus_SoundManager> m_Sound;
  Ref<BD2Plus_Network> m_Network;
  Ref<fish::BD2Plus_FortSystem> m_FortSystem;
  Ref<BD2Plus_GameData> m_GameData;

  Run m_spin, m_music;
  Tween m_flash;
  int16_t _itemID = ITEM_NONE;
  int m_thirdsShown = 0;  // of the bar, each with a flash
};

// Another player's, small beside their bet.
class UISeatSlot : public Component {
 public:
  void SetSlotItem(int32_t progress, int16_t item);

  FIELDS(m_imgSlotBar, m_imgSlotItem, m_Clips)

 private:
  Ref<Image> m_imgSlotBar, m_imgSlotItem;
  Ref<BD2Plus_AnimationDatabase> m_Clips;
};

}  // namespace BD2PlusZQ
