#include "lobby/news/broadcast.h"

#include "app/engine/game_engine.h"
#include "app/text/localization_system.h"
#include "engine/assets/loader.h"
#include "engine/service/xml.h"
#include "net/records/announcement.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(plexaslib::BroadcastConfigLoader)

namespace plexaslib {
namespace {

using Messages = std::map<std::string, std::string, std::less<>>;  // the texts by their ids

std::string languageFile() {
  using Languages = LocalizationSystem;
  switch (Languages::GetLanguage()) {
    case Languages::ChineseTraditional:
    case Languages::ChineseSimplified:
      return "zhcn";
    case Languages::Thailand:
      return "th";
    default:
      return "enus";
  }
}

const Messages& messagesIn(const std::string& folder) {
  static std::map<std::string, Messages> read;
  const std::string file = "broadcastconfig/" + folder + "/" + languageFile() + ".xml";
  const auto [found, isNew] = read.try_emplace(file);
  if (isNew && assets::hasFile(file)) {
    try {
      for (const Xml& msg : Xml::parse(assets::readFile(file)).all("//msg[@id][@text]"))
        found->second[msg.get("id")] = msg.get("text");
    } catch (const std::exception& e) {
      log::write(log::Failure, "broadcast xml parse fail: " + file + ": " + e.what());
    }
  }
  return found->second;
}

void show(const std::string& folder, const std::string& id, const std::string& arguments, int32_t gameID, int32_t msgID,
          bool isPromotion) {
  const Messages& messages = messagesIn(folder);
  const auto found = messages.find(id);
  const std::string text = found == messages.end() ? "" : BroadcastConfigLoader::fill(found->second, arguments);
  if (text.empty())
    return log::write(log::Warning, "no broadcast text for " + folder + "/" + id + " with '" + arguments + "'");
  if (const auto engine = GameEngine::Instance()) engine->OnBroadcast(text, gameID, msgID, arguments, isPromotion);
}

void showPromotion(const S2U_BROADCAST_GAME_TICKER& ticker) {
  show(std::to_string(ticker.m_iGameTickerFolderID), std::to_string(ticker.m_iGameTickerID), ticker.m_sGameTickerText,
       ticker.m_iGameID, ticker.m_iGameTickerID, true);
}

}  // namespace

std::string BroadcastConfigLoader::fill(std::string pattern, std::string_view arguments) {
  if (pattern == "%s") return std::string(arguments);  // a finished text, which may hold a semicolon
  size_t from = 0;
  for (size_t place; (place = pattern.find("%s")) != pattern.npos;) {
    if (from > arguments.size()) return "";
    const size_t end = std::min(arguments.find(';', from), arguments.size());
    pattern.replace(place, 2, arguments.substr(from, end - from));
    from = end + 1;
  }
  return pattern;
}

void BroadcastConfigLoader::getMsg(const VYRN_MARQUEE& m) {
  show(m.m_iMessageFolderID, m.m_iMsgID, m.m_sContent, m.m_iGameID, 0, true);
}

void BroadcastConfigLoader::onGameTicker(int32_t gameID, int32_t msgID, const std::string& arguments) {
  show(std::to_string(gameID), std::to_string(msgID), arguments, gameID, msgID, false);
}

void BroadcastConfigLoader::onCreate() {
  EngineMoney::gameTicker.add({this, &BroadcastConfigLoader::onGameTicker});
  ClientNetwork::gameTicker.add(&showPromotion);
}

void BroadcastConfigLoader::onDestroy() { ClientNetwork::gameTicker.remove(&showPromotion); }

}  // namespace plexaslib
