#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// Bundles that were downloaded, kept over runs. A bundle is known by the last part of its address and its version, any
// text that changes with its content.
namespace bundles {

bool isPlainName(std::string_view);  // of a file or folder from a server: letters, digits, " ", "_", "-" and single "."
bool isCached(std::string_view name, std::string_view version);
std::string read(std::string_view name, std::string_view version);                   // throws when it is not there
void keep(std::string_view name, std::string_view version, std::string_view bytes);  // if the disk has room
void dropOthers(std::string_view name, const std::vector<std::string>& versions);    // older ones of that name

}  // namespace bundles
