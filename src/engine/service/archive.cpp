/*
 * Packs and unpacks LZF bytes, and reads, writes and extracts zip archives through libzip. On the
 * way in, Opened holds the archive, filesIn() checks names and sizes, and a Reading hands out one
 * file's bytes piece by piece. read() gathers the pieces in memory, while unpack() passes them on
 * to files::write. Damage found on the way is thrown as an Error, and the destructors close what
 * is open.
 */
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
  // The length is not in the packed bytes, so the room is guessed and grows until it is enough:
  // 100 bytes try 656, then 2624, up to `most`.
  for (size_t room = packed.size() * 4 + 256;; room *= 4) {
    room = std::min(room, most);
    std::string out(room, '\0');
    // Cleared so that an E2BIG left by an earlier call is not taken for this one's.
    errno = 0;
    const unsigned size = lzf_decompress(packed.data(), unsigned(packed.size()), out.data(), unsigned(room));
    if (size > 0) {
      out.resize(size);
      return out;
    }
    // E2BIG alone means too little room; more room would not help with anything else.
    if (errno != E2BIG) throw Error("LZF: the bytes are damaged");
    if (room == most) throw Error("LZF: more than " + std::to_string(most) + " bytes");
  }
}

}  // namespace lzf

namespace zip {

namespace {

[[noreturn]] void failZip(zip_error_t* e) {
  // Copied first, because the text belongs to the error that is cleaned up next.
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
    // The bytes are not copied, so they must outlive this object.
    zip_source_t* source = zip_source_buffer_create(bytes.data(), bytes.size(), 0, &e);
    if (source) it = zip_open_from_source(source, ZIP_RDONLY, &e);
    if (it) return;
    // The archive owns the source only once it is open. The destructor does not run when a
    // constructor throws, so it is freed here.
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
    // Backslashes are turned before this test, so they can't hide a "..". The slashes put around
    // the name let one search find ".." at the start, middle or end, while "a..b" passes.
    const bool good =
        !name.empty() && name[0] != '/' && name.find(':') == name.npos && ("/" + name + "/").find("/../") == name.npos;
    if (!good) throw Error("zip: a file's name leads out of its folder: " + name);
    return name.back() == '/' ? "" : name;
  }
  uint64_t size(int64_t i) const {  // as the archive says
    zip_stat_t facts;
    zip_stat_init(&facts);
    if (zip_stat_index(it, uint64_t(i), 0, &facts) != 0) throw Error("zip: " + std::string(zip_strerror(it)));
    return facts.size;
  }
};

// One file's bytes, piece by piece, and never more than the archive says.
class Reading {
 public:
  Reading(const Opened& z, int64_t i)
      : m_name(z.name(i)), m_left(z.size(i)), m_file(zip_fopen_index(z.it, uint64_t(i), 0)) {
    // Thrown from the constructor, so the destructor never closes a null file.
    if (!m_file) throw Error("zip: " + std::string(zip_strerror(z.it)));
  }
  ~Reading() { zip_fclose(m_file); }
  Reading(const Reading&) = delete;
  // The piece is good until the next call, and an empty one marks the end. An end that comes while
  // bytes are still due counts as damage, as do more bytes than announced.
  std::string_view next() {
    const zip_int64_t n = zip_fread(m_file, m_piece.data(), m_piece.size());
    if (n < 0 || uint64_t(n) > m_left || (n == 0 && m_left > 0)) throw Error("zip: " + m_name + " is damaged");
    m_left -= uint64_t(n);
    return {m_piece.data(), size_t(n)};
  }

 private:
  const std::string m_name;
  uint64_t m_left;
  zip_file_t* const m_file;
  std::string m_piece = std::string(1 << 16, '\0');
};

// The files in it, by number. Folders have no name.
std::vector<int64_t> filesIn(const Opened& z, uint64_t most) {
  std::vector<int64_t> files;
  uint64_t size = 0;
  for (int64_t i = 0; i < z.count(); ++i) {
    if (z.name(i).empty()) continue;
    files.push_back(i);
    // Capping each size at one above the limit is enough to fail the test, and keeps huge
    // announced sizes from overflowing the sum.
    size += std::min(z.size(i), most + 1);
    if (size > most) throw Error("zip: more than " + std::to_string(most) + " bytes");
  }
  return files;
}

}  // namespace

std::vector<File> read(std::string_view archive, uint64_t most) {
  const Opened z(archive);
  std::vector<File> all;
  for (const int64_t i : filesIn(z, most)) {
    std::string& bytes = all.emplace_back(z.name(i)).bytes;
    Reading file(z, i);
    for (std::string_view piece; !(piece = file.next()).empty();) bytes += piece;
  }
  return all;
}

std::string write(const std::vector<File>& files) {
  zip_error_t e;
  zip_error_init(&e);
  zip_source_t* whole = zip_source_buffer_create(nullptr, 0, 0, &e);
  zip_t* z = whole ? zip_open_from_source(whole, ZIP_TRUNCATE, &e) : nullptr;
  if (!z) failZip(&e);
  // zip_close() gives up the archive's hold on the source; this second one keeps the finished
  // bytes there to be read out below.
  zip_source_keep(whole);
  for (const File& f : files) {
    // Not copied either: the bytes are read in zip_close(), so `files` must stay unchanged until
    // then.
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

int unpack(std::string_view archiveFile, std::string_view folder, uint64_t most) {
  const Opened z(files::place(archiveFile).c_str());
  // All names and announced sizes are checked before the first file is written.
  const std::vector<int64_t> all = filesIn(z, most);
  for (const int64_t i : all) {
    Reading file(z, i);
    files::write(std::string(folder) + "/" + z.name(i), [&file] { return file.next(); });
  }
  return int(all.size());
}

}  // namespace zip

}  // namespace eng
