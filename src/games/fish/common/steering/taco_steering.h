#pragma once

#include "games/fish/common/steering/steering.h"

namespace fish {

// One tentacle of the kraken, at one of six places: it rises, swings with a sight on its tip, and withdraws. The ground
// may turn below it, and it turns along.
class KingTacoSteering : public Steering {
 public:
  struct FootInfo {
    Vec2 Pos;
    float Rot, Scale;
    int32_t Depth;
    float Alive;  // seconds that it can be hit for
  };
  static constexpr int32_t kLocations = 6;
  static bool isLocation(int32_t seed) { return seed >= 0 && seed < kLocations; }

  // The seed is the place. The ground's turn in degrees is asked at each update; without a ground that turns it is 180.
  // `swingsForAll` its time: that begins when it is out, and until it withdraws it can be hit.
  KingTacoSteering(const Start&, const SeaField&, eng::Callback<float()> groundTurn = [] { return 180.f; },
                   bool swingsForAll = false);

  const FootInfo& place() const { return m_place; }
  int32_t location() const { return m_start.seed; }
  Vec2 tip() const { return m_tip; }                // from `position`, unturned and unscaled
  float reach() const { return m_reach; }           // how far it has come out, 0 to 1
  bool isSwinging() const { return m_isSwinging; }  // else its sight is faint

 protected:
  void begin() override;
  bool step(float dt) override;

 private:
  enum ENUM_STEERING_STATE { APPEAR, SWING, SWING_TO_RETRACT, RETRACT };
  void enter(ENUM_STEERING_STATE, std::string_view clip, int32_t frames);

  const FootInfo& m_place;
  eng::Callback<float()> m_groundTurn;
  const bool m_swingsForAll;
  float m_since = 0;  // when its time began
  ENUM_STEERING_STATE m_state = APPEAR;
  Frames m_frames;
  Vec2 m_tip;
  float m_reach = 0;
  bool m_isSwinging = false;
};

}  // namespace fish
