#pragma once

#include "games/table/common/dice/pager.h"
#include "games/table/common/panels/shake_camera.h"
#include "games/table/pellarine/bet_btn_mgr.h"
#include "games/table/pellarine/info_page_ctrl.h"

// One round's result: its faces in rising order, marked if they are a triple or come from a split die, or "all win".
class Pellarine_HistoryInfo : public Component {
 public:
  std::vector<Ref<Picture>> HisDiceSprite;  // by face; 0: a blank die
  std::vector<Ref<Image>> m_HistoryNum;
  Ref<Image> m_TripleSign;
  Ref<Object> m_HistoryAllWin;

  void ChangeInfo(int16_t result);
  FIELDS(sized(HisDiceSprite, 7), sized(m_HistoryNum, 4), m_TripleSign, m_HistoryAllWin)
};

// The latest result on its badge, which shows each new one large across the table; and the panel of the last rounds.
class Pellarine_HistoryControl : public Component {
 public:
  Ref<Pellarine_Join> join;
  Ref<Pellarine_BetBtnMgr> m_betBtnMgr;
  Ref<Pellarine_InfoPageCtrl> infoPages;
  Ref<GameSoundMgr> SndMgr;
  Ref<table::ShakeCameraControl> m_ShakeTogether;

  Ref<Pellarine_HistoryInfo> NewHisDice;
  Ref<Image> NewHisDiceBg;
  std::vector<Ref<Picture>> grounds;  // plain, triple, split die, all win
  Ref<Image> m_Dealer1, m_Dealer2;
  Ref<Object> m_Talk1, m_Talk2, m_RainbowBg, _historyRoot;
  Ref<table::Pager> pages;
  std::vector<Ref<Image>> m_vecNumberAppearTime;  // a bar for each face, with a label below it
  Ref<Label> m_NumberFromTotal;

  void HistoryBtnPress();
  void RefreshHisInfoData();
  void HistoryUpdate();
  void ShowResult();  // in its time
  void showNow();     // the badge and the areas that have won
  bool isShowing() const { return m_show.running(); }
  FIELDS(join, m_betBtnMgr, infoPages, SndMgr, m_ShakeTogether, NewHisDice, NewHisDiceBg, sized(grounds, 4), m_Dealer1,
         m_Dealer2, m_Talk1, m_Talk2, m_RainbowBg, _historyRoot, pages, sized(m_vecNumberAppearTime, 6),
         m_NumberFromTotal)
  METHODS(HistoryBtnPress)

 protected:
  void onCreate() override;

 private:
  Routine showNewResult(int32_t type, int16_t result);
  Routine popFaces(int16_t dice, bool isSplit);
  Routine dropAllWin();
  void rest();
  void setGround(int16_t result);
  void shake(int mode);

  Vec3 m_OriLocalPosition, m_OriLocalScale;
  Run m_show;
};
