#pragma once

#include "backend/rooms/room.h"
#include "bonus.h"

namespace backend::fish {

struct Level {
  std::string script;  // its file
  double seconds;
  int32_t scene;
  std::string name = script;  // as the clients are told
};

struct Gunner {
  int chair = 0;
  std::string nickname;
  Purse* purse = nullptr;
  Seat* seat = nullptr;  // none: a guest
  int32_t bet = 0, winTotal = 0;
  std::map<int32_t, int32_t> flying;  // the bet of each bullet that is paid for and has not hit
  std::unique_ptr<Bonus> bonus;
  double calmUntil = 0;  // no other bonus begins: the last one still locks the cannon

  // How the table plays it, when it is a guest.
  double readyAt = 0;
  int32_t serial = 0, cannon = 0, target = -1;
  int burst = 0;
};

// A shooter's table. It runs the levels by its clock, charges each shot, and lets a hit kill by chance: the more a fish
// and its bonus are worth, the more seldom. Its guests fire like anybody else. A game derives from it for its levels,
// odds and bonus weapons.
class FishTable : public Room {
 public:
  struct Rules {
    std::vector<Level> levels;
    std::vector<::fish::OddsRange> odds;     // by kind
    std::map<std::string, Kind> baits;       // deals that bring a fish, which the player's next hit takes
    int32_t plainCannon, beamCannon, flame;  // those up to the beam's number are paid for
    bool (*picksTables)(const Theme&);
    int32_t areaCannon = -1;  // its hits name several fish, which share the chance
    int32_t twinCannon = -1;  // fires two bullets at once
    int32_t otherBeam = -1;   // locks on a fish, too
    Sea sea{};
    size_t mostInABlast = ::fish::MAX_FISH_CAST_HIT;
    double pays = 0.9;  // of each bet, by a hit on a fish
  };
  FishTable(Site, const Rules&);

  static ::fish::ThemeSetting settings(const Rules&, const Theme&);
  virtual void welcome(Seat&);  // the reply to who has got a chair
  void shoot(Gunner&, const ShootReq&);
  void blast(Gunner&, const BlastReq&);
  void serveWish(Gunner&);
  Gunner& gunnerAt(const Seat& seat) { return m_gunners.at(playerAt(seat).chair); }
  bool isPlaying() const { return !m_isBetweenLevels; }

  // For its bonus weapons, and for who plays without a client.
  virtual Move plan(Gunner&);
  Move aim(Gunner&, int32_t bulletCode, int32_t bet);
  virtual bool isFairGame(const Fish& fish) const { return rankOf(fish) != ::fish::Rank::Bonus && fish.keptFor < 0; }
  virtual int32_t drawOdds(const Fish&);
  virtual void kill(Fish&, int32_t odds, BlastResultInfo&);
  void pay(Gunner&, int64_t win);
  void tell(Gunner&, const BlastResultInfo&);  // its owner at once, the others with the next batch
  virtual int32_t serialOfBonus(const BlastResultInfo& result) const {  // in the first code of what this has begun
    return ::fish::BulletHelper::Decode(result.m_BulletCode).serial;
  }
  void holdClock(double seconds) { m_heldUntil = now() + seconds; }
  double heldFor() const { return std::max(0.0, m_heldUntil - now()); }
  virtual void supply(Kind, const School::Way&, int keptFor = -1);
  ::fish::Rank rankOf(const Fish& fish) const { return m_rules.sea.kinds[fish.info.Kind]; }
  bool isOnScreen(const Fish& fish) const { return m_rules.sea.paths.field.IsInsideScreen(fish.position()); }
  size_t mostInABlast() const { return m_rules.mostInABlast; }
  bool charge(Gunner&, const ShootReq&);  // false: it was refused, and the player is told

  School school;

 protected:
  static std::vector<int32_t> betsOf(const Theme&);
  virtual std::unique_ptr<Bonus> bonusOf(Gunner&, const Fish&, int32_t odds) = 0;  // none for most
  // What any hit may bring, whatever it catches; by its name, when a player is dealt it.
  virtual std::unique_ptr<Bonus> windfall(Gunner&, const std::string& name);
  virtual void charged(Gunner&, const ShootReq&) {}
  // Its commands; a game overrides those whose records are its own.
  virtual void tellPlayers();
  virtual void tellScripts();
  virtual void tellShots(const std::vector<::fish::BulletInfo>&);
  virtual void tellBlasts(const std::vector<BlastResultInfo>&);
  virtual void tellResult(Gunner&, const BlastResultInfo&);
  virtual void tellRefusal(Gunner&, const ShootReq&, Refusal, int32_t refund);
  virtual void tellSupply(const ::fish::SupplyFishInfo&);
  virtual ::fish::HitData hitData(const Fish&, Vec2 direction) const { return ::fish::HitData::Of(direction); }
  virtual void grant(Gunner&, const std::string& /*wish*/) {}  // a deal of the game's own, at the player's next hit
  virtual void changeCannon(Gunner& guest);
  virtual void levelBegins() {}
  virtual Vec2 muzzleOf(int chair) const;
  void woke() override;
  void entered(const Player&) override;
  void left(const Player&) override;
  bool mayLeave(const Player& guest) override { return !m_gunners.at(guest.chair).bonus; }

  void beginBonus(Gunner&, std::unique_ptr<Bonus>, BlastResultInfo&);
  const Level& level() const { return m_rules.levels[m_level]; }
  const Level& nextLevel() const { return m_rules.levels[(m_level + 1) % m_rules.levels.size()]; }
  double timeOfLevel() const { return m_time; }  // or of the pause after it
  bool hasTimeFor(double seconds) const { return m_time + seconds < level().seconds; }
  bool mayBeginBonus(const Gunner& gunner) const { return !gunner.bonus && now() >= gunner.calmUntil; }
  virtual bool serves(const Fish& bait, Kind wanted) const { return bait.info.Kind == wanted; }
  ::fish::GameInfo gameInfo(const Seat&) const;
  std::vector<::fish::PlayerInfo> playerInfos() const;

  const Rules& m_rules;
  std::map<int, Gunner> m_gunners;  // by chair

 private:
  void tick();
  void runClock();
  bool owesADeal() const;
  std::vector<::fish::MainScriptInfo> scripts() const;
  void hit(Gunner&, const BlastReq&, BlastResultInfo&);
  void dealHit(Gunner&, BlastResultInfo&);
  void tryCatch(Gunner&, Fish&, std::optional<double> share, BlastResultInfo&);  // of a bet; none: it is sure
  void playGuest(Gunner&);
  void changeMind(Gunner&);

  size_t m_level = 0;
  double m_time = 0, m_heldUntil = 0;
  bool m_isBetweenLevels = false;
  std::vector<::fish::BulletInfo> m_shots;  // of the next batch
  std::vector<BlastResultInfo> m_blasts;
};

}  // namespace backend::fish
