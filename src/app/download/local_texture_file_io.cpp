#include "app/download/local_texture_file_io.h"

#include <algorithm>
#include <map>

#include "app/config/string_table.h"
#include "app/download/download_label.h"
#include "app/text/localization_system.h"
#include "engine/service/store.h"

namespace {

// Letters of every language, digits and a few signs; no path, no hidden file, and no longer than a file system takes.
bool isFileName(std::string_view name) {
  const auto fits = [](char c) {
    return isalnum(uint8_t(c)) || uint8_t(c) >= 0x80 || std::string_view("_-. ()@+%").find(c) != std::string_view::npos;
  };
  return !name.empty() && name.size() <= 200 && name[0] != '.' && std::all_of(name.begin(), name.end(), fits);
}

std::string cachedPath(const std::string& filename, const std::string& folderName) {
  return isFileName(filename) && isFileName(folderName) ? folderName + "/" + filename : "";
}

}  // namespace

std::string LocalTextureFileIO::GetAppPath() { return files::folder(); }

bool LocalTextureFileIO::CheckTextureExists(const std::string& filename, const std::string& folderName) {
  const std::string path = cachedPath(filename, folderName);
  return !path.empty() && files::has(path);
}

bool LocalTextureFileIO::CheckTextureExistsForGameIcon(const std::string& filename, const std::string& folderName,
                                                       const std::string& gameName) {
  return !gameIconUpdates.erase(gameName) && CheckTextureExists(filename, folderName);
}

void LocalTextureFileIO::SaveTextureToFile(std::string_view bytes, const std::string& filename,
                                           const std::string& folderName) {
  const std::string path = cachedPath(filename, folderName);
  try {
    if (path.empty()) throw Error("the name is not allowed");
    files::write(path, bytes);
  } catch (const std::exception& e) {
    log::write(log::Warning, "A picture is not kept, " + filename + ": " + e.what());
  }
}

Ref<Picture> LocalTextureFileIO::LoadTextureFromFile(const std::string& filename, const std::string& folderName) {
  if (!CheckTextureExists(filename, folderName)) return {};
  const std::string path = cachedPath(filename, folderName);
  const Ref<Picture> picture = Picture::decode(files::read(path), "LoadFromDataTexture");
  if (!picture) files::remove(path);  // damaged: the next one who needs it downloads it again
  return picture;
}

void LocalTextureFileIO::DeleteAllTexture(const std::string& folderName) { DeleteTexture({}, folderName); }

std::vector<std::string> LocalTextureFileIO::DeleteTexture(const std::vector<std::string>& listUrl,
                                                           const std::string& folderName) {
  std::vector<std::string> kept;
  if (!isFileName(folderName) || !files::has(folderName)) return kept;
  for (const std::string& file : files::list(folderName)) {
    if (file.ends_with('/')) continue;
    const auto means = [&](const std::string& url) { return url.substr(url.rfind('/') + 1) == file; };
    if (std::any_of(listUrl.begin(), listUrl.end(), means))
      kept.push_back(file);
    else
      files::remove(folderName + "/" + file);
  }
  return kept;
}

Xml DownloadLabel::loadingXml() {
  static std::map<std::string, Xml> s_known;  // by language
  const auto [found, isNew] = s_known.try_emplace(LocalizationSystem::GetLangStr());
  try {
    if (isNew)
      found->second =
          Xml::parse(plexaslib::from(plexaslib::packagedText("Message/LoadingLabel_V2.xml"), "<LoadingLabel>"));
  } catch (const std::exception& e) {
    log::write(log::Failure, std::string("LoadingLabel_V2.xml parse fail: ") + e.what());
  }
  return found->second;
}
