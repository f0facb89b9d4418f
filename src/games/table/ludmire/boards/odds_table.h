#pragma once

#include "framework/game/ui/fading.h"
#include "games/table/ludmire/table/game_app.h"

namespace ludmire {

// What each hand pays for the bet, the best one on top. It scrolls to the hand that the player has, and lights it.
class OddsTable : public Component {
 public:
  void DoFirstScroll();                      // from the lowest row up to the top
  void showPrize(CARD_TYPE);                 // its row blinks; CT_NONE: none does
  void endBlinking() { m_isSteady = true; }  // and the row stays lit
  void clearPrize() { showPrize(CT_NONE); }
  void ScoreCountdown(float secs);  // the lit row's value goes down to 0
  Ref<Fading> m_view;
  FIELDS(app, m_view, m_titles, m_values, m_bgs, m_scrollView, OddsTableBg, OddsTableBgFlash, flashFiveBarColors,
         OddsTableFlashPrizeTime, flashFiveBarTime, scrollbarMove)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  void showValues();
  void flashFiveBars();
  void scrollTo(int row);
  Routine scroll(float to);
  void place(float bar) { m_scrollView->place = {0, 1 - bar}; }

  Ref<GameApp> app;
  std::vector<Ref<Label>> m_titles, m_values;  // by row, from the top
  std::vector<Ref<Image>> m_bgs;
  Ref<ScrollView> m_scrollView;
  std::vector<Color> OddsTableBg, flashFiveBarColors;
  Color OddsTableBgFlash{1, 0.3f, 0.2f, 1};
  float OddsTableFlashPrizeTime = 0.25f, flashFiveBarTime = 0.3f;
  float scrollbarMove = 2;  // tables a second
  int m_flashPrizeIndex = -1;
  float m_blink = 0, m_fiveBars = -1;  // seconds since they began; below 0: the five bars don't flash
  bool m_isSteady = false;
  Run m_scrollJob;
};

}  // namespace ludmire
