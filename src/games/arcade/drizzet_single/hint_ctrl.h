#pragma once

#include "games/arcade/common/climb/table/banners.h"

// "Place your bets": as a title with the first round and every tenth after it, else as plain words.
class DZSP_HintCtrl : public climb::PressBetHint {
 public:
  Ref<Object> m_goPlaceBetTitle, m_goTitleAni;
  Ref<Label> m_uilPlaceBetTitle;

  void InitInBetMain();
  void StartPressBet();
  void CloseAllBetTitleWord();
  FIELDS_ON(PressBetHint, m_goPlaceBetTitle, m_goTitleAni, m_uilPlaceBetTitle)

 private:
  Routine _ShowTitleAni();

  int m_iRoundCount = 0;
};
