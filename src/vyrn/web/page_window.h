#pragma once

#include <map>
#include <memory>

#include "engine/ui/media.h"
#include "vyrn/base/vyrn_object.h"

// Hears of the pages in one of the kit's web views. Blank pages and the kit's own addresses are left out.
class IWebViewCallback : public Thing {
 public:
  virtual void onLoadStart(const std::string& /*url*/) {}
  virtual void onLoadFinish(const std::string& /*url*/) {}
  virtual void onLoadFail(const std::string& /*what*/) {}
  virtual void onLoadShouldClose() {}  // the player wants to leave
};

namespace Vyrn {

// One page above everything else: what the kit's web view and the application's have in common. A page comes back to
// the client by going to "vyrn://", a name, "/" and a result.
class PageWindow : public Component {
 public:
  static constexpr std::string_view vyrnPrefix = "vyrn://";

  std::shared_ptr<IWebViewCallback> LoadCallback;
  std::map<std::string, Callback<void(const std::string& result)>> VyrnUrlCallbacks;  // by name

  void Show();
  virtual void Hide();
  bool Enable() const { return m_isShowing; }
  void SetMargins(int left, int top, int right, int bottom);  // in pixels
  void EvaluateJS(std::string_view script);
  void follow(WebView&);   // what happens in it counts as if it happened here
  virtual void Dispose();  // the view goes, and comes anew with the next page

 protected:
  void load(const std::string& address);
  void unload();
  bool isLoaded() const { return m_view && !m_view->url.empty(); }
  virtual void onAddress(const std::string& address);  // a page starts, or comes back
  virtual void onMessage(const std::string& message) = 0;
  virtual void onClosed() = 0;  // by the player

 private:
  void place();
  void tell(const std::string& address, void (IWebViewCallback::*what)(const std::string&));

  Ref<Object> m_screen;
  Ref<WebView> m_view;
  int m_margins[4] = {};
  bool m_isShowing = false;
};

}  // namespace Vyrn
