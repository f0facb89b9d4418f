#pragma once

#include "engine/engine.h"
#include "engine/motion/players.h"
#include "framework/game/sound/game_sound_mgr.h"

namespace TSL {

// The board of one jackpot of the coin game. Open, it spreads two wings and shows its prize; closed, it is dim and asks
// for a higher bet.
class TSL_FeatureBarCtr : public Component {
 public:
  Ref<Object> m_goLeft, m_goRight;
  Ref<Image> m_goMid, m_imgMask;
  std::vector<Ref<Picture>> m_SptMid;  // closed, open
  Ref<Particles> m_goShineAnim;
  Ref<Object> m_goHighlight, m_goLocked;
  Ref<Label> m_txtPrize;
  bool m_bisOpen = false;

  void _SetAnim(bool bisOpen);

  FIELDS(m_goLeft, m_goRight, m_goMid, m_imgMask, sized(m_SptMid, 2), m_goShineAnim, m_goHighlight, m_goLocked,
         m_txtPrize, m_bisOpen)

 protected:
  void onCreate() override;

 private:
  void dress();
  Tween m_sqOpen;
};

// The four boards, from the mini up, which the total bet opens one after the other.
class TSL_FeatureBarMgr : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<TSL_FeatureBarCtr>> m_vecImgTweenCtr;

  void ResetFeatureBar(int32_t totalBet);
  void hideHighlights();

  FIELDS(SndMgr, sized(m_vecImgTweenCtr, 4))

 private:
  bool m_bisMax = false;  // it was at the lowest bet, and has not been heard to open fully since
};

// The badge that counts the coin games which are still to be played.
class TSL_JpAddTimes : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<Object> m_goAddTimesGroup;
  Ref<Particles> m_goAddParticle;
  Ref<Label> m_AddTimes;

  void OpenAddJP(int32_t games);
  void CloseAddJP();
  void UpdateTimes(int32_t games);

  FIELDS(SndMgr, m_goAddTimesGroup, m_goAddParticle, m_AddTimes)

 private:
  void show(int32_t games);
  void playBriefly(const char* clip);
  void hush();
  int32_t m_iOriTimes = 0;
};

}  // namespace TSL
