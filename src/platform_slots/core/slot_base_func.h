#pragma once

#include "engine/scene/scene.h"
#include "platform_slots/core/slot_game_ex.h"

namespace QEB_GAME_EX {

namespace SlotBaseFunc {
void SetBaseCameraClearType();
std::string ScoreAbbr(double score, int decimals, bool checkBillions);  // 12,399 is "12.3K"
Vec3 SquareBezier(float t, Vec3 p0, Vec3 p1, Vec3 p2);
// Shows it as if for the first time. Animators would go on from where they were hidden.
void showAnew(Object&);
// A clone of `shape` from the pool, shown anew, at its own size and at a place in the world.
Ref<Object> spawnAt(Pool&, Ref<Object> shape, Ref<Object> parent, Vec3 worldPos);
}  // namespace SlotBaseFunc

// The platform hears of an error as the digits of type + code.
struct ErrorCode {
  enum Type : int32_t { ParseError = 100, InitError = 200, NetworkError = 900 };
  enum Code : int32_t { StartGame = 1, Spin, FeverGame };
  static void SendErrorCodeEvent(Type, Code, std::string_view why);
};

struct CoinParticleSettingData {
  Ref<Material> m_Mat;
  float m_fStartSizeMax = 0.4f;
};
struct PlatformUIDepthSettingData {
  int32_t m_iDepth = -1;
  WinType m_TriggerWinTypeAbove = WinType::NoWin;
};
struct CustomSettingData {
  static inline CoinParticleSettingData s_CoinParticleSettingData;
  static inline PlatformUIDepthSettingData s_PlatformUIDepthSettingData;
};

}  // namespace QEB_GAME_EX
