#pragma once

#include <map>
#include <memory>

#include "framework/game/core/singleton.h"
#include "lobby/bars/event_icon.h"

// The lobby's event icons while a game runs: a list at the left edge that folds away, from the template
// "lobby/in_game_events". The features move their icons into it when a game is entered. It stays for the whole run.
//
//   InGameEventManager::Instance().AddIconToInGameList({m_icon, 30});
//   InGameEventManager::Instance().SetRedDotShow("DailyWheel", true);
class InGameEventManager : public pX_SingletonMono<InGameEventManager> {
 public:
  static InGameEventManager& Instance();

  void AddIconToInGameList(const EventIcon&);
  void SetRedDotShow(const std::string& eventName, bool show);  // it wants attention: seen while the list is folded
  void showRunning(bool);  // something goes on behind an icon: seen while the list is folded, too
  void ClearInGameIcon();  // the icons themselves stay where they are
  void CheckNeedToShow() { m_NeedCheckList = true; }  // an icon was shown or hidden
  void OpenEvenList();

  Ref<Object> m_EventIconListTarget;
  Ref<Panel> m_EventIconCanvasGroup;
  Ref<Object> m_EventListBG, m_EventListBtn;
  Ref<Image> m_EventListBGImage;
  Ref<Object> m_ArrorImageFilp;  // the button's arrow, which is turned over
  Ref<ScrollView> m_Scroll;
  Ref<Object> m_RedDot, m_Running;
  FIELDS(m_EventIconListTarget, m_EventIconCanvasGroup, m_EventListBG, m_EventListBtn, m_EventListBGImage,
         m_ArrorImageFilp, m_Scroll, m_RedDot, m_Running)
  METHODS(OpenEvenList)

 protected:
  void onCreate() override;
  void onStart() override;
  void onUpdate() override;

 private:
  void suitTheGame();
  void foldByItself();
  void setOpen(bool);
  void SortIcon();
  void UpdatePanelSize();
  void SetupOrientation();
  void UpdateRedDotShow();

  std::map<std::string, bool> m_RedDotShowList;
  std::vector<EventIcon> m_IconList;
  bool m_IsOpen = true, m_NeedCheckList = true, m_isLandscape = true;
  bool m_isRunning = false;
  bool m_isPlayersChoice = false;      // open or folded
  std::shared_ptr<const void> m_game;  // that it suits
};
