#pragma once

#include "engine/engine.h"
#include "games/table/pellarine/rules/protocol.h"

namespace pellarine {

struct ChipPlaces {  // where the other seats' chips lie on the table, and how they look
  std::vector<Vec3> byArea;
  Ref<Picture> chip;
};

// An avatar in its frame. The first one has none.
class Portrait : public Component {
 public:
  std::vector<Ref<Picture>> AvatarId, frames;
  Ref<Image> m_SpecialAvatarIcon, m_SpecialAvatarFrame;
  void show(int32_t id);  // an unknown one as the first
  FIELDS(sized(AvatarId, 44), sized(frames, 5), m_SpecialAvatarIcon, m_SpecialAvatarFrame)
};

}  // namespace pellarine

// One seat: who sits there, with crown and placings, the emojis that are sent from it, the chips that fly from and to
// it, and the mark of who sets the dice.
class Pellarine_AvatarBase : public Component {
 public:
  ENUM(USER_TYPE, int32_t, MASTER, GUESS)
  USER_TYPE m_UserType = GUESS;
  Ref<Panel> m_AvatarRoot, m_FlyCoinRoot;
  Ref<pellarine::Portrait> portrait;
  Ref<Object> m_FlyCoinObj, m_DiceRoll;
  Ref<Image> m_Emoji, m_LastWeekCrown, rollFace;
  Ref<Label> m_ID;
  std::vector<Ref<Label>> m_HisTimes;  // first, second, third; each below its medal
  std::vector<Ref<Picture>> EmojiSprite, LastWeekCrownSprite, faces;
  Ref<Picture> emptySeat, splitDie;

  void SettingSeat(const Pellarine_PlayerInfo&);  // without a name it is empty
  void UpdateChat(int32_t emoji);
  void UpdateOtherPlayerBet(const std::vector<int32_t>& now, const pellarine::ChipPlaces&);
  void UpdateOtherPlayerWin(const std::vector<int32_t>& wins, const pellarine::ChipPlaces&);
  void ShowDiceRollMark();
  void ClearDiceRollMark() { m_DiceRoll->setActive(false), m_mark.stop(); }
  void forgetBets() { m_vecBetAmount.clear(); }
  FIELDS(m_UserType, m_AvatarRoot, m_FlyCoinRoot, portrait, m_FlyCoinObj, m_DiceRoll, m_Emoji, m_LastWeekCrown,
         rollFace, m_ID, sized(m_HisTimes, 3), sized(EmojiSprite, 18), sized(LastWeekCrownSprite, 3), sized(faces, 6),
         emptySeat, splitDie)

 protected:
  void onStart() override { SettingSeat({}); }

 private:
  Routine playEmoji(int32_t emoji);
  Routine turnMark();
  void fly(Vec3 from, Vec3 to, Ref<Picture>);

  bool isFirstIn = true;
  std::vector<int32_t> m_vecBetAmount;
  std::vector<Ref<Object>> FlyCoinObjList;
  Run m_emoji, m_mark;
};
