#pragma once

#include "framework/game/bars/slot_bar.h"
#include "games/slots/common/bowl/play.h"

// The half of the bet that the slot bar does not know: the base bet, which becomes its line count, and the gold-symbol
// level.
class BowlSlotBarCover : public Component {
 public:
  Ref<PX_SlotBar> m_SlotBar;
  Ref<Label> m_uilGoldSymbol, m_uilTotalPlay;  // the base bet; the bar's total
  Ref<Label> m_uilGoldSymWord;                 // may be none

  Callback<int32_t()> money;
  Event<> changed;  // the player has stepped the level

  void setRanges(const bowl::Room&);
  virtual void SetBaseForce(int32_t iBase);  // on the last level that is not above it
  virtual void followBar(bool /*isStep*/) {}
  virtual void SetGoldPosiNegaBtnsDisable(bool) {}

  int32_t GetNowBase() const { return m_vecBaseBetRange.at(size_t(m_iBaseIndex)); }
  int32_t GetNowBaseIndex() const { return m_iBaseIndex; }
  virtual int32_t level() const = 0;
  virtual std::vector<int32_t> levelBets() const = 0;  // as the player reads them
  int32_t topLevel() const { return int32_t(levelBets().size()) - 1; }
  int32_t levelBefore() const { return m_iPreLevel; }
  bool GetJpOpenClose() const { return m_iPreLevel < level(); }  // the last change raised it

  FIELDS(m_SlotBar, m_uilGoldSymbol, m_uilTotalPlay, m_uilGoldSymWord)

 protected:
  void onStart() override;
  void SetGoldSymAndTotalPlayLabel(int32_t base);
  static int32_t levelOf(int32_t bet, const std::vector<int32_t>& range);

  std::vector<int32_t> m_vecBaseBetRange, m_vecLineBetRange;
  int32_t m_iBaseIndex = 0, m_iPreLevel = 0;
};

// The level is that of the base bet, with buttons of its own. One that the credit can't pay is not taken.
class BaseBetCover : public BowlSlotBarCover {
 public:
  Ref<Label> m_uilPlay;  // the bar's line bet
  Ref<Button> m_btnGoldSymPositive, m_btnGoldSymNegative;
  std::vector<int32_t> m_vecLowCredit;  // a credit below the last of these begins on the one that it covers

  void SetBaseForce(int32_t iBase) override;
  void SetGoldPosiNegaBtnsDisable(bool bDisable) override;
  int32_t level() const override { return m_iBaseIndex; }
  std::vector<int32_t> levelBets() const override { return m_vecBaseBetRange; }

  FIELDS_ON(BowlSlotBarCover, m_uilPlay, m_btnGoldSymPositive, m_btnGoldSymNegative, m_vecLowCredit)

 protected:
  void onCreate() override;

 private:
  void OnGoldSymPosiBtnClicked();
  void OnGoldSymNegaBtnClicked();
  void stepTo(int32_t level);
  bool pays(int32_t level) const;
};

// The level is that of the bar's line bet, and the base bet stays.
class LineBetCover : public BowlSlotBarCover {
 public:
  void followBar(bool isStep) override;
  int32_t level() const override { return m_iCurrentLineLevelIndex; }
  std::vector<int32_t> levelBets() const override;

 private:
  int32_t m_iCurrentLineLevelIndex = 0;
};
