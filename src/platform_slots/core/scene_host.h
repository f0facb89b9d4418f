#pragma once

#include "platform_slots/core/slot_game_ex.h"

namespace QEB_GAME_EX {

class SymbolSetting;

// The root of a platform slot's scene, as the facade and the parts of the scene know it; MainGameHostEx is it.
class SceneHost : public Component {
 public:
  static inline Ref<SceneHost> current;
  static inline Event<const StartGameExArgs&> s_Event_AfterStartGameRequest;             // the first start data
  static inline Event<const StartGameExArgs&> s_Event_AfterStartGameRequestOnNotReload;  // every later one

  virtual void Init() = 0;
  virtual void CheckShowTips() = 0;
  virtual void SetSpinData(const Json&) = 0;
  virtual void SetFeverGameData(const Json&) = 0;
  virtual void SetStopProcess(bool on, bool next = true) = 0;  // released without `next`, the present step runs again
  virtual void SetPleasePauseGame(bool) = 0;
  virtual void ShowInfoWithTargetPage(int page) = 0;
  virtual bool HideAllAward() = 0;  // false: the scene shows no awards

  virtual GamePlayMode GetNowPlayMode() const = 0;
  virtual bool IsReadyToEnterSG() const = 0;
  virtual bool IsNeedBingoAlarm() const = 0;
  virtual Ref<SymbolSetting> GetSymbolSetting() const = 0;

  Ref<Object> m_CreatorRoot, m_SliceInputRoot, m_CVUI_DownBar;
};

inline SceneHost& sceneHost() { return *SceneHost::current; }

}  // namespace QEB_GAME_EX
