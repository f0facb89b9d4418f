#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"

class PX_UNumberAnimation;
namespace eng {
struct Sound;
}

// The panel of a jackpot that is sure to be won before it reaches its must-hit value, from the template
// common/must_hit_jackpot. It sends nothing: the game fills the public values from its own commands and calls what
// belongs to each.
//
//   setting command   the values from m_bIsActivityOpen on, then ShowJPBoard(true, totalBet)
//   value command     m_iMustHitByJPBoardValue, then UpdateValue()
//   winner command    m_sWinnerList, then WinnerList(m_sWinnerList)
//   a hit             m_iMustHitJPWin and m_bIsHitJP, ShowReward(next); later RewardEnd(), then InitParameter()
class PX_MustHitJPController : public Component {
 public:
  using CB = Callback<void()>;
  using MustHitJPPanelShowCB = Callback<void()>;

  Ref<Object> m_MustJPBoard, m_MustJPObj;  // the panel; its body, which a hit shakes
  Ref<Object> m_WinnerListObj, m_WinListContent, m_WinListPrefab, m_NoWinner;
  Ref<Picture> m_WinnerBG;     // of every row but the first
  int32_t m_iWinnerRows = 10;  // how many can be shown
  Ref<Animator> m_AniReward;   // JP_Start, JP_Loop, and at "isEnd" JP_End
  Ref<Label> m_MustHitValue, m_MustHitValueEffect, m_MustHitNowValue, m_LimitBet;
  Ref<PX_UNumberAnimation> m_MustHitNowValueNumber, m_JPWinValueNumber;
  Ref<Object> m_FireLv1, m_FireLv2, m_LimitObj;
  Ref<Image> m_MustHitByWord_img, m_CurrentWord_img;
  Ref<Sound> Money_audio, Fire_audio, BGM_audio, Alarm_audio;

  bool m_bIsActivityOpen = false;
  int32_t m_iNowStatus = 0;
  int32_t m_iMustHitInitJPValue = 0;  // where the pool begins after a hit
  int32_t m_iMustHitJPValue = 0;
  int32_t m_iMustHitJPBet = 0;                 // the least total bet that takes part
  std::vector<int32_t> m_iMustHitJPFireLevel;  // two; these levels are ten-thousandths of the must-hit value
  std::vector<int32_t> m_iUpdateBufferTimeLevel, m_iUpdateBufferRateLevel;  // three in ms; the two levels between them
  int32_t m_iMustHitByJPBoardValue = 0;                                     // the pool now
  int32_t m_iMustHitJPWin = 0;
  bool m_bIsHitJP = false;  // until InitParameter the pool on show stands still
  std::string m_sWinnerList;

  void ShowJPBoard(bool bIsShow, int32_t iTotalBet);
  void MinBetLimit(int32_t iTotalBet);
  void UpdateValue();
  void SetValue(int32_t iValue);                  // for games whose fires begin at fixed values
  void WinnerList(std::string_view sWinnerList);  // "name,amount;name,amount;"
  void ShowWinnerList();                          // for some seconds, unless the player has ever touched the panel
  void ClickMustHitBy();
  void CloseWinnerList();
  void ShowReward(CB callback);
  void RewardEnd();
  void InitParameter();
  void InitRewardAnimator();
  void SetMustHitJPPanelShowCB(MustHitJPPanelShowCB cb) { m_MustHitJPPanelShowCB = std::move(cb); }
  void showFireLV1() { showFire(1); }
  void showFireLV2() { showFire(2); }

  FIELDS(m_MustJPBoard, m_MustJPObj, m_WinnerListObj, m_WinListContent, m_WinListPrefab, m_NoWinner, m_WinnerBG,
         m_iWinnerRows, m_AniReward, m_MustHitValue, m_MustHitValueEffect, m_MustHitNowValue, m_LimitBet,
         m_MustHitNowValueNumber, m_JPWinValueNumber, m_FireLv1, m_FireLv2, m_LimitObj, m_MustHitByWord_img,
         m_CurrentWord_img, Money_audio, Fire_audio, BGM_audio, Alarm_audio)
  METHODS(ClickMustHitBy, CloseWinnerList)

 private:
  void beginAtLeast();  // a pool that has not been on show yet does not roll up from nothing
  void restartAfterHit();
  float rollingTime() const;
  void showFire(int level);  // 0: none
  void pulse(bool on);       // what the second fire adds
  void startReward(Vec3 bodyScale, CB callback);

  MustHitJPPanelShowCB m_MustHitJPPanelShowCB;
  bool m_bEffect = false, m_ClickWinnerBoard = false;
};
