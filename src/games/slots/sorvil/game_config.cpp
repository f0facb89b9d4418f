#include "games/slots/sorvil/game_config.h"

namespace Sorvil {

REGISTER_COMPONENT(Sorvil::GameConfig)

}  // namespace Sorvil
