#pragma once

#include "backend/fever/fever_draw.h"
#include "backend/round/round_host.h"
#include "games/slots/common/fever/rules/records.h"

namespace backend {

// The host of the slots with a fever and a bonus game. Each special game is drawn as a whole with the spin that wins
// it, so that a deal can ask for its end. Beside the usual deals it knows "fever" (with a symbol's number, if wanted),
// "all" for one that fills all cells, "false" for five alike that bring none, "bonus" and "star".
class FeverHost : public RoundHost {
 protected:
  struct Plan {
    pX01_GameSetting setting;
    std::vector<std::string_view> lines;     // by their rows
    std::vector<std::vector<int>> patterns;  // of cells that must be alike, and alone
    int bonus, wild;                         // symbols; all below both are plain
    std::vector<int> cellWeights;            // from symbol 1: each cell is drawn alone
    double feverChance, falseChance;
    std::vector<int> feverWeights, lockChances;  // from symbol 1: which begins it; in 100, that a cell brings it
    std::array<int, 7> bonusWeights;
    std::map<int32_t, std::string> keys;  // deals of the test panel
  };
  FeverHost(Seat&, const Plan&);

  void joined() override;
  void command(Message&) override;
  std::optional<Frame> nextRequest() override;
  Spin play(bool isFree) override;
  bool shows(const Spin&, std::string_view deal) const override;

 private:
  struct Drawn {
    std::vector<FeverSpin> fever;
    std::vector<pX01_BonusSpinAck> bonus;  // without the status
    std::vector<int32_t> lives;            // after each of these, and before the first
    uint8_t symbol = 0;                    // that stands in a pattern
    bool isAllSame() const;
  };
  struct Progress {
    size_t played = 0;  // steps of the special game
  };

  void spinMain(int32_t totalBet, int32_t lines);
  void spinFever();
  void spinBonus();
  void cheat(int32_t key);
  slot::Face drawCells() const;
  slot::Face drawPattern(uint8_t symbol, bool isFalse) const;
  uint8_t patternSymbol(const slot::Face&) const;
  void drawFeverOf(Drawn&, const slot::Face&) const;
  void drawBonusFrom(Drawn&, pX01_BonusSpinAck last, int32_t lives, bool isPassed) const;
  Drawn& drawn() const;
  int32_t status() const, lives() const;
  pX01_RecoverData recovery() const;

  const Plan& m_plan;
  const Machine m_machine;
  Progress& m_progress;
};

}  // namespace backend
