#pragma once

#include "engine/engine.h"

namespace BD2 {

// What a special weapon was won with, on its banner. A banner of anything else has none.
class BD2_AwardBet : public Component {
 public:
  void show(int32_t bet);
  FIELDS(m_txtOdds, m_sptOddsBg)

 protected:
  void onEnable() override { m_sptOddsBg->setActive(false); }

 private:
  Ref<Label> m_txtOdds;
  Ref<Object> m_sptOddsBg;
};

}  // namespace BD2
