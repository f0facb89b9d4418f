#pragma once

#include "games/arcade/wobblin/battle/battle_chara.h"
#include "games/arcade/wobblin/board/run.h"
#include "games/arcade/wobblin/board/view_root.h"
#include "games/arcade/wobblin/rules/battle_script.h"

namespace wobblin {

// The fight of the monkey with the enemy of a prize. Who wins is the server's; all else is drawn here.
class BattleCtl : public Component {
 public:
  void SetUp(int playResult);  // the arena and the enemy of a prize
  Routine Play(bool beFightWin);
  Routine BaseBallStrike(Numbers runPos);  // the monkey strikes balls at the lamps that have won
  void hide();                             // whatever goes on
  Ref<BattleChara> hero() const { return m_charaMonkey; }
  Ref<BattleChara> enemy() const { return m_curEnemy; }  // none before the first fight
  FIELDS(audio, view, run, m_stage, m_charaMonkey, m_vecEnemy, m_vecBg, m_beginPos, m_balls, battleStartDelayTime,
         baseBallMoveTime)

 protected:
  void onStart() override;

 private:
  Routine playTurn(BattleTurn turn, bool isFinal);
  Routine flyBalls(Numbers runPos);
  void onKey(BattleChara& attacker, const std::string& word);

  Ref<Wobblin_Audio> audio;
  Ref<ViewRootContainer> view;
  Ref<Run> run;
  Ref<Object> m_stage;
  Ref<BattleChara> m_charaMonkey;
  std::vector<Ref<BattleChara>> m_vecEnemy;  // by play result, from RESULT_ANIMAL1_TYPE on
  std::vector<Ref<Object>> m_vecBg;          // the same
  Ref<Object> m_beginPos;                    // the bat
  std::vector<Ref<Object>> m_balls;
  float battleStartDelayTime = 0.6f, baseBallMoveTime = 0.45f;

  Ref<BattleChara> m_curEnemy;
  Numbers m_runPos;
  eng::Run m_reaction, m_flight;
  bool m_beLastAttack = false, m_beFinalTurn = false, m_beReacting = false;
};

}  // namespace wobblin
