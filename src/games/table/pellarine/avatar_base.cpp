#include "games/table/pellarine/avatar_base.h"

#include "games/table/pellarine/rules/avatars.h"

REGISTER_COMPONENT(pellarine::Portrait)
REGISTER_COMPONENT(Pellarine_AvatarBase)

void pellarine::Portrait::show(int32_t id) {
  table::Portrait::show(id);
  m_SpecialAvatarFrame->picture = frames[avatars()[known(id)].frame];
  m_SpecialAvatarFrame->object().setActive(known(id) > 0);
}

void Pellarine_AvatarBase::SettingSeat(const Pellarine_PlayerInfo& player) {
  const bool isTaken = !player.m_strPlayerName.empty();
  m_AvatarRoot->alpha = isTaken || m_UserType == MASTER ? 1 : 0.5f;
  if (m_UserType == GUESS || isFirstIn) portrait->show(isTaken ? player.m_iAvatarID : 0);
  if (m_UserType == GUESS && !isTaken) portrait->m_SpecialAvatarIcon->picture = emptySeat;
  isFirstIn &= !isTaken;
  m_ID->text = m_UserType == GUESS ? player.m_strPlayerName : "";
  m_Emoji->object().setActive(isTaken);

  const size_t crown = size_t(player.m_iRankThisWeek - 1);
  m_LastWeekCrown->object().setActive(isTaken && crown < LastWeekCrownSprite.size());
  if (crown < LastWeekCrownSprite.size()) m_LastWeekCrown->picture = LastWeekCrownSprite[crown];
  for (int place = 0; const auto& count : m_HisTimes) {
    const int32_t times = isTaken ? table::entryOf(player.m_vecHisRanking, place++) : 0;
    count->text = text::number(times);
    count->object().parent()->setActive(times > 0);
  }
}

void Pellarine_AvatarBase::UpdateChat(int32_t emoji) {
  constexpr int32_t kDie = 16;
  m_Emoji->show(emoji, emoji == kDie ? splitDie : Ref<Picture>());
}

// --- chips

void Pellarine_AvatarBase::UpdateOtherPlayerBet(const std::vector<int32_t>& now, const pellarine::ChipPlaces& places) {
  for (int area = 0; const Vec3 place : places.byArea) {
    if (table::entryOf(now, area) > table::entryOf(m_vecBetAmount, area)) fly(object().worldPos(), place, places.chip);
    ++area;
  }
  m_vecBetAmount = now;
}

void Pellarine_AvatarBase::UpdateOtherPlayerWin(const std::vector<int32_t>& wins, const pellarine::ChipPlaces& places) {
  for (int area = 0; const Vec3 place : places.byArea)
    if (table::entryOf(wins, area++) > 0) fly(place, object().worldPos(), places.chip);
}

void Pellarine_AvatarBase::fly(Vec3 from, Vec3 to, Ref<Picture> picture) {
  if (m_UserType == MASTER) return;
  const auto idle = std::ranges::find_if(FlyCoinObjList, [](const auto& coin) { return !coin->activeSelf(); });
  const Ref<Object> coin =
      idle != FlyCoinObjList.end() ? *idle : FlyCoinObjList.emplace_back(m_FlyCoinObj->clone(m_FlyCoinRoot->object()));
  if (picture) coin->get<Image>()->picture = picture;
  coin->setActive(true);
  coin->setWorldPos(from);
  tween::moveWorld(coin, to, 0.5f).onDone([coin] { coin->setActive(false); });
}

// --- the chooser

void Pellarine_AvatarBase::ShowDiceRollMark() {
  ClearDiceRollMark();
  if (m_UserType == GUESS && m_AvatarRoot->alpha == 1) m_mark = start(turnMark());
}

Routine Pellarine_AvatarBase::turnMark() {
  m_DiceRoll->setActive(true);
  for (size_t turns = 0;; ++turns) {
    co_await seconds(1);
    rollFace->picture = faces[turns % faces.size()];
    rollFace->color.a = 0;
    tween::fade(rollFace, 1, 0.45f).loops(2, true);
  }
}
