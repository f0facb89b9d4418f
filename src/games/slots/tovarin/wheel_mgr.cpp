/*
 * Runs the scatter calls and the falling symbols on top of the patient reels. The places of the
 * cells at rest are recorded once at the start; drop lifts a cell from its place and lets it fall
 * back, and onClear returns all cells there, even in mid-fall. The scatter count begins at 0 with
 * each spin.
 */
#include "games/slots/tovarin/wheel_mgr.h"

#include "games/slots/common/reels/symbol_ctrl.h"
#include "games/slots/tovarin/rules/cascade.h"

REGISTER_COMPONENT(Tovarin_WheelMgr)

void Tovarin_WheelMgr::onStart() {
  for (int entry = 0; entry < slot::kCells; ++entry) m_places.push_back(cell(entry).object().pos());
}

void Tovarin_WheelMgr::onSpin() {
  PatientReels::onSpin();
  m_iCurrentScatterCnt = 0;
}

bool Tovarin_WheelMgr::isPromising(const slot::Face& face) const { return !isFree && tovarin::awaitsScatter(face); }

// The first, third and fifth reel call out their scatters, each only after those before it have.
void Tovarin_WheelMgr::onLand(int index, How how) {
  PatientReels::onLand(index, how);
  // The count doubles as the next reel to listen to: 0, 1 and 2 heard mean reels 0, 2 and 4. If
  // reel 0 has no scatter, the count stays 0 and the later reels keep silent.
  if (isFree || how == AtOnce || index != 2 * m_iCurrentScatterCnt) return;
  if (count(Tovarin_Protocol::MAIN_SYMBOL_SCATTER, index) > 0)
    SndMgr->Play({"SE_SCATTER_STOP", m_iCurrentScatterCnt++});
}

// --- the fall

Routine Tovarin_WheelMgr::fall(slot::Face next, std::set<int> gone) {
  constexpr float kRowsAbove = 4.6f;
  constexpr double kFallTime = 1.1;
  // The new face is set first, and then symbols are lifted to where they come from. Those that
  // vanished were hidden, so all are made visible again.
  SetEndFace(next);
  for (int entry = 0; entry < slot::kCells; ++entry) SetSymbolVisible(entry, true);
  for (int index = 0; index < slot::kReels; ++index) {
    const int top = index * slot::kRows;
    const auto falls = tovarin::fallOf({!gone.contains(top), !gone.contains(top + 1), !gone.contains(top + 2)});
    for (int row = 0; row < slot::kRows; ++row) {
      const auto [from, delay] = falls[size_t(row)];
      // A symbol that stays in its row is left alone. One going from row 0 to row 2 starts two
      // rows up; those from above share one height.
      if (from != row) drop(top + row, from == tovarin::kAbove ? kRowsAbove : float(row - from), delay);
    }
  }
  co_await seconds(kFallTime);
}

void Tovarin_WheelMgr::drop(int entry, float rows, float delay) {
  constexpr float kDropTime = 0.3f;
  const Ref<Object> place = cell(entry).object();
  const Vec3 rest = m_places.at(size_t(entry));
  // The distance between the first two cells is the height of a row. The symbol is put up there at
  // once, and waits out its delay before it falls.
  place->setPos(rest + Vec3{0, rows * length(m_places[1] - m_places[0])});
  tween::move(place, rest, kDropTime).ease(Ease::Linear).delay(delay).onDone({this, [this, entry] {
    const Ref<Object> dust = m_GoldDustEff.at(size_t(entry));
    dust->setActive(false);
    dust->setActive(true);
    SndMgr->Play("SYMBOLDROP");
  }});
}

void Tovarin_WheelMgr::onClear() {
  PatientReels::onClear();
  for (size_t entry = 0; entry < m_places.size(); ++entry) {
    const Ref<Object> place = cell(int(entry)).object();
    // The movement has to end first, or it would go on pulling the cell away from the place set
    // next.
    tween::killOn(place);
    place->setPos(m_places[entry]);
  }
}
