#include "games/fish/brindor4/net/network_manager.h"
#include "games/fish/common/net/local_user.h"

namespace Brindor4 {

// What the player sees of their credit never passes what the server has told last: then it becomes the session's. While
// a special weapon runs that would tell what it has won.
class UserAccount : public fish::BD2Plus_LocalUser {
 public:
  // The room may have no upper gate.
  int32_t CheckUserMoneyGate() const override {
    return Credit < m_MinGate ? -1 : m_MaxGate > 0 && Credit >= m_MaxGate ? 1 : 0;
  }
  FIELDS_ON(BD2Plus_LocalUser, m_Network)

 protected:
  void onCreate() override {
    BD2Plus_LocalUser::onCreate();
    m_Network->onPlayers.add({this, &UserAccount::CheckCredit});
  }
  void add(int32_t amount) override {
    if (amount > 0 && Credit + amount > _syncCredit && !awaitsBonus()) return SyncUserCredit();
    BD2Plus_LocalUser::add(amount);
  }

 private:
  void CheckCredit(const std::vector<fish::PlayerInfo>& players) {
    for (const fish::PlayerInfo& player : players)
      if (player.m_PlayerID == ID) _syncCredit = player.m_Credit;
  }

  Ref<Network::NetworkManager> m_Network;
  int32_t _syncCredit = INT32_MAX;  // until it has told any
};

}  // namespace Brindor4

REGISTER_COMPONENT(Brindor4::UserAccount)
