#include "engine/test/layout_check.h"

#include <algorithm>
#include <cmath>
#include <filesystem>

#include "engine/core/text.h"
#include "engine/core/world.h"
#include "engine/draw/order.h"
#include "engine/service/device.h"
#include "engine/ui/input_source.h"

namespace eng {

namespace {

constexpr int kStep = 2;                       // every other pixel of every other row tells enough
constexpr uint32_t kOpaque = 190, kDims = 50;  // of 255

bool isBelow(const Object& o, const Object& above) {
  for (const Object* up = &o; up; up = up->parent().get())
    if (up == &above) return true;
  return false;
}

// A text lies on its parent, or on a picture beside it or beside its parent.
bool isHeldBy(const Object& text, const Object& plate) {
  const Ref<Object> one = text.parent(), two = one ? one->parent() : nullptr, beside = plate.parent();
  return isBelow(text, plate) || (beside && (beside == one || beside == two));
}

SDL_Rect around(const SDL_Rect& a, const SDL_Rect& b) {
  SDL_Rect both;
  SDL_UnionRect(&a, &b, &both);
  return both;
}

// Outlines of neighbours may touch.
bool areApart(const SDL_Rect& a, const SDL_Rect& b) {
  const int slack = 2 + std::min(a.h, b.h) / 8;
  return a.x + a.w <= b.x + slack || b.x + b.w <= a.x + slack || a.y + a.h <= b.y + slack || b.y + b.h <= a.y + slack;
}

bool isNear(const SDL_Rect& a, const SDL_Rect& b) { return std::abs(a.x - b.x) < 3 && std::abs(a.y - b.y) < 3; }

}  // namespace

void LayoutCheck::Tally::add(int part) {
  const auto found = std::find_if(all.rbegin(), all.rend(), [part](const auto& one) { return one.first == part; });
  if (found == all.rend())
    all.emplace_back(part, 1);
  else
    ++found->second;
}

std::pair<int, int> LayoutCheck::Tally::most() const {
  const auto found = std::ranges::max_element(all, {}, &std::pair<int, int>::second);
  return found == all.end() ? std::pair(-1, 0) : *found;
}

// --- what hides what

std::vector<LayoutCheck::Fault> LayoutCheck::look() {
  ++m_look;
  m_width = int(device().screen.x);
  m_height = int(device().screen.y);
  m_top.assign(size_t(m_width) * size_t(m_height), -1);
  m_parts.clear();
  m_faults.clear();
  Pixels screen(m_width, m_height);
  Renderer& out = Renderer::get();
  out.begin(screen.asTarget());
  m_pixels = &out.pixels();
  Painter::witness = this;
  drawScreen(m_width, m_height);
  Painter::witness = nullptr;
  m_picture.assign(m_pixels->row(0), m_pixels->row(m_height));
  out.end();

  for (const int part : m_top)
    if (part >= 0) ++m_parts[size_t(part)].visible;
  for (const Part& part : m_parts) {
    Seen& seen = m_seen[part.widget];
    if (seen.last != m_look - 1) seen.first = m_look;
    seen.last = m_look;
  }
  for (const Part& part : m_parts)
    if (part.isText) judge(part);
  for (Component* c : world::components())
    if (const auto* button = dynamic_cast<const Button*>(c)) judge(*button);
  std::erase_if(m_standing, [this](const auto& s) { return s.second.last != m_look && s.second.looks < m_patience; });
  return m_faults;
}

// What is painted makes a pixel of the picture as opaque as it hides what was there. Made transparent again after each
// widget, the pixels tell what the next one hides.
void LayoutCheck::begin() {
  if (&Renderer::get().pixels() != m_pixels) return;  // a camera that draws into a picture
  for (int y = 0; y < m_height; y += kStep)
    for (int x = 0; x < m_width; x += kStep) m_pixels->row(y)[x] &= 0xffffff;
}

void LayoutCheck::drawn(const Stage::Item& item, const Painter& painter) {
  if (&Renderer::get().pixels() != m_pixels) return;
  const int self = int(m_parts.size());
  Part part;
  part.widget = item.widget;
  part.isText = dynamic_cast<const Label*>(item.widget);
  part.isPlain = part.isText || typeid(*item.widget) == typeid(Image);
  const SDL_Rect in = reachOf(part, painter);
  for (int y = in.y; y < in.y + in.h; y += kStep)
    for (int x = in.x; x < in.x + in.w; x += kStep) {
      uint32_t& pixel = m_pixels->row(y)[x];
      const uint32_t alpha = pixel >> 24;
      if (!alpha) continue;
      pixel &= 0xffffff;
      int& top = m_top[size_t(y * m_width + x)];
      Part* const before = top < 0 ? nullptr : &m_parts[size_t(top)];
      if (alpha < kOpaque) {
        if (before && alpha > kDims) ++before->dimmed;
        continue;
      }
      ++part.painted;
      part.left = std::min(part.left, x);
      part.right = std::max(part.right, x);
      part.top = std::min(part.top, y);
      part.bottom = std::max(part.bottom, y);
      if (before && before->isText) before->over.add(self);
      if (part.isText) part.under.add(top);
      top = self;
    }
  if (!part.painted) return;
  part.isCut = part.isText && isCut(part, painter.clip());
  const Painter::Outline& clip = painter.clip();
  part.clip = {int(clip.left), int(clip.top), int(clip.right - clip.left), int(clip.bottom - clip.top)};
  m_parts.push_back(std::move(part));
}

// Where it may have painted. A text can leave its rectangle; other widgets than pictures paint wherever they like.
SDL_Rect LayoutCheck::reachOf(const Part& part, const Painter& painter) const {
  const Painter::Outline& clip = painter.clip();
  float left = clip.left, top = clip.top, right = clip.right, bottom = clip.bottom;
  if (part.isPlain) {
    const Vec2 more = part.isText ? part.widget->preferred() : Vec2{2, 2};
    const Rect& r = painter.rect();
    const float xs[] = {r.x - more.x, r.x + r.w + more.x}, ys[] = {r.y - more.y, r.y + r.h + more.y};
    float l = right, t = bottom, rest = left, end = top;
    for (const float x : xs)
      for (const float y : ys) {
        l = std::min(l, painter.frame().x(x, y));
        rest = std::max(rest, painter.frame().x(x, y));
        t = std::min(t, painter.frame().y(x, y));
        end = std::max(end, painter.frame().y(x, y));
      }
    left = std::max(left, l), right = std::min(right, rest), top = std::max(top, t), bottom = std::min(bottom, end);
  }
  const int x = std::clamp(int(left) - 1, 0, m_width) / kStep * kStep;
  const int y = std::clamp(int(top) - 1, 0, m_height) / kStep * kStep;
  return {x, y, std::clamp(int(right) + 2, x, m_width) - x, std::clamp(int(bottom) + 2, y, m_height) - y};
}

// Letters that reach the edge of what clips them go on behind it. A list that can be scrolled may cut them.
bool LayoutCheck::isCut(const Part& text, const Painter::Outline& clip) const {
  const int self = int(m_parts.size());
  const auto reaches = [&](int x, int y, int perX, int perY) {
    int letters = 0;
    for (; x <= text.right && y <= text.bottom; x += perX, y += perY) letters += m_top[size_t(y * m_width + x)] == self;
    return letters > 2;
  };
  const Ref<ScrollView> scrolls = text.widget->object().above<ScrollView>();
  const bool isAside = (float(text.left - kStep) < clip.left && reaches(text.left, text.top, 0, kStep)) ||
                       (float(text.right + kStep) >= clip.right && reaches(text.right, text.top, 0, kStep));
  const bool isUpright = (float(text.top - kStep) < clip.top && reaches(text.left, text.top, kStep, 0)) ||
                         (float(text.bottom + kStep) >= clip.bottom && reaches(text.left, text.bottom, kStep, 0));
  return (isAside && !(scrolls && scrolls->horizontal)) || (isUpright && !(scrolls && scrolls->vertical));
}

// --- what a player puts up with

// A stamp on a number, a button's gloss: the parts of one small thing are meant to lie so.
bool LayoutCheck::isOneThing(const Part& a, const Part& b) const {
  const Ref<Object> group = a.widget->object().parent();
  const SDL_Rect both = around(a.box(), b.box());
  return group && isBelow(b.widget->object(), *group) && both.w * both.h < m_width * m_height / 16;
}

// A window or a celebration that fills much of the screen lies over what is left of it around the edges.
bool LayoutCheck::isOfAWindow(const Part& cover, const Part& below) const {
  const Object* window = &cover.widget->object();
  for (Ref<Object> up = window->parent(); up && !isBelow(below.widget->object(), *up); up = up->parent())
    window = up.get();
  int seen = 0;
  for (const Part& part : m_parts)
    if (isBelow(part.widget->object(), *window)) seen += part.visible;
  return seen * kStep * kStep > m_width * m_height / 8;
}

// Something large above it takes the touches, as windows and open menus do: nobody reads what lies below.
bool LayoutCheck::isBehindAWindow(Object& o, Vec2 pixels) const {
  const Ref<Touch> hit = input::touchAt(pixels);
  const Ref<Camera> camera = hit && !isBelow(o, hit->object()) ? input::cameraOf(hit->object()) : nullptr;
  if (!camera) return false;
  const auto corners = hit->object().corners();
  const Vec2 size = camera->toPixels(corners[2]) - camera->toPixels(corners[0]);
  const auto shown = order::at(pixels, {&o, &hit->object()});
  return std::abs(size.x * size.y) > float(m_width * m_height / 4) && !shown.empty() &&
         shown.front().object.get() == &hit->object();
}

// What the player has opened may lie over what was there before, and over what comes while he has it open.
bool LayoutCheck::isOpenedOver(const Object& cover, const Object& below) const {
  const auto since = [this](const Object& o) {  // the first and the last that has appeared of it
    std::pair looks{m_look, 0};
    for (const Part& part : m_parts)
      if (isBelow(part.widget->object(), o)) {
        const int first = m_seen.at(part.widget).first;
        looks = {std::min(looks.first, first), std::max(looks.second, first)};
      }
    return looks;
  };
  const auto [opened, changed] = since(cover);
  return !m_touches.empty() && (changed > since(below).second || m_touches.contains(opened));
}

// --- the faults

void LayoutCheck::judge(const Part& text) {
  Object& own = text.widget->object();
  const SDL_Rect box = text.box();
  constexpr int kSliver = 4;  // of what has been scrolled away
  const bool isHidden = text.visible < text.painted / 12 || text.dimmed > text.painted / 2 || box.h < kSliver;
  if (isHidden || isBehindAWindow(own, {float(box.x + box.w / 2), float(m_height - box.y - box.h / 2)})) return;

  if (const auto [who, pixels] = text.over.most(); who >= 0 && m_parts[size_t(who)].isPlain) {
    const Part& cover = m_parts[size_t(who)];
    const float share = float(pixels) / float(text.painted);
    const std::string path = cover.widget->object().path();
    if (cover.isText && pixels > 3 && share > 0.03f && cover.words() != text.words() && !areApart(box, cover.box()))
      note(own, "is crossed by", path, box, cover.box(), text.words() + " / " + cover.words());
    if (!cover.isText && share > 0.08f && !isOpenedOver(cover.widget->object(), own) && !isOneThing(text, cover) &&
        !isOfAWindow(cover, text))
      note(own, "is covered by", path, box, cover.box(), text.words());
  }

  if (text.isCut) {
    Ref<Panel> clip = own.above<Panel>();
    while (clip && !clip->clips) clip = clip->object().parent() ? clip->object().parent()->above<Panel>() : nullptr;
    note(own, "is cut by", clip ? clip->object().path() : "the screen's edge", box, text.clip, text.words());
  }
  if (const auto [who, pixels] = text.under.most(); who >= 0 && pixels * 3 > text.painted * 2) {
    const Part& plate = m_parts[size_t(who)];
    const int slack = 2 + box.h / 10;  // letters have outlines and shadows
    const bool leaves = text.left < plate.left - slack || text.right > plate.right + slack ||
                        text.top < plate.top - slack || text.bottom > plate.bottom + slack;
    if (leaves && isHeldBy(own, plate.widget->object()))
      note(own, "leaves", plate.widget->object().path(), box, plate.box(), text.words());
  }
}

void LayoutCheck::judge(const Button& button) {
  Object& own = button.object();
  const Ref<Camera> camera = button.interactable && button.takesTouches() ? input::cameraOf(own) : nullptr;
  if (!camera) return;
  const Vec2 middle = camera->toPixels(input::middleOf(own));
  const Ref<Touch> hit = input::touchAt(middle);
  const bool isScrolledOut = order::at(middle, {&own}).empty();
  if (!hit || isScrolledOut || isBelow(hit->object(), own) || isBehindAWindow(own, middle)) return;
  if (isOpenedOver(hit->object(), own)) return;
  int largest = 0, visible = 0, dimmed = 0;
  SDL_Rect box{};
  for (const Part& part : m_parts) {
    if (!isBelow(part.widget->object(), own)) continue;
    box = largest ? around(box, part.box()) : part.box();
    largest = std::max(largest, part.painted);
    visible += part.visible;
    dimmed += part.dimmed;
  }
  if (largest < 30 || visible < largest / 2 || dimmed > visible / 2) return;
  note(own, "can't be touched below", hit->object().path(), box, {int(middle.x), m_height - int(middle.y), 6, 6});
}

void LayoutCheck::note(const Object& what, const char* does, const std::string& other, const SDL_Rect& place,
                       const SDL_Rect& otherPlace, const std::string& words) {
  const std::string key = text::format("'{0}' {1} '{2}'", {what.path(), does, other});
  Standing& s = m_standing[key];
  if (s.looks >= m_patience) return;
  s.looks = s.last == m_look - 1 && isNear(s.place, place) && isNear(s.other, otherPlace) ? s.looks + 1 : 1;
  s.last = m_look;
  s.place = place;
  s.other = otherPlace;
  if (s.looks == m_patience) m_faults.push_back({key + (words.empty() ? "" : ": ") + words, place, otherPlace});
}

void LayoutCheck::savePicture(const std::string& file, const Fault& fault) const {
  std::string rgba;
  for (const uint32_t p : m_picture) rgba += {char(p >> 16), char(p >> 8), char(p), '\xff'};
  const auto frame = [&](const SDL_Rect& r, const char* color) {
    for (int y = std::max(r.y - 2, 0); y < std::min(r.y + r.h + 2, m_height); ++y)
      for (int x = std::max(r.x - 2, 0); x < std::min(r.x + r.w + 2, m_width); ++x)
        if (x < r.x || y < r.y || x >= r.x + r.w || y >= r.y + r.h)
          rgba.replace(size_t(y * m_width + x) * 4, 3, color, 3);
  };
  frame(fault.other, "\xff\xff\x00");
  frame(fault.place, "\xff\x00\x00");
  std::filesystem::create_directories(std::filesystem::path(file).parent_path());
  Pixels::savePng(file, rgba, m_width, m_height);
}

}  // namespace eng
