#include "lobby/cashier/web/game_log_launcher.h"

#include "app/config/game_config.h"
#include "lobby/web/call_webview.h"

REGISTER_COMPONENT(H5GameLogLauncher)

static constexpr const char* CMD_GET_HistUrl = "GetHistUrl";

H5GameLogSystem::H5GameLogSystem(Ref<Vyrn::VyrnClient> client) : FeatureSystem(std::move(client), "GameHistory") {
  registerOnMsg(CMD_GET_HistUrl, {this, &H5GameLogSystem::ReceiveGetHistUrl});
}

void H5GameLogSystem::SendGetHistUrl() {
  sendDrtCmd(CMD_GET_HistUrl, Json::object().set("Logo", plexaslib::GameConfig_PX::GetH5GameLogLogoName()));
}

void H5GameLogSystem::ReceiveGetHistUrl(const Json& reply) {
  if (reply.kind() != Json::Object) return;
  const std::string code = reply["Code"].text();
  if (code == "0") return OnGetHistUrlCB(reply["Url"].text());
  debugLine("H5GameLog", "H5GameLog: (" + code + ")");
}

void H5GameLogLauncher::onNetworkReady() {
  const Ref<H5GameLogSystem> system = addModule<H5GameLogSystem>();
  if (std::exchange(m_player, system->vyrnId()) != system->vyrnId()) CallWebview::m_strH5GameLogUrl.clear();
  system->OnGetHistUrlCB.add([](const std::string& url) { CallWebview::m_strH5GameLogUrl = url; });
  system->SendGetHistUrl();
}
