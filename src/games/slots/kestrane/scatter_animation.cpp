/*
 * Plays the scatter motions over the cells, driven by two events of the wheel. A reel's bounce
 * marks its counting scatters and starts their landing; its rest decides by IsResultScatter
 * whether the marked ones sway on or end. onUpdate then keeps the sway going until the marks are
 * cleared. The win motions are started from outside, either at once or after a short show in fast
 * mode.
 */
#include "games/slots/kestrane/scatter_animation.h"

#include "games/slots/kestrane/wheel_mgr.h"

namespace Kestrane {

REGISTER_COMPONENT(Ksn_ScatterAnimation)

void Ksn_ScatterAnimation::onStart() {
  gameManager->m_WheelMgr->bounces.add({this, &Ksn_ScatterAnimation::ReelScatterStopAnimation});
  gameManager->m_WheelMgr->rests.add({this, &Ksn_ScatterAnimation::ReelStopSymEft});
}

void Ksn_ScatterAnimation::onUpdate() {
  // A marked cell is taken up again once its object is inactive, so the loop follows the landing
  // instead of cutting it off.
  for (size_t cell = 0; IsResultScatter && cell < slot::kCells; ++cell)
    if (IsScatterPremature[cell] && !list_scatterAnim[cell]->object().activeSelf())
      list_scatterAnim[cell]->PlayAction(Loop);
}

void Ksn_ScatterAnimation::InitScatter() {
  // The marks go first, or onUpdate would start a cell again as soon as it had hidden.
  IsScatterPremature.reset();
  for (const Ref<Ksn_ActionCtrl>& cell : list_scatterAnim) cell->hideAfterPass();
}

void Ksn_ScatterAnimation::CloseScatterObj() {
  stopAll();
  IsScatterPremature.reset();
  for (const Ref<Ksn_ActionCtrl>& cell : list_scatterAnim) cell->object().setActive(false);
}

void Ksn_ScatterAnimation::ReelScatterStopAnimation(int32_t reel) {
  if (isQuiet() && !gameManager->m_WheelMgr->haveListen()) return;
  for (int32_t cell = reel * slot::kRows; cell < (reel + 1) * slot::kRows; ++cell) {
    if (!gameManager->data.isRunScatter(cell)) continue;
    IsScatterPremature.set(size_t(cell));
    list_scatterAnim[size_t(cell)]->PlayAction(Landing);
  }
}

void Ksn_ScatterAnimation::ReelStopSymEft(int32_t reel) {
  IsResultScatter = false;
  for (int32_t cell = reel * slot::kRows; cell < (reel + 1) * slot::kRows; ++cell) {
    if (!gameManager->data.isRunScatter(cell)) continue;
    // The flag also tells the first scatter of this reel from a further one: on reel 1 the first
    // plays Scatter_Stop02, the next WinNorOnce.
    const std::string clip = IsResultScatter ? "WinNorOnce" : "Scatter_Stop0" + std::to_string(reel + 1);
    if (!isQuiet()) gameManager->m_AudioMgr->Play(clip.c_str(), 1);
    IsResultScatter = true;
  }
  // A reel without a counting scatter breaks the run, so the scatters before it stop swaying as
  // well.
  if (!IsResultScatter) InitScatter();
}

void Ksn_ScatterAnimation::FastMode_ListenScatterShow(int32_t reels) {
  // This goes by the symbols now on the reels, not by the run in the data.
  for (int32_t cell = 0; cell < reels * slot::kRows; ++cell)
    if (gameManager->m_WheelMgr->symbolOf(cell) == Scatter) list_scatterAnim[size_t(cell)]->PlayAction(Loop);
}

void Ksn_ScatterAnimation::ShowScatterWild() {
  gameManager->m_AudioMgr->Play("Scatter_trigger");
  showWin();
}

Routine Ksn_ScatterAnimation::FastMode_ShowScatter() {
  FastMode_ListenScatterShow(slot::kReels);
  co_await seconds(0.5);
  gameManager->m_AudioMgr->Play("Scatter_trigger");
  co_await seconds(0.5);
  showWin();
}

void Ksn_ScatterAnimation::showWin() {
  for (int32_t cell = 0; cell < slot::kCells; ++cell)
    if (gameManager->data.isRunScatter(cell)) list_scatterAnim[size_t(cell)]->PlayAction(Win);
}

}  // namespace Kestrane
