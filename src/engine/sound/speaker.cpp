#include "engine/sound/speaker.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <atomic>
#include <cmath>
#include <condition_variable>
#include <cstdlib>
#include <deque>
#include <mutex>
#include <thread>
#include <utility>

#include "engine/core/clock.h"

namespace eng {

struct Samples {  // pairs of left and right, as the device takes them
  std::string file;
  Mix_Chunk* chunk = nullptr;
  std::atomic<bool> ready = false;
  bool isGone = false;  // they took too much room
  ~Samples() { free(); }
  void free() {
    if (chunk) Mix_FreeChunk(std::exchange(chunk, nullptr));
  }
};

struct Speaker::Channel {
  std::shared_ptr<Samples> samples;
  double at = 0;
  float volume = 0, wanted = 1, pitch = 1;  // volume follows what is wanted within some milliseconds: no clicks
  bool loop = false, paused = false, over = false;
};

namespace {

constexpr int kRate = 44100;

// Shared with the device's thread and the decoder's; never destroyed, as those may outlive the client's last line.
struct Desk {
  std::mutex lock;
  std::vector<std::shared_ptr<Speaker::Channel>> channels;
  std::condition_variable more;
  std::deque<std::weak_ptr<Samples>> files;
  std::vector<std::weak_ptr<Samples>> heard;  // the last one played is the last
  std::vector<float> sums;                    // of all channels, for the piece that the device asks for
  bool resting = false;
};
Desk& desk() {
  static Desk& desk = *new Desk;
  return desk;
}

void decodeAll() {
  Desk& d = desk();
  while (true) {
    std::shared_ptr<Samples> next;
    {
      std::unique_lock hold(d.lock);
      d.more.wait(hold, [&] { return !d.files.empty(); });
      next = d.files.front().lock();
      d.files.pop_front();
    }
    if (!next) continue;
    next->chunk = Mix_LoadWAV_RW(SDL_RWFromConstMem(next->file.data(), int(next->file.size())), 1);
    if (!next->chunk) log::write(log::Warning, std::string("a sound can't be played: ") + Mix_GetError());
    next->file = {};
    next->ready = true;
  }
}

// Sounds that meet may be louder than the device can be: their peaks are rounded, since cut ones crackle.
int16_t softened(float sum) {
  constexpr float kUntouched = 24576, kRest = 32767 - kUntouched;
  const float over = std::abs(sum) - kUntouched;
  return int16_t(over <= 0 ? sum : std::copysign(kUntouched + kRest * over / (over + kRest), sum));
}

void mix(Speaker::Channel& c, float* out, int frames) {
  if (c.paused || !c.samples->ready) return;
  const int length = c.samples->chunk ? int(c.samples->chunk->alen / 4) : 0;
  const auto* in = length > 0 ? reinterpret_cast<const int16_t*>(c.samples->chunk->abuf) : nullptr;
  for (int i = 0; i < frames && !c.over; ++i) {
    const int now = int(c.at);
    if (now >= length) {
      c.over = !c.loop || length == 0;
      c.at = length > 0 ? c.at - length : 0;
      --i;
      continue;
    }
    const int next = now + 1 < length ? now + 1 : c.loop ? 0 : now;
    const float part = float(c.at - now);
    c.volume += std::clamp(c.wanted - c.volume, -0.004f, 0.004f);
    for (int side = 0; side < 2; ++side) {
      const float a = in[now * 2 + side], b = in[next * 2 + side];
      out[i * 2 + side] += (a + (b - a) * part) * c.volume;
    }
    c.at += c.pitch;
    if (c.wanted < 0 && c.volume <= 0) c.over = true;
  }
}

void SDLCALL mixAll(void*, Uint8* stream, int bytes) {
  Desk& d = desk();
  const std::lock_guard hold(d.lock);
  if (d.resting) return;
  d.sums.assign(size_t(bytes / 2), 0);
  for (const auto& c : d.channels) mix(*c, d.sums.data(), bytes / 4);
  std::ranges::transform(d.sums, reinterpret_cast<int16_t*>(stream), softened);
  std::erase_if(d.channels, [](const auto& c) { return c->over; });
}

// A minute of music takes ten megabytes. What nobody has heard for long is decoded anew when it plays again.
void makeRoom(Desk& d) {
  constexpr size_t kMost = 24 << 20;
  constexpr long kHolders = 2;  // its sound and `each`; a channel would be one more
  size_t room = 0;
  for (size_t i = d.heard.size(); i-- > 0;) {
    const std::shared_ptr<Samples> each = d.heard[i].lock();
    if (each && each->ready && each->chunk) room += each->chunk->alen;
    if (each && (room <= kMost || !each->ready || each.use_count() > kHolders)) continue;
    if (each) {
      room -= each->chunk ? each->chunk->alen : 0;
      each->free();
      each->isGone = true;
    }
    d.heard.erase(d.heard.begin() + long(i));
  }
}

bool openDevice() {
  const char* driver = std::getenv("SDL_AUDIODRIVER");
  if (driver && std::string_view(driver) == "dummy") return false;
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) || Mix_OpenAudioDevice(kRate, AUDIO_S16SYS, 2, 1024, nullptr, 0)) {
    log::write(log::Info, std::string("no sound: ") + SDL_GetError());
    return false;
  }
  Mix_SetPostMix(&mixAll, nullptr);
  std::thread(&decodeAll).detach();
  return true;
}

}  // namespace

Speaker* Speaker::it() {
  static Speaker speaker;
  static const bool open = openDevice();
  return open ? &speaker : nullptr;
}

std::shared_ptr<Speaker::Channel> Speaker::play(Sound& sound, bool loop) {
  Desk& d = desk();
  const std::lock_guard hold(d.lock);
  if (!sound.samples || sound.samples->isGone) {
    sound.samples = std::make_shared<Samples>();
    sound.samples->file = sound.bytes;
    d.files.push_back(sound.samples);
    d.more.notify_one();
  }
  auto c = std::make_shared<Channel>();
  c->samples = sound.samples;
  c->loop = loop;
  d.channels.push_back(c);
  std::erase_if(d.heard, [&sound](const auto& each) { return each.lock() == sound.samples; });
  d.heard.push_back(sound.samples);
  makeRoom(d);
  return c;
}

void Speaker::set(Channel& c, float volume, float pitch, bool loop, bool paused) {
  const std::lock_guard hold(desk().lock);
  if (c.wanted < 0) return;
  c.wanted = std::clamp(volume, 0.f, 1.f);
  c.pitch = std::clamp(pitch, 0.05f, 10.f);
  c.loop = loop;
  c.paused = paused;
}

void Speaker::seek(Channel& c, double secs) {
  const std::lock_guard hold(desk().lock);
  c.at = secs * kRate;
}

void Speaker::stop(Channel& c) {
  const std::lock_guard hold(desk().lock);
  c.wanted = -1;  // out within some milliseconds
  c.over = c.paused || !c.samples->ready;
}

void Speaker::rest(bool on) {
  const std::lock_guard hold(desk().lock);
  desk().resting = on;
}

}  // namespace eng
