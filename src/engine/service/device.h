#pragma once

#include "engine/core/fields.h"
#include "engine/core/routine.h"

namespace eng {

struct Device {
  ENUM(Platform, uint8_t, Android, Ios, Linux, Windows, Mac, Browser, Editor)
  ENUM(Network, uint8_t, Offline, Mobile, Wifi) Platform platform = Android;
  Network network = Wifi;
  std::string model, system, id, language, country, version, appId;
  Vec2 screen{1280, 720};
  Rect safeArea{0, 0, 1280, 720};
  float dpi = 160, battery = 1;
  int memoryMb = 4096;
  FIELDS(platform, network, model, system, id, language, country, version, appId, screen, safeArea, dpi, battery,
         memoryMb)
};
inline Device& device() {  // facts that may be written: begins as an Android phone, on the desktop too;
  static Device facts;     // a test or a start option sets another platform, and that branch runs
  return facts;
}
namespace host {
inline Event<bool> paused;
inline Event<std::string> link;  // link: one that started or woke the client
void copy(std::string_view text);
std::string paste();
void browse(std::string_view url);
void share(std::string_view text);
bool hasApp(std::string_view id);
void vibrate();
void keepAwake(bool);
inline bool quitting = false;  // the program's loop ends after this frame
inline void quit() { quitting = true; }
}  // namespace host
namespace notices {  // on this device, and pushed from outside: the message's data as text
int after(double secs, std::string_view title, std::string_view text);
void cancel(int id);
std::string pushToken();
inline Event<std::string> pushed;
}  // namespace notices
struct Purchase {  // co_await it; finish() once the server has booked it, else it is in open() at the next start
  ENUM(Result, uint8_t, Waiting, Paid, Cancelled, Failed)
  static Purchase start(std::string_view product, std::string_view note);
  static std::vector<Purchase> open();
  Result result() const;
  std::string receipt() const, product() const;
  void finish();
  operator Wait() const;
  uint64_t id = 0;
};

}  // namespace eng
