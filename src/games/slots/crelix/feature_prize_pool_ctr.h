#pragma once

#include "engine/engine.h"

// The prize table beside a small slot, the top prize first. A row has a "Prize" and a "Light", which blinks when it is
// shown.
class Crelix777_FeaturePrizePoolCtr : public Component {
 public:
  Ref<Label> m_txtTopPrize;
  std::vector<Ref<Object>> m_oElements;
  Ref<Object> m_oJPElement;  // may be none

  void refleshPrize(int32_t bet, const std::vector<int32_t>& odds, int64_t jackpotShare);  // odds: by win type
  void highLight(int32_t winType);
  void highLightJackpot() { light(m_oJPElement, true); }
  void disableAllHighLight();

  FIELDS(m_txtTopPrize, m_oElements, m_oJPElement)

 private:
  static void light(Ref<Object> row, bool isOn);
  size_t m_iWinTypes = 0;
};
