#pragma once

#include "engine/engine.h"

namespace FennowPlus {

// What lies between two games: a curtain that closes and bears the next one's title, or darkness.
class TransStage : public Component {
 public:
  std::vector<Ref<Object>> m_cloth;  // the halves; they hang where they meet
  Ref<Panel> m_bonusGame, m_freeGame;
  Ref<Image> m_blackTrans;

  Routine Close(bool freeGame);  // until the title has been read
  void Open();                   // and with it the stage behind
  Routine FadeOut();             // to black
  void FadeIn();
  void Hide();

  FIELDS(m_cloth, m_bonusGame, m_freeGame, m_blackTrans)

 protected:
  void onCreate() override { Hide(); }

 private:
  Tween draw(bool isClosed);
  Routine open();
  Ref<Panel> m_title;
};

}  // namespace FennowPlus
