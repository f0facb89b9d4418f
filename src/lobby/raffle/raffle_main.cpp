#include "lobby/raffle/raffle_main.h"

#include <algorithm>

#include "app/main/game_app.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "entry/download/lobby_ab_loader.h"
#include "entry/usage.h"
#include "lobby/bars/in_game_event_manager.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/icons/game_icon_controller.h"
#include "lobby/news/calm.h"
#include "lobby/pages/operator_time.h"
#include "lobby/pages/page_parts.h"
#include "lobby/raffle/raffle_log.h"
#include "lobby/raffle/raffle_sounds.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(Raffle_Main)

using Raffle::kYellow, Raffle::LogType, Raffle::note;

static Raffle_Data& raffleData() { return Raffle_Data::Instance(); }

// --- the session

void Raffle_Main::onStart() {
  note("█ Raffle Start █", LogType::Event);
  ClientNetwork::Instance().m_cbDoLogin.add({this, &Raffle_Main::_OnDoLogin});
  LobbyEventManager& lobby = LobbyEventManager::Instance();
  lobby.LobbyEventInit.add({this, &Raffle_Main::_OnEventLobbyInit});
  lobby.LobbyEventClose.add({this, [this] {
    note("█ Raffle _OnCloseEventObj █", kYellow);
    _CloseEventObj();
  }});
  lobby.EnterGameCallBack.add({this, [this] { placeIcon(true); }});
  lobby.ReturnLobbyCallBack.add({this, [this] { placeIcon(false); }});
  lobby.OnAnySceneLoadCallBack.add({this, [this] {
    if (Notify) Notify->Hide();
  }});
  const LobbyABLoader::ListObjCallBack keep{this, [this](const std::vector<Ref<Object>>& all) { m_templates = all; }};
  LobbyABLoader::s_InitCompleteEvent.add({this, [keep] { LobbyABLoader::Instance()->LoadRaffle(keep); }});
}

Callback<void()> Raffle_Main::sets(bool Flags::* flag) {
  return {this, [this, flag] { m_flags.*flag = true; }};
}

void Raffle_Main::_OnEventLobbyInit() { note("█ Raffle _OnEventLobbyInit █", kYellow); }

void Raffle_Main::_OnDoLogin() {
  if (Join) _OnUserClientDisconnected();  // its line was the last login's
  note("█ Raffle _OnDoLogin █", LogType::Event);
  ClientNetwork::Instance().m_handleLoginFinishedCB.add({this, &Raffle_Main::_OnBaseConnectFinish});
  note("███ ClientNetwork.Instance.m_handleLoginFinishedCB += _OnBaseConnectFinish", LogType::Warning);
}

void Raffle_Main::_OnBaseConnectFinish(bool bLoginSuccess) {
  note(std::string("█ Raffle _OnBaseConnectFinish █ bLoginSuccess = ") + Raffle::truthText(bLoginSuccess), kYellow);
  if (bLoginSuccess) _NetInit();
}

void Raffle_Main::_OnUserClientDisconnected() {
  note("█ RaffleUserClientDisconnected █", LogType::Warning);
  _CloseEventObj();
}

void Raffle_Main::_NetInit() {
  note(std::string("█ Raffle _NetInit █ Join is null? ") + Raffle::truthText(!Join), LogType::Event);
  const auto& user = ClientNetwork::Instance().m_userClient;
  if (Join || !user) return;
  DrawInfo.emplace(user->userName());
  Join = Raffle_Join::Instance();
  Join->m_cbEventInfoAck.add(sets(&Flags::m_bRecvEventInfoAck));
  Join->m_cbRaffleInfoAck.add(sets(&Flags::m_bRecvRaffleInfoAck));
  Join->m_cbRaffleSettingAck.add({this, [this] { ++m_flags.m_iRecvRaffleSettingAck; }});
  Join->m_cbPreListOfWinnerAck.add(sets(&Flags::m_bRecvPreListOfWinnerAck));
  Join->m_cbPre2ListOfWinnerAck.add(sets(&Flags::m_bRecvPre2ListOfWinnerAck));
  Join->m_cbGetAwardAck.add(sets(&Flags::m_bRecvGetAwardAck));
  Join->m_cbUpdateQuations.add({this, [this] {
    m_flags.m_bRecvUpdateQualify = true;
    if (MainPanelMgr) MainPanelMgr->m_QualifiedInfoCtrl->SetQualifiedInfo();
  }});
  Join->m_cbUpdateBar.add({this, [this] {
    m_flags.m_bRecvBar = true;
    if (IconMgr) IconMgr->UpdateBarFill(raffleData().UpdateBar.m_iBar, false);
  }});
}

void Raffle_Main::_CloseEventObj() {
  if (MainPanelMgr) MainPanelMgr->Toggle(false);
  for (const Ref<Component>& screen : std::initializer_list<Ref<Component>>{IconMgr, MainPanelMgr, RewardMgr, Notify})
    if (screen) screen->object().destroyNow();
  Raffle_Join::DestroyInstance();
  Raffle_Data::DestroyInstance();
  if (DrawInfo) note("--- RaffleDrawInfo OnLogOut ---", Raffle::kGreen);
  DrawInfo.reset();
  m_turn.reset();
  m_flags = {};
  m_State = WaitUserClientCreate;
}

// --- the screens

void Raffle_Main::_UIInit() {
  if (!IconMgr) {
    const auto window = [this](size_t i) -> Object& {
      Object& made = addRow(*m_templates[i], object());
      LobbyEventManager::Instance().InitNewEventWindow(made);
      return made;
    };
    IconMgr = addRow(*m_templates[0], object()).get<Raffle_IconMgr>();
    MainPanelMgr = window(1).get<Raffle_MainPanelMgr>();
    RewardMgr = window(2).get<Raffle_RewardMgr>();
    Notify = window(3).get<Raffle_Notify>();
    MainPanelMgr->Init();
    MainPanelMgr->m_cbOnTakeBtnClick = sets(&Flags::m_bTakeClick);
    RewardMgr->object().setActive(false);
    IconMgr->m_btnIcon->click.add({this, &Raffle_Main::_OnIconClick});
    placeIcon(GameApp::isInGame());
  }
  showIcon(true);
  Notify->Hide();
  IconMgr->SwitchMode(Raffle_IconMgr::Disabled);
  IconMgr->UpdateBarFill(0, true);
  m_iconMode = IconClickMode::Disabled;
}

void Raffle_Main::placeIcon(bool inGame) {
  if (!IconMgr) return;
  const EventIcon icon{IconMgr->object(), SortPriority};
  if (inGame) return InGameEventManager::Instance().AddIconToInGameList(icon);
  LobbyEventManager::Instance().InitNewEventIcon(icon);
  _OnEventLobbyInit();
}

void Raffle_Main::showIcon(bool is) {
  IconMgr->object().setActive(is);
  if (InGameEventManager::Exists()) InGameEventManager::Instance().CheckNeedToShow();
}

void Raffle_Main::_OnIconClick() {
  constexpr int32_t kTouched = 4001004;  // of the usage log
  Raffle::sounds().Play(Raffle::sounds().SE_BtnClick);
  if (m_iconMode == IconClickMode::Game_Enabled) {
    lobbyUsage(kTouched, "", ClientNetwork::Instance().m_iJoinedGameID);
    IconMgr->ShowNofity(*Notify);
  } else if (m_iconMode == IconClickMode::Lobby_Enabled) {
    lobbyUsage(kTouched, "", 0);
    MainPanelMgr->Toggle(true);
  } else if ((m_State == GetRaffleInfo || m_State == GetRaffleSetting) && m_tries == kRaffleTries && isOverdue()) {
    TopViewModel::Tell(LocalizationSystem::GetLocalizedValue("id_raffle_silent"));
    m_tries = 0;
  }
}

void Raffle_Main::showCountdowns() {
  const Raffle_Data& data = raffleData();
  const int64_t now = data.serverNow();
  if (std::exchange(m_shownSecond, now) == now) return;
  const auto until = [now](int64_t goal) { return clockText(double((goal - now) % 86400)); };
  const std::string toDraw = until(data.GetDrawTime().m_DrawTime);
  IconMgr->m_txtCDTime->text = toDraw;
  MainPanelMgr->SyncCDTime(data.IsDrawTime() ? until(data.GetPreClaimTime().EndTime) : toDraw, !data.IsDrawTime());
}

// --- the states

void Raffle_Main::onUpdate() {
  if (!Join) return;
  if (const auto& user = ClientNetwork::Instance().m_userClient; user && user->IsDisconnected())
    return _OnUserClientDisconnected();
  if (IconMgr) showCountdowns();
  const State state = next();
  if (state == m_State) return;
  note("###" + std::string(enumName(state)) + "###", LogType::Trace);
  m_State = state;
  m_turn.reset();
  m_tries = 0;
  begin();
}

bool Raffle_Main::isOverdue() const {
  constexpr double kPatience = 10;
  return Clock::now() >= m_began + kPatience;
}

// For a state that waits for answers: it asks again a few times.
bool Raffle_Main::hasGivenUp() {
  if (!isOverdue()) return false;
  if (m_tries == kRaffleTries) return true;
  begin();
  return false;
}

void Raffle_Main::begin() {
  m_began = Clock::now();
  ++m_tries;
  switch (m_State) {
    case WaitUserClientCreate:
      return;
    case Closed:
      if (!IconMgr) return;
      showIcon(false);
      return MainPanelMgr->Toggle(false);
    case CheckEventInfo:
      m_flags.m_bRecvEventInfoAck = m_flags.m_bRecvRaffleInfoAck = false;
      return Join->Send_EventInfoReq();
    case GetRaffleInfo:
      return Join->Send_RaffleInfoReq();
    case GetRaffleSetting:
      return askForSettings();
    case RaffleDraw:
      return _RaffleDraw();
    case WaitTake:
      m_flags.m_bTakeClick = false;
      MainPanelMgr->m_BtnMgr->SwitchState(Raffle_BtnMgr::TAKE);
      return MainPanelMgr->m_LightCtrl->ShowWinEffect();
    case GetAwardAndWaitDraw:
      MainPanelMgr->m_LightCtrl->ShowWinEffect();
      [[fallthrough]];
    case GetAward:
      if (m_tries > 1) {  // the award may have been paid: the list of winners tells
        m_flags.m_bRecvPreListOfWinnerAck = false;
        Join->Send_ListOfWinnerReq(m_iDrawIssue);
      } else if (!m_flags.m_bRecvGetAwardAck) {
        Join->Send_GetAwardReq(m_iDrawIssue);
      }
      return MainPanelMgr->m_BtnMgr->SwitchState(Raffle_BtnMgr::TAKE_DISABLED);
    case ShowAward:
      m_flags.m_bShowAwardOK = raffleData().GetAwardTotalWin() < 1;
      MainPanelMgr->m_WinHistoryCtrl->LoadData(true);
      if (!m_flags.m_bShowAwardOK) RewardMgr->ShowAward(raffleData().GetAwardTotalWin(), sets(&Flags::m_bShowAwardOK));
      return;
    case WaitUserAction:
      return beginIdling();
    case InGameAccumulate:
      MainPanelMgr->Toggle(false);
      m_iconMode = IconClickMode::Disabled;
      m_flags.m_bRecvUpdateQualify = false;
      return IconMgr->SwitchMode(Raffle_IconMgr::Accumulating);
    case InGameShowQualified:
      return IconMgr->ShowNofity(*Notify, sets(&Flags::m_bQualifyOK));
    case InGameWait:
      const bool accumulates = raffleData().CheckIsAccumulationTime();
      if (!accumulates) note("_InGameWait --- 不在累計時間內，icon壓暗", LogType::Event);
      MainPanelMgr->Toggle(false);
      m_iconMode = accumulates ? IconClickMode::Game_Enabled : IconClickMode::Disabled;
      return IconMgr->SwitchMode(accumulates ? Raffle_IconMgr::CountDown : Raffle_IconMgr::Disabled);
  }
}

Raffle_Main::State Raffle_Main::next() {
  const Raffle_Data& data = raffleData();
  switch (m_State) {
    case WaitUserClientCreate:
      if (m_templates.size() != 4 || !std::ranges::all_of(m_templates, [](auto& t) { return bool(t); })) return m_State;
      note("█ Raffle Init █", LogType::Event);
      return CheckEventInfo;
    case CheckEventInfo:
      if (!m_flags.m_bRecvEventInfoAck) {
        hasGivenUp();
        return m_State;
      }
      if (!data.IsRaffleEventOn()) DrawInfo->CleanSave();
      m_flags.m_bRecvRaffleInfoAck = false;
      return _CheckIssueUpdate();
    case Closed:
      return _CheckIssueUpdate();
    case GetRaffleInfo:
    case GetRaffleSetting:
      return settled();
    case RaffleDraw:
      if (GameApp::isInGame()) return InGameAccumulate;
      if (data.CheckHadGetAward()) return WaitUserAction;
      if (data.CheckIsWinner() && data.CheckAutoGetAward()) return GetAwardAndWaitDraw;
      return !m_flags.m_bRaffleDrawOK ? m_State : data.CheckIsWinner() ? WaitTake : WaitUserAction;
    case WaitTake:
      if (GameApp::isInGame()) return InGameAccumulate;
      return m_flags.m_bTakeClick || data.CheckAutoGetAward() ? GetAward : m_State;
    case GetAwardAndWaitDraw:
    case GetAward:
      if (!m_flags.m_bRaffleDrawOK) return m_State;
      if (m_flags.m_bRecvGetAwardAck || data.CheckHadGetAward()) return ShowAward;
      if (m_tries > 1 && std::exchange(m_flags.m_bRecvPreListOfWinnerAck, false)) Join->Send_GetAwardReq(m_iDrawIssue);
      if (!hasGivenUp()) return m_State;
      TopViewModel::Tell(LocalizationSystem::GetLocalizedValue("id_raffle_unpaid"));
      return WaitUserAction;
    case ShowAward:
      if (!m_flags.m_bShowAwardOK) return m_State;
      MainPanelMgr->Toggle(true);
      return WaitUserAction;
    case WaitUserAction:
      if (const State state = _CheckIssueUpdate(); state != m_State) return state;
      if (data.IsDrawTime() && m_asked < data.GetPreClaimTime().StartTime) return GetRaffleSetting;  // has winners now
      return !GameApp::isInGame() ? m_State : data.CheckHadQualified() ? InGameWait : InGameAccumulate;
    case InGameAccumulate:
      if (!GameApp::isInGame()) return CheckEventInfo;
      if (const State state = _CheckIssueUpdate(); state != m_State) return state;
      if (!data.CheckIsAccumulationTime()) return InGameWait;
      if (!data.CheckHadQualified()) return m_State;
      if (!m_flags.m_bRecvUpdateQualify) return InGameWait;
      return news::isCalm() ? InGameShowQualified : m_State;
    case InGameShowQualified:
      return m_flags.m_bQualifyOK ? InGameWait : m_State;
    case InGameWait:
      return GameApp::isInGame() ? _CheckIssueUpdate() : CheckEventInfo;
  }
  return m_State;
}

Raffle_Main::State Raffle_Main::_CheckIssueUpdate() {
  const bool isTold = std::exchange(m_flags.m_bRecvEventInfoAck, false);
  if (!raffleData().IsRaffleEventOn()) return Closed;
  if (isTold) return GetRaffleInfo;
  return std::exchange(m_flags.m_bRecvRaffleInfoAck, false) ? GetRaffleSetting : m_State;
}

Raffle_Main::State Raffle_Main::settled() {
  if (const State state = _CheckIssueUpdate(); state != m_State) return state;
  if (m_State == GetRaffleSetting && m_iDrawIssue != raffleData().GetRaffleIssue(raffle::PREVIOUS))
    return GetRaffleInfo;
  if (m_State == GetRaffleInfo || m_flags.m_iRecvRaffleSettingAck < 3 || !m_flags.m_bRecvPreListOfWinnerAck ||
      !m_flags.m_bRecvPre2ListOfWinnerAck || !m_flags.m_bRecvBar) {
    hasGivenUp();  // then the icon stays dark until it is touched, or the service tells of the next issue
    return m_State;
  }
  if (!GameApp::isInGame() && !mayDraw()) return m_State;
  if (!std::exchange(m_flags.m_bEventActive, true)) note("█ Raffle _OnEventActive █", kYellow);
  MainPanelMgr->showPrizes();
  IconMgr->UpdateBarFill(raffleData().UpdateBar.m_iBar, true);
  return GameApp::isInGame() ? InGameAccumulate : raffleData().IsDrawTime() ? RaffleDraw : WaitUserAction;
}

bool Raffle_Main::takesPart() { return raffleData().CheckHadQualified(raffle::PREVIOUS); }

// A draw waits for its turn among the lobby's windows, unless that could cost the player the award.
bool Raffle_Main::mayDraw() {
  const Raffle_Data& data = raffleData();
  const bool opensThePanel = data.IsDrawTime() && !data.CheckHadGetAward() && !MainPanelMgr->isOpen() &&
                             (data.CheckIsWinner() || (takesPart() && !DrawInfo->CheckHadDraw(m_iDrawIssue)));
  if (!opensThePanel || (data.CheckIsWinner() && data.CheckAutoGetAward()))
    return GameIconController::Exists() && GameIconController::CheckAllPageClose();
  if (!m_turn) m_turn.emplace(WindowTurn::RaffleDraw);
  return m_turn->hasCome();
}

void Raffle_Main::askForSettings() {
  const int32_t before = raffleData().GetRaffleIssue(raffle::PREVIOUS2),
                now = raffleData().GetRaffleIssue(raffle::CURRENT);
  m_iDrawIssue = raffleData().GetRaffleIssue(raffle::PREVIOUS);
  m_flags.m_bRecvBar = m_flags.m_bRecvPreListOfWinnerAck = m_flags.m_bRecvPre2ListOfWinnerAck = false;
  m_flags.m_iRecvRaffleSettingAck = 0;
  m_asked = raffleData().serverNow();
  for (const int32_t issue : {before, m_iDrawIssue, now}) Join->Send_RaffleSettingReq(issue);
  for (const int32_t issue : {before, m_iDrawIssue}) Join->Send_ListOfWinnerReq(issue);
  for (const int32_t issue : {m_iDrawIssue, now}) Join->Send_GetQualifications(issue);
  Join->Send_GetBarReq();
  _UIInit();
}

void Raffle_Main::_RaffleDraw() {
  const auto decides = [this](const char* why) {
    note("==== _RaffleDraw ==== " + std::to_string(m_iDrawIssue) + why, LogType::Log);
  };
  m_flags.m_bRaffleDrawOK = m_flags.m_bRecvGetAwardAck = false;
  if (raffleData().CheckHadGetAward()) {
    decides(" 已經領過獎");
    return DrawInfo->SaveDrawIssue(m_iDrawIssue);
  }
  const bool wasShown = DrawInfo->CheckHadDraw(m_iDrawIssue);
  if ((wasShown || !takesPart()) && !raffleData().CheckIsWinner()) {
    m_flags.m_bRaffleDrawOK = true;
    if (!wasShown) MainPanelMgr->showResult();
    return decides(" 已經開過獎&沒中獎");
  }
  decides(wasShown ? "有中獎、沒領過獎、已經開過獎" : " 開獎");
  const Callback<void()> ended{this, [this, wasShown] {
    if (!wasShown) DrawInfo->SaveDrawIssue(m_iDrawIssue);
    m_flags.m_bRaffleDrawOK = true;
  }};
  MainPanelMgr->OpenMainPanelAndDraw(ended, wasShown);
  MainPanelMgr->m_LightCtrl->ShowDrawEffect();
}

void Raffle_Main::beginIdling() {
  m_iconMode = IconClickMode::Lobby_Enabled;
  MainPanelMgr->m_LightCtrl->StopEffect();
  MainPanelMgr->enter(Raffle_MainPanelMgr::Main_AfterDraw);
  if (raffleData().CheckHadQualified()) return IconMgr->SwitchMode(Raffle_IconMgr::CountDown);
  if (raffleData().CheckIsAccumulationTime()) return IconMgr->SwitchMode(Raffle_IconMgr::Accumulating);
  note("_CheckIconMode --- 不在累計時間內，icon壓暗", LogType::Event);
  IconMgr->SwitchMode(Raffle_IconMgr::Disabled);
}
