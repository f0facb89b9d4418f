#pragma once

#include <string>
#include <string_view>
#include <vector>

// Where scenes are found.
namespace eng::scene {

struct File {
  std::string folder, name;  // assets/<folder>/<name>.xml
  std::string path() const { return folder + "/" + name + ".xml"; }
  std::string read() const;
};

// "Lobby" or "gravona/Main"; an empty folder when there is none.
File fileOf(std::string_view scene);

// What a game's folder opens with: "game", or its only scene at the top of the folder. An empty folder: there is none,
// or more than one.
File mainOf(std::string_view folder);
std::vector<std::string> games();  // folders that can be opened on their own

}  // namespace eng::scene
