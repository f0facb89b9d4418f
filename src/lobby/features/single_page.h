#pragma once

#include "engine/ui/media.h"
#include "framework/game/core/singleton.h"

std::string webGameLanguage();  // the player's, as the operator's site of web games names it
// Of a page of that site, for the player who is logged in; else "". Without the token it may be logged.
std::string webGameAddress(std::string_view game, bool hasToken = true);
std::string pathOfMessage(const std::string&);  // its pages say "scheme://path?arguments"

// One page of that site over the whole screen, for the player who is logged in. The page closes itself by a message.
class SinglePageController : public Component {
 public:
  void CloseActivityWebView(const std::string& name);  // unless another one is shown

  Ref<Object> m_Mask;
  Ref<WebView> m_view;
  FIELDS(m_Mask, m_view)

 protected:
  void onCreate() override;
  void open(std::string_view kind, const std::string& name);

 private:
  void Close() { CloseActivityWebView(currentShowActivity); }
  void OnReceiveMessage(const std::string& message);
  std::string currentShowActivity;
};

// Both stand in the template lobby/features.
class SingleActivityController : public SinglePageController {
 public:
  static Ref<SingleActivityController> Instance() { return scene::one<SingleActivityController>(); }
  void OpenActivityWebView(const std::string& activityName) { open("SingleActivity", activityName); }
};

class SingleSystemController : public SinglePageController {
 public:
  static Ref<SingleSystemController> Instance() { return scene::one<SingleSystemController>(); }
  void OpenSystemWebView(const std::string& systemName) { open("SingleSystem", systemName); }
};
