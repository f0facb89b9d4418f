#pragma once

#include "engine/motion/animator.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/cells/cell_reel.h"
#include "games/slots/harrowind/rules/utility.h"

namespace Harrowind {

// Frames that pop up around the bonus symbols while the cells stop, each with a higher sound than the last.
class ListenModel : public Component {
 public:
  std::vector<Ref<Animator>> m_frames;  // by cell, with the states "Small" and "Large"
  Ref<GameSoundMgr> SndMgr;

  void OnReelStoped(int cell);
  void Reset();
  bool isSuccess() const { return m_hits >= kWanted; }  // enough for a bonus game
  FIELDS(m_frames, SndMgr)

 private:
  static constexpr int kWanted = 3;
  int m_hits = 0;
};

// Harrowind's 15 cells. In the main game they stop one after the other; where a face shows the same symbol on a fever's
// X, those five come first and the others follow slowly, until one has spoilt it. In the fever the last few roll, and
// brake.
class SlotMgt : public CellSet {
 public:
  Ref<ListenModel> m_listenModel;
  Ref<GameSoundMgr> SndMgr;

  void readyMain();                  // a usual spin
  void tease(const FeverLikeInfo&);  // the next Stop: that pattern first
  void readyFever(bool isFinal);     // few cells are left in the final mode, which brake
  bool isTeasing() const { return !m_like.feverIndex.empty(); }

  FIELDS_ON(CellSet, m_listenModel, SndMgr)

 protected:
  void onStop(How) override;
  float onTurn(int cell) override;
  void onRest(int cell, How) override;

 private:
  void setStrips(const slot::Strip&);
  bool isHeard(int cell) const;

  bool m_isFever = false, m_beHitedFailedIndex = false;
  FeverLikeInfo m_like;
};

}  // namespace Harrowind
