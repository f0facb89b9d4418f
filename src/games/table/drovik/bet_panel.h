#pragma once

#include "framework/game/round/bet_bar.h"
#include "framework/game/round/count_down.h"
#include "games/table/common/sic_bo/sic_bo_board.h"
#include "games/table/drovik/rules/protocol.h"

// An area: framed in green while it holds a bet, blinking red when it has won, shaded when it has lost.
class Drovik_BetBtnHnd : public table::SicBoArea {
 public:
  Ref<Image> m_Frame;
  Ref<Object> m_NoWinBG;

  void init() override;
  void ChangeAndShowCoin(int64_t bet) override;
  void SetBetBtnFrameRewardMod() override;
  void lost() override { m_NoWinBG->setActive(true); }
  FIELDS_ON(SicBoArea, m_Frame, m_NoWinBG)
};

// The game's side of the common chip bar, whose one chip turns into the next at each click.
class Drovik_BetBarBtnMgr : public Component {
 public:
  Ref<pX_TableGameBarManager> m_TableGameBarMgr;
  Ref<GameSoundMgr> SndMgr;
  Ref<Object> BetLimitRoot;  // lies on the total bet
  Ref<Label> m_txtMinBet, m_txtMaxBet;

  static std::vector<Chip> chipsOf(const pX24_ThemeInfo&);
  void setCoinUnitSent(const pX24_ThemeInfo&);
  std::vector<betting::ChipKind> kinds() const;
  int64_t BetUnit() const { return m_chips.at(m_iBetUnitIndex).ChipValue * m_ratio / 100; }
  void setStatus(betting::BarStatus);
  FIELDS(m_TableGameBarMgr, SndMgr, BetLimitRoot, m_txtMinBet, m_txtMaxBet)

 private:
  void nextBetUnit();
  std::vector<Chip> m_chips;
  size_t m_iBetUnitIndex = 0;
  int64_t m_ratio = 100;
};

// The seconds that are left to bet: green, then orange, then red and heard.
class Drovik_CountDownHnd : public betting::CountDown {
 public:
  Ref<Panel> face;
  Ref<Label> m_txtNum;
  Ref<Image> m_CountDownBG;
  Ref<Sound> _countDown_5s, _countDown_0s;

  void begin(int32_t cdTime, Callback<void()> callback);
  FIELDS_ON(CountDown, face, m_txtNum, m_CountDownBG, _countDown_5s, _countDown_0s)

 protected:
  void show() override;
  void hide() override;
};

// A bar that fills while the player waits for the next round, with a marker at its end.
class Drovik_WaitCountDown : public betting::CountDown {
 public:
  Ref<Object> WaitPanelRoot, BarStar;
  Ref<Image> Bar;
  FIELDS_ON(CountDown, WaitPanelRoot, BarStar, Bar)

 protected:
  void show() override;
};

// A hand that points at the confirm button when the player has hesitated for a while.
class Drovik_ConfirmPoint : public Component {
 public:
  Ref<Object> m_PointHand;

  void StartCD(float delay);  // the first one holds
  void clear();
  FIELDS(m_PointHand)

 private:
  bool m_isPending = false;
};
