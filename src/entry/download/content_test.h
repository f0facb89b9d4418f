#pragma once

#include <gtest/gtest.h>

#include "app/config/game_config.h"
#include "backend/control.h"
#include "engine/assets/archive.h"
#include "engine/engine.h"
#include "engine/scene/scene.h"
#include "engine/service/store.h"
#include "engine/test/driver.h"

// An empty scene with the content server, which serves small bundles made for the test: a game "Gravona" of three
// pieces, and whatever is asked for as the lobby's.
struct ContentServer {
  static std::string packed(std::string_view folder, std::vector<Archive::Source> files) {
    return Archive::write(folder, files);
  }
  static std::string makeBundles(const std::vector<std::pair<std::string, std::string>>& lobby) {
    std::string noise;
    for (uint32_t i = 0; noise.size() < 1100000; i = i * 1664525 + 1013904223) noise += char(i >> 24);
    files::write("served/Gravona",
                 packed("hall", {{"Hall.xml", "<scene><object name='Hall'/></scene>"}, {"noise.bin", noise}}));
    for (const auto& [name, bytes] : lobby) files::write("served/lobby/" + name, bytes);
    return files::place("served");
  }

  backend::Control server;
  Driver d{"app/Blank"};

  explicit ContentServer(const std::vector<std::pair<std::string, std::string>>& lobby = {})
      : server({}, {"--bundles", makeBundles(lobby)}) {
    using plexaslib::GameConfig_PX;
    GameConfig_PX::OnConfigLoaded(server.tell("config"));
    GameConfig_PX::SetConfigSettingXml(
        Xml::parse(text::format("<ConfigSetting><Assetbundle><IP>127.0.0.1</IP><Port>{0}</Port><Folder>ab</Folder>"
                                "</Assetbundle><LinkURL><WebResourceURL>http://127.0.0.1:{0}/web/</WebResourceURL>"
                                "</LinkURL></ConfigSetting>",
                                {server.http})));
    d.afterFrame = [this] { server.time(Clock::real()); };
  }
};
