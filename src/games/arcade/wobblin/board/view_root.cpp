#include "games/arcade/wobblin/board/view_root.h"

REGISTER_COMPONENT(wobblin::ViewRootContainer)
