/*
 * Works out the steps of the free game and the jackpot game. A game's level chooses the step: at 1
 * a selection is made or a board opened, above 1 a spin is played or an item picked. What must
 * outlast a step is kept in that game's current_script, from which a returning player's view is
 * rebuilt. Free spins can queue jackpot boards; a finished board only names its jackpot in WinJP,
 * and the gold award is written into the records afterwards. A choice that cannot be used returns
 * early, with the state untouched and no fever map in the result.
 */
#include "platform_slots/offline/tessily/calculator.h"

#include <algorithm>

#include "platform_slots/offline/tessily/chance.h"
#include "platform_slots/offline/tessily/check.h"

namespace VyrnSlotGame {
namespace {

using Tessily = LS_qebTessilys_game;
constexpr int kClosed = -1, kNoJackpot = -1;

// Keys of the fever maps.
enum FreeGameKey {
  // The values are the keys the client reads in sg_map, so a new entry must not shift the others.
  // LongestWin is 6, JackpotGames 7 and Multipliers 8.
  SpinsLeft,
  SpinsInAll,
  WheelBlock,
  FakeWheels,
  GoldReels = 5,
  LongestWin,
  JackpotGames,
  Multipliers
};
// A numbering of its own: 7 means boards left here, but jackpot games won in the free game.
enum JackpotGameKey { Pick = 1, Kind, Items, Revealed = 5, BoardsLeft = 7, Following = 10 };

// -1 for whatever is not one of so many.
int choiceAmong(int count, const Json& sent) {
  const double number = sent.kind() == Json::Number ? sent.number() : -1;
  // The range is checked on the double, before the cast, so a huge number cannot overflow the int.
  // A fraction is cut off: 2.7 among 3 gives 2.
  return number >= 0 && number < count ? int(number) : -1;
}

Json withAward(Json gold_record, int64_t award) {
  for (const char* sum : {"1", "2"}) gold_record.set(sum, gold_record[sum].whole() + award);
  return gold_record;
}

// Up to the reel after the longest win; none when all of them are 1.
Json multipliersOnShow(const LS_Grid& wild_multiple, int longest) {
  LS_Grid shown(wild_multiple.size(), LS_List(wild_multiple[0].size()));
  bool hasAny = false;
  // A longest win of 3 shows reels 0 to 3, the last being the one after the win; with 5 the number
  // of reels is the limit. A reel left out stays at 0.
  for (int reel = 0; reel <= longest && reel < std::ssize(shown); ++reel) {
    if (wild_multiple[reel][0] == 1) continue;
    shown[reel] = wild_multiple[reel];
    hasAny = true;
  }
  return hasAny ? numbered(shown) : Json();
}

// The new board comes before those that wait in the list, which is played from its end.
void queueJackpotGame(LS_PlayerGameState& state, LS_MainGameResult& won_by) {
  Json& script = won_by.special_game_current_script.at(Tessily::JackpotGameID);
  // With [3] newly won and [1,2] waiting the list becomes [3,1,2], so 2 and 1 are still played
  // before 3.
  if (const LS_SpecialGameState* waiting = state.get_special_game_state(Tessily::JackpotGameID)) {
    Json kinds = script["result_jp_list"];
    for (const int kind : listOf(waiting->current_script["result_jp_list"])) kinds.add(kind);
    script.set("result_jp_list", kinds);
  }
  // The board takes over the bet of the free game that won it, not the one the client sends now.
  const LS_SpecialGameState& free = *state.current_special_game_data();
  state.win_special_game_state({Tessily::JackpotGameID}, free.bet_id, free.line_bet, free.current_line, won_by, true);
}

// Names the jackpot for the game system to pay, and tells the client what follows. Returns the boards that are left.
int endBoard(LS_FeverLevelResult& result, LS_PlayerGameState& state) {
  // The list must not be empty: its last entry is the board that ends. [1,2] names 2 for payment,
  // keeps [1] and returns 1.
  LS_SpecialGameState& game = *state.get_special_game_state(Tessily::JackpotGameID);
  LS_List kinds = listOf(game.current_script["result_jp_list"]);
  game.current_script.set("WinJP", kinds.back());
  kinds.pop_back();
  game.current_script.set("result_jp_list", toJson(kinds));
  // Back to the first level, so that the next step opens a new board instead of picking on the old
  // one.
  game.current_level = 1;
  result.is_gameover = kinds.empty();
  // This starts a fresh map, so callers append their own entries only after this call.
  result.fever_map.emplace(LS_FeverMap::End);

  // While boards are left the same game follows; after the last it is the next waiting game, and
  // with none the entry is left out.
  if (const LS_SpecialGameState* next = result.is_gameover ? state.next_special_game_data() : &game) {
    const Json symbols = result.is_gameover ? next->current_script["win_special_symbols"] : Json();
    result.fever_map->append(
        Following,
        Json::object().set("win_special_symbols", symbols.count() ? symbols : Json::object()).set("sg_id", next->id));
  }
  return int(kinds.size());
}

}  // namespace

LS_qebTessilys_Calculator::LS_qebTessilys_Calculator(const LS_qebTessilys_game& game, eng::Random& random)
    : LS_DefaultCalculator(game, random, std::make_unique<LS_qebTessilys_Chance>(random),
                           std::make_unique<LS_qebTessilys_Check>(game, random)),
      m_tables(game) {}

void LS_qebTessilys_Calculator::fever_game(LS_FeverLevelResult& result, const Json& client_action,
                                           LS_PlayerGameState& state, int dev_mode) const {
  LS_SpecialGameState& game = *state.get_special_game_state(result.sg_id);
  // Level 1 is a game that waits for its first step; choose and openBoard raise it to 2.
  const bool hasBegun = game.current_level > 1;
  if (game.id == Tables::FeverID) {
    if (hasBegun) return free_spin(result, state, dev_mode);
    return choose(result, game, choiceAmong(Tables::kSelections, client_action["4"]));
  }
  if (hasBegun)
    openItem(result, state, choiceAmong(m_tables.total_item_amount, client_action["1"]));
  else
    openBoard(result, state);
  // Jackpot steps spin no reels. They show the free game's last ones while that game is still in
  // the state, otherwise the main board's.
  result.last_reel = state.get_special_game_state(Tables::FeverID) ? state.get_special_game_last_reels(Tables::FeverID)
                                                                   : state.last_main_reels();
}

// --- the free game

void LS_qebTessilys_Calculator::choose(LS_FeverLevelResult& result, LS_SpecialGameState& game, int selection) const {
  // Nothing is changed, so the client can send another choice.
  if (selection < 0) return;
  const int spins = m_tables.spin_times[selection];
  game.current_script.set("selection", selection)
      .set("current_times", spins)
      .set("total_times", spins)
      .set("jackpot_times", 0);
  game.current_level = 2;
  result.fever_map.emplace(LS_FeverMap::Init)
      .append(SpinsLeft, spins)
      .append(SpinsInAll, spins)
      .append(FakeWheels, numbered(m_tables.fake_fever_reels[selection]));
}

void LS_qebTessilys_Calculator::free_spin(LS_FeverLevelResult& result, LS_PlayerGameState& state, int dev_mode) const {
  // A copy, because queueing a board changes the state's games while the bet and script are still
  // needed. The script is therefore written back through a new lookup by id.
  const LS_SpecialGameState game = *state.current_special_game_data();
  Json script = game.current_script;
  const Json facts = Json::object()
                         .set("last_win_amount", state.one_play_win_amount())
                         .set("selection", script["selection"])
                         .set("jackpot_times", script["jackpot_times"]);
  LS_MainGameResult spin = drawAndCheck(m_tables.fever_reels.at(m_tables.bet_level(game.line_bet)),
                                        {game.line_bet, game.current_line, game.id}, facts, state.extra_info, dev_mode);

  // This spin is taken off and newly won ones are added: 10 left and 5 won give 14 left, and 15 in
  // all.
  const int again = spin.get_special_game_times(Tables::FeverID);
  const int64_t left = script["current_times"].whole() + again - 1, inAll = script["total_times"].whole() + again;
  // Set on every spin, also to kNoJackpot, so that an earlier spin's jackpot does not stay in the
  // script.
  script.set("current_times", left).set("total_times", inAll).set("WinJP", spin.WinJP.value_or(kNoJackpot));
  if (spin.get_special_game_times(Tables::JackpotGameID)) {
    queueJackpotGame(state, spin);
    script.set("jackpot_times", script["jackpot_times"].whole() + 1);
  }
  state.get_special_game_state(game.id)->current_script = script;

  result.win_amount = spin.this_win;
  // Queued jackpot boards do not keep the free game open; they are played as a game of their own.
  result.is_gameover = left == 0;
  result.last_reel = spin.spin_reels();
  LS_FeverMap& map = result.fever_map.emplace(result.is_gameover ? LS_FeverMap::End : LS_FeverMap::Process);
  if (result.is_gameover)
    map.append(FakeWheels, numbered(m_tables.fake_main_reels[0])).append(JackpotGames, script["jackpot_times"]);
  // Side results of the check, handed on under the names it gave them.
  const Json& found = spin.temp_special_game_data;
  map.append(SpinsLeft, left).append(SpinsInAll, inAll).append(WheelBlock, spin.export_ex_wheel_block_result().at(0));
  map.append(GoldReels, found["spin_gold_wheel"]).append(LongestWin, found["longest_win"]);
  const Json multipliers = multipliersOnShow(gridOf(found["wild_multiple"]), int(found["longest_win"].whole()));
  if (multipliers.count()) map.append(Multipliers, multipliers);
}

// --- the jackpot game

void LS_qebTessilys_Calculator::openBoard(LS_FeverLevelResult& result, LS_PlayerGameState& state) const {
  LS_SpecialGameState& game = *state.get_special_game_state(Tables::JackpotGameID);
  // Clears what the board before has left, since several boards share one script.
  game.current_script.set("ItemStatus", toJson(LS_List(m_tables.total_item_amount, kClosed))).set("WinJP", kNoJackpot);
  if (m_tables.bet_level(game.line_bet) == Tables::kLevels - 1) {  // all items are mini: there is nothing to pick
    // The board ends in the step that opens it, and the level stays at 1, so a further board is
    // opened by the next step.
    const int left = endBoard(result, state);
    result.fever_map->append(Kind, LS_IngameJackpotHandler::Mini).append(BoardsLeft, left);
    return;
  }
  game.current_level = 2;
  // The board being opened is still in the list and is not counted as left: two entries give 1.
  result.fever_map.emplace(LS_FeverMap::Init).append(BoardsLeft, game.current_script["result_jp_list"].count() - 1);
}

void LS_qebTessilys_Calculator::openItem(LS_FeverLevelResult& result, LS_PlayerGameState& state, int pick) const {
  LS_SpecialGameState& game = *state.get_special_game_state(Tables::JackpotGameID);
  LS_List items = listOf(game.current_script["ItemStatus"]);
  // An open item is refused like an index out of range, before anything is drawn.
  if (pick < 0 || items.at(pick) != kClosed) return;
  const LS_List& amounts = m_tables.item_amount_by_bet.at(m_tables.bet_level(game.line_bet));
  const int target = listOf(game.current_script["result_jp_list"]).back();

  const auto completes = [&] { return std::ranges::count(items, items[pick]) >= m_tables.win_limit_amount; };
  // The winner is settled beforehand, so a kind that would complete a set other than the target's
  // is drawn again. With a limit of 3, two items of kind 0 open and target 2, another 0 is
  // rejected, while a third 2 ends the board.
  do items[pick] = drawIndex(m_random, amounts);
  while (completes() && items[pick] != target);
  // Stored before endBoard, which goes on with the same script.
  game.current_script.set("ItemStatus", toJson(items));

  if (completes()) {
    endBoard(result, state);
    result.fever_map->append(Revealed, toJson(reveal(items, amounts)));
  } else {
    result.fever_map.emplace(LS_FeverMap::Process);
  }
  result.fever_map->append(Pick, pick).append(Kind, items[pick]);
}

// What the items that stayed closed would have held; -1 for the others.
LS_List LS_qebTessilys_Calculator::reveal(const LS_List& items, const LS_List& amounts) const {
  // The amounts must add up to the number of items. With {3,4,5,6} and three of kind 0 and two of
  // kind 1 open, 0 + 2 + 5 + 6 = 13 are unseen, just as many as are closed.
  LS_List unseen, revealed(items.size(), -1);
  for (int kind = 0; kind < std::ssize(amounts); ++kind)
    unseen.insert(unseen.end(), amounts[kind] - std::ranges::count(items, kind), kind);
  for (size_t item = 0; item < items.size(); ++item) {
    if (items[item] != kClosed) continue;
    const auto drawn = unseen.begin() + m_random.range(0, int(unseen.size()));
    revealed[item] = *drawn;
    // Taken out once used, so that each kind ends up with its exact amount.
    unseen.erase(drawn);
  }
  return revealed;
}

// --- the gold jackpot, once it is paid

void LS_qebTessilys_Calculator::update_spin_result(LS_MainGameResult& result, const LS_JackpotWin& jackpot) const {
  Json& record = result.get_reel_block_data(0).end_feature.at(Tables::GoldRecord);
  record = withAward(record, jackpot.award);
}

void LS_qebTessilys_Calculator::update_fever_result(LS_FeverLevelResult& result, const LS_JackpotWin& jackpot) const {
  // Other jackpots come from a board, whose map has no wheel block to correct.
  if (jackpot.win_jp_level != LS_IngameJackpotHandler::Bonus) return;
  // The block is already in its exported form, so the feature list is rebuilt with the gold record
  // changed and the others carried over in order.
  Json block = result.fever_map->get(WheelBlock), features = block["feature_wheels"], updated = Json::list();
  for (int i = 0; i < features["end_feature_map"].count(); ++i) {
    Json feature = features["end_feature_map"].at(i);
    if (feature["key"].whole() == Tables::GoldRecord) feature.set("value", withAward(feature["value"], jackpot.award));
    updated.add(feature);
  }
  result.fever_map->append(WheelBlock, block.set("feature_wheels", features.set("end_feature_map", updated)));
}

// --- for a player who comes back

Json LS_qebTessilys_Calculator::get_free_recovery(const LS_PlayerGameState& state) const {
  // Needs a current special game. Before its first step a free game gives an empty map, as there
  // is no selection to look up yet.
  const LS_SpecialGameState& game = *state.current_special_game_data();
  const Json& script = game.current_script;
  const bool hasBegun = game.current_level > 1;
  LS_FeverMap map(hasBegun ? LS_FeverMap::Recovery : LS_FeverMap::Init);
  if (game.id == Tables::JackpotGameID) {
    if (hasBegun) map.append(Items, script["ItemStatus"]);
    // An opened board stays in the list until it ends, so it is taken off here: two entries give 2
    // before the opening and 1 after it.
    map.append(BoardsLeft, script["result_jp_list"].count() - hasBegun);
  } else if (hasBegun) {
    map.append(SpinsLeft, script["current_times"]).append(SpinsInAll, script["total_times"]);
    map.append(FakeWheels, numbered(m_tables.fake_fever_reels.at(script["selection"].whole())));
    map.append(JackpotGames, script["jackpot_times"]);
  }
  return map.exported();
}

Json LS_qebTessilys_Calculator::get_init_reel_info(const LS_PlayerGameState& state) const {
  const LS_SpecialGameState* game = state.current_special_game_data();
  // The level is tested because the script holds a selection only once the choice is made; until
  // then, and in the jackpot game, the main reels serve.
  const bool spinsFreely = game && game->id == Tables::FeverID && game->current_level > 1;
  return initialReels(state, spinsFreely ? m_tables.fake_fever_reels.at(game->current_script["selection"].whole())
                                         : m_tables.fake_main_reels[0]);
}

}  // namespace VyrnSlotGame
