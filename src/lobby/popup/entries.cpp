#include "lobby/popup/entries.h"

#include <algorithm>

#include "app/config/game_config.h"
#include "engine/service/crypto.h"
#include "engine/service/store.h"
#include "lobby/pages/operator_time.h"

namespace EventPopup {
namespace {

constexpr const char *kMarksKey = "EventPopupReadHash", *kDayKey = "EventPopupLastAccountAndDate";

Json needed(const Json& entry, std::string_view key) {
  if (!entry.has(key)) throw Error(std::string(key) + " is missing");
  return entry[key];
}

// The first digits before some one character and "png".
std::string pictureNameIn(const std::string& address) {
  for (size_t png = 0; (png = address.find("png", png + 1)) != std::string::npos;) {
    const std::string before = address.substr(0, png - 1);
    const std::string digits = before.substr(before.find_last_not_of("0123456789") + 1);
    if (!digits.empty()) return digits;
  }
  return "";
}

// `read` fills what its source has of its own, and says whether the entry is meant for this client.
std::vector<Data> entriesOf(const Json& list, bool (*read)(const Json&, Data&)) {
  std::vector<Data> entries;
  for (int i = 0; list.kind() == Json::List && i < list.count(); ++i) try {
      const Json entry = list.at(i);
      Data data;
      if (!read(entry, data)) continue;
      data.m_sTitle = needed(entry, "Title").text();
      data.m_sContent = text::replaced(entry["Content"].text(), "@&", "\n");
      data.m_sLinkUrl = entry["Link"].text();
      if (readTime(data.m_sStartTime) < operatorNow() && operatorNow() < readTime(data.m_sEndTime))
        entries.push_back(data);
    } catch (const std::exception& e) {
      log::write(log::Warning, std::string("[EventPopupCtrl] LoadJson() --> Excpetion = ") + e.what());
    }
  return entries;
}

int32_t hashOf(const Data& entry) { return int32_t(crypto::crc32(entry.m_sTitle + entry.m_sStartTime)); }

}  // namespace

std::vector<Data> entriesOfListFile(const Json& list) {
  return entriesOf(list, [](const Json& entry, Data& data) {
    using Config = plexaslib::GameConfig_PX;
    const Json logos = needed(entry, "Logo");
    bool isOurs = false;
    for (int i = 0; i < logos.count(); ++i)
      isOurs |= logos.at(i).text() == Config::GetLogo() + "_" + Config::GetVersionType();
    if (!isOurs) return false;
    if (const int64_t game = needed(entry, "gameID").whole()) data.m_iGameID = int32_t(game);
    data.m_iType = int32_t(needed(entry, "Type").whole());
    data.m_sImageFileName = entry["JPGName"].text();
    data.m_sStartTime = entry["Start"].text();
    data.m_sEndTime = entry["End"].text();
    return true;
  });
}

std::vector<Data> entriesOfPromotions(const Json& list) {
  return entriesOf(list, [](const Json& entry, Data& data) {
    if (entry.has("Type")) data.m_iType = int32_t(entry["Type"].whole());
    data.m_sImageUrl = entry["ImageFileName"].text();
    data.m_sImageFileName = pictureNameIn(data.m_sImageUrl);
    data.m_sStartTime = entry["EffectBeginTime"].text();
    data.m_sEndTime = entry["EffectEndTime"].text();
    return true;
  });
}

void ReadMarks::load(int64_t accountID) {
  const Date today = Clock::local(Clock::unixMs());
  const std::string day = text::format("{0}{1}/{2:D2}/{3:D2}", {accountID, today.year, today.month, today.day});
  m_ReadHashList.clear();
  if (settings::get(kDayKey, day) == day) try {
      const Json marks = Json::parse(settings::get(kMarksKey, "[]"));
      for (int i = 0; i < marks.count(); ++i) m_ReadHashList.push_back(int32_t(marks.at(i).whole()));
    } catch (const std::exception& e) {
      log::write(log::Warning, std::string("[EventPopupCtrl] Init()--> Exception \n") + e.what());
    }
  settings::set(kDayKey, day);
  save();
}

bool ReadMarks::CheckRead(const Data& entry) const { return std::ranges::count(m_ReadHashList, hashOf(entry)); }

void ReadMarks::SetRead(const Data& entry) {
  if (CheckRead(entry)) return;
  m_ReadHashList.push_back(hashOf(entry));
  save();
}

void ReadMarks::save() const {
  Json marks = Json::list();
  for (const int32_t hash : m_ReadHashList) marks.add(hash);
  settings::set(kMarksKey, marks.write());
  settings::save();
}

}  // namespace EventPopup
