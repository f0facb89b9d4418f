#pragma once

#include "engine/core/json.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/table/quibb9/game_client.h"

namespace Quibb9 {

// The table's words, by their keys. One that is missing is empty, and is logged.
class Q9_Multlang : public Component {
 public:
  Ref<TextAsset> m_LangTxt;
  std::string GetMultLangTxt(std::string_view key) const;
  FIELDS(m_LangTxt)

 protected:
  void onCreate() override { m_jsonData = Json::parse(m_LangTxt->text); }

 private:
  Json m_jsonData;
};

// A strip for errors, one for hints, and a question that ends the visit when nobody answers it.
class Q9_ErrorMsgCtrl : public Component {
 public:
  enum Type { Error, Hint };
  Ref<Q9_Multlang> words;
  Ref<Q9_GameClient> client;
  Ref<Object> m_ErrorMsgObj, m_HintMsgObj, m_WindowObj;
  Ref<Label> m_ErrorMsgTxt, m_HintMsgTxt, m_WinMsgTxt, m_WinCountDownTxt, m_WinBtnTxt;
  Event<> answered;

  void ShowError(Type, std::string_view key, bool autoHide);
  void HideErrorMsg();
  void ShowError_Window(std::string_view key, std::string_view button, float duration);
  void OnWinBtnClick();
  const std::string& CurrentMsg() const { return m_sCurrentMsg; }  // the key; "": none
  FIELDS(words, client, m_ErrorMsgObj, m_HintMsgObj, m_WindowObj, m_ErrorMsgTxt, m_HintMsgTxt, m_WinMsgTxt,
         m_WinCountDownTxt, m_WinBtnTxt)
  METHODS(OnWinBtnClick)

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  std::string m_sCurrentMsg;
  float m_fCountDownTime = 0;
};

// A few bars: full while the server speaks regularly, one less for each gap.
class Q9_NetStatusCtrl : public Component {
 public:
  int32_t m_iStatusMaxLevel = 3, m_iCmdReceiveNumGate = 3;
  float m_fCmdReceiveGapGate = 1.1f;
  Ref<Q9_GameClient> client;
  std::vector<Ref<Image>> m_NetLevelImgAry;
  std::vector<Color> m_NetLevelColorAry;  // by level
  FIELDS(m_iStatusMaxLevel, m_iCmdReceiveNumGate, m_fCmdReceiveGapGate, client, m_NetLevelImgAry, m_NetLevelColorAry)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  void OnCmdReceived();
  void UpdateLayout();
  float m_fCmdReceiveGap = 0;
  int32_t m_iGoodNetTimes = 0, m_iNetStatusLv = 3;
  bool m_bStart = false;
};

// The rules, with the fee of the hall.
class Q9_InfoCtrl : public Component {
 public:
  Ref<GameSoundMgr> sounds;
  Ref<Object> m_RootObj, m_ScrollContent;
  Ref<Label> m_WaterRateTxt;
  Event<bool> covers;  // the whole screen

  void ShowInfo();
  void SetWaterAmt(int32_t waterRate) { m_WaterRateTxt->text = waterRate >= 1 ? text::number(waterRate) : ""; }
  void OnCloseBtnClick();
  FIELDS(sounds, m_RootObj, m_ScrollContent, m_WaterRateTxt)
  METHODS(OnCloseBtnClick)

 protected:
  void onCreate() override { m_RootObj->setActive(false); }
};

// Testers set the cards: three of the player's and three of the banker's, each by rank and suit.
class Q9_CheatKeyCtrl : public Component {
 public:
  Ref<Q9_GameClient> client;
  Ref<Object> m_RootObj;
  std::vector<Ref<Dropdown>> m_DropDownAry;

  void OnActiveBtnClick();
  void OnSendReqBtnClick();
  void OnResetBtnClick();
  FIELDS(client, m_RootObj, sized(m_DropDownAry, Q9_Protocol::kTestValues))
  METHODS(OnActiveBtnClick, OnSendReqBtnClick, OnResetBtnClick)

 protected:
  void onCreate() override;

 private:
  bool m_bIsShow = false;
};

}  // namespace Quibb9
