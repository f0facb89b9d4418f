#pragma once

#include "framework/game/round/bet_seat.h"
#include "games/table/baccarat/chips_button.h"
#include "games/table/baccarat/client.h"
#include "games/table/baccarat/top_buttons.h"

// What nine areas and their buttons show of the player's seat: Clear, Rebet, Double, and the switch that repeats the
// last bet. It takes chips before the phase of betting begins, so it holds the news itself.
class Baccarat_ButtonAndBetPanelBtn : public HoldsNews {
 public:
  Ref<Baccarat_Client> join;
  Ref<Baccarat_AudioManager> audio;
  Ref<Baccarat_TopButtons> topButtons;
  Ref<Baccarat_ChipsButton> m_ChipsButton;
  std::vector<Ref<Baccarat_BetArea>> areas;
  std::vector<Ref<Baccarat_BetChips>> m_vecBetChips;  // by area, and all of one parent
  Ref<Button> m_btnClear, m_btnRebet, m_btnDouble;
  Ref<Toggle> m_togAutoRebet;
  Ref<Label> m_txtTotalBet;
  betting::BetBook book{baccarat::BetNum_Base};
  betting::BetSeat seat{*this};

  void setUp(int chosenChip);  // for the room that was joined
  void open();                 // and the last bet is offered, or laid
  void BetAllClear();
  void giveBack();  // the chips, to the credit on show
  void InitBetBG();
  void RotateChips(float fDuration);
  void InitChipsAngle();

  void Btn_Clear_Method();
  void Btn_Rebet_Method();
  void Btn_Double_Method();
  void Btn_AutoRebet_Method(bool check);
  FIELDS(join, audio, topButtons, m_ChipsButton, sized(areas, 9), sized(m_vecBetChips, 9), m_btnClear, m_btnRebet,
         m_btnDouble, m_togAutoRebet, m_txtTotalBet)
  METHODS(Btn_Clear_Method, Btn_Rebet_Method, Btn_Double_Method, Btn_AutoRebet_Method)

 protected:
  void onStart() override;

 private:
  bool holds() const override { return seat.isOpen(); }
  void btnMethod(int area);
  void SetBetChipsShow(int area);
  void show();

  std::vector<Vec3> m_vecBetChipsV3;
};
