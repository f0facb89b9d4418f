#pragma once

// The keys of the sounds that all screens share. The sound manager has them from the start:
//
//   SoundManager::Instance().playSoundFromDic(PX_ResourceLoad::SOUND_SYSTEM_DEF_BTN_CLICKED);
struct PX_ResourceLoad {
  static constexpr const char *SOUND_SYSTEM_DEF_BTN_CLICKED = "SystemDefBtnClicked",
                              *CATEGORY_DEF_BTN_CLICKED = "CategoryBtnCliked", *CATEGORY_CLASSIC = "Classic",
                              *CATEGORY_HIGH = "High", *CATEGORY_SUPER = "Super";
};
