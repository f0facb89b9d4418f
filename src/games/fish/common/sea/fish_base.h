#pragma once

#include "games/fish/common/rules/fish_path_behavior.h"
#include "games/fish/common/sea/fish_effect_controller.h"
#include "games/fish/common/sea/fish_parts.h"
#include "games/fish/common/stage/state_machine.h"
#include "games/fish/common/ui/award_manager.h"

namespace fish {

class BD2Plus_FishSystem;
struct SeaStage;

ENUM_CLASS(enumFishState, int32_t, IDLE, MOVING, GETTING, DYING, DEAD, DELAY_GETTING)

// One fish of the level, from the level's start to its end. It has an object from the fish pool only while it swims or
// is being caught (GETTING; DELAY_GETTING while a bonus weapon holds it back). The fish system drives it by the level's
// clock; its kind says what a catch looks like.
class FishBase : public Thing {
 public:
  using State = enumFishState;
  using Effect = ENUM_FISH_EFFECT_TYPE;
  static constexpr int TOP_LAYER_ORDER = 8000;  // of caught fish

  Event<FishBase&> onSpawnAction, onDespawnAction;
  Event<State> onStateChanged;

  FishBase(const FishPlan&, BD2Plus_FishSystem&);
  void DoUpdate(float gameTime);
  virtual void Sync(float syncTime);
  virtual void Release();
  void comeBack(float gameTime);  // to where it was last, for a catch that is told late
  virtual void ToggleAnimation(bool isOn);
  void AssignLayerOrder(int layerOrder) { m_layerOrder = layerOrder; }
  void Follow(std::unique_ptr<Motion> motion) { m_Motion = std::move(motion); }  // in place of its path

  void SetKill(const BlastData&);
  void OnGet();  // of one that swims or is held
  void OnDelayGet() { m_State.Transition(State::DELAY_GETTING); }
  void Die() { m_State.Transition(State::DYING); }
  virtual void Leave();  // the level is over: it fades, and can't be hit
  void ApplyEffect(Effect, Callback<void()> finished = {});
  virtual void OnHit(bool isLocal);  // by a bullet, whether that catches it or not
  void ToggleCollision(bool toggle);
  void ToggleShadow(bool toggle) { m_hasShadow = toggle, shade(); }
  void shade();  // if effects are wanted
  void ToggleBlocked(bool toggle) { m_isBlocked = toggle; }

  const FishPlan& plan() const { return m_Plan; }
  const sFishInfo& Info() const { return m_Plan.info; }
  Rank rank() const;
  const BlastData& blastData() const { return m_BlastData; }
  State state() const { return m_State.Current; }
  bool isAlive() const { return m_isAlive; }
  bool isSpawned() const { return bool(m_Transform); }
  bool isKilled() const { return m_isKilled; }
  bool isBlocked() const { return m_isBlocked; }
  Ref<Object> transform() const { return m_Transform; }
  Ref<FishIdentifier> identifier() const { return m_FishIdentifier; }
  virtual Vec2 position() const { return vec2(m_Transform->pos()); }

  const std::vector<Ref<Collider>>& hitAreas() const;  // none while it can't be hit
  float reach() const;                                 // none of them is farther from its position
  bool IsInside() const { return bool(GetFocusedTransform({})); }
  Ref<Object> GetFocusedTransform(Vec2 origin) const;  // the nearest hit area on the screen

 protected:
  virtual void UpdateIdle(float gameTime);
  virtual void UpdateMoving(float gameTime);
  virtual void UpdateGetting(float /*gameTime*/) {}
  virtual void UpdateDying(float /*gameTime*/) {}
  virtual void ToGetting();
  virtual void ToDying() = 0;
  virtual void ToDelayGetting() { m_isAlive = false; }
  virtual void OnSpawned();
  virtual void OnDespawned() {}
  virtual void FadeIn(float duration);  // from nothing
  virtual void FadeOut(float duration) { sprite().FadeOut(duration); }

  const SeaStage& stage() const;
  BD2Plus_FishSpriteAnimation& sprite() const { return *m_FishIdentifier->sprite; }
  void enter(State state) { m_State.Transition(state); }
  void playClip(std::string_view clip, Callback<void()> finished = {});
  void PlaySFX(Cue) const;  // softer for another seat's catch
  void ShowAward(BD2Plus_AwardManager::ENUM_AWARD_TEXT_TYPE localText) const;
  void Shrink(float secs, Ease::Kind);        // to nothing, and then it is dead
  void dropHitArea(std::string_view name);    // until it comes anew
  Tween after(float secs, Callback<void()>);  // dropped when it loses its object

  BD2Plus_FishSystem& m_FishSystem;
  FishPlan m_Plan;
  std::unique_ptr<Motion> m_Motion;
  BlastData m_BlastData;
  Ref<Object> m_Transform;
  float _deltaTime = 0;  // by the level's clock
  int m_layerOrder = 0;

 private:
  void OnStateEntry();
  void Spawn();
  void Despawn();

  BD2Plus_StateMachine<State> m_State;
  Ref<FishIdentifier> m_FishIdentifier;
  std::vector<Ref<Collider>> m_hitAreas;
  struct Place {
    Vec2 at;
    Vec3 angles;
  };
  std::optional<Place> m_left;  // where it was last
  std::string m_clip;           // that its motion has asked for
  float _gameTime = 0;
  bool m_isAlive = false, m_isKilled = false, m_isBlocked = false, m_hasShadow = true;
};

}  // namespace fish
