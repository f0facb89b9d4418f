/*
 * Offers tips one after another. The manager passes ShowNextTip() to each tip as its callback, so
 * hiding one brings the next, and a tip whose condition fails hides at once and is thereby
 * skipped.
 */
#include "slots/platform/pages/popup_tips.h"

REGISTER_COMPONENT(QEB_GAME_EX::GamePopupTipBase)
REGISTER_COMPONENT(QEB_GAME_EX::GamePopupTipManager)

namespace QEB_GAME_EX {

void GamePopupTipBase::Init() { object().setActive(false); }

void GamePopupTipBase::ShowTip(Callback<void()> done) {
  Event_HideCompelte = std::move(done);
  CheckConditional() ? Show() : Hide();
}

void GamePopupTipBase::Show() {
  object().setActive(true);
  gdk().Event_InGamePopupOneOpened();
}

void GamePopupTipBase::Hide() {
  object().setActive(false);
  // Emptied before the call, since done may show this tip again with a new callback; a second
  // Hide() calls nothing.
  if (const auto done = std::exchange(Event_HideCompelte, nullptr)) done();
}

void GamePopupTipManager::Init(Callback<void()> allComplete) {
  Event_AllComplete = std::move(allComplete);
  m_offered = 0;
  for (const Ref<GamePopupTipBase>& tip : m_PopUpTipList) tip->Init();
}

void GamePopupTipManager::ShowNextTip() {
  if (m_offered < m_PopUpTipList.size())
    return m_PopUpTipList[m_offered++]->ShowTip({this, &GamePopupTipManager::ShowNextTip});
  Event_AllComplete();
  gdk().Event_InGamePopupAllClosed();
}

void GamePopupTipManager::ShowTargetTip(int index, Callback<void()> done) {
  // As size_t, -1 is huge, so one comparison covers both ends.
  if (size_t(index) < m_PopUpTipList.size()) m_PopUpTipList[size_t(index)]->ShowTip(std::move(done));
}

}  // namespace QEB_GAME_EX
