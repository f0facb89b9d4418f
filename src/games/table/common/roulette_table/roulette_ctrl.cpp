/*
 * Runs the wheel from its entrance to its exit. `showIn` lights the numbers that are bet on and
 * starts the circling, which `onFixed` moves on by a recorded point at each fixed step. `Stop`
 * waits until the circle reaches the place where the drawn path begins, hands the ball to `drop`
 * and then shows the number. They share `m_isCircling` and `m_iCount`, so `Stop` relies on a
 * `showIn` before it to keep the count moving.
 */
#include "games/table/common/roulette_table/roulette_ctrl.h"

REGISTER_COMPONENT(RL_RouletteCtrl)

namespace {

constexpr Vec3 DEF_BALL_STOP_SIT{0, 235, 0};
constexpr float DEF_BALL_SHOW_TIME = 0.2f, DEF_BALL_AROUND_TIME_ADD = 3;
constexpr int DEF_TOPBAR_NORMAL_DEPTH = 3000, DEF_TOPBAR_ROULETTE_SHOW_DEPTH = 1000;
const Curve kWobble{{{0, 0}, {0.1f, -1}, {0.3f, 0.6f}, {0.5f, -0.5f}, {0.7f, 0.3f}, {0.85f, -0.2f}, {1, 0}}};

}  // namespace

void RL_RouletteCtrl::onStart() {
  m_paths.loadBallPath();
  // The place in the scene is the one outside the view. It has to be read before `clear`, which
  // moves the wheel there.
  m_v3OutPos = m_goRouletteCntr->pos();
  for (int number = 0; number < roulette_table::NUM_NUMBER_COUNT; ++number)
    m_vecCntrBetLight[size_t(number)]->setAngles({0, 0, roulette_table::pocketAngle(number)});
  clear();
}

void RL_RouletteCtrl::clear() {
  m_isCircling = false;
  // An exit in progress has `_onOutBk` pending, which would otherwise hide a wheel that was
  // brought in again meanwhile.
  cancelInvokes();
  tween::killOn(m_panelBk), tween::killOn(m_goRouletteCntr);
  m_panelBk->alpha = 0;
  m_goRouletteCntr->setPos(m_v3OutPos);
  ResultViewHnd->clear();
  _onOutBk();
}

void RL_RouletteCtrl::showIn() {
  if (m_panelBk->object().activeSelf()) return;
  showBetLight();
  TopBarCntrPanel->depth = DEF_TOPBAR_ROULETTE_SHOW_DEPTH;
  m_panelBk->object().setActive(true);
  m_goRouletteCntr->setActive(true);
  tween::fade(m_panelBk, 1, DEF_ROULETTE_SHOW_TIME);
  tween::move(m_goRouletteCntr, {}, DEF_ROULETTE_SHOW_TIME);
  Spin();
}

void RL_RouletteCtrl::showBetLight() {
  // Old lights go out first, because the loop below only switches lights on; a number covered by
  // several bets is simply lit again.
  for (const Ref<Object>& light : m_vecCntrBetLight) light->setActive(false), light->first<FadeTween>()->reset();
  for (int id = 0; id < roulette_table::MAX_BET_BTN_NUM; ++id)
    if (BetBtnMgr->book.bet(id) > 0)
      for (const int number : roulette_table::getRelativeBtnID(id)) m_vecCntrBetLight[size_t(number)]->setActive(true);
}

void RL_RouletteCtrl::Spin() {
  ResultViewHnd->clear();
  m_tfBallCntr->setAngles({});
  m_iCount = 0;
  m_isCircling = true;
  m_sptBall->color.a = 0;
  tween::fade(m_sptBall, 1, DEF_BALL_SHOW_TIME);
}

void RL_RouletteCtrl::put(const RL_BallPathData& point) {
  m_sptBall->object().setPos(point.v3Path);
  m_sptBall->object().setScale(point.v3Scale);
}

void RL_RouletteCtrl::onFixed() {
  if (!m_isCircling) return;
  put(m_paths.circling()[m_iCount]);
  m_iCount = (m_iCount + 1) % m_paths.circling().size();
}

Routine RL_RouletteCtrl::Stop(roulette_table::Draw draw) {
  const RL_XmlData::Path* path = &m_paths.stopPath(draw);
  // The circle runs with the container at angle 0, the path with it turned to the pocket. The
  // path's first point is taken to world space under the turn and back without it, which gives its
  // place in the circle's own terms.
  const Vec3 turn{0, 0, roulette_table::pocketAngle(draw.m_iBallNum)};
  m_tfBallCntr->setAngles(turn);
  const Vec3 begins = m_tfBallCntr->toWorld(path->front().v3Path);
  m_tfBallCntr->setAngles({});
  const size_t m_iChgStopIndex = m_paths.changeIndex(m_tfBallCntr->toLocal(begins));

  // A delay of 2000 gives 2 + 3 = 5 seconds, and then the rest of the lap up to the change point.
  co_await seconds(draw.m_iWasteTimerDelay * 0.001 + DEF_BALL_AROUND_TIME_ADD);
  while (m_iCount != m_iChgStopIndex) co_await fixedStep();
  // `m_iCount` is the point still to come, so one more step lets `onFixed` put the ball on the
  // change point itself.
  co_await fixedStep();
  m_isCircling = false;
  m_tfBallCntr->setAngles(turn);
  put(path->front());
  co_await drop(path);

  co_await seconds(DEF_WAIT_TO_SHOW_RESULT_TIME);
  ResultViewHnd->fadeIn(draw.m_iBallNum);
  SndMgr->sayNumber(draw.m_iBallNum);
  co_await seconds(DEF_SHOW_RESULT_TO_END_TIME);
}

Routine RL_RouletteCtrl::drop(const RL_XmlData::Path* path) {
  constexpr float kWobbleWay = 3, kWobbleTime = 0.6f;
  bool m_bStartJump = false;
  for (const RL_BallPathData& point : *path) {
    put(point);
    // The running sound ends at the first point whose scale is not 1; the exchange keeps later
    // points from stopping it again.
    if (point.v3Scale.x != 1 && !std::exchange(m_bStartJump, true)) SndMgr->StopSoundByOrder(RL_SoundMgr::kRunning);
    if (point.sound != 0) SndMgr->playOn(RL_SoundMgr::kKnock, "SE_BALL_HIT_" + text::number(point.sound));
    // A point of the path lasts two fixed steps, a point of the circle one.
    co_await fixedStep();
    co_await fixedStep();
  }
  const auto rock = [this](float t) {
    m_sptBall->object().setPos(DEF_BALL_STOP_SIT + Vec3{kWobbleWay * kWobble.at(t), 0, 0});
  };
  // The ball sits in the pocket at once, then rocks up to 3 units sideways; the curve ends at 0,
  // so it comes to rest exactly there. The tween is not awaited: its 0.6 seconds fit into the 1
  // second that `Stop` waits next.
  rock(0);
  tween::value(this, 0, 1, kWobbleTime, {this, rock}).ease(Ease::Linear);
}

void RL_RouletteCtrl::showOut() {
  ResultViewHnd->makeWay(DEF_ROULETTE_OUT_TIME);
  tween::fade(m_panelBk, 0, DEF_ROULETTE_OUT_TIME);
  tween::move(m_goRouletteCntr, m_v3OutPos, DEF_ROULETTE_OUT_TIME);
  // Hiding waits as long as the fade and the move take, or they would not be seen.
  invoke({this, &RL_RouletteCtrl::_onOutBk}, DEF_ROULETTE_OUT_TIME);
}

void RL_RouletteCtrl::_onOutBk() {
  m_panelBk->object().setActive(false);
  m_goRouletteCntr->setActive(false);
  TopBarCntrPanel->depth = DEF_TOPBAR_NORMAL_DEPTH;
}
