#include "backend/trucks/truck_host.h"
#include "games/slots/dromwell/rules/game.h"

namespace backend::dromwell {
namespace {

class Host : public TruckHost {
 public:
  explicit Host(Seat& seat)
      : TruckHost(seat, ::dromwell::kGame, tables(),
                  {"", "x10", "x20", "x50", "scatter2", "scatter3", "scatter4", "scatter5", "lose", "musthit"}, true) {}

  void joined() override {
    m_seat.reply(trucks::G2U_JOIN_LOBBY_COMPLETE, int16_t(0),
                 DW_JoinData{seatInfo(), lastSpin(), theme(), countInfo, payTable(), jackpotInfo()});
    m_mustHit->announce();
  }

 private:
  static const Tables& tables() {
    static const Tables made{.outerReels = {0, 1, 3, 3, 4, 5, 5, 6, 7, 7, 8, 2},
                             .innerReels = {2, 2, 3, 3, 4, 5, 5, 6, 7, 7, 8, 2},
                             .odds = {{1000, 200, 50, 10, 3},
                                      {500, 100, 30, 5},
                                      {400, 80, 25, 4},
                                      {300, 60, 20, 3},
                                      {200, 50, 15},
                                      {150, 40, 12},
                                      {120, 30, 10},
                                      {100, 25, 8},
                                      {80, 20, 6},
                                      {60, 15, 5}}};
    return made;
  }

  void answerSpin() override {
    const std::vector<uint8_t> face = lastFace();
    m_seat.answer(trucks::G2U_MAINGAME_SPIN_ACK, int16_t(0), trucks::SpinData{state(), face, face, lastWins()},
                  m_counter);
  }
};

const bool isHosted = addGame({.name = ::dromwell::kGame.name,
                               .kind = "Slot",
                               .deals = {"scatter3", "musthit", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Dromwell"});

}  // namespace
}  // namespace backend::dromwell
