#pragma once

#include "lobby/bars/vip_mark.h"
#include "lobby/features/rewards.h"

struct PlayerVipInfo {
  VIPType VipType = VIPType::Normal;
  int32_t VipLevel = 0;
  int64_t VipPoint = 0, BetBonus = 0;     // BetBonus: gathered by betting, and not yet a reward
  int64_t BonusTime = 0, EndUTCDate = 0;  // when it becomes one; when the level runs out
  int32_t NewbieStep = 0;                 // 0: the guide is still to be seen
};

struct VipDetail {
  int64_t VipPoint = 0;
  int32_t ResetDay = 0;  // -1: for life
  std::vector<double> BetToBonusRatio;
  std::string WheelName;
};

struct VIPHistoryData {
  struct Standing {
    VIPType type;
    int32_t level;
    int64_t exp, nextExp;
  };
  Standing before, after;
  int64_t CreatTime;
};

struct VIPLevelUp {
  int32_t CurrentLevel;
  VIPType CurrentVIPType;
  int32_t FromLevel;
  VIPType FromVIPType;
};

struct VIP_Data {
  bool hasTables() const { return !VipDetailList.empty() && !VipRoyalDetailList.empty(); }
  int32_t maxLevel() const { return int32_t(VipDetailList.size()) - 1; }
  const VipDetail& detail(VIPType, int32_t level) const;  // of the nearest level that there is
  const VipDetail& ownDetail() const { return detail(PlayerInfo.VipType, PlayerInfo.VipLevel); }

  PlayerVipInfo PlayerInfo;
  std::vector<VipDetail> VipDetailList, VipRoyalDetailList;  // by level
  std::optional<VIPLevelUp> VipLevelUp;                      // until the page has shown it
  bool NeedUpdateLevelHistory = true;
  std::vector<VIPHistoryData> VipHistoryDataList;
};

// The platform's module "VipSystem". It keeps what it hears in `data`, and the top bar's badge and dot in step with
// that. No command is resent, and only a negative code is a refusal.
class VIPSystem : public RewardSystem {
 public:
  explicit VIPSystem(Ref<Vyrn::VyrnClient>);
  using RewardSystem::isGood;
  bool isGood(int32_t code) const override { return code >= 0; }

  Vyrn::Asked SendGetInfo();
  Vyrn::Asked SendGetLevelInfo(VIPType);
  void SendCheckChangeLevel();
  Vyrn::Asked SendGetHistory();
  void SendChangeNewbie();
  void SetupCheatKey();

  VIP_Data data;
  Event<> OnChangeLevelCB;

  static void DDBug(const std::string& line) { debugLine("<color=#2718E5FF>[VIPReward] " + line + "</color>"); }

 protected:
  Vyrn::Asked request(const std::string& cmdName, Json data, Read good) override;

 private:
  void ReceiveGetInfo(const Json&);
  void ReceiveGetLevelInfo(const Json&);
  void ReceiveGhangeLevel(const Json&);
  void ReceiveGetHistory(const Json&);
  std::vector<VipDetail>& ParseLevelDataList(VIPType, const Json& table);
  void showOnBar();
  bool m_knowsPlayer = false;
};
