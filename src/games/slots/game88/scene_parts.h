#pragma once

#include "app/text/localization_system.h"
#include "games/slots/common/boards/board_free_game.h"
#include "platform_slots/pages/extra_bet.h"

// Ulvagen: five reels, a white bear that makes up to three of them wild, and a free game that may end with a bonus.
namespace QEB_GAME_EX {

class G88_WheelEx : public CVUI_WheelEx {};
class G88_ExtraBetCtrl : public CustomExtraBetCtrlBase {};

// Takes the last win off the screen when the bet changes.
class G88_DataManager : public Component {
 protected:
  void onCreate() override;

 private:
  Subscriptions m_heard;
};

// Only the look that is wanted is active.
class G88_SceneCtrl : public LookSwitch {
 public:
  void FGTransBG(bool toFreeGame, const ReelGrid& mainGameReels) override;

  std::vector<Ref<Object>> m_MGgo, m_FGgo;
  FIELDS_ON(LookSwitch, m_MGgo, m_FGgo)
};

// Chooses the rules for the player's language, with or without the extra bet.
class G88_InfoExtra : public Component {
 public:
  struct LanguageCntrInfo {
    LocalizationSystem::Language language = LocalizationSystem::English;
    Ref<Object> goCntr, goExtraBetCntr;
    FIELDS(language, goCntr, goExtraBetCntr)
  };
  void SetLanguage();

  std::vector<LanguageCntrInfo> m_arrLangCntrInfo;  // the first serves a language that has none
  Ref<Object> m_Page;
  float m_Height = 2600, m_HeightWithExtraBet = 3200;
  FIELDS(m_arrLangCntrInfo, m_Page, m_Height, m_HeightWithExtraBet)

 protected:
  void onCreate() override;

 private:
  Subscriptions m_heard;
};

// A row of bulbs that light up when the game is shown.
class G88_LineLightBulb : public Component {
 public:
  std::vector<Ref<Image>> m_lsLineLightBulb;
  Color m_LightOnColor, m_LightOffColor{1, 1, 1, 0};
  FIELDS(m_lsLineLightBulb, m_LightOnColor, m_LightOffColor)

 protected:
  void onCreate() override { light(m_LightOffColor); }
  void onStart() override { light(m_LightOnColor); }

 private:
  void light(Color);
};

}  // namespace QEB_GAME_EX
