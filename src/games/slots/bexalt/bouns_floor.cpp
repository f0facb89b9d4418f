#include "games/slots/bexalt/bouns_floor.h"

#include <algorithm>

REGISTER_COMPONENT(Bexalt_Bouns_GameControl)

using namespace Bexalt_Define;

static const char* stateOf(int32_t symbol) {
  return symbol == SYMBOL_SUNTEMPLE_0_UNSELECT ? "Closed"
         : symbol == SYMBOL_SUNTEMPLE_1_SUN    ? "Sun"
         : symbol == SYMBOL_SUNTEMPLE_5_EXIT   ? "Exit"
                                               : "Star";
}

void Bexalt_Bouns_GameControl::LevelBegin(const std::vector<int32_t>& pieces) {
  m_glow.stop();
  object().setActive(true);
  m_pieces.assign(m_vecPiece.size(), SYMBOL_SUNTEMPLE_0_UNSELECT);
  std::copy_n(pieces.begin(), std::min(pieces.size(), m_pieces.size()), m_pieces.begin());
  for (size_t i = 0; i < m_pieces.size(); ++i) m_vecPiece[i]->play(stateOf(m_pieces[i]), 1);
  m_GateAnime->play("Shut");
  m_KeyObj->setActive(false);
  offer(false);
}

bool Bexalt_Bouns_GameControl::isClosed(int32_t piece) const {
  return m_pieces.at(size_t(piece)) == SYMBOL_SUNTEMPLE_0_UNSELECT;
}

void Bexalt_Bouns_GameControl::offer(bool is) {
  for (size_t i = 0; i < m_pieces.size(); ++i)
    m_vecPiece[i]->object().first<Button>()->interactable = is && isClosed(int32_t(i));
}

void Bexalt_Bouns_GameControl::UnLockAllBtn() {
  offer(true);
  m_glow = start(AnimNormalSwitch());
}

void Bexalt_Bouns_GameControl::LockAllBtn() {
  offer(false);
  m_glow.stop();
  for (size_t i = 0; i < m_pieces.size(); ++i)
    if (isClosed(int32_t(i))) m_vecPiece[i]->play("Closed");
}

Routine Bexalt_Bouns_GameControl::AnimNormalSwitch() {
  while (std::ranges::count(m_pieces, int32_t(SYMBOL_SUNTEMPLE_0_UNSELECT)) > 0)
    for (size_t i = 0; i < m_pieces.size(); ++i) {
      if (!isClosed(int32_t(i))) continue;
      SndMgr->Play("GLOW");
      m_vecPiece[i]->play("Glow");
      co_await seconds(m_vecPiece[i]->lengthOf("Glow"));
      m_vecPiece[i]->play("Closed");
    }
}

Routine Bexalt_Bouns_GameControl::ShowEffect(int32_t piece, int32_t symbol) {
  constexpr double kKeyTime = 0.6;
  const Ref<Animator> shown = m_vecPiece.at(size_t(piece));
  m_pieces[size_t(piece)] = symbol;
  shown->play(stateOf(symbol));
  co_await seconds(shown->lengthOf(stateOf(symbol)));
  if (symbol != SYMBOL_SUNTEMPLE_1_SUN) co_return;
  m_KeyObj->setPos(placeOf(piece));
  m_KeyObj->setActive(true);
  co_await seconds(kKeyTime);
}

Routine Bexalt_Bouns_GameControl::OpenGate() {
  m_GateAnime->play("Open");
  co_await seconds(m_GateAnime->lengthOf("Open"));
}
