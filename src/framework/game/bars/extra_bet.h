#pragma once

#include "engine/engine.h"

// A surcharge on every spin, for more chances. The game's bottom bar decides what it costs and whether it is on; here
// are the switch beside the total bet, and the panel that offers it.
class PX_U_ExtraBetBtnCtrl : public Component {
 public:
  Ref<Object> m_goCntr, m_goExtraBetOn;
  Ref<Button> m_btnOff, m_btnOn;
  bool m_isShow = false, m_isOn = false;

  void Init();
  void SetExtraBetTurnCB(Callback<void(bool)> cb) { m_cbExtraBetTurn = std::move(cb); }
  void SetExtraBetShow(bool bShow);
  void SetExtraBetOnOff(bool isOn);  // shows it, too
  void SetBtnEnabled(bool enabled) { m_btnOff->interactable = m_btnOn->interactable = enabled; }
  FIELDS(m_goCntr, m_goExtraBetOn, m_btnOff, m_btnOn)

 private:
  Callback<void(bool)> m_cbExtraBetTurn;
};

// A hand presses the switch: how it is done, shown within the panel.
class PX_U_ExtraBetUIClick : public Component {
 public:
  Ref<Object> m_tfCntr;
  Ref<Image> m_imgBtn_Off, m_imgBtn_On, m_imgCircleLight, m_imgHand;
  void InitView();
  void DoActive(Callback<void()> done);  // takes 1.2 s
  FIELDS(m_tfCntr, m_imgBtn_Off, m_imgBtn_On, m_imgCircleLight, m_imgHand)
};

// The offer, from the template common/extra_bet_panel: explains itself for some seconds, then takes the answer. The
// game gives the pictures, or leaves the panel's own.
class PX_U_ExtraBetPanelCtrl : public Component {
 public:
  Ref<Object> m_goCntr, m_tfPanel;
  Ref<Image> m_imgBk;  // dims the game
  Ref<Button> m_btnX, m_btnActive;
  Ref<Image> m_imBg, m_imContent, m_imContent1_2, m_imContent2, m_imContent2_2, m_imContent3, m_imContent3_2,
      m_imXButton;
  Ref<PX_U_ExtraBetUIClick> m_ClickActive;
  Ref<Label> m_txtA, m_txtB;
  Ref<Panel> m_cgExtraBetOnTip;

  static Ref<PX_U_ExtraBetPanelCtrl> Instance() { return s_instance; }
  void Init();
  void ShowPanel();
  void SetExtraBetActive(bool isOn);  // the player's answer
  void ShowTurnOnTip();
  void HideTurnOnTip();

  void SetExtraBetBtnCB(Callback<void(bool)> cb) { m_cbOnExtraBetBtn = std::move(cb); }
  // `init` runs when the panel opens; `active` once the hand is done, and the panel waits until it calls what it is
  // given.
  void SetExtraGameCB(Callback<void()> init, Callback<void(Callback<void()>)> active);

  void SetExtraBetBg(Ref<Picture> p, Vec3 = {}) { m_imBg->picture = p; }
  void SetExtraBetXButton(Ref<Picture> p, Vec3 = {}) { m_imXButton->picture = p; }
  void SetExtraBetContent(Ref<Picture> p, Vec3 scale) { put(m_imContent, p, scale); }
  void SetExtraBetm_imContent1_2(Ref<Picture> p, Vec3 scale) { put(m_imContent1_2, p, scale); }
  void SetExtraBetm_imContent2(Ref<Picture> p, Vec3 scale) { put(m_imContent2, p, scale); }
  void SetExtraBetm_imContent2_2(Ref<Picture> p, Vec3 scale) { put(m_imContent2_2, p, scale); }
  void SetExtraBetm_imContent3(Ref<Picture> p, Vec3 scale) { put(m_imContent3, p, scale); }
  void SetExtraBetm_imContent3_2(Ref<Picture> p, Vec3 scale) { put(m_imContent3_2, p, scale); }
  void SetExtraBet_ContentText(Ref<Label> from) { m_txtA->text = from->text; }

  FIELDS(m_goCntr, m_tfPanel, m_imgBk, m_btnX, m_btnActive, m_imBg, m_imContent, m_imContent1_2, m_imContent2,
         m_imContent2_2, m_imContent3, m_imContent3_2, m_imXButton, m_ClickActive, m_txtA, m_txtB, m_cgExtraBetOnTip)
  METHODS(SetExtraBetActive, ShowPanel)

 protected:
  void onCreate() override { s_instance = this; }
  void onStart() override { setEnabled(false); }

 private:
  void showContent();
  void letAnswer(bool);
  static void put(const Ref<Image>&, const Ref<Picture>&, Vec3 scale);

  Callback<void(bool)> m_cbOnExtraBetBtn;
  Callback<void()> m_cbDoExtraGameInit;
  Callback<void(Callback<void()>)> m_cbExtraGameActive;
  static inline Ref<PX_U_ExtraBetPanelCtrl> s_instance;
};
