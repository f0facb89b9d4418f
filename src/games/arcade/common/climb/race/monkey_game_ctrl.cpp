/*
 * Runs a race as one routine, ClimbFirstIn: set-up, countdown, climb, result, clouds. While it
 * waits, onUpdate turns frame time into ticks that move the lanes, the camera and the speed gates.
 * The drawn events run as a second routine beside the climb; they hold lanes and gates through
 * m_lanes.m_bIsHaveEventNow and take monkeys out of the race by releasing their lanes. The climb
 * ends when the finish has counted two arrivals, and stop() ends everything at any point.
 */
#include "games/arcade/common/climb/race/monkey_game_ctrl.h"

#include <algorithm>
#include <numeric>

#include "games/arcade/common/climb/board/audio_manager.h"
#include "games/arcade/common/climb/board/btp_reel_ctrl.h"
#include "games/arcade/common/climb/race/bot_panels.h"
#include "games/arcade/common/climb/race/camera_ctrl.h"
#include "games/arcade/common/climb/race/events.h"
#include "games/arcade/common/climb/race/zavove_zezo_ctrl.h"

REGISTER_COMPONENT(climb::MonkeyGameCtrl)

namespace climb {
namespace {
constexpr float TargetTotalFrame = 701, kSpeedSpread = 0.1f;
constexpr size_t kReelGate = 2, kFinalGate = 4;
}  // namespace

Routine MonkeyGameCtrl::ClimbFirstIn(Draw draw, Callback<bool()> hasResult) {
  m_draw = std::move(draw);
  _init();
  m_CloudInOut->CloudOut();
  co_await _waitReadyGo();

  Run events = start(playEvents());
  // The events run beside this wait. Any that is still under way when the second monkey arrives,
  // such as an eagle waiting for its turn, is cut off by events.stop().
  co_await until({m_ClimbEndPointCtrl.get(), &ClimbEndPointCtrl::isOver});
  events.stop();
  crossed();
  _readyToEnd();
  co_await seconds(1.5);

  m_BotPanelAllHnd->ShowWinBGEffect();
  m_ShowResult->ShowEndResult(m_draw.freeMonkeys().size());
  m_AudioManager->playSoundLocal(AudioManager::kEvents, "RaceFinishWin");
  // The result stays on screen for as long as the caller needs to get its own ready, and for 3 s
  // more.
  co_await until(hasResult);
  co_await seconds(3);
  m_CloudInOut->CloudIn();
  co_await seconds(0.5);
  stop();
}

void MonkeyGameCtrl::stop() {
  stopAll(), cancelInvokes();
  // With m_isShown false, onUpdate and onFixed return at once, so nothing moves until the next
  // _init.
  m_isShown = m_isRunning = false;
  m_YarnockCtrl->YarnockInitSetFalse();
}

void MonkeyGameCtrl::_init() {
  // Parsing happens for the first race only; later ones reuse the tables.
  if (m_tables.empty())
    for (const Ref<TextAsset>& table : m_TableData) m_tables.push_back(Json::parse(table->text));
  // A new reader also drops the heights, arrivals and released lanes of the race before.
  m_lanes = TableReader(SetTable(m_draw, m_tables));

  m_AudioManager->SetMusicPitch(1);
  m_ShowResult->InitWinPanel();
  m_BotPanelAllHnd->BotPanelInit();
  for (const Ref<MonkeyCtrl>& each : m_MonkeyCtrl) each->InitPosition();
  for (const Ref<ScrollCtrl>& each : scenery()) each->ResetAnim();
  m_ClimbEndPointCtrl->ResetEndCounter();
  m_ClimbEndPointCtrl->arrived.set({this, &MonkeyGameCtrl::onArrived});
  m_YarnockCtrl->YarnockInitSetFalse();
  m_CloudEventCtrl->Init();
  DisableEventObj();
  m_CutInCtrl->CutInInitFalse();
  m_goReadyGo->setActive(false);
  m_BTP_ReelCtrl->Word_Init();
  m_BTP_ReelCtrl->landed.set({this, [this](int32_t betId) { m_BotPanelAllHnd->panel(betId).ShowWinBGEffect(); }});
  RandomSpeedSystem(1);
  m_CameraCtrl->ParamInit();
  SetLastSpeedUp();
  m_iThresholdFrame = 0;
  m_iThresholdCounter = 0;
  m_bIsEndGameVolumeDown = false;
  // Set last, so that ticks start only on a race that is fully reset.
  m_isShown = true;
}

Routine MonkeyGameCtrl::_waitReadyGo() {
  co_await seconds(1.5);
  m_goReadyGo->setActive(true);
  // Hidden 4.5 s into this routine, which is 0.9 s after the monkeys set off at 3.6 s; it is an
  // invoke so that the countdown needn't wait for it.
  invoke({this, [this] { m_goReadyGo->setActive(false); }}, 3);
  m_AudioManager->playSoundLocal(AudioManager::kCalls, "Ready");
  for (const Ref<MonkeyCtrl>& each : m_MonkeyCtrl) each->AniChange(MonkeyCtrl::ReadyGo);
  co_await seconds(1.5);
  m_AudioManager->playSoundLocal(AudioManager::kCalls, "Go");
  co_await seconds(0.1);
  m_AudioManager->playBGMLocal(1);
  co_await seconds(0.5);
  for (const Ref<MonkeyCtrl>& each : m_MonkeyCtrl) each->AniChange(MonkeyCtrl::Climb);
  for (const Ref<ScrollCtrl>& each : scenery()) each->PlayAnim();
  m_lanes.GameBegin();
  m_BTP_ReelCtrl->ReelMove();
  // Lets MonkeyCounter count. Ticks have been running since _init, but the gates must be timed
  // from the moment the monkeys set off.
  m_isRunning = true;
  started();
}

void MonkeyGameCtrl::onArrived(int place) {
  // The place is looked up in the drawn rank, not taken from whatever touched the collider, so the
  // draw decides who cheers.
  MonkeyCtrl& winner = monkey(m_draw.m_vecMonkeyRank[size_t(place)]);
  winner.CrossfadeAniChange(MonkeyCtrl::ClimbYa);
  winner.PlayArriveEffect();
  if (place == 0) m_CameraCtrl->CamSizeMinus();
}

void MonkeyGameCtrl::_readyToEnd() {
  m_isRunning = false;
  for (const Ref<ScrollCtrl>& each : scenery()) each->AllAnimStop();
  const Numbers winners = m_draw.winners();
  // Monkeys are numbered from 1, lanes from 0. The winners are left out to keep the pose onArrived
  // gave them.
  for (int32_t number = 1; number <= kMonkeys; ++number)
    if (!std::ranges::count(winners, number)) monkey(number).CrossfadeAniChange(MonkeyCtrl::Lose);
  m_AudioManager->stopBGMLocal();
  m_AudioManager->playSoundLocal(AudioManager::kEvents, "BalloomBoom", 0.5f);
}

// --- the clock

void MonkeyGameCtrl::onUpdate() {
  if (!m_isShown) return;
  // Works off whole ticks and keeps the rest: at 0.01 s a tick, a frame of 0.025 s gives two ticks
  // and leaves 0.005 s for the next frame.
  for (m_fCheckTime += Clock::dt(); m_fCheckTime >= m_fCountTime; m_fCheckTime -= m_fCountTime) {
    m_lanes.Y_dis_UPdate();
    m_CloudEventCtrl->ChkCloudAniAndUp();
    m_CameraCtrl->Camera_Y_UpDate(m_lanes);
    MonkeyCounter();
  }
  // A released monkey's height is no longer written here, or it would be pulled back to its pole
  // while a cloud or the eagle has it.
  for (size_t lane = 0; lane < kMonkeys; ++lane)
    if (!m_lanes.isReleased(lane)) m_MonkeyCtrl[lane]->setHeight(m_lanes.m_fCurrentY[lane]);
}

void MonkeyGameCtrl::onFixed() {
  if (!m_isShown) return;
  // The list of free monkeys stays empty until the monkey king's show has revealed them.
  m_BotPanelAllHnd->ShowPointer(m_lanes.m_fCurrentY,
                                m_YarnockCtrl->m_bCanShowOtherPointer ? m_draw.freeMonkeys() : Numbers());
}

void MonkeyGameCtrl::MonkeyCounter() {
  // Gates stand still during an event just as the heights do, so both stay in step however long
  // the event lasts.
  if (!m_isRunning || m_lanes.m_bIsHaveEventNow) return;
  const auto ticks = float(++m_iThresholdFrame);
  // The flag is set at the final gate, which also restarts the count, so this happens once,
  // SpeedUpFrame ticks into the final stretch.
  if (m_bIsEndGameVolumeDown && ticks > SpeedUpFrame) {
    m_bIsEndGameVolumeDown = false;
    m_AudioManager->ChangeMusicVolum(1, 0.6f);
  }
  // The comparison is strict: a wait of 100 ends on tick 101, and passGate then counts from 0
  // again. After the last gate the size check ends the matter.
  if (m_iThresholdCounter < m_fThreshHoldWaitFrameAry.size() && ticks > m_fThreshHoldWaitFrameAry[m_iThresholdCounter])
    passGate(m_iThresholdCounter++);
}

void MonkeyGameCtrl::passGate(size_t gate) {
  m_iThresholdFrame = 0;
  // Both speed arrays need an entry for each wait; at() throws if one is shorter.
  m_BackGroundCtrl->setTarget(m_fThreshHoldBGSpeedAry.at(gate));
  RandomSpeedSystem(m_iMonkeySpeedAry.at(gate));
  // The reel, moving since the start, is told the drawn result at the third gate.
  if (gate == kReelGate) m_BTP_ReelCtrl->ReelStop(m_draw.m_iBaccaratResult);
  if (gate < kFinalGate) return;
  m_AudioManager->SetMusicPitch(m_fPitchValue);
  m_bIsEndGameVolumeDown = true;
  m_CameraCtrl->CamSizePlus();
  m_YarnockCtrl->hide();
  if (!m_EagleCtrl->strikes()) m_EagleCtrl->hide();
}

void MonkeyGameCtrl::SetLastSpeedUp() {
  std::vector<float>& waits = m_fThreshHoldWaitFrameAry;
  // The last entry is left out of the sum, so the value it got in an earlier race doesn't count
  // and each race computes the same. The array must not be empty.
  waits.back() = TargetTotalFrame - SpeedUpFrame - std::accumulate(waits.begin(), waits.end() - 1, 0.f);
}

void MonkeyGameCtrl::RandomSpeedSystem(float originSpeed) {
  // Each monkey draws its own speed, so that they don't climb in lockstep: 1.2 gives between 1.1
  // and 1.3. This touches the animation only; heights come from the lanes.
  for (const Ref<MonkeyCtrl>& each : m_MonkeyCtrl)
    each->m_aniMonkey->speed = Random::global().range(originSpeed - kSpeedSpread, originSpeed + kSpeedSpread);
}

// --- the events

Routine MonkeyGameCtrl::playEvents() {
  // One after the other: the eagle's 7 s start only when the monkey king's show is over, so two
  // events never hold the race at once.
  if (m_draw.hasZanqui()) co_await playZanqui();
  if (m_draw.eagle() != Draw::kNoEagle) co_await playEagle();
}

Routine MonkeyGameCtrl::playZanqui() {
  co_await seconds(0.8);
  m_YarnockCtrl->MonkeyAniPlayWander();
  m_AudioManager->ChangeMusicVolum(1, 0.5f);
  m_AudioManager->playSoundLocal(AudioManager::kEvents, "MonkeyWander");
  co_await seconds(1.2);

  m_CutInCtrl->ShowMonkeyCutIn();
  m_AudioManager->playSoundLocal(AudioManager::kEvents, "MonkeyTrigger");
  HaveEventPauseGame(MonkeyCtrl::ClimbYa);
  co_await seconds(2.5);

  co_await m_YarnockCtrl->SpecialWinUIPlay(m_draw.freeMonkeys(), m_draw.m_iBonusOdds);
  m_AudioManager->ChangeMusicVolum(0.5f, 1);

  CloudEventCtrl::Monkeys free;
  for (const int32_t number : m_draw.freeMonkeys()) {
    free.emplace_back(monkey(number));
    // Without its collider a freed monkey can't take one of the two places at the finish.
    monkey(number).m_Collider->setEnabled(false);
    m_lanes.release(size_t(number - 1));
    m_lanes.m_fCurrentY[size_t(number - 1)] = 0;  // neither the view nor the pointers count it any more
  }
  // Comes after the loop, so that the camera's aim is worked out from lanes where the freed
  // monkeys already stand at 0. With a bonus alone the list is empty and no cloud comes.
  if (!free.empty()) co_await m_CloudEventCtrl->PlayMonkeyCloud(free, m_CameraCtrl->aimAtLeader(m_lanes));
  EventResumeGame();
}

Routine MonkeyGameCtrl::playEagle() {
  co_await seconds(7);
  m_EagleCtrl->PlayWanderEagleObj();
  m_AudioManager->playSoundLocal(AudioManager::kEvents, "EagleWander");
  // An eagle that only wanders never pauses the race, so there is nothing to resume.
  if (m_draw.eagle() == Draw::kEagleWanders) co_return;
  co_await seconds(2.5);

  m_CutInCtrl->ShowEagleCutIn();
  m_AudioManager->playSoundLocal(AudioManager::kEvents, "EagleTrigger");
  HaveEventPauseGame(MonkeyCtrl::Scare);
  co_await seconds(1.5);

  m_EagleCtrl->PlayEagleObjAnim(monkey(m_draw.eagle()).object());
  co_await seconds(1.35);
  monkey(m_draw.eagle()).CrossfadeAniChange(MonkeyCtrl::Fall);
  m_AudioManager->playSoundLocal(AudioManager::kEvents, "EagleAtkMonkey");
  // Must come before EventResumeGame, which would otherwise set the falling monkey climbing again.
  m_lanes.release(size_t(m_draw.eagle() - 1));
  EventResumeGame();
}

void MonkeyGameCtrl::HaveEventPauseGame(MonkeyCtrl::MonkeyAnimName pose) {
  m_lanes.m_bIsHaveEventNow = true;
  for (const Ref<ScrollCtrl>& each : scenery()) each->AllAnimPause();
  for (size_t lane = 0; lane < kMonkeys; ++lane) {
    // Released monkeys keep the pose their own event gave them.
    if (m_lanes.isReleased(lane)) continue;
    m_MonkeyCtrl[lane]->CrossfadeAniChange(pose);
    m_MonkeyCtrl[lane]->m_aniMonkeySweat->setActive(pose == MonkeyCtrl::Scare);
  }
}

void MonkeyGameCtrl::EventResumeGame() {
  m_lanes.m_bIsHaveEventNow = false;
  for (const Ref<ScrollCtrl>& each : scenery()) each->ResumeAnim();
  for (size_t lane = 0; lane < kMonkeys; ++lane) {
    // Done for released lanes too: the eagle's prey was still in the race when the scare made it
    // sweat.
    m_MonkeyCtrl[lane]->m_aniMonkeySweat->setActive(false);
    if (!m_lanes.isReleased(lane)) m_MonkeyCtrl[lane]->CrossfadeAniChange(MonkeyCtrl::Climb);
  }
}

void MonkeyGameCtrl::DisableEventObj() {
  m_EagleCtrl->hide();
  m_YarnockCtrl->hide();
}

}  // namespace climb
