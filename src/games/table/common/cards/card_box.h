#pragma once

#include "engine/engine.h"

namespace table {

// The shoe, which empties as cards are dealt, the pile of used cards, and the number of those that are left.
class CardBox : public Component {
 public:
  static constexpr int kFullShoe = 416;

  std::vector<Ref<Object>> CardInCardBox;  // the first are the last to go
  Ref<Object> CardHolder;
  Vec3 v3CardHolderOffset{-5.9f, -1.06f, 0};  // for each of them that has gone
  Ref<Object> m_FoldCardGobj;                 // the pile is made of its clones, beside it
  float m_fFoldCardOffset = 1.5f;
  int m_iFoldCardMax = 50;
  int firstCards = 16, firstShare = 2;  // of the first so many used cards one in so many shows, later one in eight
  Ref<Label> m_CardLeftText;

  void SetCardLeftNum(int iLeftNum, int resetNum);  // red from the number on at which the shoe is changed
  void CardBoxUpdate(int iRemainCardNum);           // it only shrinks
  void FoldCardUpdate(int iRemainCardNum);          // it only grows
  void ResetCardBox();
  void ResetFoldCardBox();

  FIELDS(CardInCardBox, CardHolder, v3CardHolderOffset, m_FoldCardGobj, m_fFoldCardOffset, m_iFoldCardMax, firstCards,
         firstShare, m_CardLeftText)

 protected:
  void onCreate() override;

 private:
  std::vector<Ref<Object>> m_FoldCardGobjList;
  int m_iCardInCardBoxShowNum = 0, m_iFoldCardShowNum = 0;
  Vec3 v3CardHolderOri;
};

}  // namespace table
