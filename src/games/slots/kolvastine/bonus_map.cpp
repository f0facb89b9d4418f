/*
 * Shows one stop of the map and what is hidden behind its tree. Init() empties it, then either
 * plant() puts up a tree or showOpened() sets the find without motion. ClickedMap() plays the
 * opening step by step and fires shines when the light should leave. m_bthisMapIsOver tells the
 * controller that this stop can no longer be picked.
 */
#include "games/slots/kolvastine/bonus_map.h"

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/kolvastine/rules/records.h"

REGISTER_COMPONENT(Kolvast_BonusMapHnd)

using enum Kolvast_Protocol::BonusSymbol;

// The motion starts with the call itself; the result is only the wait for its length, for callers
// that want to see it through.
Wait Kolvast_BonusMapHnd::play(const char* state) {
  m_motion->play(state);
  return seconds(m_motion->lengthOf(state));
}

void Kolvast_BonusMapHnd::Init() {
  stopAll();
  m_motion->play("Rest");
  m_motion->step(0);
  m_bthisMapIsOver = false;
  for (const Ref<Widget>& part :
       {Ref<Widget>(m_goMapTreeRock), Ref<Widget>(m_goAnimalSymbol), Ref<Widget>(m_goOddsLabel)})
    part->object().setActive(false);
  m_goCarSymbol->setActive(false);
  // On again for the next use, since showOpened() and an opening on the last stage switch it off.
  m_goCarNextStage->setActive(true);
}

void Kolvast_BonusMapHnd::plant(int map) {
  m_goMapTreeRock->picture = m_vecTree.at(size_t(map));
  m_goMapTreeRock->nativeSize();
  m_goMapTreeRock->object().setActive(true);
}

void Kolvast_BonusMapHnd::showOpened(int32_t photo, const std::string& stageOdds) {
  m_bthisMapIsOver = true;
  if (photo == BONUS_SYMBOL_NEXTSTAGE) {
    m_goCarNextStage->setActive(false);
    m_goCarOddsLabel->text = stageOdds;
    m_goCarSymbol->setActive(true);
  } else {
    // The list is indexed by the photo's own number, so the empty photo needs its picture at that
    // place as well.
    m_goAnimalSymbol->picture = m_vecSymbol.at(size_t(photo));
    m_goAnimalSymbol->object().setActive(true);
  }
}

void Kolvast_BonusMapHnd::wiggle() { m_motion->play("Wiggle"); }

Routine Kolvast_BonusMapHnd::ClickedMap(int32_t photo, const std::string& odds, bool isLastStage) {
  static constexpr const char* kCalls[] = {"SYMBOL_LION", "SYMBOL_ELEPHANT", "SYMBOL_RHINOCEROS", "SYMBOL_ZEBRA",
                                           "SYMBOL_OSTRICH"};
  // A coroutine keeps only the reference, so the text is copied before the first wait, after which
  // the caller's string might be gone.
  const std::string told = odds;
  SndMgr->Play("SYMBOL_TREE");
  co_await play("Tree");
  m_goMapTreeRock->object().setActive(false);
  if (photo == BONUS_SYMBOL_NEXTSTAGE) {
    SndMgr->Play("SYMBOL_CAR");
    m_goCarNextStage->setActive(!isLastStage);
    m_goCarOddsLabel->text = told;
    m_goCarSymbol->setActive(true);
    constexpr double kUntilItShines = 0.7, kPause = 0.5;
    m_motion->play("Car");
    co_await seconds(kUntilItShines);
    shines();
    // The rest of the motion and a pause: if Car lasts 2 seconds, 1.8 follow the first 0.7.
    co_await seconds(m_motion->lengthOf("Car") - kUntilItShines + kPause);
  } else {
    if (photo == BONUS_SYMBOL_SPACE) SndMgr->Play("SYMBOL_CAMERA");
    m_goAnimalSymbol->picture = m_vecSymbol.at(size_t(photo));
    m_goAnimalSymbol->object().setActive(true);
    co_await play("Picture");
    // The table has entries for the five animals only; the empty photo has had its camera sound
    // before.
    if (photo != BONUS_SYMBOL_SPACE) SndMgr->Play(kCalls[photo]);
    co_await seconds(0.2);
  }
  m_bthisMapIsOver = true;
  // Cars and empty photos are done here; the odds label and the light below belong to the animals.
  if (photo >= BONUS_SYMBOL_NEXTSTAGE) co_return;
  m_goOddsLabel->text = told;
  m_goOddsLabel->object().setActive(true);
  m_motion->play("Odds");
  shines();
  co_await seconds(0.5);
}
