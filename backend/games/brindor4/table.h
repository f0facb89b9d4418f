#pragma once

#include "backend/fish/table.h"
#include "games/fish/brindor4/rules/fish_kind.h"
#include "games/fish/brindor4/rules/records.h"

namespace backend::brindor4 {

class TableEvent;

// The shooters' table with levels in pairs: a ground, and its king's form. It sends kings and bosses into them.
class Table : public fish::FishTable {
 public:
  static const Rules rules;

  explicit Table(Site site);
  ~Table() override;

  void welcome(Seat&) override;
  void tellWheel(const Brindor4::Network::BlastWheelStartAck&);
  int32_t serialOfBonus(const fish::BlastResultInfo&) const override;
  int32_t drawOdds(const fish::Fish&) override;
  struct Risen {
    int32_t odds, level;
  };
  int32_t send(const std::string& path, fish::Kind, double ahead, int keptFor = -1, std::optional<Risen> = {});
  TableEvent* event() const { return m_event.get(); }  // none most of the time
  Brindor4::Network::EventSettingPacket eventRecord() const;
  void toggleEvent() { m_event ? close() : open(m_plan); }
  void changeEvent(Brindor4::Network::EventType);  // one that isn't known changes nothing

 private:
  bool isFairGame(const fish::Fish& fish) const override {  // kings and events' fish fall to plain shots only
    return FishTable::isFairGame(fish) && rankOf(fish) != ::fish::Rank::Boss && rankOf(fish) != ::fish::Rank::Event;
  }
  std::unique_ptr<fish::Bonus> bonusOf(fish::Gunner&, const fish::Fish&, int32_t odds) override;
  std::unique_ptr<fish::Bonus> windfall(fish::Gunner&, const std::string&) override { return nullptr; }
  void grant(fish::Gunner&, const std::string& wish) override;
  void changeCannon(fish::Gunner& guest) override;
  void kill(fish::Fish&, int32_t odds, fish::BlastResultInfo&) override;
  void tellScripts() override;
  void tellShots(const std::vector<::fish::BulletInfo>&) override;
  void tellBlasts(const std::vector<fish::BlastResultInfo>&) override;
  void tellResult(fish::Gunner&, const fish::BlastResultInfo&) override;
  void tellRefusal(fish::Gunner&, const fish::ShootReq&, Refusal, int32_t refund) override;
  void tellSupply(const ::fish::SupplyFishInfo&) override {}
  void supply(fish::Kind, const fish::School::Way&, int keptFor) override;
  ::fish::HitData hitData(const fish::Fish&, fish::Vec2) const override { return {}; }
  void levelBegins() override;
  void woke() override;
  void entered(const Player&) override;
  void left(const Player&) override;

  Brindor4::Network::BlastResult recordOf(const fish::BlastResultInfo&) const;
  ::fish::LevelInfo levelInfo() const;
  void tellOfPlayer(const Player&, bool hasJoined);
  void sendBosses();
  void sendSeasonal();
  void send(const ::fish::SupplySpecificFishInfo&, int keptFor = -1);

  void runEvents();
  TableEvent* bringerOf(const fish::Fish&) const;
  void open(size_t plan);
  void close();

  int m_sent = 0;  // bosses, into this level
  std::unique_ptr<TableEvent> m_event;
  std::vector<std::unique_ptr<TableEvent>> m_over;  // in this level
  size_t m_plan = 0;                                // the event that runs, or comes next
  uint32_t m_opened = 0;
  double m_turnsAt = 0;  // it closes, or the next one opens
};

}  // namespace backend::brindor4
