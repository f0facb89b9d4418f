#pragma once

#include "engine/engine.h"
#include "games/table/ludmire/rules/protocol.h"

namespace ludmire {

// A card's front: the picture of its suit, and the number on it. The joker has a picture alone.
class CardFace : public Component {
 public:
  void ApplyFace(uint8_t card);
  FIELDS(m_bg, m_num, m_suits, m_red, m_black)

 private:
  Ref<Image> m_bg, m_num;
  std::vector<Ref<Picture>> m_suits;         // club, diamond, heart, spade, joker
  std::vector<Ref<Picture>> m_red, m_black;  // numbers, the ace first
};

}  // namespace ludmire
