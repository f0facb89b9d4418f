#pragma once

#include <map>

#include "games/fish/common/forts/fort_system.h"

namespace fish {

// Runs one kind of bonus weapon for all seats; it stands below the fort system, which hands it the results. The
// player's own bonus locks their fort and the home button and speaks with the server; another seat's is only shown.
class BonusController : public Component {
 public:
  virtual bool Takes(int32_t bulletType) const { return bulletType == m_Type; }
  // A result names this bonus: for each fish that it has killed, and then once more without one.
  virtual void Begin(const BlastResultInfo&, FishBase* killed) = 0;
  virtual void UpdateState(const BlastResultInfo&) = 0;
  virtual int32_t betOf(const BlastResultInfo& blast) const { return blast.m_Bet; }
  virtual void SyncShoot(const SyncBulletData&) {}
  virtual bool awaitsShot(int32_t /*bulletCode*/) const { return false; }  // though its result is awaited already
  virtual void Cleanup() = 0;                                              // the level is over: all are closed
  virtual void Cleanup(int32_t player) = 0;                                // that seat is left

  FIELDS(m_Type, m_FortSystem)

 protected:
  BD2Plus_FortSystem& forts() const { return *m_FortSystem; }
  const SeaStage& stage() const { return m_FortSystem->fishes().stage; }
  BD2Plus_Network& network() const { return m_FortSystem->network(); }
  bool isLocal(int32_t player) const { return stage().data->IsLocal(player); }
  int32_t codeOf(int32_t player, int32_t serial) const { return BulletHelper::Code(player, m_Type, m_Type, serial); }
  void play(Cue sfx, int32_t player) const { stage().sound->PlaySFX(sfx, OffsetOf(isLocal(player))); }
  Banner banner(int32_t player, const std::string& kind) const;
  void lock(int32_t player, uint32_t fortBit);  // both for the player's own seat only
  void unlock(int32_t player, uint32_t fortBit);

  int32_t m_Type = 0;  // of its cannon and its bullets

 private:
  Ref<BD2Plus_FortSystem> m_FortSystem;
};

// A bonus that a fish carries. Each that runs is kept under the code whose result it waits for.
class FishBonusController : public BonusController {
 public:
  void Begin(const BlastResultInfo&, FishBase* killed) override;
  void UpdateState(const BlastResultInfo&) override;
  void Cleanup() override;
  void Cleanup(int32_t player) override;

 protected:
  struct Info {
    Ref<FishBase> fish;
    int32_t code = 0, playerID = 0, bet = 0;
    int32_t win = 0;  // so far; it begins with the fish's own
    Banner notification;
    Ref<BulletBase> bullet;
  };
  // Its lines in the log. In those of a start, {0} is its code, {1} that of the hit that has brought it, {2} the fish.
  struct Words {
    std::string name;  // "bomb", as its steps begin
    std::string_view ownStart, otherStart;
    std::string cleanup;
  };
  struct Manner {
    Words words;
    int32_t INIT_BONUS_ID;
    uint32_t fortBit;  // 0: the fort goes on firing
    Cue title;
    bool isHeardByOthers = true;
  };
  explicit FishBonusController(Manner manner) : m_manner(std::move(manner)) {}

  virtual bool isCarriedBy(enumFishKind) const = 0;
  virtual int32_t firstCode(const BlastResultInfo&, const FishBase& killed) const;  // whose result it waits for
  virtual void create(Info&, const BlastResultInfo&) = 0;
  virtual void update(Info, const BlastResultInfo&) = 0;  // it is no longer kept: finish() it, or keep() it anew
  virtual void close(const Info&) {}                      // before its time; the player's own has to tell the server

  Info* find(int32_t code);
  void keep(const Info& info) { m_running[info.code] = info; }
  virtual void report(const Info& info, int32_t betType) const {  // the player's own, to the operator's statistics
    forts().addStatistics(m_Type, betType, 0, info.win);
  }
  // Waits, shows the win, waits again, and gives the seat free.
  void finish(const Info&, int32_t betType, float beforeTheWin, float afterIt);
  void logStep(std::string_view what, int32_t code) const;

  const Manner m_manner;

 private:
  Routine End(Info, float beforeTheWin, float afterIt);
  void drop(const Info&);

  std::map<int32_t, Info> m_running;
};

}  // namespace fish
