#include "games/slots/gravona/reel.h"

REGISTER_COMPONENT(GV_Reel)

void GV_Reel::StartSpin() {}
void GV_Reel::StopSpin() {}
void GV_Reel::SetScrollDis(bool /*listens*/) {}
bool GV_Reel::GetIsStop() const { return true; }
Ref<Picture> GV_Reel::ChangeSprite(int32_t /*symbol*/) const { return {}; }
