/*
 * Times one race around the draw the server has already sent. The monkeys climb in a routine of
 * their own, begun by StartGame, so the waits here run beside the climb and do not hold it up. The
 * two sides meet again at m_bisEnd and m_bisFinish, and reset puts everything back for the next
 * round.
 */
#include "games/arcade/vantero/monkey_game_ctrl.h"

REGISTER_COMPONENT(VTPLUS_MonkeyGameCtrl)

void VTPLUS_MonkeyGameCtrl::onCreate() {
  m_MonkeyControl->started.add({this, [this] { m_MonkeyUICtrl->m_imgGo->setActive(false); }});
  // The settlement is asked for only when the race is decided on screen; play then waits for the
  // answer.
  m_MonkeyControl->crossed.add({this, [this] { server->Send_SettleReq(), m_goConfetti->setActive(true); }});
}

Routine VTPLUS_MonkeyGameCtrl::play(bool isSpeedMode) {
  const climb::Draw& draw = server->draw;
  const bool hasEagle = draw.eagle() != climb::Draw::kNoEagle;
  if (!isSpeedMode) m_BTP_ReelCtrl->ReelMove();
  m_MonkeyUICtrl->EnterMain(isSpeedMode);
  // The monkey king's music goes before the eagle's when a draw has both.
  m_AudioManager->playBGMLocal(draw.hasZanqui() ? 3 : hasEagle ? 2 : 1);
  co_await _waitReadyGo(isSpeedMode);
  m_BTP_ReelCtrl->ReelStop(draw.m_iBaccaratResult, isSpeedMode);

  if (draw.hasZanqui()) co_await SpecialWinUIPlay(isSpeedMode);
  if (hasEagle && !isSpeedMode) co_await _waitEagleWander();
  // Either may come last: a slow answer holds the result back, and so does a race still running.
  co_await until({this, [this] { return m_MonkeyControl->m_bisEnd && server->m_bSettleAck; }});

  m_AudioManager->stopBGMLocal();
  m_MonkeyUICtrl->EndMain(draw, server->settlement);
  co_await m_MonkeyUICtrl->ResultAnim();
  co_await until({this, [this] { return m_MonkeyControl->m_bisFinish; }});
}

Routine VTPLUS_MonkeyGameCtrl::_waitReadyGo(bool isSpeedMode) {
  if (!isSpeedMode) {
    co_await seconds(0.5);
    m_MonkeyControl->setAnims(VTPLUS_MonkeyAnimMgr::kWaits);
    co_await seconds(0.6);
  }
  // The draw counts monkeys from 1, the control from 0. A normal race waits 2 more seconds inside,
  // so the climbing animation set 1.7 seconds from here starts about 0.3 seconds before the
  // monkeys move.
  m_MonkeyControl->StartGame(size_t(server->draw.first() - 1), size_t(server->draw.second() - 1), isSpeedMode);
  if (!isSpeedMode) {
    co_await seconds(0.8);
    m_MonkeyControl->setAnims(VTPLUS_MonkeyAnimMgr::kReady);
    co_await seconds(0.9);
  }
  m_MonkeyControl->setAnims(VTPLUS_MonkeyAnimMgr::kClimbs);
  if (isSpeedMode) co_await seconds(0.1);
}

Routine VTPLUS_MonkeyGameCtrl::SpecialWinUIPlay(bool isSpeedMode) {
  m_AudioManager->ChangeMusicVolum(1, 0.5f);
  co_await seconds(0.6);
  if (!isSpeedMode) {
    co_await seconds(1.5);
    m_goZanqui->setActive(true);
    m_AudioManager->playSoundLocal(climb::AudioManager::kCoins, "Zanqui_in", 0.5f);
    co_await seconds(2);
    m_AudioManager->playSoundLocal(climb::AudioManager::kCoins, "Zanqui_WhirlAndShoot", 0.5f);
    co_await seconds(0.5);
    m_goThounder->setActive(true);
    co_await seconds(1);
  }
  m_MonkeyUICtrl->showSpecialWin(server->draw);
  if (!isSpeedMode) co_await seconds(1.5);
  m_AudioManager->ChangeMusicVolum(0.5f, 1);
}

Routine VTPLUS_MonkeyGameCtrl::_waitEagleWander() {
  const int32_t victim = server->draw.eagle();
  const bool isAttack = climb::isMonkey(victim);
  co_await seconds(1.5);
  // An eagle that names no monkey only flies past, so it gets no victim.
  m_EagleCtrl->PlayWanderEagleObj(isAttack ? std::optional(size_t(victim - 1)) : std::nullopt);
  co_await seconds(0.5);
  m_AudioManager->playSoundLocal(climb::AudioManager::kButtons, "EagleWander", 0.5f);
  co_await seconds(isAttack ? 1.85 : 0.5);
}

// Stops the parts, not play itself, which ends with the routine that awaits it.
void VTPLUS_MonkeyGameCtrl::reset() {
  for (const auto& shown : {m_goZanqui, m_goThounder, m_goConfetti}) shown->setActive(false);
  m_BTP_ReelCtrl->stopAll();
  m_EagleCtrl->EagleInit();
  m_MonkeyUICtrl->ExitMain();
  m_MonkeyControl->MonkeyInit();
}
