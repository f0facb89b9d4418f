#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/cells/cell_reel.h"

namespace FennowPlus {

// Watches for a third star: once the first and the third column have shown one, the last column is awaited under a
// frame, with a sound of its own, and opens with a burst or comes to nothing.
class ListenModel : public Component {
 public:
  enum State : uint8_t {
    STATE_READY,
    STATE_HIT_1,
    STATE_HIT_2,
    STATE_LISTENING,
    STATE_LISTEN_SUCCESSED,
    STATE_RELEASE,
    STATE_FAILED
  };

  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Object>> m_frames;  // one over each cell
  Ref<Object> m_play2, m_play3;       // over the last column: the teaser, and its burst

  void Reset();  // a spin begins
  void OnReelStoped(int cell, uint8_t symbol);
  void Release();  // nothing more in this spin
  State state() const { return m_state; }

  FIELDS(SndMgr, m_frames, m_play2, m_play3)

 protected:
  void onCreate() override { Release(); }

 private:
  void hit(int cell, State next);
  void fail();
  void hideAll();
  State m_state = STATE_RELEASE;
  int m_stopCounts = 0;
};

// Fennow Plus's cells stop column by column. In the main game the last column lets a near win wait.
class SlotMgt : public CellSet {
 public:
  static constexpr float kHandUpTime = 2.1f;
  Ref<ListenModel> Listen;
  Ref<GameSoundMgr> SndMgr;
  bool m_beListening = true;  // not in free games

  FIELDS_ON(CellSet, Listen, SndMgr)

 protected:
  void onSpin() override;
  void onStop(How) override;
  float onTurn(int cell) override;
  void onRest(int cell, How) override;
};

}  // namespace FennowPlus
