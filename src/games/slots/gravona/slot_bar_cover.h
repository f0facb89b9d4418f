#pragma once

#include "engine/engine.h"

class GV_GlobalRes;

// The strip over the slot bar with the second half of the bet: the gold-symbol level, whose base bet becomes the slot
// bar's line count. A level that the credit can't pay is not taken.
class GV_SlotBarCover : public Component {
 public:
  Ref<Label> m_uilGoldSymWord, m_uilGoldSymbol, m_uilPlay, m_uilTotalPlay;
  Ref<Button> m_btnGoldSymPositive, m_btnGoldSymNegative;

  Callback<void()> m_actNegaBtnCB, m_actPosiBtnCB;  // after a change
  int32_t m_iCurrentBaseLevelIndex = 0, m_iPreBaseLevelIndex = 0;

  void SetEventListener();
  void SetGoldPosiBtnCB(Callback<void()> cb) { m_actPosiBtnCB = std::move(cb); }
  void SetGoldNegaBtnCB(Callback<void()> cb) { m_actNegaBtnCB = std::move(cb); }
  void SetBaseForce(int32_t iBase);
  int32_t GetNowBase() const;
  int32_t GetNowBaseIndex() const { return m_iCurrentBaseLevelIndex; }
  bool GetJpOpenClose() const { return m_iPreBaseLevelIndex < m_iCurrentBaseLevelIndex; }  // the last change raised it
  void SetGoldPosiNegaBtnsDisable(bool bDisable);

  FIELDS(m_uilGoldSymWord, m_uilGoldSymbol, m_btnGoldSymPositive, m_btnGoldSymNegative, m_uilPlay, m_uilTotalPlay)

 protected:
  void onStart() override;

 private:
  void OnGoldSymPosiBtnClicked();
  void OnGoldSymNegaBtnClicked();
  void changeTo(size_t level);
  bool pays(int64_t credit, size_t level) const;
  void SetGoldSymAndTotalPlayLabel(int32_t GoldSymNum);
  Ref<GV_GlobalRes> GlobalRes;
};
