#pragma once

#include <set>

#include "games/fish/common/forts/fort.h"

namespace fish {

class BonusController;

// A game's numbers for its cannons; its bullets have the same.
struct Weapons {
  int32_t first;     // with which a player sits down
  int32_t targeted;  // the last of those that are paid for, shot by shot
  int32_t flame;
  int32_t maxBulletID;  // serials end below it
  bool isOrdinary(int32_t type) const { return type <= targeted; }
};

// The hub of the shooting. It seats and updates the four forts, says whether the player may fire, makes every bullet,
// tells the server of the player's shots and hits, and keeps the codes whose result is still to come. A game derives
// from it for its weapons; the bonus controllers that stand below it get the results of theirs.
class BD2Plus_FortSystem : public Component {
 public:
  Event<int32_t /*seat*/> onJoin, onLeave;
  Event<int32_t /*bulletType*/, const std::vector<int16_t>&, bool /*isLocal*/> onHit;

  virtual const Weapons& weapons() const = 0;
  void Update(float deltaTime);
  void updateBetweenLevels(float deltaTime);  // beams fade, and no more
  void Reset();
  void CleanupBonusState();  // a level has ended
  void Cleanup();            // the room is left

  Fort& GetFort(int32_t index) const { return *m_FortList.at(size_t(index)); }
  Fort& GetLocalFort() const { return GetFort(m_LocalUser->ID); }
  void ActiveFort(int32_t index);
  void InactiveFort(int32_t index);
  virtual void LockAllForts();
  void UnlockAllForts();
  void Cmd_SyncPlayers(const std::vector<PlayerInfo>&);  // the forts follow within two seconds
  void Seat(int32_t index, bool isTaken);                // at once, for a game that is told who comes and goes

  virtual int32_t betsOfAShot(int32_t cannon) const { return cannon != weapons().flame; }
  virtual bool CheckShoot(int32_t cannon);  // tells the player why not, unless too many bullets fly
  virtual std::string wordsOf(uint32_t errorCode) const;
  void CostUserCredit(int32_t cannon);
  BulletBase& SpawnLocalBullet(int32_t cannonType, Vec2 position, int32_t focusFish = -1);
  BulletBase& SpawnLocalFlameBullet(Vec2 position);
  BulletBase& SpawnRemoteBullet(int32_t cannonType, int32_t bulletCode);
  BulletBase& SpawnBullet(std::string_view shape, int32_t bulletCode, bool isLocal, Vec2 at = {});
  void spawnLocalBlast(int32_t bulletCode, Vec2 centre, float range);  // a shot and its hit at once, without a bullet
  void Cmd_SyncPlayerShoot(const BulletInfo&);
  void onChargeFailed(int32_t bulletCode);
  void onHitLost(int32_t bulletCode);

  void OnCreateBullet(int32_t bulletCode);  // its result is awaited from now on
  bool FindSyncBullet(int32_t bulletCode) const { return m_syncBulletList.contains(bulletCode); }
  bool RemoveSyncBullet(int32_t bulletCode) { return m_open.erase(bulletCode), m_syncBulletList.erase(bulletCode) > 0; }

  void beginBonus(const BlastResultInfo&, FishBase* killed);  // the one that the result names, if this fish carries it
  void UpdateBonusState(const BlastResultInfo&);
  int32_t betOf(const BlastResultInfo&) const;
  virtual int32_t firstBonusCode(const BlastResultInfo&, int32_t bulletType) const;  // of one that this result begins
  enum class BonusTrouble { NotFound, TimeOut };
  virtual void onBonusTrouble(BonusTrouble, int32_t /*bulletCode*/) const {}
  virtual void lockForBonus(uint32_t fortBit, int32_t bulletType);  // the player's own; 0: their fort goes on firing
  virtual void unlockAfterBonus(uint32_t fortBit);
  virtual int32_t BonusWin(const BlastResultInfo&) const;  // bosses and bonus fish pay by themselves
  virtual void reportShot(const BlastResultInfo&) const;   // of an ordinary cannon, to the operator's statistics
  void addStatistics(int32_t bulletType, int32_t betType, int32_t bet, int32_t win) const;

  BD2Plus_FishSystem& fishes() const { return *m_FishSystem; }
  BD2Plus_LocalUser& localUser() const { return *m_LocalUser; }
  BD2Plus_Network& network() const { return *m_Network; }
  BD2Plus_EventSystem& events() const { return *m_Events; }

  FIELDS(m_FortList, m_BulletPool, m_LocalUser, m_FishSystem, m_Network, m_Events)

 protected:
  static constexpr size_t MAX_BULLET_SPAWNED = 20;

  void onStart() override;
  virtual std::string_view shapeOf(int32_t bulletType, bool isLocal) const = 0;
  virtual void takeRemoteShot(const BulletInfo&, const BulletParts&);
  virtual HitData hitData(const BulletBase& bullet, const std::vector<int16_t>& /*fishes*/) const {
    return HitData::Of(bullet.heading());
  }
  virtual int32_t flameSerial();  // of the next flame bullet
  int32_t nextSerial();
  virtual int32_t turretOf(int32_t /*bulletType*/) const { return GetLocalFort().baseCannon(); }  // in statistics
  virtual bool bulletsLockHome() const { return true; }
  virtual void OnHit(BulletBase&, const std::vector<int16_t>& fishes);
  virtual void OnError(BulletBase&);  // it flies for ever
  bool checkGate();
  bool isOpen(int32_t bulletCode) const { return m_open.contains(bulletCode); }
  bool hasRoomForABullet(size_t most = MAX_BULLET_SPAWNED) const { return m_open.size() < most; }
  void refuseShot(uint32_t errorCode);
  BonusController* controllerOf(int32_t bulletType) const;

  Ref<BD2Plus_LocalUser> m_LocalUser;
  Ref<BD2Plus_Pool> m_BulletPool;

 private:
  void syncPlayers();
  void OnRecycle(BulletBase&);

  std::array<Ref<Fort>, MAX_PLAYERS> m_FortList;
  Ref<BD2Plus_FishSystem> m_FishSystem;
  Ref<BD2Plus_Network> m_Network;
  Ref<BD2Plus_EventSystem> m_Events;
  std::vector<Ref<BonusController>> m_BonusCtrls;

  std::array<bool, MAX_PLAYERS> m_GameFortStatus{}, m_GameFortStatusRecord{};  // as the server says; as they stand
  float m_syncTimer = 0;
  int32_t m_BulletID = 1;
  std::set<int32_t> m_open;  // the player's shots without a result, which count against the limit
  std::set<int32_t> m_syncBulletList;
};

}  // namespace fish
