#pragma once

#include "games/table/chinese_poker/global_resource.h"
#include "games/table/common/seats/emojis.h"
#include "games/table/common/seats/portrait.h"

class PX_NumberAnimation;

namespace chinese_poker {

// The name of a row's hand, on a plate that is as wide as it. Its points come later, and widen it.
class TypePlate : public Component {
 public:
  Ref<Panel> panel;
  Ref<Image> ground;
  Ref<Label> type, odds;
  float margin = 76, oddsMargin = 38;

  void clear();
  Routine show(std::string words);
  Routine showOdds(std::string number);
  FIELDS(panel, ground, type, odds, margin, oddsMargin)

 private:
  void setWidth(float);
};

}  // namespace chinese_poker

// One seat: who sits there, the thirteen cards on the table, the row that is being compared, enlarged, and the marks of
// what it has won.
class ChinesePoker_AvatarBase : public Component {
 public:
  ENUM(USER_TYPE, int32_t, MASTER, GUESS)
  enum Status { Playing, Occupied, Setting, Done, None };
  static constexpr float m_DealTime = 0.02f;

  USER_TYPE m_UserType = GUESS;
  Ref<ChinesePoker_GlobalResource> GlobalResource;
  Ref<Panel> m_AvatarRoot;
  Ref<table::Portrait> portrait;
  Ref<Picture> ownFrame, otherFrame;
  Ref<table::Emoji> m_Emoji;
  Ref<Label> m_ID;
  Ref<PX_NumberAnimation> m_Money;
  std::vector<Ref<Object>> m_Status;  // as the enum has them
  Ref<Panel> m_TablePoker;
  std::vector<Ref<Image>> m_TablePoker_Back, m_TablePoker_Middle, m_TablePoker_Front;
  Ref<Object> NoUseCardPosition;
  Ref<Panel> BigPoker;
  std::vector<Ref<Image>> bigCards;
  float bigCardStep = 66;
  Ref<chinese_poker::TypePlate> CardType, DragonType;
  Ref<Object> m_WinMark;  // where the marks are collected
  std::vector<Ref<Object>> ShowGunMark_Back, ShowGunMark_Mid, ShowGunMark_Front, ShowGunMarkBig;  // one per opponent

  void SettingSeat(const ChinesePoker_PlayerInfo&);
  void CleanupSeat();
  void CleanupSeatTable();
  bool isTaken() const { return !m_ID->text.empty(); }
  void SetPlayerStatus(Status);
  void ClearBigPoker(int count);
  void ClearNoPlayerPoker();
  void showRows(const chinese_poker::Rows&);
  void UpdateChat(int32_t emoji) {
    if (isTaken()) m_Emoji->show(emoji);
  }

  Routine DealTablePoker(float delay);
  Routine OpenPoker(int row);  // with the hands that prepare() was given last
  Routine OpenQuick(std::vector<int32_t> points);
  Routine ShowOdds(int row, int32_t odds);
  void prepare(const chinese_poker::RowHands& hands) { _checkData = hands; }
  const std::vector<Ref<Object>>& marks(int row) const {
    return row == chinese_poker::Back     ? ShowGunMark_Back
           : row == chinese_poker::Middle ? ShowGunMark_Mid
                                          : ShowGunMark_Front;
  }
  FIELDS(m_UserType, GlobalResource, m_AvatarRoot, portrait, ownFrame, otherFrame, m_Emoji, m_ID, m_Money,
         sized(m_Status, 4), m_TablePoker, sized(m_TablePoker_Back, 5), sized(m_TablePoker_Middle, 5),
         sized(m_TablePoker_Front, 3), NoUseCardPosition, BigPoker, sized(bigCards, 5), bigCardStep, CardType,
         DragonType, m_WinMark, sized(ShowGunMark_Back, 3), sized(ShowGunMark_Mid, 3), sized(ShowGunMark_Front, 3),
         sized(ShowGunMarkBig, 3))

 protected:
  void onStart() override;

 private:
  using Images = std::vector<Ref<Image>>;
  const Images& rowOf(int row) const {
    return row == chinese_poker::Back     ? m_TablePoker_Back
           : row == chinese_poker::Middle ? m_TablePoker_Middle
                                          : m_TablePoker_Front;
  }
  Images tableCards() const;  // the front first, as they are dealt
  void ClearTablePoker();
  void ClearWinMark();
  void SortCardAct();
  void showBack(const Ref<Image>&) const;
  bool isMonster(int row) const;
  Routine openDragon();
  Routine turnBigCard(int row, size_t card);
  Routine announce(int row);

  chinese_poker::RowHands _checkData;
  std::vector<Vec3> m_home;  // of the cards on the table
  bool SortAct = false;
};
