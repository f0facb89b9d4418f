#pragma once

#include <map>
#include <optional>

#include "games/slots/sennavar/game_manager.h"
#include "platform_slots/award/symbol_show_controller.h"

namespace QEB_GAME_EX {

// A reel that runs on evenly from cell to cell, and takes the lights of its hearts along.
class G121_WheelEx : public CVUI_WheelEx {
 public:
  void Init(int index) override;

  Ref<Object> m_FeatureTextWheel;  // moves as the reel does
  FIELDS_ON(CVUI_WheelEx, m_FeatureTextWheel)

 protected:
  void place(Vec3) override;
  void PassTheSymbol(std::optional<SymbolInfomation>) override;
};

// A light for each cell, which is on over a heart.
class G121_SennavarSymbolCtrl : public Component {
 public:
  struct SpecialSymbolList {
    std::vector<Ref<Object>> m_SymbolAry;
    FIELDS(m_SymbolAry)
  };
  void Show();
  void Hide();
  void OnWheelChangeSymbol(int reel, const SymbolViews&);
  void TargetSymbol(bool on, G121_Cell);

  std::vector<SpecialSymbolList> m_WheelAry;
  FIELDS(m_WheelAry)
};

// Knows which cells the bubbles have made wild, and gives those a wild's win animation.
class G121_SymbolShowCtrl : public CVUI_SymbolShowPrefabCtrl {
 public:
  void makeWild(G121_Cell, bool isGolden);  // a golden one stays so
  bool isGolden(G121_Cell cell) const { return m_BubbleWildList.contains(cell) && m_BubbleWildList.at(cell); }
  void uncover(G121_Cell);  // nothing of its symbol is seen any more
  void DisappearBubbleWild(bool showsSymbols);
  void ClearAllPrefab() override;

 protected:
  const SymbolShowSetting* winSettingOf(int reel, int cell, bool isSpecial) override;
  void onCovered(int reel, int cell) override;
  void showAgain(int reel, int cell) override;

 private:
  std::map<G121_Cell, bool> m_BubbleWildList;  // whether each is golden
};

}  // namespace QEB_GAME_EX
