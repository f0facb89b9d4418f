#include "games/table/fendlow/game_ctrl.h"

#include "app/top/top_view_model.h"
#include "games/table/fendlow/main_game.h"

REGISTER_COMPONENT(Fendlow::GameCtrl)

namespace Fendlow {

void GameCtrl::onCreate() {
  for (const auto& object : {m_AwardAnimObj, m_LoseAnimObj, m_BlockObj, roundNumberBanner, m_EmojiListObj})
    object->setActive(false);
  for (const auto& side : {self, opponent}) side->m_EmojiImg->object().parent()->setActive(false);
  Init();
}

void GameCtrl::Init() {
  m_LastState = WaitPunch;
  m_bFirstWaitPunch = true;
  for (const auto& frame : m_PunchChooseFrame) frame->setActive(false);
  m_AskContinueObj->object().setActive(false);
  m_AskContinueObj->lock(false);
  self->Init();
  opponent->Init();
  infoSetting->Active(false);
  roundShowBanner->setActive(false);
  m_ConfirmBtnPress->setActive(false);
  PunchClick(RandomPunch);
  opponent->updateHeadImg(0);
  opponent->m_Name->text.clear();
}

bool GameCtrl::holds() const {
  if (m_AskContinueObj->object().active()) return !m_AskContinueObj->isLocked();
  return m_RoundLeftTimeTxt->object().active() && m_LastState == WaitPunch && !m_ConfirmBtnPress->activeSelf();
}

// --- the player's fist

void GameCtrl::showPunchOnSlot(int punch) {
  if (size_t(punch) < m_PunchImgAry.size()) m_RandomPunchImg->picture = m_PunchImgAry[size_t(punch)];
  m_RandomPunchImg->object().setActive(true);
  m_RandomAnimObj->setActive(false);
}

void GameCtrl::PunchClick(int punchID) {
  if (punchID == m_iChoosePunchID || m_ConfirmBtnPress->activeSelf()) return;
  self->showIdle(punchID);
  for (int punch = 0; const auto& frame : m_PunchChooseFrame) frame->setActive(punch++ == punchID);
  m_iChoosePunchID = m_iPlayerLastPunch = punchID;
  showPunchOnSlot(RandomPunch);
  m_RandomPunchImg->object().setActive(punchID != RandomPunch);
  m_RandomAnimObj->setActive(punchID == RandomPunch);
}

void GameCtrl::PlayPunchClickSound() {
  if (!m_ConfirmBtnPress->activeSelf()) sounds->PlayOnce("ChoosePunch", 1);
}

void GameCtrl::ComfirmPunch() {
  if (m_ConfirmBtnPress->activeSelf()) return;
  sounds->PlayOnce("ChooseRoomStart", 1);
  m_ConfirmBtnPress->setActive(true);
  if (m_iChoosePunchID == RandomPunch) {
    m_iChoosePunchID = Random::global().range(int(Rock), Scissors + 1);
    showPunchOnSlot(m_iChoosePunchID);
    self->showIdle(m_iChoosePunchID);
  }
  client->SendRoundConfirmReq(uint8_t(m_iChoosePunchID));
}

// --- the server's word

void GameCtrl::UpdatePlayerStatistics(const RoomStatus& room) {
  self->updateStatistics(room.m_PlayerInfo);
  opponent->m_Name->text = room.m_OpponentInfo.m_sUserName;
  opponent->updateStatistics(room.m_OpponentInfo);
  opponent->updateHeadImg(room.m_OpponentInfo.m_byteHeadImgID);
}

void GameCtrl::SetWinTimes(const RoomStatus& room) {
  self->SetWinTimes(room.m_byteWinTimes, room.m_PlayerInfo.m_iWinRound);
  opponent->SetWinTimes(room.m_byteWinTimes, room.m_OpponentInfo.m_iWinRound);
}

// What is entered is entered once: from the states before it, of which any may be left out.
void GameCtrl::UpdateStatus(const RoomStatus& room) {
  const int before = std::exchange(m_LastState, room.m_byteStatus);
  const bool isEntered = before < room.m_byteStatus;
  switch (room.m_byteStatus) {
    case WaitPunch:
      return waitPunch(room, before == Continue);
    case RoundEnd:
      m_RoundLeftTimeTxt->text = text::number(room.m_iRemainTime);
      UpdatePlayerStatistics(room);
      if (!isEntered) return;
      closeRound(room);
      checkOwnPunch(room);
      m_AskContinueObj->object().setActive(false);
      m_reveal = start(PunchAnimHandle(room));
      return;
    case GameEnd:
      SetWinTimes(room);
      UpdatePlayerStatistics(room);
      if (!isEntered) return;
      closeRound(room);
      m_AskContinueObj->object().setActive(false);
      if (before == WaitPunch || m_reveal.running()) {  // both came late, and the fists come before the win
        m_reveal.stop();
        self->land(room.m_PlayerInfo.m_byteResult);
        opponent->land(room.m_OpponentInfo.m_byteResult);
      }
      start(GameResultAnim(room));
      return;
    case Continue:
      SetWinTimes(room);
      UpdatePlayerStatistics(room);
      m_AskContinueObj->UpdateContinueContent(room, client->data.m_PlayerInfo.m_byteHeadImgID, self->m_HeadImgAry);
      if (!isEntered) return;
      main->m_TopbarCtrl->purse.end();
      sounds->PlayBGM("ContinueBGM", 0.5f);
      closeRound(room);
      m_bFirstWaitPunch = true;
      m_AskContinueObj->object().setActive(true);
      self->forgetLast();
      opponent->forgetLast();
      return;
    case GameOver:
      UpdatePlayerStatistics(room);
      SetWinTimes(room);
      if (!isEntered) return;
      client->data.m_byteIsRecover = 0;
      closeRound(room);
      m_bFirstWaitPunch = true;
      m_AskContinueObj->object().setActive(false);
      self->forgetLast();
      opponent->forgetLast();
      main->ChangeState(MainGame::RoomChoose);
  }
}

void GameCtrl::waitPunch(const RoomStatus& room, bool isNewMatch) {
  m_BlockObj->setActive(false);
  if (isNewMatch) {
    main->m_TopbarCtrl->purse.begin();
    sounds->StopMusic();
    main->playMusicSoon();
    Init();
  }
  m_AskContinueObj->object().setActive(false);
  if (room.m_iRemainTime >= 1 && room.m_iRemainTime <= 3) sounds->PlayOnce("LeftTimeCountDown", 1);
  m_RoundLeftTimeTxt->text = text::number(room.m_iRemainTime);
  m_RoundNumTxt->text = text::number(room.m_iCurRound);
  UpdatePlayerStatistics(room);
  SetWinTimes(room);
  if (room.m_iRemainTime <= 0 && !m_ConfirmBtnPress->activeSelf()) {
    sounds->PlayOnce("LeftTimeCountDownEnd", 1);
    PunchClick(m_PunchSettingCtrl->GetPunchId(room.m_iCurRound));
    ComfirmPunch();
  }
  if (!std::exchange(m_bFirstWaitPunch, false)) return;
  roundNumberBanner->setActive(false);
  self->showLast();
  opponent->showLast();
  start(startRound(room.m_iCurRound));
}

Routine GameCtrl::startRound(int32_t round) {
  sounds->PlayOnce("RoundShow", 1);
  m_RoundShowTxt->text = text::number(round);
  roundShowBanner->setActive(false);
  roundShowBanner->setActive(true);
  m_iChoosePunchID = -1;
  m_ConfirmBtnPress->setActive(false);
  PunchClick(m_iPlayerLastPunch);
  co_await seconds(1.25);
  sounds->PlayOnce("Fly", 1);
}

void GameCtrl::ShowRoundNoStaticObj(int32_t round) {
  m_RoundNumTxt->text = text::number(round);
  roundNumberBanner->setActive(true);
}

void GameCtrl::closeRound(const RoomStatus& room) {
  m_BlockObj->setActive(true);
  m_ConfirmBtnPress->setActive(true);
  if (m_iChoosePunchID == RandomPunch) showPunchOnSlot(room.m_PlayerInfo.m_byteResult);
}

void GameCtrl::checkOwnPunch(const RoomStatus& room) {
  const int recorded = room.m_PlayerInfo.m_byteResult;
  if (m_iChoosePunchID == RandomPunch || m_iChoosePunchID == recorded) return;
  if (m_PunchChooseFrame[RandomPunch]->activeSelf())
    showPunchOnSlot(recorded);
  else
    for (int punch = 0; const auto& frame : m_PunchChooseFrame) frame->setActive(punch++ == recorded);
  m_iChoosePunchID = RandomPunch;
  TopViewModel::Tell(infoSetting->GetMultLangTxt("PunchErrorProtect"));
}

// --- what has come of it

void GameCtrl::shown(Protocol::Settled what) {
  m_bFirstWaitPunch = true;
  client->SendSettleReq(what);
}

Routine GameCtrl::PunchAnimHandle(RoomStatus room) {
  co_await seconds(1);
  sounds->PlayOnce("Punch", 1);
  self->throwPunch(room.m_PlayerInfo.m_byteResult);
  opponent->throwPunch(room.m_OpponentInfo.m_byteResult);
  co_await seconds(3);
  const bool isOwn = room.m_PlayerInfo.m_byteWinRound == 1;
  if (isOwn || room.m_OpponentInfo.m_byteWinRound == 1) {
    const Ref<Fighter> winner = isOwn ? self : opponent;
    sounds->PlayOnce("WinTagShow", 1);
    co_await winner->showTag();
    if (isOwn) shake->StartShake();
    tween::scale(winner->m_WinTag, {1.5f, 1.5f, 1}, 0.2f).ease(Ease::Linear);
    co_await seconds(isOwn ? 0.2 : 0.125);
    tween::killOn(winner->m_WinTag);
    tween::scale(winner->m_WinTag, {1, 1, 1}, 0.2f).ease(Ease::Linear);
    co_await seconds(0.7);
    sounds->PlayOnce("WinTagFly", 1);
    co_await winner->flyTag(isOwn ? room.m_PlayerInfo.m_iWinRound : room.m_OpponentInfo.m_iWinRound);
    SetWinTimes(room);
  }
  shown(Protocol::ROUND_SHOWN);
}

Routine GameCtrl::GameResultAnim(RoomStatus room) {
  const int32_t won = room.m_PlayerInfo.m_iTotalWin;
  const Ref<Object> show = won < 1 ? m_LoseAnimObj : m_AwardAnimObj;
  sounds->PlayOnce(won < 1 ? "Lose" : "YouWin", 1);
  if (won < 1) {
    m_LoseImg->picture = m_LoseImgAry[size_t(Random::global().range(0, int(m_LoseImgAry.size())))];
    m_LoseImg->nativeSize();
  } else {
    m_AwardAnimTxt->text = text::number(won);
  }
  show->setActive(true);
  co_await seconds(4);
  show->setActive(false);
  main->m_TopbarCtrl->SetMoneyRollingTime(1);
  main->m_TopbarCtrl->purse.count(std::max(won, 0), Purse::Rolling);
  shown(Protocol::MATCH_SHOWN);
}

void GameCtrl::ContinueBtnClick(int next) {
  if (m_AskContinueObj->isLocked()) return;
  sounds->PlayOnce("BtnClick", 1);
  m_AskContinueObj->lock(true);
  client->SendJoinRoomReq(Protocol::CONTINUE, Protocol::CONTINUE_ANSWER, next);
}

// --- emojis

void GameCtrl::ActiveEmojiList(bool isActive) {
  if (isActive) sounds->PlayOnce("BtnClick", 1);
  m_EmojiListObj->setActive(isActive);
}

void GameCtrl::ClickEmoji(int emojiID) {
  sounds->PlayOnce("BtnClick", 1);
  if (m_bCanSendEmoji && self->showEmoji(uint8_t(emojiID))) {
    start(pauseEmojis());
    client->SendChatInfoReq(uint8_t(emojiID));
  }
  ActiveEmojiList(false);
}

Routine GameCtrl::pauseEmojis() {
  m_bCanSendEmoji = false;
  co_await self->DelayToHideEmoji();
  m_bCanSendEmoji = true;
}

void GameCtrl::ShowEmoji(const ChatInfo& info) {
  if (info.m_byteSeatNo == 1 && opponent->showEmoji(info.m_byteChatID)) start(opponent->DelayToHideEmoji());
}

}  // namespace Fendlow
