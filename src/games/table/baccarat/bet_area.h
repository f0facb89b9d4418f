#pragma once

#include "framework/game/round/chip_stack.h"

namespace baccarat {

using ChipKinds = std::vector<betting::ChipKind>;
size_t GetChipsLv(int64_t amount, const ChipKinds&);  // the largest chip that it holds, else the smallest

}  // namespace baccarat

// One chip with an amount written on it: an area's stake, or a piece of a payout.
class Baccarat_BetChips : public Component {
 public:
  Ref<Image> m_imgChipsPic;
  Ref<Label> m_txtChipsNum;
  void show(int64_t amount, const baccarat::ChipKinds&, bool isLabelled = true);
  FIELDS(m_imgChipsPic, m_txtChipsNum)
};

// One of the nine areas of the board: its light, its odds, the others' chips and the hint at its minimum.
class Baccarat_BetArea : public Component {
 public:
  Ref<Button> button;
  Ref<Image> m_BetBGImg;
  Ref<FadeTween> m_BetBGAni;
  Ref<Label> odds, players, point;  // the first three areas count their players; the two sides show a point
  std::vector<Ref<Image>> othersChips;
  Ref<Panel> minHint;
  Ref<Label> minHintWords;

  void SetBetBGInit() { m_BetBGImg->color.a = 70 / 255.f; }
  void SetBetBGBright(bool bShow, bool bFade);
  void SetBetBGTwinkle(bool bShow) { m_BetBGAni->setEnabled(bShow); }
  void SetChip(int64_t othersAmount, const baccarat::ChipKinds&);
  void ShowBetMinHint(int64_t minimum);
  FIELDS(button, m_BetBGImg, m_BetBGAni, odds, players, point, othersChips, minHint, minHintWords)
};
