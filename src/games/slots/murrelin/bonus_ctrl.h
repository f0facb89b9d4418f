#pragma once

#include "engine/motion/skeleton.h"
#include "games/slots/murrelin/bonus_chest.h"

class Murrelin_MainGame;

// The bonus game: six chests on the sea bed, of which the player opens one at a time. A prize pays, the star leads to
// the next stage, and the shark costs a life. `play` in the source reads from top to bottom.
class Murrelin_BonusCtrl : public Component {
 public:
  Ref<Murrelin_MainGame> Round;
  std::vector<Ref<Object>> m_goBonusAll, m_goMain;  // the sea bed; what it takes the place of
  Ref<Image> m_tweenBK;                             // all is black for a moment
  Ref<Object> m_goBonusStart, m_btnStart;           // the title; below it
  Ref<Skeleton> m_DolphinHnd;                       // Swim, Happy
  std::vector<Ref<Murrelin_BonusChestHnd>> m_vecChestHnd;
  std::vector<Ref<Object>> m_vecStageHnd;      // of a page, each with "Title", "Odds", "Now"
  std::vector<Ref<Object>> m_vecWinSymbolHnd;  // from copper, each with "Odds" and "Now"
  std::vector<Ref<Object>> m_vecTimesHnd;      // lives
  Ref<Object> m_psNextBubble, m_psChgBubble;

  Routine play();
  void reset();  // the main game's look
  void onStartClick() { m_bStarted = true; }
  void onChestBtnClick(int32_t chest);
  void onTestChest(int32_t symbol);  // for testers: the third one opens with it, and the server knows nothing

  FIELDS(Round, m_goBonusAll, m_goMain, m_tweenBK, m_goBonusStart, m_btnStart, m_DolphinHnd, m_vecChestHnd,
         m_vecStageHnd, m_vecWinSymbolHnd, m_vecTimesHnd, m_psNextBubble, m_psChgBubble)
  METHODS(onStartClick, onChestBtnClick, onTestChest)

 protected:
  void onCreate() override;

 private:
  void showStage(bool);
  Routine open();
  void layOut();
  void playMusic();
  void goStage(int32_t level);
  void setPickable(bool);
  bool hasMore() const;
  Routine pick();
  Routine react(int32_t symbol);
  Routine test(int32_t symbol);
  Routine loseLife();
  Routine showTotal();
  void play(const char* sound);

  bool m_bStarted = false;
  int32_t m_iClickChestInx = -1;
};
