/*
 * Paths given by the client are resolved against one home folder, and place() refuses those that
 * lead out of it. Home is chosen at first use and falls back to a temporary folder that is removed
 * at exit. Whole files are written beside their target and renamed over it, so a reader finds the
 * old or the new content, never half of it; append() alone writes in place. Most failures are
 * thrown as Error with the system's words, while keep() logs them.
 */
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <cstdlib>
#include <cstring>
#include <filesystem>

#include "engine/core/ref.h"
#include "engine/service/store.h"

namespace eng::files {

namespace {

namespace fs = std::filesystem;

// Reads errno, so callers that close or unlink first must save it and put it back.
[[noreturn]] void failFile(const char* what, const std::string& path) {
  throw Error(std::string("can't ") + what + " " + path + ": " + std::strerror(errno));
}

void writeAll(int fd, std::string_view bytes, const std::string& path) {
  // The system may take only a part of the bytes; the loop goes on with the rest and repeats a
  // call that a signal broke off.
  while (!bytes.empty()) {
    const ssize_t n = ::write(fd, bytes.data(), bytes.size());
    if (n < 0 && errno == EINTR) continue;
    if (n < 0) failFile("write", path);
    bytes.remove_prefix(size_t(n));
  }
}

// Where the client keeps its files: a folder for this run only when its own can't be made.
struct Home {
  std::string path;
  bool isKept = false;

  static const Home& it() {
    // Never deleted, so that it can still be used while the program ends, as by the handler below.
    static auto* const home = new Home;
    return *home;
  }

  Home() {
    // place() compares with the folder plus a slash, so the path must not end in one itself.
    path = fs::absolute(wanted()).lexically_normal().string();
    while (path.size() > 1 && path.back() == '/') path.pop_back();
    std::error_code e;
    fs::create_directories(fs::path(path).parent_path(), e);
    // Made apart from its parents, to give it rights for this user only. A folder from an earlier
    // run is as good as a new one.
    isKept = mkdir(path.c_str(), 0700) == 0 || errno == EEXIST;
    if (isKept) return;
    log::write(log::Warning, "nothing will be kept: can't make the folder " + path + ": " + std::strerror(errno));
    path = (fs::temp_directory_path(e) / "client-XXXXXX").string();
    // mkdtemp writes the chosen name over the X's in `path`.
    if (mkdtemp(path.data()))
      std::atexit([] {
        std::error_code ignored;
        fs::remove_all(it().path, ignored);
      });
  }

  static std::string wanted() {
    const auto from = [](const char* name) {
      const char* value = std::getenv(name);
      return std::string(value ? value : "");
    };
    // A variable that is empty counts as not set.
    if (!from("CLIENT_HOME").empty()) return from("CLIENT_HOME");
    if (!from("XDG_DATA_HOME").empty()) return from("XDG_DATA_HOME") + "/client";
    return from("HOME") + "/.local/share/client";
  }
};

std::string placeForWriting(std::string_view path) {
  std::string full = place(path);
  std::error_code e;
  fs::create_directories(fs::path(full).parent_path(), e);
  return full;
}

}  // namespace

std::string folder() { return Home::it().path; }

bool forgets() try {
  constexpr const char* kProbe = ".room";
  if (!Home::it().isKept) return true;
  // Tries with a real file, since a folder that exists may still have no room or be closed to
  // writing.
  write(kProbe, std::string(65536, ' '));
  remove(kProbe);
  return false;
} catch (const Error&) {
  return true;
}

std::string place(std::string_view path) {
  const std::string home = folder();
  // Resolved before it is compared: "a/../b" stays inside, "../b" doesn't. An absolute path
  // replaces the home and passes only when it lies within it.
  std::string full = (fs::path(home) / path).lexically_normal().string();
  if (full.size() > 1 && full.back() == '/') full.pop_back();
  // The slash keeps "/data/client2" from passing as part of "/data/client". A zero byte is refused
  // because the system would stop reading the path there.
  const bool inside = full == home || full.compare(0, home.size() + 1, home + "/") == 0;
  if (!inside || path.find('\0') != path.npos) throw Error("not in the client's folder: " + std::string(path));
  return full;
}

std::string read(std::string_view path) {
  const std::string full = place(path);
  const int fd = open(full.c_str(), O_RDONLY | O_CLOEXEC);
  if (fd < 0) failFile("read", full);
  std::string bytes;
  struct stat facts{};
  fstat(fd, &facts);
  // Sized by what the file had when it was opened; should it have shrunk since, the bytes that
  // were really read decide below.
  bytes.resize(size_t(std::max<off_t>(facts.st_size, 0)));
  size_t got = 0;
  ssize_t n = 0;
  while (got < bytes.size() && (n = ::read(fd, bytes.data() + got, bytes.size() - got)) > 0) got += size_t(n);
  // close() may change errno, which failFile still needs.
  const int why = errno;
  close(fd);
  errno = why;
  if (n < 0) failFile("read", full);
  bytes.resize(got);
  return bytes;
}

void write(std::string_view path, std::string_view bytes) {
  // Hands out all bytes at the first call and nothing at the second, which ends the loop of the
  // other write().
  write(path, [&bytes] { return std::exchange(bytes, {}); });
}

void write(std::string_view path, const std::function<std::string_view()>& next) {
  static std::atomic<int> count = 0;
  const std::string full = placeForWriting(path);
  // The process and a counter are in the name, so that two writers of one file don't share a
  // draft. It lies in the target's folder because rename can't cross file systems.
  const std::string fresh = full + ".new" + std::to_string(getpid()) + "_" + std::to_string(++count);
  const int fd = open(fresh.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
  if (fd < 0) failFile("write", full);
  size_t size = 0;
  try {
    // An empty piece ends the file. A piece must stay valid until the next one is asked for.
    for (std::string_view piece; !(piece = next()).empty(); size += piece.size()) writeAll(fd, piece, full);
  } catch (...) {
    close(fd);
    unlink(fresh.c_str());
    throw;
  }
  // Large files can be fetched again; small ones are what the player would miss after a power cut.
  if (size < 65536) fdatasync(fd);
  close(fd);
  // Up to here the old file is untouched, and any failure leaves it as it was.
  if (rename(fresh.c_str(), full.c_str()) == 0) return;
  const int why = errno;
  unlink(fresh.c_str());
  errno = why;
  failFile("write", full);
}

void keep(std::string_view path, std::string_view bytes) try { write(path, bytes); } catch (const Error& e) {
  log::write(log::Warning, std::string("a file is not kept: ") + e.what());
}

void append(std::string_view path, std::string_view bytes) {
  const std::string full = placeForWriting(path);
  const int fd = open(full.c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0600);
  if (fd < 0) failFile("write", full);
  try {
    // Bytes written before a failure stay in the file.
    writeAll(fd, bytes, full);
  } catch (...) {
    close(fd);
    throw;
  }
  close(fd);
}

bool has(std::string_view path) {
  std::error_code e;
  return fs::exists(place(path), e);
}

void remove(std::string_view path) {
  const std::string full = place(path);
  // Both "" and "." lead to the folder itself. A path that doesn't exist is no error.
  if (full == folder()) throw Error("the client's whole folder can't be removed");
  std::error_code e;
  fs::remove_all(full, e);
  if (e) throw Error("can't remove " + full + ": " + e.message());
}

int64_t size(std::string_view path) {
  struct stat facts{};
  // A missing file gives 0 like an empty one; has() tells them apart.
  return stat(place(path).c_str(), &facts) ? 0 : facts.st_size;
}

int64_t changedMs(std::string_view path) {
  struct stat facts{};
  return stat(place(path).c_str(), &facts) ? 0 : int64_t(facts.st_mtim.tv_sec) * 1000 + facts.st_mtim.tv_nsec / 1000000;
}

std::vector<std::string> list(std::string_view folder) {
  std::vector<std::string> names;
  std::error_code e;
  // A folder that can't be opened gives an empty list. Names of folders end in a slash, and
  // sorting makes up for the system's arbitrary order.
  for (const auto& entry : fs::directory_iterator(place(folder), e))
    names.push_back(entry.path().filename().string() + (entry.is_directory(e) ? "/" : ""));
  std::sort(names.begin(), names.end());
  return names;
}

}  // namespace eng::files
