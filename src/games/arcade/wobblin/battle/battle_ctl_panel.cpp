#include "games/arcade/wobblin/battle/battle_ctl_panel.h"

#include "app/version.h"

REGISTER_COMPONENT(wobblin::BattleCtlPanel)

namespace wobblin {

void BattleCtlPanel::onStart() {
  if (plexaslib::VersionEx::IS_RELEASE_VERSION) return object().setActive(false);
  constexpr std::string_view kEnemies[] = {"Type", "Color", "Sting", "Canon", "JP", "Lucky"};
  int kind = Wobblin_Define::RESULT_ANIMAL1_TYPE;
  for (const std::string_view name : kEnemies)
    add("Fight " + std::string(name), {this, [this, kind = kind++] { m_battle->SetUp(kind); }});
  add("Force End", {m_battle.get(), &BattleCtl::hide});
  addPuppet("Hero", {this, [this] { return m_battle->hero(); }});
  add("Hero BaseBall", {this, [this] { m_battle->start(m_battle->BaseBallStrike({2, 8, 14, 20})); }});
  addPuppet("Enemy", {this, [this] { return m_battle->enemy(); }});
}

void BattleCtlPanel::add(std::string_view name, Callback<void()> act) { m_panel->AddItem(name, std::move(act)); }

void BattleCtlPanel::addPuppet(std::string_view name, Callback<Ref<BattleChara>()> puppet) {
  constexpr size_t kAttacks = 7;
  const auto act = [this, puppet](std::string item, Callback<void(BattleChara&)> what) {
    add(item, {this, [puppet, what] {
      if (const Ref<BattleChara> found = puppet(); found && found->object().active()) what(*found);
    }});
  };
  const std::string who(name);
  act(who + " Idle", [](BattleChara& chara) { chara.Idle(); });
  act(who + " Win", [](BattleChara& chara) { chara.WinPose(); });
  act(who + " Hit", [](BattleChara& chara) { chara.OnDamage(); });
  act(who + " Died", [](BattleChara& chara) { chara.start(chara.EndDamage(true)); });
  for (size_t i = 0; i < kAttacks; ++i)
    act(who + " Attack " + text::number(i + 1), [i](BattleChara& chara) {
      if (i < chara.AttackList().size()) chara.start(chara.Attack(chara.AttackList()[i].name));
    });
}

}  // namespace wobblin
