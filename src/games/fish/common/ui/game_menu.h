#pragma once

#include "games/fish/common/net/network.h"
#include "games/fish/common/stage/sound_manager.h"
#include "games/fish/common/stage/sprite_animation.h"

namespace fish {

// The strip at the side of the screen: home, odds, sound, history and the sign of the line; and the button of automatic
// fire, whose setting it owns.
class UIGameMenu : public Component {
 public:
  void Init();  // at a table
  void Cleanup();
  void SetNetowrkIcon(ENUM_NETWORK_STATUS);
  void ToggleHomeBtn(bool isOn) { btnHome->interactable = isOn; }
  void ToggleAutoButton(bool isOn);

  void OnAutoBtnClick() { ToggleAutoButton(!isAutoOn); }
  void OnToggleBtnClick();
  void OnHomeBtnClick();
  void OnInfoBtnClick();
  void OnSettingBtnClick();
  void OnHistoryBtnClick();

  FIELDS(btnAuto, btnHome, btnSetting, btnHistory, autoLine, imgNetworkIcon, mainMenu, infoCntr, infoScroll, infoMain,
         gameVersion, GAME_VERSION, toggleMoveDistance, toggleMenuDuration, autoTurn, m_SoundStopsAuto, m_AutoIsApart,
         m_HistoryNeedsAccount, m_Network, m_Events, m_GameData, m_Sound, m_Clips)
  METHODS(OnAutoBtnClick, OnToggleBtnClick, OnHomeBtnClick, OnInfoBtnClick, OnSettingBtnClick, OnHistoryBtnClick)

 protected:
  void onCreate() override;
  void onUpdate() override;

  Ref<BD2Plus_EventSystem> m_Events;
  Ref<BD2Plus_SoundManager> m_Sound;
  Ref<BD2Plus_AnimationDatabase> m_Clips;
  Ref<Button> btnAuto;
  bool isAutoOn = false;

 private:
  enum Icon { Home, LeaveTable, SoundOn, Muted };  // in the clip of the buttons
  void showIcon(const Button&, Icon);
  void onBackKey(bool& hasClosed);
  void beginPage();

  Ref<Button> btnHome, btnSetting, btnHistory;
  Ref<Object> autoLine, mainMenu, infoCntr, infoScroll;
  Ref<ScrollView> infoMain;
  Ref<Image> imgNetworkIcon;
  Ref<Label> gameVersion;
  std::string GAME_VERSION;
  float toggleMoveDistance = 100, toggleMenuDuration = 0.7f, autoTurn = -60;  // the last one: degrees a second
  bool m_SoundStopsAuto = true, m_HistoryNeedsAccount = true;
  bool m_AutoIsApart = false;  // automatic fire goes on behind a page, and sounds only when it changes
  Ref<BD2Plus_Network> m_Network;
  Ref<BD2Plus_GameData> m_GameData;

  Vec2 menuStartPos;
  Tween m_slide;
  bool isMenuShow = false;
};

// The switch for fewer effects. Its picture shows what is chosen.
class QualitySwitch : public Component {
 public:
  void setFullEffects(bool isOn);
  void OnClick() { setFullEffects(m_GameData->isLowQuality()); }

  FIELDS(m_Icon, m_GameData, m_Clips)
  METHODS(OnClick)

 protected:
  void onStart() override { setFullEffects(!m_GameData->isLowQuality()); }

 private:
  Ref<Image> m_Icon;
  Ref<BD2Plus_GameData> m_GameData;
  Ref<BD2Plus_AnimationDatabase> m_Clips;
};

// The cells of the odds page, one for each fish kind in the order of the room's tables.
class UIInfoOdds : public Component {
 public:
  void SetInfoOdds(const ThemeSetting&);
  static std::string textOf(const OddsRange&);  // "" for a kind that the room lacks
  FIELDS(m_vecTxtOdds, m_Narrowed)

 private:
  std::vector<Ref<Label>> m_vecTxtOdds;  // none: the kind is not on the page. A wide cell stands several times
  Vec2 m_Narrowed{0.6f, 0.5f};           // more than three characters, and six or more, to a cell's width
};

}  // namespace fish
