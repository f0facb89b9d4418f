#pragma once

#include "engine/engine.h"

// The score on a sector of the wheel: a label for each digit, smaller from the rim towards the hub.
class JP_AwardNum : public Component {
 public:
  int32_t Value() const { return m_iValue; }
  void Value(int32_t);

  std::vector<Ref<Label>> m_arrTxtNum;  // the first sets place and size; more are made as needed
  float m_fScaleRate = 0.9f, m_fSpacingRate = 1;
  FIELDS(m_arrTxtNum, m_fScaleRate, m_fSpacingRate)

 protected:
  void onCreate() override;

 private:
  void layOut(size_t digit);
  int32_t m_iValue = 0;
  float m_fPreOffsetX = 0;
};
