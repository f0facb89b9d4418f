#include "backend/shells/shell_host.h"
#include "games/slots/lisbrook/rules/game.h"

namespace backend::lisbrook {
namespace {

using namespace shells;
using ::lisbrook::kGame;

const ShellHost::Tables tables{.pays = {{Nine, {5, 20, 60}},
                                        {Ten, {5, 20, 60}},
                                        {J, {5, 20, 80}},
                                        {Q, {5, 20, 80}},
                                        {K, {8, 30, 100}},
                                        {A, {8, 30, 100}},
                                        {M5, {15, 50, 250}},
                                        {M4, {15, 60, 300}},
                                        {M3, {20, 100, 400}},
                                        {M2, {30, 150, 800}},
                                        {M1, {50, 250, 1500}},
                                        {Wild, {100, 500, 3000}},
                                        {Scatter, {2, 10, 50}}},
                               .mainStrip = {8, 8, 7, 7, 5, 5, 4, 4, 4, 3, 3, 4, 2},
                               .freeStrip = {9, 9, 7, 7, 5, 5, 4, 4, 3, 3, 2, 3, 1},
                               .freeSpins = {5, 8, 12}};

struct Host : ShellHost {
  explicit Host(Seat& seat)
      : ShellHost(seat, kGame, tables,
                  {"", "lose", "x10", "x20", "x30", "free", "free4", "free5", "again", "wild3", "wild4", "wild5"}) {}
};

const bool isHosted = addGame({.name = kGame.name,
                               .kind = "Slot",
                               .deals = {"free", "more", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Lisbrook"});

}  // namespace
}  // namespace backend::lisbrook
