#include "content.h"

#include <algorithm>
#include <filesystem>
#include <nlohmann/json.hpp>
#include <pugixml.hpp>
#include <set>
#include <sstream>

#include "bundles.h"
#include "crypt.h"
#include "engine/assets/folder.h"
#include "engine/assets/loader.h"
#include "server.h"
#include "wire.h"
#include "words.h"

namespace backend {
namespace {

namespace fs = std::filesystem;

std::string element(std::string_view name, std::string_view text) {
  return "<" + std::string(name) + ">" + std::string(text) + "</" + std::string(name) + ">";
}

std::string packed(std::string_view text) { return lzf(utf16(text)); }

pugi::xml_node childAt(pugi::xml_node parent, const std::string& step) {  // made where there is none
  const size_t sign = step.find('=');
  const std::string tag = step.substr(0, sign);
  if (sign == std::string::npos)
    return parent.child(tag.c_str()) ? parent.child(tag.c_str()) : parent.append_child(tag.c_str());
  pugi::xml_node child = parent.find_child_by_attribute(tag.c_str(), "Name", &step[sign + 1]);
  if (!child) (child = parent.append_child(tag.c_str())).append_attribute("Name") = &step[sign + 1];
  return child;
}

// Puts texts into a document by their paths below its root, as "APIConfig/TicketUrl" or "Debug/@value".
// "Game=Pearls/Type" is that of the game whose Name is Pearls. A key of the operator's words becomes its text.
std::string withEntries(const std::string& xml, const std::map<std::string, std::string>& entries) {
  pugi::xml_document document;
  if (entries.empty() || !document.load_string(xml.c_str())) return xml;
  for (auto& [path, text] : entries) {
    pugi::xml_node node = document.document_element();
    std::istringstream steps(path);
    std::string step;
    for (std::string next; std::getline(steps, next, '/');) {
      step = next;
      if (step[0] != '@') node = childAt(node, step);
    }
    if (step[0] == '@') {
      node.remove_attribute(&step[1]);
      node.append_attribute(&step[1]) = text.c_str();
    } else {
      node.text() = said(text).c_str();
    }
  }
  std::ostringstream out;
  document.print(out, "", pugi::format_raw);
  return out.str();
}

// An archive of one file, whatever its name.
std::string zipOf(const std::string& name, const std::string& text) {
  const auto facts = [&](Writer& w) {
    w.u16(20).u16(0).u16(0).u32(0).u32(crc32(text)).u32(uint32_t(text.size())).u32(uint32_t(text.size()));
    w.u16(uint16_t(name.size())).u16(0);
  };
  Writer file, entry, end;
  facts(file.u32(0x04034b50));
  const std::string first = file.bytes + name + text;
  facts(entry.u32(0x02014b50).u16(20));
  const std::string directory = entry.u16(0).u16(0).u16(0).u32(0).u32(0).bytes + name;
  end.u32(0x06054b50).u16(0).u16(0).u16(1).u16(1).u32(uint32_t(directory.size())).u32(uint32_t(first.size())).u16(0);
  return first + directory + end.bytes;
}

// As the lobby lists them: the most played first, then what is new or popular, and a family's variants apart from each
// other.
std::vector<const Game*> inOrder(const std::map<uint32_t, int>& plays) {
  static const std::vector<std::string> favourites{"gravona",  "brindor3", "wobblin",   "elvarra",
                                                   "haldrune", "baccarat", "harrowind", "quorrel"};
  constexpr size_t apart = 8;
  const auto family = [](const Game* game) {
    return game->assets.substr(0, game->assets.find_first_of("_0123456789"));
  };
  std::vector<const Game*> left, all;
  for (const Game& game : games()) left.push_back(&game);
  std::ranges::stable_sort(left, {}, [&](const Game* game) {
    const auto played = plays.find(game->id);
    return std::pair(played == plays.end() ? 0 : -played->second,
                     std::ranges::find(favourites, game->assets) - favourites.begin());
  });
  while (!left.empty()) {
    auto next = std::ranges::find_if(left, [&](const Game* game) {
      return std::none_of(all.end() - long(std::min(apart, all.size())), all.end(),
                          [&](const Game* before) { return family(before) == family(game); });
    });
    if (next == left.end()) next = left.begin();
    all.push_back(*next);
    left.erase(next);
  }
  return all;
}

class Content {
 public:
  explicit Content(Server& server)
      : m_server(server),
        m_bundles(server.options.bundles, fs::read_symlink("/proc/self/exe").parent_path().parent_path() / "bundles") {
    server.hearsOfPlay.push_back([this](const Play& play) { ++m_plays[play.gameId]; });
  }

  Response document(std::string xml, std::map<std::string, std::string> Feature::* entries) const {
    for (const Feature* feature : m_server.featuresOn()) xml = withEntries(xml, feature->*entries);
    return {xml, 200, "text/xml; charset=utf-8"};
  }

  std::string settings() const {
    const std::string http = m_server.http();
    const std::string here = element("IP", "127.0.0.1") + element("Port", std::to_string(m_server.ports.http));
    std::string accounts;
    for (const char* page :
         {"CreateAccount", "ReadAccountInfo", "AccountInfo", "CheckGift", "CheckPhoneUsed", "ChangePW"}) {
      accounts += element(page, http + "/api/account/" + page);
    }
    return element(
        "ConfigSetting",
        element("AgentName", "LocalTest") + element("GroupName", m_server.settings.at("GroupName")) +
            "<Debug username=\"demo\" password=\"demo1\"/>" + element("TraceLog", here) +
            element("Assetbundle", here + element("Folder", "ab")) +
            element("VyrnLobbyServer", element("URL", http + "/platform/") + element("GameId", "1")) +
            element("APIConfig", element("Url", http + "/api/") +
                                     element("merchantName", m_server.settings.at("Merchant")) +
                                     element("PrivateKey", m_server.settings.at("MerchantKey"))) +
            element("EventPopup",
                    element("URL", http + "/events") + element("CDN", http + "/events") + element("Folder", "popup")) +
            element("AccountMgr", accounts) +
            element("LinkURL", element("WebResourceURL", http + "/web/") + element("GlobalPopupPic", http + "/web/") +
                                   element("APPURL", http + "/web/page/app") +
                                   element("PXGameLog", http + "/web/page/history")) +
            element("SetButton", element("TopViewBroadCast", "1")) + m_server.settings.at("MoreConfig"));
  }

  // The lobby's tabs: those of which there are games.
  static std::string tabs() {
    std::string list;
    for (const auto& [tab, kind] : {std::pair{"Fishing", "Fish"},
                                    {"Slot", "Slot"},
                                    {"Arcade", "Arcade"},
                                    {"Casino", "Casino"},
                                    {"Minigame", "Mini"},
                                    {"Live", "Live"},
                                    {"Pvp", "PVP"}}) {
      const bool hasGames = std::ranges::find(games(), kind, &Game::kind) != games().end();
      list += element("Lable_" + std::string(tab), hasGames ? "1" : "0");
    }
    return list;
  }

  std::string versions() const {
    std::string list;
    for (const char* name : {"Version", "TestVersion"}) list += element(name, m_server.settings.at(name));
    list += element("Area", "local") + element("ApkName", "local") +
            element("ServerState", m_server.settings.at("ServerState")) + element("DeviceLog", "0") +
            element("AgreementPage", "0") + element("UseBD2PCServer", "1") + element("LWMSMSUrl", m_server.http()) +
            element("LWMOfficialUrl", m_server.http()) + element("LWMLiveChatUrl", m_server.http() + "/web/page/chat") +
            element("LWMTelegramUrl", m_server.http() + "/web/page/telegram") +
            element("LWMWhatsAPPUrl", m_server.http() + "/web/page/whatsapp") +
            element("ClickLogUrl", m_server.http() + "/clicklog") + element("CanChangeMoneyMode", "0") +
            element("LableOption", tabs()) + m_server.settings.at("MoreVersions");
    int sort = 0;
    for (const Game* game : inOrder(m_plays)) {
      list += "<Game Name=\"" + game->file + "\">" + element("Type", game->kind) +
              element("Sort", std::to_string(++sort)) + "</Game>";
    }
    return element("PXGameConfig", list);
  }

  Response icons(const Request& r) {
    nlohmann::ordered_json out = nlohmann::ordered_json::object();
    if (r.path.ends_with("/version.json")) {
      for (auto& game : games()) out[game.file] = 1;
    } else if (r.path.ends_with("/localization.json")) {
      for (auto& game : games()) {
        if (game.title.empty()) m_server.complain(game.name + " has no title for the lobby");
        out["id_name_" + game.file]["en"] = game.title;
      }
      for (const Feature* feature : m_server.featuresOn()) {
        for (auto& [file, title] : feature->iconTitles) out["id_name_" + file]["en"] = title;
      }
    } else {
      return picture(r, "game_icons");
    }
    return {out.dump(), 200, "application/json"};
  }

  static Response picture(const Request& r, const char* folder = "") {
    const std::string name = r.path.substr(r.path.rfind('/') + 1);
    std::error_code none;
    for (auto& entry : fs::recursive_directory_iterator(fs::path(eng::assets::root()) / folder, none)) {
      if (entry.path().filename() != name || !entry.is_regular_file(none)) continue;
      return {contentOf(entry.path()).value(), 200, name.ends_with(".png") ? "image/png" : "image/jpeg"};
    }
    return {"no such picture\n", 404};
  }

  // A film, or the check number that lies beside it.
  static Response film(const fs::path& name) {
    const auto bytes = contentOf(fs::path(eng::assets::root()) / "films" / (name.stem().string() + ".mp4"));
    if (!bytes) return {"no such film\n", 404};
    return {name.extension() == ".txt" ? std::to_string(crc32(*bytes)) : *bytes};
  }

  // What stands below the version's folder: the list of all games' bundles, each game's list of its pieces, the pieces,
  // the lobby's own bundles, and films.
  Response bundles(const Request& r) {
    const std::string path = r.path.substr(r.path.find('/', 4) + 1);
    const size_t slash = path.find('/');
    if (path.starts_with("_Movie/")) return film(path);
    if (path.starts_with("LobbyAB/common/")) return patchFolder("lobby/", lobbyNames(), path.substr(15));
    for (auto& game : games()) {
      const std::string folder = "_AssetBundles/" + game.file + "/";
      if (path.starts_with(folder)) return patchFolder(folder, game.patches, path.substr(folder.size()));
    }
    if (path == "_AllSceneCrc.bin") {
      std::string list;
      bool mayPack = true;
      for (auto& game : games()) {
        if (const auto crc = m_bundles.crc(game.scene, game.assets, mayPack)) {
          list += "<" + game.scene + " crc=\"" + std::to_string(*crc) + "\"/>";
          list += "<" + game.scene + "_low crc=\"" + std::to_string(*crc) + "\"/>";
        }
      }
      return {packed(element("PXGameConfig", list))};
    }
    if (path.ends_with("_version.bin") && slash == std::string::npos) {
      const std::string scene = path.substr(0, path.size() - 12);
      const Bundle* b = bundleOf(scene);
      if (!b) return {"no such bundle\n", 404};
      const uint32_t crc = b->crc ^ (m_server.settings.at("WrongBundleCrc") == "1");
      return listOfPieces(scene, *b, " crc=\"" + std::to_string(crc) + "\"");
    }
    const std::string scene = path.substr(0, slash);
    return piece(slash == std::string::npos ? nullptr : bundleOf(scene), scene, path.substr(slash + 1));
  }

  // Packages of newer clients, below /content/VERSION/NAME/, when NAME.apk lies among the packed bundles.
  Response packages(const Request& r) {
    const fs::path path = r.path;
    const std::string name = path.parent_path().filename();
    const Bundle* b = m_bundles.find(name + ".apk", "");
    return b && path.filename() == "apk_version.bin" ? listOfPieces(name, *b, "") : piece(b, name, path.filename());
  }

 private:
  static Response listOfPieces(const std::string& name, const Bundle& b, const std::string& crc) {
    std::string list = "<" + name + crc + ">";
    for (size_t i = 0; i < b.pieces(); ++i) {
      list += "<SplitFile file=\"" + name + "_" + std::to_string(i) + ".bin\" crc=\"" +
              std::to_string(crc32(b.piece(i))) + "\"/>";
    }
    return {packed(element("PXGameConfig", list + "</" + name + ">"))};
  }

  static Response piece(const Bundle* b, const std::string& name, const std::string& file) {
    for (size_t i = 0; b && i < b->pieces(); ++i) {
      if (file == name + "_" + std::to_string(i) + ".bin") return {b->piece(i)};
    }
    return {"not here\n", 404};
  }

  // Of a game, or the archive of what it needs beside that.
  const Bundle* bundleOf(const std::string& name) {
    for (auto& game : games()) {  // the shooters' scene for weak phones is their usual one
      if (name == game.scene || name == game.scene + "_low") return m_bundles.find(game.scene, game.assets);
    }
    if (!name.ends_with("_Resources") || name.find('/') != std::string::npos) return nullptr;
    if (name != m_server.settings.at("HostileArchive") + "_Resources") return m_bundles.find(name, "");
    return &m_hostile;
  }

  // The lobby's bundles: what was packed for it, and the folders of assets that bear a lobby bundle's name.
  std::set<std::string> lobbyNames() const {
    std::set<std::string> names;
    std::error_code none;
    for (auto& entry : fs::directory_iterator(fs::path(m_server.options.bundles) / "lobby", none)) {
      names.insert(entry.path().filename());
    }
    for (auto& folder : eng::assets::foldersHere()) {
      for (const char* start : {"lobby", "bgm", "font", "loading_pv", "logo"}) {
        if (folder.starts_with(start)) names.insert(folder);
      }
    }
    for (const Feature* feature : m_server.featuresOn()) {
      names.insert(feature->lobbyBundles.begin(), feature->lobbyBundles.end());
    }
    return names;
  }

  // Whole bundles, and the list of them.
  Response patchFolder(const std::string& folder, const std::set<std::string>& names, const std::string& name) {
    if (name != "patch.json") {
      const Bundle* b = names.contains(name) ? m_bundles.find(folder + name, name) : nullptr;
      return b ? Response{b->bytes} : Response{"no such bundle\n", 404};
    }
    nlohmann::ordered_json list{{"version", {{"values", {1}}}}, {"datas", nlohmann::ordered_json::array()}};
    for (auto& n : names) {
      const Bundle* b = m_bundles.find(folder + n, n);
      if (!b) continue;
      list["datas"].push_back({{"Name", n},
                               {"Size", b->bytes.size()},
                               {"Hash", hex(sha256(b->bytes)).substr(0, 32)},
                               {"Crc", b->crc},
                               {"dependencies", nlohmann::ordered_json::array()}});
    }
    return {list.dump(), 200, "application/json"};
  }

  Server& m_server;
  Bundles m_bundles;
  std::map<uint32_t, int> m_plays;  // rounds, by game
  const Bundle m_hostile{zipOf("../../x", "elsewhere")};
};

}  // namespace

std::string packagedConfig(const Ports& ports) {
  const std::string here =
      element("IP", "127.0.0.1") + element("Port", std::to_string(ports.http)) + element("Folder", "content");
  const std::string platform = "http://127.0.0.1:" + std::to_string(ports.http) + "/platform/";
  return element("GameConfig", element("DevelopmentPlatform", platform) + element("AgentName", "LocalTest") +
                                   "<Server Name=\"Login\">" + element("IP", "127.0.0.1") +
                                   element("Port", std::to_string(ports.l1)) + "</Server>" + element("Version2", here) +
                                   element("ConfigSetting", here) + element("Assetbundle", element("IsUse", "1")) +
                                   element("isTrace", "0") + "<Debug value=\"0\"/>");
}

void serveContent(Server& server) {
  const auto content = std::make_shared<Content>(server);
  auto fixed = [](std::string text) { return [text](const Request&) { return Response{text}; }; };
  server.serve("/content/ConfigSetting.xml",
               [=](auto&) { return content->document(content->settings(), &Feature::config); });
  server.serve("/content/RAVizorIvozizEdodera3.xml",
               [=](auto&) { return content->document(content->versions(), &Feature::versions); });
  server.serve("/content/", [=](auto& r) { return content->packages(r); });
  server.serve("/ab/_Common/Release/GameIcon/", [=](auto& r) { return content->icons(r); });
  server.serve("/ab/PXNotification.xml",
               fixed(element("LocalNotification", element("daily", element("msg", "Your games are waiting for you!") +
                                                                       element("time", "19:00:00")))));
  server.serve("/ab/", [=](auto& r) { return content->bundles(r); });
  server.serve("/web/", [=](auto& r) { return content->picture(r); });
  server.serve("/web/Game/GameLobby/EventIcon/quillor/setting.json", fixed("{}"));
  server.serve("/events/", [=](auto& r) { return content->picture(r); });
  server.serve("/events/popup/ADCtrl.json", fixed("[]"));
}

}  // namespace backend
