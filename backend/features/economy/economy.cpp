// Prizes, scratch cards, treasure chests and virtual items. Every player starts with a few of each.

#include "economy.h"

#include "net/records/protocol.h"
#include "net/records/service.h"

namespace backend::economy {

DateTime dateIn(const Seat& seat, int days) {
  constexpr int64_t zone = 8 * 3600;
  const int64_t secs = seat.house().unixTime() + zone + int64_t(days) * 86400;
  return {DateTime::of(1970, 1, 1).ticks + secs * DateTime::kTicksPerSecond};
}

namespace {

using Va2::Types::ServiceType;

class Announcer : public GameHost {  // clients send to these services only once they are said to run
 public:
  using GameHost::GameHost;
  void joined() override {
    for (const ServiceType service : {ServiceType::FINANCE, ServiceType::INVENTORY})
      m_seat.reply(serviceChangesState, service, Va2::Types::ServiceUserState::RUNNING);
  }
  void command(Message&) override {}

 private:
  static constexpr uint8_t serviceChangesState = 21;
};

class FinanceService : public GameHost {
 public:
  using GameHost::GameHost;
  void command(Message& in) override {
    using enum Va2::Protocols::FinanceUserToServiceCommandType;
    const size_t host = in.type >= uint8_t(TREASURE_CHEST_MIN) ? 2 : in.type >= uint8_t(COMMON_PROMOTION_QUERY);
    m_hosts[host]->command(in);
  }

 private:
  const std::unique_ptr<GameHost> m_hosts[3] = {prizeBox(m_seat), scratchCards(m_seat), treasureChests(m_seat)};
};

const bool isServed = addFeature("economy", [](Feature& feature) {
  feature.addService(Feature::base, hostOf<Announcer>);
  feature.addService(uint32_t(ServiceType::FINANCE), hostOf<FinanceService>);
  feature.addService(uint32_t(ServiceType::INVENTORY), inventory);
});

}  // namespace
}  // namespace backend::economy
