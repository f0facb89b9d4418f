#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/table/common/panels/shake_camera.h"

namespace chinese_poker {

// What happens to those who lose everything: toy guns for one, a broadside or a bomb for all, and a dragon.
class Effects : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<Object> gun, ball;  // the gun is drawn pointing to the right
  Ref<Image> gunImage, ballImage;
  std::vector<Ref<Picture>> gunPictures, ballPictures;  // normal, high hall
  std::vector<Ref<Object>> splashes;                    // one for each who can be hit
  Ref<Object> ShowDragon, ShowHomeRun_Normal, ShowHomeRun_HighClass;
  Ref<Panel> m_HomeRunAnnounce;
  Ref<Object> m_HomeRunAnnounce_Bg, m_HomeRunAnnounce_Word;
  Ref<table::ShakeCameraControl> shake;

  Routine shoot(Vec3 from, Vec3 at, int victim, bool isHighClass);
  Routine homeRun(Vec3 from, std::vector<Vec3> at, bool isHighClass);
  Routine dragon(Vec3 from, std::vector<Vec3> at);
  void clear();
  FIELDS(SndMgr, gun, ball, gunImage, ballImage, sized(gunPictures, 2), sized(ballPictures, 2), sized(splashes, 3),
         ShowDragon, ShowHomeRun_Normal, ShowHomeRun_HighClass, m_HomeRunAnnounce, m_HomeRunAnnounce_Bg,
         m_HomeRunAnnounce_Word, shake)

 protected:
  void onStart() override { clear(); }

 private:
  enum ShakeMode { Thunder, Bomb };
  void hit(size_t victim, Vec3 at);  // cries, too
  void shakeCamera(ShakeMode);
  Routine announceHomeRun();
};

}  // namespace chinese_poker
