#pragma once

#include "engine/engine.h"
#include "engine/motion/skeleton.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/yarnock2/rules/board.h"

class Slot_SymbolCtrl;

namespace YK2 {

class YK2_ImageGhost;

// What is seen of a battle: the row of enemies and the hero on the bridge, each group's odds, and the copies of their
// symbols over the reels. YK2_BattleGame awaits its steps. Slot k of the row stands at x = k * m_fSymbolDis.
class YK2_BattleUI : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<YK2_ImageGhost> m_ImageGhost;
  float m_fSymbolDis = 65;
  std::vector<Ref<Object>> m_vecEnemyOri;  // shapes by kind, each with a Skeleton that can "idle" and be "hit"
  std::vector<Ref<Label>> m_vecOddsTxt;    // by kind
  Ref<Object> m_goRow;                     // the parent of enemies and splashes
  Ref<Object> m_goPlayer;
  Ref<Skeleton> m_sklMonkey;
  Ref<Image> m_imgMonkeyWeapon;
  Ref<Object> m_goMonkeyParticel, m_goSplash;
  Ref<Object> m_goReelSymbol, m_goReelMonkey;  // shapes: an Image with a "Shine", and a "Trail" or a "Fight"
  Ref<Object> m_goReelSymbolMoving;            // their parent
  Ref<Object> m_goCoin, m_goCoinParrent;
  Ref<Object> m_goFrameParticel;
  Ref<Label> m_goEnemyWinShow;

  void setUp(const Kinds& board, const Kinds& odds);
  void _Init();   // a battle is over; the row stays
  void _Clear();  // the row goes too
  void _FireFrame(bool bActive) { m_goFrameParticel->setActive(bActive); }
  void showWin(int32_t win, float secs);
  void cheer() { m_sklMonkey->play(0, "cheer", true); }

  void _CreatReelEnemy(Slot_SymbolCtrl& place, uint8_t symbol);
  Routine _AddEnemy(int kind, Kinds board, int32_t odds);  // the board has him already
  Routine _PlayerAttackAnim(int32_t groupSize);            // until the strike
  Routine _EnemyDead(int kind, int32_t groupSize, int32_t win, Callback<void()> pays);
  Routine _MonkeyFall();  // until he is in the magma

  FIELDS(SndMgr, m_ImageGhost, m_fSymbolDis, sized(m_vecEnemyOri, kKinds), sized(m_vecOddsTxt, kKinds), m_goRow,
         m_goPlayer, m_sklMonkey, m_imgMonkeyWeapon, m_goMonkeyParticel, m_goSplash, m_goReelSymbol, m_goReelMonkey,
         m_goReelSymbolMoving, m_goCoin, m_goCoinParrent, m_goFrameParticel, m_goEnemyWinShow)

 private:
  struct Copy {
    Ref<Object> object;
    uint8_t symbol = 0;
    bool isUsed = false;
  };
  Ref<Object> useCopy(uint8_t symbol);  // the first that has not yet flown or struck; may be none
  Ref<Object> makeEnemy(int kind, int slot);
  Ref<Object> _GhostPlay(int kind, int slot);
  void _ResetSymbolPos(float secs);
  void _ResetOddsPos(const Kinds& board);
  Routine swing(Ref<Object> copy, int32_t groupSize);
  void splash(float x);
  void hideWin() { m_goEnemyWinShow->object().setActive(false); }
  float xOf(float slot) const { return slot * m_fSymbolDis; }
  float middleOf(const Kinds& board, int kind) const;

  std::vector<Ref<Object>> m_vecAllEnemy;  // by slot
  std::vector<Copy> m_goSymolGroup;
};

}  // namespace YK2
