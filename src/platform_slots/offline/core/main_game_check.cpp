/*
 * Turns a drawn block into wins. The paid window is cut out of the block first, and then line or
 * way wins, fever symbols and the marks for a near fever are worked out on that window. Money is
 * added to this_win, while the winning cells go into the block's bingo list for the client. The
 * line and ways classes supply only main_win_check; the fever steps are shared. The checkers hold
 * no state of a spin, so whatever one step leaves for another is in the Spin's references.
 */
#include "platform_slots/offline/core/main_game_check.h"

#include <algorithm>

#include "platform_slots/offline/core/line_data.h"

namespace VyrnSlotGame {
namespace {

// Takes a copy of the window for its shape and sets each cell to -1, the value of a cell that did
// not win; winning cells are then set to 1.
LS_Grid unmarked(LS_Grid window) {
  for (LS_List& reel : window) std::ranges::fill(reel, -1);
  return window;
}

}  // namespace

void LS_MainGameCheck::game_check(const Spin& spin) const {
  constexpr int fever_id = 1;
  const LS_Grid check_reel = get_check_reel(spin.block);
  // An empty list under key 0 keeps both maps from being empty, so the export writes
  // "feature_wheels" even for a spin without features.
  spin.block.rot_feature[0] = spin.block.end_feature[0] = Json::list();
  main_win_check(spin, check_reel, false);
  special_symbol_check(spin, check_reel, fever_id, false);
  pre_win_check(spin.block, check_reel, false);
}

LS_Grid LS_MainGameCheck::get_check_reel(const LS_MainReelInfo& block) const {
  LS_Grid window(m_game.check_reel_amount);
  for (int column = 0; column < m_game.check_reel_amount; ++column) {
    if (m_game.reel_amount == m_game.check_reel_amount) {
      // The hidden rows are split evenly: with 5 rows drawn and 3 paid, one row is dropped at each
      // end.
      const int hidden = (m_game.reel_length - m_game.check_reel_length) / 2;
      const LS_List& reel = block.reel_data.at(column);
      window[column].assign(reel.begin() + hidden, reel.end() - hidden);
    } else {  // every cell is a reel of its own
      // Three reels make up a column, so column 1, row 2 is reel 3 * 1 + 2 = 5. Of each such reel
      // only the middle cell counts.
      for (int row = 0; row < m_game.check_reel_length; ++row)
        window[column].push_back(block.reel_data.at(3 * column + row).at(m_game.reel_length / 2));
    }
  }
  return window;
}

// Counts the fever symbols over the window and, from fever_limit_count on, books the special game
// and any pay for the symbols themselves.
void LS_MainGameCheck::special_symbol_check(const Spin& spin, const LS_Grid& check_reel, int special_game_id,
                                            bool is_pass_line) const {
  LS_Grid pos = unmarked(check_reel);
  int total = 0;
  for (size_t reel = 0; reel < check_reel.size(); ++reel) {
    const int before = total;
    for (size_t row = 0; row < check_reel[reel].size(); ++row)
      if (check_reel[reel][row] == fever_symbol_id) pos[reel][row] = 1, ++total;
    // A reel that added nothing ends the count, but what was found before it still stands.
    if (is_pass_line && total == before) break;
  }
  if (total < fever_limit_count) return;

  // A fever won inside a special game reads its own table and, further down, does not write a new
  // script, so the counters of the running one are not reset here.
  const bool isAgain = spin.play_info.is_special_game();
  const auto table = std::ranges::find(m_game.special_odds, isAgain ? "fever_again" : "fever",
                                       &std::pair<std::string, LS_List>::first);
  if (table == m_game.special_odds.end()) throw eng::Error(m_game.game_id + " does not say what fever symbols win");
  // Three symbols read the entry at index 2. The table must reach as far as the symbols that can
  // land, or at() throws.
  const int win_times = table->second.at(total - 1);
  spin.block.special_symbol_pos[special_game_id] = pos;
  spin.result.set_win_special_game(special_game_id, win_times);
  if (!isAgain) set_win_special_symbol_info(spin, special_game_id, pos, win_times, Json::object());

  // Fever symbols pay on the total bet, not the line bet, and need no line; hence the line id of
  // -1 below.
  const int64_t pay = m_game.pay(fever_symbol_id, total) * spin.play_info.total_bet();
  if (pay < 1) return;
  spin.result.this_win += pay;
  spin.block.bingo.push_back({-1, fever_symbol_id, std::move(pos)});
}

// Writes the start of a special game: all its spins are still to come, so current_times and
// total_times are equal. Other entries that the caller put into current_script are kept and merged
// with them.
void LS_MainGameCheck::set_win_special_symbol_info(const Spin& spin, int special_game_id, const LS_Grid& symbol_pos,
                                                   int win_times, Json current_script) const {
  current_script.set("current_times", win_times).set("total_times", win_times);
  current_script.set("win_special_symbols", numbered(symbol_pos));
  spin.block.special_symbol_pos[special_game_id] = symbol_pos;
  spin.result.set_win_special_game(special_game_id, win_times);
  spin.result.update_special_game_current_script(special_game_id, current_script);
}

// Marks the reels that turn while one more fever symbol would reach the limit. With fever symbols
// on the first two reels of five the marks are 0, 0, 1, 1, 1; with is_pass_line and none on the
// third they are 0, 0, 1, 0, 0.
void LS_MainGameCheck::pre_win_check(LS_MainReelInfo& block, const LS_Grid& check_reel, bool is_pass_line) const {
  constexpr int oneShort = fever_limit_count - 1;
  LS_List marks(check_reel.size());
  for (int reel = 0, found = 0; reel < std::ssize(check_reel) && !(is_pass_line && found < reel); ++reel) {
    // Tested before this reel's own symbols are added, since the mark depends on what the earlier
    // reels show.
    marks[reel] = found >= oneShort && reel >= oneShort;
    found += int(std::ranges::count(check_reel[reel], fever_symbol_id));
  }
  // Left empty when no reel is marked, and the export then omits "pre_win_wheels".
  if (std::ranges::count(marks, 1)) block.pre_win = std::move(marks);
}

// --- lines

void LS_MainGameCheckLine::main_win_check(const Spin& spin, const LS_Grid& check_reel, bool is_two_way) const {
  const LS_Grid& lines = LS_LineDataEX::lines("Common", m_game.check_reel_amount, m_game.check_reel_length);
  // The number of lines bet must not exceed the lines of the set; at() throws on the first id
  // beyond it.
  for (int id = 0; id < spin.play_info.bet_lines; ++id) {
    spin.result.this_win += check_line_win(spin, check_reel, id, lines.at(id), true);
    if (is_two_way) spin.result.this_win += check_line_win(spin, check_reel, id, lines[id], false);
  }
}

int64_t LS_MainGameCheckLine::check_line_win(const Spin& spin, const LS_Grid& check_reel, int line_id,
                                             const LS_List& line_data, bool is_from_left) const {
  const int reels = m_game.check_reel_amount;
  // The line starts as wild and takes on the first other symbol it meets, so 1, 1, 5, 5, 7 becomes
  // symbol 5 with a count of 4 and 2 leading wilds.
  int symbol = wild_symbol_id, count = 0, wilds = 0;  // wilds: before the first other symbol
  for (; count < reels; ++count) {
    const int reel = is_from_left ? count : reels - 1 - count, next = check_reel[reel][line_data[reel]];
    // A fever symbol ends the run even after wilds, as a wild does not stand in for it.
    if (next == fever_symbol_id || (symbol != wild_symbol_id && next != symbol && next != wild_symbol_id)) break;
    if (symbol == wild_symbol_id) symbol = next;
    if (symbol == wild_symbol_id) ++wilds;
  }
  // Without this, pay would look up index -1 when the first cell is a fever symbol.
  if (count == 0) return 0;
  // Leading wilds may be worth more by themselves. If three wilds pay 50 and four of symbol 5 pay
  // 40, then 1, 1, 1, 5 is paid as three wilds. On a tie the longer run stays.
  if (wilds > 0 && m_game.pay(symbol, count) < m_game.pay(wild_symbol_id, wilds))
    symbol = wild_symbol_id, count = wilds;

  const int64_t win = m_game.pay(symbol, count) * spin.play_info.line_bet;
  // A run over all reels reads the same from both ends and was paid in the pass from the left.
  const bool wasPaidFromLeft = !is_from_left && count == reels;
  if (win <= 0 || wasPaidFromLeft) return 0;
  spin.block.bingo_type = LS_MainReelInfo::Lines;
  spin.block.set_bingo_line(line_id, symbol, line_data, count, m_game.check_reel_length, is_from_left);
  return win;
}

// --- ways

void LS_MainGameCheckWays::main_win_check(const Spin& spin, const LS_Grid& check_reel, bool is_two_way) const {
  // Turned into 1 for a wild and 0 for the rest, so that a plain wild counts once in each way.
  LS_Grid wilds = check_reel;
  for (LS_List& reel : wilds)
    for (int& cell : reel) cell = cell == wild_symbol_id;
  check_ways(spin, check_reel, wilds, is_two_way);
}

int LS_MainGameCheckWays::check_ways(const Spin& spin, const LS_Grid& check_reel, const LS_Grid& wild_multiple,
                                     bool is_two_way) const {
  spin.block.bingo_type = LS_MainReelInfo::Ways;
  // Shared by both directions: a symbol stacked on a reel is paid once, and one already checked
  // from the first reel is not checked again from the last. Its place here also serves as its line
  // id, including symbols that win nothing.
  LS_List checked;
  int longest = 0;
  const auto checkFrom = [&](const LS_List& reel, bool is_from_left) {
    for (const int symbol : reel) {
      if (std::ranges::count(checked, symbol)) continue;
      const int line_id = int(checked.size());
      checked.push_back(symbol);
      longest = std::max(longest, check_way_win(spin, check_reel, wild_multiple, line_id, symbol, is_from_left));
    }
  };
  checkFrom(check_reel.front(), true);
  if (is_two_way) checkFrom(check_reel.back(), false);
  return longest;
}

// Returns the number of reels that were paid.
int LS_MainGameCheckWays::check_way_win(const Spin& spin, const LS_Grid& check_reel, const LS_Grid& wild_multiple,
                                        int line_id, int check_symbol_id, bool is_from_left) const {
  if (check_symbol_id == fever_symbol_id) return 0;
  const int reels = int(check_reel.size());
  LS_Grid pos = unmarked(check_reel);
  int64_t ways = 1;
  int run = 0;
  for (; run < reels; ++run) {
    const int reel = is_from_left ? run : reels - 1 - run;
    int onReel = 0;
    for (size_t row = 0; row < check_reel[reel].size(); ++row) {
      // A cell with the symbol itself counts once; any other cell counts by its wild multiple,
      // which is 0 for a cell without a wild.
      const int counts = check_reel[reel][row] == check_symbol_id ? 1 : wild_multiple[reel][row];
      if (counts) pos[reel][row] = 1;
      onReel += counts;
    }
    if (onReel == 0) break;
    // Matches of 2, 1 and 3 on three reels give 2 * 1 * 3 = 6 ways. The run is at least 1 because
    // the symbol was taken from the reel where it starts, so the pay lookup below has a valid
    // index.
    ways *= onReel;
  }
  const int64_t win = m_game.pay(check_symbol_id, run) * ways * spin.play_info.line_bet;
  if (win < 1) return 0;
  spin.result.this_win += win;
  spin.block.bingo.push_back({line_id, check_symbol_id, std::move(pos)});
  return run;
}

}  // namespace VyrnSlotGame
