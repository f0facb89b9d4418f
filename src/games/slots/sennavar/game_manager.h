#pragma once

#include "engine/scene/scene.h"
#include "platform_slots/reels/wheel_block_controller.h"

// Sennavar: five reels of eight rows, under bubbles that rise a row with every spin and make wild what they cover.
namespace QEB_GAME_EX {

struct G121_Cell {  // the rows 1 to 8 are seen, 0 is above them and 9 below
  static constexpr int kReels = 5, kRows = 10;
  static std::vector<G121_Cell> listOf(const Json& pairs);
  bool isOnReels() const { return reel >= 0 && reel < kReels && row >= 0 && row < kRows; }
  bool isSeen() const { return isOnReels() && row > 0 && row < kRows - 1; }
  auto operator<=>(const G121_Cell&) const = default;

  int reel = 0, row = 0;
};

struct G121_BubbleData {
  ENUM(Sort, int32_t, Small, Big)  // a big one covers two by two cells, from its own to the right and down
  static std::vector<G121_BubbleData> listOf(const Json& smallPairs, const Json& bigPairs = {});
  std::vector<G121_Cell> covered() const;  // those that are seen

  G121_Cell cell;
  Sort sort = Small;
};

namespace G121_Symbol {
constexpr int32_t kWild = 1, kScatter = 2, kHeart = 10, kGoldenWild = 21;
}

class G121_AnemoneUICtrl;
class G121_BubbleSystem;
class G121_DataManager;
class G121_ExplosionFeature;
class G121_FlyFeature;
class G121_SennavarSymbolCtrl;
class G121_SymbolShowCtrl;

// By which the game's controllers find each other, and the cells.
class G121_GameManager : public Component {
 public:
  static inline Ref<G121_GameManager> Instance;
  // Also beside the reels. All layers of bubbles and effects count places from the reels' middle.
  Vec3 anchorOf(G121_Cell, G121_BubbleData::Sort = G121_BubbleData::Small) const;
  bool isInFreeGame() const;

  Ref<CVUI_WheelBlockControllerEx> WheelBlockCtrl;
  Ref<G121_DataManager> DataManager;
  Ref<G121_SymbolShowCtrl> SymbolShowCtrl;
  Ref<G121_BubbleSystem> BubbleSystem;
  Ref<G121_FlyFeature> FlyFeature;
  Ref<G121_ExplosionFeature> ExplosionFeature;
  Ref<G121_SennavarSymbolCtrl> SennavarSymbolCtrl;
  Ref<G121_AnemoneUICtrl> AnemoneUICtrl;
  Vec2 m_CellSize;
  FIELDS(WheelBlockCtrl, DataManager, SymbolShowCtrl, BubbleSystem, FlyFeature, ExplosionFeature, SennavarSymbolCtrl,
         AnemoneUICtrl, m_CellSize)

 protected:
  void onCreate() override { Instance = this; }
};
inline G121_GameManager& sennavar() { return *G121_GameManager::Instance; }

}  // namespace QEB_GAME_EX
