#pragma once

#include <algorithm>

#include "framework/game/core/bet_results.h"

// What the servers of the tables that are dealt from a shoe have in common.
namespace table {

// The commands of a round, from the server; a request has the number of its reply, or of what it acknowledges.
enum CardCommand : uint8_t {
  JOIN_LOBBY_COMPLETE = 0,
  JOIN_ROOM = 1,
  GAME_BETTING = 10,
  GAME_STOP_BETTING = 20,
  GAME_DRAWING = 30,
  GAME_RESULTING = 40,
  UPDATE_BET_STATE = 50,
  BET = 60,
  CHEAT = 100
};
using BET_REQ_TYPE = bet_result::Tables::BET_REQ_TYPE;
using enum bet_result::Tables::BET_REQ_TYPE;

// What a game's protocol has from here.
struct RoomProtocol {
  using enum CardCommand;
  // Their names are part of what the player reads.
  ENUM(EM_JOIN_LOBBY, int32_t, JOIN_LOBBY_FAIL = -1, JOIN_LOBBY_SUCCESS)
  ENUM(EM_PLAYER_JOINROOM_ERROR, int32_t, PLAYER_JOINROOM_NONE, PLAYER_JOINROOM_SUCCESS, PLAYER_JOINROOM_KIOSKID_REEOR,
       PLAYER_JOINROOM_ROOM_FULL, PLAYER_JOINROOM_ALREADY_IN_ROOM, PLAYER_JOINROOM_ALL_ROOM_FULL,
       PLAYER_JOINROOM_CLIENT_VERSION_TOO_OLD, PLAYER_JOINROOM_SERVER_REEOR, PLAYER_JOINROOM_PLAYER_ROOMID_REEOR)
};

struct ThemeInfo {
  int32_t m_iBetTime = 0, m_iMoneyRatio = 0;
  int32_t m_iMinGate = 0, m_iMaxGate = 0, m_iMinTotalBet = 0, m_iMaxTotalBet = 0;
  int32_t m_iIdleRound = 0;
  std::vector<int32_t> m_vecMinBet, m_vecMaxBet;  // by area
  std::vector<int32_t> m_vec_iBetLevel;           // the chips, the smallest first
  int32_t m_iModel = 0;
  FIELDS(m_iBetTime, m_iMoneyRatio, m_iMinGate, m_iMaxGate, m_iMinTotalBet, m_iMaxTotalBet, m_iIdleRound, m_vecMinBet,
         m_vecMaxBet, m_vec_iBetLevel, m_iModel)
};

struct RoomInfo {
  int32_t m_iRoomID = 0, m_iRoomPlayerCount = 0, m_iRoomMode = 0;  // the mode: 0 global, 1 kiosk
  FIELDS(m_iRoomID, m_iRoomPlayerCount, m_iRoomMode)
};

struct RecordInfo {
  std::vector<int8_t> m_vecLastHis;  // a RoadEntry for each round of the shoe, the oldest first
  FIELDS(m_vecLastHis)
};

struct Card {
  static constexpr int kSuits = 4, kRanks = 13;
  int suit = 0, rank = 0;  // spade, heart, diamond, club; from 0, the ace
  bool exists() const { return suit >= 0 && suit < kSuits && rank >= 0 && rank < kRanks; }
  bool operator==(const Card&) const = default;
};

// One side's cards, in the order in which they are dealt.
struct DrawingInfo {
  int8_t m_sbGetCardTimes = 0, m_sbPointValue = 0;
  std::vector<int8_t> m_vecCardType, m_vecCardNum;
  FIELDS(m_sbGetCardTimes, m_sbPointValue, m_vecCardType, m_vecCardNum)

  size_t count() const { return std::min(m_vecCardType.size(), m_vecCardNum.size()); }
  Card card(size_t i) const { return {m_vecCardType.at(i), m_vecCardNum.at(i)}; }
  void add(Card card) { m_vecCardType.push_back(int8_t(card.suit)), m_vecCardNum.push_back(int8_t(card.rank)); }
  bool holds(size_t cards) const {  // at least so many, and all of them are cards
    for (size_t i = 0; i < count(); ++i)
      if (!card(i).exists()) return false;
    return count() >= cards;
  }
};

// An entry of a list by area, which a server may have sent too short.
template <class T>
T entryOf(const std::vector<T>& list, int area) {
  return size_t(area) < list.size() ? list[size_t(area)] : T{};
}

}  // namespace table
