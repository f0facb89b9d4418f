#include "backend/trucks/truck_host.h"
#include "games/slots/fernwick/rules/game.h"

namespace backend::fernwick {
namespace {

class Host : public TruckHost {
 public:
  explicit Host(Seat& seat)
      : TruckHost(seat, ::fernwick::kGame, tables(),
                  {"", "x10", "x20", "x50", "scatter2", "scatter3", "scatter4", "scatter5"}, false) {}

  void joined() override {
    m_seat.reply(trucks::G2U_JOIN_LOBBY_COMPLETE, int16_t(0),
                 FRW_JoinData{seatInfo(), lastSpin(), theme(), jackpotInfo()});
  }

 private:
  static const Tables& tables() {
    static const Tables made{.outerReels = {0, 1, 2, 3, 4, 5, 5, 6, 7, 8, 9, 2},
                             .innerReels = {2, 2, 2, 3, 4, 5, 5, 6, 7, 8, 9, 2},
                             .odds = {::fernwick::kOdds.begin(), ::fernwick::kOdds.end() - 1},
                             .scatterOdds = ::fernwick::kOdds.back()};
    return made;
  }

  void answerSpin() override {
    const std::vector<uint8_t> face = lastFace();
    m_seat.reply(trucks::G2U_MAINGAME_SPIN_ACK, int16_t(0), trucks::SpinData{state(), face, face, lastWins()});
  }
};

const bool isHosted = addGame({.name = ::fernwick::kGame.name,
                               .kind = "Slot",
                               .deals = {"scatter4", "jackpot"},
                               .countsRepeats = true,
                               .host = hostOf<Host>,
                               .title = "Fernwick"});

}  // namespace
}  // namespace backend::fernwick
