#pragma once

#include "framework/game/core/singleton.h"

namespace eng {
struct Camera;
}

// Makes the lobby's bars and its menu from the templates of the lobby's bundles.
class LobbyUIABController : public Component {
 public:
  Ref<Object> m_TopBarTarget, m_DownBarTarget, m_LobbyMenuTarget;  // below which they are put
  FIELDS(m_TopBarTarget, m_DownBarTarget, m_LobbyMenuTarget)

 protected:
  void onStart() override;

 private:
  void onTemplates(const std::vector<Ref<Object>>& templates);
};

// Where mini games open over the lobby.
class LobbyMiniGameWindowManager : public pX_SingletonMono<LobbyMiniGameWindowManager> {
 public:
  void AddMiniGameWindow(Ref<Object> item) { item->setParent(m_LobbyMiniGameWindowTarget, Keep::Local); }
  Ref<Object> m_LobbyMiniGameWindowTarget;
  FIELDS(m_LobbyMiniGameWindowTarget)
};

// The fourth fish shooter opens its own lobby first. What waits for a game to begin waits here until it really does.
class LobbyBrindorLink : public pX_Singleton<LobbyBrindorLink> {
 public:
  void AddRealStartGameCB(Callback<void()> cb) { m_RealStartGameCB.add(std::move(cb)); }
  void RemoveReelStartGameCB(const Callback<void()>& cb) { m_RealStartGameCB.remove(cb); }
  void SetRealStartGameOK() { m_RealStartGameCB(); }  // by the game

 private:
  Event<> m_RealStartGameCB;
};

// The player's name on the label beside it. Whoever only tries the games has none.
class LobbyUserNamePosition : public Component {
 protected:
  void onStart() override;
};

// A dark ground behind web pages that cover the lobby.
class LobbyWebViewRootCtrl : public Component {
 public:
  static Ref<LobbyWebViewRootCtrl> Instance() { return s_instance; }
  void ShowWebViewCam() { show(true); }
  void HideWebViewCam() { show(false); }
  Ref<Camera> m_camLobbyWebView;
  Ref<Object> m_goWebViewBG;
  FIELDS(m_camLobbyWebView, m_goWebViewBG)

 protected:
  void onCreate() override;

 private:
  void show(bool);
  static inline Ref<LobbyWebViewRootCtrl> s_instance;
};

// A button that leafs through pictures which lie on each other.
class LobbyShowPicBtn : public Component {
 public:
  std::vector<Ref<Image>> m_pic;
  void OnClick();
  FIELDS(m_pic)
  METHODS(OnClick)

 private:
  size_t m_iIndex = 0;
};
