#include "games/table/pellarine/avatar_control.h"

REGISTER_COMPONENT(Pellarine_AvatarControl)

void Pellarine_AvatarControl::onStart() {
  for (int i = 0; const auto& label : m_EmojiWindow)
    label->text = table::wordOf(*m_LangTxt, "EmojiWindow", text::number(i++));
  emojis->sent.add({this, &Pellarine_AvatarControl::SendEmoji});
  join->dgSeats.add({this, &Pellarine_AvatarControl::PlayerUpdate});
  join->dgChat.add({this, &Pellarine_AvatarControl::UpdatePlayerEmoji});
  join->dgBetting.add({this, [this] {
    for (const auto& seat : m_PlayerAvatar) seat->forgetBets();
  }});
}

void Pellarine_AvatarControl::PlayerIn() {
  const int32_t own = std::clamp(join->data.m_iSeatID, 0, int32_t(m_PlayerAvatar.size()));
  m_PlayerSeat = m_PlayerAvatar;
  m_PlayerSeat.insert(m_PlayerSeat.begin() + own, m_MasterAvatar);
  menu->mark(table::entryOf(join->data.m_PlayerInfo, own).m_iAvatarID);
  PlayerUpdate();
}

void Pellarine_AvatarControl::PlayerUpdate() {
  for (int id = 0; const auto& seat : m_PlayerSeat) seat->SettingSeat(table::entryOf(join->data.m_PlayerInfo, id++));
}

void Pellarine_AvatarControl::UpdatePlayerBet(const pellarine::ChipPlaces& places) {
  for (const auto& bets : join->data.m_PlayerBetInfo)
    if (const auto seat = seatOf(bets.m_iSeatID)) seat->UpdateOtherPlayerBet(bets.m_vecBetAmount, places);
}

void Pellarine_AvatarControl::UpdatePlayerWin(const pellarine::ChipPlaces& places) {
  for (const auto& wins : join->data.m_PlayerWinInfo)
    if (const auto seat = seatOf(wins.m_iSeatID)) seat->UpdateOtherPlayerWin(wins.m_vecWinAmount, places);
}

void Pellarine_AvatarControl::ShowPlayerRoll(int32_t id) {
  if (const auto seat = seatOf(id)) seat->ShowDiceRollMark();
}

void Pellarine_AvatarControl::ClosePlayerRoll() {
  for (const auto& seat : m_PlayerSeat) seat->ClearDiceRollMark();
}

// The player's own were shown when they were sent.
void Pellarine_AvatarControl::UpdatePlayerEmoji(const std::vector<Pellarine_ChatInfo>& said) {
  for (const Pellarine_ChatInfo& entry : said)
    if (const auto seat = seatOf(entry.m_PlayerInfo.m_iSeatID); seat && seat != m_MasterAvatar)
      seat->UpdateChat(entry.m_iChatData);
}

void Pellarine_AvatarControl::SendEmoji(int emoji) {
  m_MasterAvatar->UpdateChat(emoji);
  join->Send_Chat(0, emoji);
  SndMgr->Play("_emojiClick");
}
