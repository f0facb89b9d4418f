#include "engine/assets/folder.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "engine/assets/archive.h"
#include "engine/assets/loader.h"

namespace eng::assets {
namespace {

namespace fs = std::filesystem;

std::string findRoot() {
  std::error_code none;
  for (fs::path at : {fs::read_symlink("/proc/self/exe", none).parent_path(), fs::current_path(none)})
    for (; !at.empty(); at = at.parent_path()) {
      if (fs::is_directory(at / "assets", none)) return (at / "assets").string();
      if (at == at.root_path()) break;
    }
  return "assets";
}

bool isDigit(char c) { return c >= '0' && c <= '9'; }

}  // namespace

std::string& root() {
  static auto& path = *new std::string(findRoot());
  return path;
}

std::vector<std::string> foldersHere() {
  std::vector<std::string> all;
  std::error_code none;
  for (fs::directory_iterator it(root(), none), end; it != end; it.increment(none))
    if (it->is_directory(none)) all.push_back(it->path().filename().string());
  return all;
}

std::vector<std::string> filesIn(std::string_view folder) {
  std::vector<std::string> files;
  if (!staysInside(folder)) return files;
  const fs::path top = fs::path(root()) / folder;
  std::error_code none;
  for (fs::recursive_directory_iterator it(top, none), end; it != end; it.increment(none)) {
    const std::string name = it->path().filename().string();
    if (name.starts_with(".")) {
      it.disable_recursion_pending();
    } else if (!it->is_symlink(none) && it->is_regular_file(none)) {  // a link could lead out of the folder
      files.push_back(it->path().lexically_relative(top).generic_string());
    }
  }
  std::sort(files.begin(), files.end(), earlier);
  return files;
}

bool isIn(std::string_view folder, std::string_view file) {
  std::error_code none;
  return staysInside(folder) && staysInside(file) && fs::is_regular_file(fs::path(root()) / folder / file, none);
}

std::string fileIn(std::string_view folder, std::string_view file) {
  std::ifstream in(fs::path(root()) / folder / file, std::ios::binary | std::ios::ate);
  std::string bytes(in ? size_t(in.tellg()) : 0, '\0');
  in.seekg(0);
  if (!in.read(bytes.data(), std::streamsize(bytes.size())))
    throw Error("can't read " + std::string(folder) + "/" + std::string(file));
  return bytes;
}

bool earlier(std::string_view a, std::string_view b) {
  size_t i = 0, j = 0;
  while (i < a.size() && j < b.size()) {
    if (!isDigit(a[i]) || !isDigit(b[j])) {
      if (a[i] != b[j]) return uint8_t(a[i]) < uint8_t(b[j]);
      ++i, ++j;
      continue;
    }
    const auto number = [](std::string_view s, size_t& at) {
      while (at < s.size() && s[at] == '0') ++at;
      const size_t from = at;
      while (at < s.size() && isDigit(s[at])) ++at;
      return s.substr(from, at - from);
    };
    const std::string_view m = number(a, i), n = number(b, j);
    if (m != n) return m.size() != n.size() ? m.size() < n.size() : m < n;
  }
  const size_t restA = a.size() - i, restB = b.size() - j;
  return restA != restB ? restA < restB : a < b;
}

}  // namespace eng::assets
