/*
 * Writes a fight backwards from a known winner: both sides' attacks are rolled first, then cut
 * into alternating turns starting with the last, and the list is reversed at the end.
 */
#include "games/arcade/wobblin/rules/battle_script.h"

namespace wobblin {
namespace {

constexpr int kLeastHp = 4, kMoreHp = 3;

// Without the attack that would bring the other side down, unless this one wins.
std::vector<int> generateScript(int hp, const Numbers& attacks, bool beWin, const Roll& roll) {
  std::vector<int> script;
  // Ends only if the attacks can use up the hit points, so the list must not be empty or all
  // zeros.
  while (true) {
    const int drawn = roll(int(attacks.size()));
    hp -= attacks[size_t(drawn)];
    // With 5 hit points and draws worth 3 and 4, a winner keeps both, while a loser keeps only the
    // first and leaves 2.
    if (hp >= 1 || beWin) script.push_back(drawn);
    if (hp < 1) return script;
  }
}

}  // namespace

std::vector<BattleTurn> writeBattle(const Numbers& hero, const Numbers& enemy, bool heroWins, const Roll& roll) {
  const int heroHp = kLeastHp + roll(kMoreHp), enemyHp = kLeastHp + roll(kMoreHp);
  std::vector<int> heros = generateScript(enemyHp, hero, heroWins, roll);
  std::vector<int> enemys = generateScript(heroHp, enemy, !heroWins, roll);

  std::vector<BattleTurn> turns;  // from the last one back
  const auto add = [&turns](bool isHeros, std::vector<int>& script, size_t count) {
    turns.push_back({isHeros, {script.end() - long(count), script.end()}});
    script.resize(script.size() - count);
  };
  for (bool isHeros = heroWins; !heros.empty() || !enemys.empty(); isHeros = !isHeros) {
    std::vector<int>&mine = isHeros ? heros : enemys, &others = isHeros ? enemys : heros;
    // When the other side has nothing left, this one puts all its remaining attacks into one turn,
    // so the sides alternate strictly and no turn is empty.
    add(isHeros, mine, others.empty() ? mine.size() : size_t(1 + roll(int(mine.size()))));
  }
  return {turns.rbegin(), turns.rend()};
}

}  // namespace wobblin
