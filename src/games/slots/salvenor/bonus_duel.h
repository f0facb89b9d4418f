#pragma once

#include "engine/motion/animator.h"
#include "engine/motion/skeleton.h"
#include "games/slots/salvenor/bonus_scene.h"

// The last scene of the treasure hunt: the captain fights for the chest. The player picks a weapon for each turn, and
// whoever loses it loses a heart.
class Salvenor_BonusScene4Crl : public Salvenor_BounsSceneBase {
 public:
  Ref<Skeleton> m_captain, m_enemy;  // Idle, Atk, BeHit, Win, Lose
  std::vector<Ref<Image>> m_vecHeart_C, m_vecHeart_E;
  std::vector<Ref<Image>> m_vecBtnState;  // on the weapons, when one has been picked
  Ref<Picture> m_won, m_failed;
  Ref<Label> m_labScore;
  Ref<Animator> m_treasure;  // Closed, Open
  Ref<Animator> m_gift;      // Fly
  Ref<Image> m_giftItem;
  std::vector<Ref<Picture>> m_vecGiftItem;  // diamond, ruby, gold
  Ref<Label> m_labGiftValue;

  void Init() override;
  void setLife(int32_t captain, int32_t enemy);
  Routine showTreasure(int32_t giftID, int32_t winType, int32_t GiftWin);

  FIELDS_ON(Salvenor_BounsSceneBase, m_captain, m_enemy, m_vecHeart_C, m_vecHeart_E, m_vecBtnState, m_won, m_failed,
            m_labScore, m_treasure, m_gift, m_giftItem, m_vecGiftItem, m_labGiftValue)

 protected:
  void prepare() override;
  Routine act(int32_t win) override;

 private:
  void setButtonActive(bool);
  void showAtkStateIcon(bool hasWon);
  Wait liveLose(const std::vector<Ref<Image>>& hearts);
};
