/*
 * Folds the puzzle list in and out and keeps a count for each puzzle. _bDefultOpen is what the
 * player wants, m_isOpen what is there now; a list that opens without the player's wish folds
 * itself in after three seconds.
 */
#include "games/fish/brindor4/events/puzzle_icon.h"

REGISTER_COMPONENT(Brindor4::EggEvent::PuzzleIconCtrl)

namespace Brindor4::EggEvent {

void PuzzleIconCtrl::Open(bool bOpen, bool bFast) {
  constexpr float kFast = 0.2f, kSlow = 1;
  if (!object().active()) return;  // the event has closed
  // An earlier fold or fade must end first, or it could hide a list that has just been opened.
  m_folding.stop();
  tween::killOn(m_List);
  for (const PuzzleIcon& icon : m_Icons) icon.AnimEffect->setActive(false);
  m_isOpen = bOpen;
  if (!bOpen) {
    tween::fade(m_List, 0, bFast ? kFast : kSlow).onDone({this, [this] { m_List->object().setActive(false); }});
    return;
  }
  m_List->object().setActive(true);
  tween::fade(m_List, 1, kFast);
  if (!_bDefultOpen) m_folding = start(foldIn());
}

Routine PuzzleIconCtrl::foldIn() {
  constexpr double kStaysOpen = 3;
  co_await seconds(kStaysOpen);
  Open(_bDefultOpen, false);
}

void PuzzleIconCtrl::onPuzzleClick() {
  _imgRedPoint->setActive(false);
  // Taken from what is there now, so a click on a list that opened by itself closes it.
  _bDefultOpen = !m_isOpen;
  Open(_bDefultOpen, true);
}

Ref<Object> PuzzleIconCtrl::GetPuzzlePos(EventItemType type) const { return m_Icons.at(size_t(type)).Btn; }

void PuzzleIconCtrl::SetPuzzleCount(EventItemType type, int32_t count) {
  PuzzleIcon& icon = m_Icons.at(size_t(type));
  // With 4 shown and 7 told, the piece that lands makes it 5. An equal count only ends the effect
  // and lets the icon sway again; a lower one changes nothing here.
  if (icon.iCount <= count) {
    const bool grows = icon.iCount < count;
    icon.AnimEffect->setActive(grows);
    icon.m_Swaying->setEnabled(!grows);
    if (grows) SyncPuzzleCount(type, icon.iCount + 1);
    if (grows && !_bDefultOpen) _imgRedPoint->setActive(true);
  }
  m_Network->Send_PuzzleInfo_Req();
}

void PuzzleIconCtrl::SyncPuzzleCount(EventItemType type, int32_t count) {
  PuzzleIcon& icon = m_Icons.at(size_t(type));
  icon.iCount = count;
  icon.txtCount->text = std::to_string(count);
}

}  // namespace Brindor4::EggEvent
