#include "games/slots/elvarra/free_game.h"

#include "games/slots/common/column/msg_mgr.h"
#include "games/slots/common/round/free_counter.h"
#include "games/slots/elvarra/rules/records.h"
#include "games/slots/elvarra/show_result.h"
#include "games/slots/elvarra/wheel_mgr.h"

REGISTER_COMPONENT(Elvarra_FreeGame)

constexpr float kFadeTime = 0.5f;

void Elvarra_FreeGame::onStart() {
  reels().rests.add({this, &Elvarra_FreeGame::WildStopSound});
  reset();
}

void Elvarra_FreeGame::reset() {
  Counter->reset();
  m_goFreeTitle->setActive(false);
  hold({});
  ShowFreeBG(false);
  Reels->mayListen = true;
}

void Elvarra_FreeGame::ShowFreeBG(bool isShown) {
  tween::killOn(m_imgFreeBg);
  tween::fade(m_imgFreeBg, isShown ? 1 : 0, kFadeTime);
}

void Elvarra_FreeGame::hold(const slot::Face& face) {
  for (size_t entry = 0; entry < m_vecWild.size(); ++entry)
    m_vecWild[entry]->setActive(entry < face.size() && face[entry] == Elvarra_Protocol::Wild);
}

// --- into them

Routine Elvarra_FreeGame::turnIn() {
  MsgMgr->HideMsg();
  sounds().FadeOut(kFadeTime);
  sounds().playOn(4, "SE_FREEGAME_ALARM");
  reels()._SymbolAllSetDark(true);
  co_await wins().ShowScatterResult(data().m_vecReelMatrix);
  co_await seconds(1);
  m_txtTotalFreeNum->text = text::number(data().m_iFreeGameTotalCnt);
  m_goFreeTitle->setActive(true);
  sounds().PlayBGM("FreeTrans");
  co_await seconds(3);
}

void Elvarra_FreeGame::showRecovered() {
  if (data().m_iFreeGameRunCnt > 0) hold(data().m_vecReelMatrix);
  ShowFreeBG(true);
  Counter->ShowFreeTimes(data().m_iFreeGameTotalCnt, data().m_iFreeGameRunCnt);
}

void Elvarra_FreeGame::onStartClick(bool) {
  Reels->mayListen = false;
  sounds().FadeInMusic("BGM_FREE", kFadeTime);
}

Routine Elvarra_FreeGame::enter() {
  Round->clearShow();
  m_goFreeTitle->setActive(false);
  ShowFreeBG(true);
  Counter->ShowFreeTimes(data().m_iFreeGameTotalCnt, 0);
  co_await seconds(kFadeTime);
}

// --- a spin

Routine Elvarra_FreeGame::beforeSpin() {
  hold(reels().face());
  co_await seconds(0.3);
}

void Elvarra_FreeGame::showCount() { Counter->UpdateFreeTimes(data().m_iFreeGameRunCnt, data().m_iFreeGameTotalCnt); }

void Elvarra_FreeGame::onSpin() {
  MsgMgr->HideMsg();
  SlotFreeGame::onSpin();
}

void Elvarra_FreeGame::WildStopSound(int reel) {
  constexpr float kPopTime = 0.15f;
  if (Round->step() != SlotRound::SHOW_FREE_GAME) return;
  for (int entry = reel * slot::kRows; entry < (reel + 1) * slot::kRows; ++entry) {
    Object& wild = *m_vecWild.at(size_t(entry));
    if (data().m_vecReelMatrix.at(size_t(entry)) != Elvarra_Protocol::Wild || wild.active()) continue;
    wild.setActive(true);
    tween::scale(wild.find("Symbol"), {1.2f, 1.2f, 1}, kPopTime).ease(Ease::OutQuad).loops(2, true);
    sounds().playOn(2, "FreeWild");
  }
}

Routine Elvarra_FreeGame::beforeSettle() {
  co_await seconds(0.3);
  data().m_vecReelMatrix = m_vecFreeReelFace2;
  reels().SetEndFace(m_vecFreeReelFace2);
  hold({});
}

Routine Elvarra_FreeGame::showWin() {
  MsgMgr->ShowMsg(SlidingMsgMgr::YOU_WIN, data().m_iFreeWin);
  Round->playWinSound();
  pay(data().m_iFreeWin);
  Results->ShowAll(data().m_vecReelMatrix);
  co_await seconds(1);
}

Routine Elvarra_FreeGame::addTimes() { co_await seconds(0.5); }

// --- and out: the reels stay as they are

Routine Elvarra_FreeGame::beforeTotal() {
  MsgMgr->HideMsg();
  co_return;
}

Routine Elvarra_FreeGame::turnOut() {
  Counter->HideFreeTimes();
  ShowFreeBG(false);
  co_await seconds(kFadeTime);
  data().m_vecCopyForMainFace = data().m_vecReelMatrix;
  backToMain();
  MsgMgr->HideMsg();
  sounds().StopSoundByOrder(6);  // the banner's
  sounds().FadeInMusic("BGM_MAIN", kFadeTime);
  Reels->mayListen = true;
}
