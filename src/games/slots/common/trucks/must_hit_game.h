#pragma once

#include "games/slots/common/must_hit/must_hit_jackpot.h"
#include "games/slots/common/trucks/main_game.h"

class PX_U_GameDownBarMsgMgr;

// The same with the newer bars, whose win line tells the news, with the jackpot that must hit, and with a counter at
// the end of each request and answer.
class Truck_MustHitGame : public Truck_MainGame {
 public:
  Ref<MustHitJackpot> MustHit;
  FIELDS_ON(Truck_MainGame, MustHit)

 protected:
  void connect() override;
  void takeSettings(const trucks::CountInfo&, const trucks::GameInfo&);  // before takeJoin
  void requestSpin() override;
  void requestSettle() override;
  void say(Truck_ShowResult::Text, int32_t win, int32_t line) override;
  void askForSpin(float secs) override;
  void hush() override;
  void setUp() override;
  Routine afterSettle() override;
  Routine jackpotGame() override;

 private:
  MustHitJackpot::Moment moment() const;
  PX_U_GameDownBarMsgMgr& messages() const;
  void showHint();
  int32_t m_iMustHitJPWin = 0;
};
