/*
 * Wraps the engine's file store in calls that take a path, and treats a missing file as an
 * ordinary case when asking for its size or reading it.
 */
#include "framework/modular/core/file_helper.h"

#include "engine/service/store.h"

namespace plexaMobile::Utils {

std::string FileHelper::GetUri(std::string_view path) {
  return (path.find("://") == path.npos ? "file://" : "") + std::string(path);
}

bool FileHelper::Exists(std::string_view path) { return eng::files::has(path); }
uint32_t FileHelper::GetFileSize(std::string_view path) { return Exists(path) ? uint32_t(eng::files::size(path)) : 0; }

void FileHelper::CreateFile(std::string_view path) {
  // The check keeps an existing file from being overwritten with nothing.
  if (!Exists(path)) WriteFile(path, "");
}

void FileHelper::DeleteFile(std::string_view path) { eng::files::remove(path); }

void FileHelper::ClearDirectory(std::string_view path) {
  // The listed names are relative to the folder, so its path goes in front.
  for (const std::string& name : eng::files::list(path)) eng::files::remove(std::string(path) + "/" + name);
}

std::string FileHelper::ReadFileOrCreate(std::string_view path) {
  CreateFile(path);
  return eng::files::read(path);
}

void FileHelper::WriteFile(std::string_view path, std::string_view content) { eng::files::write(path, content); }

void FileHelper::AppendLine(std::string_view path, std::string_view text) {
  eng::files::append(path, std::string(text) + "\n");
}

}  // namespace plexaMobile::Utils
