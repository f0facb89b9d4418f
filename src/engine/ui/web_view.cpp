#include <algorithm>

#include "engine/assets/loader.h"
#include "engine/core/registry.h"
#include "engine/core/world.h"
#include "engine/service/device.h"
#include "engine/ui/media.h"
#include "engine/ui/touch.h"

namespace eng {
namespace {

bool isOnline(std::string_view address) { return address.starts_with("https://") || address.starts_with("http://"); }
// Neither a page's own text instead of its address, nor what lacks a server in front, goes to the browser: the player
// is told instead.
bool isPage(std::string_view address) {
  return isOnline(address) || address.starts_with("data:text/html") || address.find(':') == address.npos;
}

// "help.example.org/rules": what a player may read. The rest of an address can hold keys.
std::string placeIn(std::string_view address) {
  address.remove_prefix(std::min(address.find("//") + 2, address.size()));
  address = address.substr(0, address.find_first_of("?#"));
  const size_t at = address.substr(0, address.find('/')).rfind('@');
  if (at != address.npos) address.remove_prefix(at + 1);
  return std::string(address);
}

const WebPage* scripted(std::string_view address) {
  for (const WebPage& p : webPages)
    if (address.starts_with(p.address)) return &p;
  return nullptr;
}

Object& part(std::string_view name, Object& parent, Rect at) {
  Object& o = world::make(name, parent);
  o.layer = parent.layer;
  o.setSize({at.w, at.h});
  o.setPos({at.x, at.y, 0});
  return o;
}
Image& image(Object& o, std::string_view picture) {
  Image& i = o.add<Image>();
  i.picture = dynamic_cast<Picture*>(assets::find("common", picture, typeid(Picture)).get());
  return i;
}
void label(Object& parent, Rect at, std::string text, float size) {
  Label& l = part("Text", parent, at).add<Label>();
  l.text = std::move(text);
  l.fontSize = size;
}

}  // namespace

void WebView::onStart() {
  if (!url.empty() && m_visit == 0) open(url);
}

void WebView::open(std::string_view address) {
  const int visit = ++m_visit;
  if (m_panel) m_panel->destroy();
  const std::string to(address);
  if (isPage(to) || scripted(to)) url = to;
  post({this, [this, visit, to] {
    if (visit != m_visit) return;
    started(to);
    if (visit == m_visit && url == to) post({this, [this, visit] { arrive(visit); }});
  }});
}

void WebView::arrive(int visit) {
  if (visit != m_visit) return;
  const WebPage* page = scripted(url);
  if (!page) {
    showPanel();
    return loaded(url);
  }
  const WebPage kept = *page;
  if (!kept.error.empty()) return failed(kept.error);
  loaded(url);
  if (visit == m_visit && kept.play) kept.play(*this);
}

void WebView::run(std::string_view script) {
  if (const WebPage* page = scripted(url); page && page->script) Callback(page->script)(*this, script);
}

void WebView::close() {
  ++m_visit;
  url.clear();
  if (m_panel) m_panel->destroy();
}

void WebView::showPanel() {
  const Vec2 size = object().size();
  const float s = std::clamp(std::min(size.x / 520, size.y / 300), 0.3f, 1.4f);
  Object& panel = part("Page", object(), {});
  panel.setAnchors({}, {1, 1});  // a window may change its shape meanwhile
  panel.setGrow({});
  panel.setAnchored({});
  m_panel = panel;
  panel.add<Panel>().depth = 20000;
  panel.add<Touch>();
  image(panel, "panel_blue");
  if (!isOnline(url)) {
    label(panel, {0, 14 * s, size.x - 80 * s, 32 * s},
          url.starts_with("data:") ? "This page can't be shown on this device." : "This page is not available.",
          20 * s);
  } else {
    label(panel, {0, 62 * s, size.x - 120 * s, 40 * s}, placeIn(url), 28 * s);
    label(panel, {0, 14 * s, size.x - 80 * s, 32 * s},
          webWords ? webWords("id_web_opens") : "This page opens in your browser.", 20 * s);
    Object& open = part("Open", panel, {0, -62 * s, 220 * s, 70 * s});
    image(open, "button_wide_green");
    label(open, {0, 3 * s, 170 * s, 40 * s}, webWords ? webWords("id_web_open") : "Open", 28 * s);
    open.add<Button>().click.add({this, [this] { host::browse(url); }});
  }

  Object& leave = part("Close", panel, {0, 0, 56 * s, 56 * s});
  leave.setAnchors({1, 1}, {1, 1});
  leave.setAnchored(Vec2{-36, -36} * s);
  image(leave, "close");
  leave.add<Button>().click.add({this, [this] {
    close();
    closed();
  }});
}

}  // namespace eng

REGISTER_COMPONENT(eng::WebView)
