#pragma once

#include "engine/engine.h"
#include "engine/motion/clips.h"

namespace climb {

class AudioManager;

// One of the eighteen panels: its odds, the player's bet, a stack of coins, and its looks from betting to result.
class BetPanelShow : public Component {
 public:
  Ref<AudioManager> m_AudioManager;
  Ref<Label> m_lOdds, m_lUserBet;
  Ref<Button> m_uibBetBG;
  Ref<Object> m_goWin, m_goOutFrame;
  Ref<Image> m_goChoseBetBG;
  Ref<Image> BtpSymbol;  // of a side bet, where it is lit and darkened in place of the coins
  Ref<ScaleTween> m_twsWinScale;
  std::vector<Ref<Image>> m_vecMulitCoin;
  Ref<Clips> m_aniCoinDrop;
  float m_iChoseOddsFontSize = 32, m_iNorOddsFontSize = 30, m_iChoseUserbetFontSize = 22, m_iNorUserbetFontSize = 21;
  Color m_clrChoseOddsFontColor{1, 252 / 255.f, 0, 1}, m_clrNorOddsFontColor, m_clrChoseUserbetFontColor,
      m_clrNorUserbetFontColor{218 / 255.f, 160 / 255.f, 160 / 255.f, 1}, m_clrDarkColor{0.7f, 0.7f, 0.7f, 1};

  void showOdds(int32_t odds) { m_lOdds->text = "x" + text::number(odds); }
  void showBet(int64_t);
  void BetPanelEnable();  // as a round begins
  void BetPanelDisable();
  void BetPanelNoBetDisable();
  void showResult(bool hasWon);
  // A coin for every `worth` and one more. When the amount has grown, one drops.
  void ChkMultiCoin(int64_t money, int64_t worth);
  FIELDS(m_AudioManager, m_lOdds, m_lUserBet, m_uibBetBG, m_goWin, m_goOutFrame, m_goChoseBetBG, BtpSymbol,
         m_twsWinScale, m_vecMulitCoin, m_aniCoinDrop, m_iChoseOddsFontSize, m_iNorOddsFontSize,
         m_iChoseUserbetFontSize, m_iNorUserbetFontSize, m_clrChoseOddsFontColor, m_clrNorOddsFontColor,
         m_clrChoseUserbetFontColor, m_clrNorUserbetFontColor, m_clrDarkColor)

 private:
  void look(bool isChosen, bool isDark);
  void hideWin();
  Routine PlayCoinDrop();

  int64_t m_iUserBet = 0, m_iMultiBet = 0;
};

}  // namespace climb
