#pragma once

#include "framework/game/chips/table_game_bar.h"
#include "framework/game/round/bet_book.h"
#include "games/arcade/common/animal_ring/rules/records.h"
#include "games/arcade/common/animal_ring/stage/sound_mgr.h"

namespace animal_ring {

// One position of the board, or of its copy in the result. A finger that stays on it presses again and again.
class BetBtnHnd : public Component {
 public:
  enum Status : uint8_t { CAN_CLICK, LOCK_BRIGHT, LOCK_DARK, LOCK_RESULT, LOCK_CHANGE_ODDS };

  Ref<Image> m_sptBg, m_sptSymbol;
  Ref<Label> m_txtOdds, m_txtBet;
  Ref<Button> m_Btn;
  Event<> m_cbOnBtnPressed;

  void init(int betIndex, int32_t odds, Status);
  void setOdds(int32_t odds) { m_txtOdds->text = text::number(odds); }
  void setBet(int32_t money);
  bool hasBet() const { return m_hasBet; }
  void setStatus(Status);
  FIELDS(m_sptBg, m_sptSymbol, m_txtOdds, m_txtBet, m_Btn)

 protected:
  void onCreate() override { m_Btn->down.set({this, &BetBtnHnd::press}); }
  void onUpdate() override;

 private:
  void press();

  int m_iBetIndex = 0;
  bool m_hasBet = false;
  double nextTime = 0;  // of the next press; 0: none is held
};

// One round of the history strip.
class HistorySlot : public Component {
 public:
  Ref<Image> _animalSprite, _poker, _odds;
  Ref<Label> _freeCount;

  void SetHistoryData(const HistoryItem&);
  FIELDS(_animalSprite, _poker, _odds, _freeCount)
};

// The panel that slides down over the stage with the board and the history.
class BetPanelMgr : public Component {
 public:
  Ref<Object> m_panelBetPanel;
  std::vector<Ref<BetBtnHnd>> m_vecBetBtn;
  std::vector<Ref<HistorySlot>> _historyItem;
  bool m_bSkipsEmptyRounds = false;
  float DEF_SHOW_TIME = 0.8f, DEF_FADE_OUT_TIME = 0.5f;
  std::vector<HistoryItem> _historyList;  // the newest first

  void ShowPanel(const Odds&, Callback<void()> isIn);  // with an empty, dark board
  void ClosePanel();
  void UpdateHistoryList(const HistoryItem&);
  void setAllStatus(BetBtnHnd::Status);
  void showStopBetting();
  FIELDS(m_panelBetPanel, sized(m_vecBetBtn, kBets), _historyItem, m_bSkipsEmptyRounds, DEF_SHOW_TIME,
         DEF_FADE_OUT_TIME)

 private:
  void SetHistory();
};

// The game's side of the chip bar: its buttons by one status, and the unit.
class BetBarBtnMgr : public Component {
 public:
  Ref<pX_TableGameBarManager> m_TableGameBarMgr;
  Ref<SoundMgr> SndMgr;
  Ref<Label> m_txtBetUnit;

  static std::vector<UnitType> unitsOf(std::string_view unitBet, int32_t mainMinBet,
                                       int32_t ratio);  // credits; in money
  void setBetUnit(const std::vector<UnitType>&);
  int32_t BetUnit() const { return m_iBetUnit; }  // money
  void setStatus(betting::BarStatus);
  void offerTake();
  FIELDS(m_TableGameBarMgr, SndMgr, m_txtBetUnit)

 protected:
  void onStart() override { setStatus(betting::BarStatus::UNABLE); }

 private:
  void chooseUnit(int32_t money);

  int32_t m_iBetUnit = 0;
};

}  // namespace animal_ring
