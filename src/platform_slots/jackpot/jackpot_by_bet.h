#pragma once

#include <cmath>

#include "platform_slots/jackpot/jackpot_pools.h"

namespace QEB_GAME_EX {

// Shows of the board's custom pools the share that the bet has of the highest one; below the least bet a fixed multiple
// of it. A tip tells the player when that changes.
class InGameJPQuotaAccPlusCtrl : public Component {
 public:
  void ShowGetJackpot(int index, double award) { m_InGameJPCtrl->PlayerGetJackpotAward(index, award); }
  void ShowGetJackpotWithCounter(int index, double award);
  void ShowJackpotWinComplete() {
    m_IsNeedJPCounter ? m_InGameJPCtrl->AllPoolCounter() : m_InGameJPCtrl->clearWonFlags();
  }

  Event<int, double, bool> Event_ShowInfoJPAward;  // true: it counts
  Callback<std::string(std::string)> Event_CustomTipContent;
  Ref<InGameJackpotPoolsCtrl> m_InGameJPCtrl;
  std::vector<Ref<InGameJackpotPoolItem>> m_JackpotItemAry;
  bool m_IsItemCardUsedNoCounter = false;
  Ref<Panel> m_GetJpTipCanvasGroup, m_NoJpTipCanvasGroup;
  float m_TipExistTime = 2;
  FIELDS(m_InGameJPCtrl, m_JackpotItemAry, m_IsItemCardUsedNoCounter, m_GetJpTipCanvasGroup, m_NoJpTipCanvasGroup,
         m_TipExistTime)
  METHODS(ShowJackpotWinComplete)

 protected:
  void onCreate() override;
  virtual void OnStartGame(const StartGameExArgs&);
  virtual void OnShowJackpotPool(int, InGameJackpotPoolItem&);
  virtual void CheckShowTips();
  virtual void CheckTipShow(bool needShow);
  virtual void CheckSingleJackPotStatus(int);
  virtual double ComputePoolValue(int index) const { return shareOf(index, totalBet() / double(m_MaxBet)); }
  virtual double betForTheTip() const { return double(m_MinBet); }

  static double totalBet() { return SlotGameDataEx::s_dTotalBetValue; }
  double ComputePoolValueByTotalBet(int index, double bet) const {
    return shareOf(index, float(bet / double(m_MaxBet)));
  }
  double ComputeFixedAwardValue(int index) const { return std::floor(totalBet() * baseRate(index)); }
  double baseRate(int index) const { return size_t(index) < m_BaseRateAry.size() ? m_BaseRateAry[size_t(index)] : 0; }
  void SetFakeBaseAward(int, double pool);
  void CheckAllJackpotStatus();
  void showFixed(int index, double value) { item(index).SetBase(value), item(index).SetAward(value, false); }
  void showTip(bool counts);
  bool isCardInTheWay() const { return m_IsItemCardUsedNoCounter && gdk().IsItemUsing(); }
  InGameJackpotPoolItem& item(int index) const { return *m_JackpotItemAry.at(size_t(index)); }
  int count() const { return int(m_JackpotItemAry.size()); }

  int64_t m_MinBet = 1, m_MaxBet = 1;
  bool m_IsStarted = false, m_IsNeedJPCounter = true, m_FirstGetJackpotPoolFinished = false;
  Subscriptions m_heard;

 private:
  void OnChangeBet();
  double shareOf(int index, double share) const;
  std::vector<int32_t> m_BaseRateAry;
  std::vector<double> m_ServerPoolAry;
  double m_CurrentTotalBet = 0;
};

// Only the top jackpots count, and each is lit from a line bet on. A dark one shows what that bet would get.
class InGameJPTopCountUpCtrl : public InGameJPQuotaAccPlusCtrl {
 public:
  int32_t m_CountUpJackpotIndex = 0;
  std::vector<int64_t> m_LightBetLevelAry;  // from the highest jackpot down; none: all are lit
  FIELDS_ON(InGameJPQuotaAccPlusCtrl, m_CountUpJackpotIndex, m_LightBetLevelAry)

 protected:
  void onCreate() override;
  void OnStartGame(const StartGameExArgs&) override;
  void OnShowJackpotPool(int, InGameJackpotPoolItem&) override;
  void CheckShowTips() override;
  void CheckTipShow(bool needShow) override;
  void CheckSingleJackPotStatus(int) override;
  double ComputePoolValue(int) const override;
  double betForTheTip() const override { return lightingBet(0); }
  virtual bool CustomCheckLight(int /*index*/, bool isLitByBet) const { return isLitByBet; }

 private:
  struct Light {
    bool isLit = false, hasChanged = false;
  };
  bool counts(int index) const { return m_IsNeedJPCounter && index <= m_CountUpJackpotIndex; }
  double lightingBet(int index) const {
    return double(m_LightBetLevelAry.at(size_t(index)) * SlotGameDataEx::s_iLinesOrCost);
  }
  double targetOf(int) const;
  double orItsBase(int index, double pool) const { return pool < 1 ? lightingBet(index) * baseRate(index) : pool; }
  bool countUpWhileDark(int);  // false: it is not such a one, and shows its fixed value
  void OnActivityClose();

  std::vector<Light> m_lights;
};

}  // namespace QEB_GAME_EX
