// What every game must stand. With PICTURES=1 (`make look`) its rounds are also drawn, into build/pictures.
#include <gtest/gtest.h>

#include <algorithm>
#include <optional>
#include <ranges>
#include <set>

#include "engine/core/text.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "games/slots/common/reels/result_show_mgr.h"
#include "games/test/bad_line.h"
#include "games/test/ears.h"
#include "games/test/free_total.h"
#include "games/test/layout.h"
#include "games/test/play_books.h"
#include "games/test/untranslated.h"
#include "lobby/news/calm.h"
#include "net/records/announcement.h"
#include "session/network/client_network.h"

void PrintTo(const GamePlayer& player, std::ostream* to) { *to << player.name; }

namespace {

// While a slot shows one line alone, only cells that this line runs through are framed.
void expectFramesOnTheirLine() {
  for (const Ref<Slot_ResultShowMgr>& wins : eng::scene::all<Slot_ResultShowMgr>()) {
    if (!wins->m_Lines) continue;
    const std::vector<std::string>& lines = wins->m_Lines->m_vecLine;
    std::vector<int32_t> lit;
    for (int32_t line = 1; line <= int32_t(lines.size()); ++line)
      if (wins->m_Lines->isLit(line)) lit.push_back(line);
    if (lit.size() != 1) continue;
    const std::string& rows = lines[size_t(lit[0] - 1)];
    const slot::Face& face = wins->WheelMgr->face();
    const auto isScatter = [&](int entry) {  // those win anywhere, together with a line
      return wins->GameData && size_t(entry) < face.size() && face[size_t(entry)] == wins->GameData->m_iScatterID;
    };
    for (int entry = 0; entry < int(wins->m_arrResultReel.size()); ++entry)
      if (wins->cell(entry).m_imgWinFrame->object().active() && !isScatter(entry))
        EXPECT_EQ(entry % wins->m_Lines->m_iRows, rows[size_t(entry / wins->m_Lines->m_iRows)] - '0')
            << "line " << lit[0] << " frames cell " << entry;
  }
}

struct EveryGame : testing::TestWithParam<GamePlayer> {
  const GamePlayer& player = GetParam();
  GameVisit visit{{player.folder}};
  const bool takesPictures = std::getenv("PICTURES");
  int pictures = 0;

  void picture(const std::string& name) {  // numbered, so that a sheet shows them in their order
    if (takesPictures) visit.picture(eng::text::format("{0}_{1:D2}_{2}", {player.name, ++pictures, name}));
  }
  void readRules() {
    if (player.isTimed) visit.comeToRest();  // a draw would close them, and then the back key leads home
    if (!tapFirst(visit.d, {"TopBar/InfoBtn"})) return;
    for (int page = 0; page < 9; ++page, tapFirst(visit.d, {"Info/Pages/Next"})) visit.run(0.7);
    visit.d.key("back");
  }
  void pictureOnAWideScreen() {
    if (!takesPictures) return;
    const eng::Vec2 usual = eng::device().screen;
    eng::device().screen = usual.x > usual.y ? eng::Vec2{1600, 720} : eng::Vec2{720, 1600};
    visit.d.step(2);
    picture("wide");
    eng::device().screen = usual;
    visit.d.step(2);
  }
};

TEST(Scripts, PlayEachDealThatTheHostKnows) {
  std::map<std::string, std::set<std::string>> played;  // by the game's folder: it may have several entries
  for (const GamePlayer& player : gamePlayers()) played[player.folder].insert(player.deals.begin(), player.deals.end());
  for (const auto& [folder, deals] : played) {
    backend::Control server{backend::Hosted{.games = {folder}}};
    for (const backend::Control::Game& game : server.games())
      for (const std::string& deal : game.deals) EXPECT_TRUE(deals.contains(deal)) << folder << ": " << deal;
  }
}

TEST_P(EveryGame, PlaysEachDeal) {
  Layout layout(visit, player.name);
  std::optional<Untranslated> texts;
  std::optional<Ears> ears;
  if (!layout.isWanted()) texts.emplace(visit.d), ears.emplace(visit, player);
  visit.enter(player);
  if (ears) ears->rest();
  layout.rest();
  visit.picture("rest");  // always: only what is drawn is decoded
  pictureOnAWideScreen();
  PlayBooks reported(visit);
  bool isEverCalm = false;
  for (const std::string& deal : player.deals) {
    int halves = 0, next = deal == player.deals.front() ? 2 : 7;
    const bool isFree = deal == "free";
    FreeTotal total(visit);
    visit.eachHalfSecond = [&] {
      expectFramesOnTheirLine();
      EXPECT_FALSE(visit.d.sees("Reconnect Window/Waiting")) << deal << " on a good line";
      if (halves % 2) layout.look();
      if (isFree) total.look();
      isEverCalm |= news::isCalm();
      // Pictures come ever more seldom, the longer the round.
      if (++halves < next) return;
      next = next * 3 / 2 + 2;
      picture(deal);
    };
    if (ears) ears->round(deal);
    const auto before = visit.server.books();
    visit.play(deal);
    if (deal == "win") visit.expectAmounts(before);
    reported.round(deal);
    isEverCalm |= news::isCalm();
    visit.eachHalfSecond = {};
    if (isFree) total.expectPaid();
    if (ears) ears->rest();
    layout.rest();
  }
  picture("end");
  if (layout.isWanted()) return layout.explore(60);
  EXPECT_TRUE(isEverCalm) << "no news can ever come";
  reported.expectReported();
  ears->playOn();
  readRules();
  visit.leave();
}

TEST_P(EveryGame, GoesOnAfterTroubleAndLeavesNothingBehind) {
  visit.enter(player);
  visit.dropDuring(player.deals.back());
  if (player.isTimed) visit.sitOut();
  visit.play(player.deals.front());
  visit.spoilAReply();
  visit.play(player.deals.front());
  const size_t objects = visit.leave();
  visit.enter(player);
  visit.play(player.deals.front());
  EXPECT_EQ(visit.leave(), objects) << "objects that live in the lobby, after a second stay and after the first";
}

// `OPERATOR=gate make evenings` plays on in any such house.
TEST(AnotherOperator, OpensAndPaysAsOurs) {
  const GamePlayer player = gamePlayers().front();
  GameVisit visit({player.folder}, {}, {"--operator", "ratio,gate,newcomer,bare,longname,count5,rounds"});
  visit.enter(player);
  visit.leave();
  visit.enter(player);
  const auto before = visit.server.books();
  const bool canWin = std::ranges::count(player.deals, "win");
  visit.play(canWin ? "win" : player.deals.front());
  if (canWin) visit.expectAmounts(before);
  visit.play(player.deals.front());
  visit.leave();
}

struct TimedGames : EveryGame {};

TEST_P(TimedGames, LetInWhoComesWhileBetsAreOpen) {
  visit.enter(player);
  for (const double later : {0, 4}) visit.comeBackAfter(later);
}

TEST_P(TimedGames, KeepAConfirmedBetWhenTheLineIsLost) {
  if (!player.lay) return;  // nothing is confirmed there, and what was only reported goes back
  visit.enter(player);
  visit.comeBackToABet();
  visit.play(player.deals.front());
}

TEST_P(TimedGames, TakeABetOffOnceThatWasClearedOnASilentLine) {
  visit.enter(player);
  visit.clearOnASilentLine();
  visit.play(player.deals.front());
}

TEST_P(TimedGames, KeepNewsOfJackpotsFromOpenBets) {
  visit.enter(player);
  double secs = 0;
  do {
    visit.run(1);
    ASSERT_LT(++secs, player.longestRound) << "bets never open";
  } while (std::stod(visit.server.tell("bets")) < 5);
  JackpotWin win;
  win.iGameID = 3233;
  ClientNetwork::linkingJackpot(win);
  for (int look = 0; look < 8; ++look) {
    visit.run(0.5);
    EXPECT_FALSE(visit.rests() && visit.d.sees("Jackpot News/Win"));
  }
}

struct OnABadLine : EveryGame {};

TEST_P(OnABadLine, EveryGamePlaysOn) {
  visit.enter(player);
  BadLine line(visit, player);
  line.trySilence();
  line.tryDeadConnections();
  line.trySlowness();
  line.tryLateAndLostMessages();
  line.tryNewMoney();
  line.tryLessMoney();
  visit.play(player.deals.front());
}

// A message on the way in that is lost costs some seconds of the loading screen, and no more.
TEST_P(OnABadLine, Enters) {
  constexpr double kLongest = 40;
  size_t come = 0;  // before the game can be played
  visit.eachHalfSecond = [&] {
    if (scene::find("LoadingGame")) come = visit.server.journal().size();
  };
  visit.enter(player);
  std::set<std::string> messages{"base>17", "base>18"};  // the rooms, and the permit to join
  for (const auto& entry : visit.server.journal() | std::views::take(come))
    if (entry.key.starts_with("game>")) messages.insert(entry.key);
  visit.d.toleratesFailures = true;
  for (const std::string& message : messages) {
    visit.leave();
    visit.server.fault(message, "drop");
    const double begun = Clock::real();
    double loaded = begun;
    visit.eachHalfSecond = [&] {
      if (scene::find("LoadingGame")) loaded = Clock::real();
    };
    visit.enter(player);
    visit.eachHalfSecond = {};
    if (std::getenv("BAD_LINE"))
      std::printf("%s | %s lost | %.0f s\n", player.name.c_str(), message.c_str(), loaded - begun);
    EXPECT_LT(loaded - begun, kLongest) << message << " was lost";
    visit.server.tell("clear");
  }
}

std::string nameOf(const testing::TestParamInfo<GamePlayer>& info) {
  std::string name = info.param.name;
  std::erase_if(name, [](unsigned char c) { return !std::isalnum(c) && c != '_'; });
  return name;
}
std::vector<GamePlayer> timedPlayers() {
  std::vector<GamePlayer> players = gamePlayers();
  std::erase_if(players, [](const GamePlayer& player) { return !player.isTimed; });
  return players;
}
INSTANTIATE_TEST_SUITE_P(, EveryGame, testing::ValuesIn(gamePlayers()), nameOf);
GTEST_ALLOW_UNINSTANTIATED_PARAMETERIZED_TEST(TimedGames);
INSTANTIATE_TEST_SUITE_P(, TimedGames, testing::ValuesIn(timedPlayers()), nameOf);
INSTANTIATE_TEST_SUITE_P(, OnABadLine, testing::Values(gamePlayers().front()), nameOf);  // of its entries one is enough

}  // namespace
