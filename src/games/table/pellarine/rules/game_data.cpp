#include "games/table/pellarine/rules/game_data.h"

#include "games/table/common/rules/dice.h"

void Pellarine_GameData::take(const Pellarine_DrawingInfo& drawing) {
  const bool splits = drawing.m_iResultType == PellarineProtocol::SplitDie;
  const bool canBe = drawing.m_iResultType == PellarineProtocol::AllWin ||
                     (table::isThrow(drawing.m_iDice, splits ? 4 : 3) &&
                      (splits ? drawing.m_iSplitDice >= 0 && drawing.m_iSplitDice < 3
                              : drawing.m_iResultType == PellarineProtocol::Normal));
  if (!canBe) throw eng::Error("no dice can show this drawing");
  m_DrawingInfo = drawing;
}

std::vector<int32_t> Pellarine_GameData::CalHisInfo() const {
  std::vector<int32_t> shares(6);
  int32_t counted = 0;
  for (const int16_t dice : m_vecHistory) {
    if (!table::isThrow(dice, 3) && !table::isThrow(dice, 4)) continue;
    for (const int face : table::facesOf(dice)) ++shares[size_t(face - 1)], ++counted;
  }
  for (int32_t& share : shares) share = counted ? share * 100 / counted : 0;
  return shares;
}

int64_t Pellarine_GameData::othersBet(int area) const {
  int64_t sum = 0;
  for (const auto& seat : m_PlayerBetInfo)
    sum += seat.m_iSeatID == m_iSeatID ? 0 : table::entryOf(seat.m_vecBetAmount, area);
  return sum;
}

int64_t Pellarine_GameData::othersWin(int area) const {
  int64_t sum = 0;
  for (const auto& seat : m_PlayerWinInfo)
    sum += seat.m_iSeatID == m_iSeatID ? 0 : table::entryOf(seat.m_vecWinAmount, area);
  return sum;
}
