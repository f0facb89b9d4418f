#pragma once

#include <unordered_map>

#include "games/fish/common/sea/fish_base.h"
#include "games/fish/common/sea/fish_layer_manager.h"
#include "games/fish/common/sea/fish_notifier.h"
#include "games/fish/common/sea/script_clock.h"
#include "games/fish/common/ui/game_notifier.h"

namespace fish {

// The parts of the scene that fish show themselves with.
struct SeaStage {
  Ref<BD2Plus_GameData> data;
  Ref<BD2Plus_AnimationDatabase> clips;
  Ref<BD2Plus_SoundManager> sound;
  Ref<BD2Plus_EffectManager> effects;
  Ref<BD2Plus_CameraManager> camera;
  Ref<BD2Plus_AwardManager> awards;
  Ref<GameNotifier> notifier;
  Ref<BD2Plus_UISystem> ui;
  FIELDS(data, clips, sound, effects, camera, awards, notifier, ui)
};

// What a bullet does to the fish that it kills. The last three hold the catch back.
enum class KillLook { Plain, Pushed, Burns, Iced, Held };

struct FishHit {
  FishBase* fish;
  Vec2 area;       // the middle of the hit area
  float distance;  // along the way
};

// Owns the fish of a level, and moves those whose time has come by the level's clock. A game derives from it: it makes
// the fish of each kind, and says what its bullets do to them. The game's states drive it.
class BD2Plus_FishSystem : public Component {
 public:
  SeaStage stage;
  PathManner pathManner;
  size_t mostInABlast = MAX_FISH_CAST_HIT;
  float BONUS_SPAWN_LIMIT_TIME = 340;  // of the level's clock: no bonus fish sets out from then on
  float leavingTime = 2.5f;
  bool flashesForAll = true;  // else only for the player's own hits
  float _moveAudioTimer = 0;  // since a jellyfish king has called
  Callback<Vec2(int32_t player)> pullbackPosition;
  Event<FishBase&> onFishSpawned;

  void CreateFishToPlay(const std::vector<FishPlan>&);
  void CreateFish(const SupplyFishInfo&);
  void CreateFish(Supply);      // throws for a number that is taken and for a kind that it lacks
  void BlockFish(int32_t sid);  // it was dead before the player came
  void CallFishesLeave();
  virtual void Cleanup();

  virtual void Update(float deltaTime);
  void SetServerTime(float time, bool beginGame);
  void InitFishNotification() { m_FishNotifier.SetGameTime(m_clock.server()); }
  void PauseScriptTime() { pause(true); }
  void ResumeScriptTime() { pause(false); }
  const ScriptClock& clock() const { return m_clock; }
  const SeaField& field() const { return pathManner.field; }
  virtual const KindTable& kinds() const { return kNamedKinds; }

  // One that has left meanwhile is shown again. None: it can't be killed.
  virtual FishBase* KillFish(int32_t sid, const BlastData&);
  void HitFish(int32_t bulletType, const std::vector<int16_t>& fishes, bool isLocal = true);
  virtual bool isShown(const FishBase& fish) const { return fish.IsInside(); }  // as a level ends, and fades then
  virtual KillLook lookOf(int32_t bulletType) const = 0;
  virtual bool hasVoice(const BlastData& kill) const { return kill.IsOrdinary; }  // the player's own catch
  virtual bool diesUncaught() const { return false; }  // a fish that is told to die before its catch only stands still
  virtual bool canBeHit(const FishBase&, int32_t /*bulletCode*/) const { return true; }  // false: bullets pass it
  virtual bool paysBossItself(int32_t bulletType) const = 0;  // false: the bullet's bonus pays for it
  virtual std::string FishTag(enumFishKind) const;            // of its clips

  FishBase* GetFish(int32_t fishSID) const;       // of the level, dead ones too
  std::vector<FishBase*> GetFishInScene() const;  // those alive on the screen, in the order in which they came
  std::vector<FishBase*> GetFishInScene(enumFishKind) const;
  FishBase* GetFishInScene(int32_t fishSID) const;
  FishBase* FocusFish(int32_t fishSID, enumFishKind orElse) const;  // to lock on
  // The one of the highest kind on the screen that this bullet can hit, or none.
  FishBase* GetHugeFish(int32_t bulletCode) const;
  size_t FishCount() const { return m_FishListInScene.size(); }
  // The hit areas that a circle meets on its way, the nearest first.
  std::vector<FishHit> Cast(Vec2 from, float radius, Vec2 way) const;
  // Those whose hit areas on the screen it meets, and not too many.
  std::vector<int16_t> fishOnTheWay(Vec2 from, float radius, Vec2 way, Rank spared) const;
  // The same for a square that is pushed along, one side ahead.
  std::vector<int16_t> fishInLane(Vec2 from, float width, Vec2 heading, float distance, Rank spared = Rank::None) const;
  std::vector<int16_t> fishInBlast(Vec2 centre, float range, Rank spared = Rank::Bonus) const {
    return fishOnTheWay(centre, range, {range, 0}, spared);
  }

  FishIdentifier& SpawnFish(const sFishInfo&);  // throws when the pool has none
  void RecycleFish(Object& fish) { m_FishPool->Despawn(fish); }

  FIELDS(stage, pathManner, mostInABlast, leavingTime, m_clock, m_FishPool, m_FishLayerMgr, BONUS_SPAWN_LIMIT_TIME,
         BONUS_FISH_UPDATE_LIMIT_TIME)

 protected:
  void onStart() override;
  virtual std::unique_ptr<FishBase> SetupFish(const FishPlan&) = 0;  // none for a kind that the game lacks
  virtual bool flashes(int32_t bulletType) const = 0;
  virtual void showKill(FishBase&, int32_t bulletType);
  virtual std::string nameInErrors(const sFishInfo& fish) const { return std::to_string(fish.SID); }
  virtual void onSupplied(const FishBase&) {}
  void announce(const FishBase&);  // if it is one of those that are
  void step(float deltaTime);
  void DoUpdateFishes(float time);
  FishBase* fishToKill(int32_t sid) const;  // complains when there is none

  ScriptClock m_clock;
  std::vector<FishBase*> m_FishListInScene;

 private:
  static constexpr int FISH_UPDATE_INTERVAL = 20, FISH_UPDATE_INTERVAL_TOTAL = 600;

  FishBase* AddFish(FishPlan, bool isSupplied);
  std::vector<int16_t> reported(const std::vector<FishHit>&, Rank spared) const;
  void schedule(FishBase&);
  void pause(bool);

  Ref<BD2Plus_Pool> m_FishPool;
  FishLayerManager m_FishLayerMgr;
  float BONUS_FISH_UPDATE_LIMIT_TIME = 320;  // bosses and bonus fish that would start later never do

  FishNotifier m_FishNotifier;
  std::vector<std::unique_ptr<FishBase>> m_FishList;
  std::unordered_map<int32_t, FishBase*> m_FishMap;
  // Who may need an update in each stretch of the level.
  std::array<std::vector<FishBase*>, FISH_UPDATE_INTERVAL_TOTAL / FISH_UPDATE_INTERVAL> m_FishListSplit;
};

}  // namespace fish
