/*
 * Shows one chest from shut to open and what comes out of it. Init has to come before each use,
 * then open and showContent in that order, each awaited. The landed event is raised after the jump
 * and before the content is hidden, so a listener can time its sound to it.
 */
#include "games/slots/murrelin/bonus_chest.h"

#include "games/slots/common/fever/rules/records.h"

REGISTER_COMPONENT(Murrelin_BonusChestHnd)

void Murrelin_BonusChestHnd::Init() {
  m_isOpen = m_btnChest->interactable = false;
  m_aniChest->play("Shut");
  hideContent();
}

void Murrelin_BonusChestHnd::hideContent() {
  for (const Ref<Object>& part :
       {Ref<Object>(m_sptSymbol->object()), Ref<Object>(m_txt->object()), m_psStar, m_goShark, m_goNextStage})
    part->setActive(false);
}

void Murrelin_BonusChestHnd::UpdateColor(bool isBright) {
  constexpr Color kDim{0.45f, 0.55f, 0.6f, 1};
  // A fade still under way is ended first, or both would set the colour.
  tween::killOn(m_sptChest);
  tween::color(m_sptChest, isBright ? Color{} : kDim, 0.2f);
}

Routine Murrelin_BonusChestHnd::open() {
  m_isOpen = true;
  m_aniChest->play("Open");
  co_await seconds(m_aniChest->lengthOf("Open"));
}

Routine Murrelin_BonusChestHnd::showContent(int32_t symbol, int32_t odds) {
  constexpr double kJumpTime = 1, kSharkTime = 1.6, kLook = 1.5;
  if (symbol == FeverProtocol::BONUS_SYMBOL_EXIT) {
    m_goShark->setActive(true);
    co_await seconds(kSharkTime);
  } else {
    // Symbols count from 1 and pictures from 0, so symbol 3 takes m_vecSymbol[2]; at() throws when
    // there is no such picture.
    m_sptSymbol->picture = m_vecSymbol.at(size_t(symbol - 1));
    m_txt->text = "x" + text::number(odds);
    m_sptSymbol->object().setActive(true);
    m_psStar->setActive(true);
    const bool isStar = symbol == FeverProtocol::BONUS_SYMBOL_NEXT;  // it tells only when it has landed
    m_txt->object().setActive(!isStar);
    co_await seconds(kJumpTime);
    m_txt->object().setActive(true);
    m_goNextStage->setActive(isStar);
  }
  landed(symbol);
  co_await seconds(kLook);
  hideContent();
}
