/*
 * Keeps the list of wilds that lie over the reels, each a cloned picture with the entry it covers.
 * A slide changes the entries at once and the pictures over time; land then removes those that
 * have left and splashes the rest.
 */
#include "games/slots/yeskar/wild_symbol.h"

#include <algorithm>

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/yeskar/rules/deck.h"

REGISTER_COMPONENT(Yeskar_WildSymbol)

bool Yeskar_WildSymbol::covers(int entry) const {
  return std::ranges::count(m_WildSymbol, entry, &StructWildSymbol::Index) > 0;
}

void Yeskar_WildSymbol::CreateWildSymbol(int entry) {
  // Keeps entries unique: a wild dealt where one has just slid to adds nothing.
  if (covers(entry)) return;
  Object& wild = WildSymbol->clone(WildSymbol->parent());
  wild.setPos(WildEllipsoidParticle.at(size_t(entry))->pos());
  wild.setActive(true);
  m_WildSymbol.push_back({wild, entry});
  splash(entry);
}

void Yeskar_WildSymbol::MoveWildSymbol() {
  constexpr float kSlideTime = 1;
  if (m_WildSymbol.empty()) return;
  // The step from the first entry to the second serves for every reel.
  const Vec3 row = WildEllipsoidParticle.at(1)->pos() - WildEllipsoidParticle.at(0)->pos();
  for (StructWildSymbol& wild : m_WildSymbol) {
    SndMgr->Play("WILD_MOVE");
    // covers answers for the new place from here on, while the picture is still sliding: 4 becomes
    // 5, and 5 becomes kOffTheReels. Land must come before the next move, as fallen would turn
    // that mark into entry 0.
    wild.Index = yeskar::fallen(wild.Index);
    tween::move(wild.WildImage, wild.WildImage->pos() + row, kSlideTime).ease(Ease::InOutSine);
  }
  invoke({this, &Yeskar_WildSymbol::land}, kSlideTime);
}

void Yeskar_WildSymbol::land() {
  // Wilds off the reels have to go before the splashes, since their mark is no index into the
  // particles.
  std::erase_if(m_WildSymbol, [](const StructWildSymbol& wild) {
    if (wild.Index == yeskar::kOffTheReels) wild.WildImage->destroy();
    return wild.Index == yeskar::kOffTheReels;
  });
  if (m_WildSymbol.empty()) return;
  SndMgr->Play("WILD_STOP");
  for (const StructWildSymbol& wild : m_WildSymbol) splash(wild.Index);
}

void Yeskar_WildSymbol::splash(int entry) {
  const Ref<Object> drops = WildEllipsoidParticle.at(size_t(entry));
  // Off and on again, so that a splash that is already active starts anew.
  drops->setActive(false);
  drops->setActive(true);
}

static void colour(Object& wild, bool isDark) {
  constexpr Color kDark{0.5f, 0.5f, 0.5f, 1};
  wild.get<Image>()->color = isDark ? kDark : Color{};
}

void Yeskar_WildSymbol::light(const std::set<int>& entries) {
  for (const StructWildSymbol& wild : m_WildSymbol) colour(*wild.WildImage, !entries.contains(wild.Index));
}

void Yeskar_WildSymbol::lightAll() {
  for (const StructWildSymbol& wild : m_WildSymbol) colour(*wild.WildImage, false);
}

void Yeskar_WildSymbol::ClearAll() {
  // Otherwise a landing still due would sound and splash for wilds created after the clearing.
  cancelInvoke({this, &Yeskar_WildSymbol::land});
  for (const StructWildSymbol& wild : m_WildSymbol) wild.WildImage->destroy();
  m_WildSymbol.clear();
  for (const Ref<Object>& drops : WildEllipsoidParticle) drops->setActive(false);
}
