#pragma once

#include "games/slots/common/must_hit/must_hit_jackpot.h"
#include "games/slots/common/round/slot_round.h"
#include "games/slots/gorrowin/rules/records.h"

class Common_SlotRewardManager_V2;
class GR_ExtraBetActive;
class GR_OddsItemMgr;
class GR_OtherUICtrl;
class GR_WheelMgr;
class GR_WinLineCtrl;
namespace line_slots {
struct JPSetting;
}

// Gorrowin's round. It shows all of a spin first (line, respins, the large win) and settles last; then the jackpot that
// must hit may follow. `play.m_iTotalBet` is without the extra bet. Its commands stand in main_game_link.cpp.
class GR_MainGame : public SlotRound {
 public:
  Ref<Lobby_TopBar> TopBar;
  Ref<PX_U_GameDownBar> SlotBar;
  Ref<GR_WheelMgr> OwnWheelMgr;
  Ref<GR_WinLineCtrl> WinLineCtrl;
  Ref<GR_OddsItemMgr> OddsItemMgr;
  Ref<GR_OtherUICtrl> OtherUICtrl;
  Ref<GR_ExtraBetActive> ExtraBetActive;
  Ref<Common_SlotRewardManager_V2> m_RewardMgr;
  Ref<MustHitJackpot> MustHit;

  GR_MainGame();
  void clearShow() override;
  FIELDS_ON(SlotRound, TopBar, SlotBar, OwnWheelMgr, WinLineCtrl, OddsItemMgr, OtherUICtrl, ExtraBetActive, m_RewardMgr,
            MustHit)

 protected:
  void onStart() override;
  void connect() override;
  void requestSpin() override;
  void requestSettle() override;

  void setUpBets() override;
  void setUp() override;
  Routine resume() override;
  void followBet() override;
  void onSpin() override;
  void stopReels(bool atOnce) override;
  bool mayHurry() const override { return !listens(); }
  Routine conclude() override;
  Routine showWins() override;
  Routine showYouWin() override;
  Routine jackpotGame() override;

 private:
  void takeJoin(int32_t, int32_t firstCount, const GR_ThemeSettings&, const GR_GameSettings&, const GR_RecoverData&,
                const line_slots::JPSetting&);
  void takeSpin(const GR_MainGameSpinAck&);

  void _OnExtraBetTurn(bool isOn);
  bool listens() const;
  void showLine(int32_t amount, uint8_t special);
  void hideLine();
  Routine respins();
  Routine mustHitJackpot();
  MustHitJackpot::Moment moment() const;
  const GR_LineData& line() const { return m_MainGameSpinAck.m_LineData; }

  GR_ThemeSettings m_ThemeSetting;
  GR_GameSettings m_GameSetting;
  GR_ReelInfo m_ReelInfo;
  GR_MainGameSpinAck m_MainGameSpinAck;
  int32_t m_iMustHitJPWin = 0;
  std::string m_szLineWinSe;
  bool m_bRecoversExtraBet = false, m_bExtraBetPanelClose = true, m_bRecvReelInfo = false, m_bHasRolled = false;
};
