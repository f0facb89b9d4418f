/*
 * Settles a spin whose board is already drawn: it may turn whole reels wild, gives the wilds their
 * multipliers, counts the ways and then draws the gold reels with their prizes and jackpots.
 * game_check works on check_reel, the counted rows, while spin.block keeps the whole reels and the
 * features to be shown, so a step that changes symbols may have to change both. Wins add up in
 * spin.result.this_win, which makes the order of the steps matter.
 */
#include "platform_slots/offline/tessily/check.h"

#include <algorithm>
#include <numeric>

namespace VyrnSlotGame {
namespace {

constexpr int kRedWild = 5, kGreenWild = 7;  // with blue between them
constexpr int kForcedWildReel = 11, kForcedGoldJackpot = 12, kForcedWildAndGold = 14;

bool isTessilyWild(int symbol) {
  return symbol == LS_MainGameCheck::wild_symbol_id || (symbol >= kRedWild && symbol <= kGreenWild);
}

int selectionOf(const LS_MainGameCheck::Spin& spin) {
  return int(spin.result.temp_special_game_data["selection"].whole());
}

// In a special game the wild's colour follows the player's choice: selection 0 gives 7, green, 1
// gives 6, blue, and 2 gives 5, red.
int wildOf(const LS_MainGameCheck::Spin& spin) {
  return spin.play_info.is_special_game() ? kGreenWild - selectionOf(spin) : LS_MainGameCheck::wild_symbol_id;
}

}  // namespace

void LS_qebTessilys_Check::game_check(const Spin& spin) const {
  LS_Grid check_reel = get_check_reel(spin.block);
  whole_line_wild_featrue(spin, check_reel);
  const LS_Grid wild_multiple = cal_wild_multiple(spin, check_reel);
  LS_Grid wilds = wild_multiple;
  for (size_t reel = 0; reel < wilds.size(); ++reel)
    for (size_t row = 0; row < wilds[reel].size(); ++row) wilds[reel][row] *= isTessilyWild(check_reel[reel][row]);
  const int longest = check_ways(spin, check_reel, wilds, false);
  // This must come after the ways, whose win it tests, and before the gold reels: their prize
  // would raise this_win, and clearing rot_feature would wipe their entries.
  remove_feature(spin);
  special_symbol_check(spin, check_reel, Tables::FeverID, true);
  const Json gold = toJson(check_gold_reel_feautre(spin));
  if (!spin.block.rot_feature.contains(Tables::WildReels)) pre_win_check(spin.block, check_reel, true);

  if (spin.play_info.is_special_game())
    spin.result.temp_special_game_data.set("wild_multiple", toJson(wild_multiple))
        .set("longest_win", longest)
        .set("spin_gold_wheel", gold);
  else
    spin.result.extra_data.set("gold", gold);
}

// --- wilds

void LS_qebTessilys_Check::whole_line_wild_featrue(const Spin& spin, LS_Grid& check_reel) const {
  const auto& table =
      (spin.play_info.is_special_game() ? m_tables.fever_whole_col_wild : m_tables.whole_col_wild).at(levelOf(spin));
  const bool isForced = spin.dev_mode == kForcedWildReel || spin.dev_mode == kForcedWildAndGold;
  // Entry 0 is the one for no wild reel, so a forced draw begins at 1.
  const LS_List& reels =
      isForced ? table.result[m_random.range(1, int(table.result.size()))] : get_result_by_weight(m_random, table);
  if (reels[0] == 0) return;

  // Reels {1, 3} give {wild, 0, wild, 0}; the first reel is in none of the tables and has no place
  // here.
  LS_List shown(check_reel.size() - 1);  // from the second reel on
  for (const int reel : reels) {
    shown[reel - 1] = wildOf(spin);
    std::ranges::fill(check_reel[reel], wildOf(spin));
    std::ranges::fill(spin.block.reel_data[reel], wildOf(spin));
  }
  spin.block.rot_feature[Tables::WildReels] = toJson(shown);
  if (get_result_by_gate(m_random, m_tables.wild_wings_notice)) spin.block.rot_feature[Tables::WingsNotice] = 1;
}

// Gives each cell its factor, which is 1 unless a special game's reel has a wild in its top
// counted row. It also gives the wilds in spin.block the chosen colour; check_reel is const here
// and may keep the old id, which isTessilyWild accepts as well.
LS_Grid LS_qebTessilys_Check::cal_wild_multiple(const Spin& spin, const LS_Grid& check_reel) const {
  LS_Grid multiple(check_reel.size(), LS_List(check_reel[0].size(), 1));
  if (!spin.play_info.is_special_game()) return multiple;

  for (LS_List& reel : spin.block.reel_data) std::ranges::replace_if(reel, isTessilyWild, wildOf(spin));
  const LS_Weighted<int> table{m_tables.wild_multi.at(selectionOf(spin)),
                               m_tables.wild_weight.at(levelOf(spin)).at(selectionOf(spin))};
  // A reel shows one multiplier, that of its top row.
  for (size_t reel = 0; reel < check_reel.size(); ++reel)
    if (isTessilyWild(check_reel[reel][0])) std::ranges::fill(multiple[reel], get_result_by_weight(m_random, table));
  return multiple;
}

// Wild reels that won nothing are mostly not announced, and the reels beside them show other symbols.
void LS_qebTessilys_Check::remove_feature(const Spin& spin) const {
  if (spin.result.this_win > 0 || spin.block.rot_feature.empty() ||
      !get_result_by_gate(m_random, m_tables.remove_feature))
    return;
  const LS_List shown = listOf(spin.block.rot_feature.at(Tables::WildReels));
  for (size_t i = 0; i < shown.size(); ++i) {
    if (shown[i] != 0) continue;
    LS_List& reel = spin.block.reel_data[i + 1];
    // The symbols of a refilled reel all differ. At most ten can be drawn, so with a reel_length
    // above ten this loop would not end.
    for (reel.clear(); std::ssize(reel) < m_game.reel_length;)
      if (const int symbol = drawBetween(m_random, 10, 19); !std::ranges::count(reel, symbol)) reel.push_back(symbol);
  }
  spin.block.rot_feature.clear();
}

// --- gold reels

LS_List LS_qebTessilys_Check::check_gold_reel_feautre(const Spin& spin) const {
  const int reels = m_game.check_reel_amount;
  LS_List gold(reels);
  const Gold drawn = drawGold(spin);
  if (drawn.count == 0) return gold;

  const auto award = m_tables.gold_featue_award.find(drawn.count);
  const bool hasAward = award != m_tables.gold_featue_award.end();
  const int64_t prize = hasAward ? awardGold(spin, drawn, award->second) : 0;
  const int start = drawBetween(m_random, 0, reels - drawn.count);
  std::fill_n(gold.begin() + start, drawn.count, 1);
  const LS_List covers = coverGold(spin, drawn.count, start);
  // One reel is left plain after the row: two gold reels from 0 skip reel 2, and reels 3 and 4
  // each get their own draw.
  if (drawn.count == 2 || drawn.count == 3)  // stray ones, apart from the row, which win nothing
    for (int reel = start + drawn.count + 1; reel < reels; ++reel)
      gold[reel] = get_result_by_gate(m_random, m_tables.other_gold_wheel);

  // The record takes the gold list before the covered reels are cleared below, so it holds the
  // whole row, while the returned list holds what shows at first.
  if (hasAward) {
    const Json& facts = spin.result.temp_special_game_data;
    const int64_t games = facts["jackpot_times"].whole() + spin.result.get_special_game_times(Tables::JackpotGameID);
    spin.block.end_feature[Tables::GoldRecord] = Json::object()
                                                     .set("0", toJson(gold))
                                                     .set("1", prize)
                                                     .set("2", facts["last_win_amount"].whole() + prize)
                                                     .set("3", games);
  }
  for (int reel = 1; reel < reels; ++reel)
    if (covers[reel - 1]) gold[reel] = 0;
  return gold;
}

// Counts below 4 stand as drawn. A drawn 4 or 5 is just a try for a jackpot: jp_check decides the
// real count, which is 0 when the try fails.
LS_qebTessilys_Check::Gold LS_qebTessilys_Check::drawGold(const Spin& spin) const {
  const int level = levelOf(spin);
  const auto anyJackpot = [&] { return m_random.range(level, LS_IngameJackpotHandler::Mini); };
  if (spin.dev_mode >= 1 && spin.dev_mode <= 5) return {spin.dev_mode, spin.dev_mode >= 4 ? anyJackpot() : -1};
  if (spin.dev_mode == kForcedGoldJackpot) return {5, anyJackpot()};
  if (spin.dev_mode == kForcedWildAndGold) return {4, level};

  const auto& table = (spin.play_info.is_special_game() ? m_tables.fever_gold_wheel : m_tables.gold_wheel).at(level);
  const int count = get_result_by_weight(m_random, table);
  return count < 4 ? Gold{count} : jp_check(spin, table.weight);
}

// Four or five gold reels are shown only together with a jackpot.
LS_qebTessilys_Check::Gold LS_qebTessilys_Check::jp_check(const Spin& spin, const LS_List& gold_weights) const {
  // Finds the last row whose line bet is not above the player's: 150 uses the row for 100. The
  // rows must ascend, and a bet below the first row makes at() throw.
  const auto above =
      std::ranges::upper_bound(m_tables.jackpot_gate, spin.play_info.line_bet, {}, &Tables::JackpotGate::line_bet);
  const Tables::JackpotGate& row = m_tables.jackpot_gate.at(above - m_tables.jackpot_gate.begin() - 1);
  // A try comes only when 4 or 5 was drawn, so the chances are raised by the inverse of that
  // frequency. With the main weights of level 3 this is 2564901 x 0.9673 / 24901, about 99.6.
  const float spinsPerTry = float(std::accumulate(gold_weights.begin(), gold_weights.end(), 0)) *
                            m_tables.avg_hit_frequency / float(gold_weights[4] + gold_weights[5]);
  // One draw serves all kinds: each takes its share off rest, and the kind that brings it to 0 or
  // less wins. At a line bet of 30 with 50 bet lines, the fourth kind's share is 1250 x 0.026 x
  // 0.2 x 99.6 / 500000, about 0.0013 of the total.
  float rest = float(drawBetween(m_random, 1, m_tables.total_jp_gate));
  for (int kind = 0; kind < Tables::kJackpots; ++kind) {
    if (!row.jp_rate[kind]) continue;
    const auto [init_value, init_buffer_rate] = m_tables.jp_info[kind];
    const float bet = float(spin.play_info.bet_lines) * float(row.bet_exchange[kind]);
    rest -= float(m_tables.total_jp_gate) *
            (bet * row.jp_game_rate[kind] * init_buffer_rate * spinsPerTry / float(init_value));
    if (rest > 0) continue;
    // A jackpot taken away here ends the search: no later kind gets a chance, and no gold reel is
    // shown.
    if (spin.play_info.is_special_game() &&
        get_result_by_gate(m_random, m_tables.jp_free_game_gate.at(selectionOf(spin))))
      break;
    return {get_result_by_gate(m_random, {row.all_gold_wheel_gate, 1'000'000}) ? 5 : 4, kind};
  }
  return {};
}

// Returns the prize in coins.
int64_t LS_qebTessilys_Check::awardGold(const Spin& spin, Gold gold, const Tables::GoldAward& award) const {
  if (award.win_grand_jp) spin.result.WinJP = LS_IngameJackpotHandler::Bonus;
  if (award.win_jp_game)
    set_win_special_symbol_info(spin, Tables::JackpotGameID, {}, 1,
                                Json::object().set("result_jp_list", Json::list().add(gold.jackpot)));
  if (!award.win) return 0;
  const auto& prizes = award.win_jp_game ? m_tables.award_win_four : m_tables.award_win_three.at(levelOf(spin));
  const int64_t prize = get_result_by_weight(m_random, prizes) * spin.play_info.total_bet();
  spin.result.this_win += prize;
  return prize;
}

// Returns 1 for each reel from the second on whose gold is uncovered only after the stop.
LS_List LS_qebTessilys_Check::coverGold(const Spin& spin, int count, int start) const {
  LS_List covers(m_game.check_reel_amount - 1);
  const auto chances = m_tables.gold_wheel_cover_show.find(count);
  if (chances == m_tables.gold_wheel_cover_show.end()) return covers;
  // With four gold reels from reel 1 at level 2, reel 3 is covered for certain and reel 4 in 50 of
  // 100 cases.
  for (const int reel : m_tables.bet_level_open_cover_map.at(levelOf(spin)))
    if (reel >= start && reel < start + count)
      covers[reel - 1] = get_result_by_gate(m_random, {chances->second[start][reel], 100});
  if (!std::ranges::count(covers, 1)) return covers;

  spin.block.rot_feature[Tables::CoveredGold] = 1;
  spin.block.end_feature[Tables::Covers] = toJson(covers);
  if (get_result_by_gate(m_random, m_tables.gold_wheel_wings_notice)) spin.block.rot_feature[Tables::WingsNotice] = 1;
  return covers;
}

}  // namespace VyrnSlotGame
