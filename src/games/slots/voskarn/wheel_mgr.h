#pragma once

#include "games/slots/common/reels/reel_set.h"
#include "games/slots/voskarn/rules/records.h"

class GameSoundMgr;

// Voskarn's reels. While every reel so far shows a scatter, from the third on each keeps the player waiting, fast and
// in a frame. The wild has the colour of the free games' mode.
class Vkrn_WheelMgr : public ReelSet {
 public:
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Object>> m_arrListenFrame;  // by reel
  std::vector<Ref<Picture>> m_arrWildSpt;     // by mode
  float m_fListenTime = 2.5f;

  int32_t m_WildMode = Vkrn_Protocol::Green;  // shows when symbols are next dressed
  Event<int /*cell*/> scatterLanded;

  FIELDS_ON(ReelSet, SndMgr, m_arrListenFrame, m_arrWildSpt, m_fListenTime)

 protected:
  void onCreate() override;
  void onStop(How how) override { m_isHurried = how == AtOnce; }
  float onTurn(int reel) override;
  void onLand(int reel, How) override;
  void onRest(int reel, How) override;
  void onClear() override;

 private:
  bool isChained(int reel) const;
  void stopListening(int reel);

  int32_t m_iListenChannel = -1;
  bool m_isHurried = false;
};
