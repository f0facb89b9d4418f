#pragma once

#include "backend/fish/table.h"
#include "games/fish/brindor2/rules/control_manager.h"
#include "games/fish/brindor2/rules/records.h"

namespace backend::brindor2 {

// The shooters' table with scripts of numbered groups, to which it adds more as it likes. Every fourth stage is a
// king's.
class Table : public fish::FishTable {
 public:
  static const Rules rules;

  explicit Table(Site site);

  void welcome(Seat&) override;
  void kill(fish::Fish&, int32_t odds, fish::BlastResultInfo&) override;
  bool isFairGame(const fish::Fish&) const override;
  // The game's codes and the wire's numbers. Those of a special weapon's shots are all one code; its last is kept.
  int32_t codeOf(int32_t chair, int32_t type, int32_t bulletID);
  int32_t bulletIDOf(int32_t bulletCode) const;
  BD2::pX06_BulletInfo bulletOf(const fish::ShootReq&) const;  // and back:
  fish::ShootReq shotOf(int32_t chair, const BD2::pX06_BulletInfo&);
  void acknowledge(fish::Gunner&, BD2::pX06_BulletInfo);  // a shot that costs nothing

 private:
  std::unique_ptr<fish::Bonus> bonusOf(fish::Gunner&, const fish::Fish&, int32_t odds) override;
  std::unique_ptr<fish::Bonus> windfall(fish::Gunner&, const std::string& name) override;
  bool serves(const fish::Fish& bait, fish::Kind wanted) const override;
  void charged(fish::Gunner&, const fish::ShootReq&) override;
  void supply(fish::Kind, const fish::School::Way&, int keptFor) override;
  void levelBegins() override;
  fish::Vec2 muzzleOf(int chair) const override;
  ::fish::HitData hitData(const fish::Fish& fish, fish::Vec2) const override { return {int32_t(fish.info.Kind), 0}; }
  void woke() override;
  void entered(const Player&) override;

  void tellPlayers() override;
  void tellScripts() override;
  void tellShots(const std::vector<::fish::BulletInfo>&) override;
  void tellBlasts(const std::vector<fish::BlastResultInfo>&) override;
  void tellResult(fish::Gunner&, const fish::BlastResultInfo&) override;
  void tellRefusal(fish::Gunner&, const fish::ShootReq&, Refusal, int32_t refund) override;

  BD2::pX06_MainScriptInfo script() const;
  BD2::pX06_BlastResultInfo resultOf(const fish::BlastResultInfo&) const;
  std::vector<::fish::PlayerInfo> players();
  void addGroup(int32_t group, double secondsAgo = 0, int keptFor = -1);

  BD2::ControlManager m_paths;
  std::map<int32_t, BD2::pX06_BulletInfo> m_special;  // by chair
  std::map<int32_t, int8_t> m_hunted;                 // the last kind that was locked on, by chair
  std::vector<int32_t> m_groups, m_times;             // that were added to this stage
};

}  // namespace backend::brindor2
