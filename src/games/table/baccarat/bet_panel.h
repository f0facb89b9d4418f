#pragma once

#include "framework/game/round/bet_book.h"
#include "games/table/baccarat/chips_button.h"
#include "games/table/baccarat/client.h"
#include "games/table/baccarat/top_buttons.h"

// The player's chips on the nine areas, with Clear, Rebet, Double and the switch that repeats the last bet. Each chip
// leaves the credit on show at once; the round sends what lies there.
class Baccarat_ButtonAndBetPanelBtn : public Component {
 public:
  enum ButtonState { BTN_CLEAR, BTN_DISABLE, BTN_REBET, BTN_UNREBET };

  Ref<Baccarat_Client> client;
  Ref<Baccarat_AudioManager> audio;
  Ref<Baccarat_TopButtons> topButtons;
  Ref<Baccarat_ChipsButton> m_ChipsButton;
  std::vector<Ref<Baccarat_BetArea>> areas;
  std::vector<Ref<Baccarat_BetChips>> m_vecBetChips;  // by area, and all of one parent
  Ref<Button> m_btnClear, m_btnRebet, m_btnDouble;
  Ref<Toggle> m_togAutoRebet;
  Ref<Label> m_txtTotalBet;
  betting::BetBook book{baccarat::BetNum_Base};

  void setUp(int chosenChip);  // for the room that was joined
  void open();                 // the areas and the chips take touches, and the last bet is offered
  void lock();
  void BetAllClear();
  void giveBack();  // the same, and the credit on show has the chips again
  void InitBetBG();
  void RotateChips(float fDuration);
  void InitChipsAngle();

  void Btn_Clear_Method();
  void Btn_Rebet_Method();
  void Btn_Double_Method();
  void Btn_AutoRebet_Method(bool check);
  FIELDS(client, audio, topButtons, m_ChipsButton, sized(areas, 9), sized(m_vecBetChips, 9), m_btnClear, m_btnRebet,
         m_btnDouble, m_togAutoRebet, m_txtTotalBet)
  METHODS(Btn_Clear_Method, Btn_Rebet_Method, Btn_Double_Method, Btn_AutoRebet_Method)

 protected:
  void onCreate() override;

 private:
  void btnMethod(int area);
  bool passes(betting::Refusal);
  void SetBetChipsShow(int area);
  void onStaked(int64_t more);
  void offerRebet();
  void setBtnState(ButtonState);
  void ShowAutoRebet(bool blShow);

  std::vector<Vec3> m_vecBetChipsV3;
  ButtonState m_BtnState = BTN_DISABLE;
};
