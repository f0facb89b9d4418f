#pragma once

#include "engine/engine.h"

namespace hollisk {

// One odds value below the race, with the pair that pays it.
class BetHintCtrl : public Component {
 public:
  std::vector<Ref<Picture>> m_HorseNumSpriteAry;
  Ref<Picture> m_NormalBase, m_BetBase;
  Ref<Image> m_BaseImg, m_Horse_1stImg, m_Horse_2ndImg;
  Ref<ScaleTween> m_BingoFrame;

  void Init(int32_t Horse_1st, int32_t Horse_2nd);
  void ActiveBingoFrame(bool active);
  void ActiveBingoFrameAnim(bool active);  // it pulses, too
  void ChangeToBetBg() { m_BaseImg->picture = m_BetBase; }
  FIELDS(sized(m_HorseNumSpriteAry, 6), m_NormalBase, m_BetBase, m_BaseImg, m_Horse_1stImg, m_Horse_2ndImg,
         m_BingoFrame)
};

}  // namespace hollisk
