#pragma once

#include "games/fish/common/rules/records.h"

// The records of the shooters whose levels come as pairs of grounds, whose players are told one by one, and whose
// server sends fish into a running level.
namespace fish {

struct LevelInfo {
  static constexpr std::string_view kPause = "PASS";

  std::string m_MainScriptName;    // kPause: between two levels, and the rest says what the next one is
  int32_t m_MainScriptFrame = 0;   // milliseconds since it began
  int8_t m_MainScriptSceneID = 0;  // twice the ground's number; one more in its boss's form
  int8_t m_FishLevelID = 0, m_BossLevelID = 0;
  FIELDS(narrow(m_MainScriptName), m_MainScriptFrame, m_MainScriptSceneID, m_FishLevelID, m_BossLevelID)

  bool isPause() const { return m_MainScriptName == kPause; }
  int32_t map() const { return m_MainScriptSceneID / 2; }
  operator MainScriptInfo() const { return {m_MainScriptName, m_MainScriptFrame, m_MainScriptSceneID}; }
};

struct JoinInfo {
  int8_t playerID = 0;
  std::string userName;
  double money = 0;
  int32_t credit = 0;
  int8_t status = 0;  // above 0: the player has come; else they have gone
  FIELDS(playerID, narrow(userName), money, credit, status)
  Amounts amounts() { return Amounts::of(credit); }

  bool hasJoined() const { return status > 0; }
};

// One at a point, which finds its own way from there.
struct SupplySpecificFishInfo {
  int32_t m_Result = 0;
  SupplyFishInfoOf<int16_t> fish;  // its interval is a seed, its direction a point that it looks at
  FIELDS(m_Result, fish)
  Amounts amounts() { return {}; }
};

// One on a path that a script names.
struct SupplyPathFishInfo {
  std::string pathName;
  int32_t fishKind = 0, fishSID = 0;
  int32_t spawnedTime = 0;  // milliseconds
  FIELDS(narrow(pathName), fishKind, fishSID, spawnedTime)
  Amounts amounts() { return {}; }
};

}  // namespace fish
