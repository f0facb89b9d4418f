#include "app/device/debug_console.h"
#include "app/version.h"
#include "engine/service/device.h"
#include "games/arcade/common/lamp_ring/fight/fight_game_flow.h"

namespace lamp_ring {

// Lets a tester play each script of a fight by keys, and by buttons while the console is open. Not in a release.
class CheatKey : public Component {
 public:
  Ref<FightGameFlow> MainThread;
  Ref<Object> m_goButtons;

  void order(std::string what) {
    int64_t kind = 0;
    // One of a tester's own moves would hold up the round's fight, the last of them for ever.
    if (valueIn(enumNames(ScheduleKind()), what, kind) &&
        (ScheduleKind(kind) < ScheduleKind::Rock || !MainThread->isPlaying()))
      MainThread->add(ScheduleKind(kind));
    if (what == "Play") MainThread->Play();
    if (what == "Stop") MainThread->Stop();
    if (what == "Close") host::quit();
  }
  FIELDS(MainThread, m_goButtons)
  METHODS(order)

 protected:
  void onStart() override {
    if (plexaslib::VersionEx::IS_RELEASE_VERSION) return setEnabled(false);
    m_goButtons->setParent(nullptr, Keep::Local);  // only a screen of its own can lie above the console
  }

  void onUpdate() override {
    constexpr std::pair<const char*, const char*> kKeys[] = {
        {"f7", "Rock"},         {"f8", "Shock"}, {"f9", "Rotate"}, {"f10", "Lose"}, {"f11", "Growing"},
        {"f1", "FightIn"},      {"f1", "Play"},  {"f12", "Fire"},  {"f2", "Fight"}, {"f2", "Play"},
        {"f3", "SpiderPoison"}, {"f3", "Play"},  {"f6", "Wind"}};
    constexpr std::pair<const char*, Enemy> kEnemies[] = {
        {"d", ENEMY_DRAGON}, {"s", ENEMY_SPIDER}, {"t", ENEMY_GOD}, {"p", ENEMY_PRINCESS}};
    if (input::key("f6")) DebugConsole::IsOpen(!DebugConsole::IsOpen());
    if (input::key("f4")) replayIce();
    if (input::key("f5")) dropIce();
    for (const auto& [key, what] : kKeys)
      if (input::key(key)) order(what);
    for (const auto& [key, enemy] : kEnemies)
      if (input::key(key)) MainThread->ShowEnemyName = enemy;
    m_goButtons->setActive(DebugConsole::IsOpen());
  }

 private:
  void replayIce() {
    if (!MainThread->IcePanel->object().active()) return;
    stopAll();
    start(MainThread->IcePanel->Play());
  }

  void dropIce() {
    Random& random = Random::global();
    Object& copy = MainThread->IcePanel->object().clone(MainThread->Base);
    copy.setPos({float(random.range(100, 300)), float(random.range(-60, 60))});
    copy.setScale({0.3f, 0.3f, 0.3f});
    copy.setAngles({0, 0, 90});
    copy.setActive(true);
    MainThread->Base->setActive(true);
  }
};

}  // namespace lamp_ring

REGISTER_COMPONENT(lamp_ring::CheatKey)
