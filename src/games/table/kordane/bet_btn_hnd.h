#pragma once

#include "engine/engine.h"
#include "framework/game/round/chip_stack.h"
#include "games/table/kordane/rules/protocol.h"

class PX_NumberAnimation;

// One bet area: the player's chips, the others', the win's, and its labels and hints. It only reports a press; the
// betting state decides what that adds.
class Kordane_BetBtnHnd : public Component {
 public:
  enum Status { CAN_CLICK, LOCK_BRIGHT, LOCK_DARK };  // dark: the other side has a bet, and a press says so

  KordaneProtocol::EM_BET_ID m_BetID = KordaneProtocol::BET_ID_DRAGON;
  Ref<Button> m_Btn;
  Ref<Image> m_WinBg;
  Ref<Label> m_Odds, m_Point, m_Player;
  Ref<PX_NumberAnimation> m_AppearRate;
  Ref<Panel> m_BetLimitHint;
  Ref<Object> m_WinWord, m_CantBetHint, m_Social;
  Ref<betting::ChipStack> m_BetCoinRoot, m_WinBetCoinRoot;
  Ref<betting::GuestChips> m_OtherPlayerBetCoinRoot;
  Ref<Object> m_CoinLoseMoveTarget, m_CoinWinMoveTarget, m_GiveCoinMoveTarget;
  float DEF_COIN_LOSE_MOVE_TIME = 0.5f, DEF_COIN_MOVE_TIME = 0.5f;
  Event<int> m_cbOnBtnPressed;
  int64_t WinAmount = 0;  // with the bet

  void init();  // a new round
  void setStatus(Status);
  void SetOdds(int32_t odds) { m_Odds->text = text::format("{0}: 1", {odds}); }
  void SetPoint(int point);
  void ChangeAndShowCoin(int64_t bet);
  int64_t Bet() const { return m_iBet; }

  void UpdateOtherPlayerCoin(int64_t TotalBet);  // of all players
  void UpdateBetPercent(int64_t Bet, int64_t TotalBet);
  void ShowSocialInfo(bool);

  void ShowBetLimitHint(std::string words);
  void CloseLimitHint();
  void CloseCantBetHint() { m_CantBetHint->setActive(false); }

  void SetBetBtnFrameRewardMod();
  void coinLoseMove();
  void _waitToShowWinCoin();
  void _waitToShowWinCoinPart2();

  FIELDS(m_BetID, m_Btn, m_WinBg, m_Odds, m_Point, m_Player, m_AppearRate, m_BetLimitHint, m_WinWord, m_CantBetHint,
         m_Social, m_BetCoinRoot, m_WinBetCoinRoot, m_OtherPlayerBetCoinRoot, m_CoinLoseMoveTarget, m_CoinWinMoveTarget,
         m_GiveCoinMoveTarget, DEF_COIN_LOSE_MOVE_TIME, DEF_COIN_MOVE_TIME)

 protected:
  void onCreate() override { m_Btn->down.add({this, &Kordane_BetBtnHnd::onBtnPress}); }

 private:
  void onBtnPress();
  void colourOdds();
  Routine limitHint();

  Status m_sStu = CAN_CLICK;
  int64_t m_iBet = 0;
  bool m_bWin = false;
  Run m_hint;
};
