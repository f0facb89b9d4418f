#include "games/table/common/cards/card_box.h"

#include <algorithm>

REGISTER_COMPONENT(table::CardBox)

namespace table {

void CardBox::onCreate() {
  v3CardHolderOri = CardHolder->pos();
  ResetCardBox();
}

void CardBox::SetCardLeftNum(int iLeftNum, int resetNum) {
  m_CardLeftText->color = iLeftNum <= resetNum ? Color{1, 0, 0, 1} : Color{};
  m_CardLeftText->text = text::number(iLeftNum);
}

void CardBox::CardBoxUpdate(int iRemainCardNum) {
  const int stacks = int(CardInCardBox.size()), target = stacks ? std::max(iRemainCardNum / stacks, 0) : 0;
  for (; m_iCardInCardBoxShowNum > target; --m_iCardInCardBoxShowNum) {
    CardInCardBox[size_t(m_iCardInCardBoxShowNum - 1)]->setActive(false);
    CardHolder->setPos(v3CardHolderOri + v3CardHolderOffset * float(stacks - m_iCardInCardBoxShowNum));
  }
}

void CardBox::FoldCardUpdate(int iRemainCardNum) {
  const int used = kFullShoe - std::clamp(iRemainCardNum, 0, kFullShoe);
  const int target = used / (used < firstCards ? firstShare : 8);
  for (; target <= m_iFoldCardMax && m_iFoldCardShowNum < target; ++m_iFoldCardShowNum) {
    if (size_t(m_iFoldCardShowNum) == m_FoldCardGobjList.size()) {
      Object& card = m_FoldCardGobj->clone(m_FoldCardGobj->parent());
      card.setPos(card.pos() + Vec3{0, float(m_iFoldCardShowNum) * m_fFoldCardOffset, 0});
      m_FoldCardGobjList.push_back(card);
    }
    m_FoldCardGobjList[size_t(m_iFoldCardShowNum)]->setActive(true);
  }
}

void CardBox::ResetCardBox() {
  m_iCardInCardBoxShowNum = int(CardInCardBox.size());
  CardHolder->setPos(v3CardHolderOri);
  for (const auto& stack : CardInCardBox) stack->setActive(true);
}

void CardBox::ResetFoldCardBox() {
  m_iFoldCardShowNum = 0;
  for (const auto& card : m_FoldCardGobjList) card->setActive(false);
}

}  // namespace table
