#pragma once

#include "games/table/common/roulette_table/ui_mgr.h"

// What the player can do while bets are open: chips on spots and on the racetrack, double, rebet, clear, undo, the two
// panels. It keeps cloth, bar and credit in step; the game says when it opens and closes, and sends the bet.
class RL_Betting : public Component {
 public:
  Ref<RL_UIMgr> UIMgr;
  bool trackMindsMinTotal = true;  // false: after a racetrack bet Confirm is offered, whatever the total
  Event<> confirmed;

  betting::BetBook& book() const { return UIMgr->BetBtnMgr->book; }
  void open();
  void close();
  bool isOpen() const { return m_isOpen; }
  bool _isOverMinTotalBet();  // and tells the player if not
  void _clearBet();           // the chips go back to the credit on show, for good
  FIELDS(UIMgr, trackMindsMinTotal)

 protected:
  void onStart() override;
  void onDestroy() override;

 private:
  bool mayAct() const { return m_isOpen && !UIMgr->showsInfo(); }
  int32_t money() const { return UIMgr->link->money(); }
  bool isRefused(betting::Refusal);
  void tell(std::string_view words);
  void showBets(bool mindsMinTotal = true);

  void onBetBtnPressed(const roulette_table::Numbers& spots, bool isTrack);
  void onDouble();
  void onRebet();
  void onClear();
  void onUndo();
  void onConfirm() { confirmed(); }
  void onPanel(roulette_table::Drawer& pressed, roulette_table::Drawer& other);

  bool m_isOpen = false;
};
