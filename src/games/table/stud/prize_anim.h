#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/table/stud/peek_card.h"

namespace stud {

// A word over a seat's cards: its hand, that it shows hand, that it wins. It springs up, and stays until it is cleared.
class PrizeAnimCtl : public Component {
 public:
  enum Word : int { ANIM_CONGRATURATION = 100, ANIM_WON, ANIM_ZEZURARU, ANIM_WINNER };  // below: a Prize

  Routine Play(int animId);  // it has sprung up
  void Clear();
  FIELDS(peek, m_word, m_hands, m_congruation, m_won, m_zezuraru, m_winner, m_shine, m_isOwn)

 protected:
  void onCreate() override { Clear(); }
  void onUpdate() override;

 private:
  Ref<PeekCardCtl> peek;
  Ref<Image> m_word;
  std::vector<Ref<Picture>> m_hands;
  Ref<Picture> m_congruation, m_won, m_zezuraru, m_winner;
  Ref<Object> m_shine;  // behind what is worth it
  bool m_isOwn = false;
};

// All of the player's chips are pushed into the middle.
class AnimAllInCtl : public Component {
 public:
  Routine Play();
  Routine Fadeout();
  void Hide();
  FIELDS(sounds, m_anim, m_to)

 protected:
  void onCreate() override;

 private:
  Ref<GameSoundMgr> sounds;
  Ref<Object> m_anim, m_to;
  Vec3 m_home;
};

}  // namespace stud
