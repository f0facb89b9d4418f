#pragma once

#include <set>

#include "engine/motion/tween.h"
#include "games/slots/sennavar/game_manager.h"
#include "platform_slots/reels/feature_controller.h"

namespace QEB_GAME_EX {

// While the reels turn: a herald of luck, and then the new bubbles.
class G121_FlyFeature : public FeatureRemoteEx {
 public:
  static constexpr std::string_view kLuckyEvent = "0", kNewBubbles = "1";
  bool PlayFeature(const FeatureData&, const ReelGrid&) override;

  bool m_HaveLuckyEvent = false;

  Ref<Object> m_LuckyEvent;
  float m_LuckyEventTime = 1;
  FIELDS(m_LuckyEvent, m_LuckyEventTime)

 private:
  float herald(bool isLucky);  // each gives the seconds until the feature is over
  float release(const Json& bubbles);
};

// When the reels stand: bubbles that touch a heart burst, and their drops make the cells around them wild. The wilds
// lie over the reels until the next spin; so do those of whole bubbles, when something is won.
class G121_ExplosionFeature : public FeatureRemoteEx {
 public:
  bool PlayFeature(const FeatureData&, const ReelGrid&) override;
  void SpawnShowWild(G121_Cell, bool isGolden = true);
  void CloseStaticWildPrefabs();

  Ref<Pool> m_ShowWildPool, m_ExplosionPool;
  Ref<Object> m_ExplosionPrefab, m_OceanSymbolPrefab, m_StaticWildPrefab, m_StaticSplitWildPrefab, m_BubblePrefab;
  Ease::Kind m_BubbleTweenType = Ease::OutSine;
  float m_BubbleMoveTime = 1, m_DelayBubbleChangeTime = 1;
  FIELDS(m_ShowWildPool, m_ExplosionPool, m_ExplosionPrefab, m_OceanSymbolPrefab, m_StaticWildPrefab,
         m_StaticSplitWildPrefab, m_BubblePrefab, m_BubbleTweenType, m_BubbleMoveTime, m_DelayBubbleChangeTime)

 private:
  struct Burst {
    G121_BubbleData bubble;
    std::vector<G121_Cell> drops;  // some fall beside the reels
  };
  Routine DoShowBubbleExplosion(std::vector<Burst>, std::vector<G121_Cell> hearts);
  void explode(G121_Cell);
  void splash(const Burst&);
  void land(G121_Cell);

  std::set<G121_Cell> m_StaticWildList;
};

}  // namespace QEB_GAME_EX
