#pragma once

#include "games/slots/common/column/msg_mgr.h"
#include "games/slots/common/uncounted/uncounted_round.h"
#include "games/slots/torvane/rules/records.h"

class Torvane_FreeGame;
class Torvane_ShowResult;
class Torvane_Strike;
class Torvane_WheelMgr;

// Torvane's round and its commands. After the lines the jars pay, wherever they stand; before that he may come and open
// the red ones.
class Torvane_MainGame : public UncountedRound {
 public:
  Ref<Torvane_WheelMgr> Reels;
  Ref<Torvane_ShowResult> Results;
  Ref<Torvane_Strike> Strike;
  Ref<Torvane_FreeGame> OwnFreeGame;
  Ref<SlidingMsgMgr> MsgMgr;

  Torvane_MainGame();
  void clearShow() override;
  static constexpr float kBannerFade = 0.5f;  // from a win's music back to the game's
  void SetMusicWeak(bool);
  Routine showFreeWin();  // of the last free spin
  void useStrips(torvane::Level);
  Routine showBanner(int tier, int32_t win, bool stopsMusic) override;  // none for a win of 0
  Routine startFreeGames() override;

  FIELDS_ON(UncountedRound, Reels, Results, Strike, OwnFreeGame, MsgMgr)

 protected:
  void connect() override;
  std::string errorText(int32_t code) const override;

  void setUp() override;
  Routine resume() override;
  void onRest() override;
  void onBannerLeft() override;
  void onBetChanged() override;
  void onSpin() override;
  Routine conclude() override;
  Routine freeGames(bool isRecovered) override;
  Routine jackpotGame() override;

 private:
  void Recv_JoinLobbyComplete(const torvane::ThemeSettings&, const torvane::GameSettings&, const torvane::RecoverData&,
                              const std::vector<int32_t>& jackpotValues, const torvane::ReelInfo&,
                              const int32_t& jackpotMode);
  void Recv_SpinAck(const torvane::SpinAck&);
  void Recv_FreeSpinAck(const torvane::FreeSpinAck&);
  void Recv_ChargeFailed(const torvane::ChargeFailed&);
  void takeNext(const int32_t& status);

  Routine ShowAllLine();
  Routine showJars();
  void endBannerMusic();
  void strike();                                           // what the last blow does
  void tellWin(SlidingMsgMgr::MsgNum words, int32_t win);  // and shows it on the bars

  torvane::ReelInfo m_ReelInfo;
  torvane::RecoverData m_recoverData;
  slot::Face m_vecStrikeReelFace;
  int32_t m_iScatterWin = 0;
  bool m_cStrike = false, m_bIsMusicWeak = false;
};
