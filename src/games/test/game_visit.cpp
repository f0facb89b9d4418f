#include "games/test/game_visit.h"

#include <gtest/gtest.h>

#include <cmath>
#include <set>

#include "app/config/game_config.h"
#include "app/main/check_version.h"
#include "app/main/game_app.h"
#include "app/top/top_view_model.h"
#include "engine/core/world.h"
#include "engine/scene/scene.h"
#include "lobby/icons/game_icon_controller.h"

namespace {

constexpr double kToEnter = 200;  // seconds, with a round at a table that has to end first
constexpr const char* kBox = "TopFrame/MessageBox/Window";

bool showsMessage() { return TopViewModel::Instance().IsShowMessageUI(); }
bool isLoading() { return scene::find("LoadingGame") || scene::find("Reconnect Window/Window"); }

size_t objectsIn(const std::vector<Object*>& all) {
  size_t count = all.size();
  for (const Object* o : all) count += objectsIn(world::below(*o));
  return count;
}

}  // namespace

GameVisit::GameVisit(std::vector<std::string> hosted, std::vector<std::string> features,
                     std::vector<std::string> options)
    : server(backend::Hosted{.games = std::move(hosted), .features = std::move(features)}, std::move(options)) {
  m_player.folder = "lobby";
  m_doing = "logging in";
  plexaslib::GameConfig_PX::OnConfigLoaded(server.tell("config"));
  d.afterFrame = [this] { server.time(Clock::real()); };
  scene::load("app/Boot");
  waitFor("the login screen", [] { return scene::current() == "Login3" && CheckVersion::m_bCheckVersionSuccess; }, 20);
  run(0.2);
  scene::find("LoginWindow/Account")->get<TextField>()->text = "demo";
  scene::find("LoginWindow/Password")->get<TextField>()->text = "demo1";
  d.tap("LoginWindow/Login");
  waitFor("the agreement",
          [this] { return d.canTap("Agreement/Page/Window/Confirm") || GameIconController::CheckAllPageClose(); }, 20);
  run(0.3);
  tapFirst(d, {"Agreement/Page/Window/Confirm"});
  reachLobby();
}

GameVisit::~GameVisit() {
  for (const std::string& complaint : server.complaints()) ADD_FAILURE() << "the backend complains: " << complaint;
}

// --- waiting

void GameVisit::run(double seconds) {
  for (int left = int(std::lround(seconds / frame)); left > 0; --left) {
    Loop::frame(frame);
    if (left % 2) d.afterFrame();  // the servers' turn takes as long as a frame
  }
}

void GameVisit::giveUp(const std::string& why) {
  const std::string message = showsMessage() ? "; the message is \"" + d.read(std::string(kBox) + "/Text") + '"' : "";
  picture("stuck");
  throw Error(text::format("{0}, {1}, at {2:F1} s: {3}{4}. See build/pictures/{5}_stuck.png",
                           {m_player.name, m_doing, Clock::real(), why, message, m_player.folder}));
}

void GameVisit::waitFor(const std::string& what, Callback<bool()> over, double limit) {
  for (const double end = Clock::real() + limit; !over(); run(0.1))
    if (Clock::real() > end) giveUp("waits in vain for " + what);
}

void GameVisit::playUntil(const std::string& what, Callback<bool()> over, double limit) {
  const double end = Clock::real() + limit;
  const auto isOver = [&] { return over() && (run(frame), over()); };  // a scene may be about to go
  for (int tenths = 1, unanswered = 0; !isOver(); ++tenths) {
    if (Clock::real() > end) giveUp("waits in vain for " + what);
    run(0.1);
    if (tenths % 5 || over()) continue;
    if (eachHalfSecond) eachHalfSecond();
    std::vector<std::string> taps = m_player.taps;
    if (isLoading()) {  // the game below it takes no taps yet
      std::erase_if(taps, [](const std::string& path) { return !path.starts_with("LoadingGame/"); });
      taps.emplace_back("LoadingGame/Rooms/Classic");
    }
    tapFirst(d, taps);
    if (m_player.answer && !isLoading()) m_player.answer(d);
    unanswered = showsMessage() && !isLoading() ? unanswered + 1 : 0;
    if (unanswered > 4) giveUp("a message comes in place of " + what);
  }
}

bool GameVisit::rests() { return GameApp::isGameReady() && !isLoading() && !showsMessage() && m_player.rests(d); }

std::string GameVisit::confirmMessage() {
  if (!showsMessage()) return "";
  const std::string text = d.read(std::string(kBox) + "/Text");
  run(0.3);
  d.tap(std::string(kBox) + "/Btn_Confirm");
  return text;
}

void GameVisit::comeToRest() {
  playUntil("the game to rest", [this] { return rests(); }, kToEnter + m_player.longestRound);
  if (m_player.isTimed) letTheRoundPass();
}

void GameVisit::letTheRoundPass() {
  playUntil("the running round to go on", [this] { return !rests(); }, m_player.longestRound);
  playUntil("the next round", [this] { return rests(); }, m_player.longestRound);
}

void GameVisit::reachLobby() {
  waitFor("the lobby", [] {
    return scene::current() == "Lobby3_1" && GameIconController::Exists() && !GameIconLists::m_CurrentGameList.empty();
  }, 30);
  run(2);
}

// The number may still be rolling.
void GameVisit::expectCredit(const std::string& path, int centsPerCredit) {
  const auto isRight = [&] { return digitsOf(d.read(path)) == server.money() / centsPerCredit; };
  for (int tenths = 0; tenths < 50 && !isRight(); ++tenths) run(0.1);
  if (!isRight())
    giveUp(text::format("the credit on show is {0}, the backend has {1} cents", {d.read(path), server.money()}));
}

// A slot's bottom bar counts in the same money as the credit above it, whatever an operator's credit is worth.
void GameVisit::expectAmounts(const backend::Control::Books& before) {
  const auto expect = [this](const char* path, const std::set<int64_t>& amounts) {
    const Ref<Object> shown = scene::find(path);
    if (shown && shown->active())
      EXPECT_TRUE(amounts.contains(digitsOf(d.read(path))))
          << path << " shows " << d.read(path) << ", moved were " << *amounts.rbegin();
  };
  const auto books = server.books();
  for (const char* bet : {"SlotBar/TotalPlay/Label", "BetGroup/TotalPlay/Sub", "GoldenPlay/TotalPlay/Sub"})
    expect(bet, {books.bet - before.bet});
  for (const char* win : {"SlotBar/Win/Label", "Buttons/Win/Sub"}) expect(win, {0, books.won - before.won});
}

void GameVisit::picture(const std::string& name) { d.picture(m_player.folder + "_" + name + ".png"); }

// --- the steps

void GameVisit::enter(const GamePlayer& player) {
  m_player = player;
  m_doing = "entering";
  for (const std::string& part : player.standIns) d.expectStandIns(part);
  open();
  comeToRest();
  expectCredit(m_player.credit, m_player.centsPerCredit);
}

void GameVisit::open() {
  const auto& listed = GameIconLists::m_AllGameList;
  const auto found = std::ranges::find(listed, m_player.name, &GameIconData::GetGameName);
  if (found == listed.end()) giveUp("the lobby does not list it");
  const GameIcon game = *found;
  GameIconController::Instance().JumpToGameIconByGameID(game->GetGameID(), false);
  run(1.2);
  waitFor("its icon to be free", [&] { return tapFirst(d, {game->GetFileName() + "/Icon"}); }, 20);
  waitFor("the loading screen", [] { return isLoading() || showsMessage(); }, 60);
}

void GameVisit::comeBackAfter(double seconds) {
  leave();
  run(seconds);
  m_doing = text::format("coming back after {0:F1} s", {seconds});
  open();
  playUntil("the table", [] { return GameApp::isGameReady() && !isLoading(); }, kToEnter);
  const double left = std::stod(server.tell("bets"));
  const bool isInTime = left > m_player.worthJoining;
  playUntil(text::format("bets, which the server takes for {0:F1} s", {left}), [this] { return rests(); },
            isInTime ? left : m_player.longestRound);
  if (isInTime) play(m_player.deals.front());
}

void GameVisit::comeBackToABet() {
  m_doing = "coming back to a confirmed bet";
  const auto before = server.books();
  const int64_t money = server.money();
  for (int chips = 0; chips < 3; ++chips) m_player.lay(d), run(0.3);
  m_player.begin(d);
  run(1);
  const int64_t staked = money - server.money();
  if (staked <= 0) return letTheRoundPass();  // it goes out when bets are closed
  server.tell("script drop");
  waitFor("the reconnection", &isLoading, 10);
  playUntil("the table", [] { return GameApp::isGameReady() && !isLoading(); }, kToEnter);
  expectCredit(m_player.credit, m_player.centsPerCredit);

  const auto isOver = [&] { return server.books().bet > before.bet; };
  server.deal("win");
  if (!isOver() && rests()) m_player.begin(d);  // another chip in place of those that stand
  bool isWinTold = false;
  const auto look = [&] { isWinTold |= isOver() && shows(server.books().won - before.won); };
  eachHalfSecond = look;
  playUntil("the round to end", isOver, m_player.longestRound);
  playUntil("the next round", [this] { return rests(); }, m_player.longestRound);
  eachHalfSecond = {};
  for (int halves = 0; halves < 6; ++halves) run(0.5), look();  // it may have begun at once
  if (server.books().bet != before.bet + staked) giveUp("the round has not played the bet that was confirmed");
  if (!isWinTold) giveUp("nobody has told the player what he has won");
  expectCredit(m_player.credit, m_player.centsPerCredit);
}

void GameVisit::clearOnASilentLine() {
  if (m_player.clear.empty()) return;
  m_doing = "clearing chips on a silent line";
  const int64_t money = server.money();
  const auto credit = [this] { return digitsOf(d.read(m_player.credit)) * m_player.centsPerCredit; };
  m_player.lay ? m_player.lay(d) : m_player.begin(d);
  run(0.5);
  const int64_t least = credit();
  playUntil("the last bets", [this] { return std::stod(server.tell("bets")) < 3; }, m_player.longestRound);
  server.tell("silence 10");
  if (!tapFirst(d, {m_player.clear})) giveUp("the chips can't be cleared");
  eachHalfSecond = [&] {
    if (credit() < least)
      giveUp(text::format("the credit falls to {0}, and {1} were staked", {credit(), money - least}));
  };
  letTheRoundPass();
  eachHalfSecond = {};
  expectCredit(m_player.credit, m_player.centsPerCredit);
}

void GameVisit::beginRound(const std::string& deal) {
  m_roundBegins = server.journal().size();
  server.deal(deal);
  m_player.begin(d);
  playUntil("the round to begin", [this] { return !rests(); }, m_player.isTimed ? m_player.longestRound : 5);
}

void GameVisit::play(const std::string& deal) {
  m_doing = "dealt \"" + deal + '"';
  const auto before = server.books();
  beginRound(deal);
  playUntil("the round to end", [this] { return rests(); }, m_player.longestRound);
  const auto after = server.books();
  if (after.bet == before.bet) giveUp("the round is over, and the backend has seen no bet");
  if ((deal == "win" || deal == "big") && after.won == before.won) giveUp("nothing was won");
  expectCredit(m_player.credit, m_player.centsPerCredit);
}

// With the third request a slot's special round has begun.
void GameVisit::dropDuring(const std::string& deal) {
  m_doing = "losing the connection in \"" + deal + '"';
  const int requests = server.count("game<*");
  beginRound(deal);
  const double latest = Clock::real() + (m_player.isTimed ? 2 : 30);
  playUntil("the middle of the round",
            [&] { return rests() || Clock::real() > latest || server.count("game<*") >= requests + 3; }, 60);
  server.tell("script drop");
  waitFor("the reconnection", &isLoading, 10);
  comeToRest();
  expectCredit(m_player.credit, m_player.centsPerCredit);
}

void GameVisit::seeOpenedAnew(double within) {
  m_doing = "being opened anew";
  waitFor("that", [] { return bool(scene::find("LoadingGame")); }, within);
  server.tell("clear");
  playUntil("the game to rest", [this] { return rests(); }, kToEnter);
}

void GameVisit::sitOut() {
  const GamePlayer player = m_player;
  m_player.taps.clear();
  m_player.answer = {};
  m_doing = "sitting a round out";
  const auto before = server.books();
  letTheRoundPass();
  if (server.books().bet != before.bet) giveUp("a bet was made that the player did not lay");
  expectCredit();
  if (m_player.lay) {
    m_doing = "laying chips and not confirming them";
    m_player.lay(d);
    letTheRoundPass();
    expectCredit();
  }
  m_player = player;
}

void GameVisit::spoilAReply() {
  const auto journal = server.journal();
  const auto isOf = [](const char* side) { return [side](const auto& entry) { return entry.key.starts_with(side); }; };
  const auto request = std::find_if(journal.begin() + long(m_roundBegins), journal.end(), isOf("game<"));
  const auto reply = std::find_if(request, journal.end(), isOf("game>"));
  if (reply == journal.end()) giveUp("no request of the last round had a reply");

  m_doing = "after " + reply->key + " was cut short";
  d.toleratesFailures = true;
  server.fault(reply->key, "cut", std::to_string(reply->text.size() / 4));  // half of it: two digits are a byte
  server.deal(m_player.deals.front());
  m_player.begin(d);
  playUntil("the round to begin", [this] { return !rests(); }, m_player.longestRound);
  playUntil("a message or the round's end", [this] { return rests() || showsMessage(); }, m_player.longestRound);
  if (!confirmMessage().empty())
    waitFor("play or the lobby", [this] { return scene::current() == "ExitGame" || rests(); }, m_player.longestRound);
  d.toleratesFailures = false;
  server.tell("clear");
  if (scene::current() != "ExitGame") return;
  reachLobby();
  enter(GamePlayer(m_player));
}

bool GameVisit::shows(int64_t amount) {
  const std::string credit = d.read(m_player.credit);
  return std::ranges::any_of(scene::all<Label>(), [&](const Ref<Label>& label) {
    return digitsOf(label->text) == amount / m_player.centsPerCredit && label->text != credit;
  });
}

size_t GameVisit::leave() {
  m_doing = "leaving";
  d.step(2);  // a bar shows a frame later that its button is free
  if (m_player.leave)
    m_player.leave(d);
  else
    d.tap(m_player.home);
  reachLobby();
  expectCredit("Bar/Credit/Number", 1);
  if (Clock::scale != 1) giveUp("time does not run as it did");
  return objectsIn(world::tops());
}
