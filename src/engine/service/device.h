#pragma once

#include <memory>

#include "engine/core/fields.h"
#include "engine/core/routine.h"

namespace eng {

// What the client knows of the device. They may be written: it begins as an Android phone, on the desktop too; a test
// or a start option sets another platform, and that branch runs.
struct Device {
  ENUM(Platform, uint8_t, Android, Ios, Linux, Windows, Mac, Browser, Editor)
  ENUM(Network, uint8_t, Offline, Mobile, Wifi)
  Platform platform = Android;
  Network network = Wifi;
  std::string model = "Linux PC", system = "Android OS 13 / API-33", name = "Client";
  std::string id;                 // 32 signs, the same at each start
  std::string language, country;  // "English", "ChineseTraditional", "Thai" ...; "US"
  std::string version, appId = "client";
  std::string signer;  // of this client's package, as package::signer() tells it. Empty: it did not come as one
  Vec2 screen{1280, 720};
  Rect safeArea{0, 0, 1280, 720};
  float dpi = 160, battery = 1;
  int memoryMb = 4096;
  FIELDS(platform, network, model, system, name, id, language, country, version, appId, signer, screen, safeArea, dpi,
         battery, memoryMb)
};
Device& device();

// The system around the client. Without a window nothing leaves the program: the clipboard is the client's own, and
// addresses go to `browsed` only.
namespace host {
inline Event<bool> paused;          // true: put aside, as by minimizing the window; false: taken up again
inline Event<bool&> closing;        // the player closes the window; true: it stays open
inline Event<std::string> link;     // one that started or woke the client
inline Event<std::string> browsed;  // each address that was given to the browser

void copy(std::string_view text);
std::string paste();
bool browse(std::string_view url);  // false: no address that may be opened, as a file or a script
void share(std::string_view text);  // where there is no sheet for it: to the clipboard, and the player is told
void vibrate();
void turn(bool upright);    // how the device is held: the screen's sides change places, and the window's
inline Event<bool> turned;  // true: upright

// Another version of this client. Here no system installs packages; a port sets the way to its own, which asks the
// player and answers at once.
inline Callback<void(const std::string& file)> installer;  // throws an Error with the system's words
void install(std::string_view file);  // and package::Untrusted for what device().signer has not signed

void keepAwake(bool);
inline bool quitting = false;  // the program's loop ends after this frame
inline void quit() { quitting = true; }
}  // namespace host

// On this device: shown by the desktop while the client runs. From outside: there is no such service here, so the token
// is empty; a message is its data as text.
namespace notices {
int after(double secs, std::string_view title, std::string_view text);  // its number, never 0
void cancel(int id);                                                    // also one of an earlier run, or none
inline Event<std::string, std::string> shown;                           // title and text
std::string pushToken();
inline Event<std::string> pushed;
}  // namespace notices

// A purchase at the device's store. co_await it; finish() it once the server has booked it, else it is in open() at the
// next start. There is no store here, so a purchase fails with words for the player, unless a shop for tests is set.
struct Purchase {
  ENUM(Result, uint8_t, Waiting, Paid, Cancelled, Failed)
  // Answers with the receipt, or throws an Error with the words for the player.
  static inline Callback<std::string(const std::string& product, const std::string& note)> testShop;

  static Purchase start(std::string_view product, std::string_view note);
  static std::vector<Purchase> open();
  Result result() const;
  std::string error() const;  // why it failed, for the player
  std::string product() const;
  std::string receipt() const;
  void finish();
  operator Wait() const;

 private:
  struct Deal;
  std::shared_ptr<Deal> m_deal;
};

}  // namespace eng
