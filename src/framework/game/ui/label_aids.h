#pragma once

#include "engine/engine.h"

// Scales a text by its number of characters, so that it fills a width; whenever it has changed to another one.
class Slot_AutoScaleText_Fix : public Component {
 public:
  Ref<Object> m_goText;   // is scaled
  Ref<Object> m_rctTrns;  // becomes as wide as the text is before that
  Ref<Label> m_txt;
  float m_fSize = 0;  // of a character; 0: the label's font size
  float m_fMaxScaleSize = 1, m_fMinScaleSize = 0;
  float m_fOriLength = 0;  // the width to fill
  bool m_bLockWidth = false, m_bLockHeigth = false;
  FIELDS(m_goText, m_rctTrns, m_txt, m_fSize, m_fMaxScaleSize, m_fMinScaleSize, m_fOriLength, m_bLockWidth,
         m_bLockHeigth)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  Vec3 m_v3OriScale;
  std::string m_strNum;
};

// Keeps the text of a label that lies over another one the same as that one's.
class Slot_WinResultNumMask : public Component {
 public:
  Ref<Label> m_tWinNum, m_tWinNumMask;
  FIELDS(m_tWinNum, m_tWinNumMask)

 protected:
  void onUpdate() override { m_tWinNumMask->text = m_tWinNum->text; }
};
