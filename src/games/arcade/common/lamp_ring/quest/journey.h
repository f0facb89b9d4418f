#pragma once

#include "engine/engine.h"
#include "engine/motion/skeleton.h"

// The hero on his way, inside the ring.
namespace lamp_ring {

// A land that passes without end.
class BackgroundHnd : public Component {
 public:
  Ref<Image> m_textureBg;
  float m_fRectW = 0.577f;                             // the share of the picture that shows
  float m_fNormalSpeed = 0.02f, m_fFastSpeed = 0.12f;  // pictures a second

  void play(bool bFast) { m_fSpeed = bFast ? m_fFastSpeed : m_fNormalSpeed; }
  void Stop() { m_fSpeed = 0; }
  FIELDS(m_textureBg, m_fRectW, m_fNormalSpeed, m_fFastSpeed)

 protected:
  void onCreate() override { m_textureBg->window = {1 - m_fRectW, 0, m_fRectW, 1}; }
  void onUpdate() override;

 private:
  float m_fSpeed = 0;
};

// The hero flies in, and goes from one animation to the next as the scene's records say.
class MonkeyFlyHnd : public Component {
 public:
  ENUM(FlyStu, int32_t, NONE = -1, NORMAL, SPEED_UP, SPEED_UP_LOOP, SPEED_DOWN, INTO_BATTLE)
  struct FlyStuInfo {
    FlyStu m_fsStu = NONE;
    std::string m_szName;
    FlyStu m_fsNextStu = NONE;  // itself: it loops
    bool m_bShadow = false;
    FIELDS(m_fsStu, m_szName, m_fsNextStu, m_bShadow)
  };
  Ref<Skeleton> m_aniMonkey;
  Ref<Object> m_shadow;  // of his speed
  std::vector<FlyStuInfo> m_vecFlyStuInfo;

  void setShow(FlyStu);
  Routine play(FlyStu);  // until the next one has taken over
  FIELDS(m_aniMonkey, m_shadow, m_vecFlyStuInfo)

 protected:
  void onCreate() override;

 private:
  void _showIntoStage();

  FlyStu m_fsStu = NONE;
  Vec3 m_place;
};

// The curtain between the place of a fight and the next stretch of the way.
class ChgStageAniHnd : public Component {
 public:
  Ref<Panel> m_Ani;

  void fadeIn();
  void fadeOut();
  FIELDS(m_Ani)
};

}  // namespace lamp_ring
