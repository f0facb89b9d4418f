#pragma once

#include <deque>
#include <memory>

#include "games/fish/common/forts/bonus_controller.h"

namespace fish {

// One seat's bonus weapon, from the catch that has brought it until its win is paid.
struct BonusGame : Thing {
  int32_t code = 0;    // of the hit whose result comes next
  int32_t serial = 0;  // of the bullet that has brought it
  int32_t playerID = 0, bet = 0;
  bool isLocal = false;
  int32_t winOdds = 0;
  int32_t fishOdds = 0;    // of the fish that has carried it
  int32_t multiplier = 1;  // of a power-up's win, at last
  int32_t rushTimes = 0;   // these two as the catch's result has them
  Ref<FishBase> fish;      // that has carried it
  Vec2 at;                 // where that was caught
  Banner banner;
  std::deque<BlastResultInfo> answers;  // that have not been shown
  bool isAnswered = false;              // the last one has come
  std::optional<Vec2> syncShoot;        // where another player has aimed it
  std::vector<Ref<Object>> props;       // on the field, gone with it
  std::vector<Ref<FishBase>> held;      // caught, and not let go yet
  double givenUpAt = 0;                 // 0: never
  Run running;

  int32_t win() const { return bet * winOdds; }
  bool isOver() const { return isAnswered && answers.empty(); }
};

// How one weapon's games go.
struct BonusManner {
  std::string logTag;
  enumFishKind target;      // the fish that carries it; NONE: any catch may bring it
  uint32_t fortBit = 0;     // 0: the fort goes on firing
  bool needsFish = true;    // else it runs without one that has just gone, too
  double patience = 0;      // seconds for which another seat's waits for a result; 0: for ever
  bool endsAtOnce = false;  // with its level, whatever it still shows; and the server is not told of an early end
};

// Runs all games of one weapon. A game is told as a routine, the same on every client: the player's own asks the server
// which fish it catches, the others' follow by the results that everybody gets. A game's code is made of the catching
// bullet's, and grows by one with each result after which it goes on.
class BonusGames : public BonusController {
 public:
  void Begin(const BlastResultInfo&, FishBase* killed) override;
  void UpdateState(const BlastResultInfo&) override;
  void SyncShoot(const SyncBulletData&) override;
  bool awaitsShot(int32_t bulletCode) const override {
    const BonusGame* game = find(bulletCode);
    return game && !game->isLocal && !game->syncShoot;
  }
  int32_t betOf(const BlastResultInfo& blast) const override {  // its own hits cost nothing
    const BonusGame* game = find(blast.m_BulletCode);
    return game ? game->bet : blast.m_Bet;
  }
  void Cleanup() override;
  void Cleanup(int32_t player) override;

 protected:
  using Game = Ref<BonusGame>;
  using Manner = BonusManner;
  explicit BonusGames(Manner manner) : m_manner(std::move(manner)) {}

  virtual Routine show(Game) = 0;
  virtual int32_t nextCode(const BonusGame& game, const BlastResultInfo&) const { return game.code + 1; }
  virtual void ended(BonusGame&) {}  // also before its time
  virtual void total(BonusGame&) {}  // its win is complete, or as far as it will come
  virtual void pay(BonusGame&);
  virtual void close(BonusGame&);  // tells the server that the player has left it
  void keepWaiting(BonusGame&, bool forEver = false) const;

  void SendShootReq(BonusGame&, Vec2 at = {});
  void SendBlastReq(BonusGame&, std::vector<int16_t> fishes);
  static Wait answer(Game);  // until there is one
  static BlastResultInfo takeAnswer(BonusGame&);
  void KillFishes(const BlastResultInfo&, FishBase::Effect = FishBase::Effect::NONE);
  static void letGo(BonusGame&);                          // the fish that it holds
  void RollWin(BonusGame& game, const BlastResultInfo&);  // adds its odds
  BonusGame* find(int32_t code) const;                    // that waits for a result
  BonusGame& create(const BlastResultInfo&, int32_t code, FishBase*);
  Object& spawn(BonusGame&, std::string_view shape, Vec2 at, float angle = 0);
  void recycle(BonusGame&, Object&);
  const Fort& fort(const BonusGame& game) const { return forts().GetFort(game.playerID); }
  enumFishKind target() const { return m_manner.target; }

 private:
  void onUpdate() final;
  void release(BonusGame&);
  void terminate(BonusGame&);
  template <class Condition>
  void terminateEach(Condition);

  const Manner m_manner;
  std::vector<std::unique_ptr<BonusGame>> m_games;
};

}  // namespace fish
