#pragma once

#include "backend/slots/slot_host.h"
#include "games/slots/common/remblo/rules/records.h"

namespace backend {

// The host of the slots with a Remblo pool. Symbols pay by ways. Six red scatters or more win a free game: the normal
// one, whose green scatters are each worth all red ones, or step by step, where they stay and collect. Fifteen
// scatters at once win the base level's share of the theme's pool. Its deals beside the usual ones are "pool",
// "free_pool" and "step_pool"; the last two fill the board in the free game that the player then chooses.
class RembloHost : public SlotHost {
 public:
  RembloHost(Seat&, const remblo::Traits&, std::vector<std::string> dealsByCheatKey, int32_t mustHitKey);

  void joined() override;
  void command(Message&) override;
  void deal(std::string_view what) override;
  std::optional<Frame> nextRequest() override;

 private:
  struct Choice {  // the player's, for the round
    int level = remblo::kTopLevel;
    bool isExtra = false;
    remblo::FreeType type = remblo::NoFreeType;
  };
  struct Board;
  struct Pool;

  bool carryOut(Message&);
  void spinMain(Message&);
  bool spinFree(int32_t index);
  void changePool(int64_t by);

  Spin play(bool isFree) override;
  Spin mainSpin();
  Spin normalSpin(Board);
  Spin stepSpin(Board);
  Spin finish(Spin, Board, bool isFull) const;
  Face drawFace(const Machine&) const;
  int32_t drawValue() const;
  bool shows(const Spin&, std::string_view deal) const override;
  bool knows(std::string_view deal) const override;

  int32_t state() const;
  int32_t freeSpins(remblo::FreeType) const;

  const remblo::Traits m_traits;
  const std::vector<std::string> m_cheats;
  const int32_t m_mustHitKey;
  const Machine m_main, m_normal, m_step;
  Choice& m_choice;
  Pool& m_pool;
  std::string m_wish;  // what chance alone would never bring, play() helps along
  int32_t m_count = 0, m_toldPool = 0;
  size_t m_spins = 0;
  bool m_knowsWin = false;
};

}  // namespace backend
