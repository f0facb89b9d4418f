#pragma once

#include "framework/game/sound/game_sound_mgr.h"

namespace Sorvil {

class GameConfig;

// The board that tells how many free games were won, or added: three arrows hit it, and each brings some of the words.
class FreeGameEntryCtl : public Component {
 public:
  Ref<GameConfig> Config;
  Ref<GameSoundMgr> SndMgr;
  Ref<Panel> m_container;
  Ref<Label> m_winSpinCountText;
  std::vector<Ref<Object>> m_arrows, m_words;  // in the order in which they come

  Routine Fadein(int32_t spins);
  Routine Fadeout();
  bool beActive() const { return m_container->object().activeSelf(); }
  void Reset();

  FIELDS(Config, SndMgr, m_container, m_winSpinCountText, m_arrows, m_words)

 protected:
  void onCreate() override { Reset(); }
};

}  // namespace Sorvil
