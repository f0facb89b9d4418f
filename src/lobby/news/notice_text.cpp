#include "lobby/news/notice_text.h"

#include "app/text/localization_system.h"
#include "entry/catalogue/lobby_game_def.h"

namespace notice {
namespace {

using text::replaced;

constexpr std::string_view kOpens = "<color=#", kOpensNothing = "<color=>", kCloses = "</color>";
constexpr size_t kDigits = 6, kSquareTag = kDigits + 2;

bool has(const std::string& all, std::string_view part) { return all.find(part) != all.npos; }
int count(const std::string& all, std::string_view part) { return int(text::split(all, part).size()) - 1; }

template <class Write>  // write(colour, words)
std::string rewritten(const std::string& square, Write write) {
  std::string all;
  for (const std::string& piece : text::split(square, "[-]")) {
    const bool isColoured = piece.size() >= kSquareTag && piece[0] == '[' && piece[kSquareTag - 1] == ']';
    if (!piece.empty())
      all += isColoured ? write(piece.substr(1, kDigits), piece.substr(kSquareTag)) : write("FFFFFF", piece);
  }
  return all;
}

std::vector<std::string> pagesOf(const std::string& body, bool isSystem) {
  return isSystem ? text::split(replaced(body, "\\", ""), "@&") : std::vector{body};
}

void balance(std::string& page, int openers, int closers, std::string_view open, std::string_view close) {
  for (int i = 0; i < (openers == closers ? 1 : closers - openers); ++i) page.insert(0, open);
  for (int i = 0; i < (openers == closers ? 1 : openers - closers); ++i) page += close;
}

}  // namespace

bool isOfNoGame(int32_t gameID) { return gameID == -1 || gameID == 9993 || gameID == 9995; }

std::string gameName(int32_t gameID) {
  const std::string file = LobbyGameDef::Instance().GetFileNamesByGameIdFromAllGameList(gameID);
  return file.empty() ? "" : LocalizationSystem::GetGameIconName("id_name_" + file);
}

std::string parseBroadXMLData(const std::string& square) {
  return rewritten(square, [](const std::string& colour, const std::string& words) {
    return "<color=#" + (colour == "FF7813" ? "FFFFFF" : colour) + ">" + words + "</color>";
  });
}

std::string tidied(const std::string& square) {
  return rewritten(
      square, [](const std::string& colour, const std::string& words) { return "[" + colour + "]" + words + "[-]"; });
}

std::string parseSysBroadCastData(std::string angle) {
  if (!has(angle, kOpens))
    return "[FFFFFF]" + (has(angle, "color=") ? replaced(replaced(angle, kOpensNothing, ""), kCloses, "") : angle) +
           "[-]";
  angle = replaced(angle, kOpensNothing, "");
  if (!angle.starts_with('<')) angle = "<color=#ffffff>" + angle + "</color>";
  std::string square = "[" + angle.substr(angle.find(kOpens) + kOpens.size(), kDigits) + "]";
  for (const std::string& piece : text::split(replaced(angle, kOpens, "["), "["))
    if (text::units(piece) > int(kDigits))
      square += "[" + text::part(piece, 0, kDigits) + "]" + text::part(piece, kDigits + 1);
  return replaced(square, kCloses, "[-]") + "[-]";
}

std::vector<std::string> anglePages(std::string all, bool isSystem) {
  std::string open, close;
  if (has(all, "color=")) {
    open = has(all, kOpens) ? all.substr(all.find(kOpens), kOpens.size() + kDigits + 1) : std::string(kOpensNothing);
    close = kCloses;
    all = replaced(replaced(all, kOpensNothing, ""), open, "");
    if (all.ends_with(close)) all.resize(all.size() - close.size());
  }
  std::vector<std::string> pages = pagesOf(all, isSystem);
  for (std::string& page : pages) balance(page, count(page, "color="), count(page, kCloses), open, close);
  return pages;
}

std::vector<std::string> squarePages(const std::string& all, bool isSystem) {
  constexpr std::string_view kEnd = "[-]";
  if (all.size() < kSquareTag + kEnd.size()) return {};
  const std::string lead = all.substr(0, kSquareTag);
  std::vector<std::string> pages = pagesOf(all.substr(kSquareTag, all.size() - kSquareTag - kEnd.size()), isSystem);
  for (std::string& page : pages) {
    const int closers = isSystem ? count(page, "-]") : 0;
    balance(page, isSystem ? count(page, "[") - closers : 0, closers, lead, kEnd);
  }
  return pages;
}

}  // namespace notice
