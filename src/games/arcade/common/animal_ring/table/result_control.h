#pragma once

#include "games/arcade/common/animal_ring/stage/prizes.h"
#include "games/arcade/common/animal_ring/table/bet_panel.h"

namespace animal_ring {

// The outcome of a round: the winning symbols with their odds, a copy of the board, and the win as it counts up.
class ResultControl : public Component {
 public:
  Ref<ExtraOddsControl> _extraOddsController;
  Ref<Object> root, m_panelShowBet, _scaleRoot;
  std::vector<Ref<Object>> m_vecAnimalPart;  // with "Animal" and "AnimalOdds"
  Ref<Object> m_pokerPart;                   // with "PokerOddsSingleUse" and "PokerOddsWildUse"
  Ref<Label> _bonusAwardBonusOdds, _winLabel;
  std::vector<Ref<Object>> m_vecShower;  // by the band of the win
  std::vector<Ref<BetBtnHnd>> m_resultBetBtn;
  Ref<Button> m_showBetBtn;
  Event<> shown;  // the win has counted up, or there is none

  void setOdds(const Odds&);
  void ShowResult(const GameData&);
  void ClearResource();
  void ShowResultPanel() { slideBoard(true); }
  void CloseResultPanel() { slideBoard(false); }
  FIELDS(_extraOddsController, root, m_panelShowBet, _scaleRoot, sized(m_vecAnimalPart, 12), m_pokerPart,
         _bonusAwardBonusOdds, _winLabel, sized(m_vecShower, 3), sized(m_resultBetBtn, kBets), m_showBetBtn)
  METHODS(ShowResultPanel, CloseResultPanel)

 protected:
  void onStart() override { ClearResource(); }

 private:
  void layOut(size_t symbols, bool hasBonus);
  void showPairs(const PrizeInfo&, const Odds&);
  void EditPokerPart(int pokerPrize, const Odds&);
  void slideBoard(bool isIn);
  Routine ChangeExtraOdds(PrizeInfo);
  Routine ShowWinMoney(float delay, GameData::Band, int32_t amount);
};

}  // namespace animal_ring
