#pragma once

#include "engine/draw/picture.h"
#include "engine/draw/widget.h"
#include "engine/engine.h"
#include "entry/catalogue/game_icon_data.h"

// One game in the lobby's list: its picture and marks, whether its bundle is here, and how far its download is. The
// list binds it to a game when it comes into view and lets go of it when it leaves.
class GameIconItem : public Component {
 public:
  void SetData(GameIcon);
  void ClearData();
  void OnClickGameIcon();
  const GameIcon& data() const { return m_CurrentData; }  // none while it is not bound

  FIELDS(m_GameName, m_GameIcon, m_GameIconMask, m_MemoryIconMask, m_MemoryText, m_LinkingJP, m_NewLabel, m_HotLabel,
         m_JpUPLabel, m_ExtraBetLabel, m_Chili, m_Description, m_StateIcon, m_DownLoadIcon, m_UpdateIcon,
         m_ProgressIcon, m_ProgressValueText, m_EventIconImg)
  METHODS(OnClickGameIcon)

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  enum class State { Off, NeedsDownload, NeedsUpdate };
  static State stateOf(const GameIconData&);
  static State stateOfBundle(const std::string& bundle);
  Routine LoadGameIcon(GameIcon);
  Routine loadEventIcon(GameIcon);
  void showPicture(Ref<Picture>);
  void showProgress(bool);

  Ref<Label> m_GameName, m_MemoryText, m_Description, m_ProgressValueText;
  Ref<Image> m_GameIcon, m_GameIconMask, m_MemoryIconMask, m_EventIconImg;
  Ref<Object> m_LinkingJP, m_NewLabel, m_HotLabel, m_JpUPLabel, m_ExtraBetLabel, m_Chili, m_StateIcon, m_DownLoadIcon,
      m_UpdateIcon, m_ProgressIcon;
  Ref<Picture> m_GameIconDefaultSprite;
  GameIcon m_CurrentData;
};

// The sum of the jackpots that games share, on their icons.
class GameIconJPController : public Component {
 public:
  Ref<Label> m_LinkingJPText;
  FIELDS(m_LinkingJPText)

 protected:
  void onUpdate() override;
};
