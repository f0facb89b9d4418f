/*
 * Collects what a spin has drawn and won, and writes it out for the client. The blocks are created
 * with the result, filled by the draw and the win check, and read only at the end by the export.
 * Wins of special games are kept across all blocks, while the positions of their symbols are kept
 * in each block. Optional parts are left out of the JSON when they are empty.
 */
#include "platform_slots/offline/core/main_game_result.h"

namespace VyrnSlotGame {
namespace {

// The integer keys of the map become strings, and the entries come out in ascending order of the
// integers.
Json featuresInList(const std::map<int, Json>& features) {
  Json list = Json::list();
  for (const auto& [key, value] : features)
    list.add(Json::object().set("key", std::to_string(key)).set("value", value));
  return list;
}

Json bingoInList(const std::vector<LS_MainReelInfo::Bingo>& wins) {
  Json list = Json::list();
  for (const auto& win : wins)
    list.add(Json::object().set("line_id", win.line_id).set("symbol_id", win.symbol_id).set("pos", toJson(win.pos)));
  return list;
}

}  // namespace

void LS_MainReelInfo::set_bingo_line(int line_id, int symbol_id, const LS_List& line_info, int symbol_count,
                                     int check_reel_length, bool is_from_left) {
  const int reels = int(line_info.size());
  LS_Grid pos(reels, LS_List(check_reel_length));
  // Marks only the cells that were paid: with 5 reels and a count of 3 from the right, these are
  // reels 4, 3 and 2. The rest stay 0.
  for (int i = 0; i < symbol_count; ++i) {
    const int reel = is_from_left ? i : reels - 1 - i;
    pos[reel][line_info[reel]] = 1;
  }
  bingo.push_back({line_id, symbol_id, std::move(pos)});
}

LS_MainGameResult::LS_MainGameResult(LS_List block_id_list) : m_block_id_list(std::move(block_id_list)) {
  // Reads the member, because the parameter has been moved from. Indexing creates each block, and
  // the at() calls of the export rely on that.
  for (const int id : m_block_id_list) m_reel_block_data[id];
}

// The list keeps the order of the wins, so its last entry is the latest; the map keeps the latest
// number for each game.
void LS_MainGameResult::set_win_special_game(int sg_id, int win_times) {
  win_special_game_id_list.push_back(sg_id);
  m_win_special_game[sg_id] = win_times;
}

int LS_MainGameResult::get_special_game_times(int sg_id) const {
  const auto found = m_win_special_game.find(sg_id);
  return found == m_win_special_game.end() ? 0 : found->second;
}

// The first call for a game starts from an empty object, and later calls merge into what is there.
void LS_MainGameResult::update_special_game_current_script(int sg_id, const Json& current_script) {
  merge(special_game_current_script.try_emplace(sg_id, Json::object()).first->second, current_script);
}

Json LS_MainGameResult::export_ex_wheel_block_result() const {
  Json blocks = Json::list();
  for (const int id : m_block_id_list) {
    const LS_MainReelInfo& block = m_reel_block_data.at(id);
    Json out = Json::object().set("id", id).set("result_wheels", numbered(block.reel_data));
    if (is_win_special_game()) {
      // Only the latest special game won is shown. A block that has no symbols for it gets an
      // empty grid, so the key is present in every block once such a game is won.
      const auto symbols = block.special_symbol_pos.find(win_special_game_id_list.back());
      out.set("win_special_symbols", numbered(symbols == block.special_symbol_pos.end() ? LS_Grid() : symbols->second));
    }
    // Becomes an object with the first map that is set; with none, "feature_wheels" is left out.
    Json features;
    if (!block.rot_feature.empty()) features.set("rot_feature_map", featuresInList(block.rot_feature));
    if (!block.end_feature.empty()) features.set("end_feature_map", featuresInList(block.end_feature));
    if (features.count()) out.set("feature_wheels", features);
    if (!block.pre_win.empty()) out.set("pre_win_wheels", toJson(block.pre_win));
    if (!block.bingo.empty()) out.set("bingo", bingoInList(block.bingo));
    blocks.add(out.set("bingo_type", block.bingo_type));
  }
  return blocks;
}

// Gives the board of the last block in the list, under the key "0" whatever the block's id is.
// Without blocks the object is empty.
Json LS_MainGameResult::spin_reels() const {
  if (m_block_id_list.empty()) return Json::object();
  return Json::object().set("0", numbered(m_reel_block_data.at(m_block_id_list.back()).reel_data));
}

}  // namespace VyrnSlotGame
