#include "backend/shells/shell_host.h"
#include "games/slots/marquell/rules/game.h"

namespace backend::marquell {
namespace {

using namespace shells;
using ::marquell::kGame;

const ShellHost::Tables tables{.pays = {{Nine, {5, 20, 80}},
                                        {Ten, {5, 20, 80}},
                                        {J, {5, 20, 100}},
                                        {Q, {5, 20, 100}},
                                        {K, {8, 25, 120}},
                                        {A, {8, 25, 120}},
                                        {M5, {12, 50, 200}},
                                        {M4, {15, 60, 250}},
                                        {M3, {20, 80, 300}},
                                        {M2, {25, 120, 500}},
                                        {M1, {40, 200, 1000}},
                                        {Wild, {100, 400, 2000}},
                                        {Scatter, {2, 10, 50}}},
                               .mainStrip = {8, 8, 7, 7, 5, 5, 4, 4, 4, 3, 3, 4, 2},
                               .freeStrip = {9, 9, 7, 7, 5, 5, 4, 4, 3, 3, 2, 3, 1},
                               .freeSpins = {5, 8, 12}};

struct Host : ShellHost {
  explicit Host(Seat& seat)
      : ShellHost(seat, kGame, tables, {"", "lose", "x10", "x20", "x30", "free", "free4", "free5"}) {}
};

const bool isHosted = addGame({.name = kGame.name,
                               .kind = "Slot",
                               .deals = {"free", "more", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Marquell"});

}  // namespace
}  // namespace backend::marquell
