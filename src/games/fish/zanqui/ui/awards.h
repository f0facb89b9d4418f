#pragma once

#include "games/fish/common/stage/coordinates.h"

// This game's own templates of the award pool.

namespace BD2PlusZQ {

// How often the staff has struck.
class ZanquiHitTips : public Component {
 public:
  void Show(int32_t atkTimes) { start(pop(atkTimes)); }

  FIELDS(txtNumber)

 private:
  Routine pop(int32_t atkTimes);

  Ref<Label> txtNumber;
};

// A number that follows a thing on the field for as long as that is there.
class CounterFlower : public Component {
 public:
  void Flow(Object& target);
  void SetValue(int32_t value) { txtValue->text = std::to_string(value); }

  FIELDS(txtValue, m_Coordinates)

 protected:
  void onLate() override;

 private:
  Ref<Label> txtValue;
  Ref<fishing::BD2Plus_Coordinates> m_Coordinates;
  Ref<Object> _target;
};

}  // namespace BD2PlusZQ
