#include "engine/draw/typeface.h"

#include <SDL_ttf.h>

#include <algorithm>
#include <fstream>
#include <memory>
#include <sstream>
#include <unordered_map>

#include "engine/assets/loader.h"
#include "engine/core/clock.h"
#include "engine/draw/renderer.h"

namespace eng {

// A font's file, opened twice: to measure in one large size, and to draw in all others.
class Face {
 public:
  static constexpr int kRuler = 200;

  Face(std::string bytes, int index) : m_bytes(std::move(bytes)) {
    if (!TTF_WasInit() && TTF_Init()) throw Error(std::string("no fonts: ") + TTF_GetError());
    m_ruler = open(index, kRuler);
    m_pen = open(index, 24);
    const std::string_view weight = TTF_FontFaceStyleName(m_ruler) ? TTF_FontFaceStyleName(m_ruler) : "";
    m_bold = weight.find("Bold") != weight.npos || weight.find("Black") != weight.npos;
  }
  bool has(char32_t c) const { return TTF_GlyphIsProvided32(m_ruler, c); }
  TTF_Font* ruler(uint8_t style, uint8_t script) const { return ready(m_ruler, style, script); }
  TTF_Font* pen(uint8_t style, uint8_t script) const { return ready(m_pen, style, script); }

 private:
  TTF_Font* open(int index, int size) {
    TTF_Font* f = TTF_OpenFontIndexRW(SDL_RWFromConstMem(m_bytes.data(), int(m_bytes.size())), 1, size, index);
    if (!f) throw Error(std::string("the typeface can't be read: ") + TTF_GetError());
    TTF_SetFontHinting(f, TTF_HINTING_LIGHT_SUBPIXEL);
    return f;
  }
  TTF_Font* ready(TTF_Font* f, uint8_t style, uint8_t script) const {
    static constexpr const char* names[] = {"Latn", "Hani", "Thai", "Khmr", "Mymr"};
    const int wanted = (style & 1 && !m_bold ? TTF_STYLE_BOLD : 0) | (style & 2 ? TTF_STYLE_ITALIC : 0);
    if (TTF_GetFontStyle(f) != wanted) TTF_SetFontStyle(f, wanted);
    TTF_SetFontScriptName(f, names[script]);
    return f;
  }

  std::string m_bytes;
  TTF_Font *m_ruler, *m_pen;
  bool m_bold = false;  // as it is: made bolder its letters would run into each other
};

namespace {

std::string systemFile(const std::string& path) {
  std::ifstream in(path, std::ios::binary);
  std::ostringstream all;
  all << in.rdbuf();
  return all.str();
}

// A face of common/fonts, else the system's font for that script; none: there is neither.
std::unique_ptr<Face> readFace(const std::string& name) {
  for (const char* ending : {".ttf", ".otf"}) {
    const std::string file = "common/fonts/" + name + ending;
    if (assets::hasFile(file)) try {
        return std::make_unique<Face>(assets::readFile(file), 0);
      } catch (const Error& e) {
        log::write(log::Failure, file + ": " + e.what());
      }
  }
  static const std::map<std::string_view, std::pair<const char*, int>> system{
      {"house", {"truetype/noto/NotoSans-Regular.ttf", 0}},
      {"thai", {"truetype/noto/NotoSansThai-Regular.ttf", 0}},
      {"khmer", {"truetype/noto/NotoSansKhmer-Regular.ttf", 0}},
      {"burmese", {"truetype/noto/NotoSansMyanmar-Regular.ttf", 0}},
      {"chinese", {"opentype/noto/NotoSansCJK-Regular.ttc", 3}}};  // of its five regions: Traditional Chinese
  const auto own = system.find(name);
  std::string bytes = own == system.end() ? "" : systemFile(std::string("/usr/share/fonts/") + own->second.first);
  return bytes.empty() ? nullptr : std::make_unique<Face>(std::move(bytes), own->second.second);
}

const Face* faceNamed(const std::string& name) {
  static auto& known = *new std::map<std::string, std::unique_ptr<Face>>;  // never destroyed: pieces of text use them
  const auto found = known.find(name);
  return (found != known.end() ? found : known.emplace(name, readFace(name)).first)->second.get();
}

struct PieceKey {
  const Face* face;
  std::string_view text;
  uint8_t style;
  bool operator==(const PieceKey&) const = default;
};
struct PieceHash {
  size_t operator()(const PieceKey& k) const {
    return std::hash<std::string_view>()(k.text) ^ (size_t(k.face) >> 4) ^ (size_t(k.style) << 7);
  }
};

struct DrawnKey {
  const Piece* piece;
  int pixels, outline;
  bool operator==(const DrawnKey&) const = default;
};
struct DrawnHash {
  size_t operator()(const DrawnKey& k) const { return (size_t(k.piece) >> 4) * 31 + size_t(k.pixels * 64 + k.outline); }
};
struct DrawnEntry : Drawn {
  int generation = -1;
  int64_t used = 0;
};

std::unordered_map<DrawnKey, DrawnEntry, DrawnHash>& drawnPieces() {
  static std::unordered_map<DrawnKey, DrawnEntry, DrawnHash> all;
  return all;
}

void render(const Piece& p, int pixels, int outline, DrawnEntry& d) {
  TTF_Font* pen = p.face->pen(p.style, p.script);
  if (TTF_GetFontOutline(pen)) TTF_SetFontOutline(pen, 0);
  TTF_SetFontSize(pen, pixels);
  const int ascent = TTF_FontAscent(pen);  // an outline would change it
  int before = 0, above = 0;               // what lies left of the first letter's place, and above the line
  size_t i = 0;
  for (bool first = true; i < p.text.size(); first = false) {
    int minX = 0, maxX = 0, minY = 0, maxY = 0, advance = 0;
    if (TTF_GlyphMetrics32(pen, letterAt(p.text, i), &minX, &maxX, &minY, &maxY, &advance)) continue;
    if (first) before = std::max(0, -minX);
    above = std::max(above, maxY - ascent);
  }
  if (outline) TTF_SetFontOutline(pen, outline);
  SDL_Surface* s = TTF_RenderUTF8_Blended(pen, p.text.c_str(), {255, 255, 255, 255});
  if (!s) return;  // nothing to see, as a space
  int left = s->w, right = 0, top = s->h, bottom = 0;
  for (int y = 0; y < s->h; ++y) {
    const auto* row =
        reinterpret_cast<const uint32_t*>(static_cast<const char*>(s->pixels) + std::ptrdiff_t(y) * s->pitch);
    for (int x = 0; x < s->w; ++x) {
      if (!(row[x] >> 24)) continue;
      left = std::min(left, x);
      right = std::max(right, x + 1);
      top = std::min(top, y);
      bottom = std::max(bottom, y + 1);
    }
  }
  if (left < right) {
    const char* start = static_cast<const char*>(s->pixels) + std::ptrdiff_t(top) * s->pitch + left * 4;
    d.width = right - left;
    d.height = bottom - top;
    d.patch = putIntoTexture(start, d.width, d.height, s->pitch);
    d.left = left - before - outline;
    d.top = top - above - outline - ascent;
    if (!d.patch.texture) d.width = 0;
  }
  SDL_FreeSurface(s);
}

bool isMark(char32_t c) {
  return (c >= 0x300 && c <= 0x36f) || c == 0x200d || (c >= 0xfe00 && c <= 0xfe0f) ||  // Latin marks, joiner, variants
         c == 0xe31 || (c >= 0xe33 && c <= 0xe3a) || (c >= 0xe47 && c <= 0xe4e) ||     // Thai
         (c >= 0x17b4 && c <= 0x17d3) || c == 0x17dd || c == 0x200c ||                 // Khmer
         (c >= 0x102b && c <= 0x103e) || (c >= 0x1056 && c <= 0x1059) || (c >= 0x105e && c <= 0x1060) ||  // Burmese
         (c >= 0x1062 && c <= 0x1064) || (c >= 0x1067 && c <= 0x106d) || (c >= 0x1071 && c <= 0x1074) ||
         (c >= 0x1082 && c <= 0x108d) || c == 0x108f || (c >= 0x109a && c <= 0x109d);
}
bool joinsNext(char32_t c) {  // a vowel written before its consonant; a sign that puts the next letter below
  return (c >= 0xe40 && c <= 0xe44) || c == 0x17d2 || c == 0x1039;
}

}  // namespace

Script scriptOf(char32_t c) {
  if (c >= 0xe00 && c < 0xe80) return Thai;
  if ((c >= 0x1780 && c < 0x1800) || (c >= 0x19e0 && c < 0x1a00)) return Khmer;
  if ((c >= 0x1000 && c < 0x10a0) || (c >= 0xaa60 && c < 0xaa80) || (c >= 0xa9e0 && c < 0xaa00)) return Burmese;
  if ((c >= 0x2e80 && c < 0xa4d0) || (c >= 0xac00 && c < 0xd7b0) || (c >= 0xf900 && c < 0xfb00) ||
      (c >= 0xfe30 && c < 0xfe50) || (c >= 0xff00 && c < 0xfff0) || c >= 0x20000)
    return Chinese;
  return Latin;
}

char32_t letterAt(std::string_view s, size_t& i) {
  const auto b = [&](size_t at) { return at < s.size() ? uint8_t(s[at]) : 0u; };
  const uint32_t first = b(i++);
  if (first < 0x80) return first;
  const int more = first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : first >= 0xc0 ? 1 : 0;
  char32_t c = first & (0x3fu >> more);
  for (int k = 0; k < more; ++k) {
    if ((b(i) & 0xc0) != 0x80) return 0xfffd;
    c = c << 6 | (b(i++) & 0x3f);
  }
  return more ? c : 0xfffd;
}

size_t clusterEnd(std::string_view s, size_t i) {
  bool joins = joinsNext(letterAt(s, i));
  while (i < s.size()) {
    size_t next = i;
    const char32_t c = letterAt(s, next);
    size_t after = next;
    const bool ends = c >= 0x1000 && c <= 0x1021 && after < s.size() && letterAt(s, after) == 0x103a;  // of a syllable
    if (!isMark(c) && !joins && !ends) break;
    joins = joinsNext(c);
    i = next;
  }
  return i;
}

const Typeface& Typeface::house() {
  static Ref<Font> font;  // a .font file may give it a look; it goes with its bundle
  if (!font) font = dynamic_cast<Font*>(assets::find("common", "house", typeid(Font)).get());
  if (font && font->face) return *font->face;
  static const Typeface* plain = named("house");
  return *plain;
}

Typeface* Typeface::named(std::string_view face) {
  auto t = std::make_unique<Typeface>();
  const Face* own = faceNamed(std::string(face));
  if (!own) throw Error("there is no typeface " + std::string(face));
  t->m_faces.push_back(own);
  return t.release();
}

Typeface* Typeface::ofPictures(const std::vector<std::string>& letters, const std::vector<Ref<Picture>>& pictures,
                               float spacing, float space) {
  if (letters.empty() || letters.size() != pictures.size())
    throw Error("a font has " + std::to_string(letters.size()) + " letters and " + std::to_string(pictures.size()) +
                " pictures");
  auto t = std::make_unique<Typeface>();
  for (size_t i = 0; i < letters.size(); ++i) {
    size_t at = 0;
    t->m_pictures[letterAt(letters[i], at)] = pictures[i];
    t->m_height = std::max(t->m_height, pictures[i]->size.y);
  }
  t->m_spacing = spacing;
  t->m_space = space > 0 ? space : t->m_height * 0.35f;
  return t.release();
}

Ref<Picture> Typeface::picture(char32_t c) const {
  const auto found = m_pictures.find(c);
  return found == m_pictures.end() ? nullptr : found->second;
}

const Piece& Typeface::piece(std::string_view text, uint8_t style) const {
  static std::unordered_map<PieceKey, std::unique_ptr<Piece>, PieceHash> known;
  size_t i = 0;
  const char32_t first = letterAt(text, i);
  const Face* face = m_faces.at(0);
  if (!face->has(first)) {
    static constexpr const char* fallback[] = {"house", "chinese", "thai", "khmer", "burmese"};
    const Face* own = faceNamed(fallback[scriptOf(first)]);
    if (own && own->has(first)) {
      face = own;
    } else {
      for (const char* name : fallback)
        if (const Face* f = faceNamed(name); f && f->has(first)) {
          face = f;
          break;
        }
    }
  }
  if (const auto found = known.find({face, text, style}); found != known.end()) return *found->second;
  const uint8_t script = scriptOf(first);
  auto p = std::make_unique<Piece>(Piece{face, std::string(text), style, script, 0});
  const auto width = [&](const std::string& s) {
    int w = 0, h = 0;
    TTF_SizeUTF8(face->ruler(style, script), s.c_str(), &w, &h);
    return w;
  };
  // Between two spaces nothing sticks out, so the difference is the way to the next letter.
  p->advance = float(width(" " + p->text + " ") - width("  ")) / Face::kRuler;
  const Piece& kept = *p;
  known.emplace(PieceKey{face, kept.text, style}, std::move(p));
  return kept;
}

const Drawn& Typeface::draw(const Piece& p, int pixels, int outline) {
  const int generation = Renderer::get().generation();
  DrawnEntry& d = drawnPieces()[{&p, pixels, outline}];
  if (d.generation != generation) {
    d = {};
    d.generation = generation;
    render(p, pixels, outline, d);
  }
  d.used = Clock::frame();
  return d;
}

// A number that grows is drawn anew in each size on its way.
void Typeface::tidy() {
  constexpr int64_t kSeldom = 120, kUnused = 300;  // frames
  const int64_t now = Clock::frame();
  static int64_t last = 0;
  if (now - last < kSeldom) return;
  last = now;
  const int generation = Renderer::get().generation();
  for (auto e = drawnPieces().begin(); e != drawnPieces().end();) {
    if (now - e->second.used < kUnused) {
      ++e;
      continue;
    }
    if (e->second.generation == generation) takeFromTexture(e->second.patch);
    e = drawnPieces().erase(e);
  }
}

}  // namespace eng
