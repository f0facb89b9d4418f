/*
 * Shows a puzzle as a picture under covers and animates them as pieces come. A sync puts new
 * pieces into the network data, from where they come back through ShowPuzzleFace; recovery
 * uncovers them at once. A piece that moves counts as owned even while its cover is still visible.
 * onUpdate notices when the last movement has ended and calls the callback.
 */
#include "games/fish/brindor4/events/puzzle_picture.h"

#include "games/fish/brindor4/events/egg_sounds.h"
#include "games/fish/common/stage/effects.h"

REGISTER_COMPONENT(Brindor4::EggEvent::PuzzlePiece)
REGISTER_COMPONENT(Brindor4::EggEvent::UIPuzzle)

namespace Brindor4::EggEvent {

using fish::Uniform;

// --- a piece

void PuzzlePiece::Show(bool isOn) {
  m_move.stop();
  tween::killOn(m_Cover);
  m_Cover->setActive(!isOn);
  // A cover that flew off was left large and transparent, so both are put back before it can hide
  // the piece again.
  m_Cover->setScale(Uniform(1));
  m_Cover->get<Panel>()->alpha = 1;
  m_Light->color.a = 0;
}

void PuzzlePiece::showGet() {
  // Has to be read before Show, which stops the movement and sets the cover.
  const bool isNew = !isShown() && !isMoving();
  Show(!isNew);
  m_Sound->PlaySFX(isNew ? EggSound::SE_PUZZLE_NEW_GET : EggSound::SE_PUZZLE_ROUND_FRAME);
  object().setIndex(-1);
  m_move = start(shine(isNew));
}

Routine PuzzlePiece::shine(bool isNew) {
  constexpr float kFliesOff = 0.45f, kGrown = 1.6f, kLight = 0.85f, kFades = 0.7f;
  m_Light->color.a = kLight;
  if (isNew) {
    tween::scale(m_Cover, Uniform(kGrown), kFliesOff).ease(Ease::OutQuad);
    // Growing and fading take equally long, so waiting for the fade is enough.
    co_await tween::fade(m_Cover->get<Panel>(), 0, kFliesOff);
    m_Cover->setActive(false);
  }
  co_await tween::fade(m_Light, 0, kFades);
}

// --- the picture

void UIPuzzle::SyncPuzzleFace(const puzzleGetInfo& told, EventItemType type, bool isRecovery) {
  for (size_t i = 0; i < kPieces; ++i) {
    PuzzlePiece& piece = *m_Pieces[i];
    const bool isOwned = told.getData[i] == 1;
    // A moving piece counts as there, so a sync in the middle of its flight doesn't queue it
    // twice.
    if (isOwned == (piece.isShown() || piece.isMoving())) continue;
    if (isOwned && !isRecovery)
      m_Network->data.SetPuzzleGet(type, int32_t(i));
    else
      piece.Show(isOwned);
  }
}

void UIPuzzle::ShowPuzzleFace(const puzzleGetInfo& fresh, Callback<void()> onEnd) {
  _aniEndCB = std::move(onEnd);
  for (size_t i = 0; i < kPieces; ++i) {
    if (fresh.getData[i] == 1)
      m_Pieces[i]->showGet();
    else if (m_Pieces[i]->isShown())
      m_Pieces[i]->Show(true);
  }
}

void UIPuzzle::ShowCompeleteEffect(Callback<void()> onEnd) {
  _aniEndCB = std::move(onEnd);
  for (const Ref<PuzzlePiece>& piece : m_Pieces) piece->showGet();
}

void UIPuzzle::Toggle(bool isOn) {
  if (!isOn) {
    // Closing in the middle of a movement is not an end: without this the next update would see
    // one and call the callback.
    m_wasMoving = false;
    for (const Ref<PuzzlePiece>& piece : m_Pieces)
      if (piece->isMoving()) piece->Show(true);
  }
  object().setActive(isOn);
}

int32_t UIPuzzle::GetGottonCount() const {
  return int32_t(
      std::ranges::count_if(m_Pieces, [](const auto& piece) { return piece->isShown() || piece->isMoving(); }));
}

void UIPuzzle::onUpdate() {
  // The exchange yields the last update's state and stores the present one, so only moving then
  // still counts as an end.
  const bool hasEnded = std::exchange(m_wasMoving, isMoving()) && !m_wasMoving;
  if (const Callback<void()> onEnd = _aniEndCB; hasEnded && onEnd) onEnd();
}

}  // namespace Brindor4::EggEvent
