#include "vyrn/web/page_window.h"

#include "engine/scene/scene.h"
#include "engine/service/device.h"

namespace Vyrn {

void PageWindow::load(const std::string& address) {
  if (!m_view) {
    m_screen = scene::create("Webview");
    scene::keep(*m_screen);
    m_screen->add<Screen>().depth = 9600;
    m_screen->setActive(m_isShowing);
    Object& page = scene::create("Page", m_screen);
    m_view = page.add<WebView>();
    page.setAnchors({0, 0}, {1, 1});
    place();
    follow(*m_view);
  }
  m_view->open(address);
}

void PageWindow::follow(WebView& view) {
  view.started.add({this, &PageWindow::onAddress});
  view.loaded.add({this, [this](std::string url) { tell(url, &IWebViewCallback::onLoadFinish); }});
  view.failed.add({this, [this](std::string what) { tell(what, &IWebViewCallback::onLoadFail); }});
  view.message.add({this, [this](std::string message) { onMessage(message); }});
  view.closed.add({this, [this] { onClosed(); }});
}

void PageWindow::unload() {
  if (m_view) m_view->close();
}

void PageWindow::Show() {
  m_isShowing = true;
  if (m_screen) m_screen->setActive(true);
}

void PageWindow::Hide() {
  m_isShowing = false;
  if (m_screen) m_screen->setActive(false);
}

void PageWindow::Dispose() {
  if (m_screen) m_screen->destroy();
  m_screen = nullptr;
  m_view = nullptr;
}

void PageWindow::SetMargins(int left, int top, int right, int bottom) {
  const int margins[] = {left, top, right, bottom};
  std::copy(std::begin(margins), std::end(margins), m_margins);
  if (m_view) place();
}

void PageWindow::place() {
  const float units = m_screen->size().y / device().screen.y;
  const auto& [left, top, right, bottom] = m_margins;
  m_view->object().setGrow(Vec2{float(-left - right), float(-top - bottom)} * units);
  m_view->object().setAnchored(Vec2{float(left - right), float(bottom - top)} * (units / 2));
}

void PageWindow::EvaluateJS(std::string_view script) {
  if (m_view) m_view->run(script);
}

void PageWindow::onAddress(const std::string& address) {
  if (!address.starts_with(vyrnPrefix)) return tell(address, &IWebViewCallback::onLoadStart);
  const std::string back = address.substr(vyrnPrefix.size());
  const size_t slash = back.find('/');
  const auto handler = VyrnUrlCallbacks.find(back.substr(0, slash));
  if (slash == std::string::npos || handler == VyrnUrlCallbacks.end()) return;
  handler->second(back.substr(slash + 1));
}

void PageWindow::tell(const std::string& what, void (IWebViewCallback::*event)(const std::string&)) {
  const auto callback = LoadCallback;
  if (callback && what != "about:blank") ((*callback).*event)(what);
}

}  // namespace Vyrn
