#include "games/arcade/common/caldrith_machine/show/prize_anima_ctl.h"

#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"
#include "games/arcade/common/caldrith_machine/data/sprites.h"

REGISTER_COMPONENT(caldrith_machine::PrizeAnimaCtl)
REGISTER_COMPONENT(caldrith_machine::LogoCtl)
REGISTER_COMPONENT(caldrith_machine::WaitForNextRoundCtl)

namespace caldrith_machine {

void PrizeAnimaCtl::Play(int animalIndex, int64_t odds, int playCounts, int colorIndex) {
  m_animal->show(figureSprite(*m_data->edition, animalIndex, true));
  m_odds->text = "x" + m_data->oddsText(odds);
  play(m_container, "WinItem_Fadein");
  for (const auto& glow : m_winBgAnim) glow->setActive(false);
  if (colorIndex >= 0) play(m_winBgAnim.at(colorIndex), colorIndex == COLOR_RED_INDEX ? "WinBgRed" : "WinBgBlue", 0);
  m_passes = 0;
  m_playJob = kit::PSJob(_Play(playCounts));
}

Routine PrizeAnimaCtl::_Play(int playCounts) {
  for (; playCounts < 1 || m_passes < playCounts; ++m_passes) co_await played(m_animal->object(), "WinItem_cheer");
}

Routine PrizeAnimaCtl::passes(int count) {
  while (m_passes < count) co_await frame();
}

Routine PrizeAnimaCtl::Fadeout() {
  if (m_container->activeSelf()) co_await played(m_container, "WinItem_Fadeout");
  Reset();
}

void PrizeAnimaCtl::Reset() {
  m_container->setActive(false);
  m_playJob = {};
}

Routine LogoCtl::Fadein() {
  m_flashJob = kit::PSJob(_flashLogo());
  return played(m_logoContainer, "logoFadein");
}

Routine LogoCtl::Fadeout() {
  co_await playedOut(m_logoContainer, "logoFadeout");
  m_flashJob = {};
}

Routine LogoCtl::_flashLogo() {
  constexpr int32_t pause = 1200;
  for (;; co_await kit::waitTime(pause)) co_await played(m_logoAnim, "logoFlash");
}

Routine WaitForNextRoundCtl::Fadein() { return played(m_container, "waitForNextTurn_fadein"); }

Routine WaitForNextRoundCtl::Fadeout() { return playedOut(m_container, "waitForNextTurn_fadeout"); }

}  // namespace caldrith_machine
