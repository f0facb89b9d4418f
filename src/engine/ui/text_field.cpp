#include <SDL.h>

#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/registry.h"
#include "engine/core/text.h"
#include "engine/core/world.h"
#include "engine/draw/canvas.h"
#include "engine/service/device.h"
#include "engine/ui/fingers.h"

namespace eng {
namespace {

Ref<TextField> g_field;

// The blinking line where the next letter goes.
struct Caret : Widget {
  double moved = 0;
  void draw(Canvas& c) override {
    if (std::fmod(Clock::real() - moved, 1.0) < 0.55) c.box(c.rect(), {});
  }
};

size_t after(std::string_view text, size_t at) {  // the next letter's begin
  if (at < text.size()) ++at;
  while (at < text.size() && (text[at] & 0xc0) == 0x80) ++at;
  return at;
}
size_t before(std::string_view text, size_t at) {
  if (at > 0) --at;
  while (at > 0 && (text[at] & 0xc0) == 0x80) --at;
  return at;
}

}  // namespace

std::string TextField::shown(size_t from, size_t to) const {
  const std::string_view part = std::string_view(text).substr(from, to - from);
  if (!password) return std::string(part);
  std::string dots;
  for (size_t i = 0; i < part.size(); i = after(part, i)) dots += "•";
  return dots;
}

float TextField::widthOf(std::string_view part) const {
  const std::string kept = std::exchange(label->text, std::string(part));
  const float width = part.empty() ? 0 : label->preferred().x;
  label->text = kept;
  return width;
}

float TextField::begin(std::string_view seen) const {
  const float room = std::max(label->object().size().x - widthOf(seen), 0.0f);
  return label->align == Label::Left ? 0 : label->align == Label::Center ? room / 2 : room;
}

void TextField::onDown(const Pointer& p) {
  m_pressed = p.pos;
  Button::onDown(p);
}

void TextField::onClick() {
  if (!interactable) return;
  focused = true;
  if (g_field.get() == this) SDL_StartTextInput();  // the player may have closed the phone's keyboard
  Writing::begin(*this);
  if (label && !text.empty()) {  // the caret goes between the letters that were touched
    const Vec2 at = vec2(label->object().toLocal(object().toWorld(vec3(toOwn(m_pressed)))));
    const float x = at.x + label->object().pivot().x * label->object().size().x - begin(label->text);
    m_caret = m_from;
    for (size_t next = m_caret; next < text.size(); m_caret = next) {
      next = after(text, next);
      if (x < (widthOf(shown(m_from, m_caret)) + widthOf(shown(m_from, next))) / 2) break;
    }
    m_moved = Clock::real();
  }
  Button::onClick();
}

void TextField::refresh() {
  Button::refresh();
  if (!label) label = object().first<Label>();
  if (!label) return;
  if (!std::exchange(m_begun, true)) {
    m_caret = text.size();
    label->markup = Label::Plain;
  }
  if (label->text != m_shown && label->text != text) m_hint = label->text;  // somebody has written it there
  m_caret = std::min(m_caret, text.size());
  while (m_caret > 0 && m_caret < text.size() && (text[m_caret] & 0xc0) == 0x80)
    --m_caret;  // code has changed the text

  if (focused && interactable) Writing::begin(*this);
  const bool writing = g_field.get() == this;
  const size_t to = fit(writing ? m_caret : 0);
  const bool hint = text.empty() && !writing;
  label->text = m_shown = hint ? m_hint : shown(m_from, to);
  if (!m_hint.empty()) label->tint.a = hint ? 0.5f : 1;
  if (writing)
    showCaret();
  else if (m_line && m_line->activeSelf())
    m_line->setActive(false);
}

// Chooses the part of a long text that is seen, at its full size, with the caret in it. Gives its end.
size_t TextField::fit(size_t caret) {
  const float width = label->object().size().x;
  const auto fits = [&](size_t from, size_t to) { return widthOf(shown(from, to)) <= width; };
  size_t to = text.size();
  if (label->overflow == Label::Wrap || fits(0, to)) {
    m_from = 0;
    return to;
  }
  m_from = std::min(m_from, caret);
  while (m_from < caret && !fits(m_from, caret)) m_from = after(text, m_from);
  while (to > caret && !fits(m_from, to)) to = before(text, to);
  while (m_from > 0 && to == text.size() && fits(before(text, m_from), to)) m_from = before(text, m_from);
  return to;
}

void TextField::showCaret() {
  if (!m_line) {
    m_line = world::make("Caret", label->object());
    m_line->layer = label->object().layer;
    m_line->add<Caret>();
  }
  if (!m_line->activeSelf()) m_line->setActive(true);
  const Vec2 size = label->object().size(), pivot = label->object().pivot();
  const float x = begin(label->text) + std::min(widthOf(shown(m_from, m_caret)), size.x);
  const auto caret = m_line->get<Caret>();
  caret->color = label->color;
  caret->depth = label->depth;
  caret->moved = m_moved;
  m_line->setSize({std::max(label->fontSize / 12, 1.5f), label->fontSize * 1.1f});
  const Vec3 place{x - pivot.x * size.x, (0.5f - pivot.y) * size.y, 0};
  if (place == m_line->pos()) return;
  m_line->setPos(place);
  const Vec2 pixel = Camera::main()->toPixels(m_line->worldPos());  // there the system offers signs to choose from
  const SDL_Rect beside{int(pixel.x), int(device().screen.y - pixel.y), 1, int(label->fontSize)};
  SDL_SetTextInputRect(&beside);
}

static void endWriting(bool tell) {
  const Ref<TextField> f = std::exchange(g_field, {});
  SDL_StopTextInput();
  if (!f) return;
  f->focused = false;
  if (tell) attempt(f.get(), "submitted", [&] { f->submitted(f->text); });
}

void Writing::follow() {
  if (g_field && !(g_field->focused && g_field->interactable)) endWriting(true);
  if (g_field && !(g_field->object().active() && g_field->enabled())) endWriting(false);
}

void Writing::begin(TextField& f) {
  if (g_field.get() == &f) return;
  if (g_field) endWriting(true);
  g_field = f;
  f.m_moved = Clock::real();
  SDL_StartTextInput();
}

void Writing::leave(const Ref<Object>& pressed) {
  if (g_field && pressed.get() != &g_field->object()) endWriting(true);
}

void Writing::add(std::string_view letters) {
  if (!g_field) return;
  TextField& f = *g_field;
  std::string fits;
  for (size_t i = 0; i < letters.size();) {
    const size_t next = after(letters, i);
    const std::string_view letter = letters.substr(i, next - i);
    i = next;
    if (uint8_t(letter[0]) < ' ' || letter[0] == 127) continue;
    if (f.limit > 0 && text::units(f.text) + text::units(fits) + text::units(letter) > f.limit) break;
    fits += letter;
  }
  if (fits.empty()) return;
  f.text.insert(std::min(f.m_caret, f.text.size()), fits);
  f.m_caret += fits.size();
  f.m_moved = Clock::real();
  attempt(&f, "changed", [&] { f.changed(f.text); });
}

bool Writing::key(std::string_view name) {
  if (!g_field) return false;
  TextField& f = *g_field;
  size_t& at = f.m_caret;
  at = std::min(at, f.text.size());
  f.m_moved = Clock::real();
  size_t from = at, to = at;
  if (name == "enter" || name == "back") {
    endWriting(true);
    return name == "back";  // Enter goes on to the window that the field is part of
  }
  if (name == "left") {
    at = before(f.text, at);
  } else if (name == "right") {
    at = after(f.text, at);
  } else if (name == "home") {
    at = 0;
  } else if (name == "end") {
    at = f.text.size();
  } else if (name == "backspace") {
    from = before(f.text, at);
  } else if (name == "delete") {
    to = after(f.text, at);
  }
  if (from == to) return true;
  f.text.erase(from, to - from);
  at = from;
  attempt(&f, "changed", [&] { f.changed(f.text); });
  return true;
}

}  // namespace eng

REGISTER_COMPONENT(eng::TextField)
