#pragma once

#include "backend/fish/table.h"
#include "games/fish/zanqui/rules/records.h"

namespace backend::zanqui {

// The shooters' table with an item slot for each player: every shot that is paid for fills its bar a little.
class Table : public fish::FishTable {
 public:
  static const Rules rules;

  explicit Table(Site site) : FishTable(std::move(site), rules) {}

  void welcome(Seat&) override;
  fish::Move plan(fish::Gunner&) override;
  bool isFairGame(const fish::Fish&) const override;
  void useItem(fish::Gunner&, int16_t item);  // the player is told when it can't be used
  int16_t usableItem(const fish::Gunner&);    // 0: none

 private:
  struct Slot {
    int16_t progress = 0, item = 0;
    int64_t bets = 0;  // that have filled it
  };

  std::unique_ptr<fish::Bonus> bonusOf(fish::Gunner&, const fish::Fish&, int32_t odds) override;
  void charged(fish::Gunner&, const fish::ShootReq&) override;
  void grant(fish::Gunner&, const std::string& wish) override;
  void changeCannon(fish::Gunner& guest) override;
  void tellPlayers() override;
  void tellSupply(const ::fish::SupplyFishInfo&) override;
  ::fish::HitData hitData(const fish::Fish&, fish::Vec2 direction) const override;
  void woke() override;
  void left(const Player&) override;

  std::vector<BD2PlusZQ::PlayerInfo> playersWithSlots();
  void fill(fish::Gunner&, int16_t item);
  BD2PlusZQ::SlotData::Result verdict(const fish::Gunner&, int16_t item);
  void callZanqui();
  void summon(int chair);

  std::map<const Purse*, Slot> m_slots;  // a player who comes back finds theirs as it was
  double m_zanquiUntil = 0;
};

}  // namespace backend::zanqui
