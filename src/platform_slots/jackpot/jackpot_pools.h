#pragma once

#include "platform_slots/core/slot_gdk.h"
#include "platform_slots/tools/number_animation.h"

namespace QEB_GAME_EX {

class CVUI_GameInfoPage;
class CVUI_InGameJackpotWinnerList;

// One pool on show: it counts from a base to its target. Each of the three objects may be none.
class InGameJackpotPoolItem : public Component {
 public:
  double JackpotNowPool() const { return m_AwardCounter->GetCurrentNumber(); }
  double JackpotTargetPool() const { return m_Award; }
  void SetCounterTime(float secs) { m_AwardCounter->totalAnimationTime = secs; }
  void SetBase(double base) { m_AwardCounter->SetNumberNow(m_PoolBase = base); }
  void SetAward(double award, bool counts);
  void SetAwardOnlySave(double award) { m_Award = award; }
  void ReConuter() { SetBase(m_PoolBase), m_AwardCounter->SetTargetNumberAnimation(m_Award); }
  void showWon(bool);
  void SetEnable(bool);

  Ref<NumberAnimation> m_AwardCounter;
  Ref<Object> m_DisableObject, m_EnableObject, m_ShowGetJPObject;
  bool m_IsCustomJackpot = false;  // a controller by the bet feeds it
  FIELDS(m_AwardCounter, m_DisableObject, m_EnableObject, m_ShowGetJPObject, m_IsCustomJackpot)

 protected:
  void onCreate() override;

 private:
  double m_Award = 0, m_PoolBase = 0;
};

// A slot's board of pools: asks the platform for their values, lets them count from one answer to the next, holds one
// that the player has won until its show is over, and opens the lists of winners.
class InGameJackpotPoolsCtrl : public Component {
 public:
  static constexpr double c_FakePoolRate = 0.995;  // where a count begins

  void SendJackpotCommand() { gdk().SendInGameJackpotData({this, &InGameJackpotPoolsCtrl::RecieveJackpotData}); }
  void PlayerGetJackpotAward(int index, double award);
  void PlayerGetJackpotAwardButNeedKeepCount(int index, double award, float countTime);  // below 0: the usual time
  void AllPoolCounter();                                                                 // the won ones count again
  void clearWonFlags() { m_GetJackpotAry.assign(m_JackpotPoolAry.size(), false); }
  void ShowJackpotPoolBaord(int index);
  void HideJackpotPoolBaord(int index);
  bool GetJPAwardStatus(int index) const { return m_GetJackpotAry.at(size_t(index)); }
  float NowCounterTotalTime() const { return m_NowCounterTotalTime; }
  void OnJackpotClick(int index);
  void OnCloseClick();

  Event<const Json&> Event_GetJackpotPoolValue;
  Event<int, double> Event_PlayerGetJPAward;
  Event<int, double, float> Event_PlayerGetJPAwardButNeedCountUp;
  Event<int, InGameJackpotPoolItem&, double, float> Event_CustomJackpotPool;  // the server's value, the counter time
  Event<int, InGameJackpotPoolItem&> Event_CustomJackpotPoolRecounter;
  Event<> Event_WhenJackpotPoolRecounter;
  Event<int> Event_EnableJPPoolObj, Event_DisableJPPoolObj;

  std::vector<Ref<InGameJackpotPoolItem>> m_JackpotPoolAry;
  std::vector<Ref<CVUI_InGameJackpotWinnerList>> m_CvuiWinnerListObjAry;
  float m_WinnerListExistTime = 3;
  bool m_WinnerListShowOnStart = true;
  int32_t m_ShowWinnerListIndexOnStart = 0;
  FIELDS(m_JackpotPoolAry, m_CvuiWinnerListObjAry, m_WinnerListExistTime, m_WinnerListShowOnStart,
         m_ShowWinnerListIndexOnStart)
  METHODS(OnJackpotClick, OnCloseClick, AllPoolCounter, ShowJackpotPoolBaord, HideJackpotPoolBaord)

 protected:
  void onCreate() override;

 private:
  void GetStartGameRequest();
  void RecieveJackpotData(const Json&, float counterTime);
  void fillWinnerLists();
  Ref<CVUI_InGameJackpotWinnerList> list(int index) const;  // none outside

  std::vector<bool> m_GetJackpotAry;
  bool m_FirstGetJackpotPoolFinished = false;
  float m_NowCounterTotalTime = 10;
  Subscriptions m_heard;
};

// The last winners of one pool, on a panel that slides in. It hides by itself, unless a finger holds it.
class CVUI_InGameJackpotWinnerList : public Component {
 public:
  void Init(float existTime);
  void SetContent(Ref<Object> shape);
  bool CheckListIsHiding() const { return m_RootGroup->alpha == 0; }
  void ShowList(bool autoHide);  // these two not while it moves
  void HideList();
  void WaitForWinnerListExist();
  void WaitForUseFinished() { m_autoHide.kill(); }

  Ref<Panel> m_RootGroup;
  Ref<Object> m_ContentRoot;
  float m_TargetPos = -15;
  bool m_XMove = false;
  FIELDS(m_RootGroup, m_ContentRoot, m_TargetPos, m_XMove)

 private:
  void TweenWinnerList(float shown);
  float m_WinnerListExistTime = 3;
  Tween m_move, m_autoHide;
};

// The pools once more on an information page: they mirror the board until the next answer, and count on from there.
class InfoPageJackpot : public Component {
 public:
  Ref<CVUI_GameInfoPage> m_TargetInfoPage;
  Ref<InGameJackpotPoolsCtrl> m_InGameJPCtrl;
  std::vector<Ref<InGameJackpotPoolItem>> m_JackpotPoolAry;
  FIELDS(m_TargetInfoPage, m_InGameJPCtrl, m_JackpotPoolAry)

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  void OnGetJackpotPool(const Json&);
  bool m_IsGetServerJackpot = false;
};

}  // namespace QEB_GAME_EX
