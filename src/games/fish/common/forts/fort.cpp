/*
 * Moves a seat's gun in and out, locks it, changes its cannons and fires them. Update runs the
 * timer, then the cannons, then either updateLocal, which makes shots of touches and automatic
 * fire, or replayShots, which takes them from the queue. Both need the state IDLE; the cannons'
 * callbacks lead to SHOOT and back, and Lock and Unlock keep the state in step with m_LockStatus.
 * Initialize has to come first, since active() looks its cannon up in the list made there.
 */
#include "games/fish/common/forts/fort.h"

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "games/fish/common/forts/fort_system.h"
#include "games/fish/common/stage/debug.h"

namespace fish {

void Fort::Initialize(int32_t id, BD2Plus_FortSystem& system) {
  m_ID = id;
  m_FortSystem = system;
  // Read before place() moves the object, because every later placing starts from this position.
  m_seatPos = position();
  m_CannonList = makeCannons();
  for (const auto& each : m_CannonList) {
    each->onShootSuccess.add({this, &Fort::OnShootSuccess});
    each->onShootEnd.add({this, &Fort::OnShootEnd});
  }
  m_ActiveCannon = m_baseCannon = system.weapons().first;
  ToggleFlameIcon(false);
  place();
  aimAhead();
}

// On a wider screen the canvas is larger, and the fort grows and moves with it.
void Fort::place() {
  const float s = AutoScreenSize::ScreenScale();
  const float outwards = m_ID < 2 ? -MOVE_DISTANCE : MOVE_DISTANCE;
  object().setScale(Uniform(s));
  // At a scale of 1.2, x grows by 1.2 while y is multiplied by (1 - 1.2) * 0.5 + 1 = 0.9.
  object().setPos({m_seatPos.x * s, m_seatPos.y * ((1 - s) * 0.5f + 1) + outwards * m_away * s});
}

BD2Plus_FortSystem& Fort::system() const { return *m_FortSystem; }

void Fort::aimAhead() { m_touchPos = vec2(m_CannonTransform->worldPos() + m_CannonTransform->up() * 200); }

// --- its player comes and goes

void Fort::SetAsLocalPlayer() { m_firstShoot = m_IsLocalPlayer = true; }

void Fort::slide(float to, float secs, Callback<void()> done) {
  // Two slides at once would both write m_away.
  m_slide.kill();
  m_slide = tween::value(this, m_away, to, secs, {this, [this](float away) { m_away = away; }}).onDone(done);
}

void Fort::Enter(int32_t first) {
  m_flameShoot = false;
  m_away = 0;
  place();
  ChangeCannon(first);  // so it aims ahead from its seat
  // ChangeCannon leaves the state at IDLE, so ENTER is set after it; otherwise the gun could fire
  // while it slides in.
  m_State = ENTER;
  m_away = 1;
  slide(0, m_MoveTime, {this, [this] {
    Unlock(LOCK_ALL);
    m_State = IDLE;
  }});
}

void Fort::Break() {
  m_flameShoot = false;
  if (m_State == NONE) return;
  ToggleFlameIcon(false);
  slide(1, std::min(1.f, m_MoveTime));
  if (m_LeavesEvenly) m_slide.ease(Ease::Linear);
  Lock(LOCK_ALL);
  // In NONE, neither Lock nor Unlock touches the state, so an empty seat can't become idle through
  // them.
  m_State = NONE;
}

void Fort::Release() {
  m_flameShoot = m_autoShoot = m_resumesAuto = m_frozen = m_readyChangeCannon = m_IsLocalPlayer = false;
  m_idleTimer = 0;
  _timerCallback = {};
  ClearSyncBullets();
  active().Release();
  Lock(LOCK_ALL);
}

void Fort::Reset() {
  for (const auto& each : m_CannonList) each->Reset();
}

void Fort::Lock(uint32_t status) {
  m_LockStatus |= status;
  if (m_State != NONE) m_State = LOCK;
}

// Locks are bits that add up, and the fort is idle only when the last has gone: with 16 and 32
// set, taking off 16 leaves 32 and the fort stays locked. A shot under way keeps SHOOT until
// OnShootEnd.
void Fort::Unlock(uint32_t status) {
  m_LockStatus &= ~status;
  if (m_LockStatus == 0 && m_State != NONE && m_State != SHOOT) m_State = IDLE;
}

void Fort::Hide(bool isOn) {
  for (const auto& part : {m_SpriteAnimBody, m_SpriteAnimMuzzle}) part->FadeIn(0.1f, {}, isOn ? 0 : 1);
}

// --- each frame

void Fort::StartTimer(float time, Callback<void()> callback) {
  _timer = time;
  _timerCallback = std::move(callback);
}

void Fort::updateCannons(float deltaTime) {
  for (const auto& each : m_CannonList) each->Update(deltaTime);
}

void Fort::Update(float deltaTime) {
  // The callback is taken out before it is called, so it may start a new timer itself. The timer
  // runs on while the fort is frozen.
  if (_timerCallback && (_timer -= deltaTime) <= 0) std::exchange(_timerCallback, {})();
  if (m_frozen) return;
  updateCannons(deltaTime);
  m_IsLocalPlayer ? updateLocal(deltaTime) : replayShots();
}

void Fort::resumeAuto() {
  // While a bonus cannon is up the test stops short and m_resumesAuto is kept for a later call.
  if (m_ActiveCannon == m_baseCannon && std::exchange(m_resumesAuto, false))
    m_FortSystem->events().EVENT_TOGGLE_AUTO_SHOOT(true);
}

void Fort::updateLocal(float deltaTime) {
  if (checkIdle(deltaTime)) return;
  if (m_InputMgr->isTouch())
    m_touchPos = m_InputMgr->touchPosition();
  else if (!m_autoShoot && !m_flameShoot)
    return;
  // Automatic fire counts as a sign of life too, and it goes on aiming at the last point touched.
  m_idleTimer = 0;
  aimAndShoot();
}

void Fort::aimAndShoot() {
  // CheckShoot may put up a message, so it is asked only when the fort could really fire.
  if (m_State != IDLE || !m_FortSystem->CheckShoot(m_ActiveCannon)) return;
  if (!m_InputMgr->isTouch() && !m_flameShoot && m_InputMgr->isCovered()) return;  // automatic fire waits
  active().Rotate(m_touchPos);
  active().Shoot(m_touchPos);
}

bool Fort::checkIdle(float deltaTime) {
  using plexaslib::GameErrorCode;
  constexpr int kToAnswer = 30;
  m_idleTimer += deltaTime;
  if (m_idleTimer < IDLE_MAX_TIME) return false;
  // Update now returns before it gets here again, so the question is put once; resume sets both
  // values back.
  m_frozen = true;
  Debug::Log(Debug::WARNING, "Fort {0} - CLIENT_WARNING_IDLE_TOO_LONG", m_ID);
  const Callback<void()> resume{this, [this] { m_frozen = false, m_idleTimer = 0; }};
  TopViewModel::Instance().ShowMessageUI(TopViewModel::MessageUI_Priority::Critical,
                                         TopViewModel::MessageUI_BtnType::OnlyConfirm,
                                         m_FortSystem->wordsOf(GameErrorCode::CLIENT_WARNING_IDLE_TOO_LONG_NEW), resume,
                                         {}, kToAnswer, {this, &Fort::Timeout});
  return true;
}

void Fort::Timeout() {
  m_FortSystem->fishes().stage.sound->playClick();
  m_FortSystem->network().link().leaveForLobby();
}

// --- cannons

CannonBase* Fort::cannon(int32_t type) const {
  for (const auto& each : m_CannonList)
    if (each->type() == type) return each.get();
  return nullptr;
}

void Fort::replayShots() {
  constexpr size_t kMost = 10;  // two seconds of steady fire: what a silence has kept back beyond them is old
  while (m_SyncBulletQueue.size() > kMost) m_SyncBulletQueue.pop_front();
  if (m_State == IDLE && !m_SyncBulletQueue.empty()) replay();
}

void Fort::replay() {
  const SyncBulletData shot = m_SyncBulletQueue.front();
  const int32_t type = BulletHelper::Decode(shot.bulletCode).cannon;
  if (cannon(type) && type != m_ActiveCannon) ChangeCannon(type);
  if (m_State != IDLE) return;  // the change takes its time
  m_SyncBulletQueue.pop_front();
  // Checked after the shot has left the queue, so one for a cannon this fort lacks can't hold up
  // those behind it.
  if (!cannon(type)) return;
  active().Rotate(shot.shootPosition);
  active().Shoot(shot);
}

// A wish made during a shot is remembered, and OnShootEnd carries it out. In any other state but
// IDLE it is lost.
void Fort::ChangeCannon() {
  if (m_State == SHOOT) m_readyChangeCannon = true;
  if (m_State != IDLE) return;
  m_readyChangeCannon = false;
  ChangeCannon(nextCannon());
}

void Fort::resetAim(int32_t) {
  m_CannonTransform->setAngles({});
  aimAhead();
}

void Fort::ChangeCannon(int32_t type) {
  if (!cannon(type)) return Debug::Log(Debug::ERROR, "Failed to change cannon: {0}", type);
  // active() goes by m_ActiveCannon, so the old cannon is released before that changes and the new
  // one initialized after. An unknown type has left everything as it was.
  active().Release();
  resetAim(type);
  m_ActiveCannon = type;
  if (m_FortSystem->weapons().isOrdinary(type)) m_baseCannon = type;
  active().Initialize();
  const BD2Plus_AnimationDatabase& clips = *m_FortSystem->fishes().stage.clips;
  m_SpriteAnimBody->Play(clips.GetAnimationClip(active().AnimationTag(), "body"));
  m_SpriteAnimMuzzle->Play(clips.GetAnimationClip(active().AnimationTag(), "muzzle"));
  m_State = IDLE;
}

void Fort::OnShootSuccess(int32_t type) {
  m_State = SHOOT;
  if (!m_IsLocalPlayer) return;
  m_FortSystem->CostUserCredit(type);
  if (std::exchange(m_firstShoot, false)) m_FortSystem->events().EVENT_PLAYER_READY();
}

void Fort::OnShootEnd(int32_t) {
  // A lock that came during the shot has replaced SHOOT and must stand.
  if (m_State == SHOOT) m_State = IDLE;
  if (m_readyChangeCannon) ChangeCannon();
}

// The second call, with {-1, 1}, gives an offset of {-0.25, 1.25}, which is {-37.5, 187.5} at a
// distance of 150; it is then turned with the fort.
Vec2 Fort::GetPullbackPosition() {
  constexpr Vec2 kAround[] = {{0, 0}, {-1, 1}, {1, 1}, {-1, -1}, {1, -1}};
  const Vec2 offset = kAround[size_t(m_pullbackIndex++) % std::size(kAround)] * 0.25f + Vec2{0, 1};
  return position() + RotateXY(offset * FISH_PULLBACK_DISTANCE, object().angles().z);
}

}  // namespace fish
