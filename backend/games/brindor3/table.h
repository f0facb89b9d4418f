#pragma once

#include "backend/fish/table.h"
#include "games/fish/brindor3/rules/fish_kind.h"
#include "games/fish/brindor3/rules/records.h"

namespace backend::brindor3 {

// The shooters' table with levels in pairs: a ground, and its boss's form, into which the table sends the boss.
class Table : public fish::FishTable {
 public:
  static const Rules rules;

  explicit Table(Site site) : FishTable(std::move(site), rules) {}

  void welcome(Seat&) override;
  void tellWheel(const Brindor3::Network::WheelBonusBegin&);
  void openTreasure(fish::Gunner&);

 private:
  std::unique_ptr<fish::Bonus> windfall(fish::Gunner&, const std::string& name) override;
  bool isFairGame(const fish::Fish& fish) const override {  // kings fall to plain shots only
    return FishTable::isFairGame(fish) && rankOf(fish) != ::fish::Rank::Boss;
  }
  std::unique_ptr<fish::Bonus> bonusOf(fish::Gunner&, const fish::Fish&, int32_t odds) override;
  void changeCannon(fish::Gunner& guest) override;
  void tellScripts() override;
  void tellSupply(const ::fish::SupplyFishInfo&) override {}
  void supply(fish::Kind, const fish::School::Way&, int keptFor) override;
  ::fish::HitData hitData(const fish::Fish&, fish::Vec2 direction) const override;
  void levelBegins() override { m_sent = 0; }
  void woke() override;
  void entered(const Player&) override;
  void left(const Player&) override;

  ::fish::LevelInfo levelInfo() const;
  void grant(fish::Gunner&, const std::string& wish) override;
  void fillTreasures();
  void tellOfPlayer(const Player&, bool hasJoined);
  void sendKings();
  void sendSchools();
  void send(const ::fish::SupplySpecificFishInfo&, int keptFor = -1);
  void send(const std::string& path, fish::Kind, double ahead, int keptFor = -1);

  int m_sent = 0;                      // kings or schools, into this level
  std::map<int, int32_t> m_treasures;  // by chair, in hundredths of a per cent
};

}  // namespace backend::brindor3
