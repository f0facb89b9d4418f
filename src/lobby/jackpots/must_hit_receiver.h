#pragma once

#include <map>

#include "engine/engine.h"

// A theme's pool that is won before it is full. The nearer it gets, the higher its level.
struct MHBJP_ConfigData {
  int32_t m_iJPInitValue = 0, m_iJPFullValue = 0;
  int32_t m_iJPGateLv2 = 0, m_iJPGateLv3 = 0;
  int64_t m_dtStart = 0, m_dtEnd = 0;  // on the operator's clock
  int32_t m_iJPCurValue = 0;

  int32_t levelOf(int32_t value) const { return value > m_iJPGateLv3 ? 3 : value > m_iJPGateLv2 ? 2 : 1; }
};

// Keeps what the base server tells of the must-hit pools, for the lobby's icons, and has each rise of a level
// announced. It stands on the entry object, so it also hears while a game is played, and forgets the pools when the
// session ends, but not what it has announced.
class MHBJP_ConfigDataReceiver : public Component {
 public:
  static constexpr int32_t kMustHitType = 0;  // of the jackpots in these broadcasts
  static Ref<MHBJP_ConfigDataReceiver> Instance() { return s_instance; }

  void OnBroadGSJPConfigEvent(int32_t themeID, int32_t jpType, const std::string& jpConfig);
  void OnBroadGSJPEvent(int32_t themeID, int32_t jpType, int32_t jpValue);
  const MHBJP_ConfigData* GetConfigData(int32_t themeID) const;  // none: unknown. Not to be kept
  void ClearData() { m_dicConfigData.clear(); }

  std::vector<int32_t> m_IgnoreGameThemeID;
  FIELDS(m_IgnoreGameThemeID)

 protected:
  void onCreate() override { s_instance = this; }
  void onStart() override;

 private:
  bool ignores(int32_t themeID, int32_t jpType) const;
  static inline Ref<MHBJP_ConfigDataReceiver> s_instance;
  std::map<int32_t, MHBJP_ConfigData> m_dicConfigData;
  std::map<int32_t, int32_t> m_levels;  // by theme, too
};
