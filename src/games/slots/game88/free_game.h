#pragma once

#include "games/slots/game88/boards.h"
#include "games/slots/game88/wild_bear.h"

namespace QEB_GAME_EX {

// "sg_map" has a spin under "2", the win so far under "FGWin", and with the last spin a "Bonus", which that spin's win
// includes. The lobby shows the total.
class G88_FreeGameCtrl : public BoardFreeGame {
 public:
  G88_FreeGameCtrl() : BoardFreeGame(0.5f) {}
  void EnterSpecialGameOpening(const Json&) override;
  void Recovery(const Json& script) override { resume(script["sg_map"], script["sg_map"]["FGWin"].number()); }
  void DoProcess() override;

  Ref<G88_WildBearFeature> m_WildBearFeature;
  Ref<G88_SymbolShowCtrl> m_SymbolShowCtrl;
  Ref<G88_FreeGameBroadCtrl> m_AnnoumentBroad, m_SpecialBroad;
  Ref<Object> m_goblackCover;
  Ref<Label> m_YouWinBoardText, m_SpecialTotalBetText;
  float s_fWinBoardShowDelayTime = 1.8f;
  FIELDS_ON(BoardFreeGame, m_WildBearFeature, m_SymbolShowCtrl, m_AnnoumentBroad, m_SpecialBroad, m_goblackCover,
            m_YouWinBoardText, m_SpecialTotalBetText, s_fWinBoardShowDelayTime)

 protected:
  void onCreate() override;
  void ReceiveInitData(const Json& data) override;
  void ReceiveProcessData(const Json& data) override;
  void afterLastSpin() override { start(ShowWinEffect()); }
  void onBoardOpens(bool isRetrigger) override;
  void onBoardStarts() override;
  void onBoardLeaves() override;
  void onBoardGone() override;
  void ShowAwardAnimeBoardStart() override;
  void ShowAwardAnimeBoardEnd() override;

 private:
  void raise(G88_FreeGameBroadCtrl&, bool isRetrigger);
  Routine ShowWinEffect();
  Routine showBonus();

  int64_t m_dTotalWinValue = 0, m_iSpecialBonusValue = 0, m_iSpecialBetValue = 0;
  bool m_isBonusRead = false;
};

}  // namespace QEB_GAME_EX
