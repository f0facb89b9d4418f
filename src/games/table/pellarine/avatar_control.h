#pragma once

#include "games/table/pellarine/avatar_menu.h"

// The nine seats: the player's own in its fixed place, the others round the table in the order of their numbers. It
// hands each what the server tells of it, and sends the player's emojis.
class Pellarine_AvatarControl : public Component {
 public:
  Ref<Pellarine_Join> join;
  Ref<GameSoundMgr> SndMgr;
  Ref<pellarine::AvatarMenu> menu;
  Ref<TextAsset> m_LangTxt;
  Ref<Pellarine_AvatarBase> m_MasterAvatar;
  std::vector<Ref<Pellarine_AvatarBase>> m_PlayerAvatar;
  std::vector<Ref<Label>> m_EmojiWindow;
  Ref<table::EmojiMenu> emojis;

  void PlayerIn();
  void UpdatePlayerBet(const pellarine::ChipPlaces&);
  void UpdatePlayerWin(const pellarine::ChipPlaces&);
  void ShowPlayerRoll(int32_t id);
  void ClosePlayerRoll();
  FIELDS(join, SndMgr, menu, m_LangTxt, m_MasterAvatar, sized(m_PlayerAvatar, 8), m_EmojiWindow, emojis)

 protected:
  void onStart() override;

 private:
  Ref<Pellarine_AvatarBase> seatOf(int32_t id) const { return table::entryOf(m_PlayerSeat, id); }
  void PlayerUpdate();
  void UpdatePlayerEmoji(const std::vector<Pellarine_ChatInfo>&);
  void SendEmoji(int emoji);

  std::vector<Ref<Pellarine_AvatarBase>> m_PlayerSeat;  // by number
};
