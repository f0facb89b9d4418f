#pragma once

#include <map>

#include "engine/ui/recycling_list.h"
#include "lobby/features/feature_launcher.h"
#include "lobby/features/feature_parts.h"

struct RewardRecord {
  ENUM(State, int32_t, None, Init, Take, Expired)  // Init: it waits to be taken
  std::string Rid;
  int64_t Coin = 0, Time = 0;
  State Status = None;
  Json Extra;
};

// A platform module that keeps rewards for the player, hands their records out in pages and pays them one by one.
class RewardSystem : public FeatureSystem {
 public:
  using Read = Callback<void(const Json&)>;
  struct Terms {
    std::string getCommand, takeCommand, kind, timeKey;
    RewardRecord::State counted;  // the status that the question for their number names
  };
  RewardSystem(Ref<Vyrn::VyrnClient> client, std::string cmdId, Terms terms)
      : FeatureSystem(std::move(client), std::move(cmdId)), m_terms(std::move(terms)) {}

  Vyrn::Asked CheckHaveReward();
  bool isCounted() const { return m_UnTakeCount == TotalUnTakeReward; }
  void forceReset() { m_UnTakeCount = -1; }
  Routine loadRewards(Callback<void(const Vyrn::Asked&)> failed);  // all that wait, then the latest fifty
  Vyrn::Asked SendTakeReward(const std::string& rid);
  virtual bool isGood(int32_t code) const { return code == 0; }
  bool isGood(const Vyrn::Asked& asked) const { return asked.answered() && isGood(asked.code()); }

  std::map<std::string, RewardRecord> m_RewardDic;  // every record that has come
  int32_t TotalUnTakeReward = 0;
  Event<> counted;  // that number is new

 protected:
  virtual Vyrn::Asked request(const std::string& cmdName, Json data, Read good) = 0;

 private:
  Vyrn::Asked SendGetReward(std::string_view mode, RewardRecord::State, const std::string& startRid, int32_t length);
  void ParseAndSaveData(const Json& reply);
  Terms m_terms;
  int32_t m_UnTakeCount = -1;  // as the last whole load found it, less what was taken since
};

// The list of such rewards, those that wait first. Its rows have a button "Collect" with an effect "Coin" below it.
class RewardList : public Component {
 public:
  void Init(Ref<RewardSystem>);
  void GetRewardList();
  void OnCollectAllClick();

  Ref<RecyclingList> m_list;
  Ref<Button> m_CollectAllBtn;
  Ref<Object> m_LoadingObj, m_NoDataTextObj;
  Ref<Sound> m_claim;
  int32_t m_takeUsage = 0, m_takeAllUsage = 0;
  FIELDS(m_list, m_CollectAllBtn, m_LoadingObj, m_NoDataTextObj, m_claim, m_takeUsage, m_takeAllUsage)
  METHODS(OnCollectAllClick)

 protected:
  virtual void fill(Object& row, const RewardRecord&) = 0;
  virtual void onFailure(const Vyrn::Asked&) {}
  virtual void UpdateCollectAllButton(bool hasReward) { m_CollectAllBtn->interactable = hasReward; }

 private:
  Routine load();
  void SetupReward();
  void showRow(Object& row, int index);
  Routine take(std::vector<std::string> rids, Ref<Object> button);
  void showStatus();
  std::vector<std::string> waiting() const;

  Ref<RewardSystem> m_system;
  std::vector<std::string> m_shown;
  Run m_loading, m_taking;
};
