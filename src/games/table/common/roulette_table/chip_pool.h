#pragma once

#include <deque>

#include "framework/game/round/chip_stack.h"
#include "games/table/common/roulette_table/sound_mgr.h"

// Owns every chip of the table: the spots borrow theirs, and a win is dropped as a pile and swept to the player.
class RL_ChipPool : public Component {
 public:
  using Chips = std::vector<Ref<Image>>;
  static constexpr int DEF_DEPTH_BASE = 500;
  static constexpr float DEF_CHIP_HEIGHT = 5, DEF_CHIP_MOVE_INTERVAL = 0.006f;

  Ref<Object> m_goChipBase;
  Ref<RL_SoundMgr> SndMgr;

  Chips take(int64_t amount, Object& parent);  // the largest first; less than 10 has no chip
  void giveBack(Chips&);
  // The top one first, each of them calling `leaves` as it starts. Gives the seconds until the last has arrived.
  static float fly(const Chips&, Object& anchor, float secs, bool isTake, Callback<void()> leaves = {});

  Routine onShowWinChip(Ref<Object> anchor, int64_t winBet);  // until the last has landed
  void cleanWinChip(Object& anchor);
  void clear();
  int winChipNum() const { return int(m_vecWinChip.size()); }
  static Vec3 placeInPile(int chip, int chips);
  FIELDS(m_goChipBase, SndMgr)

 protected:
  void onCreate() override;

 private:
  Ref<Image> creadClip();

  std::vector<betting::ChipKind> m_kinds;
  std::deque<Ref<Image>> m_vecChipPool;
  Chips m_vecWinChip;
};
