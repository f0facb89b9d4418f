#include "engine/draw/picture.h"

#include <algorithm>
#include <pugixml.hpp>
#include <sstream>
#include <unordered_map>

#include "engine/assets/loader.h"
#include "engine/core/clock.h"
#include "engine/draw/loose.h"
#include "engine/draw/pixels.h"
#include "engine/draw/typeface.h"

namespace eng {

namespace {

template <class To>
bool numbers(const char* text, To* to, size_t count) {
  std::istringstream in(text);
  in.imbue(std::locale::classic());
  for (size_t i = 0; i < count; ++i)
    if (!(in >> to[i])) return false;
  return true;
}
void read(const pugi::xml_node& node, const char* name, Vec2& to) {
  float v[2];
  if (node.attribute(name) && !numbers(node.attribute(name).value(), v, 2))
    throw Error(std::string(name) + " needs two numbers");
  if (node.attribute(name)) to = {v[0], v[1]};
}
void read(const pugi::xml_node& node, const char* name, Color& to) {
  float v[4];
  if (node.attribute(name) && !numbers(node.attribute(name).value(), v, 4))
    throw Error(std::string(name) + " needs four numbers");
  if (node.attribute(name)) to = {v[0], v[1], v[2], v[3]};
}

// What pictures.xml says, for each bundle once.
struct PictureNotes {
  Ref<Bundle> of;
  float density = 1;
  struct Note {
    std::array<float, 4> border{};
    Vec2 pivot{0.5f, 0.5f};
    float density = 1;
  };
  std::unordered_map<std::string, Note> notes;

  static const PictureNotes& at(Bundle& from) {
    static std::vector<PictureNotes> all;
    std::erase_if(all, [](const PictureNotes& n) { return !n.of; });
    for (const PictureNotes& n : all)
      if (n.of == Ref<Bundle>(from)) return n;
    return all.emplace_back(from);
  }
  explicit PictureNotes(Bundle& from) : of(from) {
    const auto files = from.files();
    if (std::find(files.begin(), files.end(), "pictures.xml") == files.end()) return;
    pugi::xml_document doc;
    const std::string text = from.read("pictures.xml");
    const auto result = doc.load_buffer(text.data(), text.size());
    try {
      if (!result) throw Error(result.description());
      const pugi::xml_node top = doc.document_element();
      density = std::max(top.attribute("density").as_float(1), 0.01f);
      for (const pugi::xml_node& p : top.children("Picture")) {
        Note n;
        if (p.attribute("border") && !numbers(p.attribute("border").value(), n.border.data(), 4))
          throw Error(std::string(p.attribute("name").value()) + ": border needs four numbers");
        read(p, "pivot", n.pivot);
        n.density = std::max(p.attribute("density").as_float(density), 0.01f);
        for (float& b : n.border) b /= n.density;
        notes[p.attribute("name").value()] = n;
      }
    } catch (const Error& e) {
      log::write(log::Failure, from.name() + "/pictures.xml: " + e.what());
    }
  }
};

Thing* loadPicture(std::string_view name, std::string_view bytes, Bundle& from) {
  auto p = std::make_unique<Picture>();
  p->name = p->texture = name;
  if (bytes.starts_with("<Picture")) {  // a described stand-in
    p->size = {float(assets::number(bytes, "width", 100)), float(assets::number(bytes, "height", 100))};
    return p.release();
  }
  p->pixels = Pixels::ofFile(from.name() + "/" + p->name, bytes);
  const PictureNotes& notes = PictureNotes::at(from);
  float density = notes.density;
  if (const auto n = notes.notes.find(p->name); n != notes.notes.end()) {
    p->border = n->second.border;
    p->pivot = n->second.pivot;
    density = n->second.density;
  }
  p->size = Vec2{float(p->pixels->width()), float(p->pixels->height())} * (1 / density);
  return p.release();
}

pugi::xml_node rootOf(pugi::xml_document& doc, std::string_view bytes) {
  const auto result = doc.load_buffer(bytes.data(), bytes.size());
  if (!result) throw Error(result.description());
  return doc.document_element();
}

// Names and patterns, apart by spaces.
std::vector<Ref<Picture>> pictureList(const char* names, Bundle& from) {
  std::vector<Ref<Picture>> all;
  std::istringstream in(names);
  for (std::string name; in >> name;) {
    if (name.find('*') == std::string::npos) {
      all.push_back(dynamic_cast<Picture*>(assets::find(from, name, typeid(Picture)).get()));
      continue;
    }
    for (const Ref<Thing>& t : assets::matching(from, name, typeid(Picture)))
      all.push_back(dynamic_cast<Picture*>(t.get()));
  }
  return all;
}

Thing* loadAtlas(std::string_view, std::string_view bytes, Bundle& from) {
  pugi::xml_document doc;
  const pugi::xml_node root = rootOf(doc, bytes);
  auto a = std::make_unique<Atlas>();
  a->pixelSize = root.attribute("pixelSize").as_float(1);
  a->pictures = pictureList(root.attribute("pictures").value(), from);
  return a.release();
}

Thing* loadMaterial(std::string_view, std::string_view bytes, Bundle&) {
  pugi::xml_document doc;
  const pugi::xml_node root = rootOf(doc, bytes);
  auto m = std::make_unique<Material>();
  m->adds = root.attribute("adds").as_bool();
  m->brightness = root.attribute("brightness").as_float(1);
  read(root, "tint", m->tint);
  m->grey = root.attribute("grey").as_bool();
  m->dissolve = root.attribute("dissolve").as_float();
  return m.release();
}

Thing* loadFont(std::string_view name, std::string_view bytes, Bundle& from) {
  auto font = std::make_unique<Font>();
  if (!bytes.starts_with("<")) {  // a typeface's own file
    font->face = Typeface::named(name);
    return font.release();
  }
  pugi::xml_document doc;
  const pugi::xml_node root = rootOf(doc, bytes);
  if (const std::string_view all = root.attribute("letters").value(); !all.empty()) {
    std::vector<std::string> letters;
    for (size_t i = 0; i < all.size();) {
      const size_t from_ = i;
      letterAt(all, i);
      letters.emplace_back(all.substr(from_, i - from_));
    }
    font->face = Typeface::ofPictures(letters, pictureList(root.attribute("pictures").value(), from),
                                      root.attribute("spacing").as_float(), root.attribute("space").as_float());
    font->face->digits = root.attribute("digits").as_float();
    return font.release();
  }
  font->face = Typeface::named(root.attribute("face").as_string("house"));
  font->face->digits = root.attribute("digits").as_float();
  Typeface::Look& look = font->face->look;
  look.outline = root.attribute("outline").as_float();
  read(root, "outlineColor", look.outlineColor);
  read(root, "shadow", look.shadow);
  read(root, "shadowColor", look.shadowColor);
  read(root, "top", look.top);
  read(root, "bottom", look.bottom);
  return font.release();
}

template <class T>
Thing* plainOne(std::string_view name) {
  auto* t = new T;
  t->name = name;
  if constexpr (std::is_same_v<T, Picture>) t->size = {100, 100};
  return t;
}

const int pictureLoaders[] = {
    AssetLoader::add({&typeid(Picture), {".webp", ".png", ".jpg", ".jpeg"}, loadPicture, plainOne<Picture>, "Picture"}),
    AssetLoader::add({&typeid(Atlas), {".atlas"}, loadAtlas, plainOne<Atlas>}),
    AssetLoader::add({&typeid(Font), {".font", ".ttf", ".otf"}, loadFont, plainOne<Font>}),
    AssetLoader::add({&typeid(Material), {".material"}, loadMaterial, plainOne<Material>})};

std::vector<Ref<Asset>>& looseAssets() {
  static auto* all = new std::vector<Ref<Asset>>;
  return *all;
}

}  // namespace

void keepLoose(Asset* a) { looseAssets().emplace_back(a); }

void dropLoose() {
  static int64_t last = 0;
  if (Clock::frame() - last < 300) return;
  last = Clock::frame();
  std::erase_if(looseAssets(), [](const Ref<Asset>& a) {
    if (a && a->life()->holders > 2) return false;  // its own and this list's
    delete a.get();
    return true;
  });
}

Picture::~Picture() { delete pixels; }
Font::~Font() { delete face; }

Ref<Font> Font::shaded(Ref<Font> like, Color top, Color bottom) {
  auto* f = new Font;
  keepLoose(f);
  f->face = new Typeface(like && like->face ? *like->face : Typeface::house());
  f->face->look.top = top;
  f->face->look.bottom = bottom;
  return f;
}

Ref<Picture> Picture::decode(std::string_view file, std::string_view name) {
  Pixels* pixels = nullptr;
  try {
    pixels = Pixels::ofFile(name, file);
  } catch (const Error&) {
    return {};
  }
  auto* p = new Picture;
  keepLoose(p);
  p->pixels = pixels;
  p->name = p->texture = name;
  p->size = {float(pixels->width()), float(pixels->height())};
  return p;
}

Ref<Picture> Picture::make(std::string_view name, int width, int height) {
  if (width <= 0 || height <= 0 || width > 8192 || height > 8192) throw Error("a picture cannot have that size");
  auto* p = new Picture;
  keepLoose(p);
  p->pixels = new Pixels(width, height);
  p->name = p->texture = name;
  p->size = {float(width), float(height)};
  return p;
}

void Picture::fill(std::string_view rgba) {
  if (!pixels) throw Error("there are no pixels in " + name);
  pixels->fill(rgba);
}

Ref<Picture> Atlas::find(std::string_view wanted) const {
  for (const Ref<Picture>& p : pictures)
    if (p && p->name == wanted) return p;
  return {};
}

std::array<float, 4> Material::value(std::string_view key) const {
  for (const auto& [known, v] : m_values)
    if (known == key) return v;
  return {};
}

void Material::set(std::string_view key, std::array<float, 4> v) {
  for (auto& [known, old] : m_values)
    if (known == key) {
      old = v;
      return;
    }
  m_values.emplace_back(key, v);
}

Ref<Material> Material::copy() const {
  auto* m = new Material;
  keepLoose(m);
  m->name = name;
  m->adds = adds;
  m->brightness = brightness;
  m->tint = tint;
  m->grey = grey;
  m->dissolve = dissolve;
  m->m_values = m_values;
  return m;
}

}  // namespace eng
