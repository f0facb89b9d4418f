#pragma once

#include <optional>

#include "games/slots/common/column/msg_mgr.h"
#include "games/slots/common/must_hit/must_hit_jackpot.h"
#include "games/slots/common/round/slot_round.h"
#include "games/slots/yarnock/rules/records.h"

class YrnK_BonusGame;
class YrnK_FeverEft;
class YrnK_FeverGame;
class YrnK_ShowResult;
class YrnK_WheelMgr_Fake;
class YrnK_WildMgr;

// Yarnock's round and its commands. A spin that is settled leads to the jackpot that must hit, to a fever, or to its
// wild bars and lines; then perhaps to the fight, and to the shared jackpot game.
class YrnK_MainGame : public SlotRound {
 public:
  static constexpr const char* kPanelSound[] = {"YouWin", "BigWin", "MegaWin"};

  Ref<YrnK_WheelMgr_Fake> Cells;
  Ref<YrnK_ShowResult> Results;
  Ref<YrnK_WildMgr> WildMgr;
  Ref<YrnK_FeverGame> FeverGame;
  Ref<YrnK_FeverEft> FeverEft;
  Ref<YrnK_BonusGame> BonusGame;
  Ref<SlidingMsgMgr> MsgMgr;
  Ref<MustHitJackpot> MustHit;

  YrnK_GameSettings settings;

  YrnK_MainGame();
  void request(CommandType type) { ask(type, type); }  // of a special game; then answer()
  int32_t winRate(int32_t win) const { return play.m_iTotalBet > 0 ? win / play.m_iTotalBet : 0; }
  void showPanel(int tier, int32_t win);
  void clearShow() override;

  FIELDS_ON(SlotRound, Cells, Results, WildMgr, FeverGame, FeverEft, BonusGame, MsgMgr, MustHit)

 protected:
  void connect() override;
  std::string errorText(int32_t code) const override { return game_result::textOf(code, GameLink::errorText(code)); }
  void requestSpin() override;
  void requestSettle() override { request(YrnK_Protocol::YrnK_U2G_MAINGAME_SETTLE_REQ); }

  void setUp() override;
  Routine resume() override;
  void onRest() override;
  void onBetChanged() override;
  void onSpin() override;
  void stopReels(bool atOnce) override;
  Routine conclude() override;
  Routine jackpotGame() override;
  void onUpdate() override;

 private:
  void Recv_JoinLobbyComplete(const YrnK_ThemeInfo&, const YrnK_GameSettings&, const YrnK_RecoverData&,
                              const std::vector<int32_t>& jackpotValues, const YrnK_ReelInfo&,
                              const int32_t& jackpotMode);
  void Recv_SpinAck(const YrnK_SpinAck&);
  void Recv_FeverSpinAck(const YrnK_FeverSpinAck&);
  using SlotRound::checked;
  slot::Face checked(const std::vector<int32_t>& ofServer) const;
  void askAnew();  // for a spin, when the player has done nothing for a while

  Routine _showWildAndLine();
  Routine _delayShowYouWin();
  Routine mustHitJackpot();
  Routine feverGame(std::optional<YrnK_RecoverData>);  // with the way there, unless it was interrupted
  Routine bonusGame(std::optional<YrnK_RecoverData>);
  MustHitJackpot::Moment moment() const;

  YrnK_RecoverData m_recoverData;
  std::vector<YrnK_LineInfo> m_vecLineInfo;
  int32_t m_iMustHitJPWin = 0;
  bool m_bWaitSymStopAni = false;  // cells that were stopped early have something that moves
};
