#pragma once

#include "framework/kit/runtime/job.h"
#include "games/arcade/common/caldrith_machine/rules/records.h"

namespace caldrith_machine {

// The rooms as the player sees them: on pages, or in a row that scrolls.
class RoomList : public Component {
 public:
  virtual void Rewind() {}  // each time the screen comes up
  virtual void showRooms(const std::vector<Str_RoomInfo>&) = 0;
  virtual void Appear() {}  // the first list has come

  Event<const Str_RoomInfo&> chosen;
  Event<> browsed;  // the next refresh can wait
};

// The two arrows that point at a room with a free seat.
class JoinArrows : public Component {
 public:
  void Show(bool be);  // anew
  FIELDS(m_arrow, m_arrowSeat)

 protected:
  void onUpdate() override { m_arrorAnimJob.MoveNext(); }

 private:
  Routine _showArrorAnim();
  Ref<Object> m_arrow, m_arrowSeat;
  kit::PSJob m_arrorAnimJob;
};

}  // namespace caldrith_machine
