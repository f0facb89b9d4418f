#include <gtest/gtest.h>

#include "app/sound/sound_manager.h"
#include "engine/scene/scene.h"
#include "games/fish/brindor4/forts/fort.h"
#include "games/fish/brindor4/game_state_machine.h"
#include "games/fish/player/fish_visit.h"

namespace Brindor4 {
namespace {

const GameStateMachine& game() { return *scene::one<GameStateMachine>(); }

struct Brindor4Table : testing::Test, FishVisit {
  Brindor4Table() : FishVisit("brindor4") { sitDown("PX_Cadrowin"); }

  bool isPlaying() const { return game().CurrentStateID() == fish::ENUM_GAME_STATE::GAMEPLAY; }
  void nextLevel() {
    const auto ground = [] { return game().own.data->level.m_MainScriptSceneID; };
    const int before = ground();
    play("level");
    for (int looks = 0; looks < 20 && !(isPlaying() && ground() != before); ++looks) d.run(2), look("change");
    ASSERT_NE(ground(), before);
  }
};

TEST_F(Brindor4Table, TenMinutesOfSteadyFireLeaveTheServersCreditAndNoMoreObjects) { fireForTenMinutes(); }

TEST_F(Brindor4Table, AutomaticFireTakesANewTargetInTheNextLevel) {
  const auto sharks = [] {
    return game().own.fishes->GetFishInScene(kind(FishType::SHARK));
  };  // only this level has any
  d.tap("Skills/Focus");
  ASSERT_TRUE(d.until([&] { return !sharks().empty(); }, 60));
  dynamic_cast<Player::Fort&>(game().systems.forts->GetLocalFort()).target().Choose(*sharks().front());
  d.tap("GameMenu/Auto");
  server.deal("level");
  ASSERT_TRUE(d.until([this] { return !isPlaying(); }, 30));
  ASSERT_TRUE(d.until([this] { return isPlaying(); }, 60));
  const int before = server.count("game<20");
  d.run(15);
  EXPECT_GT(server.count("game<20"), before + 10);
}

TEST_F(Brindor4Table, AutomaticFireFindsItsFirstTargetByItself) {
  d.tap("Skills/Lightning");
  d.tap("GameMenu/Auto");
  const int before = server.count("game<20");
  EXPECT_TRUE(d.until([&] { return server.count("game<20") > before + 5; }, 40));
  look("auto");
}

TEST_F(Brindor4Table, AutomaticFireGoesOnWhenNoneOfTheChosenKindIsLeft) {
  const auto whales = [] { return game().own.fishes->GetFishInScene(kind(FishType::HUMPBACKWHALE)); };
  d.tap("Skills/Focus");
  server.deal("big");
  ASSERT_TRUE(d.until([&] { return !whales().empty(); }, 20));
  dynamic_cast<Player::Fort&>(game().systems.forts->GetLocalFort()).target().Choose(*whales().front());
  d.tap("GameMenu/Auto");
  ASSERT_TRUE(d.until([&] { return whales().empty(); }, 40));
  const int before = server.count("game<20");
  EXPECT_TRUE(d.until([&] { return server.count("game<20") > before + 5; }, 15));
}

TEST_F(Brindor4Table, TheCreditKeepsAWheelsWinUntilItStops) {
  const auto isLocked = [] { return game().systems.forts->GetLocalFort().LockStatus() != 0; };
  server.fault("game>10", "drop", "", -1);  // what the server says of the seats
  for (const char* deal : {"big", "wheel"}) {
    server.deal(deal);
    d.run(0.2);
    holdFire(d, 0.1);
    d.run(1);
  }
  ASSERT_TRUE(d.until(isLocked, 10));
  for (d.run(2); isLocked(); d.run(0.5)) EXPECT_LT(digitsOf(d.read(ownCredit())), server.money());
  d.run(3);
  EXPECT_EQ(digitsOf(d.read(ownCredit())), server.money());
}

TEST_F(Brindor4Table, AWeaponBeginsWhoseFishHasLeft) {
  for (const char* deal : {"bomb", "laser"}) hearLateOf(deal);
}

TEST_F(Brindor4Table, EachGroundChangesForItsKing) {
  using enum FishType;
  constexpr FishType kKings[] = {KRAKEN_TACO,      KRAKEN_CRAB,    KRAKEN_CRYSTAL,
                                 KRAKEN_CROCODILE, KRAKEN_PHOENIX, RED_DRAGON};
  for (int ground = 0; const FishType king : kKings) {
    if (ground > 0) nextLevel();
    const fish::SeaMap& shown = game().own.maps->NowMap();
    EXPECT_EQ(shown.object().name, "map" + std::to_string(ground++));
    d.run(3);
    look("ground");
    nextLevel();
    EXPECT_EQ(&game().own.maps->NowMap(), &shown);
    const auto kings = [king] { return game().own.fishes->GetFishInScene(kind(king)); };
    d.until([&] { return !kings().empty(); }, 40);
    for (int looks = 0; looks < 4; ++looks) d.run(2.5), look("king");
  }
}

TEST_F(Brindor4Table, SkillsFollowTheFishAndCostTheBetThatIsChosen) {
  const auto credit = [this] { return digitsOf(d.read(ownCredit())); };
  openMenu(d);
  d.tap("GameMenu/Strip/Odds");
  d.run(1);
  look("odds");
  EXPECT_EQ(d.read("GameMenu/Info/Window/View/Page/Kings/Mermaid/Odds"), "100~300");
  scene::find("GameMenu/Info/Window/View")->get<ScrollView>()->place = {0, 0.45f};
  d.run(0.3);
  look("odds");
  d.tap("GameMenu/Info/Window/Close");
  d.tap("PlayerMenu/Bet");
  d.run(0.3);
  look("bets");
  d.tap("PlayerMenu/BetLevels/Window/View/Levels/Bet 50");
  d.run(0.3);
  EXPECT_EQ(d.read("PlayerMenu/Bet/Number"), "50");
  const struct {
    const char *skill, *deal;
    FishType fish;
  } kAims[] = {{"Skills/Focus", "win", FishType::SEATURTLE}, {"Skills/Lightning", "big", FishType::HUMPBACKWHALE}};
  for (const auto& aim : kAims) {
    d.tap(aim.skill);
    d.run(0.7);
    look("skill");
    const int64_t before = credit();
    server.deal(aim.deal);
    const auto isThere = [&](const fish::FishHit& hit) { return hit.fish->Info().Kind == kind(aim.fish); };
    d.until([&] { return std::ranges::any_of(game().own.fishes->Cast({}, 0, {}), isThere); }, 20);
    holdFire(d, 1.2);
    look("skill");
    EXPECT_LT(credit(), before);
    EXPECT_EQ((before - credit()) % 50, 0);
    d.run(8);
  }
}

TEST(Brindor4Alone, LetsASoundThatRepeatsGoOnAmongShortOnes) {
  eng::Driver d("brindor4");
  d.run(0.5);
  auto& sound = *scene::one<fish::BD2Plus_SoundManager>();
  fish::SoundLoop onAShortOnes, onTheCannonsChannel;
  sound.PlaySFX(fish::Sfx::OCTOPUS_VOICE_1);
  sound.StopSound(true);
  onAShortOnes.Play(sound, fish::Sfx::ALARM, fish::Channel::Alarm);
  for (int i = 0; i < 6; ++i) sound.PlaySFX(fish::Sfx::OCTOPUS_VOICE_1 + i);
  onTheCannonsChannel.Play(sound, fish::Sfx::ALARM, fish::Channel::Alarm);
  sound.PlaySFX(fish::Sfx::SFX_SHOOT_01, fish::Channel::Cannon);
  const auto sources = plexaslib::SoundManager::Instance().object().below<SoundSource>();
  EXPECT_EQ(
      std::ranges::count_if(
          sources, [](const auto& each) { return each->playing() && each->loop && each->sound->name == "alarm"; }),
      2);
}

TEST(Brindor4Alone, PlaysAgainstItsLocalServer) {
  eng::Driver d("brindor4");
  d.run(12);
  const int64_t before = digitsOf(d.read(ownCredit()));
  d.press("Canvas/Field");
  d.until([&] { return digitsOf(d.read(ownCredit())) > before; }, 60);
  d.release();
}

}  // namespace
}  // namespace Brindor4
