#pragma once

#include "engine/engine.h"

class GameSoundMgr;
namespace eng {
struct Animator;
}

namespace hollisk {

class GameClient;

// The rain over the course. In a race for which bad weather was announced it grows with the odds that the race pays.
class RainCtrl : public Component {
 public:
  enum Level : uint8_t { Medium, Big };

  Ref<GameClient> client;
  Ref<GameSoundMgr> sounds;
  Ref<Object> m_RootObj;
  std::vector<Ref<Image>> m_MediumRainImgList, m_BigRainImgList;
  std::vector<Ref<Object>> m_WhiteRainObjs;  // from the medium level on
  Ref<Animator> m_RainAnim;

  void Init();
  void Active(bool active);
  void SetLevel(Level);
  void TriggerThunder();  // for the lightning
  FIELDS(client, sounds, m_RootObj, m_MediumRainImgList, m_BigRainImgList, m_WhiteRainObjs, m_RainAnim)
  METHODS(TriggerThunder)

 private:
  Routine ActiveRain(std::vector<Ref<Image>> images, float alpha);
  void fall(float speed);
};

}  // namespace hollisk
