// What `make fuzz` runs. FUZZ says what is fed: "records" of the wire, "documents", or the replies of "games" (all, or
// those in ONLY). The last argument is the folder for what it has learnt.
#include <cstdlib>
#include <filesystem>
#include <fstream>

#include "client/fuzz/documents.h"
#include "client/fuzz/game_replies.h"
#include "engine/core/text.h"
#include "net/readers/readers.h"

namespace {

void (*g_feed)(std::string_view) = &readAnything;
GameReplies* g_games = nullptr;

std::vector<std::string> gamesToFeed() {
  const char* only = std::getenv("ONLY");
  if (only && *only) return eng::text::split(only, " ");
  std::vector<std::string> all;
  for (const auto& file : std::filesystem::recursive_directory_iterator("src/games"))
    if (file.path().filename() == "player_test.cpp") all.push_back(file.path().parent_path().filename());
  return all;
}

}  // namespace

extern "C" int LLVMFuzzerInitialize(int* count, char*** words) {
  const std::string_view what = std::getenv("FUZZ") ? std::getenv("FUZZ") : "records";
  const std::string folder = (*words)[*count - 1];
  if (what == "documents") {
    g_feed = &readDocument;
    if (std::filesystem::is_directory(folder))
      for (const std::string& sound : soundDocuments())
        std::ofstream(folder + "/sound_" + std::to_string(sound[0]), std::ios::binary) << sound;
  } else if (what == "games") {
    g_games = new GameReplies(gamesToFeed());
    g_feed = [](std::string_view bytes) { g_games->take(bytes); };
  }
  return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* bytes, size_t size) {
  g_feed({reinterpret_cast<const char*>(bytes), size});
  return 0;
}
