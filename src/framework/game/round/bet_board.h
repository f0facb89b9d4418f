#pragma once

#include "engine/engine.h"
#include "framework/game/round/bet_book.h"
#include "framework/game/round/chip_stack.h"

namespace betting {

// "MAX. BET 5K" above an area, for five seconds. It stands on an inactive object with a Panel and a label below it.
class LimitHint : public Component {
 public:
  void show(std::string words);  // one that shows goes on as it is
  void close() { object().setActive(false); }

 private:
  Routine comeAndGo();
};

// One place of a table on which chips are laid. A game derives how it looks when it holds a bet and when it wins.
class BetArea : public Component {
 public:
  Ref<Button> m_Btn;
  Ref<ChipStack> m_BetCoinRoot;
  Ref<LimitHint> m_BetLimitHint;
  int m_BetID = 0;
  int64_t m_iBet = 0;
  bool m_bWin = false;

  virtual void init();  // for a new round
  virtual void ChangeAndShowCoin(int64_t bet);
  virtual void SetBetBtnFrameRewardMod() { m_bWin = true; }
  FIELDS(m_Btn, m_BetCoinRoot, m_BetLimitHint)

 protected:
  // For ever between two values, until rest().
  template <class T>
  static void blink(const Ref<T>& part, float to, float secs) {
    tween::fade(part, to, secs).ease(Ease::Linear).loops(-1, true);
  }
  static void rest(const Ref<Image>& frame, bool isShown, float alpha = 1);
};

// All areas in the order of their ids, with the book of the player's bets, which they show.
class BetBoard : public Component {
 public:
  std::vector<Ref<BetArea>> m_vecBetBtn;
  Ref<Object> m_CoinLoseMoveTarget, m_CoinWinMoveTarget;
  BetBook book;
  Event<int /*area*/> m_cbOnBtnPressed;  // as the finger comes down

  void setUp(BetLimits, const std::vector<ChipKind>&);
  virtual void clear();  // empty and locked
  virtual void setOpen(bool);
  void showLimit(int area, bool isMax);  // that has cut, or raised, a chip
  void closeLimitHints();
  void flyFrom(const Ref<Object>& from, float secs) const;  // all chips, to where they lie
  FIELDS(m_vecBetBtn, m_CoinLoseMoveTarget, m_CoinWinMoveTarget)

 protected:
  void onCreate() override;
};

// A theme's limits, with a minimum and a maximum for each area from those of its class.
template <class Theme>
BetLimits limitsOf(const Theme& theme, int areas, int (*classOf)(int area)) {
  BetLimits limits{theme.m_iMinGate, theme.m_iMaxGate, theme.m_iMinTotalBet, theme.m_iMaxTotalBet, {}, {}};
  for (int area = 0; area < areas; ++area) {
    const size_t kind = size_t(classOf(area));
    limits.m_vecMinBet.push_back(kind < theme.m_vecMinBet.size() ? theme.m_vecMinBet[kind] : 0);
    limits.m_vecMaxBet.push_back(kind < theme.m_vecMaxBet.size() ? theme.m_vecMaxBet[kind] : 0);
  }
  return limits;
}

}  // namespace betting
