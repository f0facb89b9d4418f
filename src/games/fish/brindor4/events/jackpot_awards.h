#pragma once

#include "engine/motion/players.h"
#include "games/fish/common/stage/sound_manager.h"

class PX_UNumberAnimation;

namespace Brindor4::JPEvent {

using fish::BD2Plus_SoundManager;

// A jackpot's ball: it says which one is hit, and then flies to the seat that has hit it.
class JPNotice : public Component {
 public:
  void ShowNotice(Vec2 seat) { start(fly(seat)); }
  FIELDS(_particle, m_Sound)

 private:
  Routine fly(Vec2 seat);

  Ref<Particles> _particle;
  Ref<BD2Plus_SoundManager> m_Sound;
};

// The player's own win, which counts up. Once it is there its coins may fly.
class JPAward : public Component {
 public:
  void ShowWin(int32_t win, Callback<void()> cbCoinFly, Callback<void()> cbComplete);
  FIELDS(m_textWinValue, m_goCoins, m_Sound)

 private:
  Routine show(int32_t win, Callback<void()> cbCoinFly, Callback<void()> cbComplete);

  Ref<PX_UNumberAnimation> m_textWinValue;
  Ref<Object> m_goCoins;  // what bursts out of it then
  Ref<BD2Plus_SoundManager> m_Sound;
};

}  // namespace Brindor4::JPEvent
