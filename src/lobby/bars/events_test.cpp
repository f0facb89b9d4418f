#include "app/main/game_app.h"
#include "engine/draw/camera.h"
#include "entry/loading/loading_bar.h"
#include "entry/visit.h"
#include "lobby/bars/event_preview_time.h"
#include "lobby/bars/in_game_event_manager.h"
#include "lobby/bars/lobby_controllers.h"
#include "lobby/bars/lobby_down_bar.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/bars/lobby_test.h"

struct LobbyEvents : Lobby {
  LobbyEventManager& events = LobbyEventManager::Instance();
  std::map<int32_t, EventIcon> icons;

  // A feature's icon, kept over scenes as features do.
  EventIcon& icon(int32_t priority) {
    EventIcon& i = icons[priority];
    if (!i.IconTransform) {
      Object& o = scene::create(std::to_string(priority));
      o.setSize({80, 80});
      o.add<Image>().picture = Bundle::folder("common")->get<Picture>("icon_gift");
      scene::keep(o);
      i = {o, priority};
    }
    return i;
  }
  static std::string in(std::string_view path) {
    std::string names;
    for (const auto& child : scene::find(path)->children())
      if (child->active()) names += child->name + " ";
    return names;
  }
};

TEST_F(LobbyEvents, BringTheirIconsIntoTheLobby) {
  for (const int32_t priority : {10, 30, 20}) events.InitNewEventIcon(icon(priority));
  events.InitNewEventIcon(icon(30));
  enter();
  EXPECT_EQ(in("DownBar/Icons"), "30 20 10 ");
  events.InitNewEventIcon(icon(20));
  events.InitNewEventIcon(icon(5));
  d.step(2);
  EXPECT_EQ(in("DownBar/Icons"), "30 20 10 5 ");
  d.picture("lobby_events.png");

  scene::load("app/Blank");
  d.step(2);
  EXPECT_TRUE(icons[30].IconTransform) << "it waits for the way back";
}

TEST_F(LobbyEvents, ForgetTheirIconsWhenTheSessionEnds) {
  events.InitNewEventIcon(icon(10));
  events.LobbyEventClose();
  events.InitNewEventIcon(icon(20));
  enter();
  EXPECT_EQ(in("DownBar/Icons"), "20 ");
}

TEST_F(LobbyEvents, OpenTheirWindowsInTheLobby) {
  Object& window = scene::create("Window");
  scene::keep(window);
  events.InitNewEventWindow(window);
  enter();
  EXPECT_EQ(window.parent()->name, "Event Windows");
}

TEST_F(LobbyEvents, HearWhenAGameBegins) {
  int begun = 0;
  events.EnterGameCallBack.add([&] { ++begun; });
  d.step();
  const auto choose = [](const char* file) {
    Visit::begin(std::make_shared<GameIconData>(Xml::parse(text::format("<Game Name='{0}'/>", {file})), false));
  };
  choose("56_Gravona");
  LoadingBar::entered();
  EXPECT_EQ(begun, 1);
  choose("74_Brindor4_new");
  LoadingBar::entered();
  EXPECT_EQ(begun, 1) << "it has a lobby of its own first";
  LobbyBrindorLink::Instance().SetRealStartGameOK();
  LobbyBrindorLink::Instance().SetRealStartGameOK();
  EXPECT_EQ(begun, 2);
}

TEST_F(LobbyEvents, StandBesideAGame) {
  Camera::main();  // as a game has one; the list's screen fits itself to it
  auto& list = InGameEventManager::Instance();
  GameApp::enterGame();
  for (const int32_t priority : {30, 10, 20, 10}) list.AddIconToInGameList(icon(priority));
  EXPECT_TRUE(list.m_EventIconListTarget->active()) << "else the icons' routines end, and none can start";
  d.step(3);
  EXPECT_EQ(in("List/View/Icons"), "10 20 30 ");
  EXPECT_EQ(scene::find("InGameEvents/List")->size(), (Vec2{270, 300}));
  d.picture("in_game_events.png");
  list.AddIconToInGameList(icon(40));
  EXPECT_EQ(scene::find("InGameEvents/List")->size(), (Vec2{270, 400}));

  list.SetRedDotShow("wheel", true);
  EXPECT_FALSE(d.sees("List/Fold/Dot"));
  d.tap("List/Fold");
  d.run(0.5);
  EXPECT_EQ(scene::find("InGameEvents/List")->size(), (Vec2{270, 150}));
  EXPECT_TRUE(d.sees("List/Fold/Dot"));
  EXPECT_FALSE(d.sees("List/View/Icons/10"));
  d.picture("in_game_events_folded.png");
  d.tap("List/Fold");
  d.run(0.5);
  EXPECT_TRUE(d.sees("List/View/Icons/10"));

  events.ReturnLobbyCallBack();
  d.step(2);
  EXPECT_EQ(scene::find("InGameEvents/List"), nullptr);
}

TEST_F(LobbyEvents, KeepOffABoardOfBetsUntilThePlayerChooses) {
  const auto isOpenIn = [this, shown = icon(10)](const char* type) {
    events.ReturnLobbyCallBack();
    const Xml game = Xml::parse(text::format("<Game Name='56_Gravona'><Type>{0}</Type></Game>", {type}));
    Visit::begin(std::make_shared<GameIconData>(game, false));
    InGameEventManager::Instance().AddIconToInGameList(shown);
    d.run(0.5);
    return d.sees("List/View/Icons/10");
  };
  Camera::main();
  InGameEventManager::Instance();
  GameApp::enterGame();
  d.step();
  EXPECT_FALSE(isOpenIn("Arcade"));
  EXPECT_TRUE(isOpenIn("Slot"));
  EXPECT_FALSE(isOpenIn("Casino"));
  d.tap("List/Fold");
  EXPECT_TRUE(isOpenIn("Arcade"));
}

TEST_F(LobbyEvents, StandInAColumnAgainBesideTheNextGame) {
  auto& list = InGameEventManager::Instance();
  const std::vector<EventIcon> icons{icon(10), icon(20)};
  GameApp::enterGame();
  for (int game = 0; game < 3; ++game) {
    for (const EventIcon& i : icons) list.AddIconToInGameList(i);
    d.step(3);
    EXPECT_EQ(icons[0].IconTransform->pos().x, icons[1].IconTransform->pos().x) << "game " << game;
    events.ReturnLobbyCallBack();
    d.step(2);
    icons[1].IconTransform->setPos({90, 0, 0});  // as the lobby's bar does
  }
}

TEST_F(LobbyEvents, ShowAnActivityFromItsBeginningToItsEnd) {
  const struct {
    const char* reply;
    std::vector<std::pair<double, bool>> shown;  // after so many seconds
  } cases[] = {{"0,0,10,20", {{1, false}, {9.5, true}, {10, false}}},
               {"0,0,0,5", {{1, true}, {5, false}}},
               {"0,0,0,0", {{1, false}}},
               {"0,1,x,9", {{1, false}}}};
  enter();
  for (const auto& c : cases) {
    auto& times = scene::create("Times").add<LobbyEventPreviewTimeGet>();
    times.m_actShowEventObj = [] { scene::create("Activity"); };
    times.m_actHideEventObj = [] {
      if (const auto o = scene::find("Activity")) o->destroyNow();
    };
    server.fault("http>/PlatformWeb/SpecialActivityEvents.ashx", "body", c.reply);
    if (std::string_view(c.reply).find('x') != std::string_view::npos) d.expect("The activity's times are damaged");
    for (const auto& [secs, isShown] : c.shown) {
      d.run(secs);
      EXPECT_EQ(bool(scene::find("Activity")), isShown) << c.reply << " after " << secs;
    }
    times.object().destroyNow();
  }
}
