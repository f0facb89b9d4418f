// Gems: one for every thousand that a player bets. "feature gems BET" counts such a bet.

#include <nlohmann/json.hpp>

#include "backend/core/feature.h"
#include "backend/features/pictures/pictures.h"

namespace backend::gems {
namespace {

constexpr uint32_t service = 20;
constexpr uint8_t points = 10;
constexpr int32_t currency = 1;
constexpr int64_t betForGem = 1000;

// Holds the whole sum of bets rather than gems, so what is left over after a gem counts towards
// the next.
struct Earned {
  int64_t bet = 3400;  // a start, so that the widget has something to show
};

void tell(Seat& seat) {
  const int64_t bet = seat.account().kept.get<Earned>("gems").bet;
  // Sends the full gems and the progress to the next in ten-thousandths. A bet of 3400 gives 3 and
  // 400 * 10000 / 1000 = 4000. Multiplying first keeps the fraction, which integer division would
  // otherwise turn into 0.
  seat.reply(points, 0, currency, int32_t(bet / betForGem), int32_t(bet % betForGem * 10000 / betForGem));
}

class Points : public GameHost {
 public:
  using GameHost::GameHost;
  void command(Message& in) override {
    // The currency is read only if the type matches; other messages get no answer.
    if (in.type == points && in.i32() == currency) tell(m_seat);
  }
};

const bool isServed = addFeature("gems", [](Feature& feature) {
  feature.addService(service, hostOf<Points>);
  // Bets are counted even if no seat is at the service. If there are several for this account,
  // each is told the new sum; accounts are matched by address, so the reference must be to the
  // account itself and not to a copy.
  const auto count = [&feature](Account& account, int64_t bet) {
    account.kept.get<Earned>("gems").bet += bet;
    for (Seat* seat : feature.seatsAt(service)) {
      if (&seat->account() == &account) tell(*seat);
    }
  };
  feature.onPlay([count](const Play& play) { count(play.account, play.bet); });
  feature.obeys = [count](Account& account, std::string_view bet) { count(account, std::stoll(std::string(bet))); };

  feature.config = {{"GemPromo/Key", "local-gem-key-16"}, {"GemPromo/IV", "local-gem-iv--16"}};
  feature.addPage("/web/gems.png", [](auto&) { return poster("1002"); });
  feature.addMerchantCommand("pointpicture", {.isSigned = false}, [&feature](Account*, Feature::Form&) {
    const Json settings{{"PointEnable", true},
                        {"ImageEnable", true},
                        {"LinkParameterEnable", true},
                        {"ImageUrl", feature.http() + "/web/gems.png"},
                        {"Link", feature.http() + "/web/page/gems"},
                        {"FileName", "gems"}};
    return Json{{"Code", 0}, {"Data", Json::array({settings})}};
  });
});

}  // namespace
}  // namespace backend::gems
