#include "platform_slots/lobby/player_bet_data.h"

#include <algorithm>

namespace VyrnSlotGame {

PlexaPlayerBetData PlexaPlayerBetData::from(const Json& data) {
  using QEB_GAME_EX::wholeOf;
  const Json state = data["game_state"];
  PlexaPlayerBetData bets;
  bets.m_bIsLinesGame = wholeOf(data["max_costs"]) <= 0;
  bets.m_iMaxLinesOrCosts = wholeOf(data[bets.m_bIsLinesGame ? "max_lines" : "max_costs"]);
  bets.m_iNowLinesOrCosts = wholeOf(state[bets.m_bIsLinesGame ? "current_lines" : "current_costs"]);
  if (bets.m_iNowLinesOrCosts <= 0) bets.m_iNowLinesOrCosts = bets.m_iMaxLinesOrCosts;
  bets.m_iBetRangeList = QEB_GAME_EX::numbersOf<int32_t>(data["bet_list"]);
  std::erase_if(bets.m_iBetRangeList, [](int32_t bet) { return bet <= 0; });
  if (bets.m_iBetRangeList.empty() || bets.m_iMaxLinesOrCosts <= 0) throw Error("the start data has no bets");
  const int32_t current = wholeOf(state["current_bet"]);
  bets.m_iNowBetVal = std::ranges::count(bets.m_iBetRangeList, current) ? current : bets.m_iBetRangeList.front();
  return bets;
}

int64_t PlexaPlayerBetData::totalBet() const {
  const size_t place = size_t(std::ranges::find(m_iBetRangeList, m_iNowBetVal) - m_iBetRangeList.begin());
  return int64_t(m_iNowBetVal) * m_iNowLinesOrCosts +
         (m_IsUseExtraBet && place < vecExtraBet.size() ? vecExtraBet[place] : 0);
}

std::vector<std::pair<std::string, int32_t>> PX_VyrnSlotCheatKeyData::GetCheatKeyListByGameId(std::string_view gameId) {
  if (gameId == "qebExampleGame") return {{"CheatKey01", 1}, {"CheatKey02", 2}};
  if (gameId == "Ulvagen")
    return {{"FreeGame (3~5顆)", 1},
            {"Feature", 4},
            {"BigWin", 5},
            {"MegaWin", 8},
            {"SuperWin", 9},
            {"NoWin", kNoWin},
            {"ScatterWin", 98},
            {"0~2x", 80},
            {"2~5x", 81},
            {"5~10x", 82},
            {"Scatterx3", 83},
            {"Scatterx4", 84},
            {"Scatterx3 Wildx1", 85},
            {"Scatterx5", 86},
            {"Scatterx4 Wildx1", 87},
            {"特殊盤面", 88},
            {"Scatterx2 Wildx1", 89}};
  std::vector<std::pair<std::string, int32_t>> keys;
  if (gameId != "Sennavar") {
    log::write(log::Failure, "[VyrnSlotCheatKeyData] Can't Find Corresponding CheatKeyData!!");
    return keys;
  }
  constexpr std::string_view kFromOne =
      "FreeGame Feature SCFeature BottomFeature AllSennavar FreeGame2X2 BigWin MegaWin SuperWin PreWin R1Feature "
      "R5Feature FGR1Feature FGR5Feature Bottom5xFeature FGBottomFeature R1Sennavar R2Sennavar R3Sennavar R4Sennavar "
      "R5Sennavar AllFeature AllSnv+AllFeature FGAllFeature FGAllSnv+AllFeature FlyBottomFeature AllFlyBottomFeature "
      "FGFlyBottomFeature FGAllFlyBottomFeature 1Snv+234Scatter 24Snv+135Scatter NoWin";
  for (const std::string& name : text::split(kFromOne, " ")) keys.emplace_back(name, int32_t(keys.size()) + 1);
  return keys;
}

}  // namespace VyrnSlotGame
