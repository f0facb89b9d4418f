#pragma once

#include "engine/motion/players.h"
#include "games/table/common/cards/dealer.h"
#include "games/table/common/dice/dice_throw.h"
#include "games/table/pellarine/history_control.h"

// The bowl and its dealer. It comes forward with the dice, shows the faces that the chooser sets, is thrown into, and
// goes back to the table's edge, where the little dealer takes the dice. The dealers' gestures tell when what happens.
class Pellarine_ModelCtrl : public Component {
 public:
  Ref<Pellarine_Join> join;
  Ref<Pellarine_HistoryControl> history;
  Ref<GameSoundMgr> SndMgr;
  Ref<table::Dealer> dealer, littleDealer;
  Ref<Panel> stage, m_LowerLittleDealer;  // the first: all that comes with the large bowl
  Ref<Object> bowl, hand;
  Ref<table::DiceThrow> m_MainDiceObj;
  std::vector<Ref<Die>> m_HalfDice;
  Ref<Particles> splinters;
  Ref<Panel> m_DiceChoosePanel;
  std::vector<Ref<Image>> m_DicePanel_Dice;
  Vec3 forward, outside;  // where the large bowl stands; where a die that is thrown out lands, from the bowl's middle
  table::DiceThrow::Motion motion;
  int16_t m_NowDice = 111;

  void BringDiceIn(int16_t dice);
  void UpdateDiceChoose(int16_t dice);
  void DiceChoosePanelIn();
  void DiceChoosePanelOut();
  void setDice(int die);
  void Throw();
  void finishThrow();  // its dice lie at once, if it was cut short before they rolled
  void Shrink();
  void ClearTable();
  bool GetIsAniFinish() const { return !dealer->isActing(); }

  // The moments of the gestures.
  void PlaceYourBet() { SndMgr->Play("_placeYourBet"); }
  void BowlIn() { SndMgr->Play("_bowlIn"); }
  void HandIn();
  void Prepare();
  void ShowDice() { start(roll()); }
  void CloseDice() { m_MainDiceObj->object().setActive(false); }
  void ShowLowerDealer() { tween::fade(m_LowerLittleDealer, 1, kMoveTime); }
  void CloseLowerDealer() { tween::fade(m_LowerLittleDealer, 0, kMoveTime); }

  FIELDS(join, history, SndMgr, dealer, littleDealer, stage, m_LowerLittleDealer, bowl, hand, m_MainDiceObj,
         sized(m_HalfDice, 2), splinters, m_DiceChoosePanel, sized(m_DicePanel_Dice, 3), forward, outside, motion)
  METHODS(setDice, PlaceYourBet, BowlIn, HandIn, Prepare, ShowDice, CloseDice, ShowLowerDealer, CloseLowerDealer)

 protected:
  void onStart() override;

 private:
  static constexpr float kMoveTime = 0.45f;
  void moveBowl(bool comes);
  void wholeDice();
  void setChoosing(bool);
  Routine roll();
  void split(const Pellarine_DrawingInfo&);
  void playOneOf(std::string_view list);

  Vec3 m_home, m_homeScale;
  bool m_hasRolled = false;
};
