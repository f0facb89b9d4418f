#pragma once

#include "engine/engine.h"

namespace lamp_ring {

// The light of one field: it burns while the field is held, and pulses with a gold frame when a bet on it has won.
class BetShineEfftHnd : public Component {
 public:
  Ref<Image> m_sptBg, m_sptFrame;
  float DEF_SHINE_TIME = 0.5f;

  void clear();
  void showBrightBg(bool bShow);
  void doShine();
  FIELDS(m_sptBg, m_sptFrame, DEF_SHINE_TIME)
};

// One of the fifteen fields, with its odds and the player's bet. It tells of a press as the finger comes down.
class BetBtnHnd : public Component {
 public:
  enum Status : uint8_t { CAN_CLICK, LOCK_BRIGHT, LOCK_DARK };

  Ref<Button> m_Btn;
  std::vector<Ref<Widget>> m_vecFace;  // what is darkened with the field, but for the bet
  Ref<Label> m_txtOdds, m_txtBet;
  Ref<BetShineEfftHnd> m_shineEfftHnd;
  Color m_darkColor{0.5f, 0.5f, 0.5f}, m_betColor, m_darkBetColor{0.5f, 0.5f, 0.5f};
  Color m_oddsColor, m_backedOddsColor;  // without and with a bet
  bool m_bRepeats = false;               // holding it presses again and again
  Event<> m_cbOnBtnPressed;

  void setOdds(int32_t odds) { m_txtOdds->text = text::number(odds); }
  void setBet(int64_t credits);
  bool hasBet() const { return m_iBet > 0; }
  void setStatus(Status);
  FIELDS(m_Btn, m_vecFace, m_txtOdds, m_txtBet, m_shineEfftHnd, m_darkColor, m_betColor, m_darkBetColor, m_oddsColor,
         m_backedOddsColor, m_bRepeats)

 protected:
  void onCreate() override;

 private:
  void onBtnPress();
  Routine repeat();

  int64_t m_iBet = 0;
};

}  // namespace lamp_ring
