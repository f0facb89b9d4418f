#pragma once

#include <cstdint>
#include <string>
#include <vector>

// The two ways in which notices carry colours. Broadcasts come in square marks, "[FF0000]hot[-]"; the operator's
// announcements in angle marks, "<color=#FF0000>hot</color>", with "@&" between their pages.
namespace notice {

constexpr std::string_view kGameName = "%gamename";
bool isOfNoGame(int32_t gameID);
std::string gameName(int32_t gameID);  // as the lobby shows it; empty when it is unknown

// A piece of a broadcast that begins with no colour is white.
std::string parseBroadXMLData(const std::string& square);  // to angle marks
std::string tidied(const std::string& square);
std::string parseSysBroadCastData(std::string angle);  // to square marks

// Pages that can be shown alone: each carries the first colour and closes what it opens.
std::vector<std::string> anglePages(std::string, bool isSystem);
std::vector<std::string> squarePages(const std::string&, bool isSystem);

}  // namespace notice
