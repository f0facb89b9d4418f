/*
 * Carries one fish through its states, from waiting through swimming to its catch and death.
 * DoUpdate() runs the step of the present state; each change of state passes through
 * OnStateEntry(), which takes an object from the pool, returns it, or calls the hooks that special
 * fish override. The object, its identifier and the hit areas are held between Spawn() and
 * Despawn(), so code that may run outside that span asks isSpawned() first. A catch is marked by
 * SetKill() and begins to show with OnGet().
 */
#include "games/fish/common/sea/fish_base.h"

#include <algorithm>

#include "games/fish/common/sea/fish_system.h"

namespace fish {

FishBase::FishBase(const FishPlan& plan, BD2Plus_FishSystem& system)
    : m_FishSystem(system), m_Plan(plan), m_Motion(std::make_unique<FishPathBehavior>(plan, system.pathManner)) {
  m_State.OnEntryAction = {this, &FishBase::OnStateEntry};
}

const SeaStage& FishBase::stage() const { return m_FishSystem.stage; }
Rank FishBase::rank() const { return m_FishSystem.kinds()[Info().Kind]; }

// --- its life

void FishBase::DoUpdate(float gameTime) {
  _deltaTime = gameTime - std::exchange(_gameTime, gameTime);
  if (state() == State::MOVING && !isSpawned()) {  // the pool had nothing for it
    log::write(log::Failure,
               text::format("{0} Fish kind: {1}", {m_FishSystem.pathManner.logTag, enumName(Info().Kind)}) +
                   " {transform == null}.");
    return enter(State::DEAD);
  }
  // One step a frame: a state entered here gets its own update in the next. DELAY_GETTING has
  // none, so such a fish stands still.
  if (state() == State::IDLE)
    UpdateIdle(gameTime);
  else if (state() == State::MOVING)
    UpdateMoving(gameTime);
  else if (state() == State::GETTING)
    UpdateGetting(gameTime);
  else if (state() == State::DYING)
    UpdateDying(gameTime);
}

void FishBase::UpdateIdle(float gameTime) {
  // Bars a late bonus fish from appearing; one that already swims is not affected.
  const bool isTooLate = rank() == Rank::Bonus && gameTime >= m_FishSystem.BONUS_SPAWN_LIMIT_TIME;
  // Killed before it was seen, it must not appear any more.
  if (m_isKilled)
    enter(State::DEAD);
  else if (Info().isDue(gameTime) && !isTooLate)
    enter(State::MOVING);
}

void FishBase::UpdateMoving(float gameTime) {
  const Vec2 from = m_Motion->position;
  // Back to IDLE and not DEAD, so that it can appear again if the clock is set back into its time.
  if (!Info().isDue(gameTime)) return enter(State::IDLE);
  if (!m_Motion->update(gameTime)) {
    // Its path ended early. Without this the fish would still be due, and UpdateIdle() would spawn
    // it again.
    m_Plan.info.EndTime = gameTime;
    return enter(State::IDLE);
  }
  const Vec2 to = m_Motion->position;
  // A fish that has not moved has no direction to turn to and keeps its last angle.
  if (m_Motion->angle || to != from)  // its head is at the bottom of its picture
    m_Transform->setAngles({0, 0, m_Motion->angle.value_or(UpAngle(from - to))});
  m_Transform->setPos(vec3(to));
  if (m_clip != m_Motion->clip) playClip(m_clip = m_Motion->clip);
}

void FishBase::Sync(float syncTime) {
  if (isSpawned()) m_Motion->sync(syncTime);
}

void FishBase::OnStateEntry() {
  const State last = m_State.Last, now = m_State.Current;
  if (now == State::IDLE || now == State::DEAD) {
    Despawn();
  } else if (now == State::MOVING && last == State::IDLE) {
    Spawn();
    OnSpawned();
    onSpawnAction(*this);
  } else if (now == State::GETTING) {
    ToGetting();
  } else if (now == State::DYING) {
    const bool wasShown = isSpawned() && last != State::DYING;
    // A caught fish gets its death scene. Others get it only if the system allows this and they
    // were on show, and entering DYING twice doesn't repeat it.
    if (last == State::GETTING || (m_FishSystem.diesUncaught() && wasShown)) ToDying();
  } else if (now == State::DELAY_GETTING) {
    ToDelayGetting();
  }
  // Asks state() anew, since a hook above may have gone further: a Dragon's ToDying() ends in
  // DEAD.
  onStateChanged(state());
}

void FishBase::Spawn() {
  constexpr Vec3 kOffScreen{2048, 0};  // until its first step
  m_FishIdentifier = m_FishSystem.SpawnFish(Info());
  m_Transform = m_FishIdentifier->object();
  m_Transform->setPos(kOffScreen);
  // Must precede ToggleCollision(), which leaves the hit areas off for a fish that isn't alive.
  m_isAlive = true;
  m_isBlocked = false;
  ToggleCollision(true);
  // Gathered anew at each spawn, so areas dropped in an earlier life are back.
  m_hitAreas = m_FishIdentifier->colliders->below<Collider>();
  m_FishIdentifier->effects->Initialize(Info().Kind, *stage().effects);
  sprite().SetOrder(m_layerOrder);
  ToggleShadow(true);
}

void FishBase::OnSpawned() {
  playClip(m_clip = m_Motion->clip);
  FadeIn(1);
}

void FishBase::Despawn() {
  // Entering DEAD after IDLE comes here twice; the second time there is nothing to return or to
  // report.
  if (!isSpawned()) return;
  // The hook runs while the object is still there to be read.
  OnDespawned();
  m_left = {position(), m_Transform->angles()};
  m_FishIdentifier->effects->CancelEffect();
  sprite().ResetAlpha(1);
  // A fade or shrink left running would act on an object that the pool may already have given to
  // another fish.
  tween::killOn(this);
  tween::killOn(m_Transform);
  // The member is emptied before the pool gets the object, so from here on the fish no longer
  // counts as spawned.
  m_FishSystem.RecycleFish(*std::exchange(m_Transform, {}));
  m_FishIdentifier = {};
  m_hitAreas.clear();
  m_isAlive = false;
  onDespawnAction(*this);
}

// One that has never been seen may be here by the server's clock.
void FishBase::comeBack(float gameTime) {
  constexpr float kClocksDiffer = 9, kFromItsEnds = 0.5f;
  if (isSpawned() || m_isKilled) return;
  if (!m_left) {
    // The nearest moment at which the fish is surely under way. For one due from 10 to 80 and a
    // clock at 5 this is 10.5, which is 5.5 off and accepted; at a clock of 1 it is 9.5 off and
    // refused.
    const float seen = std::max(Info().StartTime + kFromItsEnds, std::min(gameTime, Info().EndTime - kFromItsEnds));
    if (state() == State::DEAD || std::abs(seen - gameTime) > kClocksDiffer) return;
    m_Motion->sync(seen);
    m_Motion->update(seen);
    m_left = {m_Motion->position, {}};
  }
  const Place last = *m_left;
  // Spawning happens only on the way from IDLE to MOVING, so both are entered in turn.
  enter(State::IDLE);
  enter(State::MOVING);
  const Vec2 edge = m_FishSystem.field().half;
  // Held within the field's edges, so that a fish which left beyond them returns in view.
  m_Transform->setPos({std::clamp(last.at.x, -edge.x, edge.x), std::clamp(last.at.y, -edge.y, edge.y)});
  m_Transform->setAngles(last.angles);
}

void FishBase::Release() {
  // Entered before the callbacks are cleared, so the listeners still hear of the despawn.
  enter(State::DEAD);
  m_left.reset();
  onSpawnAction.clear();
  onDespawnAction.clear();
  onStateChanged.clear();
}

void FishBase::Leave() {
  ToggleCollision(false);
  // One that is already being caught is left to its own ending.
  if (m_isAlive) FadeOut(m_FishSystem.leavingTime);
}

// --- its catch

void FishBase::SetKill(const BlastData& data) {
  // Only a mark: the state stays as it is until OnGet(), or until UpdateIdle() finds a fish that
  // was never shown.
  m_isKilled = true;
  m_BlastData = data;
}

void FishBase::OnGet() {
  // A second call finds the fish in GETTING and does nothing.
  if (state() == State::MOVING || state() == State::DELAY_GETTING) enter(State::GETTING);
}

void FishBase::ToGetting() {
  // Also keeps later calls of ToggleCollision(true) without effect until the next spawn.
  m_isAlive = false;
  ToggleCollision(false);
  sprite().SetOrder(TOP_LAYER_ORDER);
}

void FishBase::ShowAward(BD2Plus_AwardManager::ENUM_AWARD_TEXT_TYPE localText) const {
  stage().awards->SpawnCoins(position(), Info().Kind, m_BlastData);
  stage().awards->SpawnTextAward(m_BlastData, position(),
                                 m_BlastData.IsLocal ? localText : BD2Plus_AwardManager::TEXT_BLUE);
}

void FishBase::Shrink(float secs, Ease::Kind ease) {
  tween::scale(m_Transform, Uniform(0), secs).ease(ease).onDone({this, [this] { enter(State::DEAD); }});
}

// Another call of the same frame may have taken its object just before.
Tween FishBase::after(float secs, Callback<void()> call) {
  // Tied to this fish, so Despawn() cancels calls that are still waiting.
  return tween::call(this, secs, {this, [this, call = std::move(call)] {
    if (isSpawned()) call();
  }});
}

void FishBase::PlaySFX(Cue sfx) const { stage().sound->PlaySFX(sfx, OffsetOf(m_BlastData.IsLocal)); }

// --- its looks

void FishBase::playClip(std::string_view clip, Callback<void()> finished) {
  sprite().Play(stage().clips->GetAnimationClip(m_FishSystem.FishTag(Info().Kind), clip), std::move(finished));
}

void FishBase::shade() {
  if (isSpawned()) sprite().object().find("shadow")->setActive(m_hasShadow && !stage().data->isLowQuality());
}

void FishBase::ToggleAnimation(bool isOn) { sprite().setEnabled(isOn); }

void FishBase::FadeIn(float duration) {
  sprite().ResetAlpha(0);
  sprite().FadeIn(duration);
}

void FishBase::ApplyEffect(Effect effect, Callback<void()> finished) {
  if (isSpawned()) m_FishIdentifier->effects->ApplyEffect(effect, std::move(finished));
}

void FishBase::OnHit(bool isLocal) {
  if (isLocal || m_FishSystem.flashesForAll) ApplyEffect(Effect::FLASH);
}

// --- where it can be hit

void FishBase::ToggleCollision(bool toggle) {
  if (isSpawned()) m_FishIdentifier->colliders->setActive(toggle && m_isAlive);
}

const std::vector<Ref<Collider>>& FishBase::hitAreas() const {
  // Lets callers loop over the result without asking whether the fish can be hit. The other list
  // is the member itself, which Despawn() clears, so the reference must not be kept.
  static const std::vector<Ref<Collider>> none;
  return isSpawned() && m_Motion->canBeHit && m_FishIdentifier->colliders->activeSelf() ? m_hitAreas : none;
}

float FishBase::reach() const {
  float far = 0;
  // The farthest edge of a hit area from the fish's middle: one 40 away with a radius of 15 gives
  // 55, and 110 at a scale of 2. Uses the full list, so it also works while collisions are off.
  for (const Ref<Collider>& area : m_hitAreas) far = std::max(far, length(area->object().pos()) + area->radius);
  return isSpawned() ? far * m_Transform->scale().x : 0;
}

void FishBase::dropHitArea(std::string_view name) {
  std::erase_if(m_hitAreas, [name](const Ref<Collider>& area) { return area->object().name == name; });
}

Ref<Object> FishBase::GetFocusedTransform(Vec2 origin) const {
  Ref<Object> nearest;
  float least = 0;
  for (const Ref<Collider>& area : hitAreas()) {
    const Vec2 at = vec2(area->object().worldPos());
    // The first area on screen is taken whatever its distance; at equal distances the earlier one
    // stays. With none on screen the result is empty.
    if (!m_FishSystem.field().IsInsideScreen(at) || (nearest && Length(at - origin) >= least)) continue;
    nearest = area->object();
    least = Length(at - origin);
  }
  return nearest;
}

}  // namespace fish
