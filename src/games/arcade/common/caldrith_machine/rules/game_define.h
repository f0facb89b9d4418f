#pragma once

#include <array>
#include <cstdint>
#include <numeric>
#include <vector>

// What the three machines have in common: the ring, the bet slots and the chips. Slots are counted in the client's
// order everywhere but on the wire.
namespace caldrith_machine {

inline constexpr int BET_MAX_LEN = 13, HISTORY_MAX_LEN = 8, PEOPLE_MAX = 8, BET_COUNTDOWN_FINAL_START_NUM = 6;

// The slots 0 to 9 are the five figures, red and blue in turn: lion, rabbit, panda, monkey, elephant. The last two are
// prizes without a slot.
enum OddsIndex : int {
  ODDS_INDEX_DRAGON = 10,
  ODDS_INDEX_RED,
  ODDS_INDEX_BLUE,
  ODDS_INDEX_DOUBLE,
  ODDS_INDEX_BONUS,
};
enum AnimalIndex : int {
  ANIMAL_INDEX_RABIT,
  ANIMAL_INDEX_MONKEY,
  ANIMAL_INDEX_PANDA,
  ANIMAL_INDEX_ELEPHANT,
  ANIMAL_INDEX_LION,
  ANIMAL_INDEX_DRAGON,
  ANIMAL_INDEX_RED,
  ANIMAL_INDEX_GREEN,
};
enum ColorIndex : int { COLOR_RED_INDEX, COLOR_GREEN_INDEX /* of the blue slots */, COLOR_YELLOW_INDEX };

using Bets = std::array<int64_t, BET_MAX_LEN>;  // by slot, in bet units; also odds and wins
inline int64_t sumOf(const Bets& bets) { return std::accumulate(bets.begin(), bets.end(), int64_t{0}); }
Bets betsOf(const std::vector<uint32_t>&);  // the first thirteen
std::vector<uint32_t> listOf(const Bets&);

int animalOfSlot(int slot);
int colorOfSlot(int slot);
inline int colorPrizeOf(int animalSlot) { return ODDS_INDEX_RED + animalSlot % 2; }  // the slot that wins with it

inline constexpr std::array SERVER_BET_INDEX_TO_CLIENT_BET_INDEX{0, 8, 4, 6, 2, 1, 9, 5, 7, 3, 10, 11, 12};
inline constexpr std::array BET_INDEX_TO_CHECK_MAX_BET_INDEX{0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 2, 1, 1};

// The ring. Its light runs towards smaller angles, so it passes the positions in rising order.
inline constexpr int RUN_LEN = 28, NO_DRAGON = RUN_LEN;
struct RUN_ITEM_DEFINE {
  int animalIndex, seatColorIndex, prizeIndex;
};
extern const std::array<RUN_ITEM_DEFINE, RUN_LEN> RUN_LIST;
inline constexpr std::array<float, RUN_LEN> RUN_LIST_ANGLE{
    180, 159.5005f, 143.8995f, 132.6988f, 124.8987f, 110.7989f, 100.6991f,  //
    90,  79.19938f, 69.09953f, 54.99975f, 46.69987f, 35.10005f, 19.00003f,  //
    360, 339.7115f, 324.0105f, 312.8098f, 305.0093f, 290.8085f, 280.7079f,  //
    270, 259.2065f, 249.306f,  235.0051f, 226.7046f, 215.0039f, 198.9029f};
inline constexpr std::array DRAGON_PRIZE_ARRAY{27, 0, 1, 7, 13, 14, 15, 21};
inline constexpr std::array DRAGON_NO_PRIZE_RUN_INDEX{24, 25, 26, 2,  3,  4,  5,  6,  8,  9,
                                                      10, 11, 12, 16, 17, 18, 19, 20, 22, 23};
std::vector<int> positionsOfAnimal(int animalIndex);

inline constexpr int PLAYER_PEOPLE_LEN = 22, PLAYER_RANDOM_FIRST = 2;  // the portraits from there on are handed out

// The testers' keys. From the lion on they count down through the animal indexes.
enum ServerCheatKey : uint32_t {
  SERVER_CHEAT_KEY_NONE,
  SERVER_CHEAT_KEY_BIG_PRIZE,
  SERVER_CHEAT_KEY_DRAGON,
  SERVER_CHEAT_KEY_LION,
  SERVER_CHEAT_KEY_ELEPHANT,
  SERVER_CHEAT_KEY_PANDA,
  SERVER_CHEAT_KEY_MONKEY,
  SERVER_CHEAT_KEY_RABIT,
  SERVER_CHEAT_KEY_DOUBLE,
  SERVER_CHEAT_KEY_BLUE_DRAGON_HEAD,
  SERVER_CHEAT_KEY_RED_DRAGON_HEAD,
  SERVER_CHEAT_KEY_DOUBLE_AND_DRAGON,
  SERVER_CHEAT_KEY_DOUBLE_AND_BLUE_DRAGON_HEAD,
  SERVER_CHEAT_KEY_DOUBLE_AND_RED_DRAGON_HEAD,
};

}  // namespace caldrith_machine
