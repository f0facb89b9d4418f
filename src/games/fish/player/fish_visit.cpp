/*
 * Plays a shooter at a local server as a player would and checks what becomes of the scene and the
 * credit. sitDown comes first: it picks the script by which later calls begin, answer and come to
 * rest. The short steps deal with single messages and pictures, while the two long ones run a
 * whole bonus or ten minutes of fire and then compare what is left.
 */
#include "fish_visit.h"

#include <gtest/gtest.h>

#include "engine/engine.h"
#include "engine/scene/scene.h"
#include "games/fish/common/ui/ui_system.h"

static const std::string kMessageBox = "TopFrame/MessageBox/Window/";

static GamePlayer scriptOf(const std::string& name) {
  for (const GamePlayer& player : gamePlayers())
    if (player.name == name) return player;
  throw Error("there is no script for " + name);
}

void FishVisit::sitDown(const std::string& name) { enter(m_script = scriptOf(name)); }

void FishVisit::look(const std::string& name) {
  // m_looks goes up only when a picture is taken, so the numbers run on without gaps across all
  // names.
  if (std::getenv("PICTURES")) picture(text::format("{0}_{1}", {name, ++m_looks}));
}

std::string FishVisit::message(double limit) {
  d.until([this] { return d.canTap(kMessageBox + "Btn_Confirm"); }, limit);
  return d.read(kMessageBox + "Text");
}

void FishVisit::confirm(const std::string& text) {
  d.run(0.3);
  EXPECT_EQ(d.read(kMessageBox + "Text"), text);
  d.tap(kMessageBox + "Btn_Confirm");
  d.run(0.5);
}

void FishVisit::answer() {
  tapFirst(d, m_script.taps);
  if (m_script.answer) m_script.answer(d);
}

void FishVisit::hearLateOf(const std::string& weapon) {
  constexpr double kLate = 25;
  server.deal(weapon);
  // The delay and the run below are equally long, so no banner may show by then; it gets 10
  // seconds more to appear.
  server.fault("game>30", "delay", text::format("{0}", {kLate}));
  m_script.begin(d);
  const auto hasBegun = [] {
    const auto& ui = *scene::one<fish::BD2Plus_UISystem>();
    return ui.GetUIPlayer(ui.ownSeat()).roomOfBanners() > 0;
  };
  d.run(kLate);
  EXPECT_FALSE(hasBegun()) << weapon;
  EXPECT_TRUE(d.until(hasBegun, 10)) << weapon;
  look(weapon + "_late");
  comeToRest();
  expectCredit();
}

// It and all below it, but for what pools hold.
static size_t standingObjects(const Object& top) {
  size_t count = 1;
  // A pool counts as one, since its number of spare objects varies; these are judged through most
  // instead.
  if (!top.get<Pool>())
    for (const Ref<Object>& child : top.children()) count += standingObjects(*child);
  return count;
}

void FishVisit::fireForTenMinutes() {
  constexpr double kLongestLife = 75;  // a slow boss's
  const auto isAutomatic = [this] { return d.sees("GameMenu/AutoLine"); };
  const std::vector<Ref<Pool>> pools = scene::all<Pool>();
  std::map<Object*, double> since;  // of those that are out of a pool
  std::vector<size_t> most(10);     // that the pools hold in each minute, spare ones too
  const auto standing = [] { return standingObjects(*scene::find("/Game")) + standingObjects(*scene::find("/UI")); };
  size_t afterAMinute = 0;
  // 600 * 50 steps make ten minutes at 50 a second, and frame / 3000 yields 0 to 9, the ten slots
  // of most.
  for (int frame = 0; frame < 600 * 50; ++frame) {
    if (frame % 50 == 0) {
      if (!isAutomatic() && d.canTap("GameMenu/Auto")) d.tap("GameMenu/Auto");
      answer();
      ASSERT_FALSE(d.sees(kMessageBox + "Text")) << d.read(kMessageBox + "Text");
    }
    d.step();
    // Built anew at each step, so that an object seen back in its pool loses its old time and
    // starts afresh when it is next spawned.
    std::map<Object*, double> out;
    for (const Ref<Pool>& pool : pools)
      for (const Ref<Object>& each : pool->object().children())
        if (each->activeSelf() && pool->isSpawned(each))
          out[each.get()] = since.contains(each.get()) ? since[each.get()] : Clock::now();
    since = std::move(out);
    for (const auto& [each, time] : since) ASSERT_LT(Clock::now() - time, kLongestLife) << each->path();
    size_t held = 0;
    for (const Ref<Pool>& pool : pools) held += pool->object().children().size();
    most[size_t(frame / 3000)] = std::max(most[size_t(frame / 3000)], held);
    if (frame == 3000) afterAMinute = standing();
  }
  // Fire must stop first, or the game would not come to rest for the count below.
  if (isAutomatic()) d.tap("GameMenu/Auto");
  while (!m_script.rests(d) && Clock::now() < 800) answer(), d.run(0.5);
  play("win");
  EXPECT_GT(server.count("game<20"), 2000);
  EXPECT_EQ(standing(), afterAMinute);
  EXPECT_LT(most.back(), 2 * most.front());
}
