#include "backend/core/chance.h"
#include "backend/core/seat.h"
#include "games/test/coin/protocol.h"

namespace backend::coin {
namespace {

using namespace ::coin;

class Host : public GameHost {
 public:
  using GameHost::GameHost;

  void joined() override { m_seat.reply(JOIN, m_seat.theme().limits.ratio, std::vector<int32_t>{100, 200, 500}); }

  void command(Message& in) override {
    const int32_t bet = in.i32();
    Purse& purse = m_seat.purse();
    if (in.type != FLIP || purse.charge(bet) != Refusal::None) return m_seat.reply(FLIP, REFUSED);
    const std::string wish = std::exchange(m_seat.wish, "");
    const bool wins = wish.empty() ? happens(m_seat.chance(), 0.5) : wish != "lose";
    const int32_t win = wish == "big" ? 20 * bet : wins ? bet * 19 / 10 : 0;
    purse.owe(win);
    purse.settle();
    m_seat.reply(FLIP, win);
  }

  std::optional<Frame> nextRequest() override { return frameOf(FLIP, 100); }
};

// It takes the place of Gravona, and is hosted by a program of its own only.
const bool isHosted =
    addGame({.name = "PX_Gravona", .kind = "Slot", .countsRepeats = true, .host = hostOf<Host>, .title = "Gravona"});

}  // namespace
}  // namespace backend::coin
