#include "engine/sound/sound.h"

#include <algorithm>
#include <cmath>
#include <cstring>

#include "engine/assets/loader.h"
#include "engine/core/clock.h"
#include "engine/core/registry.h"
#include "engine/service/device.h"
#include "engine/sound/voice.h"

namespace eng {
namespace {

constexpr float kStandInLength = 0.5f, kLong = 20;  // seconds

template <class T>
T read(std::string_view bytes, size_t at) {  // the files' order of bytes is ours
  T v{};
  if (at + sizeof v <= bytes.size()) std::memcpy(&v, bytes.data() + at, sizeof v);
  return v;
}

double wavLength(std::string_view b) {
  double perSecond = 0;
  for (size_t at = 12; at + 8 <= b.size();) {
    const std::string_view name = b.substr(at, 4);
    const size_t size = std::min(size_t(read<uint32_t>(b, at + 4)), b.size() - at - 8);
    if (name == "fmt ") perSecond = read<uint32_t>(b, at + 16);
    if (name == "data") return perSecond > 0 ? double(size) / perSecond : 0;
    at += 8 + size + size % 2;
  }
  return 0;
}

double oggLength(std::string_view b) {  // the last page tells how many samples there were
  const size_t head = b.find("\x01vorbis"), page = b.rfind("OggS");
  if (head == b.npos || page == b.npos) return 0;
  const double rate = read<uint32_t>(b, head + 12);
  return rate > 0 ? double(read<int64_t>(b, page + 6)) / rate : 0;
}

Thing* load(std::string_view, std::string_view bytes, Bundle&) {
  auto s = std::make_unique<Sound>();
  if (bytes.starts_with('<')) {
    s->length = std::max(float(assets::number(bytes, "length", kStandInLength)), 0.01f);
    return s.release();
  }
  const double length = bytes.starts_with("RIFF") ? wavLength(bytes) : oggLength(bytes);
  if (!(length > 0)) throw Error("this is neither a Vorbis nor a WAV file");
  s->length = float(length);
  s->bytes = bytes;
  return s.release();
}

[[maybe_unused]] const int kSoundsLoad = AssetLoader::add({
    .type = &typeid(Sound),
    .endings = {".ogg", ".wav"},
    .load = &load,
    .standIn = [](std::string_view) -> Thing* { return new Sound; },
    .element = "Sound",
});

}  // namespace

struct Voices {
  std::vector<Voice> all;
  int64_t count = 0;

  static Voices& it() {
    static Voices voices;
    return voices;
  }

  void play(SoundSource& source, const Ref<Sound>& sound, float volume, bool held) {
    Voice v;
    v.source = source;
    v.sound = sound;
    v.length = sound ? std::max(sound->length, 0.01f) : kStandInLength;
    v.volume = volume;
    v.held = held;
    v.number = ++count;
    // A dozen coins that begin in one frame are heard as one: together they would only be too loud. Of held sounds two
    // are heard, so that a game can have one louder.
    v.isEcho = !(held && source.loop) && std::ranges::count_if(all, [&](const Voice& other) {
      return other.held == held && (held || other.source.get() == &source) && other.sound == sound && other.time == 0 &&
             !other.over && !other.isEcho && other.loudness() >= v.loudness();
    }) >= (held ? 2 : 1);
    if (Speaker* speaker = !v.isEcho && sound && !sound->bytes.empty() ? Speaker::it() : nullptr)
      v.heard = speaker->play(*sound, held && source.loop);
    tune(v);
    all.push_back(std::move(v));
  }

  void tune(Voice& v) {
    const SoundSource* s = v.source.get();
    if (s) v.pitch = s->pitch;
    if (!v.heard) return;
    Speaker::it()->set(*v.heard, v.loudness(), v.pitch, s && v.held && s->loop, s && s->m_paused);
  }

  template <class F>
  void stop(F which) {
    for (Voice& v : all)
      if (!v.over && which(v)) {
        v.over = true;
        if (v.heard) Speaker::it()->stop(*v.heard);
      }
  }

  void step() {
    if (listener) listener(all);
    for (Voice& v : all) {
      const SoundSource* s = v.source.get();
      if (v.over || (s && s->m_paused)) continue;
      tune(v);
      v.time += double(Clock::realDt()) * std::max(v.pitch, 0.f);
      if (v.time < v.length - 0.0001) continue;
      if (s && v.held && s->loop)
        v.time = std::fmod(v.time, double(v.length));
      else
        v.over = true;  // what is heard of it ends by itself
    }
    std::erase_if(all, [](Voice& v) {
      if (v.over && v.sound && v.length > kLong) v.sound->samples = nullptr;  // music takes much room
      return v.over;
    });
  }
};

[[maybe_unused]] static const bool kVoicesStepped = [] {
  Loop::add(Loop::Players, [] { Voices::it().step(); });
  host::paused.add([](bool on) {
    if (Speaker* speaker = Voices::it().all.empty() ? nullptr : Speaker::it()) speaker->rest(on);
  });
  return true;
}();

void SoundSource::play() {
  Voices::it().stop([this](const Voice& v) { return v.held && v.source.get() == this; });
  m_paused = false;
  Voices::it().play(*this, sound, 1, true);
}
void SoundSource::playOnce(Ref<Sound> one, float loudness) { Voices::it().play(*this, one, loudness, false); }
void SoundSource::stop() {
  Voices::it().stop([this](const Voice& v) { return v.source.get() == this; });
}
void SoundSource::pause(bool on) {
  m_paused = on;
  for (Voice& v : Voices::it().all)
    if (v.source.get() == this) Voices::it().tune(v);
}
bool SoundSource::playing() const {
  const auto& all = Voices::it().all;
  return !m_paused &&
         std::any_of(all.begin(), all.end(), [this](const Voice& v) { return !v.over && v.source.get() == this; });
}
float SoundSource::time() const {
  for (const Voice& v : Voices::it().all)
    if (!v.over && v.held && v.source.get() == this) return float(v.time);
  return 0;
}
void SoundSource::seek(float secs) {
  for (Voice& v : Voices::it().all) {
    if (v.over || !v.held || v.source.get() != this) continue;
    v.time = std::clamp(secs, 0.f, v.length);
    if (v.heard) Speaker::it()->seek(*v.heard, v.time);
  }
}
void SoundSource::onDisable() {
  Voices::it().stop([this](const Voice& v) { return v.held && v.source.get() == this; });
}

}  // namespace eng

REGISTER_COMPONENT(eng::SoundSource)
