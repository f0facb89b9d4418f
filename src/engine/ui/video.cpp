extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/imgutils.h>
#include <libswscale/swscale.h>
}

#include <dlfcn.h>

#include <algorithm>
#include <cstring>
#include <memory>
#include <utility>

#include "engine/assets/loader.h"
#include "engine/core/clock.h"
#include "engine/core/registry.h"
#include "engine/draw/canvas.h"
#include "engine/service/http.h"
#include "engine/service/store.h"
#include "engine/ui/media.h"

namespace eng {
namespace {

constexpr double kUnseen = 0.5;  // how long a film lasts that can't be shown
constexpr std::string_view kKept = "file://";

// The decoder and its hundred libraries take longer to load than the rest of the program: they come with the first
// film.
template <class F>
struct Late;
template <class R, class... A>
struct Late<R(A...)> {
  const char* name;
  R operator()(A... a) const { return reinterpret_cast<R (*)(A...)>(found(name))(a...); }

  static void* found(const char* function) {
    static void* const files = dlopen("libavformat.so." AV_STRINGIFY(LIBAVFORMAT_VERSION_MAJOR), RTLD_LAZY);
    static void* const scaler = dlopen("libswscale.so." AV_STRINGIFY(LIBSWSCALE_VERSION_MAJOR), RTLD_LAZY);
    for (void* library : {files, scaler})
      if (void* address = library ? dlsym(library, function) : nullptr) return address;
    throw Error("this device shows no films");
  }
};
#define LATE(function) constexpr Late<decltype(::function)> function{#function};
LATE(av_find_best_stream)
LATE(av_frame_alloc)
LATE(av_frame_free)
LATE(av_freep)
LATE(av_log_set_level)
LATE(av_malloc)
LATE(av_packet_alloc)
LATE(av_packet_free)
LATE(av_packet_unref)
LATE(av_read_frame)
LATE(av_seek_frame)
LATE(av_strdup)
LATE(avcodec_alloc_context3)
LATE(avcodec_flush_buffers)
LATE(avcodec_free_context)
LATE(avcodec_open2)
LATE(avcodec_parameters_to_context)
LATE(avcodec_receive_frame)
LATE(avcodec_send_packet)
LATE(avformat_alloc_context)
LATE(avformat_close_input)
LATE(avformat_find_stream_info)
LATE(avformat_open_input)
LATE(avio_alloc_context)
LATE(avio_context_free)
LATE(sws_freeContext)
LATE(sws_getCachedContext)
LATE(sws_scale)
#undef LATE

template <class T, const auto& drop>
struct Drop {
  void operator()(T* p) const { drop(&p); }
};

}  // namespace

// One opened film: the whole file in memory, the picture that it shows, and the frame that comes after it.
struct Video::Film {
  std::string url, bytes;
  Http download;
  bool waits = true, broken = false, ended = false;
  int64_t at = 0;  // in the file
  AVIOContext* io = nullptr;
  std::unique_ptr<AVFormatContext, Drop<AVFormatContext, avformat_close_input>> file;
  std::unique_ptr<AVCodecContext, Drop<AVCodecContext, avcodec_free_context>> codec;
  std::unique_ptr<AVFrame, Drop<AVFrame, av_frame_free>> now, next;
  std::unique_ptr<AVPacket, Drop<AVPacket, av_packet_free>> packet;
  SwsContext* scaler = nullptr;
  int stream = 0;
  double unit = 0, begin = 0, step = 0.04, length = kUnseen;
  double shown = -1, coming = -1;  // the times of the two frames; -1: none yet
  Ref<Picture> picture;

  explicit Film(std::string_view address) : url(address) {}
  bool isKept() const { return url.starts_with(kKept); }
  bool comesFromAfar() const { return url.find("://") != std::string::npos && !isKept(); }
  ~Film() {
    if (scaler) sws_freeContext(scaler);
    file.reset();
    if (!io) return;
    av_freep(&io->buffer);
    avio_context_free(&io);
  }

  static int read(void* film, uint8_t* to, int size) {
    auto& f = *static_cast<Film*>(film);
    const int64_t n = std::min(int64_t(size), int64_t(f.bytes.size()) - f.at);
    if (n <= 0) return AVERROR_EOF;
    std::memcpy(to, f.bytes.data() + f.at, size_t(n));
    f.at += n;
    return int(n);
  }
  static int64_t jump(void* film, int64_t to, int from) {
    auto& f = *static_cast<Film*>(film);
    const int64_t size = int64_t(f.bytes.size());
    if (from & AVSEEK_SIZE) return size;
    to += (from & 3) == SEEK_CUR ? f.at : (from & 3) == SEEK_END ? size : 0;
    if (to < 0 || to > size) return AVERROR(EINVAL);
    return f.at = to;
  }

  void open() {
    constexpr int buffer = 1 << 16;
    av_log_set_level(AV_LOG_FATAL);
    now.reset(av_frame_alloc());
    next.reset(av_frame_alloc());
    packet.reset(av_packet_alloc());
    io = avio_alloc_context(static_cast<uint8_t*>(av_malloc(buffer)), buffer, 0, this, read, nullptr, jump);
    AVFormatContext* context = avformat_alloc_context();
    context->pb = io;
    // Playlists and the like would make it read other files and addresses.
    context->format_whitelist = av_strdup("mov,mp4,m4a,3gp,3g2,mj2,matroska,webm,ogg,avi");
    context->protocol_whitelist = av_strdup("none");
    if (avformat_open_input(&context, nullptr, nullptr, nullptr) < 0) throw Error("it is no film");
    file.reset(context);
    const AVCodec* decoder = nullptr;
    if (avformat_find_stream_info(context, nullptr) < 0 ||
        (stream = av_find_best_stream(context, AVMEDIA_TYPE_VIDEO, -1, -1, &decoder, 0)) < 0 || !decoder)
      throw Error("it has no pictures that can be read");
    const AVStream& s = *context->streams[stream];
    codec.reset(avcodec_alloc_context3(decoder));
    codec->thread_count = 2;  // each keeps pictures of its own
    if (avcodec_parameters_to_context(codec.get(), s.codecpar) < 0 || avcodec_open2(codec.get(), decoder, nullptr) < 0)
      throw Error("its pictures can't be read");
    unit = av_q2d(s.time_base);
    begin = s.start_time == AV_NOPTS_VALUE ? 0 : double(s.start_time) * unit;
    if (s.avg_frame_rate.num > 0) step = 1 / av_q2d(s.avg_frame_rate);
    length = s.duration > 0 ? double(s.duration) * unit : double(context->duration) / AV_TIME_BASE;
    if (!(length > 0)) throw Error("it has no length");
    picture = Picture::make(url, codec->width, codec->height);
  }

  bool decode() {  // into `next`
    while (true) {
      const int got = avcodec_receive_frame(codec.get(), next.get());
      if (got == 0) {
        const int64_t t = next->best_effort_timestamp;
        coming = t == AV_NOPTS_VALUE ? std::max(coming + step, 0.0) : double(t) * unit - begin;
        return true;
      }
      if (got != AVERROR(EAGAIN)) return false;
      const bool more = av_read_frame(file.get(), packet.get()) >= 0;
      if (!more || packet->stream_index == stream) avcodec_send_packet(codec.get(), more ? packet.get() : nullptr);
      av_packet_unref(packet.get());
    }
  }

  void show(double time) {
    if (time < shown || time > coming + 5) {  // back, or so far on that a jump is quicker
      av_seek_frame(file.get(), stream, int64_t((time + begin) / unit), AVSEEK_FLAG_BACKWARD);
      avcodec_flush_buffers(codec.get());
      shown = coming = -1;
      ended = false;
    }
    if (coming < 0) ended = !decode();
    bool fresh = false;
    while (!ended && (coming <= time || shown < 0)) {
      std::swap(now, next);
      shown = coming;
      fresh = true;
      ended = !decode();
    }
    if (fresh) paint();
  }

  void paint() {
    const int w = codec->width, h = codec->height;
    if (now->width != w || now->height != h) return;
    scaler = sws_getCachedContext(scaler, w, h, AVPixelFormat(now->format), w, h, AV_PIX_FMT_RGBA, SWS_BILINEAR,
                                  nullptr, nullptr, nullptr);
    std::string rgba(size_t(w) * size_t(h) * 4 + 64, '\0');  // the scaler may write a little past the end
    uint8_t* rows[] = {reinterpret_cast<uint8_t*>(rgba.data())};
    const int pitch[] = {w * 4};
    if (!scaler || sws_scale(scaler, now->data, now->linesize, 0, h, rows, pitch) < h) return;
    rgba.resize(size_t(w) * size_t(h) * 4);
    picture->fill(rgba);
  }

  bool over(double time) const { return time >= length; }  // also where nothing is drawn
};

Video::~Video() { delete m_film; }

void Video::onDisable() {
  stop();
  delete std::exchange(m_film, nullptr);
}

bool Video::ready() const {
  if (url.empty()) return false;
  if (!m_film || m_film->url != url) {
    delete m_film;
    m_film = new Film(url);
    if (m_film->comesFromAfar()) m_film->download = http::get(url, {}, 30, http::kDownload);
  }
  Film& f = *m_film;
  if (!f.waits) return true;
  if (!f.download.done()) return false;
  f.waits = false;
  try {
    if (f.comesFromAfar() && f.download.status() != 200) throw Error("it can't be fetched");
    f.bytes = f.comesFromAfar() ? f.download.body()
              : f.isKept()      ? files::read(url.substr(kKept.size()))
                                : assets::readFile(url);
    f.download = {};
    f.open();
  } catch (const Error& e) {
    log::write(log::Warning, "film " + url.substr(0, url.find('?')) + ": " + e.what());
    f.broken = true;
    f.length = kUnseen;
  }
  return true;
}

void Video::play() {
  if (m_film && m_film->url == url && !m_film->waits && m_film->over(m_time)) m_time = 0;
  m_playing = true;
}
void Video::pause() { m_playing = false; }
void Video::stop() {
  m_playing = false;
  m_time = 0;
}
double Video::time() const { return m_time; }
double Video::length() const { return ready() ? m_film->length : 0; }
bool Video::isPlayable() const { return ready() && !m_film->broken; }
void Video::seek(double to) { m_time = std::max(to, 0.0); }

void Video::onUpdate() {
  if (!ready() || !m_playing) return;
  m_time += Clock::realDt();
  if (!m_film->over(m_time)) return;
  if (loop)
    m_time = 0;
  else
    m_playing = false;
  finished();
}

void Video::draw(Canvas& canvas) {
  if (url.empty() || !m_film || m_film->url != url || m_film->waits) return;
  if (!m_film->broken) {
    m_film->show(m_time);
    canvas.picture(m_film->picture, canvas.rect());
  } else {
    canvas.box(canvas.rect(), {0, 0, 0, 1});
    canvas.text(url.substr(url.rfind('/') + 1), canvas.rect(), 24);
  }
}

}  // namespace eng

REGISTER_COMPONENT(eng::Video)
