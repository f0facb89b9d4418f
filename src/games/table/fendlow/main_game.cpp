#include "games/table/fendlow/main_game.h"

#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"

REGISTER_COMPONENT(Fendlow::MainGame)

namespace Fendlow {

void MainGame::onCreate() {
  m_watchdog = object().add<betting::TimeOutChk>();
  client->cbJoinLobbyComplete.add({this, &MainGame::OnJoinLobbyComplete});
  client->cbJoinRoomAck.add({this, &MainGame::OnJoinRoomAck});
  client->cbLacksMoney.add({this, &MainGame::onLacksMoney});
  client->cbGameUpdateAck.add({this, &MainGame::OnGameUpdateAck});
  client->cbChatInfoAck.add({this, [this] { m_GameCtrl->ShowEmoji(client->data.m_ChatInfo); }});
  m_TopbarCtrl->SetInfoBtnClickedCB({this, &MainGame::OnInfoBtnClick});
  m_TopbarCtrl->SetHomeBtnClickedCB({this, [this] { client->link().leaveForLobby(); }});
  m_ChooseRoomCtrl->started.add({this, &MainGame::beginSearch});
  m_ChooseRoomCtrl->searches.add({this, [this] {
    client->SendJoinRoomReq(Protocol::SEARCH, m_ChooseRoomCtrl->bet(), m_ChooseRoomCtrl->round());
  }});
  cheatKeys->chosen.add({this, [this](int32_t key) { client->Send_CheatReq(uint32_t(key)); }});
  for (const auto& object : {m_SearchObj, m_SearchEndAnimObj, m_VSAnimObj, m_InfoObj}) object->setActive(false);
}

// --- the server's word

void MainGame::OnJoinLobbyComplete() {
  const GameData& data = client->data;
  if (data.m_byteIsRecover == 1) {
    const RoomStatus& room = data.m_RecoverData.m_RoomStatus;
    ChangeState(Game);
    if (room.m_byteStatus != WaitPunch) m_GameCtrl->ShowRoundNoStaticObj(room.m_iCurRound);
  } else {
    ChangeState(RoomChoose);
  }
  client->link().ready();
  m_PlayerName->text = data.m_PlayerInfo.m_sUserName;
  m_GameCtrl->infoSetting->UpdateContent(data.m_PlayerInfo);
  m_GameCtrl->m_PunchSettingCtrl->UpdateContent(data.m_PlayerInfo.m_byteDefaultPunchList);
}

void MainGame::OnJoinRoomAck() {  // the answer to "once more?" is acknowledged alike
  if (m_State == RoomChoose) ChangeState(Search);
}

void MainGame::onLacksMoney() {
  TopViewModel::Tell(bet_error::textOf(Protocol::ERR_NUM_PLAYER_MONEY_NOT_ENOUGH_BET));
  if (m_State == Game)  // he wanted another match
    client->SendJoinRoomReq(Protocol::CONTINUE, Protocol::CONTINUE_ANSWER, 0);
  else if (m_State == RoomChoose)
    enterRoomChoose();
  else
    ChangeState(RoomChoose);
}

void MainGame::OnGameUpdateAck() {
  if (m_State == Game) m_GameCtrl->UpdateStatus(*client->data.m_RoomStatus);
  if (m_State == Search) ChangeState(ShowVS);
  m_SerialNoTxt->text =
      text::format(LocalizationSystem::GetLocalizedValue("id_round_number"), {client->data.m_uiSerialNo});
  watch();
}

// A duel is told every second. One that the server has lost ends here, since there is no way home from it.
void MainGame::watch() {
  constexpr float kLongestSilence = 60;
  m_watchdog->Stop();
  if (m_State >= ShowVS) m_watchdog->StartCD(kLongestSilence, 0, enumName(m_State));
}

// --- the way of a visit

void MainGame::ChangeState(State state) {
  if (state == m_State) return;
  log::write(log::Debug, text::format("ChangeState From {0} to {1}", {enumName(m_State), enumName(state)}));
  m_State = state;
  // Whoever finds nobody may go home. The way is shut from the moment when the stakes are on the table.
  m_TopbarCtrl->SetHomeBtnDisable(state == ShowVS || state == Game);
  if (state == RoomChoose) enterRoomChoose();
  if (state == Search) m_GameCtrl->Init();
  if (state == ShowVS) start(ShowVSAnimHandle());
  if (state == Game) enterGame();
  watch();
}

void MainGame::showDuel(bool isShown) {
  m_ChooseRoomCtrl->Active(!isShown);
  m_SearchObj->setActive(false);
  for (const auto& part : duelScreen) part->setActive(isShown);
}

void MainGame::enterRoomChoose() {
  const ThemeSetting& theme = client->data.m_ThemeSetting;
  showDuel(false);
  m_TopbarCtrl->purse.end();
  letMagnifierSearch(true);
  cancelInvoke({this, &MainGame::PlayMainBGM});
  sounds->PlayBGM("ChooseRoomBGM", 0.1f);
  m_ChooseRoomCtrl->Set(theme.m_iBetLevelList, theme.m_iRoundTimesList);
}

void MainGame::enterGame() {
  const bool isBack = client->data.m_byteIsRecover == 1;
  isBack ? m_TopbarCtrl->purse.resume() : m_TopbarCtrl->purse.begin();
  playMusicSoon();
  showDuel(true);
  m_GameCtrl->Init();
  if (isBack)
    m_GameCtrl->UpdateStatus(client->data.m_RecoverData.m_RoomStatus);
  else if (client->data.m_RoomStatus)
    m_GameCtrl->UpdateStatus(*client->data.m_RoomStatus);
}

void MainGame::beginSearch() { ChangeVSRoundImg(m_ChooseRoomCtrl->round()); }

void MainGame::ChangeVSRoundImg(int battleID) {
  if (size_t(battleID - 1) >= m_VSRoundSpriteAry.size()) return;
  m_VsRoundImg->picture = m_VSRoundSpriteAry[size_t(battleID - 1)];
  m_VsRoundImg->nativeSize();
}

void MainGame::letMagnifierSearch(bool isSearching) {
  for (const auto& motion : m_MagnifierAnim->below<ComponentTween>()) motion->setEnabled(isSearching);
}

Routine MainGame::ShowVSAnimHandle() {
  letMagnifierSearch(false);
  m_SearchEndAnimObj->setActive(false);
  m_SearchEndAnimObj->setActive(true);
  sounds->PlayOnce("SearchEnd", 1);
  co_await seconds(1.5);

  showDuel(true);
  m_SearchEndAnimObj->setActive(false);
  const auto& heads = m_GameCtrl->self->m_HeadImgAry;
  const auto present = [&heads](const Entrance& who, const PlayerInfo& player) {
    if (player.m_byteHeadImgID < heads.size()) who.head->picture = heads[player.m_byteHeadImgID];
    who.name->text = player.m_sUserName;
  };
  present(own, client->data.m_PlayerInfo);
  if (client->data.m_RoomStatus) present(opponent, client->data.m_RoomStatus->m_OpponentInfo);
  m_VSAnimObj->setActive(false);
  m_VSAnimObj->setActive(true);
  sounds->PlayOnce("VS", 1);
  const auto slide = [this](float from, float to, float secs) {
    for (const auto& [frame, side] : {std::pair(own.frame, -1.f), std::pair(opponent.frame, 1.f)}) {
      frame->setPos({side * from, 0, 0});
      tween::move(frame, {side * to, 0, 0}, secs);
    }
  };
  for (const auto& frame : {own.frame, opponent.frame}) frame->setScale({1, 1, 1});
  slide(1000, 107, 0.5f);
  co_await seconds(0.5);
  slide(107, 255, 0.167f);
  co_await seconds(2.25);

  sounds->PlayOnce("Fly", 1);
  for (const auto& [frame, side] :
       {std::pair(own.frame, m_GameCtrl->self), std::pair(opponent.frame, m_GameCtrl->opponent)}) {
    tween::moveWorld(frame, side->m_HeadImg->object().worldPos(), 0.5f);
    tween::scale(frame, {0.4f, 0.4f, 1}, 0.5f);
  }
  co_await seconds(0.5);
  m_VSAnimObj->setActive(false);
  ChangeState(Game);
}

// --- the rules

void MainGame::showInfo(bool isShown) {
  sounds->PlayOnce("BtnClick", 1);
  m_TopbarCtrl->object().setActive(!isShown);
  m_InfoObj->setActive(isShown);
}

}  // namespace Fendlow
