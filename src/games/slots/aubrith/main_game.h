#pragma once

#include "games/slots/common/fever/fever_round.h"

class Aubrith_BonusCtrl;
class Aubrith_FeverGame;

// Aubrith's main game. It is quiet between the spins; each is a drum roll.
class Aubrith_MainGame : public FeverRound {
 public:
  Ref<Aubrith_FeverGame> m_FeverCtrl;
  Ref<Aubrith_BonusCtrl> m_BonusCtrl;
  Ref<Object> m_Bonus_Entry;  // the title

  Aubrith_MainGame();
  void clearShow() override;

  FIELDS_ON(FeverRound, m_FeverCtrl, m_BonusCtrl, m_Bonus_Entry)

 protected:
  void setUp() override;
  void cheat(int32_t key) override;
  void onRest() override { m_feverFillsAll = false; }
  void onSpin() override;
  void onStopped() override { SndMgr->StopMusic(); }
  void onLine(int index, int32_t) override { SndMgr->Play({"LineSnd", index}); }
  Routine conclude() override;
  Routine feverGame(bool isRecovered) override;
  Routine bonusGame(bool isRecovered) override;
  Routine celebrate() override;

 private:
  bool m_feverFillsAll = false;  // a tester's wish for the next fever
};
