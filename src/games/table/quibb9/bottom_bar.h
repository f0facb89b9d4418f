#pragma once

#include "games/table/quibb9/auto_set.h"
#include "games/table/quibb9/seats.h"

namespace Quibb9 {

// Where the player acts: the stakes, the bet, the third card or not, and a face for the others. A decision can be made
// before it is the player's turn.
class Q9_BottomUICtrl : public Component {
 public:
  enum BetChipState { PackUp, Tweening, Expand };  // PackUp: only the chosen chip is seen, beside the faces
  enum RightBtnState { None, Betting, StopBetting, Calling, CallEnd };
  Ref<Q9_GameClient> client;
  Ref<GameSoundMgr> sounds;
  Ref<Q9_SeatMgr> seats;
  Ref<Q9_ErrorMsgCtrl> messages;
  Ref<Q9_AutoSetCtrl> autoSet;
  Ref<Object> m_FacesObj, m_BetChipBaseCtrl, m_ScrollViewRect, m_ScrollViewContent;
  Ref<Button> m_CallBtn, m_FoldBtn, m_BetBtn;
  Ref<Object> m_AutoCallBtn, m_AutoFoldBtn, m_AutoBetBtn, m_AutoSettingBtn, m_StopAutoBtn, m_HideBetBtn;
  Ref<Label> m_LeftTimeTxt;
  float m_fBetBasePackUpWidth = 117, m_fFaceCdTimer = 5;
  Callback<bool()> takesBets, takesCalls;  // what the round is at

  void Init();
  void ChangeRightBtnState(RightBtnState);
  void CheckBet();
  void CheckBalanceCanBet(int32_t balance);
  void CheckCallOrFold();
  void ChooseBetChip(int betChipID);
  void UpdateLeftBetTimes(int times);
  void ActiveAuto(bool active);
  int ChooseBetChipId() const { return m_iChooseBetChipId; }

  void OnBetBtnClick();
  void OnCallBtnClick() { decide(Q9_Protocol::Call); }
  void OnFoldBtnClick() { decide(Q9_Protocol::Fold); }
  void onDisarmBtnClick();
  void OnAutoBetBtnClick();
  void OnAutoSettingBtnClick();
  void OnStopAutoBtnClick();
  void onFaceClick(int face);
  FIELDS(client, sounds, seats, messages, autoSet, m_FacesObj, m_BetChipBaseCtrl, m_ScrollViewRect, m_ScrollViewContent,
         m_CallBtn, m_FoldBtn, m_BetBtn, m_AutoCallBtn, m_AutoFoldBtn, m_AutoBetBtn, m_AutoSettingBtn, m_StopAutoBtn,
         m_HideBetBtn, m_LeftTimeTxt, m_fBetBasePackUpWidth, m_fFaceCdTimer)
  METHODS(OnBetBtnClick, OnCallBtnClick, OnFoldBtnClick, onDisarmBtnClick, OnAutoBetBtnClick, OnAutoSettingBtnClick,
          OnStopAutoBtnClick, onFaceClick)

 protected:
  void onStart() override;

 private:
  Routine BetChipBaseSetUp();
  void OnChipClick(int chip);
  void unfold();
  void fold();
  void drawChips(bool onlyChosen);
  void setViewWidth(float width) { m_ScrollViewRect->setSize({width, m_ScrollViewRect->size().y}); }
  void widenTo(float width);
  bool isChosenEnabled() const;
  bool IsCallOnMe() const { return client->data.m_CallStateData.m_iNowCall == client->data.m_iMySeatId; }
  void decide(Q9_Protocol::ActType);
  void arm(Q9_Protocol::ActType);
  void SendCallReq();
  void OnSeatStopCount(int32_t seat);
  void ActiveAutoBet();
  void CheckAutoBet();
  void stopAuto();

  std::vector<Ref<Q9_ChipBaseCtrl>> m_BetChipList;  // by stake
  BetChipState m_BetChipUIState = Expand;
  float m_fBetBaseExpandWidth = 0;
  Vec3 m_fPosBeforePackUp, m_fPosAfterCreateChip;
  int m_iChooseBetChipId = -1;
  Q9_Protocol::ActType m_armed = Q9_Protocol::None, m_CallActType = Q9_Protocol::None;
  bool m_bIsCallReqSent = false, m_bCanSendFace = true, m_bIsFirstTimeAskCall = true;
};

}  // namespace Quibb9
