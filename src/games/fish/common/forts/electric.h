#pragma once

#include "games/fish/common/forts/bullets.h"

namespace fish {

// The bullet of an electric jellyfish. Started, it names the fish within reach; when the server has said which of them
// die, it draws the chain to those and completes their catch.
class Electric : public BulletBase {
 public:
  Ref<FishBase> m_host;
  void PlayAnim(Ref<FishBase> host, std::vector<Ref<FishBase>> fishes);

  FIELDS_ON(BulletBase, m_LinkSpeed)

 protected:
  void OnMove() override;
  void OnExplosion() override {}
  void onDisable() override;

 private:
  Routine chain(std::vector<Ref<FishBase>> fishes);
  void link(Vec2 from, Vec2 to);

  float m_LinkSpeed = 0.25f;
  std::vector<Ref<Object>> transformList;
  SoundLoop m_hum;
};

}  // namespace fish
