#pragma once

#include "engine/engine.h"

namespace fish {

// The sea floor behind the fish, as wide as the screen. Between two levels it fades into another one.
class BD2Plus_SceneManager : public Component {
 public:
  void LoadScene(int32_t sceneID);  // any number: it is taken round the maps
  void FadeScene(int32_t sceneID);  // lost while another fade runs

  FIELDS(m_MapList, m_Shown, m_Coming, m_duration)

 protected:
  void onUpdate() override;

 private:
  Ref<Picture> map(int32_t sceneID) const { return m_MapList.at(uint32_t(sceneID) % m_MapList.size()); }

  std::vector<Ref<Picture>> m_MapList;
  Ref<Image> m_Shown, m_Coming;
  float m_duration = 7;
  Tween m_fade;
};

}  // namespace fish
