#include "games/table/kordane/rules/game_data.h"

void Kordane_GameData::take(const Kordane_JoinRoomAck& room) {
  m_iRoomID = room.m_iRoomID;
  m_vecHistory = room.m_roomRecordInfo.m_vecLastHis;
  m_vecOdds = room.m_vecOdds;
  for (size_t area = 0; area + 1 < m_vecOdds.size(); ++area)
    m_vecOdds[area] = m_vecOdds.back() ? int32_t(int64_t(m_vecOdds[area]) / m_vecOdds.back()) : 0;
  m_iRemainPoker = room.m_iRemainPoker;
  m_iResetNum = room.m_iResetNum;
  m_LeaderBoardInfo = room.m_LeaderBoardInfo;
  m_iModelID = room.m_iModelID;
}

void Kordane_GameData::take(const Kordane_GameBetting& round) {
  m_vecHistory = round.m_HisInfo.m_vecLastHis;
  m_iRemainPoker = round.m_iRemainPoker;
  m_iResetNum = round.m_iResetNum;
  m_DrawingInfo.clear();
  m_vecPlayerBetAmount.clear();
}

void Kordane_GameData::take(const Kordane_GameDrawing& drawing) {
  const auto& sides = drawing.m_DrawingInfo;
  if (sides.size() < 2 || !sides[0].holds(1) || !sides[1].holds(1)) throw eng::Error("a side has no card");
  m_vecResult = drawing.m_vecResult;
  m_DrawingInfo = sides;
  m_sbNextResetFlag = drawing.m_sbNextResetFlag;
  m_iResetNum = drawing.m_iResetNum;
  m_iModelID = drawing.m_iModelID;
}
