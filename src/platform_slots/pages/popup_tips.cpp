/*
 * Offers popup tips in list order. ShowTip stores a callback and either shows the tip or, if its
 * condition fails, hides it at once; Hide runs the callback, which moves the manager on to the
 * next tip. Init has to precede ShowNextTip, since it sets the callback for the end.
 */
#include "platform_slots/pages/popup_tips.h"

#include "platform_slots/core/slot_base_func.h"

REGISTER_COMPONENT(QEB_GAME_EX::GamePopupTipBase)
REGISTER_COMPONENT(QEB_GAME_EX::GamePopupTipManager)

namespace QEB_GAME_EX {

void GamePopupTipBase::Init() { object().setActive(false); }

void GamePopupTipBase::ShowTip(Callback<void()> done) {
  Event_HideCompelte = std::move(done);
  // A tip that needn't be seen also goes through Hide, so the chain continues without it.
  CheckConditional() ? Show() : Hide();
}

void GamePopupTipBase::Show() {
  SlotBaseFunc::showAnew(object());
  gdk().Event_InGamePopupOneOpened();
}

void GamePopupTipBase::Hide() {
  object().setActive(false);
  // The callback is taken out before it runs: a second Hide finds none, and a ShowTip made from
  // within it can store a new one.
  if (const auto done = std::exchange(Event_HideCompelte, nullptr)) done();
}

void GamePopupTipManager::Init(Callback<void()> allComplete) {
  Event_AllComplete = std::move(allComplete);
  m_done = 0;
  for (const Ref<GamePopupTipBase>& tip : m_PopUpTipList) tip->Init();
}

void GamePopupTipManager::ShowNextTip() {
  if (m_done < m_PopUpTipList.size())
    return m_PopUpTipList[m_done]->ShowTip({this, [this] { ++m_done, ShowNextTip(); }});
  // Reached at once with an empty list, otherwise after the last tip has been hidden.
  Event_AllComplete();
  gdk().Event_InGamePopupAllClosed();
}

void GamePopupTipManager::ShowTargetTip(int index, Callback<void()> done) {
  // An index outside the list shows nothing, and done isn't called.
  if (size_t(index) < m_PopUpTipList.size()) m_PopUpTipList[size_t(index)]->ShowTip(std::move(done));
}

}  // namespace QEB_GAME_EX
