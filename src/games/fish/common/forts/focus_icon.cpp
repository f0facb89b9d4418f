/*
 * Shows the picture and odds of a fish kind. A new kind is swapped in and shrinks to its size,
 * while a repeated one only throbs.
 */
#include "games/fish/common/forts/focus_icon.h"

#include "games/fish/common/stage/effects.h"

REGISTER_COMPONENT(fish::FocusIcon)

namespace fish {

void FocusIcon::SetFocusIcon(Kind kind) {
  // m_Kinds and m_arrFocusIcon run in parallel. An unknown kind gives an index past the end and
  // leaves the display as it was.
  const auto index = size_t(std::ranges::find(m_Kinds, int32_t(kind)) - m_Kinds.begin());
  if (index >= m_arrFocusIcon.size()) return;
  Object& icon = m_sptIcon->object();
  SetIconEnable(true);
  if (std::exchange(m_Kind, kind) == kind) {
    // Calls during a running tween don't restart it.
    if (tween::runningOn(icon)) return;
    icon.setScale(Uniform(1));
    tween::scale(icon, Uniform(1.1f), 0.2f).ease(Ease::Linear).loops(2, true);
    return;
  }
  if (m_Camera) object().setWorldTurn(turnBy({0, 0, m_Camera->upright()}));
  m_sptIcon->setEnabled(true);
  m_sptIcon->picture = m_arrFocusIcon[index];
  const Vec2 size = m_sptIcon->picture->size;
  // The longer side fills the room: with 76, a picture of 152 by 100 becomes 76 by 50.
  icon.setSize(size * (room / std::max(size.x, size.y)));
  tween::killOn(icon);
  icon.setScale(Uniform(1.5f));
  tween::scale(icon, Uniform(1), 0.2f).ease(Ease::Linear);
  const OddsRange odds = m_Data->GetFishOdds(int32_t(kind));
  m_focusOdds->text = odds.max == 0          ? ""
                      : odds.min == odds.max ? std::to_string(odds.min)
                                             : text::format("{0}-{1}", {odds.min, odds.max});
}

void FocusIcon::clear() {
  m_Kind = Kind::NONE;
  m_sptIcon->setEnabled(false);
  m_focusOdds->text = "";
}

}  // namespace fish
