#pragma once

#include "games/slots/common/round/slot_round.h"
#include "games/slots/yeskar/rules/records.h"

class SlidingMsgMgr;
class Yeskar_BoomAni;
class Yeskar_ChangeStage;
class Yeskar_FreeGameWild;
class Yeskar_ReelControl;
class Yeskar_ShowResult;

// Yeskar's round and its commands: the reels stop, bombs turn cells wild, the lines pay from both ends, and only then
// is the spin settled. Each spin has a tune of its own; in turbo mode one goes on and on.
class Yeskar_MainGame : public SlotRound {
 public:
  Ref<Yeskar_ReelControl> ReelControlMgr;
  Ref<Yeskar_ShowResult> ShowResultMgr;
  Ref<Yeskar_BoomAni> BoomAniMgr;
  Ref<Yeskar_FreeGameWild> FreeGameWildMgr;
  Ref<Yeskar_ChangeStage> ChangeStageMgr;
  Ref<SlidingMsgMgr> MsgMgr;

  Yeskar_MainGame();
  void request(CommandType type) { ask(type, type); }  // an empty one; then answer()
  void requestFreeSpin() override { request(Yeskar_Protocol::Yeskar_U2G_FREEGAME1_SPIN_REQ); }
  void requestFreeSettle() override { request(Yeskar_Protocol::Yeskar_U2G_FREEGAME1_SETTLE_REQ); }
  void clearShow() override;
  void playLine(int32_t win);  // one more line of this spin is shown
  void stopTune();

  FIELDS_ON(SlotRound, ReelControlMgr, ShowResultMgr, BoomAniMgr, FreeGameWildMgr, ChangeStageMgr, MsgMgr)

 protected:
  void onStart() override;
  void connect() override;
  std::string errorText(int32_t code) const override { return game_result::textOf(code, GameLink::errorText(code)); }
  void requestSpin() override;
  void requestSettle() override { request(Yeskar_Protocol::Yeskar_U2G_MAIN_SETTLE_REQ); }
  void setUp() override;
  Routine resume() override;
  void _initShow(bool isFree) override;
  void onSpin() override;
  void stopReels(bool atOnce) override;
  Routine conclude() override;
  Routine freeGames(bool isRecovered) override;
  Routine jackpotGame() override;

 private:
  void Recv_JoinLobbyComplete(const pX44_ThemeSetting&, const pX44_GameSetting&, const pX44_RecoverData&,
                              const Slot_ReelInfo&, const std::vector<int32_t>& jackpotValues,
                              const int32_t& jackpotMode);
  void Recv_SpinAck(const pX44_SpinAck&);
  void Recv_FreeGameWildSpinAck(const pX44_FreeSpinAck&);
  void onTurbo();
  void endSpinTune();
  void onReelLands(int reel);
  void offerStop();
  Routine celebrate();

  Slot_ReelInfo m_ReelInfo;
  slot::Face m_iSecondReelFace;           // after the bombs
  std::vector<std::vector<int>> m_bombs;  // the cells of each chain, in order
  int m_iMainGameMusic = 0, m_iMainGameLineMusic = 0;
  bool m_isTense = false;  // the last reel has kept the player waiting
};
