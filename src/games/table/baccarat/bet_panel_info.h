#pragma once

#include "games/table/baccarat/bet_panel.h"

// What the board tells beside the player's own chips: odds, the other players' bets, and the two points.
class Baccarat_BetPanelInfo : public Component {
 public:
  Ref<Baccarat_ButtonAndBetPanelBtn> panel;
  float m_fUpdateTime = 1;

  void SetPanelOdds();
  void EnableUpdateInfo(bool bEnable);
  void InitBetInfo();
  void showPokePoint(int side, int point);
  void ShowOtherPlayerChip(bool isShow);
  FIELDS(panel, m_fUpdateTime)

 private:
  void UpdateBetInfo(const std::vector<int32_t>& players);
};
