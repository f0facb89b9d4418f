/*
 * Turns the "data" part of the platform's replies into the structs that the presentation works
 * with. ParseStartGameData and ParseSpinData are the entries; both read the wheel blocks one by
 * one and share ParseGameStatusData for the state of the special game and the bet. Nothing is
 * stored here, and an Error thrown by a reader passes through to the caller.
 */
#include "platform_slots/core/slot_game_ex.h"

namespace QEB_GAME_EX::SlotGameEx {
namespace {

// For values without which an entry makes no sense, such as the cells of a win; an absent one must
// not pass as empty.
Json required(const Json& object, std::string_view key) {
  if (!object.has(key)) throw Error(text::format("a reply lacks \"{0}\"", {key}));
  return object[key];
}

template <class F>
auto eachOf(const Json& list, F read) {
  std::vector<decltype(read(list))> all;
  for (int i = 0; i < list.count(); ++i) all.push_back(read(list.at(i)));
  return all;
}

WheelDataArgs ParseWheelInitData(const Json& block) {
  return {wholeOf(block["id"]), contiguousGrid(block["fake_wheels"]), contiguousGrid(block["init_wheels"]),
          contiguousGrid(block["win_special_symbols"])};
}

BingoArgs ParseBingoPos(const Json& bingo) {
  return {wholeOf<int16_t>(bingo["line_id"]), wholeOf<int16_t>(bingo["symbol_id"]), rowsOf(required(bingo, "pos")),
          wholeOf(bingo["win"])};
}

// It appends, so both sections of a block can share one list, where `kind` tells them apart.
void ParseFeatureData(const Json& items, FeatureType kind, std::vector<FeatureData>& into) {
  for (int i = 0; i < items.count(); ++i)
    into.push_back({items.at(i)["key"].text(), required(items.at(i), "value"), kind});
}

}  // namespace

ReelGrid rowsOf(const Json& listOfLists) { return eachOf(listOfLists, &numbersOf<int16_t>); }

// With keys 0, 1 and 3 it returns two reels, since the search ends at the missing 2.
ReelGrid contiguousGrid(const Json& numbered) {
  ReelGrid grid;
  for (int i = 0; numbered.has(std::to_string(i)); ++i) grid.push_back(numbersOf<int16_t>(numbered[std::to_string(i)]));
  return grid;
}

// A gap is skipped instead of ending the search. With keys 0, 2 and 3 the count is 3, so 0 to 2
// are tried: two reels result, and key 2 lands at index 1.
ReelGrid indexedGrid(const Json& numbered) {
  ReelGrid grid;
  for (int i = 0; i < numbered.count(); ++i)
    if (const std::string key = std::to_string(i); numbered.has(key)) grid.push_back(numbersOf<int16_t>(numbered[key]));
  return grid;
}

GameStatusArgs ParseGameStatusData(const Json& data) {
  const Json state = data["game_state"], script = state["current_script"];
  // Designated initializers must follow the order in which the struct declares its fields, here
  // and in the parsers below. An absent ID becomes -1, and an empty script becomes a default Json,
  // the same as having none.
  return {.SpecialGameID = state.has("current_sg_id") ? wholeOf(state["current_sg_id"]) : -1,
          .SGState = SpecialGameState(wholeOf(state["sg_state"])),
          .SpecialGameJsonData = script.count() ? script : Json(),
          .BetNowID = wholeOf(state["current_bet_id"]),
          .BingoCurrentLines = wholeOf(state["current_lines"]),
          .BingoCurrentCosts = wholeOf(state["current_costs"]),
          .IsRecoveryNeedStart = state["recovery_need_start"].truth()};
}

// The presence of either win list is noted apart from its content, because an absent list and an
// empty one both parse to nothing. The features are appended afterwards, those of the end before
// the rotating ones.
WheelBlockResultArgs ParseWheelResultData(const Json& block) {
  WheelBlockResultArgs result{.WheelCtrlIndex = wholeOf(block["id"]),
                              .ResultAry = contiguousGrid(block["result_wheels"]),
                              .ScatterAry = indexedGrid(block["win_special_symbols"]),
                              .PreWinAry = numbersOf<int16_t>(block["pre_win_wheels"]),
                              .BingoArgsList = eachOf(block["bingo"], &ParseBingoPos),
                              .BingoKind = BingoType(wholeOf(block["bingo_type"])),
                              .hasWinLists = block.has("bingo") || block.has("win_special_symbols")};
  ParseFeatureData(block["feature_wheels"]["end_feature_map"], FeatureType::End, result.FeaturList);
  ParseFeatureData(block["feature_wheels"]["rot_feature_map"], FeatureType::Rotating, result.FeaturList);
  return result;
}

// The odds keep their symbol number as the key, so a missing symbol leaves a gap and does not
// shift the others. The total win keeps its fraction here, whereas a spin's amounts are rounded to
// whole numbers.
StartGameExArgs ParseStartGameData(const Json& data) {
  OddsTable table;
  const Json odds = data["odds"];
  for (int i = 0; i < odds.count(); ++i)
    if (const std::string key = std::to_string(i); odds.has(key)) table[i] = numbersOf<int32_t>(odds[key]);
  return {.FakeWheelDataList = eachOf(data["wheel_blocks"], &ParseWheelInitData),
          .OddsDic = std::move(table),
          .SpecialOddsJson = data["special_odds"],
          .ExtraInfo = data["extra_info"],
          .GameStatusData = ParseGameStatusData(data),
          .TotalWin = data["total_win_amount"].number(),
          .IsHaveCoupon = data["social_data"].has("coupon"),
          .IsItemUse = data["is_item_trigger"].truth()};
}

SpinResultExArgs ParseSpinData(const Json& data) {
  // Without this check, a reply lacking its data could pass for a spin with empty lists.
  if (data.kind() != Json::Object) throw Error("a spin's reply has no data");
  // Amounts are read as 64-bit integers, with halves going to the even neighbour: 2.5 becomes 2.
  return {.WheelResultArgsList = eachOf(data["wheel_blocks"], &ParseWheelResultData),
          .TotalWin = double(wholeOf<int64_t>(data["total_win_amount"])),
          .ThisWin = double(wholeOf<int64_t>(data["this_win_amount"])),
          .ThisWinType = WinType(wholeOf(data["win_type"])),
          .GameStatusData = ParseGameStatusData(data),
          .ExtraInfo = data["extra_info"]};
}

}  // namespace QEB_GAME_EX::SlotGameEx
