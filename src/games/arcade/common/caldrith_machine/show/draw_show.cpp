#include "games/arcade/common/caldrith_machine/show/draw_show.h"

#include "games/arcade/common/caldrith_machine/data/game_audio.h"
#include "games/arcade/common/caldrith_machine/data/game_config.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"

REGISTER_COMPONENT(caldrith_machine::DragonOMgt)

namespace caldrith_machine {

void DrawShow::playRoundMusic() { GameAudio::playRandomGameMusic(m_data->roundNo); }

Routine DragonOMgt::Play(Shot shot) {
  Reset();
  float angle = Random::global().range(0.f, 360.f);
  for (const Ref<Object>& container : m_ctls) {
    container->setAngles({0, 0, angle});
    beside(this, launch(container, shot));
    co_await kit::waitTime(config().dragonODelayShootTime);
    angle += Random::global().range(60.f, 90.f);
  }
}

Routine DragonOMgt::launch(Ref<Object> container, Shot shot) {
  container->setActive(true);
  co_await shot(container);
  container->setActive(false);
}

void DragonOMgt::Reset() {
  for (const auto& container : m_ctls) container->setActive(false);
}

}  // namespace caldrith_machine
