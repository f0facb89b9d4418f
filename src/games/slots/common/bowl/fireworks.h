#pragma once

#include "engine/motion/players.h"
#include "framework/game/ui/image_animation.h"
#include "games/slots/common/column/audio_mgr.h"

// A string of crackers that swings and bursts from its end upwards, right and left in turn, for as long as it is shown.
class BowlFireCracker : public Component {
 public:
  Ref<ColumnAudioMgr> m_AudioMgr;
  Ref<Sound> m_Sound;
  Ref<Object> m_rtFireCrackerRoot, m_rtBomb, m_goFcTop, m_goFinalBombGroup, m_goFinalBomb;
  Ref<Particles> m_FCparticle;
  std::vector<Ref<Object>> m_vecFC_Left, m_vecFC_Right;  // from the top
  Ref<Image> m_imgLine;                                  // the fuse
  float m_fBombTime = 0.2f;

  void FC_Play();

  FIELDS(m_AudioMgr, m_Sound, m_rtFireCrackerRoot, m_rtBomb, m_goFcTop, m_goFinalBombGroup, m_goFinalBomb, m_FCparticle,
         m_vecFC_Left, m_vecFC_Right, m_imgLine, m_fBombTime)

 protected:
  void onDisable() override { cancelInvokes(); }

 private:
  void showString(bool);
  void tick();
  size_t m_ticks = 0;
};

// Fireworks, each near its place in the scene: three at once, and then another that is free, again and again.
class BowlFireWorkMgr : public Component {
 public:
  Ref<ColumnAudioMgr> m_AudioMgr;
  std::vector<Ref<pX_UImageAnimation>> m_vecFireWork;  // each below an object that is its home

  void ShowFireWork();
  void HideAllFireWork();

  FIELDS(m_AudioMgr, m_vecFireWork)

 private:
  void ShowRandomFireWork();
  void setOff(pX_UImageAnimation&);
};
