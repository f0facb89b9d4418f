#include "vyrn/web/plexa_webview.h"

#include "engine/service/crypto.h"

void WebViewCallBack::onLoadFail(const std::string&) { log::write(log::Warning, "onLoadFail"); }

namespace VyrnForPlexa {

void VyrnWebview::LoadUrl(const std::string& url, GameJsCallback callback, Sink sink) {
  if (callback) m_gameJsCallback = std::move(callback);
  load(url);
  if (sink == Own && actSetLoadCallbackCB) actSetLoadCallbackCB();
  if (sink == Fresh) LoadCallback = std::make_shared<WebViewCallBack>();
  loading();
}

void VyrnWebview::Hide() {
  PageWindow::Hide();
  hidden();
}

void VyrnWebview::Dispose() {
  PageWindow::Dispose();
  LoadCallback = nullptr;
  hidden();
}

void VyrnWebview::onMessage(const std::string& message) {
  bool isClose = false;
  try {
    isClose = crypto::fromBase64(message) == "VyrnClose";
  } catch (const std::exception&) {
    // anything but a wish to close is the callback's
  }
  if (isClose) Hide();
  if (m_gameJsCallback) m_gameJsCallback(message);
}

void VyrnWebview::onClosed() {
  const auto callback = LoadCallback;
  if (callback) callback->onLoadShouldClose();
  if (!isLoaded()) Hide();  // else it leads to another page
}

}  // namespace VyrnForPlexa
