#pragma once

#include "engine/engine.h"
#include "engine/service/http.h"
#include "engine/sound/sound.h"

class LiveGame;

// A visit to a live casino: the login at the provider, its pages in the web view, and the ways out. Android shows the
// page over the whole screen; iOS below a header with a button back to the provider's lobby, and one to leave.
class LiveWebview : public Component {
 public:
  void GameStart(LiveGame&, const std::string& table);  // "": the provider's lobby
  void GoBack();                                        // from a table to the lobby, and from there out
  void CloseBtnClick();
  void abandon();  // the session has ended: the page goes, and no money moves

  bool isInside() const { return m_state == Inside; }
  bool isVisited() const { return m_state != Closed; }
  std::string LobbyUrl;  // the provider's, where it is known

  float screenHeight = 640;
  Ref<Sound> s_Webview_close;
  Ref<Object> LiveIos, IosBg, IosCloseBtn, IosBackBtn;
  FIELDS(screenHeight, s_Webview_close, LiveIos, IosBg, IosCloseBtn, IosBackBtn)

 protected:
  void onCreate() override;
  virtual Http login(const LiveGame&, const std::string& table) const = 0;
  virtual std::string pageIn(const std::string& reply) const = 0;     // "": there is none
  virtual std::string refusalIn(const std::string& reply) const = 0;  // in the player's words
  virtual void onLoggedIn(LiveGame&, const std::string& /*table*/) {}

  static std::string linkIn(const std::string& reply, const char* data, const char* key);  // http or https, else ""
  static std::string refusal(const std::string& reply, const char* key,
                             const std::map<std::string, std::string>& texts);

 private:
  enum State : uint8_t { Closed, LoggingIn, Loading, Inside };
  class Events;

  Routine request(std::string table);
  Routine TimeOut();
  void load(const std::string& url);
  void onLoadFinish(const std::string& url);
  void onBackKey(bool& hasClosed);
  void setInLobby(bool);

  Ref<LiveGame> m_game;
  State m_state = Closed;
  bool m_isInLobby = true;
  bool m_isInPane = false;  // Android's first page lies in the application's pane, all others in the platform's view
};
