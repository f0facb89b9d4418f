#include "app/text/localization_system.h"
#include "lobby/features/feature_parts.h"
#include "lobby/features/feature_test.h"
namespace {
double frameMs(Driver& d) {
  auto a = d.afterFrame;
  d.afterFrame = {};
  auto t = std::clock();
  d.step(200);
  d.afterFrame = a;
  return double(std::clock() - t) / CLOCKS_PER_SEC * 5;
}
struct TmpAll : FeatureLobby {
  TmpAll()
      : FeatureLobby({"daily_wheel", "daily_mission", "leaderboard", "lucky_mission", "vip", "mail", "gems",
                      "jackpot_news", "notices", "popup", "game_events"}) {}
};
TEST_F(Lobby, Tmp) {
  enter();
  d.run(3);
  printf("MS none %f\n", frameMs(d));
}
TEST_F(TmpAll, Tmp) {
  enter();
  d.run(2);
  d.key("back");
  tapSoon("Daily Wheel/Page/Others/Close");
  d.run(3);
  printf("MS all %f\n", frameMs(d));
  look("x_all");
  device().screen = {1600, 720};
  LocalizationSystem::ChangeAllLocalization(LocalizationSystem::MM);
  d.run(1);
  d.tap("Leaderboard");
  d.run(1);
  d.tap("Tabs/Routine");
  d.run(1);
  scene::find("Boards/Info/Game List")
      ->get<InfoGameList>()
      ->SetGameListText("Haldrune, Jevrin 7, Gondrel, Gorrowin, Kordane, Pellarine");
  d.step(2);
  d.tap("Boards/Info/Game List/More");
  d.run(0.5);
  look("x_board");
  d.key("back");
  LocalizationSystem::ChangeAllLocalization(LocalizationSystem::Thailand);
  d.run(1);
  d.tap("Bar/Player/Vip");
  d.run(1);
  look("x_vip");
  for (int i = 0; i < 4; ++i) {
    d.key("back");
    d.run(.3);
  }
  LocalizationSystem::ChangeAllLocalization(LocalizationSystem::KHM);
  d.run(1);
  d.tap("SimpleDailyMission");
  d.run(1);
  look("x_sdm");
  d.key("back");
  LocalizationSystem::ChangeAllLocalization(LocalizationSystem::ChineseTraditional);
  d.run(1);
  d.tap("DailyWheel");
  d.run(2);
  look("x_wheel");
}
}  // namespace
