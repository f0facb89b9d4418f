#pragma once

#include "engine/motion/players.h"
#include "games/slots/tessily/jp_eft.h"

namespace TSL {

// The end of a coin game: the three winning coins fly to their board, and a panel in the flower's colour tells the win.
class TSL_JpShowWin : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<Object> m_goJpWin;  // with its backdrop, and an animator
  Ref<Image> m_imgBg, m_imgCoin, m_imgJPWord;
  Ref<Label> m_utxtJpWinNum;
  std::vector<Ref<Image>> m_vecHitCoin;  // that fly
  // By flower.
  std::vector<Color> m_vecBgColor;
  std::vector<Ref<Picture>> m_vecCoinSprite, m_vecWordSprite;
  std::vector<Ref<Particles>> m_vecHitParticle;  // on the boards

  void ShowHitCoinFly(int32_t flower, const std::vector<Ref<TSL_JpCoin>>&);
  void hit(int32_t flower);
  void ShowJpWinPanel(int32_t flower, int32_t win);
  void leave() { m_goJpWin->get<Animator>()->play("End"); }
  void HideJpWinPanel();

  FIELDS(SndMgr, m_goJpWin, m_imgBg, m_imgCoin, m_imgJPWord, m_utxtJpWinNum, m_vecHitCoin, sized(m_vecBgColor, 4),
         sized(m_vecCoinSprite, 4), sized(m_vecWordSprite, 4), sized(m_vecHitParticle, 4))
};

}  // namespace TSL
