#include "engine/service/archive.h"

#include <liblzf/lzf.h>
#include <zip.h>

#include <cerrno>

#include "engine/core/ref.h"
#include "engine/service/store.h"

namespace eng {

namespace lzf {

std::string pack(std::string_view bytes) {
  if (bytes.empty()) return {};
  // Bytes that don't shrink grow by one in thirty-two, which the library refuses unless there is room to spare.
  std::string out(bytes.size() + bytes.size() / 16 + 64, '\0');
  const unsigned size = lzf_compress(bytes.data(), unsigned(bytes.size()), out.data(), unsigned(out.size()));
  if (size == 0) throw Error("LZF: the bytes can't be packed");
  out.resize(size);
  return out;
}

std::string unpack(std::string_view packed, size_t most) {
  if (packed.empty()) return {};
  for (size_t room = packed.size() * 4 + 256;; room *= 4) {
    room = std::min(room, most);
    std::string out(room, '\0');
    errno = 0;
    const unsigned size = lzf_decompress(packed.data(), unsigned(packed.size()), out.data(), unsigned(room));
    if (size > 0) {
      out.resize(size);
      return out;
    }
    if (errno != E2BIG) throw Error("LZF: the bytes are damaged");
    if (room == most) throw Error("LZF: more than " + std::to_string(most) + " bytes");
  }
}

}  // namespace lzf

namespace zip {

namespace {

constexpr uint64_t kLargestFile = 1 << 30;

[[noreturn]] void failZip(zip_error_t* e) {
  const std::string why = zip_error_strerror(e);
  zip_error_fini(e);
  throw Error("zip: " + why);
}

struct Opened {
  zip_t* it = nullptr;
  ~Opened() {
    if (it) zip_discard(it);
  }

  explicit Opened(std::string_view bytes) {
    zip_error_t e;
    zip_error_init(&e);
    zip_source_t* source = zip_source_buffer_create(bytes.data(), bytes.size(), 0, &e);
    if (source) it = zip_open_from_source(source, ZIP_RDONLY, &e);
    if (it) return;
    if (source) zip_source_free(source);
    failZip(&e);
  }
  explicit Opened(const char* path) {
    int code = 0;
    it = zip_open(path, ZIP_RDONLY, &code);
    if (it) return;
    zip_error_t e;
    zip_error_init_with_code(&e, code);
    failZip(&e);
  }
  int64_t count() const { return zip_get_num_entries(it, 0); }

  // The name as a path below any folder. Folders have an empty one.
  std::string name(int64_t i) const {
    const char* raw = zip_get_name(it, uint64_t(i), 0);
    std::string name = raw ? raw : "";
    for (char& c : name)
      if (c == '\\') c = '/';
    const bool good =
        !name.empty() && name[0] != '/' && name.find(':') == name.npos && ("/" + name + "/").find("/../") == name.npos;
    if (!good) throw Error("zip: a file's name leads out of its folder: " + name);
    return name.back() == '/' ? "" : name;
  }
  std::string bytes(int64_t i) const {
    zip_stat_t facts;
    zip_stat_init(&facts);
    zip_file_t* file = zip_stat_index(it, uint64_t(i), 0, &facts) == 0 ? zip_fopen_index(it, uint64_t(i), 0) : nullptr;
    if (!file) throw Error("zip: " + std::string(zip_strerror(it)));
    std::string out, part(1 << 16, '\0');
    zip_int64_t n = 0;
    while (out.size() <= kLargestFile && (n = zip_fread(file, part.data(), part.size())) > 0)
      out.append(part, 0, size_t(n));
    zip_fclose(file);
    if (n != 0 || out.size() != facts.size) throw Error("zip: " + name(i) + " is damaged or too large");
    return out;
  }
};

}  // namespace

std::vector<File> read(std::string_view archive) {
  const Opened z(archive);
  std::vector<File> all;
  for (int64_t i = 0; i < z.count(); ++i)
    if (std::string name = z.name(i); !name.empty()) all.push_back({std::move(name), z.bytes(i)});
  return all;
}

std::string write(const std::vector<File>& files) {
  zip_error_t e;
  zip_error_init(&e);
  zip_source_t* whole = zip_source_buffer_create(nullptr, 0, 0, &e);
  zip_t* z = whole ? zip_open_from_source(whole, ZIP_TRUNCATE, &e) : nullptr;
  if (!z) failZip(&e);
  zip_source_keep(whole);
  for (const File& f : files) {
    zip_source_t* bytes = zip_source_buffer(z, f.bytes.data(), f.bytes.size(), 0);
    if (bytes && zip_file_add(z, f.name.c_str(), bytes, ZIP_FL_ENC_UTF_8) < 0) zip_source_free(bytes);
  }
  std::string out;
  if (zip_close(z) != 0) {
    const std::string why = zip_strerror(z);
    zip_discard(z);
    zip_source_free(whole);
    throw Error("zip: " + why);
  }
  zip_stat_t facts;
  zip_stat_init(&facts);
  zip_source_stat(whole, &facts);
  out.resize(facts.size);
  zip_source_open(whole);
  zip_source_read(whole, out.data(), out.size());
  zip_source_close(whole);
  zip_source_free(whole);
  return out;
}

int unpack(std::string_view archiveFile, std::string_view folder) {
  const Opened z(files::place(archiveFile).c_str());
  std::vector<std::string> names;
  for (int64_t i = 0; i < z.count(); ++i) names.push_back(z.name(i));
  int count = 0;
  for (size_t i = 0; i < names.size(); ++i) {
    if (names[i].empty()) continue;
    files::write(std::string(folder) + "/" + names[i], z.bytes(int64_t(i)));
    ++count;
  }
  return count;
}

}  // namespace zip

}  // namespace eng
