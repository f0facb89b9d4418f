#pragma once

#include "framework/game/core/singleton.h"
#include "lobby/bars/event_icon.h"

namespace MiniGame {
class PX_MiniGame;
}

struct MiniGameIcon {
  int32_t SortPriority = 0;
  Ref<Object> IconTransform, TimerTransform;  // a game may have no badge
  bool operator==(const MiniGameIcon&) const = default;
};

// The three marks of an icon: the game plays by itself, has something to show, is new.
class MiniGameIconController : public Component {
 public:
  void show(bool isAuto, bool isSunLight, bool isNew);
  Ref<Object> m_IconAutoRign, m_IconSunLight, m_IconNew;
  FIELDS(m_IconAutoRign, m_IconSunLight, m_IconNew)
};

// The time that is left for bets, on an icon or a badge. It counts on between the service's words.
class MiniGameIconTimer : public Component {
 public:
  void SetTime(int32_t milliseconds);
  Ref<Image> m_TimerIcon;
  Ref<Label> m_TimerText;
  FIELDS(m_TimerIcon, m_TimerText)

 protected:
  void onUpdate() override;

 private:
  float m_fTimeLeft = 0;
};

// The main icon, and the panel of the games' icons that it opens.
class MiniGameListManager : public MiniGameIconController {
 public:
  void ToggleMiniGameIconPanel();
  void CloseMiniGameIconPanel();
  void AddGameIcon(const MiniGameIcon&);
  void UpdateIconRing();

  Ref<Object> m_Panels;  // they move to the windows' layer: a game's list of icons would cut them off
  Ref<Object> m_MiniGameList, m_InGameMiniGameList, m_MiniGameTimerList;
  Ref<ScaleTween> m_TweenScale, m_InGameTweenScale, m_TimerTweenScale;
  FIELDS_ON(MiniGameIconController, m_Panels, m_MiniGameList, m_InGameMiniGameList, m_MiniGameTimerList, m_TweenScale,
            m_InGameTweenScale, m_TimerTweenScale)
  METHODS(ToggleMiniGameIconPanel)

 protected:
  void onCreate() override;
  void onUpdate() override;
  void onDestroy() override;

 private:
  void SortIcon();
  std::vector<MiniGameIcon> m_GameIconList;
  bool m_IsPanelShow = false;
};

// Gives all mini games one icon among the lobby's events, from the first game that registers to the session's end.
class MiniGameManager : public pX_SingletonMono<MiniGameManager> {
 public:
  void AddMiniGame(const MiniGameIcon&, Ref<Object> mainGame);
  void UpdateMiniGameIconState();

  int32_t SortPriority = 0;
  std::vector<Ref<MiniGame::PX_MiniGame>> MiniGameList;
  FIELDS(SortPriority)

 protected:
  void onStart() override;

 private:
  void placeIcon(bool isInGame);
  void OnDisconnected();
  Ref<MiniGameListManager> m_MiniGameListManager;
};
