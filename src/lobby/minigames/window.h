#pragma once

#include "app/config/click_log_id.h"
#include "lobby/minigames/manager.h"
#include "lobby/minigames/parts.h"

namespace MiniGame {

// The root of a mini game's window: its size, its place among the others, and the marks and countdowns of its icon.
// Unless a game says otherwise, its icon switches MainUI on and off.
class PX_MiniGame : public Component {
 public:
  virtual void ShowMainUI();
  virtual void CloseMainUI() { MainUI->setActive(false); }
  void SetupIconTimer(std::vector<Ref<MiniGameIconTimer>> labels) { m_IconTimerList = std::move(labels); }
  void SetupGameIconController(Ref<MiniGameIconController> marks) { m_GameIconController = marks; }
  void setIconTime(int32_t milliseconds);

  // A bet is never sent twice, since its service would take it twice: the player is told when it stays unanswered.
  void awaitBetAck();
  void stopAwaiting() { cancelInvoke({this, &PX_MiniGame::tellSilence}); }

  void AntiScaleUI() { scaleUI(!m_ScaleBig); }
  void SetToTop() { object().setIndex(-1); }
  void JoinGameComplete();
  void SetAutoRing(bool is) { mark(m_isAuto, is); }
  void SetSunLight(bool is) { mark(m_isSunLight, is); }
  void SetNew(bool is) { mark(m_isNew, is); }
  bool GetAutoRing() const { return m_isAuto; }
  bool GetSunLight() const { return m_isSunLight; }
  bool GetIsNew() const { return m_isNew; }

  Ref<Object> MainUI, NotScaleUI;
  Ref<Sounds> m_Sounds;
  int32_t m_TranferMoneyType = 0;
  FIELDS(MainUI, NotScaleUI, m_Sounds, m_TranferMoneyType)
  METHODS(CloseMainUI, AntiScaleUI, SetToTop)

 protected:
  explicit PX_MiniGame(int32_t opened) : m_opened(opened) {}
  void onCreate() override;
  virtual void onPlatformGame() { CloseMainUI(); }  // no window lies over those
  virtual void tellSilence();
  void scaleUI(bool isBig);
  void reveal(bool);  // for a game that goes on, unseen and unheard, while its window is closed

 private:
  void OnEnterGame();
  void mark(bool& flag, bool is);

  const int32_t m_opened;  // in the usage log
  std::vector<Ref<MiniGameIconTimer>> m_IconTimerList;
  Ref<MiniGameIconController> m_GameIconController;
  Vec3 m_DefaultScale{1, 1, 1};
  bool m_isAuto = false, m_isSunLight = false, m_isNew = false, m_ScaleBig = true;
};

using Usage = PX_ClickLogID::ClickLogID;
void logUse(int32_t event);       // with the game below the window, if there is one
void logLobbyUse(int32_t event);  // without
int64_t money();                  // the session's
std::string silenceText();
void keepAwake();
std::string MoneyToString(int32_t);                              // 999, 1K, 2M
bool followVersionList(const std::string& element, bool& flag);  // for a static initialiser

}  // namespace MiniGame
