#pragma once

#include "engine/motion/skeleton.h"
#include "games/slots/common/splash/splash_free_game.h"

class WL_ShowResultCtrl;
class WL_WheelMgr;

// Wellibar's free games, in the evening. Each water truck adds a spin and collects a drop; at one, three and six drops
// a guest gets wet for the rest of them.
class WL_FreeGameCtrl : public SplashFreeGame {
 public:
  Ref<WL_WheelMgr> Reels;
  Ref<WL_ShowResultCtrl> m_ShowResult;
  Ref<Object> m_RootObj;  // the panel of drops and guests
  std::vector<Ref<Object>> m_CollectImgs, m_BingoSymbolImgs;
  Ref<Object> m_OpeningAnim;  // the announcement
  Ref<Skeleton> m_ElephantSkanim;
  std::vector<Ref<Object>> m_vecPlusOne;  // they fly from the trucks to the counter
  Ref<Object> m_CollectEffectObj;         // flies from a truck to the next drop's place

  std::vector<Slot_ReelData> m_vecReelChainData, m_vecFreeReelChainData;  // main strips, free strips
  int32_t m_iExtraTimes = 0;  // that the last spin's truck brings; the counter has them when it has come

  void reset() override;
  void UpdateSymbolCollect(int count);
  Routine addSpin(int count);  // a truck: one more spin, and the drop of that number

  FIELDS_ON(SplashFreeGame, Reels, m_ShowResult, m_RootObj, m_CollectImgs, m_BingoSymbolImgs, m_OpeningAnim,
            m_ElephantSkanim, m_vecPlusOne, m_CollectEffectObj)

 protected:
  void onStart() override { reset(); }
  Routine turnIn() override;
  void showRecovered() override;
  void showCount() override;
  Routine leave() override;

 private:
  void ChangeFreeGameLayout(bool isFree);
  Routine collect(Vec3 truck, int count);
  int m_CurrentCollectSymbolNum = 0;
};
