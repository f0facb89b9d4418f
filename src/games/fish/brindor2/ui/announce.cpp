#include "games/fish/brindor2/ui/announce.h"

REGISTER_COMPONENT(BD2::BD2_AnnounceCtrl)
