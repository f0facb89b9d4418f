#include "app/config/option_setting.h"

#include <bit>
#include <cstring>
#include <map>

#include "engine/engine.h"
#include "engine/service/device.h"
#include "engine/service/store.h"

namespace plexaslib {
namespace {

constexpr const char* kOptionFile = "option.cfg";

enum Record : uint8_t { Head = 0, Class = 5, End = 11, Library = 12 };
enum Primitive : uint8_t { Boolean = 1, Single = 11 };

void putWhole(std::string& out, uint32_t v) {
  for (int i = 0; i < 4; ++i) out += char(v >> (8 * i));
}

void putText(std::string& out, std::string_view text) {  // all of them are shorter than 128 bytes
  out += char(text.size());
  out += text;
}

class OptionReader {
 public:
  explicit OptionReader(std::string_view bytes) : m_left(bytes) {}
  std::string_view take(size_t count) {
    if (count > m_left.size()) throw Error("the file ends too early");
    const std::string_view part = m_left.substr(0, count);
    m_left.remove_prefix(count);
    return part;
  }
  uint8_t byte() { return uint8_t(take(1)[0]); }
  void expect(uint8_t what) {
    if (byte() != what) throw Error("it is no option file");
  }
  uint32_t whole() {
    uint32_t v = 0;
    for (int i = 0; i < 4; ++i) v |= uint32_t(byte()) << (8 * i);
    return v;
  }
  std::string text() {
    size_t length = 0;
    for (int shift = 0; shift < 21; shift += 7) {
      const uint8_t b = byte();
      length |= size_t(b & 127) << shift;
      if (b < 128) return std::string(take(length));
    }
    throw Error("a name is too long");
  }

 private:
  std::string_view m_left;
};

}  // namespace

std::string OptionSetting::write(const OptionItem& item) {
  std::string out(1, char(Head));
  for (uint32_t v : {1u, ~0u, 1u, 0u}) putWhole(out, v);  // the root's number, no headers, version 1.0
  out += char(Library);
  putWhole(out, 2);
  putText(out, "plexaslib");
  out += char(Class);
  putWhole(out, 1);
  putText(out, "plexaslib.OptionItem");
  putWhole(out, 5);
  for (const char* name : {"MusicVolume", "SoundVolume", "MusicMute", "SoundMute", "BBB"}) putText(out, name);
  out.append(5, '\0');  // primitive values, namely:
  for (Primitive type : {Single, Single, Boolean, Boolean, Boolean}) out += char(type);
  putWhole(out, 2);
  for (float volume : {item.m_fMusicVolume, item.m_fSoundVolume}) putWhole(out, std::bit_cast<uint32_t>(volume));
  for (bool flag : {item.m_bMusicMute, item.m_bSoundMute, item.abc}) out += char(flag);
  out += char(End);
  return out;
}

// Members are taken by name, in any order. Whatever is no plain option item is refused: the form could hold any object.
OptionItem OptionSetting::read(std::string_view bytes) {
  OptionReader in(bytes);
  in.expect(Head);
  in.take(16);
  in.expect(Library);
  in.whole();
  in.text();
  in.expect(Class);
  in.whole();
  in.text();
  if (in.whole() != 5) throw Error("it holds another object");
  std::array<std::string, 5> names;
  for (std::string& name : names) name = in.text();
  for (size_t i = 0; i < names.size(); ++i) in.expect(0);
  const std::string_view types = in.take(names.size());
  in.whole();

  std::map<std::string, float> floats;
  std::map<std::string, bool> flags;
  for (size_t i = 0; i < names.size(); ++i) {
    if (types[i] == Single) {
      floats[names[i]] = std::bit_cast<float>(in.whole());
    } else if (types[i] == Boolean) {
      flags[names[i]] = in.byte() != 0;
    } else {
      throw Error(names[i] + " is neither a number nor a switch");
    }
  }
  in.expect(End);
  const OptionItem item{floats.at("MusicVolume"), floats.at("SoundVolume"), flags.at("MusicMute"),
                        flags.at("SoundMute"), flags.at("BBB")};
  for (float volume : {item.m_fMusicVolume, item.m_fSoundVolume})
    if (!(volume >= 0 && volume <= 1)) throw Error("a volume is out of range");
  return item;
}

OptionItem& OptionSetting::GetOptionItem() {
  static OptionItem& item = *new OptionItem([] {
    if (device().platform == Device::Browser || !files::has(kOptionFile)) return OptionItem();
    log::write(log::Info, "Load option setting!");
    try {
      return read(files::read(kOptionFile));
    } catch (const std::exception& e) {
      log::write(log::Warning, std::string("the options begin anew: ") + e.what());
      return OptionItem();
    }
  }());
  return item;
}

void OptionSetting::SaveOption() {
  if (device().platform == Device::Browser) return;
  try {
    files::write(kOptionFile, write(GetOptionItem()));
  } catch (const std::exception& e) {
    log::write(log::Warning, std::string("the options aren't saved: ") + e.what());
  }
}

}  // namespace plexaslib
