#pragma once

#include "engine/engine.h"
#include "engine/motion/skeleton.h"
#include "framework/game/sound/game_sound_mgr.h"

namespace YK2 {

// The announcement of the free game, in which the hero flies in on his cloud, and the change between the two layouts
// behind a mask.
class YK2_TurnFreeUI : public Component {
 public:
  static constexpr int32_t kPromptChannel = 6;

  Ref<GameSoundMgr> SndMgr;
  Ref<Image> m_goMask;
  Ref<Object> m_goMainGame;  // the two layouts
  std::vector<Ref<Object>> m_goFreeGame;
  Ref<Object> m_goFreeUI;  // the announcement, with its animator
  Ref<Skeleton> m_sklHero;
  std::vector<Ref<Object>> m_vecPrWord;                   // the title of a mystery hit, and of one by scatters
  Ref<Object> m_goWheel, m_goWheelOri, m_goWheelParrent;  // the reels; their parents in the main game and the free one

  void reset();  // the main layout at once
  void InitPronouncement();
  void PlayInterlude(int32_t hit);
  void ClosePronouncement();
  void liftMask();
  void ChangeUI(bool isFree);  // it takes two seconds

  FIELDS(SndMgr, m_goMask, m_goMainGame, m_goFreeGame, m_goFreeUI, m_sklHero, m_vecPrWord, m_goWheel, m_goWheelOri,
         m_goWheelParrent)

 protected:
  void onCreate() override { reset(); }

 private:
  Routine interludeSounds();
  Routine change(bool isFree);
  void showLayout(bool isFree);
  void showMask(Color);

  Run m_sounds;
};

// The free game's music and its variant for battles: both play in step, and one of them is heard.
class YK2_FreeBGM : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<SoundSource>> m_audioFree;

  void PlayFreeBGM();
  void SwitchBattle(bool bisBattle);
  void EndFreeBGM();

  FIELDS(SndMgr, sized(m_audioFree, 2))

 private:
  bool m_bMute = false;
};

}  // namespace YK2
