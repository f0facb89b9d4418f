/*
 * Springs a word up over a seat's cards and pushes the all-in chips to the middle. Both Play
 * routines first clear what an earlier call left, so they can be started again at once.
 */
#include "games/table/stud/prize_anim.h"

REGISTER_COMPONENT(stud::PrizeAnimCtl)
REGISTER_COMPONENT(stud::AnimAllInCtl)

namespace stud {

void PrizeAnimCtl::Clear() {
  tween::killOn(m_word->object());
  m_word->object().setActive(false);
  m_shine->setActive(false);
}

// While the player looks at his hidden card, the word does not lie over it.
void PrizeAnimCtl::onUpdate() {
  if (m_isOwn) m_word->color.a = peek->bePeekingCard() ? 0.2f : 1;
}

Routine PrizeAnimCtl::Play(int animId) {
  Clear();
  const auto wordOf = [this](int id) {
    switch (id) {
      case ANIM_CONGRATURATION:
        return m_congruation;
      case ANIM_WON:
        return m_won;
      case ANIM_ZEZURARU:
        return m_zezuraru;
      case ANIM_WINNER:
        return m_winner;
      default:
        // Other ids are Prizes and index m_hands directly; at() throws on one beyond the list.
        return m_hands.at(size_t(id));
    }
  };
  m_word->picture = wordOf(animId);
  m_word->nativeSize();
  m_word->object().setActive(true);
  // The shine is for a full house or better, and for the winner's word.
  m_shine->setActive((animId >= PRIZE_FULL_HOUSE && animId <= PRIZE_ROYAL_FLUSH) || animId == ANIM_WINNER);
  m_word->object().setScale({0.2f, 0.2f, 1});
  co_await tween::scale(m_word->object(), {1, 1, 1}, 0.35f).ease(Ease::OutBack);
  co_await seconds(0.45);
}

void AnimAllInCtl::onCreate() {
  // Play moves the object away, so its starting place is kept here for each later run.
  m_home = m_anim->pos();
  Hide();
}

void AnimAllInCtl::Hide() {
  tween::killOn(m_anim);
  m_anim->setActive(false);
}

Routine AnimAllInCtl::Play() {
  Hide();
  sounds->Play("SD_S3_Chip_2");
  m_anim->setPos(m_home);
  m_anim->setActive(true);
  co_await tween::moveWorld(m_anim, m_to->worldPos(), 0.6f).ease(Ease::OutCubic);
}

Routine AnimAllInCtl::Fadeout() {
  co_await seconds(1);
  Hide();
}

}  // namespace stud
