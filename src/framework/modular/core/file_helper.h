#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace plexaMobile::Utils {

// Files below the client's folder, by the library's names. What is written makes its folders; errors are thrown.
struct FileHelper {
  static std::string GetUri(std::string_view pathOrUrl);
  static bool Exists(std::string_view path);
  static uint32_t GetFileSize(std::string_view path);  // 0: there is none
  static void CreateFile(std::string_view path);       // an empty one, unless it is there
  static void DeleteFile(std::string_view path);
  static void ClearDirectory(std::string_view path);  // the folder itself stays
  static std::string ReadFileOrCreate(std::string_view path);
  static void WriteFile(std::string_view path, std::string_view content);
  static void AppendLine(std::string_view path, std::string_view text);
};

}  // namespace plexaMobile::Utils
