/*
 * Keeps settings and secrets as maps in memory, each loaded from its file on first use and written
 * back whole as one JSON object. Settings are only marked as changed, and a step in the frame
 * loop, a pause or the end of the program saves them; secrets are sealed and written within the
 * call that changes them. Both load through valuesIn(), which sets an unusable file aside.
 */
#include "engine/service/store.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <charconv>
#include <cstdlib>
#include <map>

#include "engine/core/clock.h"
#include "engine/core/json.h"
#include "engine/core/text.h"
#include "engine/service/crypto.h"
#include "engine/service/device.h"

namespace eng {

namespace {

constexpr double kSaveAfter = 2;  // seconds from a change to the disk

using Values = std::map<std::string, std::string, std::less<>>;

std::string textOf(const Values& values) {
  Json all = Json::object();
  for (const auto& [key, value] : values) all.set(key, value);
  return all.write();
}

// What a file holds; nothing when there is none or it can't be understood.
Values valuesIn(const char* file, std::string (*open)(const std::string&)) {
  Values values;
  if (!files::has(file)) return values;
  try {
    const Json all = Json::parse(open(files::read(file)));
    if (all.kind() != Json::Object) throw Error("it holds no object");
    for (int i = 0; i < all.count(); ++i) values.emplace(all.key(i), all.at(i).text());
  } catch (const std::exception& e) {
    const std::string aside = std::string(file) + ".broken";
    log::write(log::Warning,
               std::string(file) + " can't be used and begins anew (" + e.what() + "); it is kept as " + aside);
    // Renaming replaces an older .broken file, so just the latest is kept. The clear() drops
    // entries read before the failure.
    rename(files::place(file).c_str(), files::place(aside).c_str());
    values.clear();
  }
  return values;
}

// changedAt holds the first unsaved change, and later ones don't move it: with changes at 10 s and
// 11.5 s, the first Draw step from 12 s on saves both. A failed save starts the wait again, and
// `told` keeps the log to one line until a save succeeds.
struct SettingsFile {
  static constexpr const char* kName = "settings.json";
  Values values = valuesIn(kName, [](const std::string& s) { return s; });
  double changedAt = -1;  // -1: all is on the disk
  bool told = false;

  static SettingsFile& it() {
    // Never destroyed, since the loop, the pause hook and the exit handler go on using it.
    static auto* const file = [] {
      auto* f = new SettingsFile;
      Loop::add(Loop::Draw, [f] {
        if (f->changedAt >= 0 && Clock::real() - f->changedAt >= kSaveAfter) f->save();
      });
      host::paused.add([f](bool on) {
        if (on) f->save();
      });
      std::atexit([] { it().save(); });
      return f;
    }();
    return *file;
  }
  void save() {
    if (changedAt < 0) return;
    try {
      files::write(kName, textOf(values));
      changedAt = -1;
      told = false;
    } catch (const std::exception& e) {
      changedAt = Clock::real();  // the disk may have room again later
      if (!std::exchange(told, true)) log::write(log::Warning, std::string("the settings aren't saved: ") + e.what());
    }
  }
  void change() {
    if (changedAt < 0) changedAt = Clock::real();
  }
};

struct SecretsFile {
  static constexpr const char *kName = "secrets", *kKeyName = "secrets.key";
  Values values = valuesIn(kName, [](const std::string& s) { return crypto::unseal(key(), s); });

  static SecretsFile& it() {
    static auto* const file = new SecretsFile;
    return *file;
  }
  // O_EXCL lets one caller alone create the key; when the file exists, open() fails and the kept
  // key is read. A key of another length is replaced by a fresh one, under which older secrets
  // can't be unsealed: valuesIn() then sets them aside.
  static std::string key() {
    const std::string path = files::place(kKeyName);
    const int fd = open(path.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600);
    if (fd >= 0) {
      const std::string fresh = crypto::random(32);
      // On the disk before anything is sealed with it, or a crash could leave secrets without
      // their key.
      const bool written = write(fd, fresh.data(), fresh.size()) == ssize_t(fresh.size()) && fsync(fd) == 0;
      close(fd);
      if (!written) throw Error("can't write " + path);
      return fresh;
    }
    chmod(path.c_str(), 0600);
    std::string kept = files::read(kKeyName);
    if (kept.size() == 32) return kept;
    files::remove(kKeyName);  // cut off by a crash: worthless, and in the way
    return key();
  }
  void save() const { files::write(kName, crypto::seal(key(), textOf(values))); }
};

}  // namespace

namespace settings {

std::string get(std::string_view key, std::string_view otherwise) {
  const Values& all = SettingsFile::it().values;
  const auto at = all.find(key);
  return at == all.end() ? std::string(otherwise) : at->second;
}

double number(std::string_view key, double otherwise) {
  double value = otherwise;
  // A missing key gives an empty text. The result of parse() isn't looked at, so `value` must stay
  // as it was when parsing fails.
  text::parse(get(key), value);
  return value;
}

void set(std::string_view key, std::string_view value) {
  SettingsFile& f = SettingsFile::it();
  const auto at = f.values.find(key);
  // The same value again doesn't count as a change and causes no write.
  if (at != f.values.end() && at->second == value) return;
  if (at == f.values.end())
    f.values.emplace(key, value);
  else
    at->second = value;
  f.change();
}

void setNumber(std::string_view key, double value) {
  std::string written = text::number(value);
  // The text from text::number stays only if it reads back as exactly the same double; otherwise
  // the JSON form is taken. NaN equals nothing, so it takes that way too.
  if (double back = 0; !text::parse(written, back) || back != value) written = Json(value).text();
  set(key, written);
}

bool has(std::string_view key) { return SettingsFile::it().values.count(key) > 0; }

void remove(std::string_view key) {
  SettingsFile& f = SettingsFile::it();
  const auto at = f.values.find(key);
  if (at == f.values.end()) return;
  f.values.erase(at);
  f.change();
}

void save() { SettingsFile::it().save(); }

}  // namespace settings

namespace secrets {

std::string get(std::string_view key) {
  const Values& all = SecretsFile::it().values;
  const auto at = all.find(key);
  return at == all.end() ? "" : at->second;
}

void set(std::string_view key, std::string_view value) {
  SecretsFile& f = SecretsFile::it();
  // In memory first: if writing throws, the caller hears of it, but get() already gives the new
  // value.
  f.values.insert_or_assign(std::string(key), std::string(value));
  f.save();
}

void remove(std::string_view key) {
  SecretsFile& f = SecretsFile::it();
  const auto at = f.values.find(key);
  if (at == f.values.end()) return;
  f.values.erase(at);
  f.save();
}

}  // namespace secrets

}  // namespace eng
