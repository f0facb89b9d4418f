#include "games/fish/common/net/local_user.h"

namespace Brindor4 {

class UserAccount : public fish::BD2Plus_LocalUser {
 protected:
  // The room may have no upper gate.
  int32_t CheckUserMoneyGate() const override {
    return Credit < m_MinGate ? -1 : m_MaxGate > 0 && Credit >= m_MaxGate ? 1 : 0;
  }
};

}  // namespace Brindor4

REGISTER_COMPONENT(Brindor4::UserAccount)
