#include "platform_slots/offline/bubbles/check.h"

#include <algorithm>
#include <numeric>

#include "engine/core/clock.h"

namespace VyrnSlotGame {
namespace {

// Its four cells and the eight that touch them along a side.
LS_Cells square_big_explode_position(LS_Cell anchor) {
  LS_Cells splash;
  for (const LS_Cell cell : LS_Bubbles::cellsOfBig(anchor)) {
    splash.push_back({cell.reel + (cell.reel == anchor.reel ? -1 : 1), cell.row});
    splash.push_back({cell.reel, cell.row + (cell.row == anchor.row ? -1 : 1)});
    splash.push_back(cell);
  }
  return splash;
}

LS_Cells cellsIn(int reels, LS_BubbleGame::Span rows) {
  LS_Cells cells;
  for (int reel = 0; reel < reels; ++reel)
    for (int row = rows.first; row <= rows.last; ++row) cells.push_back({reel, row});
  return cells;
}

void leaveOut(LS_Cells& cells, const LS_Cells& taken) {
  for (const LS_Cell cell : taken) std::erase(cells, cell);
}

}  // namespace

void LS_BubbleCheck::game_check(const Spin& spin) const {
  const std::string bet = std::to_string(spin.play_info.line_bet);
  if (spin.extra_info.has(bet)) eng::log::write(eng::log::Debug, "feature_data" + spin.extra_info[bet].write());
  LS_Bubbles bubbles = LS_Bubbles::of(spin.extra_info[bet]);
  bubbles.rise();

  const Wanted wanted = spin.dev_mode ? dev_new_bubble_feature(spin) : new_bubble_feature(spin);
  LS_Bubbles added = bottom_bubble_position(wanted, bubbles);
  bubbles.add(added);
  const LS_Bubbles flown = fly_bubble_position(wanted, bubbles);
  bubbles.add(flown);
  added.add(flown);
  spin.extra_info.set(bet, bubbles.record());
  if (!added.isEmpty())
    spin.block.rot_feature[LS_BubbleGame::NewBubbles] =
        Json::object().set("small_new_bubble", toJson(added.small)).set("big_new_bubble", toJson(added.big));

  LS_Grid check_reel = get_check_reel(spin.block);
  check_bubble_explosion(spin.block, check_reel, bubbles);
  special_symbol_check(spin, check_reel, LS_BubbleGame::fever_id, true);
  main_win_check(spin, check_reel, false);
  if (!flown.isEmpty() && get_result_by_gate(m_random, m_tables.tsunami_feature))
    spin.block.rot_feature[LS_BubbleGame::Tsunami] = 1;
  pre_win_check(spin.block, check_reel, true);
}

// --- new bubbles

LS_BubbleCheck::Wanted LS_BubbleCheck::new_bubble_feature(const Spin& spin) const {
  const LS_BubbleGame::Mode& mode = spin.play_info.is_special_game() ? m_tables.fever : m_tables.main;
  Wanted wanted;
  if (const LS_List& reels = get_result_by_weight(m_random, mode.bottom_big_bubble); reels[0] != 0)
    wanted.bottom_big = reels;
  for (int reel = 0; reel < m_game.reel_amount; ++reel)
    if (get_result_by_gate(m_random, mode.bottom_small_bubble)) wanted.bottom_small.push_back(reel);
  if (get_result_by_gate(m_random, flyGate(spin))) {
    wanted.fly_big = get_result_by_weight(m_random, mode.fly_big_bubble);
    wanted.fly_small = get_result_by_weight(m_random, mode.fly_small_bubble);
  }
  return wanted;
}

LS_Gate LS_BubbleCheck::flyGate(const Spin& spin) const {
  const Json& facts = spin.result.temp_special_game_data;
  if (!spin.play_info.is_special_game())
    return m_tables.main_fly_bubble_gate[m_tables.bet_level(spin.play_info.line_bet)];
  if (facts["super_fever"].truth()) return m_tables.super_fever_fly_bubble_gate;
  if (facts["fever_change_gate"].truth()) return m_tables.fever_change_gate;
  return m_tables.fever_fly_bubble_gate[facts["spin_times"].whole() > m_tables.fever_fly_bubble_condition];
}

LS_BubbleCheck::Wanted LS_BubbleCheck::dev_new_bubble_feature(const Spin& spin) const {
  const auto isMode = [&](std::initializer_list<int> modes) { return std::ranges::count(modes, spin.dev_mode) > 0; };
  const bool isFever = spin.play_info.is_special_game();
  Wanted wanted;
  if (isMode({16}) || (isMode({6, 28}) && isFever))
    wanted.bottom_big = LS_Grid{{0}, {1}, {2}, {3}, {0, 2}, {0, 3}, {1, 3}}[m_random.range(0, 7)];
  if (isMode({13})) wanted.bottom_big = {0};
  if (isMode({14})) wanted.bottom_big = {3};
  if (wanted.bottom_big == LS_List{0} && !m_tables.forces_big_on_first_reel) wanted.bottom_big.clear();

  if (isMode({4, 16, 26})) {
    const int count = drawBetween(m_random, 1, m_game.reel_amount);
    wanted.bottom_small.resize(count);
    std::iota(wanted.bottom_small.begin(), wanted.bottom_small.end(),
              drawBetween(m_random, 0, m_game.reel_amount - count));
  }
  if (isMode({11})) wanted.bottom_small = {0};
  if (isMode({12})) wanted.bottom_small = {4};
  if (isMode({15, 27, 29})) wanted.bottom_small = {0, 1, 2, 3, 4};

  if (isMode({2, 26})) wanted.fly_small = drawBetween(m_random, 1, 15);
  if (isMode({3})) wanted.fly_small = drawBetween(m_random, 3, 5);
  if (isMode({22, 23, 24, 25, 27, 29})) wanted.fly_small = 40;
  if (isMode({24, 25, 29})) wanted.fly_big = 2;
  if (isMode({28}) && isFever) wanted.fly_big = 1;
  return wanted;
}

// They enter in the hidden row, where no big bubble is in their way.
LS_Bubbles LS_BubbleCheck::bottom_bubble_position(const Wanted& wanted, const LS_Bubbles& present) const {
  const int bottom = m_game.reel_length - 1;
  const auto isTaken = [bottom](const LS_Cells& big, int reel) {
    return std::ranges::any_of(
        big, [=](LS_Cell at) { return at.row + 1 >= bottom && (at.reel == reel || at.reel + 1 == reel); });
  };
  LS_Bubbles entering;
  for (const int reel : wanted.bottom_big)
    if (!isTaken(present.big, reel) && !isTaken(present.big, reel + 1)) entering.big.push_back({reel, bottom});
  for (const int reel : wanted.bottom_small)
    if (!isTaken(present.big, reel) && !isTaken(entering.big, reel)) entering.small.push_back({reel, bottom});
  return entering;
}

// Big ones wherever there is room; small ones as one run through the free cells, down a reel and on into the next.
LS_Bubbles LS_BubbleCheck::fly_bubble_position(const Wanted& wanted, const LS_Bubbles& present) const {
  LS_Bubbles flown;
  if (wanted.fly_big == 0 && wanted.fly_small == 0) return flown;

  LS_Cells anchors = cellsIn(m_game.reel_amount - 1, m_tables.fly_big_rows);
  for (const LS_Cell big : present.big) leaveOut(anchors, square_explode_position(big));
  for (const auto [reel, row] : present.small) leaveOut(anchors, LS_Bubbles::cellsOfBig({reel - 1, row - 1}));
  while (std::ssize(flown.big) < wanted.fly_big && !anchors.empty()) {
    flown.big.push_back(anchors[m_random.range(0, int(anchors.size()))]);
    leaveOut(anchors, square_explode_position(flown.big.back()));
  }

  LS_Cells cells = cellsIn(m_game.reel_amount, m_tables.fly_small_rows);
  leaveOut(cells, present.small);
  for (const LS_Cell big : present.big) leaveOut(cells, LS_Bubbles::cellsOfBig(big));
  for (const LS_Cell big : flown.big) leaveOut(cells, LS_Bubbles::cellsOfBig(big));
  const int free = int(cells.size()), count = std::min(wanted.fly_small, free);
  const auto first = cells.begin() + drawBetween(m_random, 0, free - count);
  flown.small.assign(first, first + count);
  return flown;
}

// --- wilds and explosions

// The splashes come last, so that every bubble is tested against the symbols as they were drawn. One that bursts stays,
// and may burst again.
void LS_BubbleCheck::check_bubble_explosion(LS_MainReelInfo& block, LS_Grid& check_reel,
                                            const LS_Bubbles& bubbles) const {
  const auto isOnM1 = [&](LS_Cell cell) {
    return isInWindow(cell) && check_reel[cell.reel][cell.row - 1] == LS_BubbleGame::m1_symbol_id;
  };
  LS_Bubbles burst;
  LS_Cells symbol_explosion;  // these alone count their rows in the window
  for (const LS_Cell big : bubbles.big) {
    const LS_Cells cells = LS_Bubbles::cellsOfBig(big);
    for (const LS_Cell cell : cells)
      if (isOnM1(cell)) symbol_explosion.push_back({cell.reel, cell.row - 1});
    if (std::ranges::any_of(cells, isOnM1))
      burst.big.push_back(big);
    else
      cover(block, check_reel, cells);
  }
  for (const LS_Cell small : bubbles.small) {
    if (isOnM1(small))
      burst.small.push_back(small);
    else
      cover(block, check_reel, {small});
  }
  if (burst.isEmpty()) return;

  const auto splash = [&](const LS_Cells& cells) {
    cover(block, check_reel, cells);
    return Json::object().set("pos", toJson(cells));
  };
  Json big_split = Json::list(), small_split = Json::list();
  for (const LS_Cell big : burst.big) big_split.add(splash(square_big_explode_position(big)));
  for (const LS_Cell small : burst.small) small_split.add(splash(square_explode_position(small)));
  block.end_feature[LS_BubbleGame::Explosions] = Json::object()
                                                     .set("small_explosion_bubble", toJson(burst.small))
                                                     .set("small_bubble_split", small_split)
                                                     .set("big_explosion_bubble", toJson(burst.big))
                                                     .set("big_bubble_split", big_split)
                                                     .set("symbol_explosion", toJson(symbol_explosion));
}

LS_Cells LS_BubbleCheck::square_explode_position(LS_Cell middle) const {
  LS_Cells cells;
  for (const int across : m_tables.square)
    for (const int down : m_tables.square) cells.push_back({middle.reel + across, middle.row + down});
  return cells;
}

// A fever symbol that no longer counts is not shown either.
void LS_BubbleCheck::cover(LS_MainReelInfo& block, LS_Grid& check_reel, const LS_Cells& cells) const {
  for (const LS_Cell cell : cells) {
    if (!isInWindow(cell)) continue;
    if (std::exchange(check_reel[cell.reel][cell.row - 1], wild_symbol_id) == fever_symbol_id)
      block.reel_data[cell.reel][cell.row] = drawBetween(m_random, 11, 18);
  }
}

bool LS_BubbleCheck::isInWindow(LS_Cell cell) const {
  return cell.reel >= 0 && cell.reel < m_game.check_reel_amount && cell.row >= 1 &&
         cell.row <= m_game.check_reel_length;
}

}  // namespace VyrnSlotGame
