/*
 * Serves the lamps, line drawings and dark sheets around the reels. Two of the components hand
 * pictures from flat lists to objects below a parent, so the order of those objects decides which
 * picture goes where. The dark sheets form one flat list as well, and virtual functions turn a
 * cell into an index and tell which indexes lie in the window.
 */
#include "platform_slots/award/line_lights.h"

#include <algorithm>

#include "engine/scene/scene.h"
#include "platform_slots/reels/wheel_block_controller.h"

REGISTER_COMPONENT(QEB_GAME_EX::SS_BingoLightCom)
REGISTER_COMPONENT(QEB_GAME_EX::SS_LightSettingTool)
REGISTER_COMPONENT(QEB_GAME_EX::SS_LineSettingTool)
REGISTER_COMPONENT(QEB_GAME_EX::SS_SymbolDarkCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::SS_SymbolDarkCtrl_Changeable)

namespace QEB_GAME_EX {

void SS_BingoLightCom::ChangeSpriteState(State state) {
  Image& lamp = *object().get<Image>();
  // Without pictures only Disabled looks different, at a quarter of the opacity; Highlighted and
  // Normal are the same.
  if (bUseSpriteChange)
    lamp.picture = state == State::Disabled      ? DisabledSprite
                   : state == State::Highlighted ? HighlightedSprite
                                                 : NormalSprite;
  else
    lamp.color = {1, 1, 1, state == State::Disabled ? 0.25f : 1};
}

void SS_LightSettingTool::SetLightSprite() {
  auto lamps = m_GOLgihtParent->below<SS_BingoLightCom>();
  // Sorts by number, since as text "10" would come before "2". Each name has to begin with a
  // number, or stoi throws.
  std::ranges::sort(lamps, {}, [](const auto& lamp) { return std::stoi(lamp->object().name); });
  for (size_t i = 0; i < size_t(TotalLineNum); ++i) {
    SS_BingoLightCom& lamp = *lamps.at(i);
    lamp.object().get<Image>()->picture = lamp.NormalSprite = m_vecNormalSpirte.at(i);
    lamp.HighlightedSprite = m_vecHighlightedSprite.at(i);
    lamp.DisabledSprite = m_vecDisabledSprite.at(i);
  }
}

void SS_LineSettingTool::CreateLineGameObject() {
  for (int line = 1; line <= TotalLineNum; ++line) {
    Object& drawing = scene::create(text::format("line ({0})", {line}), m_GOLineParent);
    // The segments of a line share one depth, and the next line has a depth one higher.
    for (int segment = 1; segment <= LineSegment; ++segment)
      scene::create(text::format("segment ({0})", {segment}), drawing).add<Image>().depth =
          startSortingOrder + line - 1;
  }
}

void SS_LineSettingTool::SetLineImage() {
  const auto segments = m_GOLineParent->below<Image>();
  // With 3 segments to a line, picture 3 goes to the first segment of the second line. This relies
  // on the images coming line by line.
  for (size_t i = 0; i < size_t(TotalLineNum * LineSegment); ++i) segments.at(i)->picture = m_vecSpirte.at(i);
}

void SS_SymbolDarkCtrl::darken(const ReelGrid& marks, bool on) {
  forMarked(marks, [&](int reel, int row) {
    // A cell with no sheet of its own is passed over.
    if (const size_t i = indexOf(marks, reel, row); i < m_SymbolDark.size()) m_SymbolDark[i]->setEnabled(on);
  });
}

void SS_SymbolDarkCtrl::LightAllSymbol() {
  for (const Ref<Image>& sheet : m_SymbolDark) sheet->setEnabled(false);
}

void SS_SymbolDarkCtrl::DarkAllSymbol() {
  // Sheets outside the window are switched off here, not left as they were.
  for (size_t i = 0; i < m_SymbolDark.size(); ++i) m_SymbolDark[i]->setEnabled(isVisible(i));
}

size_t SS_SymbolDarkCtrl_Changeable::indexOf(const ReelGrid&, int reel, int row) const {
  const CVUI_WheelEx& wheel = m_WheelCtrl->wheel(0);
  // With 5 symbols to a reel and 1 above the window, reel 2, row 0 gives 2 * 5 + 1 + 0 = 11. Wheel
  // 0 stands for the others, so they must have the same amounts.
  return size_t(reel * wheel.SymbolAmount() + wheel.OutOfTopSymbolAmount + row);
}

bool SS_SymbolDarkCtrl_Changeable::isVisible(size_t index) const {
  const CVUI_WheelEx& wheel = m_WheelCtrl->wheel(0);
  // The way back from an index: 11 % 5 is cell 1, the first in the window, while 10 gives cell 0
  // above it.
  const int cell = int(index) % wheel.SymbolAmount();
  return cell >= wheel.OutOfTopSymbolAmount && cell < wheel.SymbolAmount() - wheel.OutOfBottomSymbolAmount;
}

}  // namespace QEB_GAME_EX
