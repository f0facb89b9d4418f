#include <algorithm>
#include <ranges>

#include "random_player.h"

#include <gtest/gtest.h>
#include <malloc.h>

#include "app/config/game_error_code.h"
#include "app/main/game_app.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/draw/camera.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/ui/input_source.h"
#include "entry/visit.h"
#include "lobby/icons/game_icon_controller.h"

#if __has_feature(address_sanitizer)
#include <sanitizer/allocator_interface.h>
#endif

using eng::Vec2;

namespace {

// Seconds without anything to touch: a silent game is given up after 60, a lost connection after five long tries.
constexpr double kPatience = 80, kPatienceToReconnect = 300;

}  // namespace

RandomPlayer::RandomPlayer(eng::Driver& driver, backend::Control& server, uint32_t seed, Troubles::Kind kind)
    : m_driver(driver), m_server(server), m_chance(seed), m_troubles(kind, server, seed), m_patience(kPatience) {
  driver.toleratesFailures = true;  // a script's tap may meet what was opened above; the log is heard here
  for (const GamePlayer& player : m_scripts)
    for (const std::string& part : player.standIns) driver.expectStandIns(part);
  m_troubles.tell = [this](const std::string& trouble) { tell("- " + trouble); };
  eng::log::written.add({this, &RandomPlayer::hear});
}

RandomPlayer::~RandomPlayer() { eng::log::written.remove({this, &RandomPlayer::hear}); }

bool RandomPlayer::isOver() const {
  return eng::host::quitting || m_troubles.endTheClient || testing::Test::HasFailure();
}

void RandomPlayer::play(double howLong) {
  for (const double end = secs() + howLong; secs() < end && !isOver();) {
    if (script() && upTo(3) == 0)
      playRounds(std::min(end, secs() + 30 + upTo(150)));
    else if (m_scene == "Lobby3_1" && upTo(15) == 0)
      enterAGame();
    else
      act();
    m_troubles.mayCome();
    wait();
  }
  if (eng::host::quitting && !m_troubles.explain()) complain("the client has ended itself");
}

void RandomPlayer::playInPeace() {
  const int played = m_rounds;
  for (int i = 0; i < 20 && m_rounds == played && !isOver(); ++i) {
    // All may be lost, or more be won than a game allows.
    if (int64_t money = 0; i == 5 && eng::text::parse(ask("money"), money))
      ask((money <= 500000 ? "money +" : "money ") + std::to_string(500000 - money));
    m_troubles.end();
    play(60);
  }
  if (m_rounds == played && !isOver()) complain("the player never got back to a game");
}

const GamePlayer* RandomPlayer::script() const {
  if (!GameApp::isInGame() || TopViewModel::Instance().IsShowMessageUI() ||
      eng::scene::find("Reconnect Window/Window") || eng::scene::find("LoadingGame"))
    return nullptr;
  const auto found = std::ranges::find(m_scripts, Visit::gameName(), &GamePlayer::name);
  return found == m_scripts.end() ? nullptr : &*found;
}

// A round's middle is a good moment for trouble, and for a stray finger.
void RandomPlayer::playRounds(double end) {
  tell("plays rounds");
  for (const GamePlayer* game; (game = script()) && secs() < end && !isOver();) {
    if (upTo(10) == 0) closeWindows();
    if (game->rests(m_driver)) {
      m_busy = 0;
      if (upTo(game->isTimed ? 4 : 15) == 0) return leaveGame(*game);
      if (upTo(6) == 0) ask("deal " + game->deals[size_t(upTo(int(game->deals.size())))]);
      game->begin(m_driver);
    } else if (upTo(40) == 0) {
      act();
    } else {
      playOn(m_driver, *game);
    }
    m_troubles.mayCome();
    m_driver.step(25);
    look();
    m_busy = m_troubles.explain() ? 0 : m_busy + 0.5;
    if (m_busy > game->longestRound + kPatience) return complain(game->name + " doesn't come to rest");
  }
}

// As the back key does it, but for the way out.
void RandomPlayer::closeWindows() {
  for (int i = 0; i < 5 && eng::input::tapClose(); ++i) m_driver.run(0.6);
}

void RandomPlayer::leaveGame(const GamePlayer& game) {
  tell("has played enough");
  m_wantedOut = secs();
  game.leave ? game.leave(m_driver) : m_driver.tap(game.home);
}

void RandomPlayer::enterAGame() {
  const auto& games = GameIconLists::m_AllGameList;
  if (games.empty() || !GameIconController::Exists() || !GameIconController::CheckAllPageClose()) return act();
  const GameIcon game = games[size_t(upTo(int(games.size())))];
  if (!game->GetCanShowIcon()) return;
  tell("looks for " + game->GetFileName());
  GameIconController::Instance().JumpToGameIconByGameID(game->GetGameID(), false);
  m_driver.run(1.2);
  m_driver.tap(game->GetFileName() + "/Icon");
}

void RandomPlayer::wait() {
  const int kind = upTo(100);
  const int frames = kind < 40 ? 1 + upTo(5) : kind < 90 ? upTo(60) : kind < 98 ? upTo(500) : 1000;
  for (int i = 0; i < frames; i += 25) {
    m_driver.step(std::min(25, frames - i));
    look();
  }
}

// --- what the player does

Vec2 RandomPlayer::anywhere() {
  const Vec2 size = eng::device().screen;
  return {float(upTo(int(size.x))), float(upTo(int(size.y)))};
}

std::vector<RandomPlayer::Aim> RandomPlayer::aims() {
  std::vector<Aim> found;
  const auto camera = eng::Camera::main();
  const Vec2 screen = eng::device().screen;
  for (const auto& touch : eng::scene::all<eng::Touch>()) {
    const auto* button = dynamic_cast<const eng::Button*>(touch.get());
    if (button ? !button->interactable : !touch->click && !touch->down && !touch->up) continue;
    if (!touch->takesTouches()) continue;
    const auto corners = touch->object().corners();
    const Vec2 at = camera->toPixels((corners[0] + corners[2]) * 0.5f);
    if (at.x < 0 || at.y < 0 || at.x >= screen.x || at.y >= screen.y) continue;
    const auto hit = eng::input::touchAt(at);
    if (hit && &hit->object() == &touch->object()) found.push_back({touch->object().path(), at});
  }
  return found;
}

void RandomPlayer::press(Vec2 from, Vec2 to, int frames) {
  for (int i = 0; i <= frames; ++i) {
    eng::input::push(0, from + (to - from) * (frames ? float(i) / float(frames) : 0), true);
    m_driver.step();
  }
  release(0, to);
}

void RandomPlayer::release(int finger, Vec2 at) {
  const auto hit = eng::input::touchAt(at);
  const std::string path = hit ? hit->object().path() : "";
  if (path.find("Home") != path.npos || path.find("Leave") != path.npos || path.ends_with("/Lobby"))
    m_wantedOut = secs();
  eng::input::push(finger, at, false);
}

void RandomPlayer::tap(const std::string& path) {
  if (const auto o = eng::scene::find(path)) {
    const Vec2 at = eng::Camera::main()->toPixels(o->worldPos());
    press(at, at, 0);
  }
}

void RandomPlayer::tapSomething() {
  const auto all = aims();
  if (all.empty()) return;
  const Aim* aim = &all[size_t(upTo(int(all.size())))];
  const Aim& other = all[size_t(upTo(int(all.size())))];
  if (m_tapped[other.path] < m_tapped[aim->path]) aim = &other;
  ++m_tapped[aim->path];
  tell("taps " + aim->path);
  press(aim->pixels, aim->pixels, upTo(20) ? 0 : 60);
}

void RandomPlayer::logIn() {
  tell("logs in");
  for (const auto& [field, word] : {std::pair{"LoginWindow/Account", "demo"}, {"LoginWindow/Password", "demo1"}})
    if (const auto o = eng::scene::find(field)) o->get<eng::TextField>()->text = word;
  tap("LoginWindow/Login");
}

void RandomPlayer::act() {
  using plexaslib::GameErrorCode;
  if (TopViewModel::Instance().IsShowMessageUI(GameErrorCode::GetMsg(GameErrorCode::WANT_QUIT)))
    return tap("TopFrame/MessageBox/Window/Btn_NO");  // a new start would be another program
  const int what = upTo(100);
  if (what < 30 && eng::scene::current() == "Login3") {
    logIn();
  } else if (what < 75) {
    tapSomething();
  } else if (what < 90) {
    const Vec2 from = anywhere();
    tell("drags");
    press(from, upTo(2) ? from : anywhere(), upTo(20));
  } else if (what < 94) {
    static constexpr const char* texts[] = {"7", "demo", "0912345678", "ก็", "<b>", "'; --", "%s{0}", "\\", "  "};
    const char* text = texts[upTo(int(std::size(texts)))];
    tell(std::string("types ") + text);
    eng::input::pushText(text);
    if (upTo(2)) eng::input::pushKey(upTo(2) ? "enter" : "backspace");
  } else if (what < 96) {
    tell("uses two fingers");
    const Vec2 one = anywhere(), other = anywhere();
    eng::input::push(0, one, true);
    eng::input::push(1, other, true);
    m_driver.step(1 + upTo(10));
    release(upTo(2), one);
    m_driver.step(upTo(3));
    release(0, one);
    release(1, other);
  } else if (what < 98) {
    tell("goes back");
    m_wantedOut = secs();
    eng::input::pushKey("back");
  } else if (m_scene == "Lobby3_1" && upTo(2)) {
    tell("logs out");
    tap("Bar/Menu");
    m_driver.step(upTo(30));
    tap("Menu List/Lobby/Logout");
  }
}

std::string RandomPlayer::ask(const std::string& command) try {
  return m_server.tell(command);
} catch (const std::exception&) {
  return "";
}

// --- what must hold

void RandomPlayer::look() {
  if (const std::string scene = eng::scene::current(); scene != m_scene) comesTo(scene);
  m_game = GameApp::isInGame() && m_scene != "WebH5Scene" ? Visit::gameName() : "";
  if (TopViewModel::Instance().IsShowMessageUI()) m_message = m_driver.read("TopFrame/MessageBox/Window/Text");
  const double passed = secs() - std::exchange(m_looked, secs());
  if (script()) m_secsInGames += passed;
  compareCredit(passed);
  const std::string books = ask("books"), bets = books.substr(0, books.find_first_of(" \t"));
  if (!bets.empty() && bets != "0" && std::exchange(m_bets, bets) != bets) ++m_rounds;

  if (!aims().empty()) {
    m_wayOn = secs();
    m_patience = kPatience;
  }
  if (GameApp::Session() && GameApp::Session()->m_iDoReconnect) m_patience = kPatienceToReconnect;
  if (secs() < m_wayOn + m_patience) return;
  m_driver.picture("stuck.png");
  complain("nothing can be touched any more");
}

void RandomPlayer::comesTo(const std::string& scene) {
  constexpr double kToLeave = 30;
  tell("- comes to " + scene);
  const bool isOut = !m_game.empty() && (!GameApp::isInGame() || scene == "LoadingGame");
  if (isOut && secs() > m_wantedOut + kToLeave && !m_troubles.explain())
    complain(eng::text::format("{0} is gone, and the player has not left it. He {1}",
                               {m_game, m_message.empty() ? "has read nothing" : "has read: " + m_message}));
  m_scene = scene;
  m_message.clear();
  m_busy = 0;
  if (scene == "Lobby3_1") weigh();
}

// At rest, where the number may roll for some seconds, and rolls on while a mini game plays by itself beside it. Chips
// that lie are off it until the bets are closed.
void RandomPlayer::compareCredit(double passed) {
  constexpr double kToSettle = 2, kToRoll = 6, kToCloseBets = 60;
  const GamePlayer* game = script();
  const bool isAtRest = game ? game->rests(m_driver) : m_scene == "Lobby3_1" && !GameApp::isInGame();
  const auto bar = eng::scene::find(game ? game->credit : "Bar/Credit/Number");
  const std::string shown = bar ? bar->first<eng::Label>()->text : "";
  int64_t cents = 0;
  if (!bar || !eng::text::parse(ask("money"), cents)) return;
  if (std::exchange(m_money, cents) != cents) m_moved = secs();
  if (digitsOf(shown) == cents / (game ? game->centsPerCredit : 1) || m_troubles.explain())
    m_wrong = 0;
  else if (isAtRest && secs() > m_moved + kToSettle)
    m_wrong += passed;
  const bool hasChips = game && Visit::CurrentGameData()->GetGameType() != GameType::Slot;
  if (m_wrong < (hasChips ? kToCloseBets : kToRoll)) return;
  complain(eng::text::format("the credit on show in {0} is {1}, the server's is {2}",
                             {game ? game->name : "the lobby", shown, cents}));
}

size_t RandomPlayer::bytesInUse() {
#if __has_feature(address_sanitizer)
  return __sanitizer_get_current_allocated_bytes();
#else
  const auto heap = mallinfo2();
  return heap.uordblks + heap.hblkhd;
#endif
}

// In the lobby: nothing that a visit to a game has brought may stay. What only comes once, as a language's letters do,
// makes a step; a leak grows on.
void RandomPlayer::weigh() {
  static constexpr size_t kFew = 5, kMost = 5'000'000;
  m_driver.run(1);
  m_weights.push_back(bytesInUse());
  tell(eng::text::format("- leaves {0} KB", {m_weights.back() / 1024}));
  if (m_weights.size() < 4 * kFew) return;
  const auto least = [this](size_t from) {
    return std::ranges::min(m_weights | std::views::drop(from) | std::views::take(kFew));
  };
  const size_t last = m_weights.size() - kFew, before = least(kFew), between = least((kFew + last) / 2),
               now = least(last);
  if (between > before + kMost && now > between + kMost)
    complain(eng::text::format("{0} visits to games have left {1} KB, and then {2} KB, in place of {3}",
                               {m_weights.size(), between / 1024, now / 1024, before / 1024}));
}

void RandomPlayer::hear(eng::log::Level level, std::string_view line) {
  static constexpr const char* kOfBrokenBytes[] = {"Reply ", "damaged", "[ERROR] "};
  const auto tells = [line](const char* words) { return line.find(words) != line.npos; };
  if (level != eng::log::Failure || (m_troubles.explain() && std::ranges::any_of(kOfBrokenBytes, tells))) return;
  complain("in the log: " + std::string(line));
}

void RandomPlayer::tell(const std::string& deed) {
  const auto box = TopViewModel::Instance().IsShowMessageUI() ? eng::scene::find("TopFrame/MessageBox/Window/Text")
                                                              : eng::Ref<eng::Object>();
  m_deeds.push_back(eng::text::format("{0:F2} {1}: {2}{3}", {eng::Clock::real(), m_scene, deed,
                                                             box ? " \"" + box->get<eng::Label>()->text + '"' : ""}));
  eng::log::write(eng::log::Debug, m_deeds.back());
  if (m_deeds.size() > 25) m_deeds.pop_front();
}

void RandomPlayer::complain(const std::string& fault) {
  if (testing::Test::HasFailure()) return;  // the first one tells
  std::string before;
  for (const std::string& deed : m_deeds) before += "\n    " + deed;
  ADD_FAILURE() << fault << "\n  at " << eng::Clock::real() << ", after" << before;
}
