#pragma once

#include <deque>
#include <functional>
#include <string>
#include <vector>

#include "backend/core/house.h"

namespace backend {

// The four pools, Mini to Grand, that all slots of one jackpot mode share, in credits. Bets feed them, and so does
// time, for the players of other machines.
class JackpotPools {
 public:
  struct Winner {
    int pool;
    int32_t won;
    std::string nickname;
    uint32_t themeId;  // the game's id is a ten-thousandth of it
    int64_t unixTime;
  };
  static constexpr int32_t seeds[] = {500, 2000, 10000, 100000};
  static JackpotPools& of(House&, int mode);
  explicit JackpotPools(House& house) : m_house(house), m_grownAt(house.now()) {}

  std::vector<int32_t> values();
  void feed(int64_t bet);
  int32_t share(int pool, int percent) { return int32_t(int64_t{values().at(pool)} * percent / 100); }
  void pay(int pool, int32_t won, std::string nickname, uint32_t themeId);  // it falls, and all hear of it

  std::deque<Winner> winners;  // the newest first
  std::vector<std::function<void(const Winner&)>> hearsOfWinner;

 private:
  House& m_house;
  double m_values[4] = {seeds[0], seeds[1], seeds[2], seeds[3]};
  double m_grownAt;
};

// A theme's pool that is won before it is full. If no player at the reels brings it there, one elsewhere does.
class MustHitPool {
 public:
  static constexpr int32_t first = 5000, full = 10000, leastBet = 50;
  static constexpr int32_t fires[] = {7000, 9000};  // ten-thousandths of the full value
  static MustHitPool& of(House&, uint32_t themeId);
  explicit MustHitPool(House&);

  int32_t value();
  bool feed(int64_t bet);  // true: it is due
  int32_t take(const std::string& nickname);
  std::string winnerList();  // "name,amount;name,amount;", the newest first

 private:
  House& m_house;
  double m_value, m_dueAt, m_grownAt;
  std::deque<std::string> m_winners;
};

}  // namespace backend
