#pragma once

#include "engine/engine.h"
#include "engine/motion/players.h"

// The pictures of one line of the pay table, or a symbol of the fourth reel. Each has a glow as its first child.
class GR_OddsSymbolObj : public Component {
 public:
  std::vector<Ref<Image>> m_arrSymbol;
  bool m_bLimitEnabled = false;  // it is dark below the encouraged bet
  Ref<Particles> m_psEnabledEffect;

  void ShowWinEffect();
  void HideWinEffect();
  void SetEnabled(bool);
  FIELDS(m_arrSymbol, m_bLimitEnabled, m_psEnabledEffect)

 protected:
  void onCreate() override;
};

// What a line pays at the bet that is set.
class GR_OddsNumberObj : public Component {
 public:
  Ref<Label> m_txtNumber;
  Ref<Image> m_imgRed;
  float m_fRollingTime = 1;

  void SetValueNow(int32_t target);
  void RollingTo(int32_t target);
  void ShowWinEffect();
  void HideWinEffect();
  FIELDS(m_txtNumber, m_imgRed, m_fRollingTime)

 private:
  void show(int32_t);
  int32_t m_iValue = 0;
  Tween m_tweener;
};

// The pay table beside the reels, and the symbols of the fourth reel above them. What has won lights up in both.
class GR_OddsItemMgr : public Component {
 public:
  std::vector<Ref<GR_OddsSymbolObj>> m_arrSymbol;         // by OddsSymbolID
  std::vector<Ref<GR_OddsNumberObj>> m_arrNumber;         // the same, as far as there are any
  std::vector<Ref<GR_OddsSymbolObj>> m_arrSpecialSymbol;  // from X2 on
  Ref<Label> m_txtEnabledLimitValue;

  void SetOdds(std::vector<int32_t> odds) { m_vecOdds = std::move(odds); }
  void SetLimitEnabledBet(int32_t value, int32_t extraBetValue, bool isExtraBetOn);
  void UpdateLimitBetTipValue(bool isExtraBetOn);
  bool UpdateOddsView(int32_t betWithOutExtraBet, bool bRightNow);  // true: this has lit the high multipliers
  void ShowWinEffect(uint8_t cOddsSymbolID, uint8_t specialSymbolID);
  void HideWinEffect();
  FIELDS(m_arrSymbol, m_arrNumber, m_arrSpecialSymbol, m_txtEnabledLimitValue)

 private:
  std::vector<int32_t> m_vecOdds;
  int32_t m_iEnabledLimit = 0, m_iEnabledLimitExtraBet = 0;
  bool m_bEnabledLimit = false;
};
