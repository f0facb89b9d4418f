#pragma once

#include "framework/game/round/banners.h"
#include "games/table/baccarat/audio_manager.h"
#include "games/table/common/panels/win_display.h"

// The words across the table: the hint banner, the answer to a bet, and the player's win.
class Baccarat_MessageCtrl : public Component {
 public:
  Ref<Baccarat_AudioManager> audio;
  Ref<Panel> m_MessageHintRootGobj;
  Ref<Label> m_MessageText;
  Ref<betting::BetResultBanner> betResult;
  Ref<table::WinDisplay> winDisplay;

  void ShowMessageHint(std::string strMessage, bool bChange = false);  // bChange: smaller and lower
  void PlaceBetMsgCtrl(bool blShow);                                   // the same banner, which stays
  void showWin(int64_t totalBet, int64_t totalWin);
  void stopShowers();
  FIELDS(audio, m_MessageHintRootGobj, m_MessageText, betResult, winDisplay)

 private:
  void putBanner(std::string words, float scale, float y);
  bool m_isStanding = false;
};
