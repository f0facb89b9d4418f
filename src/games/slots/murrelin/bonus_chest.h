#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "engine/ui/touch.h"

// One of the chests on the sea bed. What is in it jumps out: a prize, the star that leads on, or the shark.
class Murrelin_BonusChestHnd : public Component {
 public:
  Ref<Animator> m_aniChest;  // Shut, Open
  Ref<Image> m_sptChest;
  Ref<Button> m_btnChest;
  Ref<Image> m_sptSymbol;
  Ref<Label> m_txt;  // what it pays
  Ref<Object> m_psStar, m_goShark, m_goNextStage;
  std::vector<Ref<Picture>> m_vecSymbol;  // from copper
  Event<int32_t /*symbol*/> landed;

  void Init();  // shut, and not to be touched
  Routine open();
  Routine showContent(int32_t symbol, int32_t odds);
  void UpdateColor(bool isBright);
  bool isOpen() const { return m_isOpen; }

  FIELDS(m_aniChest, m_sptChest, m_btnChest, m_sptSymbol, m_txt, m_psStar, m_goShark, m_goNextStage, m_vecSymbol)

 private:
  void hideContent();
  bool m_isOpen = false;
};
