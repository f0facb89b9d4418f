#pragma once

#include "games/table/baccarat/audio_manager.h"
#include "games/table/baccarat/rules/coup.h"
#include "games/table/common/cards/squeeze_card.h"

namespace baccarat {

enum Place : uint8_t { BL, BR, BA, PL, PR, PA, kPlaces };  // banker and player: left, right and added card
constexpr size_t kCardsOfSide = 3;
inline Place thirdOf(int side) { return side == BetNum_Player ? PA : BA; }

}  // namespace baccarat

// The six large cards that the player may peel open, the panels that bring them in from the sides, and the time for it.
class Baccarat_PokerSeeMgr : public Component {
 public:
  Ref<Baccarat_AudioManager> audio;
  std::vector<Ref<table::SqueezeCard>> cards;  // by place
  std::vector<Ref<Object>> upper, lower;       // by side: the panel of the first two cards, and that of the third
  bool takesTouches = true;
  float m_fWaitSqueeze4 = 8, m_fWaitSqueezeAdd = 5;
  float longestWithoutBet = 3;
  Ref<Object> m_rtPokerCDGroup;
  Ref<Label> m_txtPokerCountDown;

  void ShowPokerCheckUI();
  void showPokerCheckUIDown(int side) { slideIn(lower[size_t(side)], {baccarat::thirdOf(side)}); }
  void CloseTotalPoker();
  Routine countDown(bool deal4, bool hasBet);  // and a tenth of a second more
  FIELDS(audio, sized(cards, 6), sized(upper, 2), sized(lower, 2), takesTouches, m_fWaitSqueeze4, m_fWaitSqueezeAdd,
         longestWithoutBet, m_rtPokerCDGroup, m_txtPokerCountDown)

 protected:
  void onCreate() override;

 private:
  void slideIn(Ref<Object> panel, std::vector<baccarat::Place>);
};
