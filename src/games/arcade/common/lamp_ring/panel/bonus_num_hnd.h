#pragma once

#include "engine/engine.h"

namespace lamp_ring {

// A number that rolls, ten times a second and alike on every client, until it shows the round's bonus.
class BonusNumHnd : public Component {
 public:
  Ref<Label> m_txtNum;

  void showRandomNum(int32_t bonusCredits, int32_t seed);
  void showBonus();  // in cents
  FIELDS(m_txtNum)

 protected:
  virtual int64_t next(int64_t shown, int32_t bonusCredits) const;

 private:
  Routine roll(int64_t number);

  int32_t m_iBonusValue = -1;
};

}  // namespace lamp_ring
