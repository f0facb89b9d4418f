#pragma once

#include "games/slots/yarnock2/battle_ui.h"

namespace YK2 {

class YK2_MainGame;
class YK2_OddsTable;
class YK2_WheelMgr;

// The battle of a free spin, as the server has decided it: the enemies on the reels join the row on the bridge, then
// each attack fells the group next to the hero; a sixteenth enemy pushes him off. It keeps the board from spin to spin,
// and checks it against the server's.
class YK2_BattleGame : public Component {
 public:
  Ref<YK2_MainGame> Round;
  Ref<YK2_WheelMgr> WheelMgr;
  Ref<YK2_OddsTable> OddsTable;
  Ref<YK2_BattleUI> m_BattleUI;

  std::vector<YK2_SymbolOdds> Odds;  // by kind

  void _StartBattle(const Kinds& board);
  Routine fight(YK2_BattleInfo, slot::Face, int32_t winSoFar);
  void _EndBattleInit();
  const Kinds& board() const { return m_vecEnemyNumNow; }

  FIELDS(Round, WheelMgr, OddsTable, m_BattleUI)

 private:
  Routine join(Kinds newcomers);
  Routine attack(YK2_BattleInfo, int32_t money);
  Routine fall();
  bool _CompareReel(Kinds ofServer, bool afterAttack);  // else the player is told

  Kinds m_vecEnemyNumNow{};
};

}  // namespace YK2
