/*
 * Plays out one drawn round as a set of coroutines that all read the same play message. run starts
 * show and waits until it ends or the server moves on; show picks the path by the kind of result:
 * a fight first for the special kinds, then the light's stop, then the prize. While the light
 * slows down, the callbacks onSlowing and onStepped bring the side, the lucky seat and the jackpot
 * digits to rest on the drawn values. The first lamp of m_runList is where the light stops.
 */
#include "games/arcade/wobblin/play_state.h"

REGISTER_COMPONENT(wobblin::Wobblin_PlayState)

namespace wobblin {
namespace {

using D = Wobblin_Define;

constexpr float kShort = 0.2f, kPause = 0.4f, kMusicFade = 0.5f, kAfterVoices = 1.8f;

}  // namespace

void Wobblin_PlayState::onStart() {
  m_runCtl->slowing.add({this, &Wobblin_PlayState::onSlowing});
  m_runCtl->stepped.add({this, &Wobblin_PlayState::onStepped});
  m_doubleObj->moved.add({this, [this] { m_preSettleCtl->setLuckySeatPos(m_preSettleCtl->luckySeatPos() + 1); }});
}

// Whatever is still on show when the server settles the round, the settlement clears away.
Routine Wobblin_PlayState::run() {
  const eng::Run showing = start(show());
  const auto hasMovedOn = [this] { return app->arrived.beSettled || app->arrived.bet; };
  // Ends on whichever comes first. The finish message goes out only if the show ended and the
  // server has not moved on yet; otherwise there is nothing left to wait for.
  co_await until({this, [=] { return !showing.running() || hasMovedOn(); }});
  if (!hasMovedOn()) {
    app->sendFinish(WOBBLIN_U2G_ROOM_PLAY_FINISH);
    co_await app->expect({this, hasMovedOn}, "settle");
  }
  stopAll();
  // A jackpot show that was cut short never reaches the last step in onStepped, so the digits are
  // released here as well.
  m_bonusNumCtl->setForceRandomCounts(0);
}

Routine Wobblin_PlayState::show() {
  const int kind = play().m_playResult;
  if (play().m_bonus > 0) m_bonusNumCtl->setBonusValue(play().m_bonus);
  // All digits start out random; onStepped releases them one by one as the light slows down.
  if (kind == D::RESULT_ANIMAL1_JP) m_bonusNumCtl->setForceRandomCounts(m_bonusNumCtl->digits());
  if (kind == D::RESULT_ANIMAL1_D && play().m_showAPrize) {
    co_await wukonPrize();
    co_return;
  }
  // Relies on the order of the enum: the kinds that are fought for must lie between TYPE and
  // LUCKYNO. A lost fight leaves hasPrize false and is then told like a plain round.
  const bool isFight = kind >= D::RESULT_ANIMAL1_TYPE && kind <= D::RESULT_ANIMAL1_LUCKYNO;
  if (isFight) co_await fight();
  const bool hasPrize = isFight && play().m_beFightWin;
  if (hasPrize && kind == D::RESULT_ANIMAL1_LUCKYNO) m_preSettleCtl->ShowLuckyTitle();
  co_await stopRun();
  if (!hasPrize) {
    constexpr float kBeforeVoices = 1, kVoices = 0.8f;
    co_await seconds(kBeforeVoices);
    co_await tellResult(kVoices);
  } else if (kind == D::RESULT_ANIMAL1_CANNON) {
    co_await cannon();
  } else if (kind == D::RESULT_ANIMAL1_JP) {
    co_await jackpot();
  } else if (kind == D::RESULT_ANIMAL1_LUCKYNO) {
    co_await luckyNumber();
  } else {
    if (kind == D::RESULT_ANIMAL1_STING)
      co_await m_runCtl->PlayExtraRun(play().m_runList);
    else
      co_await m_battleCtl->BaseBallStrike(play().m_runList);
    co_await seconds(kPause);
    co_await tellResult(kAfterVoices);
    co_await award();
  }
}

// --- the kinds of prizes

Routine Wobblin_PlayState::wukonPrize() {
  constexpr float kAfterwards = 3.8f;
  co_await m_wukonPrizeCtl->Play();
  m_wukonPrizeCtl->uncover();
  co_await m_runCtl->Stop(play().m_runList[0]);
  co_await tellResult(kAfterwards);
}

Routine Wobblin_PlayState::fight() {
  co_await m_vsCtl->Close(play().m_playResult);
  m_battleCtl->SetUp(play().m_playResult);
  // Started before Open and awaited after it, so the battle is already running as the screen
  // opens, and the caller goes on only when both are done.
  const eng::Run battle = m_battleCtl->start(m_battleCtl->Play(play().m_beFightWin));
  co_await m_vsCtl->Open();
  co_await battle;
}

// Doubled odds. For more the monkey has to fight once again.
Routine Wobblin_PlayState::cannon() {
  constexpr int kFirstOdds = 2;
  co_await seconds(kPause);
  co_await m_preSettleCtl->PlayCanon(kFirstOdds);
  co_await seconds(canonShowFinishDelayTime);
  co_await tellResult(kAfterVoices);
  // With a rate of 2 this part is skipped. With 3 the first showing says 2, a second battle is
  // played as won, and the cannon is shown again with 3.
  if (play().m_awardRate > kFirstOdds) {
    audio->changeMusic(Wobblin_Audio::battleMusic(play().m_playResult));
    m_preSettleCtl->hide();
    co_await m_battleCtl->Play(true);
    audio->FadeOut(kMusicFade);
    co_await seconds(kPause);
    co_await m_preSettleCtl->PlayCanon(play().m_awardRate);
    co_await seconds(canonShowFinishDelayTime);
  }
  co_await award();
}

Routine Wobblin_PlayState::jackpot() {
  co_await m_preSettleCtl->PlayBonus(play().m_runList[0]);
  co_await seconds(kShort);
  co_await tellResult(kAfterVoices);
  co_await seconds(jpPreSettleFinishDealyTime);
  co_await award();
}

Routine Wobblin_PlayState::luckyNumber() {
  constexpr float kLampVoiceAfter = 2.1f, kVoices = 2;
  co_await m_runCtl->PlayExtraRun(play().m_runList);
  co_await seconds(kShort);
  co_await tellResult(kAfterVoices);
  // The extra run adds lamps behind the first one, so the last entry is the lucky lamp, while
  // tellResult has named the first.
  const int luckyLamp = play().m_runList.back();
  co_await m_preSettleCtl->PlayLuckyMetal(luckyLamp, play().m_luckRate);
  co_await seconds(kShort);
  audio->Play(Wobblin_Audio::luckyVoice(play().m_luckSeatPos));
  audio->later(Wobblin_Audio::lampVoice(luckyLamp), kLampVoiceAfter);
  co_await seconds(kVoices);
  m_runCtl->PlayAnimationByRunPos(play().m_runList);
  co_await seconds(luckMetalShowFinishDelayTime);
}

Routine Wobblin_PlayState::award() {
  m_preSettleCtl->hide();
  m_battleCtl->hide();
  m_runCtl->PlayAnimationByRunPos(play().m_runList);
  co_await m_awardAnimCtl->Play(play().m_playResult, play().m_runList[0]);
}

Routine Wobblin_PlayState::tellResult(float pause) {
  constexpr float kLampVoiceAfter = 0.8f;
  audio->Play(Wobblin_Audio::doubleVoice(play().m_doubleResult));
  // Scheduled, not awaited. With the shortest pause passed in, 0.8 seconds, the lamp's voice is
  // due just as the wait ends.
  audio->later(Wobblin_Audio::lampVoice(play().m_runList[0]), kLampVoiceAfter);
  co_await seconds(pause);
}

// --- the light comes to rest

Routine Wobblin_PlayState::stopRun() {
  scrollBg->SpeedDown();
  m_monkeyReadyCtl->Idle();
  audio->FadeOut(kMusicFade);
  co_await m_runCtl->Stop(play().m_runList[0]);
}

// Side, lucky seat and the jackpot's digits come to rest with it: they count the steps that are left.
void Wobblin_PlayState::onSlowing(int steps) {
  m_doubleObj->setAutoMove(false);
  // Set back by the steps still to come, which may go below zero: a result of 1 with 6 steps left
  // starts at -5, and six calls of onStepped bring it to 1. The automatic movement is off by then,
  // or it would add steps of its own.
  m_doubleObj->setDoubleIndex(play().m_doubleResult - steps);
  m_preSettleCtl->setLuckySeatPos(play().m_luckSeatPos - steps);
  if (play().m_playResult != D::RESULT_ANIMAL1_JP) return;
  _bonusNumStopCounter = 0;
  // Steps per digit, as a fraction: 12 steps for 8 digits give 1.5.
  _bonusCounterJump = float(steps) / float(m_bonusNumCtl->digits());
}

void Wobblin_PlayState::onStepped(bool isTarget) {
  m_doubleObj->setDoubleIndex(m_doubleObj->doubleIndex() + 1);
  m_preSettleCtl->setLuckySeatPos(m_preSettleCtl->luckySeatPos() + 1);
  if (play().m_playResult != D::RESULT_ANIMAL1_JP) return;
  if (isTarget) {
    m_bonusNumCtl->setForceRandomCounts(0);
    m_bonusNumCtl->start(m_bonusNumCtl->ScaleText());
  } else if (++_bonusNumStopCounter >= _bonusCounterJump) {
    // Subtracting keeps the remainder, where a reset to zero would lose it. With a jump of 1.5
    // digits are released at steps 2, 3, 5, 6, 8, 9 and 11, and the target step releases the last
    // one.
    _bonusNumStopCounter -= _bonusCounterJump;
    m_bonusNumCtl->setForceRandomCounts(m_bonusNumCtl->forceRandomCounts() - 1);
  }
}

}  // namespace wobblin
