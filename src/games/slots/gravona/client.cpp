/*
 * Makes itself the shared instance, picks the command head for a local or remote server, and
 * starts GV_Recv listening.
 */
#include "games/slots/gravona/client.h"

#include "games/slots/gravona/recv.h"

namespace Gravona {

REGISTER_COMPONENT(GV_Client)

void GV_Client::onCreate() {
  s_instance = this;
  rules.head = isLocal() ? &CommandHead::withResult : &CommandHead::withCounter;
  count.isAdopted = true;
  GV_Recv::Instance().listen(*this);
}

}  // namespace Gravona
