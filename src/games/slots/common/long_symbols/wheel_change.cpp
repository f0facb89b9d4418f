/*
 * Grows the three middle reels by up to two rows and brings them back. _SetSpecialSymbol gives the
 * reels the pieces to look for; ShowLongReel works out the growth from the face and starts covers,
 * sides and zoom; LongSymbolReturn takes them back and ends in LongSymbolInit. The animators set
 * going are kept in m_animNowUse, which the return and the reset work through.
 */
#include "games/slots/common/long_symbols/wheel_change.h"

#include <algorithm>

#include "framework/game/core/debug_console_log.h"

REGISTER_COMPONENT(LongReelExtra)
REGISTER_COMPONENT(LongWheelChange)

namespace {

int32_t rowsOf(const long_symbols::Growth& growth) { return growth.up + growth.down; }

}  // namespace

void LongReelExtra::SetImage(const LongReel& reel, const long_symbols::Growth& growth) {
  // The images begin two rows above the window, while the column is filled from its end. One row
  // up gives images 1 to 4 the column's cells 1 to 4; two rows down give images 2 to 6 the cells 0
  // to 4.
  const size_t first = size_t(2 - growth.up), cells = size_t(ColumnReel::kRows + rowsOf(growth));
  for (size_t i = 0; i < cells; ++i)
    ColumnReel::show(*m_vecReelImage[first + i], reel.pictureOf(growth.column[growth.column.size() - cells + i]));
}

void LongWheelChange::_SetSpecialSymbol(int32_t num) {
  static constexpr std::string_view animals[] = {"猴", "馬", "虎", "鳳", "龍"};
  if (num < 0 || num >= int32_t(std::size(animals))) return;
  for (const Ref<LongReel>& reel : m_vecReel) reel->m_arrBigSymbol = long_symbols::piecesOf(num);
  pX_DebugConsoleLog::Log("", "設定特殊圖騰為 " + std::string(animals[num]), plexaMobile::LogType::Log);
}

LongWheelChange::Growths LongWheelChange::ReelState(const bowl::Face& face) const {
  Growths all;
  // The face holds three cells a reel, so reel 1 starts at cell 3; the outer reels do not grow.
  for (size_t k = 0, top = 3; k < all.size(); ++k, top += 3)
    all[k] = long_symbols::growthOf(face.at(top), face.at(top + 1), face.at(top + 2), m_vecReel[k + 1]->m_arrBigSymbol);
  return all;
}

bool LongWheelChange::CompareData(const bowl::Spin& spin) const {
  bool agrees = true;
  // The grown face has five cells a reel, so 5 to 19 are the middle three. The loop goes on after
  // a difference, to log them all.
  size_t cell = 5;
  for (const long_symbols::Growth& growth : ReelState(spin.face))
    for (const int32_t ours : growth.column) {
      const int32_t theirs = spin.grownFace.at(cell++);
      if (theirs == ours) continue;
      agrees = false;
      pX_DebugConsoleLog::Log("", text::format("Server 長大後盤面 = {0} \nClient算的 = {1}", {theirs, ours}),
                              plexaMobile::LogType::Warning);
    }
  return agrees;
}

void LongWheelChange::grow(Animator& a, std::string_view parameter) {
  a.set(parameter, 1);
  a.set("isBack", 1);
  m_animNowUse.push_back(a);
}

void LongWheelChange::ReelAnim(size_t reel, const long_symbols::Growth& growth) {
  const bool two = rowsOf(growth) > 1;
  m_vecReelCover[reel]->object().setActive(true);
  m_vecReelCover[reel]->SetImage(*m_vecReel[reel + 1], growth);
  if (growth.up > 0)
    grow(*m_antrReel[reel], two ? "isUp_B" : "isUp_A");
  else
    grow(*m_antrReel[reel], two ? "isDown_B" : "isDown_A");
  grow(*m_antrJpTree[reel], two ? "Up_B" : "Up_A");
}

// Between two reels only the taller one has a side, and only where it is taller.
void LongWheelChange::SideState(const Growths& all) {
  // Growths of 2, 1 and 0 rows give the first reel UpB on its left and AUpB on its right, where
  // the neighbour covers one row, and the second reel UpA on its right.
  for (size_t k = 0; k < all.size(); ++k) {
    const int32_t rows = rowsOf(all[k]);
    const int32_t beside[] = {k > 0 ? rowsOf(all[k - 1]) : 0, k < 2 ? rowsOf(all[k + 1]) : 0};
    for (size_t side = 0; side < 2; ++side) {
      if (rows <= beside[side]) continue;
      grow(*m_antrSide[2 * k + side], beside[side] > 0 ? "AUpB" : rows > 1 ? "UpB" : "UpA");
    }
  }
}

void LongWheelChange::zoomTo(size_t rows, float secs, Ease::Kind ease) {
  tween::killOn(m_goScalePack);
  tween::scale(m_goScalePack, m_vecZoom[rows].scale, secs).ease(ease);
  tween::move(m_goScalePack, {0, m_vecZoom[rows].height}, secs).only('y').ease(ease);
}

Routine LongWheelChange::ShowLongReel(bowl::Face face) {
  const Growths all = ReelState(face);
  int32_t most = 0;
  for (size_t k = 0; k < all.size(); ++k) {
    if (rowsOf(all[k]) > 0) ReelAnim(k, all[k]);
    most = std::max(most, rowsOf(all[k]));
  }
  SideState(all);
  if (most > 0) {
    grows();
    zoomTo(size_t(most), 1, Ease::OutQuad);
  }
  // Outlasts the zoom of one second, and is waited out even if no reel has grown.
  co_await seconds(1.5);
}

Routine LongWheelChange::LongSymbolReturn() {
  for (const Ref<Animator>& a : m_animNowUse) {
    a->play(a->state().name, 1);
    a->set("isBack", -1);
  }
  zoomTo(0, 1.2f, Ease::InOutQuad);
  // Longer than the zoom back, which the reset would otherwise cut short.
  co_await seconds(2);
  LongSymbolInit();
}

void LongWheelChange::LongSymbolInit() {
  for (const Ref<Animator>& a : std::exchange(m_animNowUse, {})) {
    for (const char* grown : {"isUp_A", "isUp_B", "isDown_A", "isDown_B", "Up_A", "Up_B", "UpA", "UpB", "AUpB"})
      a->set(grown, 0);
    a->play("Idle");
    a->step(0);
  }
  for (const Ref<LongReelExtra>& cover : m_vecReelCover) cover->object().setActive(false);
  // A zoom still running would overwrite the values set below.
  tween::killOn(m_goScalePack);
  m_goScalePack->setScale(m_vecZoom[0].scale);
  m_goScalePack->setPos({m_goScalePack->pos().x, m_vecZoom[0].height});
}
