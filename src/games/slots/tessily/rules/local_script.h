#pragma once

#include <optional>
#include <string>

#include "games/slots/tessily/rules/records.h"

// The results that Tessily's local server has ready.
namespace TSL::script {

enum CheatKey : int32_t {
  NoKey,
  TenTimes,
  TwentyTimes,
  ThirtyTimes,
  FreeGame,
  FreeGame_Again,
  WildFeature_Random,
  Gold_Feature_X3,
  Gold_Feature_X4,
  Gold_Feature_X5,
  NoWin = 13
};

// Cells are written with a hexadecimal digit each, as they are sent; spaces are for the eye.
struct Spin {
  struct Golden {
    std::string before = "00000 00000 00000", after{};  // none: the same
    std::string reels = "00000";                        // of the run
    int32_t win = 0;
  };
  int32_t win = 0;
  std::string face;
  Golden golden{};
  std::vector<std::pair<uint8_t, int32_t>> lines{};  // symbol and reels
  std::string multiples = "00000", wilds = "00000";
  int32_t jackpots = 0;  // the coin games that it says are waiting
  bool addsJackpot = false;
  int32_t wonAgain = 0, addsTimes = 0;  // free spins that it tells of, and that it adds
  int32_t total = 0;

  TSL_MainGameData mainData() const;
  TSL_FreeGameData freeData(int32_t run) const;
  TSL_FeatureGameData featureData() const;
};

constexpr int32_t kPickRows = 10;

TSL_GameSetting setting();
TSL_RecoverData recovery();
std::optional<Spin> mainSpin(int32_t cheatKey);  // none: the last one again
Spin freeSpin(int32_t cheatKey, int32_t run);
TSL_FeatureJPGameData pick(int32_t run);  // from 1

}  // namespace TSL::script
