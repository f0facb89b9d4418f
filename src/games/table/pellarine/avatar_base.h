#pragma once

#include "games/table/common/seats/emojis.h"
#include "games/table/common/seats/portrait.h"
#include "games/table/pellarine/rules/protocol.h"

namespace pellarine {

struct ChipPlaces {  // where the other seats' chips lie on the table, and how they look
  std::vector<Vec3> byArea;
  Ref<Picture> chip;
};

// The frame tells how hard an avatar is to get. The first one has none.
class Portrait : public table::Portrait {
 public:
  std::vector<Ref<Picture>> frames;
  void show(int32_t id);
  FIELDS_ON(table::Portrait, sized(frames, 5))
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
  Ref<table::Emoji> m_Emoji;
  Ref<Image> m_LastWeekCrown, rollFace;
  Ref<Label> m_ID;
  std::vector<Ref<Label>> m_HisTimes;  // first, second, third; each below its medal
  std::vector<Ref<Picture>> LastWeekCrownSprite, faces;
  Ref<Picture> emptySeat, splitDie;

  void SettingSeat(const Pellarine_PlayerInfo&);  // without a name it is empty
  void UpdateChat(int32_t emoji);
  void UpdateOtherPlayerBet(const std::vector<int32_t>& now, const pellarine::ChipPlaces&);
  void UpdateOtherPlayerWin(const std::vector<int32_t>& wins, const pellarine::ChipPlaces&);
  void ShowDiceRollMark();
  void ClearDiceRollMark() { m_DiceRoll->setActive(false), m_mark.stop(); }
  void forgetBets() { m_vecBetAmount.clear(); }
  FIELDS(m_UserType, m_AvatarRoot, m_FlyCoinRoot, portrait, m_FlyCoinObj, m_DiceRoll, m_Emoji, m_LastWeekCrown,
         rollFace, m_ID, sized(m_HisTimes, 3), sized(LastWeekCrownSprite, 3), sized(faces, 6), emptySeat, splitDie)

 protected:
  void onStart() override { SettingSeat({}); }

 private:
  Routine turnMark();
  void fly(Vec3 from, Vec3 to, Ref<Picture>);

  bool isFirstIn = true;
  std::vector<int32_t> m_vecBetAmount;
  std::vector<Ref<Object>> FlyCoinObjList;
  Run m_mark;
};
