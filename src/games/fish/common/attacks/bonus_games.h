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
  int32_t rushTimes = 0;  // these two as the catch's result has them
  Ref<FishBase> fish;     // that has carried it
  Vec2 at;                // where that was caught
  Banner banner;
  std::deque<BlastResultInfo> answers;  // that have not been shown
  bool isAnswered = false;              // the last one has come
  std::optional<Vec2> syncShoot;        // where another player has fired it from
  std::vector<Ref<Object>> props;       // on the field, gone with it
  std::vector<Ref<FishBase>> held;      // caught, and not let go yet
  Run running;

  int32_t win() const { return bet * winOdds; }
  bool isOver() const { return isAnswered && answers.empty(); }
};

// Runs all games of one weapon. A game is told as a routine, the same on every client: the player's own asks the server
// which fish it catches, the others' follow by the results that everybody gets. A game's code is made of the catching
// bullet's, and grows by one with each result after which it goes on.
class BonusGames : public BonusController {
 public:
  void Begin(const BlastResultInfo&, FishBase* killed) override;
  void UpdateState(const BlastResultInfo&) override;
  void SyncShoot(const SyncBulletData&) override;
  void Cleanup() override;  // those that wait for no more results play on
  void Cleanup(int32_t player) override;

 protected:
  using Game = Ref<BonusGame>;
  struct Manner {
    std::string logTag;
    enumFishKind target;   // the fish that carries it; NONE: any catch may bring it
    uint32_t fortBit = 0;  // 0: the fort goes on firing
  };
  explicit BonusGames(Manner manner) : m_manner(std::move(manner)) {}

  virtual Routine show(Game) = 0;
  virtual int32_t nextCode(const BonusGame& game, const BlastResultInfo&) const { return game.code + 1; }
  virtual void ended(BonusGame&) {}  // also before its time
  virtual void pay(BonusGame&);
  virtual void close(BonusGame&);  // tells the server that the player has left it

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
