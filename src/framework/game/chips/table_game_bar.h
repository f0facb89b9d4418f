#pragma once

#include "engine/engine.h"

class PX_NumberAnimation;

struct Chip {
  enum TypeColor : int32_t {
    COLOR_BLUE,
    COLOR_GREEN,
    COLOR_ORANGE,
    COLOR_PURPLE,
    COLOR_RED,
    COLOR_WATER,
    COLOR_BLACK,
    COLOR_YELLOW,
    COLOR_PINK
  };
  std::string ChipCount;  // as it is shown: "500", "1K"
  TypeColor ChipColor = COLOR_BLUE;
  int32_t ChipValue = -1;  // -1: the number that is shown
};
struct UnitType {
  std::string UnitCount;
  int32_t UnitValue = -1;
};

// Where table games hear of the chip bar's clicks. They outlive the bar and the game, so a game sets its own:
//
//   pX_TableGameBar::Instance().ConfirmEvent.set({this, &Game::onConfirm});
//   pX_TableGameBar::Instance().ChipEvent.set({this, &Game::onChip});         // the value of the chip now chosen
struct pX_TableGameBar {
  static pX_TableGameBar& Instance();
  // The button, and whether it was clicked.
  Event<Ref<Object>, bool> ConfirmEvent, DoubleEvent, UndoEvent, RebetEvent, ClearEvent, TakeEvent, OddsEvent;
  Event<int32_t> UnitEvent, ChipEvent;
};

// The bottom bar of the older table games, from the template common/chip_bar. The game fills it with chips or with
// units, of which each click chooses the next one, and shows and locks the buttons.
class pX_TableGameBarManager : public Component {
 public:
  Ref<Button> m_btnConfirm, m_btnDouble, m_btnUndo, m_btnRebet, m_btnClear, m_btnTake, m_btnOdds, m_btnChip, m_btnUnit;
  Ref<Object> m_TakeLight;
  Ref<PX_NumberAnimation> m_WinMoneyAnimation;
  Ref<Label> m_TotalBet;
  std::vector<Ref<Object>> AllChip;         // a picture for each Chip::TypeColor, with a label on it
  Callback<void()> m_actConfirmClickEvent;  // after the ConfirmEvent

  void SetChip(const std::vector<Chip>&);  // after those that are there
  void SetChip(const std::vector<UnitType>&);
  void ChipChange();  // to the next one
  void ChipChangeUnit();

  void SetWinMoney(int32_t iMoney);  // rolls there
  void SetWinMoneyNow(int32_t iMoney);
  void SetWinMoneyRollingTime(double dRollingTime);
  void SetTotalBet(int32_t iMoney) { m_TotalBet->text = text::number(iMoney); }

  void SetAllBtnActive(bool isOpen);
  void SetConfirmBtnActive(bool b) { m_btnConfirm->object().setActive(b); }
  void SetDoubleBtnActive(bool b) { m_btnDouble->object().setActive(b); }
  void SetUndoBtnActive(bool b) { m_btnUndo->object().setActive(b); }
  void SetRebetBtnActive(bool b) { m_btnRebet->object().setActive(b); }
  void SetClearBtnActive(bool b) { m_btnClear->object().setActive(b); }
  void SetTakeBtnActive(bool b) { m_btnTake->object().setActive(b); }
  void SetTakeLightBtnActive(bool b) { m_TakeLight->setActive(b); }
  void SetOddsBtnActive(bool b) { m_btnOdds->object().setActive(b); }
  void SetChipBtnActive(bool b) { m_btnChip->object().setActive(b); }
  void SetUnitBtnActive(bool b) { m_btnUnit->object().setActive(b); }

  void SetAllBtnDisable(bool isDisable);
  void SetConfirmBtnDisable(bool b) { lock(m_btnConfirm, b); }
  void SetDoubleBtnDisable(bool b) { lock(m_btnDouble, b); }
  void SetUndoBtnDisable(bool b) { lock(m_btnUndo, b); }
  void SetRebetBtnDisable(bool b) { lock(m_btnRebet, b); }
  void SetClearBtnDisable(bool b) { lock(m_btnClear, b); }
  void SetTakeBtnDisable(bool b) { lock(m_btnTake, b); }
  void SetTakeLightDisable(bool b) { m_TakeLight->setActive(!b); }
  void SetOddsBtnDisable(bool b) { lock(m_btnOdds, b); }
  void SetChipBtnDisable(bool b) { lock(m_btnChip, b); }
  void SetUnitBtnDisable(bool b) { lockUnit(b, 240 / 255.f); }

  void ConfirmOnClick();
  void DoubleOnClick() { pX_TableGameBar::Instance().DoubleEvent(m_btnDouble->object(), true); }
  void UndoOnClick() { pX_TableGameBar::Instance().UndoEvent(m_btnUndo->object(), true); }
  void RebetOnClick() { pX_TableGameBar::Instance().RebetEvent(m_btnRebet->object(), true); }
  void ClearOnClick() { pX_TableGameBar::Instance().ClearEvent(m_btnClear->object(), true); }
  void TakeOnClick() { pX_TableGameBar::Instance().TakeEvent(m_btnTake->object(), true); }
  void OddsOnClick() { pX_TableGameBar::Instance().OddsEvent(m_btnOdds->object(), true); }
  void ChipOnClick();
  void UnitOnClick();

  FIELDS(m_btnConfirm, m_btnDouble, m_btnUndo, m_btnRebet, m_btnClear, m_btnTake, m_btnOdds, m_btnChip, m_btnUnit,
         m_TakeLight, m_WinMoneyAnimation, m_TotalBet, sized(AllChip, 9))
  METHODS(ConfirmOnClick, DoubleOnClick, UndoOnClick, RebetOnClick, ClearOnClick, TakeOnClick, OddsOnClick, ChipOnClick,
          UnitOnClick)

 private:
  static void lock(const Ref<Button>&, bool isLocked);
  void lockUnit(bool isLocked, float grey);
  void next();
  void showChip();
  void showUnit();
  int32_t value() const;

  std::vector<Chip> m_chips;  // or units
  size_t chipQueueNum = 0;    // the chosen one
};
