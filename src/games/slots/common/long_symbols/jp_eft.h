#pragma once

#include "engine/motion/animator.h"
#include "framework/game/ui/image_animation.h"
#include "games/slots/common/column/audio_mgr.h"
#include "games/slots/common/pick/jp_eft.h"

// One egg, from the template long_symbols/egg: its animator shows how it stands.
class LongJpEgg : public PickJpEgg {
 public:
  ENUM(Look, int32_t, Closed, Chosen, Answered, Revealed, Rests, NearWin, Wins, OpenedLast, Lost)

  Ref<ColumnAudioMgr> m_AudioMgr;
  Ref<Object> m_goEggParticle;
  Ref<Image> m_imgCoin;
  std::vector<Ref<Picture>> m_vecJpEggChicken;  // by content
  Ref<Animator> m_animJpAll;

  void setStatus(Look look) { m_animJpAll->set("Status", float(look)); }
  void Choose() override { setStatus(Chosen); }

  FIELDS_ON(PickJpEgg, m_AudioMgr, m_goEggParticle, m_imgCoin, sized(m_vecJpEggChicken, kEggContents), m_animJpAll)

 protected:
  void close() override;
  Routine reveal() override;
  Routine revealRemaining() override;

 private:
  void ShowChicken(bool);
};

// The screen of the eggs, which comes in under a fall of coins. Three eggs of one level win that jackpot, three ingots
// bring a bonus on top.
class LongJpEft : public PickJpEft {
 public:
  struct Fall {
    Ref<pX_UImageAnimation> coins;
    float at = 0;  // seconds after the one before
    FIELDS(coins, at)
  };
  Ref<ColumnAudioMgr> m_AudioMgr;
  Ref<Panel> m_cvsGrpWheel, m_cvsGrpJp;   // the reels, which go away meanwhile, and the board
  std::vector<Ref<Image>> m_vecJpChange;  // the background
  Ref<Animator> m_animJpMask;             // opens the board
  std::vector<Fall> m_vecCoinFall;
  Ref<Object> m_goCoinParticle;
  bool m_bDimsLosers = false;  // ingots short of three, and at the end all that have not won

  bool m_bisSpecial = false;  // the ingots have won

  void Open();
  void showHits();
  void FadeOut(float secs);  // the reels are back within one
  void Close();

  FIELDS_ON(PickJpEft, m_AudioMgr, m_cvsGrpWheel, m_cvsGrpJp, m_vecJpChange, m_animJpMask, m_vecCoinFall,
            m_goCoinParticle, m_bDimsLosers)

 protected:
  void CheckBackLightParticleAndListen() override;

 private:
  Routine _CoinFallAnim();
};
