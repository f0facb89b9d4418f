/*
 * Turns a list of files into the bytes of one bundle, and such bytes back into a table of names
 * and places. Reading works from the outside in, head, table, then each file's bytes, and throws
 * at the first mismatch. It copies no contents: the offsets it returns count from the start of the
 * bytes it was given, so the caller has to keep those.
 */
#include "engine/assets/archive.h"

#include <zlib.h>

#include "engine/core/ref.h"

namespace eng {
namespace {

constexpr std::string_view kMagic = "CLBD";
constexpr uint32_t kVersion = 1;
// Four letters and four numbers of 4 bytes: 4 + 4 * 4 = 20.
constexpr size_t kHead = 20;

uint32_t crcOf(std::string_view bytes) {
  return uint32_t(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

void put(std::string& out, uint32_t v, int bytes = 4) {
  for (int i = 0; i < bytes; ++i) out += char(v >> (8 * i));
}

void putText(std::string& out, std::string_view text) {
  // The length has 2 bytes; a longer text would have it cut, and the reader would lose its place
  // in everything after.
  if (text.size() > 0xffff) throw Error("a file's name is too long: " + std::string(text.substr(0, 80)));
  put(out, uint32_t(text.size()), 2);
  out += text;
}

// Eats its view from the front, so fields must be asked for in the order they were written. Every
// read goes through take(), which throws rather than run past the end.
struct TableReader {
  std::string_view rest;

  std::string_view take(size_t n) {
    if (n > rest.size()) throw Error("its table ends too early");
    const std::string_view taken = rest.substr(0, n);
    rest.remove_prefix(n);
    return taken;
  }
  uint32_t number(int bytes = 4) {
    uint32_t v = 0;
    const std::string_view b = take(size_t(bytes));
    // Without uint8_t a signed char from 0x80 up would set all the higher bits too.
    for (int i = 0; i < bytes; ++i) v |= uint32_t(uint8_t(b[size_t(i)])) << (8 * i);
    return v;
  }
  std::string text() { return std::string(take(number(2))); }
};

}  // namespace

bool staysInside(std::string_view path) {
  // The explicit 3 makes the zero byte part of the searched set; as a plain literal the text would
  // end before it.
  if (path.empty() || path.find_first_of(std::string_view("\\:\0", 3)) != path.npos) return false;
  // With <= a slash at the end leads to one more, empty part: "a/" is refused at from = 2, while
  // "a" leaves the loop there.
  for (size_t from = 0; from <= path.size();) {
    const size_t end = std::min(path.find('/', from), path.size());
    const std::string_view part = path.substr(from, end - from);
    if (part.empty() || part == "." || part == "..") return false;
    from = end + 1;
  }
  return true;
}

Archive Archive::read(std::string_view bytes) {
  if (bytes.size() < kHead || !bytes.starts_with(kMagic)) throw Error("no bundle");
  TableReader head{bytes.substr(kMagic.size(), kHead - kMagic.size())};
  if (const uint32_t version = head.number(); version != kVersion)
    throw Error("made for another version of the client: " + std::to_string(version));
  const size_t whole = head.number(), table = head.number();
  if (whole != bytes.size())
    throw Error("has " + std::to_string(bytes.size()) + " bytes instead of " + std::to_string(whole));
  if (table > bytes.size() - kHead) throw Error("its table is larger than the bundle");
  TableReader in{bytes.substr(kHead, table)};
  // Has to come before the first read from the table, while in.rest is still all of it.
  if (crcOf(in.rest) != head.number()) throw Error("its table has been changed");

  Archive a;
  a.folder = in.text();
  if (!staysInside(a.folder)) throw Error("its folder has a name that leads elsewhere");
  const size_t begin = kHead + table;
  size_t next = begin;
  for (uint32_t left = in.number(); left > 0; --left) {
    File f{in.text()};
    f.at = begin + in.number();
    f.size = in.number();
    const uint32_t crc = in.number();
    if (!staysInside(f.name)) throw Error("a file has a name that leads elsewhere: " + f.name);
    // Files must follow each other without gap or overlap. With begin = 100 and sizes 30 and 20
    // they lie at 100 and 130, and next ends at 150, which must be the bundle's size. As next
    // never passes that size, the subtraction can't wrap.
    if (f.at != next || f.size > bytes.size() - next) throw Error(f.name + " lies outside of it");
    if (crcOf(bytes.substr(f.at, f.size)) != crc) throw Error(f.name + " has been changed");
    next += f.size;
    a.files.push_back(std::move(f));
  }
  if (!in.rest.empty() || next != bytes.size()) throw Error("holds bytes that belong to no file");
  return a;
}

std::string Archive::write(std::string_view folder, const std::vector<Source>& files) {
  std::string list;
  putText(list, folder);
  put(list, uint32_t(files.size()));
  size_t at = 0;
  for (const Source& f : files) {
    if (!staysInside(f.name)) throw Error("no name for a file: " + f.name);
    putText(list, f.name);
    put(list, uint32_t(at));
    put(list, uint32_t(f.bytes.size()));
    put(list, crcOf(f.bytes));
    at += f.bytes.size();
  }
  const size_t whole = kHead + list.size() + at;
  // Offsets and sizes cut to 32 bits in the list above do no harm, since a bundle that large is
  // thrown away here.
  if (whole > 0xffffffffu) throw Error("too much for one bundle");

  std::string out(kMagic);
  out.reserve(whole);
  for (const uint32_t v : {kVersion, uint32_t(whole), uint32_t(list.size()), crcOf(list)}) put(out, v);
  out += list;
  for (const Source& f : files) out += f.bytes;
  return out;
}

}  // namespace eng
