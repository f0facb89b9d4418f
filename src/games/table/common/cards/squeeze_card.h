#pragma once

#include "engine/engine.h"

namespace table {

// A card that lies face down in its rectangle until it is opened. With a Touch beside it the player peels it: the fold
// starts at the corner that lies against the drag and moves half as far as the finger. Once it has passed the middle
// the card turns over by itself; let go earlier, it falls back.
class SqueezeCard : public Widget {
 public:
  Ref<Picture> back;
  float m_fOpenPokerTime = 0.2f;
  bool m_bInteractable = false;
  Event<> touched, opened;  // opened: as it begins to

  void setFace(Ref<Picture> open, Ref<Picture> whileSqueezed = {});  // the second one keeps the rank to itself
  void PokeInit();                                                   // shut
  void OpenPoker();
  // Lifts its right side by that share, so that only who holds it can read the corner of the face. It never turns over.
  static constexpr float kPeek = 0.46f;
  Tween lift(float share, float secs);
  bool isOpen() const { return m_bIsOpen; }
  bool isBent() const { return !m_bIsOpen && m_peeled > 0; }

  void draw(Canvas&) override;
  FIELDS_ON(Widget, back, m_fOpenPokerTime, m_bInteractable, touched, opened)

 protected:
  void onCreate() override;
  void onDisable() override { m_bDragging = false; }

 private:
  void PointerDown(const Pointer&);
  void UpdatePoke(const Pointer&);
  void RecoverPoke();
  void turnOver();
  float reach() const;  // from the middle to the corner where the fold starts

  Ref<Picture> m_face, m_covered;
  Vec2 m_v3Start;
  float m_angle = 0, m_peeled = 0;  // the drag's direction in degrees; the fold's way as a share of the card
  float m_swell = 1;
  bool m_bDragging = false, m_bIsOpen = false;
};

// The pictures of assets/common. Suits: spade, heart, diamond, club; ranks from 0, the ace.
Ref<Picture> cardFace(int suit, int rank);
Ref<Picture> cardPips(int suit, int rank);

}  // namespace table
