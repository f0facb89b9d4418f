#pragma once

#include <set>

#include "engine/draw/picture.h"
#include "engine/engine.h"

// Pictures that were downloaded, kept over runs: game icons, pop-ups, announcements. Each use has a folder of its own.
//
//   using Cache = LocalTextureFileIO;
//   if (Cache::CheckTextureExists(name, "Popup")) show(Cache::LoadTextureFromFile(name, "Popup"));
//
// Names come from servers. One that could lead out of its folder, or is hidden there, counts as missing and is not
// saved.
struct LocalTextureFileIO {
  static std::string GetAppPath();
  static bool CheckTextureExists(const std::string& filename, const std::string& folderName);
  // False also, and only once, for a game whose icon has changed: see gameIconUpdates.
  static bool CheckTextureExistsForGameIcon(const std::string& filename, const std::string& folderName,
                                            const std::string& gameName);
  static void SaveTextureToFile(std::string_view bytes, const std::string& filename, const std::string& folderName);
  static Ref<Picture> LoadTextureFromFile(const std::string& filename, const std::string& folderName);  // or none
  static void DeleteAllTexture(const std::string& folderName);
  // Deletes all that none of the addresses ends with, and tells what is left.
  static std::vector<std::string> DeleteTexture(const std::vector<std::string>& listUrl, const std::string& folderName);

  static inline std::set<std::string> gameIconUpdates;  // games; the lobby's icon list fills it
};
