#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/table/common/panels/words.h"
#include "games/table/pellarine/avatar_base.h"
#include "games/table/pellarine/join.h"

namespace pellarine {

// Which avatars were unlocked when the menu was closed last, as it is kept on the device.
struct AvatarRecord {
  std::vector<int8_t> status{1};
  FIELDS(status)
};

// The player's choice among the avatars: locks, marks on those that are new, and what a locked one still takes. The
// choice goes to the server when the menu closes.
class AvatarMenu : public Component {
 public:
  Ref<Pellarine_Join> join;
  Ref<GameSoundMgr> SndMgr;
  Ref<TextAsset> m_LangTxt;
  Ref<Portrait> own, AvatarDescription_Avatar;
  std::vector<Ref<Portrait>> m_AvatarMenu;  // each with the children "Lock", "New" and "Chosen"
  std::vector<Ref<Label>> m_AvatarWindow;
  Ref<Object> window, m_NewAlert, AvatarDescription_Line;
  Ref<Panel> AvatarDescriptionMsg;
  Ref<Label> AvatarDescription_AvatarName, AvatarDescription_Description;

  void mark(int32_t id);  // as the chosen one
  void UpdateMasterAvatarMenu();
  void open();
  void OnCloseMainMenu();
  void ChooseAvatar(int id);
  void ShowAvatarMessage(int id);
  void CloseAvatarMessage() { fadeMessage(0); }
  FIELDS(join, SndMgr, m_LangTxt, own, AvatarDescription_Avatar, sized(m_AvatarMenu, 44), m_AvatarWindow, window,
         m_NewAlert, AvatarDescription_Line, AvatarDescriptionMsg, AvatarDescription_AvatarName,
         AvatarDescription_Description)
  METHODS(open, OnCloseMainMenu, ChooseAvatar, ShowAvatarMessage, CloseAvatarMessage)

 protected:
  void onCreate() override;

 private:
  bool isUnlocked(int id) const { return table::entryOf(join->data.m_AchievementInfo.m_vecAvailableAvatar, id) == 1; }
  void fadeMessage(float to);
  int32_t m_TmpAvatarId = -1;  // below 0: nothing is sent
};

}  // namespace pellarine
