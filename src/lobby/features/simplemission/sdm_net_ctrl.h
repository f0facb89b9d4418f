#pragma once

#include "lobby/features/feature_launcher.h"

namespace SimpleDailyMission {

ENUM_CLASS(RewardType, int32_t, Coin, Chest)
ENUM_CLASS(RewardStatus, int32_t, Avail, None, Take)  // can be taken, is not reached, was taken

struct RewardData {
  RewardType m_Type = RewardType::Coin;
  double m_dAmt = 0;
  std::string m_sAmtTitle;
};

struct MissionData {
  RewardStatus m_rewardStatus = RewardStatus::Avail;
  double m_dMissionTarget = 0;  // the gate: the sum of bets that reaches it
  RewardData m_reward;          // the first of its rewards
};

struct InitData {
  static InitData parse(const Json& reply);
  int32_t m_iPlayNowGameID = 0, m_iRefreshSec = 10;
  double m_dCurrentAmt = 0, m_dResetSec = 0;
  std::string m_sInfoText;
  std::vector<std::string> m_GameList;  // keys of texts: the first is for the info line, the others for its list
  std::vector<MissionData> m_MissionDataList;
};

struct RefreshData {
  double m_dCurrentAmt = 0;
  std::vector<RewardStatus> m_RewardStatusList;
};

struct HistoryData {
  std::string m_sCreateDateTime;
  RewardData m_reward;
};

// The platform's module "SimpleMission": a ladder of bets for each day. Info and refresh come as events, with the
// reply's code and, where that is 0, its record.
class SDMNetCtrl : public FeatureSystem {
 public:
  explicit SDMNetCtrl(Ref<Vyrn::VyrnClient> client) : FeatureSystem(client, "SimpleMission") {}

  void SendGetInfoCmd();
  Vyrn::Asked SendRefreshCmd();
  Vyrn::Asked SendTakeRewardCmd(size_t mission, Callback<void(const RewardData&)> granted);
  Vyrn::Asked SendGetHistoryCmd(Callback<void(const std::vector<HistoryData>&)>);
  Vyrn::Asked SendCheatAddSCore(double score) { return ask("ADD_ACTSCORE", Json::object().set("ActScore", score)); }
  Vyrn::Asked SendCheatSetSCore(double score) { return ask("SET_ACTSCORE", Json::object().set("ActScore", score)); }
  Vyrn::Asked SendCheatSetMission(const std::string& id);

  Event<int32_t, const InitData&> EventGetInfo;
  Event<int32_t, const RefreshData&> EventRefresh;
};

}  // namespace SimpleDailyMission
