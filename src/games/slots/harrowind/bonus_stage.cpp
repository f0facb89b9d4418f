/*
 * Leads each bonus game from the main screen and back: title, curtain, the game itself, win show,
 * Take. play fixes the order and calls the virtual steps of the derived stage, with begin before
 * prepare and shown before game. A recovered round leaves out the title and the curtain.
 */
#include "games/slots/harrowind/bonus_stage.h"

#include "games/slots/harrowind/you_win.h"

REGISTER_COMPONENT(Harrowind::BonusEntry)

namespace Harrowind {

Routine played(Ref<Animator> what, std::string state) {
  what->object().setActive(true);
  what->play(state);
  co_await seconds(what->lengthOf(state));
}

Routine BonusEntry::Play(const Object& title) {
  for (const Ref<Object>& each : m_bonusObj) each->setActive(each.get() == &title);
  return played(m_src, "Show");
}

Routine BonusEntry::cover() { return played(m_transEntry, "In"); }

Routine BonusEntry::uncover() {
  co_await played(m_transEntry, "Out");
  Clear();
}

void BonusEntry::Clear() {
  Hide();
  m_transEntry->object().setActive(false);
}

void BonusStage::hide() {
  m_src->setActive(false);
  m_bonusEntry->Clear();
}

void BonusStage::checkWin(int32_t itemWin, int32_t totalWin) {
  if (itemWin < 0 || totalWin < 0) throw Error("a win is below 0");
}

Routine BonusStage::play(bool isRecovered) {
  m_src->setActive(true);  // what it holds is found by its components once they have been made
  begin(isRecovered);
  if (isRecovered) {
    Main->ShowMainLayer(false);
  } else {
    // begin needed the stage active; now it is hidden again while the title plays.
    hide();
    co_await m_bonusEntry->Play(*m_title);
  }
  co_await prepare();
  if (!isRecovered) co_await m_bonusEntry->cover();
  // In a new round the closed curtain hides the exchange from here to shown.
  m_bonusEntry->Hide();
  m_src->setActive(true);
  Main->ShowMainLayer(false);
  shown();
  if (!isRecovered) co_await m_bonusEntry->uncover();
  co_await game(isRecovered);

  sounds().StopMusic();
  sounds().PlayBGM(winMusic());
  co_await Main->m_youWin->playBonusWin(totalWin());
  co_await Main->Bars->waitForTake();
  // The shown win goes back to 0 only after the player has taken it.
  Main->showWinNow(0);
  sounds().StopMusic();
  Main->ShowMainLayer(true);
  Main->clearShow();
  hide();
}

Routine BonusStage::startClicked() { co_await Main->Bars->waitForStart(); }

Routine BonusStage::nextStart() {
  if (Main->playsBonusItself())
    co_await seconds(1);
  else
    co_await startClicked();
}

}  // namespace Harrowind
