#pragma once

#include "framework/game/round/bet_board.h"
#include "games/table/kordane/rules/protocol.h"

class PX_NumberAnimation;

// One bet area: the player's chips, the others', the win's, and its labels and hints.
class Kordane_BetBtnHnd : public betting::BetArea {
 public:
  Ref<Image> m_WinBg;
  Ref<Label> m_Odds, m_Point, m_Player;
  Ref<PX_NumberAnimation> m_AppearRate;
  Ref<Object> m_WinWord, m_CantBetHint, m_Social;
  Ref<betting::ChipStack> m_WinBetCoinRoot;
  Ref<betting::GuestChips> m_OtherPlayerBetCoinRoot;
  Ref<Object> m_GiveCoinMoveTarget;
  float DEF_COIN_LOSE_MOVE_TIME = 0.5f, DEF_COIN_MOVE_TIME = 0.5f;
  int64_t WinAmount = 0;  // with the bet

  void init() override;
  void SetOdds(int32_t odds) { m_Odds->text = text::format("{0}: 1", {odds}); }
  void SetPoint(int point);
  void ChangeAndShowCoin(int64_t bet) override;

  void UpdateOtherPlayerCoin(int64_t TotalBet);  // of all players
  void UpdateBetPercent(int64_t Bet, int64_t TotalBet);
  void ShowSocialInfo(bool);

  void setOpposed(bool);  // the other side has a bet, and a press says so
  bool refusesPress();    // then it shows or hides that
  void CloseCantBetHint() { m_CantBetHint->setActive(false); }

  void SetBetBtnFrameRewardMod() override;
  void coinLoseMove(Ref<Object> to);
  void _waitToShowWinCoin(Ref<Object> from);
  void _waitToShowWinCoinPart2(Ref<Object> to);

  FIELDS_ON(BetArea, m_WinBg, m_Odds, m_Point, m_Player, m_AppearRate, m_WinWord, m_CantBetHint, m_Social,
            m_WinBetCoinRoot, m_OtherPlayerBetCoinRoot, m_GiveCoinMoveTarget, DEF_COIN_LOSE_MOVE_TIME,
            DEF_COIN_MOVE_TIME)

 private:
  void colourOdds();

  bool m_isOpposed = false;
};
