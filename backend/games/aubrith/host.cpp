#include "backend/fever/fever_host.h"
#include "games/slots/aubrith/rules/ring.h"

namespace backend::aubrith {
namespace {

using namespace ::aubrith;

class Host : public FeverHost {
 public:
  explicit Host(Seat& seat) : FeverHost(seat, plan()) {}

 private:
  static const Plan& plan() {
    static const Plan all{.setting = setting(),
                          .lines = {"11111", "00000", "22222", "01210", "21012", "00100", "22122", "10001", "12221"},
                          .patterns = {{kCorners.begin(), kCorners.end()}},
                          .bonus = Bonus,
                          .wild = Wild,
                          .cellWeights = {44, 66, 90, 112, 136, 158, 176, 190, 36, 24},
                          .feverChance = 0.006,
                          .falseChance = 0,
                          .feverWeights = {4, 6, 9, 11, 14, 17, 19, 20},
                          .lockChances = {15, 16, 17, 18, 20, 21, 23, 24},
                          .bonusWeights = {350, 330, 170, 80, 40, 15, 15},
                          .keys = {{1, "fever1"},
                                   {2, "fever2"},
                                   {3, "fever3"},
                                   {4, "fever4"},
                                   {5, "fever5"},
                                   {6, "fever6"},
                                   {7, "fever7"},
                                   {8, "fever8"},
                                   {10, "x3"},
                                   {11, "x5"},
                                   {12, "x10"},
                                   {13, "bonus3"},
                                   {14, "bonus4"},
                                   {15, "bonus5"}}};
    return all;
  }
};

const bool isHosted = addGame({.name = kGameName,
                               .kind = "Slot",
                               .deals = {"fever", "all", "bonus", "star"},
                               .countsRepeats = true,
                               .host = hostOf<Host>,
                               .title = "Aubrith"});

}  // namespace
}  // namespace backend::aubrith
