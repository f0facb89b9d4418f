#pragma once

#include "engine/motion/animator.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/pick/jp_eft.h"

namespace TSL {

// One coin of the coin game: it spins when it is picked, and turns over to show its flower.
class TSL_JpCoin : public PickJpEgg {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<Animator> m_animJpAll;
  Ref<Image> m_imgCoin, m_imgCoinPreWinShine;
  Ref<Label> m_txtWord;
  Ref<Object> m_goShine;                // until it is picked
  std::vector<Ref<Picture>> m_sprCoin;  // these three by flower
  std::vector<std::string> m_vecWord;
  std::vector<Color> m_clrGrand;

  void Choose() override;
  void glow(bool wins);  // of a near win, or of the win
  void calm();
  void ShowDark();

  FIELDS_ON(PickJpEgg, SndMgr, m_animJpAll, m_imgCoin, m_imgCoinPreWinShine, m_txtWord, m_goShine, m_sprCoin, m_vecWord,
            m_clrGrand)

 protected:
  void close() override;
  Routine reveal() override;
  Routine revealRemaining() override;

 private:
  void ShowChicken();
};

// The eighteen coins and the four boards during the coin game: two of a flower are a near win, three win.
class TSL_JpEft : public PickJpEft {
 public:
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Animator>> m_antrBoardEft;  // by flower, with the states Rest, Listen and Hit
  std::vector<Ref<Panel>> m_vecListenToHit;   // a flash on each board

  // The gate of the near wins. A glowing coin's animation opens it only between two beats, so that all beat in step.
  void SetListen(bool bisListen) { m_bisListenPlayAgain = bisListen; }
  void CheckWin();
  void SetOpenDark(int32_t winner);
  void hitBoard(int32_t flower) { m_antrBoardEft.at(size_t(flower))->play("Hit"); }
  void ClearBoardAnim();  // and drops a near win that waits
  std::vector<Ref<TSL_JpCoin>> picked(int32_t flower) const;

  FIELDS_ON(PickJpEft, SndMgr, sized(m_antrBoardEft, 4), sized(m_vecListenToHit, 4))
  METHODS(SetListen)

 protected:
  void CheckBackLightParticleAndListen() override { start(listen()); }

 private:
  Routine listen();
  Routine flash(int32_t flower);

  bool m_bisListenPlayAgain = true;
};

}  // namespace TSL
