#pragma once

#include "games/slots/common/round/slot_round.h"
#include "games/slots/pelmora/rules/records.h"

class Pelmora_CatAnimationMgr;
class Pelmora_FeverGame;
class Pelmora_HoldFrameMgr;
class Pelmora_ShowResult;
class Pelmora_WheelMgr;

// Pelmora's round and its commands. A cat may bomb cells wild while the others still turn; after the lines the fire cat
// may make them all the same; and three fever symbols lead into the garden.
class Pelmora_MainGame : public SlotRound {
 public:
  Ref<Pelmora_WheelMgr> Wheels;
  Ref<Pelmora_ShowResult> ShowResult;
  Ref<Pelmora_CatAnimationMgr> CatAnimationMgr;
  Ref<Pelmora_HoldFrameMgr> HoldFrameAniMgr;
  Ref<Pelmora_FeverGame> FeverGameMgr;

  Pelmora_MainGame();
  void requestFever(int32_t round);
  void settleFever();
  void clearShow() override;

  FIELDS_ON(SlotRound, Wheels, ShowResult, CatAnimationMgr, HoldFrameAniMgr, FeverGameMgr)

 protected:
  void connect() override;
  std::string errorText(int32_t code) const override { return game_result::textOf(code, GameLink::errorText(code)); }
  void requestSpin() override;
  void requestSettle() override;
  void setUpBets() override;
  void setUp() override;
  void onBetChanged() override;
  void onSpin() override;
  Routine beforeStop() override;
  void stopReels(bool atOnce) override;
  Routine conclude() override;
  Routine freeGames(bool isRecovered) override;
  Routine jackpotGame() override;

 private:
  void Recv_JoinLobbyComplete(const Pelmora_JoinAck&);
  void Recv_SpinAck(const Pelmora_SpinAck&);
  void Recv_FeverGameSpinAck(const Pelmora_FeverSpinAck&);
  void stopMusic();
  Routine hurried();  // the player's stop in turbo mode
  Routine fireCat();
  Routine celebrate(int32_t win, bool isOfFever);

  Pelmora_SpinAck m_ack;
  int32_t m_iplayBetPre = 0;
};
