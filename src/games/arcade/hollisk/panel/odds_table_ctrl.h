#pragma once

#include "engine/engine.h"
#include "games/arcade/hollisk/rules/records.h"

namespace hollisk {

class ShinyCtrl;

// A table of the pairs with their odds and bets, beside the horses' form and the last races. This one shows the race
// that has run, and lights what it paid.
class OddsTableCtrl : public Component {
 public:
  std::vector<Ref<Label>> m_OddsTextAry, m_BetsTextAry;  // by pair
  std::vector<Ref<Image>> m_HorseStatusAry;
  std::vector<Ref<Picture>> m_HorseNumSpriteAry;
  std::vector<Ref<Label>> m_HistoryHorseAry, m_HistoryOddsAry, m_HistoryFreeHorseAry, m_HistoryJackpotAry;
  Ref<ShinyCtrl> m_HistoryFirstRecord, m_BonusFreeHorse;
  std::vector<Ref<ShinyCtrl>> m_BonusAry;  // times 2 to times 5
  Ref<Label> m_FreeHorserBottomTxt;

  virtual void SetGameInfo(const GameInfo&);
  void SetBetInfo(const Numbers& betList);
  void PlayShinyOdds(const GameResult&);
  void StopAllShinyOdds();
  FIELDS(sized(m_OddsTextAry, kPairs), sized(m_BetsTextAry, kPairs), m_HorseStatusAry,
         sized(m_HorseNumSpriteAry, kHorses), m_HistoryHorseAry, m_HistoryOddsAry, m_HistoryFreeHorseAry,
         m_HistoryJackpotAry, m_HistoryFirstRecord, m_BonusFreeHorse, sized(m_BonusAry, 4), m_FreeHorserBottomTxt)

 protected:
  void ChangeBetText(size_t index, int32_t bet);

 private:
  void showHistory(size_t row, const GameResult*);
  Numbers m_odds;
};

}  // namespace hollisk
