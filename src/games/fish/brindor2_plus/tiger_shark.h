#pragma once

#include "games/fish/common/sea/boss_base.h"

namespace BD2Plus {

struct ColliderPosInfo {
  int32_t index = 0;  // the first frame of this layout
  std::vector<Vec2> collidersPos;
  FIELDS(index, collidersPos)
};

// The tiger shark's clip plays once along its whole path, so it goes by the time and skips frames rather than being
// late. Its hit areas move with it; the last layout only marks where the one before it ends.
class TigerAnimation : public fish::BD2Plus_FishSpriteAnimation {
 public:
  void ResetToBeginning() override;
  void seek(float time) { m_iTotalTime = time; }
  FIELDS_ON(BD2Plus_FishSpriteAnimation, m_vecTfColliders, m_vecColliderInfo)

 protected:
  void onUpdate() override;

 private:
  void placeColliders();

  std::vector<Ref<Object>> m_vecTfColliders;
  std::vector<ColliderPosInfo> m_vecColliderInfo;
  float m_iTotalTime = 0;
};

// Comes out of a whirlpool and leaves through another; it can be hit only in between.
class TigerShark : public fish::BossBase {
 public:
  using BossBase::BossBase;
  void Sync(float syncTime) override;
  void ToggleAnimation(bool isOn) override;

 protected:
  void OnSpawned() override;
  void UpdateMoving(float gameTime) override;

 private:
  void openSwirl(std::string_view point);

  Ref<fish::BD2Plus_SpriteAnimation> m_aniEfft;
  bool m_bSetCollider = false, m_bShowDisappearEfft = false;
};

}  // namespace BD2Plus
