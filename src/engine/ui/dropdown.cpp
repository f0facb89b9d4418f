#include <algorithm>

#include "engine/assets/loader.h"
#include "engine/core/registry.h"
#include "engine/core/world.h"
#include "engine/ui/touch.h"

namespace eng {
namespace {

constexpr int kMostRows = 6;  // more are scrolled
constexpr int kOnTop = 30000;

Object& makeRect(std::string_view name, Ref<Object> parent, Vec2 size) {
  Object& o = world::make(name, parent);
  o.layer = parent->layer;
  o.setSize(size);
  return o;
}

}  // namespace

void Dropdown::onClick() {
  if (!interactable) return;
  const Ref<Dropdown> self = this;
  Button::onClick();
  if (self && !m_list) open();
}

void Dropdown::onDisable() {
  if (m_list) m_list->destroy();
}

void Dropdown::refresh() {
  Button::refresh();
  if (const auto label = object().first<Label>(); label && value >= 0)
    label->text = value < int(options.size()) ? options[size_t(value)] : "";
}

// The list stands above everything of its screen, below this or, where there is no room, above it.
void Dropdown::open() {
  Ref<Object> top = object();
  while (top->parent()) top = top->parent();
  const Vec2 row = object().size();
  const auto label = object().first<Label>();
  const int rows = std::clamp(int(options.size()), 1, kMostRows);

  Object& cover = makeRect("Options", top, {10000, 10000});  // a touch beside the list closes it
  m_list = cover;
  cover.add<Panel>().depth = kOnTop;
  cover.add<Touch>().click.add({this, [this] { m_list->destroy(); }});
  cover.setWorldPos(object().worldPos());
  cover.setTurn(object().worldTurn());
  const Vec3 own = object().worldScale(), its = cover.worldScale();
  cover.setScale({own.x / its.x, own.y / its.y, 1});

  const Vec2 pivot = object().pivot();
  const float height = row.y * float(rows), under = -pivot.y * row.y - height / 2,
              over = (1 - pivot.y) * row.y + height / 2;
  Object& view = makeRect("List", cover, {row.x, height});
  const float lowest = top->hasRect() ? top->corners()[0].y : -1e9f;
  const bool fits = cover.toWorld({0, under - height / 2, 0}).y >= lowest;
  view.setPos({(0.5f - pivot.x) * row.x, fits ? under : over, 0});
  view.add<Panel>().clips = true;
  view.add<Image>().color = {0.09f, 0.03f, 0.08f, 1};

  Object& content = makeRect("Content", view, {row.x, row.y * float(options.size())});
  ScrollView& scroll = view.add<ScrollView>();
  scroll.content = content;
  for (size_t i = 0; i < options.size(); ++i) {
    Object& o = makeRect(options[i], content, {row.x, row.y - 2});
    o.setPos({0, content.size().y / 2 - row.y * (float(i) + 0.5f), 0});
    Image& plate = o.add<Image>();
    plate.picture = dynamic_cast<Picture*>(assets::find("common", "plate_row", typeid(Picture)).get());
    if (int(i) == value) plate.color = {2.2f, 1.7f, 0.9f, 1};
    o.add<Button>().click.add({this, [this, i] { choose(int(i)); }});
    Label& text = makeRect("Name", o, {row.x - 24, row.y - 2}).add<Label>();
    text.text = options[i];
    if (!label) continue;
    text.font = label->font;
    text.fontSize = label->fontSize;
    text.align = label->align;
  }
}

void Dropdown::choose(int i) {
  if (m_list) m_list->destroy();
  if (i == value) return;
  value = i;
  changed(value);
}

}  // namespace eng

REGISTER_COMPONENT(eng::Dropdown)
