#include "lobby/news/notification_manager.h"

#include "app/config/game_config.h"
#include "app/main/game_define.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/service/http.h"
#include "engine/service/store.h"
#include "net/morwen/date_time.h"

REGISTER_COMPONENT(NotificationManager)
REGISTER_COMPONENT(NotificationSetPanel)

using plexaslib::GameConfig_PX;

namespace {

constexpr const char *kSwitchFile = "save/notification_info.txt", *kPlannedIds = "LocalNotification_notifyID",
                     *kBetweenIds = "；";
constexpr int64_t kDay = 86400;  // seconds

// Seconds since 1970 on the list's clock, which is at UTC+8.
int64_t secondsOf(const DateTime& d) { return (d.ticks - DateTime::of(1970, 1, 1).ticks) / DateTime::kTicksPerSecond; }
int64_t nowThere() { return Clock::unixMs() / 1000 + 8 * 3600; }

void cancelAll() {
  std::string ids = settings::get(kPlannedIds);
  while (!ids.empty()) {
    const size_t end = std::min(ids.find(kBetweenIds), ids.size());
    if (int64_t id = 0; text::parse(ids.substr(0, end), id)) notices::cancel(int(id));
    ids.erase(0, end + std::string_view(kBetweenIds).size());
  }
  settings::set(kPlannedIds, "");
}

void planAt(int64_t time, const std::string& msg) {
  const int64_t wait = time - nowThere();
  if (wait <= 0) return;
  const int id = notices::after(double(wait), GameSpace::GameDefine::GAME_TITLE, msg);
  const std::string ids = settings::get(kPlannedIds);
  settings::set(kPlannedIds, (ids.empty() ? "" : ids + kBetweenIds) + std::to_string(id));
}

std::string partOf(const Xml& entry, const char* name) {
  const std::string text = entry.find(name).text();
  if (text.empty()) throw Error(std::string("it has no ") + name);
  return text;
}

void planEntry(const Xml& entry) {
  const std::string msg = partOf(entry, "msg"), time = partOf(entry, "time");
  int hour = 0, minute = 0, second = 0, year = 0, month = 0, day = 0;
  if (std::sscanf(time.c_str(), "%d:%d:%d", &hour, &minute, &second) != 3) throw Error("'" + time + "' is no time");
  const int64_t at = secondsOf(DateTime::of(1970, 1, 1, hour, minute, second)), today = nowThere() / kDay;

  if (entry.name() == "schedule") {
    const std::string date = partOf(entry, "date");
    if (std::sscanf(date.c_str(), "%d-%d-%d", &year, &month, &day) != 3) throw Error("'" + date + "' is no date");
    planAt(secondsOf(DateTime::of(year, month, day)) + at, msg);
  } else if (entry.name() == "daily") {
    for (int64_t i = 0; i < 30; ++i) planAt((today + i) * kDay + at, msg);
  } else if (entry.name() == "weekly") {
    int64_t weekDay = 0;  // 0: Monday
    if (!text::parse(partOf(entry, "weekDay"), weekDay) || weekDay < 0 || weekDay > 6) throw Error("its day is none");
    const int64_t weekDayNow = (today + 3) % 7, next = today + (weekDay - weekDayNow + 7) % 7;
    for (int64_t i = 0; i < 4; ++i) planAt((next + 7 * i) * kDay + at, msg);
  }
}

}  // namespace

bool NotificationManager::IsOpen() {
  if (device().platform != Device::Android && device().platform != Device::Ios) return false;
  return !files::has(kSwitchFile) || files::read(kSwitchFile).starts_with('1');
}

void NotificationManager::onStart() {
  if (IsOpen()) start(keepPlanned());
}

void NotificationManager::setNotificationSwitch(bool isOn) {
  files::keep(kSwitchFile, isOn ? "1" : "0");
  stopAll();
  if (IsOpen())
    start(keepPlanned());
  else
    cancelAll();
}

Routine NotificationManager::keepPlanned() {
  co_await until(&GameConfig_PX::GetConfigSettingReady);
  while (true) {
    const Http request = http::get(text::format("http://{0}:{1}/{2}/PXNotification.xml?{3}",
                                                {GameConfig_PX::GetAssetbundleIP(), GameConfig_PX::GetAssetbundlePort(),
                                                 GameConfig_PX::GetAssetbundleFolder(), Clock::ticks()}));
    co_await request;
    if (request.status() == 200) {
      try {
        const Xml list = Xml::parse(request.body());
        cancelAll();
        for (const Xml& entry : list.children()) {
          try {
            planEntry(entry);
          } catch (const std::exception& e) {
            log::write(log::Warning, entry.name() + " error: " + e.what());
          }
        }
      } catch (const std::exception& e) {
        log::write(log::Warning, std::string("the list of notifications can't be read: ") + e.what());
      }
    }
    co_await seconds(m_iPeriod);
  }
}

void NotificationSetPanel::ShowSetPanel() {
  show(NotificationManager::IsOpen());
  m_goNotificationRoot->setActive(true);
}

void NotificationSetPanel::show(bool isOn) {
  m_bNowSet = isOn;
  m_imgOn->setActive(isOn);
  m_imgOff->setActive(!isOn);
}

void NotificationSetPanel::SwitchBtn() { show(!m_bNowSet); }

void NotificationSetPanel::SetAndClose() {
  const auto manager = scene::one<NotificationManager>();
  if (manager && m_bNowSet != NotificationManager::IsOpen()) manager->setNotificationSwitch(m_bNowSet);
  m_goNotificationRoot->setActive(false);
}
