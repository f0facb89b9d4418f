/*
 * Answers for the system around the client on a Linux desktop: facts of the device, clipboard,
 * browser, notices and purchases. Desktop programs are started only when SDL shows a real window,
 * while events such as `browsed` and `shown` fire either way, so the same code runs without one.
 * Notices wait in a list that the loop's Draw step looks through. Purchases share a Deal between
 * their copies, and paid ones stay in secrets until finish() takes them out.
 */
#include "engine/service/device.h"

#include <SDL.h>
#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>

#include <algorithm>
#include <cstdlib>
#include <fstream>
#include <thread>

#include "engine/core/clock.h"
#include "engine/core/json.h"
#include "engine/core/world.h"
#include "engine/service/crypto.h"
#include "engine/service/package.h"
#include "engine/service/store.h"

extern char** environ;

namespace eng {

namespace {

// SDL gives null before video is started; the dummy and offscreen drivers have no desktop behind
// them.
bool hasDesktop() {
  const char* driver = SDL_GetCurrentVideoDriver();
  return driver && std::string_view(driver) != "dummy" && std::string_view(driver) != "offscreen";
}

// Starts a program of the desktop without a shell, so that no argument is ever more than an argument.
void runProgram(std::vector<std::string> words) {
  // The pointers lead into `words`, which must stay unchanged until the spawn is done; the null
  // marks the end of the list.
  std::vector<char*> arguments;
  for (std::string& w : words) arguments.push_back(w.data());
  arguments.push_back(nullptr);
  posix_spawn_file_actions_t quiet;
  posix_spawn_file_actions_init(&quiet);
  // Input and output go nowhere, so the program can't write into the client's terminal.
  for (const int fd : {0, 1, 2}) posix_spawn_file_actions_addopen(&quiet, fd, "/dev/null", O_RDWR, 0);
  pid_t child = 0;
  const int failed = posix_spawnp(&child, arguments[0], &quiet, nullptr, arguments.data(), environ);
  posix_spawn_file_actions_destroy(&quiet);
  // The result is an error number, not errno. A started child is waited for in a thread of its
  // own, so that it doesn't stay behind as a zombie and the caller isn't held up.
  if (failed)
    log::write(log::Warning, words[0] + " is not on this device");
  else
    std::thread([child] { waitpid(child, nullptr, 0); }).detach();
}

Device foundDevice() {
  Device d;
  std::string machine;
  std::ifstream("/etc/machine-id") >> machine;
  // Hashing gives the same id at each start without showing the machine's own. Of the 64 hex
  // digits the first 32 are kept.
  d.id = crypto::hex(crypto::digest(crypto::Sha256, "client " + machine)).substr(0, 32);
  std::string locale;
  // The first variable that is set and not empty wins, in this order.
  for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"})
    if (const char* value = std::getenv(name); value && locale.empty()) locale = value;
  const std::string code = locale.substr(0, 2);
  // "pt_BR.UTF-8" gives the code "pt" and the country "BR"; "C" gives no country and leaves the
  // language English. The country must be known before the choice between the two kinds of Chinese
  // below.
  if (locale.size() >= 5 && locale[2] == '_') d.country = locale.substr(3, 2);
  static constexpr std::pair<std::string_view, std::string_view> names[] = {
      {"de", "German"},  {"es", "Spanish"}, {"fr", "French"},    {"id", "Indonesian"}, {"ja", "Japanese"},
      {"km", "Khmer"},   {"ko", "Korean"},  {"ms", "Malay"},     {"my", "Burmese"},    {"pt", "Portuguese"},
      {"ru", "Russian"}, {"th", "Thai"},    {"vi", "Vietnamese"}};
  d.language = "English";
  for (const auto& [short_, name] : names)
    if (short_ == code) d.language = name;
  if (code == "zh") d.language = d.country == "TW" || d.country == "HK" ? "ChineseTraditional" : "ChineseSimplified";
  return d;
}

std::string& ownClipboard() {
  static std::string text;
  return text;
}

void showNotice(const std::string& title, const std::string& text) {
  // After "--" a title that starts with a dash is not taken for an option.
  if (hasDesktop()) runProgram({"notify-send", "--app-name=" + device().name, "--", title, text});
  notices::shown(title, text);
}

struct PlannedNotice {
  int id = 0;
  double due = 0;
  std::string title, text;
};
std::vector<PlannedNotice>& plannedNotices() {
  static std::vector<PlannedNotice> all;
  return all;
}

void showDueNotices() {
  auto& all = plannedNotices();
  for (size_t i = 0; i < all.size();) {
    if (Clock::real() < all[i].due) {
      ++i;
      continue;
    }
    // Copied and taken out before it is shown, because a listener of `shown` may plan or cancel
    // notices and so change the list. `i` stays, as the next notice has moved into its place.
    const PlannedNotice now = all[i];
    all.erase(all.begin() + long(i));
    showNotice(now.title, now.text);
  }
}

constexpr std::string_view kOpenPurchases = "open purchases";

// A list of pairs, product and receipt; open() and finish() read them by these places.
Json openPurchases() {
  const std::string kept = secrets::get(kOpenPurchases);
  return kept.empty() ? Json::list() : Json::parse(kept);
}

}  // namespace

Device& device() {
  // Found at the first call. Later ones give the same object, so what a caller writes holds for
  // all.
  static Device facts = foundDevice();
  return facts;
}

namespace host {

void copy(std::string_view text) {
  // Kept with a window too, as the text handed to SDL needs a closing zero that a view may lack.
  ownClipboard() = text;
  if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_SetClipboardText(ownClipboard().c_str());
}

std::string paste() {
  if (!SDL_WasInit(SDL_INIT_VIDEO)) return ownClipboard();
  char* text = SDL_GetClipboardText();
  std::string out = text ? text : "";
  // SDL hands over memory of its own, which must go back through SDL_free.
  SDL_free(text);
  return out;
}

void install(std::string_view file) {
  if (!installer) throw Error("This system can't install packages.");
  // The signer is compared before the installer sees the file. A client that has no signer itself
  // refuses every package.
  const std::string by = package::signer(file);
  if (device().signer.empty() || by != device().signer)
    throw package::Untrusted("the package is signed by somebody else: " + by);
  installer(files::place(file));
}

bool browse(std::string_view url) {
  std::string scheme(url.substr(0, std::min(url.find(':'), url.size())));
  std::transform(scheme.begin(), scheme.end(), scheme.begin(), [](char c) { return char(std::tolower(uint8_t(c))); });
  // A scheme has to begin with a letter, so "--help:x" never reaches xdg-open, which would read it
  // as an option.
  const bool letters = !scheme.empty() && scheme.size() < url.size() && std::isalpha(uint8_t(scheme[0])) &&
                       std::all_of(scheme.begin(), scheme.end(),
                                   [](char c) { return std::isalnum(uint8_t(c)) || c == '+' || c == '-' || c == '.'; });
  if (!letters || scheme == "file" || scheme == "javascript" || scheme == "data") {
    log::write(log::Warning, "not opened in the browser: " + std::string(url.substr(0, url.find('?'))));  // keys follow
    return false;
  }
  if (hasDesktop()) runProgram({"xdg-open", std::string(url)});
  browsed(std::string(url));
  return true;
}

void share(std::string_view text) {
  copy(text);
  showNotice("Copied", "Paste it where you want to share it.");
}

void vibrate() {}  // nothing in a desktop could

void turn(bool upright) {
  Device& d = device();
  // Nothing happens when it is held that way already. From 1280 x 720, turn(true) gives 720 x 1280
  // and fires `turned`; a second turn(true) ends here.
  if (upright == (d.screen.y > d.screen.x)) return;
  d.screen = {d.screen.y, d.screen.x};
  d.safeArea = {d.safeArea.y, d.safeArea.x, d.safeArea.h, d.safeArea.w};
  turned(upright);
}

void keepAwake(bool on) {
  if (!SDL_WasInit(SDL_INIT_VIDEO)) return;
  if (on)
    SDL_DisableScreenSaver();
  else
    SDL_EnableScreenSaver();
}

}  // namespace host

namespace notices {

int after(double secs, std::string_view title, std::string_view text) {
  // Numbers go on from the time of day, so that one kept from an earlier run never means a notice of this one.
  static int last = [] {
    // Runs at the first call only, so the loop gets this step once however many notices are
    // planned.
    Loop::add(Loop::Draw, [] { showDueNotices(); });
    // Tenths of a second, cut to nine digits to fit an int: 1700000012345 ms become 17000000123,
    // then 123, and the first notice is number 124.
    return int(Clock::unixMs() / 100 % 1000000000);
  }();
  plannedNotices().push_back({++last, Clock::real() + secs, std::string(title), std::string(text)});
  return last;
}

void cancel(int id) {
  std::erase_if(plannedNotices(), [id](const PlannedNotice& n) { return n.id == id; });
}

std::string pushToken() { return {}; }

}  // namespace notices

struct Purchase::Deal {
  std::string product, receipt, error;
  Result result = Waiting;
};

Purchase Purchase::start(std::string_view product, std::string_view note) {
  Purchase p;
  p.m_deal = std::make_shared<Deal>();
  p.m_deal->product = product;
  // The shop is asked later, from the loop, so start() returns a purchase that is still Waiting.
  // The deal is held by the job and lives on when the caller drops its Purchase; the note is
  // copied because its view may end before.
  post([deal = p.m_deal, note = std::string(note)] {
    try {
      if (!testShop) throw Error("Nothing can be bought on this device.");
      deal->receipt = testShop(deal->product, note);
      // Set after the receipt, since waiting code looks at the result, and before the deal is
      // kept, so that trouble with the disk can't make a paid purchase Failed.
      deal->result = Paid;
    } catch (const std::exception& e) {
      deal->error = e.what();
      deal->result = Failed;
      return;
    }
    // On a full disk it is open until the client ends.
    attempt(nullptr, "Purchase::start", [&] {
      secrets::set(kOpenPurchases, openPurchases().add(Json::list().add(deal->product).add(deal->receipt)).write());
    });
  });
  return p;
}

std::vector<Purchase> Purchase::open() {
  std::vector<Purchase> all;
  const Json kept = openPurchases();
  for (int i = 0; i < kept.count(); ++i) {
    // Each call makes new deals from what is kept. They are tied to the purchase from start() by
    // the receipt alone.
    all.emplace_back().m_deal = std::make_shared<Deal>();
    all.back().m_deal->product = kept.at(i).at(0).text();
    all.back().m_deal->receipt = kept.at(i).at(1).text();
    all.back().m_deal->result = Paid;
  }
  return all;
}

// A Purchase that was never started counts as Failed, and waiting for it ends at once.
Purchase::Result Purchase::result() const { return m_deal ? m_deal->result : Failed; }
std::string Purchase::error() const { return m_deal ? m_deal->error : ""; }
std::string Purchase::product() const { return m_deal ? m_deal->product : ""; }
std::string Purchase::receipt() const { return m_deal ? m_deal->receipt : ""; }

void Purchase::finish() {
  if (result() != Paid) return;
  const Json kept = openPurchases();
  Json left = Json::list();
  // Compared by receipt, so an object from open() can finish what another one started. The result
  // stays Paid; a second call finds nothing more to take out.
  for (int i = 0; i < kept.count(); ++i)
    if (kept.at(i).at(1).text() != m_deal->receipt) left.add(kept.at(i));
  secrets::set(kOpenPurchases, left.write());
}

Purchase::operator Wait() const {
  // Holds the deal itself, so the wait stays valid after the Purchase is gone.
  return until([deal = m_deal] { return !deal || deal->result != Waiting; });
}

}  // namespace eng
