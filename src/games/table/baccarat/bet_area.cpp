#include "games/table/baccarat/bet_area.h"

#include "app/text/localization_system.h"
#include "framework/game/round/bet_limits.h"

REGISTER_COMPONENT(Baccarat_BetChips)
REGISTER_COMPONENT(Baccarat_BetArea)

size_t baccarat::GetChipsLv(int64_t amount, const ChipKinds& kinds) {
  size_t level = 0;
  while (level + 1 < kinds.size() && kinds[level + 1].value <= amount) ++level;
  return level;
}

void Baccarat_BetChips::show(int64_t amount, const baccarat::ChipKinds& kinds, bool isLabelled) {
  if (!kinds.empty()) m_imgChipsPic->picture = kinds[baccarat::GetChipsLv(amount, kinds)].picture;
  m_txtChipsNum->text = isLabelled ? betting::shortAmount(amount) : "";
}

void Baccarat_BetArea::SetBetBGBright(bool bShow, bool bFade) {
  tween::killOn(m_BetBGImg);
  m_BetBGImg->setEnabled(bShow);
  if (!bShow || !bFade) return;
  m_BetBGImg->color.a = 0;
  tween::fade(m_BetBGImg, 0.5f, 1);
}

void Baccarat_BetArea::SetChip(int64_t othersAmount, const baccarat::ChipKinds& kinds) {
  const std::vector<size_t> levels = betting::chipsFor(std::max<int64_t>(othersAmount, 0), kinds);
  for (size_t i = 0; i < othersChips.size(); ++i) {
    othersChips[i]->object().setActive(i < levels.size());
    if (i < levels.size()) othersChips[i]->picture = kinds[levels[i]].picture;
  }
}

void Baccarat_BetArea::ShowBetMinHint(int64_t minimum) {
  if (tween::runningOn(minHint)) return;
  minHintWords->text = text::format(LocalizationSystem::GetLocalizedValue("id_round_least_here"), {minimum});
  Sequence().then(tween::fade(minHint, 1, 0.5f)).wait(1.5f).then(tween::fade(minHint, 0, 0.5f));
}
