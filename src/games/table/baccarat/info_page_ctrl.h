#pragma once

#include "games/table/baccarat/audio_manager.h"
#include "games/table/baccarat/top_buttons.h"
#include "games/table/common/panels/sliding_pages.h"
#include "games/table/common/rules/card_records.h"

// The eight pages of information, with a dot for each and arrows that wrap around.
class Baccarat_InfoPageCtrl : public Component {
 public:
  Ref<table::SlidingPages> pages;
  Ref<Baccarat_AudioManager> audio;
  Ref<Baccarat_TopButtons> topButtons;
  std::vector<Ref<Label>> limits;  // each area's minimum, then its maximum

  void SetBetLimit(const table::ThemeInfo&);
  void show(bool isShown);
  void onInfoClick();
  void CloseInfo();
  void SetPage(int iPage);
  void NextPage(int iDis);
  FIELDS(pages, audio, topButtons, sized(limits, 18))
  METHODS(CloseInfo, SetPage, NextPage)
};
