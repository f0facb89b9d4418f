#pragma once

#include "engine/engine.h"

class PX_NumberAnimation;
class pX_UISpriteAnimation;

// One treasure of the board: closed it is a button in the level's picture; picked it bursts and shows its score in
// white; at the level's end the others show in gray what they held.
class QMR_UISymbolHnd : public Component {
 public:
  ENUM(Status, int32_t, NONE, CAN_CLICK, LOCK_Btn, OPENED, SHOW_RESULT)

  int32_t m_index = -1;
  Callback<void(QMR_UISymbolHnd&)> m_cbOnBtnPressed;

  void init();
  void setReady(int32_t jpLevel);
  void setStatus(Status, bool foceSet);  // unless forced, what is open stays open
  Routine showClickOpen(int32_t score);  // ends when the score stands
  void showResult(int32_t score, bool isClickResult);
  bool isClosed() const { return m_sStu != OPENED && m_sStu != SHOW_RESULT; }

  std::string DEF_SYMBOL_PREFIX = "JpSymbol_";
  Ref<Image> m_sptBg;
  Ref<Label> m_txtScore;
  Ref<PX_NumberAnimation> m_numAni;
  Ref<Button> m_btn;
  Ref<ScaleTween> m_twScaleClick;
  Ref<pX_UISpriteAnimation> m_aniEfft;
  FIELDS(DEF_SYMBOL_PREFIX, m_sptBg, m_txtScore, m_numAni, m_btn, m_twScaleClick, m_aniEfft)

 protected:
  void onCreate() override;

 private:
  void showLevel(int32_t);
  Routine open();
  Status m_sStu = NONE;
};
