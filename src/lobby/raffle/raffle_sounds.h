#pragma once

#include <map>

#include "engine/engine.h"
#include "engine/sound/sound.h"

namespace Raffle {

// The raffle's clips, on its icon, which is always there while any of its screens is.
class SoundManager : public Component {
 public:
  static SoundManager& Instance() { return *s_instance; }
  void Play(Ref<Sound>, bool bStopSameCip = true);
  static void FadeOutAndInBGM(Ref<Sound>);
  static void PlayLobbyBGM();  // not in a game

  Ref<Sound> BGM_Standby, BGM_Draw, BGM_DrawBigwin;
  Ref<Sound> SE_DrawFull, SE_DrawNotice, SE_DrawStart, SE_DrawWin, SE_ColorFilm, SE_BtnClick;
  FIELDS(BGM_Standby, BGM_Draw, BGM_DrawBigwin, SE_DrawFull, SE_DrawNotice, SE_DrawStart, SE_DrawWin, SE_ColorFilm,
         SE_BtnClick)

 private:
  void onCreate() override { s_instance = this; }
  static inline Ref<SoundManager> s_instance;
  struct Playing {
    int32_t channel = -1;
    double end = 0;
  };
  std::map<const Sound*, Playing> m_dicSnd;
};

inline SoundManager& sounds() { return SoundManager::Instance(); }

}  // namespace Raffle
