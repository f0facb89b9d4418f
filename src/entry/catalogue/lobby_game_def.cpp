#include "entry/catalogue/lobby_game_def.h"

#include <algorithm>
#include <tuple>

#include "app/main/check_version.h"
#include "entry/catalogue/catalogue.h"
#include "entry/catalogue/game_icon_data.h"
#include "net/morwen/date_time.h"

struct LobbyGameDef::Game : CatalogueRow {
  bool isOpened = false, isHidden = false;
};

const int32_t LobbyGameDef::GAME_NUM = std::size(kCatalogue);

[[maybe_unused]] static const bool kHearsOfCategories = [] {
  CheckVersion::feature("CategoryArr").add([](const std::string& digits, int32_t) {
    std::vector<int32_t> categories;
    for (const char digit : digits) categories.push_back(digit - '0');
    LobbyGameDef::Instance().SetGameCategory(categories);
  });
  return true;
}();

LobbyGameDef::LobbyGameDef() {
  for (const CatalogueRow& row : kCatalogue) m_games.push_back({row});
}

LobbyGameDef& LobbyGameDef::Instance() {
  static LobbyGameDef all;
  return all;
}

// --- which games are open

namespace {

constexpr size_t kMostSigns = 4096;

// "1:3;0:2" is 11100. False: the text is not in runs.
bool decodeRuns(std::string& text) {
  std::string signs;
  for (size_t at = 0, end = 0; at <= text.size(); at = end + 1) {
    end = std::min(text.find(';', at), text.size());
    const std::string_view item = std::string_view(text).substr(at, end - at);
    const size_t colon = item.find(':');
    int64_t count = 0;
    if (colon == item.npos || !text::parse(item.substr(colon + 1, item.find(':', colon + 1) - colon - 1), count))
      return false;
    for (; count > 0 && colon > 0 && signs.size() < kMostSigns; --count) signs += item.substr(0, colon);
  }
  text = signs;
  return true;
}

}  // namespace

void LobbyGameDef::SetGameList(std::string_view text) {
  const size_t lobby = text.find('&');
  sForGameList = text.substr(0, lobby);
  if (lobby != text.npos)
    if (const auto part = text.substr(lobby + 1, text.find('&', lobby + 1) - lobby - 1); !part.empty())
      sForLobbyList = part;
  if (decodeRuns(sForGameList)) decodeRuns(sForLobbyList);
  for (size_t i = 0; i < std::min(sForGameList.size(), m_games.size()); ++i) {
    if (sForGameList[i] == '1') m_games[i].isOpened = true;
    if (sForGameList[i] == '0' || sForGameList[i] == '2') m_games[i].isHidden = true;
  }
  m_bInitGameList = true;
}

void LobbyGameDef::ResetGameList() {
  m_bInitGameList = false;
  sForGameList = sForLobbyList = "";
  for (Game& g : m_games) g.isOpened = g.isHidden = false;
}

void LobbyGameDef::SetGameCategory(const std::vector<int32_t>& categories) {
  for (size_t i = 0; i < std::min(categories.size(), m_games.size()); ++i) m_games[i].category = categories[i];
}

// --- looking up

template <class F>
const LobbyGameDef::Game* LobbyGameDef::first(F fits) const {
  const auto found = std::ranges::find_if(m_games, fits);
  return found == m_games.end() ? nullptr : &*found;
}
const LobbyGameDef::Game* LobbyGameDef::byId(int32_t id) const {
  return first([&](const Game& g) { return g.id == id; });
}
const LobbyGameDef::Game* LobbyGameDef::byName(std::string_view name) const {
  return first([&](const Game& g) { return g.name == name; });
}
const LobbyGameDef::Game* LobbyGameDef::byScene(std::string_view scene) const {
  return first([&](const Game& g) { return g.scene == scene; });
}
const LobbyGameDef::Game* LobbyGameDef::byFile(std::string_view file) const {
  return first([&](const Game& g) { return g.file == file; });
}

namespace {

constexpr auto idOf = [](const auto* g) { return g ? g->id : 0; };
constexpr auto categoryOf = [](const auto* g) { return g ? g->category : -1; };
constexpr auto nameOf = [](const auto* g) { return std::string(g ? g->name : ""); };
constexpr auto sceneOf = [](const auto* g) { return std::string(g ? g->scene : ""); };
constexpr auto fileOf = [](const auto* g) { return std::string(g ? g->file : ""); };
constexpr auto isOpened = [](const auto* g) { return g && g->isOpened; };
constexpr auto isHidden = [](const auto* g) { return g && g->isHidden; };
constexpr auto buttonOf = [](const auto* g) {
  return std::string(!g || *g->platformId ? "" : g->button ? g->button : g->file);
};
constexpr auto bundlesOf = [](const auto* g) {
  return !g || *g->platformId ? std::string() : std::to_string(g->bundles ? g->bundles : g->id);
};

}  // namespace

int32_t LobbyGameDef::GetGameIDByGameName(std::string_view name) const { return idOf(byName(name)); }
int32_t LobbyGameDef::GetGameIDByFileName(std::string_view file) const { return idOf(byFile(file)); }
int32_t LobbyGameDef::GetGameIDBySceneName(std::string_view scene) const { return idOf(byScene(scene)); }
std::string LobbyGameDef::GetGameNameByGameID(int32_t id) const { return nameOf(byId(id)); }
std::string LobbyGameDef::GetGameNameBySceneName(std::string_view scene) const { return nameOf(byScene(scene)); }
std::string LobbyGameDef::GetGameNameByFileName(std::string_view file) const { return nameOf(byFile(file)); }
std::string LobbyGameDef::GetSceneNameByGameName(std::string_view name) const { return sceneOf(byName(name)); }
std::string LobbyGameDef::GetSceneNameByGameID(int32_t id) const { return sceneOf(byId(id)); }
std::string LobbyGameDef::GetSceneNameByFileSceneName(std::string_view file) const { return sceneOf(byFile(file)); }
std::string LobbyGameDef::GetFileSceneNamesBySceneName(std::string_view scene) const { return fileOf(byScene(scene)); }
std::string LobbyGameDef::GetFileNamesByGameId(int32_t id) const { return fileOf(byId(id)); }
int32_t LobbyGameDef::GetCategoryByGameID(int32_t id) const { return categoryOf(byId(id)); }
int32_t LobbyGameDef::GetCategoryByGameName(std::string_view name) const { return categoryOf(byName(name)); }
int32_t LobbyGameDef::GetIndexByGameID(int32_t id) const {
  const Game* g = byId(id);
  return g ? int32_t(g - m_games.data()) : -1;
}
std::string LobbyGameDef::GetBtnNameByGameID(int32_t id) const { return buttonOf(byId(id)); }
std::string LobbyGameDef::GetBtnNameByGameName(std::string_view name) const { return buttonOf(byName(name)); }
std::string LobbyGameDef::GetBundleNameByGameID(int32_t id) const { return bundlesOf(byId(id)); }
std::string LobbyGameDef::GetBundleNameByGameName(std::string_view name) const { return bundlesOf(byName(name)); }
bool LobbyGameDef::GetHasLowPixelSceneByFileName(std::string_view file) const {
  const Game* g = byFile(file);
  return g && g->hasLowPixelScene;
}
bool LobbyGameDef::IsGameOpenedByGameName(std::string_view name) const { return isOpened(byName(name)); }
bool LobbyGameDef::IsGameOpenedByFileName(std::string_view file) const { return isOpened(byFile(file)); }
bool LobbyGameDef::IsGameOpenedBySceneName(std::string_view scene) const { return isOpened(byScene(scene)); }
bool LobbyGameDef::IsGameOpenedByGameID(int32_t id) const { return isOpened(byId(id)); }
bool LobbyGameDef::IsGameDisappearByFileName(std::string_view file) const { return isHidden(byFile(file)); }
bool LobbyGameDef::IsGameDisappearByGameName(std::string_view name) const { return isHidden(byName(name)); }
std::string LobbyGameDef::GetVyrnGameIDByGameFileName(std::string_view file) const {
  const Game* g = byFile(file);
  return g ? g->platformId : "";
}
bool LobbyGameDef::GetIsPortraitByGameFileName(std::string_view file) const {
  const Game* g = byFile(file);
  return g && g->isPortrait;
}
bool LobbyGameDef::GetVyrnIsEveryFreeGameShowReward(std::string_view file) const {
  const Game* g = byFile(file);
  return g && g->showsEachReward;
}

std::string LobbyGameDef::GetFileNamesByGameIdFromAllGameList(int32_t id) const {
  const auto found = std::ranges::find(GameIconLists::m_AllGameList, id, [](auto& g) { return g->GetGameID(); });
  return found == GameIconLists::m_AllGameList.end() ? "" : (*found)->GetFileName();
}
std::string LobbyGameDef::GetGameNameByGameIDFromAllGameList(int32_t id) const {
  const auto found = std::ranges::find(GameIconLists::m_AllGameList, id, [](auto& g) { return g->GetGameID(); });
  return found == GameIconLists::m_AllGameList.end() ? "" : (*found)->GetGameName();
}

// --- events

std::string LobbyGameDef::GetEventIconUrl(std::string_view file, std::string_view language) const try {
  const Json event = EventIconSettingJson[file];
  if (!event.has("start") || !event.has("end")) return "";
  const Date d = Clock::local(Clock::unixMs());
  const DateTime now = DateTime::of(d.year, d.month, d.day, d.hour, d.minute, d.second);
  const std::string start = event["start"].text(), end = event["end"].text();
  const bool isOn = DateTime::parse(start) <= now && now <= DateTime::parse(end);
  log::write(log::Debug, text::format("[LobbyGameDef]GetEventIconUrl()--> dt_now = {0}\n dt_start = {1}\n dt_end = {2}",
                                      {text::format("{0}/{1:D2}/{2:D2} {3:D2}:{4:D2}:{5:D2}",
                                                    {d.year, d.month, d.day, d.hour, d.minute, d.second}),
                                       start, end}));
  if (!isOn) return "";
  return event[event.has(language) ? language : "en"].text();
} catch (const Error&) {  // a document of another form announces nothing
  return "";
}
