#pragma once

#include "engine/engine.h"

// Backgrounds and titles between the main game and the free game, from the template bowl/free_titles. The title opens
// with the number of free spins; then its words move into a line that counts them.
class BowlFreeEft : public Component {
 public:
  struct Word {
    Ref<Object> word;
    Vec3 from, to;    // above the screen, it is not part of the large title
    float scale = 1;  // in the line
    float scaleTime = 0.5f, moveTime = 0.5f;
    FIELDS(word, from, to, scale, scaleTime, moveTime)
  };
  std::vector<Ref<Image>> m_imgFreeChange;  // fade in for the free game
  bool m_bInTurn = false;                   // one after the other, and out again after the words have left
  std::vector<Ref<Image>> m_imgMainChange;  // are off while those cover them
  Ref<Object> m_goFreeTitleRoot, m_rtFreeWordGroup, m_rtFreeWordGroupAgain;
  std::vector<Word> m_vecWord;
  Ref<Image> m_imgFreeTitleBG;  // behind the large title
  Ref<Object> m_blackCover;     // once that has grown, which then does not pulse; may be none
  float m_fGrowTime = 0.3f, m_fSettleTime = 1, m_fLeaveTime = 0.3f;
  Ease::Kind m_eGrow = Ease::Linear;
  Ref<Label> m_txtFreeNum, m_txtTotalNum, m_txtFreeNumAgain;  // played, in all, and more of them
  std::string m_sPad, m_sTitlePad;  // before a single digit: as it counts; as the server names a total or more spins

  void setCounts(int32_t played, int32_t total, bool isResumed);
  void FreeNumText(int32_t played);
  void ShowFreeTitle();
  void FreeBGChange(bool bIsToFree);
  bool GetFreeChangeOk() const { return m_bFreeChangeOK; }
  void Clear();
  Routine ShowFreeTitleAgain(int32_t added, int32_t total);  // counts them over into the total, and goes

  FIELDS(m_imgFreeChange, m_bInTurn, m_imgMainChange, m_goFreeTitleRoot, m_rtFreeWordGroup, m_rtFreeWordGroupAgain,
         m_vecWord, m_imgFreeTitleBG, m_blackCover, m_fGrowTime, m_fSettleTime, m_fLeaveTime, m_eGrow, m_txtFreeNum,
         m_txtTotalNum, m_txtFreeNumAgain, m_sPad, m_sTitlePad)

 protected:
  void onStart() override { Clear(); }

 private:
  void FreeObjActive(bool bAct);
  void FreeWordGroupLoop();
  Routine intoFree();
  Routine FreeWordChange();
  Routine backToMain();
  Routine fadeBackgrounds(bool in);
  bool m_bFreeChangeOK = false;
};
