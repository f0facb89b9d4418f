#include "backend/fever/fever_host.h"
#include "games/slots/murrelin/rules/face.h"

namespace backend::murrelin {
namespace {

using namespace ::murrelin;

class Host : public FeverHost {
 public:
  explicit Host(Seat& seat) : FeverHost(seat, plan()) {}

 private:
  static const Plan& plan() {
    static const Plan all{.setting = setting(),
                          .lines = {"11111", "00000", "22222", "01210", "21012", "00122", "22100", "12101", "10121"},
                          .patterns =
                              [] {
      std::vector<std::vector<int>> patterns;
      for (const auto& cells : kPatterns) patterns.emplace_back(cells.begin(), cells.end());
      return patterns;
    }(),
                          .bonus = Chest,
                          .wild = Wild,
                          .cellWeights = {48, 72, 100, 130, 156, 182, 204, 34, 22},
                          .feverChance = 0.0045,
                          .falseChance = 0.003,
                          .feverWeights = {4, 7, 10, 14, 18, 22, 25},
                          .lockChances = {12, 14, 16, 17, 19, 21, 23},
                          .bonusWeights = {350, 330, 170, 80, 40, 15, 15},
                          .keys = {{7, "fever7"},
                                   {9, "fever5"},
                                   {11, "fever3"},
                                   {13, "fever1"},
                                   {15, "bonus3"},
                                   {16, "bonus4"},
                                   {17, "bonus5"},
                                   {21, "x10"},
                                   {22, "x20"},
                                   {23, "x30"},
                                   {25, "x50"},
                                   {101, "all"}}};
    return all;
  }
};

const bool isHosted = addGame({.name = kGameName,
                               .kind = "Slot",
                               .deals = {"fever", "all", "false", "bonus", "star"},
                               .countsRepeats = true,
                               .host = hostOf<Host>,
                               .title = "Murrelin"});

}  // namespace
}  // namespace backend::murrelin
