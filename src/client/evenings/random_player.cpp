#include <algorithm>

#include "random_player.h"

#include <gtest/gtest.h>
#include <malloc.h>

#include "app/config/game_error_code.h"
#include "app/main/game_app.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/core/world.h"
#include "engine/draw/camera.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/ui/input_source.h"
#include "entry/loading/loading_bar.h"
#include "lobby/icons/game_icon_controller.h"

#if __has_feature(address_sanitizer)
#include <sanitizer/allocator_interface.h>
#endif

using eng::Vec2;

namespace {

// Seconds without anything to touch: a silent game is given up after 60, a lost connection after five long tries.
constexpr double kPatience = 80, kPatienceToReconnect = 300;

size_t objectsBelow(const std::vector<eng::Object*>& all) {
  size_t count = all.size();
  for (const eng::Object* o : all) count += objectsBelow(eng::world::below(*o));
  return count;
}

}  // namespace

RandomPlayer::RandomPlayer(eng::Driver& driver, backend::Control& server, uint32_t seed, Trouble trouble)
    : m_driver(driver), m_server(server), m_chance(seed), m_trouble(trouble), m_patience(kPatience) {
  driver.toleratesFailures = true;  // a script's tap may meet what was opened above; the log is heard here
  for (const GamePlayer& player : m_scripts)
    for (const std::string& part : player.standIns) driver.expectStandIns(part);
  eng::log::written.add({this, &RandomPlayer::hear});
}

RandomPlayer::~RandomPlayer() { eng::log::written.remove({this, &RandomPlayer::hear}); }

bool RandomPlayer::isOver() { return eng::host::quitting || testing::Test::HasFailure(); }

void RandomPlayer::play(double howLong) {
  for (const double end = secs() + howLong; secs() < end && !isOver();) {
    if (script() && upTo(3) == 0)
      playRounds(std::min(end, secs() + 30 + upTo(150)));
    else if (m_scene == "Lobby3_1" && upTo(15) == 0)
      enterAGame();
    else
      act();
    if (m_trouble) makeTrouble();
    wait();
  }
}

const GamePlayer* RandomPlayer::script() const {
  if (!GameApp::m_bInGame || TopViewModel::Instance().IsShowMessageUI() ||
      eng::scene::find("Reconnect Window/Window") || eng::scene::find("LoadingGame"))
    return nullptr;
  const auto found = std::ranges::find(m_scripts, LoadingBar::m_sGameName, &GamePlayer::name);
  return found == m_scripts.end() ? nullptr : &*found;
}

// A round's middle is a good moment for trouble, and for a stray finger.
void RandomPlayer::playRounds(double end) {
  tell("plays rounds");
  for (const GamePlayer* game; (game = script()) && secs() < end && !isOver();) {
    if (game->rests(m_driver)) {
      if (upTo(15) == 0) {
        tell("has played enough");
        return game->leave ? game->leave(m_driver) : m_driver.tap(game->home);
      }
      if (upTo(6) == 0) ask("deal " + game->deals[size_t(upTo(int(game->deals.size())))]);
      game->begin(m_driver);
    } else if (upTo(40) == 0) {
      act();
    } else if (!tapFirst(m_driver, game->taps) && game->answer) {
      game->answer(m_driver);
    }
    if (m_trouble && upTo(10) == 0) makeTrouble();
    m_driver.step(25);
    look();
  }
}

void RandomPlayer::enterAGame() {
  const auto& games = GameIconLists::m_AllGameList;
  if (games.empty() || !GameIconController::Exists() || !GameIconController::CheckAllPageClose()) return tapSomething();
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
  if (frames > 300) compareCredit();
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
  eng::input::push(0, to, false);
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
    eng::input::push(upTo(2), one, false);
    m_driver.step(upTo(3));
    eng::input::push(0, one, false);
    eng::input::push(1, other, false);
  } else if (what < 98) {
    tell("goes back");
    eng::input::pushKey("back");
  } else if (m_scene == "Lobby3_1" && upTo(2)) {
    tell("logs out");
    tap("Bar/Menu");
    m_driver.step(upTo(30));
    tap("Menu List/Lobby/Logout");
  }
}

// --- what goes wrong around the player

void RandomPlayer::makeTrouble() {
  if (m_heals && eng::Clock::real() > m_heals) repair();
  if (upTo(12)) return;
  if (!m_heals) m_heals = eng::Clock::real() + upTo(60);
  if (m_trouble == Network) troubleTheNetwork();
  if (m_trouble == Device) troubleTheDevice();
}

void RandomPlayer::repair() {
  tell("- all is well again");
  for (const char* line : {"clear", "set Version 4.140.163", "set ServerState 1", "set GroupName", "set GroupAllowed 1",
                           "set WrongBundleCrc 0"})
    m_server.tell(line);
  m_heals = 0;
}

std::string RandomPlayer::ask(const std::string& command) try {
  return m_server.tell(command);
} catch (const std::exception&) {
  return "";
}

void RandomPlayer::troubleTheNetwork() {
  static const auto troubles = eng::text::split(
      "script kick|script shutdown|script drop|script drop|script drop|silence 150|script refuse-first-login 5|"
      "script refuse-first-login 33|script refuse-login 3|script refuse-base 9|script refuse-transfer 04|"
      "script no-transfer|script transfer-times-out|script transfer-breaks-off|script no-player|script update|"
      "script maintenance|script no-platform-login|script platform-fails|script platform-is-empty|"
      "script platform-babbles|script no-themes|script refuse-join 30|script join-again|script odd-place|"
      "script drop-at-join|script drop-in-round 10|script game-gone|script game-left|script expel 40|"
      "script damage-once Gravona|script damage-always Gravona|script wrong-bundle|script half-a-list Gravona|"
      "script no-bundle Gravona|script slow-bundle Gravona|script bytes|script burst|script long-frame|"
      "script endless-frame|fault base>* -1 delay 3|fault http>* -1 delay 8|fault http>* -1 status 500|"
      "fault http>* -1 drop|fault http>* 3 close|fault base+ -1 drop|fault login+ 2 drop|fault l1+ 3 drop|"
      "fault game>* 1 drop|fault game>* 1 close|fault game>* 3 delay 12|fault game>* 1 delay 4|"
      "silence 8|silence 20|silence 35|silence 60|delay 3|money +5000|close base|close http|close login|"
      "close l1",
      "|");
  const std::string& trouble = troubles[size_t(upTo(int(troubles.size())))];
  tell("- " + trouble);
  ask(trouble);
}

void RandomPlayer::troubleTheDevice() {
  static constexpr Vec2 sizes[] = {{1280, 720}, {1600, 720}, {960, 540}, {2560, 720}, {320, 180}, {2560, 1440}};
  const int what = upTo(4);
  const double secs = std::array{0.5, 5.0, 40.0, 400.0, 4000.0}[size_t(upTo(5))];
  if (what == 0) {
    tell("- is put aside for " + std::to_string(int(secs)) + " s");
    eng::host::paused(true);
    m_server.time(eng::Clock::real() + secs);
    eng::Loop::frame(secs);
    eng::host::paused(false);
    m_wayOn += secs;
    m_aside += secs;
  } else if (what == 1) {
    tell("- turns the screen");
    eng::device().screen = sizes[upTo(int(std::size(sizes)))];
    eng::device().safeArea = {0, 0, eng::device().screen.x, eng::device().screen.y};
  } else if (what == 2) {
    tell("- sets the clock");
    eng::Clock::simulate(eng::Clock::unixMs() + (upTo(2) ? 86400000 : -86400000), 60 * (upTo(24) - 11));
  } else {
    tell("- speaks another language");
    LocalizationSystem::ChangeAllLocalization(LocalizationSystem::Language(upTo(7)));
  }
}

void RandomPlayer::heal() {
  const Trouble before = std::exchange(m_trouble, Nothing);
  repair();
  const int played = m_rounds;
  for (int i = 0; i < 20 && m_rounds == played && !isOver(); ++i) {
    // All may be lost, or more be won than a game allows.
    if (int64_t money = 0; i == 5 && eng::text::parse(ask("money"), money))
      ask((money <= 500000 ? "money +" : "money ") + std::to_string(500000 - money));
    play(60);
  }
  if (m_rounds == played && !isOver()) complain("the player never got back to a game");
  m_trouble = before;
}

// --- what must hold

void RandomPlayer::look() {
  const double now = eng::Clock::real();
  const std::string scene = eng::scene::current();
  if (scene != m_scene) {
    tell("- comes to " + scene);
    m_scene = scene;
    if (scene == "Login3") weigh();
  }
  const double passed = secs() - std::exchange(m_looked, secs());
  if (script()) m_secsInGames += passed;
  const std::string books = ask("books"), bets = books.substr(0, books.find_first_of(" \t"));
  if (!bets.empty() && bets != "0" && std::exchange(m_bets, bets) != bets) ++m_rounds;
  if (!aims().empty()) m_wayOn = now;
  if (m_wayOn == now) m_patience = kPatience;
  if (GameApp::Session() && GameApp::Session()->m_iDoReconnect) m_patience = kPatienceToReconnect;
  if (now - m_wayOn < m_patience) return;
  m_wayOn = now;
  m_driver.picture("stuck.png");
  complain("nothing can be touched any more");
}

void RandomPlayer::compareCredit() {
  const GamePlayer* game = script();
  const bool mayHaveLaidChips = game && (game->isTimed || game->lay);
  if (m_heals || mayHaveLaidChips || (game ? !game->rests(m_driver) : m_scene != "Lobby3_1")) return;
  const auto bar = eng::scene::find(game ? game->credit : "Bar/Credit/Number");
  const std::string money = ask("money");
  int64_t cents = 0;
  if (!bar || !eng::text::parse(money, cents)) return;
  const std::string shown = bar->first<eng::Label>()->text;
  if (digitsOf(shown) != cents / (game ? game->centsPerCredit : 1))
    complain(eng::text::format("the credit on show is {0}, the server's is {1}", {shown, money}));
}

size_t RandomPlayer::bytesInUse() {
#if __has_feature(address_sanitizer)
  return __sanitizer_get_current_allocated_bytes();
#else
  return mallinfo2().uordblks;
#endif
}

// On the login screen: nothing that an evening has brought may stay.
void RandomPlayer::weigh() {
  m_driver.run(1);
  const size_t objects = objectsBelow(eng::world::tops()), bytes = bytesInUse();
  tell(eng::text::format("- leaves {0} objects, {1} KB", {objects, bytes / 1024}));
  if (++m_evenings == 5) {
    m_objects = objects;
    m_bytes = bytes;
  } else if (m_evenings > 20 && (objects > m_objects * 2 || bytes > m_bytes + 40'000'000)) {
    complain(eng::text::format("{0} evenings have left {1} objects in place of {2}, {3} KB in place of {4}",
                               {m_evenings, objects, m_objects, bytes / 1024, m_bytes / 1024}));
  }
}

void RandomPlayer::hear(eng::log::Level level, std::string_view line) {
  if (level == eng::log::Failure) complain("in the log: " + std::string(line));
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
  std::string before;
  for (const std::string& deed : m_deeds) before += "\n    " + deed;
  ADD_FAILURE() << fault << "\n  at " << eng::Clock::real() << ", after" << before;
}
