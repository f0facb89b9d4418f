#include "bundles.h"

#include <unistd.h>

#include <fstream>
#include <sstream>
#include <utility>

#include "crypt.h"
#include "engine/assets/archive.h"
#include "engine/assets/folder.h"
#include "engine/assets/loader.h"

namespace backend {
namespace {

namespace fs = std::filesystem;
constexpr size_t pieceLength = 512000, mostHeld = 64 << 20;

}  // namespace

std::optional<std::string> contentOf(const fs::path& path) {
  std::ifstream in(path, std::ios::binary);
  if (!in) return {};
  std::ostringstream bytes;
  bytes << in.rdbuf();
  return bytes.str();
}

Bundle::Bundle(std::string whole) : bytes(std::move(whole)), crc(crc32(bytes)) {}

size_t Bundle::pieces() const { return (bytes.size() + pieceLength - 1) / pieceLength; }

std::string Bundle::piece(size_t index) const {
  std::string piece = bytes.substr(index * pieceLength, pieceLength);
  for (char *front = piece.data(), *back = front + piece.size() - 1; front < back; ++front, --back) {
    const char kept = *front;  // by hand: the library's way takes ten times as long where nothing is optimised
    *front = *back;
    *back = kept;
  }
  return piece;
}

Bundles::Bundles(fs::path packed, fs::path notes) : m_packed(std::move(packed)), m_notes(std::move(notes)) {}

std::optional<Bundles::Source> Bundles::sourceOf(const std::string& name, const std::string& folder) const {
  Source source;
  std::string facts;
  const auto describe = [&facts](const fs::path& file) {
    facts += file.string() + " " + std::to_string(fs::file_size(file)) + " " +
             std::to_string(fs::last_write_time(file).time_since_epoch().count()) + "\n";
  };
  if (!m_packed.empty() && fs::is_regular_file(m_packed / name)) {
    describe(source.packed = m_packed / name);
  } else if (!folder.empty()) {
    source.files = eng::assets::filesIn(folder);
    for (auto& file : source.files) describe(eng::assets::root() + "/" + folder + "/" + file);
  }
  if (facts.empty()) return {};
  source.stamp = hex(sha1(facts));
  return source;
}

const Bundle* Bundles::find(const std::string& name, const std::string& folder) {
  const auto source = sourceOf(name, folder);
  if (!source) return nullptr;
  if (const auto held = m_held.find(name); held != m_held.end() && held->second.first == source->stamp) {
    return &held->second.second;
  }
  size_t size = 0;
  for (auto& [other, held] : m_held) size += held.second.bytes.size();
  if (size > mostHeld) m_held.clear();

  std::vector<eng::Archive::Source> files;
  for (auto& file : source->files) files.push_back({file, eng::assets::fileIn(folder, file)});
  Bundle bundle(files.empty() ? contentOf(source->packed).value() : eng::Archive::write(folder, files));
  if (!files.empty()) note(folder, source->stamp, bundle.crc);
  return &(m_held[name] = {source->stamp, std::move(bundle)}).second;
}

std::optional<uint32_t> Bundles::crc(const std::string& name, const std::string& folder, bool& mayPack) {
  const auto source = sourceOf(name, folder);
  if (!source) return {};
  if (!source->packed.empty() || m_held.contains(name)) return find(name, folder)->crc;
  std::string stamp;
  uint32_t crc = 0;
  if (std::ifstream(m_notes / folder) >> stamp >> crc && stamp == source->stamp) return crc;
  return std::exchange(mayPack, false) ? find(name, folder)->crc : 0;
}

void Bundles::note(const std::string& folder, const std::string& stamp, uint32_t crc) const {
  std::error_code unwritable;  // then the next run packs again
  fs::create_directories(m_notes, unwritable);
  const fs::path draft = m_notes / (folder + "." + std::to_string(getpid()));  // other backends may be reading
  std::ofstream(draft) << stamp << " " << crc << "\n";
  fs::rename(draft, m_notes / folder, unwritable);
}

}  // namespace backend
