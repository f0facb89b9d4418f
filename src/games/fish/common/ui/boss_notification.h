#pragma once

#include "engine/motion/players.h"
#include "games/fish/common/rules/fish_kind.h"
#include "games/fish/common/stage/camera_manager.h"

namespace fish {

struct KingIconInfo {
  int32_t KingKind = 0;
  Ref<Picture> KingImg, KingWord;
  FIELDS(KingKind, KingImg, KingWord)
};

// The band across the screen that announces a boss, for five seconds. At its end it switches the alarm off.
class BossNotification : public Component {
 public:
  void Notify(enumFishKind);  // one that it has no pictures of keeps the last one's
  void CancelNotify();

  FIELDS(m_tfCntr, m_tfLineTop, m_tfLineTopWord, m_tfLineBottom, m_imgBg, m_tfBorderTop, m_tfBorderBottom, m_imgBoss,
         m_vecImgBossEfft, m_imgBossWord, m_imgBossBg, m_imgEfftLight, m_vecPsBubble, m_vecKingIconInfo, m_Camera)

 protected:
  void onCreate() override { _init(); }

 private:
  void _init();
  void _showEffect();
  void sweepIn(Sequence&);
  void sweepOut(Sequence&);

  Ref<Object> m_tfCntr, m_tfLineTop, m_tfLineTopWord, m_tfLineBottom, m_tfBorderTop, m_tfBorderBottom;
  Ref<Image> m_imgBg, m_imgBoss, m_imgBossWord, m_imgBossBg, m_imgEfftLight;
  std::array<Ref<Image>, 3> m_vecImgBossEfft;  // ghosts of the boss
  std::vector<Ref<Particles>> m_vecPsBubble;
  std::vector<KingIconInfo> m_vecKingIconInfo;
  Ref<BD2Plus_CameraManager> m_Camera;
  std::vector<Tween> m_tweens, m_blinks;  // the light of one notice blinks on into the next
};

}  // namespace fish
