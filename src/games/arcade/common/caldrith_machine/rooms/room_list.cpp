#include "games/arcade/common/caldrith_machine/rooms/room_list.h"

#include "games/arcade/common/caldrith_machine/data/game_config.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"

REGISTER_COMPONENT(caldrith_machine::JoinArrows)

namespace caldrith_machine {

void JoinArrows::Show(bool be) {
  m_arrow->setActive(be);
  m_arrowSeat->setActive(be);
  m_arrorAnimJob = be ? kit::PSJob(_showArrorAnim()) : kit::PSJob();
}

Routine JoinArrows::_showArrorAnim() {
  for (;;) {
    play(m_arrow, "joinRoom_arrowAnim", 2);
    play(m_arrowSeat, "joinRoom_arrowSeatAnim");
    while (kit::MonoTweenLine::of(m_arrow).tw().isPlaying()) co_await frame();
    co_await kit::waitTime(config().joinRoomArrowDelayTime);
    while (kit::MonoTweenLine::of(m_arrowSeat).tw().isPlaying()) co_await frame();
  }
}

}  // namespace caldrith_machine
