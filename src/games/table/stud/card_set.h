#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "framework/game/ui/fading.h"
#include "games/table/common/cards/table_card.h"
#include "games/table/stud/game_app.h"

namespace stud {

Ref<Picture> faceOf(int card);

// One seat's row of five cards. It shows what the table holds, but for the moments in which the table deals or turns a
// card: then it is locked. A folded hand moves together at the right, its hidden card last, and grows dark.
class CardSetCtl : public Component {
 public:
  bool beLockUpdate = false;
  void SetShow(bool be) { m_container->show(be); }
  void Clear();
  void ShowSingleCard(size_t index) { image(index)->setEnabled(true); }

  // Each ends with its movement.
  Routine DrawCard(size_t index);
  Routine DrawAndOpenCard(size_t index, int card);
  Routine OpenCard(size_t index, int card);
  Tween Fadeout() { return m_container->fade(false); }
  std::vector<Ref<Object>> places() const;
  FIELDS(app, sounds, m_bindIndex, m_container, m_cards, m_shoe, m_peekCard, m_back, foldColor, drawCardMoveSpeed,
         minDrawMoveTime, maxDrawMoveTime, drawCardOpenTime)

 protected:
  void onLate() override;

 private:
  Ref<Image> image(size_t index) const { return m_cards.at(index)->object().get<Image>(); }
  void put(size_t index, int card, Color);
  std::array<int, kRowCards> foldCards(const SeatState&) const;

  Ref<GameApp> app;
  Ref<GameSoundMgr> sounds;
  int m_bindIndex = -1;  // its place
  Ref<Fading> m_container;
  std::vector<Ref<table::TableCard>> m_cards;
  Ref<Object> m_shoe;
  Ref<Object> m_peekCard;  // of the player's own row: while it is there, it lies in the place of the first card
  Ref<Picture> m_back;
  Color foldColor{0.45f, 0.42f, 0.4f, 1};
  float drawCardMoveSpeed = 1500, minDrawMoveTime = 0.18f, maxDrawMoveTime = 0.3f, drawCardOpenTime = 0.22f;
};

}  // namespace stud
