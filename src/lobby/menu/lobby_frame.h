#pragma once

#include "engine/engine.h"

// The lobby's background: puts the one of the lobby's bundles below itself.
class LobbyBgContainer : public Component {
 protected:
  void onStart() override;

 private:
  void OnLoadLobbyBgAB(Ref<Object> asset);
};

// Opens and closes the page of past jackpots. The page's own part fills its lists.
class Lobby2_JPMenuMethod : public Component {
 public:
  static Ref<Lobby2_JPMenuMethod> Instance() { return m_Instance; }
  void Page_Open();
  void Page_Close();
  static inline Event<> loadsRecords, dropsRecords;

  Ref<Object> m_JPShowRecordPage;
  FIELDS(m_JPShowRecordPage)
  METHODS(Page_Open, Page_Close)

 protected:
  void onCreate() override { m_Instance = this; }

 private:
  static inline Ref<Lobby2_JPMenuMethod> m_Instance;
};

// Opens the agreement, from its beginning.
class SystemNewsBtn : public Component {
 public:
  Ref<Object> m_agreementPage;  // its text is in "Scroll View"
  void OnClick();
  FIELDS(m_agreementPage)
  METHODS(OnClick)
};
