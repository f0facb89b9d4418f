#pragma once

#include "framework/game/sound/game_sound_mgr.h"

// The sounds of a slot. The names that reels, win display and round ask for (BGM_MAIN, SE_SPIN_STOP and so on) stand
// for the files that every slot's album has; the table is in the source. A scene names only what is different:
//
//   <Slot_SoundMgr m_sFolder="harbour"><m_vecClip name="SE_SOUNDFX" files="splash|gong"/></Slot_SoundMgr>
class Slot_SoundMgr : public GameSoundMgr {
 public:
  Slot_SoundMgr() { m_bOwnChannels = true, m_fMusicDip = 0; }
  static constexpr int32_t kWinChannel = 1;      // wins and banners
  static constexpr int32_t kScatterChannel = 5;  // a scatter lands; four or five of a kind

 protected:
  const std::vector<Files>& usualClips() const override;
};
