#pragma once

#include <memory>

#include "platform_slots/client/slot_game_config.h"
#include "vyrn/http/http_system.h"
#include "vyrn/http/vyrn_client.h"

namespace VyrnSlotGame {

// One visit's line to the platform, or to an offline server: the login, and the four commands with their data. The
// lobby's hooks may replace a command's data, or add to it.
class SlotGameClient : public Thing {
 public:
  void InitNework(const SlotGameConfig&);  // ends with OnInitNetwork, at once where nobody has to log in
  bool IsNetworkReady() const { return m_isNetworkReady; }

  void SendStartGame(int32_t betId);
  void SendSpin(int32_t betId, int32_t linesOrWays, DevMode);
  void SendNextFever(int32_t specialGameId, const Json& data, DevMode);
  void SendGetJPInfo();

  Event<bool, Vyrn::ResultStatus> OnInitNetwork;
  Event<const Json&> OnStartGameEvent, OnSpinEvent, OnNextFeverEvent, OnGetJpInfoEvent;

 private:
  void onLogin(const Vyrn::VyrnReply&);
  void report(Vyrn::ResultStatus);
  Json request() const { return Json::object().set("game_id", m_gameId); }

  SlotGameConfig::NetworkSystemSetting m_setting;
  std::string m_gameId;
  Vyrn::VyrnClient m_client;
  std::unique_ptr<Vyrn::VyrnBaseHttpSystem> SlotGameSystem, JackpotSystem;
  bool m_isNetworkReady = false;
};

}  // namespace VyrnSlotGame
