#pragma once

#include <map>

#include "app/main/host_code.h"
#include "engine/engine.h"
#include "lobby/bridge/desktop_windows.h"

// The client in a window that a desktop lobby has started: it passes numbered data between JSCommandCode and the
// lobby's window, opens the help and history pages in windows of their own, and ends when the lobby does. Until the
// start-up has set the windows below, before the client's first scene, it does nothing.
class MFCSendData : public Component {
 public:
  enum Message : int32_t {
    GAME2LOBBY_CLOSED = 2,
    CHILD2PARENT_CLOSED = 4,
    PARENT2CHILD_CLOSED = 5,
    PARENT2CHILD_TOP = 6,
    WIN2WIN_SENDDATA = 7,
  };
  static inline std::string m_sLobbyTitle, m_sGameName, m_sMainWindowTitle;
  static inline int32_t m_hMainWindow = 0, m_hLobbyWindow = 0;

  static Ref<MFCSendData> Instance();

  void SendDataToLobby(int32_t key, const std::string& first, const std::string& second);
  // A page whose address ends with "title=Help&width=968&height=600". False: there are no windows for pages.
  bool OpenURL(const std::string& url);
  void gotoTop();
  void OnClose();  // the client ends: page windows close, and the lobby is told

  // Every message to the client's window goes through here first; `data` comes with WM_COPYDATA. True: it ends here.
  bool wndProc(int32_t message, int64_t word, const CopyData* data = nullptr);

 protected:
  void onCreate() override;
  void onStart() override;
  void onUpdate() override;
  void onDisable() override;

 private:
  void SendCopyData(int32_t window, int32_t type, const std::string& text);
  void SendCopyData(const std::string& title, int32_t type);
  void onCopyData(int64_t sender, int32_t type, const std::u16string& text);
  void onMessage(int64_t sender, int32_t type, const std::string& text);
  void onHostWindow(int32_t command);
  void ChangeWindowPos();
  void checkLobby();

  std::map<int64_t, std::u16string> m_sCopyDataBuffer;  // by sender, of a text that comes in pieces
  std::vector<std::string> m_winTitles;                 // of the open pages
  bool m_isCloseByLobby = false;
  float LobbyAliveTimer = 0;
};
