#pragma once

#include "engine/engine.h"
#include "engine/ui/media.h"

// A web game: a page of the operator's site over an empty scene, from the platform's consent until the page says
// "close". It is left like the platform's own games, whose lobby outlives it and awaits the answer.
class OpenH5Manager : public Component {
 public:
  static OpenH5Manager& create();
  void EnterWebGame(const std::string& gameName);
  void CheckAndExitH5Game();

  Ref<WebView> m_view;
  Ref<Object> m_testExit;  // for developers
  FIELDS(m_view, m_testExit)
  METHODS(CheckAndExitH5Game)

 protected:
  void onCreate() override;

 private:
  void OnReceiveMessage(const std::string& message);
  void endSoon();
  void DestroySelf() { object().destroy(); }
  bool m_isLeaving = false;
};
