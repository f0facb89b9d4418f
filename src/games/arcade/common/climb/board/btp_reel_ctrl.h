#pragma once

#include "engine/engine.h"

namespace climb {

class AudioManager;

// The side bet's reel: one symbol that runs through bank, tie and player, slows down and lands on the result.
class BTP_ReelCtrl : public Component {
 public:
  Ref<AudioManager> m_AudioManager;
  Ref<Image> m_BTP_Sprite;
  std::vector<Ref<Picture>> m_vecSymbol;
  Ref<ScaleTween> m_twsBTP_Word;  // when it has landed; may be none
  float m_fChangeRate = 0.1f, m_fVolume = 0;
  bool m_bSoundsSpin = false;
  float m_fTieX = 0, m_fTieRestX = 0;  // the tie's symbol stands a little aside
  Event<int32_t /*bet id*/> landed;

  void Word_Init();
  void ReelMove();
  void ReelStop(int32_t result, bool isAtOnce = false);  // at what is no side bet it stays where it is
  FIELDS(m_AudioManager, m_BTP_Sprite, sized(m_vecSymbol, 3), m_twsBTP_Word, m_fChangeRate, m_fVolume, m_bSoundsSpin,
         m_fTieX, m_fTieRestX)

 private:
  Routine spin();
  Routine StopReelChangeSprite(size_t side, bool isAtOnce);
  void show(size_t side, float tieX);
  void ChangeSprite() { show((m_side + 1) % m_vecSymbol.size(), m_fTieX); }
  void play(const char* sound);

  size_t m_side = 0;
};

}  // namespace climb
