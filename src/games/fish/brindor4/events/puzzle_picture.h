#pragma once

#include "games/fish/brindor4/events/puzzle_network.h"
#include "games/fish/common/stage/sound_manager.h"

namespace Brindor4::EggEvent {

// While the piece is missing, its cover lies on the picture.
class PuzzlePiece : public Component {
 public:
  void Show(bool isOn);  // at once, and still
  void showGet();        // the cover flies off; a piece that is there shines once more
  bool isShown() const { return !m_Cover->activeSelf(); }
  bool isMoving() const { return m_move.running(); }
  FIELDS(m_Cover, m_Light, m_Sound)

 private:
  Routine shine(bool isNew);

  Ref<Object> m_Cover;
  Ref<Image> m_Light;
  Ref<fish::BD2Plus_SoundManager> m_Sound;
  Run m_move;
};

// A puzzle's picture below its nine pieces.
class UIPuzzle : public Component {
 public:
  void ChangePuzzleImage(Ref<Picture> picture) { m_Picture->picture = picture; }
  // What the picture lacks waits as new, until it can be shown coming; in recovery it is simply there.
  void SyncPuzzleFace(const puzzleGetInfo&, EventItemType, bool isRecovery);
  void ShowPuzzleFace(const puzzleGetInfo& fresh, Callback<void()> onEnd);
  void ShowCompeleteEffect(Callback<void()> onEnd);
  void Toggle(bool isOn);
  int32_t GetGottonCount() const;
  FIELDS(m_Picture, m_Pieces, m_Network)

 protected:
  void onUpdate() override;

 private:
  bool isMoving() const { return std::ranges::any_of(m_Pieces, &PuzzlePiece::isMoving); }

  Ref<Image> m_Picture;
  std::array<Ref<PuzzlePiece>, kPieces> m_Pieces;
  Ref<PuzzleNetwork> m_Network;
  Callback<void()> _aniEndCB;  // each time the last piece has come to rest
  bool m_wasMoving = false;
};

}  // namespace Brindor4::EggEvent
