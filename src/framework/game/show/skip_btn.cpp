/*
 * Finds whichever bottom bar the scene has and passes Skip's visibility and click handler on to
 * it. find() has to run first; with neither bar the other calls do nothing.
 */
#include "framework/game/show/skip_btn.h"

#include "engine/scene/scene.h"
#include "framework/game/bars/slot_bar.h"
#include "framework/game/downbar/game_down_bar.h"

void SkipBtn::find() {
  older = scene::one<PX_SlotBar>();
  if (!older) newer = scene::one<PX_U_GameDownBar>();
}

void SkipBtn::show(bool isShown) const {
  if (older) older->SetSkipBtnActive(isShown);
  if (newer) newer->SetSkipBtnActive(isShown);
}

void SkipBtn::listen(const Callback<void()>& skip) const {
  if (older) older->SetSkipBtnClickedCB(skip);
  if (!newer) return;
  newer->RemoveSkipBtnClickedCB(skip);  // of the last show
  newer->AddSkipBtnClickedCB(skip);
}
