#pragma once

#include <array>

#include "lobby/features/dailywheel/daily_wheel_data.h"
#include "lobby/features/feature_launcher.h"

// The platform's module "LuckyWheel". Of its four wheels it lists those that the player has; the first one listed is
// the entering wheel, which the screen shows and all questions are about.
class DailyWheelSystem : public FeatureSystem {
 public:
  ENUM(ServerWheelType, int32_t, None, BASIC, FANCY, LUXURY, ROYAL)
  explicit DailyWheelSystem(Ref<Vyrn::VyrnClient>);

  ServerWheelType GetEnterWheelType() const { return enterWheelType; }
  DailyWheelData& wheel(ServerWheelType type) { return m_wheels[size_t(type)]; }
  DailyWheelData& entering() { return wheel(enterWheelType); }
  bool GetSpinCountEnable() { return entering().spinMaxCount == -1 || entering().spinCount < entering().spinMaxCount; }

  void SendGetInfo();
  void SendGetWheel() { AskForWheels(true); }
  Vyrn::Asked AskForWheels(bool isNeedRetry);  // never done while there is none
  void SendUpdateJackpot();
  void SendRefresh();
  Vyrn::Asked SendGetReward();  // takes all that earlier spins have left
  Vyrn::Asked SendSpinWheel(ServerWheelType);
  Vyrn::Asked SendTakeReward(const std::string& rid);
  Vyrn::Asked SendGetJPHistory();
  void SetUpCheatKey();  // for the entering wheel of now

  std::vector<ServerWheelType> enableWheelList;
  Event<bool> OnGetInfoEvent;  // the number of wheels or the entering one has changed
  Event<> OnGetWheelEvent, OnGetJpDataEvent, OnGetBetAmountDataEvent;

  static void DDBug(std::string_view line) { debugLine("DailyWheelSystem", line); }

 private:
  void ReceiveGetInfo(const Json&);
  void ReceiveGetWheel(const Json&);
  void receiveUpdateJackpot(const Json&);
  void ReceiveRefresh(const Json&);
  void ReceiveGetReward(const Json&);
  DailyWheelData* wheelNamed(std::string_view);
  void cheat(const std::string& cmdName, Json data, void (DailyWheelSystem::*then)() = nullptr);

  std::array<DailyWheelData, 5> m_wheels;  // by type
  ServerWheelType enterWheelType = None;
};
