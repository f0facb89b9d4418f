#pragma once

#include <deque>

#include "games/fish/common/forts/cannon_base.h"
#include "games/fish/common/forts/input_manager.h"

namespace fish {

class BD2Plus_FortSystem;

// One seat's gun. It slides in with its player and out with them. The player's own fires where they touch, or by
// itself, and watches that they are still there; another seat's fires the shots that the server has told of, one after
// the other. It fires only while it is IDLE. A game derives from it for its cannons and their order.
class Fort : public Component {
 public:
  enum ENUM_FORT_STATE { NONE, IDLE, ENTER, BREAK, SHOOT, LOCK, CHANGE };
  // Each bonus has a bit below LOCK_SYSTEM.
  enum ENUM_LOCK_STATUS : uint32_t {
    LOCK_BOMB = 1,
    LOCK_ELECTRIC = 2,
    LOCK_FLAME = 16,
    LOCK_ALL = 31,
    LOCK_SYSTEM = 32
  };

  static constexpr int IDLE_MAX_TIME = 180;  // seconds; then the player is asked

  bool m_autoShoot = false;
  bool m_resumesAuto = false;  // it has to wait for a level to begin, or until a bonus cannon has gone
  void resumeAuto();           // if it may

  void Initialize(int32_t id, BD2Plus_FortSystem&);
  void SetAsLocalPlayer();
  void Enter(int32_t cannon);
  void Break();
  virtual void Release();
  void Reset();
  void Update(float deltaTime);
  virtual void updateCannons(float deltaTime);  // between two levels, too

  void Lock(uint32_t status);
  void Unlock(uint32_t status);
  void Hide(bool isOn);
  virtual void ChangeCannon();  // the button: to the next one, once a shot that runs has ended
  virtual void ChangeCannon(int32_t cannon);
  virtual void ToggleFlameShoot(bool isOn) { m_flameShoot = isOn; }  // by itself
  virtual void ToggleFlameIcon(bool isOn) { m_FlameIcon->setActive(isOn); }
  void StartTimer(float time, Callback<void()>);  // it runs while the fort is updated
  void Cmd_Shoot(const SyncBulletData& shot) { m_SyncBulletQueue.push_back(shot); }
  void ClearSyncBullets() { m_SyncBulletQueue.clear(); }

  int32_t ID() const { return m_ID; }
  int32_t ActiveCannon() const { return m_ActiveCannon; }
  int32_t baseCannon() const { return m_baseCannon; }  // the last one that is paid for
  bool isLocalPlayer() const { return m_IsLocalPlayer; }
  uint32_t LockStatus() const { return m_LockStatus; }
  ENUM_FORT_STATE state() const { return m_State; }
  Vec2 position() const { return vec2(object().pos()); }
  virtual Vec2 GetPullbackPosition();  // for a big fish; five in turn, so that they do not cover each other
  BD2Plus_FortSystem& system() const;
  BD2Plus_InputManager& input() const { return *m_InputMgr; }

  virtual float cooldownOf(int32_t /*cannon*/, float usual) const { return usual; }
  virtual bool aimsAlongTheEdge() const { return false; }  // at what is behind it; else the cannon stays as it is
  virtual bool keepsPace() const { return false; }  // what a frame takes too long is made up for with the next shot

  FIELDS(m_CannonTransform, m_SpriteAnimBody, m_SpriteAnimMuzzle, m_FlameIcon, m_InputMgr, MOVE_DISTANCE, m_MoveTime,
         m_LeavesEvenly)

 protected:
  static constexpr float FISH_PULLBACK_DISTANCE = 150;

  virtual std::vector<std::unique_ptr<CannonBase>> makeCannons() = 0;
  virtual int32_t nextCannon() const = 0;
  virtual void resetAim(int32_t nextCannon);
  virtual void replayShots();  // of another player, in each frame
  void replay();               // the next one
  virtual void updateLocal(float deltaTime);
  virtual void aimAndShoot();  // the player wants to, at m_touchPos
  virtual void OnShootSuccess(int32_t cannon);
  virtual void OnShootEnd(int32_t cannon);
  void onLate() override { place(); }
  virtual bool checkIdle(float deltaTime);  // true: the player is asked whether they are still there
  CannonBase* cannon(int32_t type) const;
  CannonBase& active() const { return *cannon(m_ActiveCannon); }
  void aimAhead();

  Ref<Object> m_CannonTransform, m_FlameIcon;
  Ref<BD2Plus_SpriteAnimation> m_SpriteAnimBody, m_SpriteAnimMuzzle;
  ENUM_FORT_STATE m_State = NONE;
  std::deque<SyncBulletData> m_SyncBulletQueue;
  Vec2 m_touchPos;
  float m_idleTimer = 0;
  int m_pullbackIndex = 0;
  bool m_flameShoot = false, m_readyChangeCannon = false;

 private:
  void place();
  void slide(float to, float secs, Callback<void()> done = {});
  void Timeout();

  Ref<BD2Plus_InputManager> m_InputMgr;
  Ref<BD2Plus_FortSystem> m_FortSystem;
  std::vector<std::unique_ptr<CannonBase>> m_CannonList;
  int32_t m_ID = 0, m_ActiveCannon = 0, m_baseCannon = 0;
  uint32_t m_LockStatus = LOCK_ALL;
  Vec2 m_seatPos;                                // on a screen of 16:9
  float m_away = 1;                              // 0 at its seat, 1 off the screen
  float MOVE_DISTANCE = 175, m_MoveTime = 1.5f;  // to its seat
  bool m_LeavesEvenly = false;                   // else ever slower
  Tween m_slide;
  Callback<void()> _timerCallback;
  float _timer = 0;
  bool m_IsLocalPlayer = false, m_frozen = false, m_firstShoot = false;
};

}  // namespace fish
