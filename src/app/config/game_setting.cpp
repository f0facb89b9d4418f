#include "app/config/game_setting.h"

#include "app/config/string_table.h"
#include "engine/engine.h"
#include "engine/service/xml.h"

namespace plexaslib {

GameSetting& GameSetting::it() {
  static auto& setting = *new GameSetting;
  return setting;
}

GameSetting::GameSetting() {
  std::string file;
  try {
    file = packagedText("setting.xml");
  } catch (const std::exception& e) {
    log::write(log::Warning, std::string("setting.xml read error![") + e.what() + "]");
    return;
  }
  try {
    const Xml data = Xml::parse(from(file, "<data>"));
    const auto value = [&](const std::string& name, const std::string& otherwise) {
      const Xml node = data.find("//" + name);
      if (node && !node.has("val")) throw Error(name + " has no val");
      return node.get("val", otherwise);
    };
    m_CurrencySymbol = value("currencySymbol", m_CurrencySymbol);
    int64_t mode = 0;
    if (!text::parse(value("defaultMoneyMode", "1"), mode)) throw Error("defaultMoneyMode is no number");
    m_defaultMoneyMode = int32_t(mode);
    for (const Xml& name : data.all("//PXLogReplPath")) m_PXLogName = name.text();
    for (const Xml& name : data.all("//PXHelpReplPath")) m_PXHelpName = name.text();
    log::write(log::Info, "load setting.xml success.");
  } catch (const std::exception& e) {
    log::write(log::Failure, std::string("setting.xml parse fail: ") + e.what());
  }
}

void GameSetting::SwitchDefaultMoneyMode() { it().m_defaultMoneyMode = it().m_defaultMoneyMode == 1 ? 2 : 1; }

}  // namespace plexaslib
