#include "lobby/news/system_msg.h"

#include "app/config/game_config.h"
#include "app/main/check_version.h"
#include "app/main/game_app.h"
#include "entry/catalogue/lobby_game_def.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/bars/lobby_top_bar.h"
#include "lobby/merchant/merchant_call.h"
#include "lobby/news/notice_text.h"
#include "lobby/pages/operator_time.h"
#include "lobby/pages/web.h"

REGISTER_COMPONENT(Lobby2_SystemMsg)

void Lobby2_SystemMsg::onStart() {
  CheckVersion::begins.add({this, &Lobby2_SystemMsg::InLogin});
  LobbyEventManager::Instance().LobbyEventInit.add({this, &Lobby2_SystemMsg::CheckStart});
  Lobby_TopBar::started.add({this, &Lobby2_SystemMsg::StartCheckSysBroadCast});
}

void Lobby2_SystemMsg::InLogin() {
  stopAll();
  m_bFromLogin = true;
  m_vecSysMsg.clear();
  for (auto* due : {&m_vecSysBroadMsg_Lobby, &m_vecSysBroadMsg_LobbyFirst, &m_vecSysBroadMsg_Game}) due->clear();
}

void Lobby2_SystemMsg::CheckStart() {
  if (std::exchange(m_bFromLogin, false)) start(GetMsg(2, 100));
}

Routine Lobby2_SystemMsg::GetMsg(int32_t PlayWay, int32_t Row) {
  using Config = plexaslib::GameConfig_PX;
  const std::string service = Config::getFeatureSetting("APIConfig/SystemMsgUrl");
  if (service.empty()) co_return;
  const std::string logo = Config::GetAPImerchantName().empty() ? Config::GetAgentName() : Config::GetAPImerchantName();
  const FormFields form{{"SN", text::number(m_iSN)},
                        {"Logo", logo},
                        {"AnnouncementType", ""},  // all
                        {"PlayWay", text::number(PlayWay)},
                        {"Row", text::number(Row)}};
  const Http request = postForm(service + "/Announcement/GetAnnouncement", form,
                                {{"sign", merchantSign({form.begin(), form.end()})}, {"merchantName", logo}});
  co_await request;
  try {
    const Json reply = jsonOf(request);
    if (reply["SN"].text() != text::number(m_iSN)) co_return;
    if (reply["Code"].text() != "0")
      throw Error("Code : " + reply["Code"].text() + ", Message : " + reply["Message"].text());
    std::vector<MsgData> all(size_t(reply["Data"].count()));
    for (size_t i = 0; i < all.size(); ++i) reply["Data"].at(int(i)).fill(all[i]);
    m_vecSysMsg = std::move(all);
    ++m_iSN;
  } catch (const std::exception& e) {
    log::write(log::Warning, std::string("Can't get SystemMsg: ") + e.what());
  }
}

void Lobby2_SystemMsg::StartCheckSysBroadCast() {
  m_check.stop();
  m_check = start(CheckSysBroadMsg());
}

Routine Lobby2_SystemMsg::CheckSysBroadMsg() {
  constexpr int32_t m_iOneDayMin = 1440;
  for (int32_t minute = 0;; minute = (minute + 1) % m_iOneDayMin) {
    for (auto entry = m_vecSysMsg.begin(); entry != m_vecSysMsg.end();)
      entry = stays(*entry, minute) ? entry + 1 : m_vecSysMsg.erase(entry);
    const bool isDue = GameApp::isInGame() ? !m_vecSysBroadMsg_Game.empty()
                                           : m_bLobbyFirstMsgCount != -1 || !m_vecSysBroadMsg_Lobby.empty();
    const Callback<void()>& show = GameApp::isInGame() ? m_actSysBroadMsg_Game : m_actSysBroadMsg_Lobby;
    if (isDue && show) show();
    co_await seconds(60);
  }
}

// Puts the entry into its list if it is due. False: it is over.
bool Lobby2_SystemMsg::stays(MsgData& entry, int32_t minute) try {
  constexpr int32_t kInGamesToo = 2;
  if (readTime(entry.EndTime) < utcNow()) return false;
  if (readTime(entry.StartTime) >= utcNow() || (GameApp::isInGame() && entry.AnnouncementType != kInGamesToo))
    return true;
  const SysBroadCastMsg due{entry.AnnouncementContent, entry.ClientTime};
  if (entry.PlayFrequency == 0) {
    m_vecSysBroadMsg_LobbyFirst.push_back(due);
    if (!GameApp::isInGame() && m_bLobbyFirstMsgCount == -1)
      m_bLobbyFirstMsgCount = int32_t(m_vecSysBroadMsg_LobbyFirst.size()) - 1;
    return false;
  }
  if (minute % entry.PlayFrequency != 0) return true;
  auto& waiting = GameApp::isInGame() ? m_vecSysBroadMsg_Game : m_vecSysBroadMsg_Lobby;
  if (std::ranges::count(waiting, due.m_sMsg, &SysBroadCastMsg::m_sMsg)) return true;  // it still waits for its turn
  waiting.push_back(due);
  return entry.PlayTimes == -1 || --entry.PlayTimes > 0;
} catch (const Error& e) {
  log::write(log::Warning, std::string("An announcement is dropped: ") + e.what());
  return false;
}

std::string Lobby2_SystemMsg::SetPromotionBroadCast(const std::string& msg, int32_t gameID) {
  if (notice::isOfNoGame(gameID)) return msg;
  const std::string name = notice::gameName(gameID);
  const bool isHigh = LobbyGameDef::Instance().GetGameNameByGameIDFromAllGameList(gameID).find("PX_RM") != name.npos;
  return name.empty() ? "" : text::replaced(msg, notice::kGameName, (isHigh ? "HighRoller " : "") + name);
}
