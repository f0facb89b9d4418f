#pragma once

#include <string>
#include <string_view>
#include <vector>

// The files below assets/ on this device.
namespace eng::assets {

std::vector<std::string> foldersHere();
std::vector<std::string> filesIn(std::string_view folder);  // "icons/coin.png"; numbers sorted by value
bool isIn(std::string_view folder, std::string_view file);
std::string fileIn(std::string_view folder, std::string_view file);
bool earlier(std::string_view a, std::string_view b);  // "fish_9" before "fish_10"

}  // namespace eng::assets
