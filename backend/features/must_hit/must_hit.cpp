// The must-hit pools on the lobby's icons: the base server tells of those of all hosted games that have one.

#include "backend/core/feature.h"
#include "backend/slots/jackpot_pools.h"

namespace backend::must_hit {
namespace {

enum Command : uint8_t { RequestLeave = 19, PoolValue = 47, PoolSettings = 65 };
constexpr int32_t mustHitType = 0;

class News : public GameHost {
 public:
  using GameHost::GameHost;

  void joined() override {
    greetLobby();
    m_seat.every(30, [this] { tell(false); });
  }

  void command(Message& in) override {
    if (in.type == RequestLeave) greetLobby();
  }

 private:
  // A lobby knows only what it has heard since it was opened, and the server can't see when that is.
  void greetLobby() {
    for (const double secs : {3, 12}) m_seat.after(secs, [this] { tell(true); });
  }

  // A client takes the level from the initial value: with a lower one it would announce the pool again each time.
  std::string settings(int32_t initial) const {
    constexpr int64_t day = 24 * 3600;
    const int64_t now = m_seat.house().unixTime();
    std::string text = "0," + dateText(now - day) + "," + dateText(now + 30 * day);
    for (const int32_t number : {initial, MustHitPool::full, MustHitPool::fires[0], MustHitPool::fires[1]}) {
      text += "," + std::to_string(number);
    }
    return text;
  }

  void tell(bool withSettings) {
    for (const Game& game : games()) {
      if (!game.knows("musthit")) continue;
      const uint32_t theme = game.themeId(0);
      const int32_t value = MustHitPool::of(m_seat.house(), theme).value();
      if (withSettings) m_seat.reply(PoolSettings, theme, mustHitType, Narrow{settings(value)});
      m_seat.reply(PoolValue, theme, mustHitType, value);
    }
  }
};

const bool isServed = addFeature("must_hit", [](Feature& feature) { feature.addService(Feature::base, hostOf<News>); });

}  // namespace
}  // namespace backend::must_hit
