#pragma once

#include "vyrn/web/page_window.h"

// What hears of pages where nobody else wants to.
class WebViewCallBack : public IWebViewCallback {
 public:
  void onLoadFail(const std::string& what) override;
};

namespace VyrnForPlexa {

// The application's web view, for games that are pages of other providers. Pages that the application shows by itself
// (CallWebview) report here, too.
class VyrnWebview : public Vyrn::PageWindow {
 public:
  using GameJsCallback = Callback<void(const std::string&)>;  // what the page says, in Base64
  ENUM(Sink, int32_t, Fresh, Kept, Own)                       // who hears of the page: Own runs actSetLoadCallbackCB

  static inline Event<> loading;  // a page is asked for: whoever waited for an earlier one in vain may show the next
  static inline Event<> hidden;

  Callback<void()> actSetLoadCallbackCB;  // puts a LoadCallback in place

  static VyrnWebview& Inst() { return Vyrn::VyrnObject::EnsureComponent<VyrnWebview>(); }

  void LoadUrl(const std::string& url, GameJsCallback = {}, Sink = Fresh);
  void Hide() override;
  void Dispose() override;

 protected:
  void onMessage(const std::string& message) override;
  void onClosed() override;

 private:
  GameJsCallback m_gameJsCallback;
};

}  // namespace VyrnForPlexa
