#pragma once

#include "platform_slots/core/slot_gdk.h"
#include "platform_slots/pages/info_board.h"

namespace QEB_GAME_EX {

// Opens and closes a slot's information board for the host, and tells the facade when it closes.
class GameInfoControllerBase : public Component {
 public:
  virtual void Init();
  virtual void SetOddsDic(const OddsTable& odds) { m_InfoBoard->Init(odds); }
  virtual void Show(int page);
  virtual void Hide();

  Ref<GameInfoBoard> m_InfoBoard;
  FIELDS(m_InfoBoard)

 protected:
  virtual void appear() {}
  virtual void leave() { hidden(); }
  void hidden();

 private:
  bool m_IsShowing = false, m_IsPrepareClosing = false;
};

class Plexa_CVUI_InfoController : public GameInfoControllerBase {};  // at once

class CVUI_InfoController : public GameInfoControllerBase {  // the board drops in from above
 public:
  void Init() override;

 protected:
  void appear() override;
  void leave() override;

 private:
  static constexpr float c_AppearTime = 0.2f;
  static constexpr Vec3 kAway{0, 2000};
  Vec3 m_EndPosition;
};

// For a game that draws its information itself: what the host wants, as events.
class CVUI_InfoCtrl : public Component {
 public:
  static inline Event<const OddsTable&, const Json&> s_GetInfoDataEvent;
  static inline Event<> s_InitInfoEvent, s_OpenInfoEvent, s_CloseInfoEvent;

  void Init() { s_InitInfoEvent(); }
  void SetInfoData(const OddsTable& odds, const Json& extraInfo) { s_GetInfoDataEvent(odds, extraInfo); }
  void Open() { s_OpenInfoEvent(); }
  void Close() { gdk().Event_InfoPageClosed(), s_CloseInfoEvent(); }
  METHODS(Open, Close)
};

// Opens the board at the page about the extra bet when the player asks for that.
class ShowExtraInfoPage : public Component {
 public:
  Ref<Object> m_ExtraInfoPage;
  FIELDS(m_ExtraInfoPage)

 protected:
  void onCreate() override;

 private:
  Subscriptions m_heard;
};

}  // namespace QEB_GAME_EX
