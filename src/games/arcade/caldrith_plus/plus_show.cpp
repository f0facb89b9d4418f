/*
 * Puts the doubling ball and the coloured head on top of the shared dragon show. The current
 * drawing decides what happens: free stops bring the transformed head with its own music and beam,
 * and doubled odds bring the ball. The ball fades in as the drawing begins, flies once the win
 * panel is up and is cleared by Reset. The head changes during PlayLazer and changes back in
 * headFaded.
 */
#include "games/arcade/caldrith_plus/plus_show.h"

#include "games/arcade/common/caldrith_machine/data/game_audio.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"
#include "games/arcade/common/caldrith_machine/ring/run_ctl.h"

REGISTER_COMPONENT(caldrith_plus::PlusShow)

namespace caldrith_plus {

using namespace caldrith_machine;

// Relies on the order of the prize types: one added above PRIZE_TYPE_FREE_ONE would count as free
// stops too.
bool PlusShow::hasFreeStops() const { return m_data->cmdGameDrawing.m_uiPrizeType >= PRIZE_TYPE_FREE_ONE; }

Routine PlusShow::drawingBegins() {
  log::write(log::Debug, text::format("ballEffectOddsX2PlusWin = {0}", {m_data->payout().oddsHitSettleSymbolWin()}));
  if (m_data->cmdGameDrawing.hasOddsX2()) co_await m_ballEffectCtl->PlayFadein();
}

void PlusShow::playRoundMusic() {
  // Free stops are asked for first, so a draw that also has doubled odds gets the transform music
  // and not the ball's.
  if (hasFreeStops()) {
    GameAudio::Play("NewLightsprize");
    GameAudio::PlayMusic("NewTransformMusic");
  } else if (m_data->cmdGameDrawing.hasOddsX2()) {
    GameAudio::playRandomGameMusic(m_data->roundNo, 2, 3);
  } else {
    DragonShow::playRoundMusic();
  }
}

Routine PlusShow::PlayLazer() {
  return hasFreeStops() ? transform(m_data->cmdGameDrawing.m_uiPrizeType == PRIZE_TYPE_FREE_TWO)
                        : DragonShow::PlayLazer();
}

Routine PlusShow::transform(bool beRed) {
  co_await kit::waitTime(delayForStrartRedBlueDragonLazerTransform);
  GameAudio::Play("NewTransform");
  m_dragonHeadEffect->setActive(true);
  co_await kit::waitTime(dragonHeadEffectDelayTime);

  m_dragonHeadPlus->show(beRed ? "紅龍頭_02" : "藍龍頭_02");
  m_dragonSeatPlus->show(beRed ? "紅龍頭_01" : "藍龍頭_01");
  // Head and seat fade in side by side. Both have to end before showPlusHead hides the normal
  // pair, or a half-faded head would stand there alone.
  co_await ended({beside(this, played(m_dragonHeadPlus->object(), "DragonHeadPlus_fadein")),
                  beside(this, played(m_dragonSeatPlus->object(), "DragonSeatPlus_fadein"))});
  showPlusHead(true);
  co_await kit::waitTime(dragonHeadDelayTimeShowLazerForRedBluePrize);

  aim(100);
  co_await kit::waitTime(200);
  play(beRed ? m_lazerPlusRed : m_lazerPlusBlue, "DragonHeadLazerAnim");
  co_await kit::waitTime(800);
}

void PlusShow::showPlusHead(bool be) {
  m_dragonHeadPlus->object().setActive(be);
  m_dragonSeatPlus->object().setActive(be);
  m_dragonHeadNormal->setActive(!be);
  m_dragonSeatNormal->setActive(!be);
}

Routine PlusShow::StopLazer() {
  m_lazerPlusRed->setActive(false);
  m_lazerPlusBlue->setActive(false);
  return DragonShow::StopLazer();
}

// The ball starts after one second or at the end of the panel's fade-in, whichever is later: a
// fade of 600 ms gives 1000, one of 1400 ms gives 1400. Without doubled odds it returns at once.
Routine PlusShow::winPanelUp(kit::PSJob itsFadein) {
  if (!m_data->cmdGameDrawing.hasOddsX2()) co_return;
  co_await kit::waitTime(1000);
  co_await ended({itsFadein});  // the ball needs its symbol
  co_await m_ballEffectCtl->PlayPlusOddsRate();
}

void PlusShow::Reset() {
  DragonShow::Reset();
  m_ballEffectCtl->Clear();
  m_dragonHeadEffect->setActive(false);
}

}  // namespace caldrith_plus
