#pragma once

#include "games/table/quibb9/chips.h"
#include "games/table/quibb9/messages.h"

namespace Quibb9 {

class Q9_BottomUICtrl;

// The panel for playing by itself: the same stake for some rounds, and up to how many points a third card is taken. The
// settings are kept over visits; the bottom bar carries them out.
class Q9_AutoSetCtrl : public Component {
 public:
  enum Kind { NormalHand, FlushHand, PairHand };  // which hand a threshold is for
  struct Row {
    Ref<Object> tick;
    Ref<Label> points, caption, toCall;
    Ref<Button> plus, minus;
    FIELDS(tick, points, caption, toCall, plus, minus)
  };
  Ref<Q9_GameClient> client;
  Ref<GameSoundMgr> sounds;
  Ref<Q9_Multlang> words;
  Ref<Q9_BottomUICtrl> bar;
  Ref<Object> m_MainRoot, m_AutoCallTickImg, m_AutoBetTick, m_InfinityObj;
  Ref<Button> m_AutoCallBtn, m_AutoBetPlusBtn, m_AutoBetMinusBtn, m_BetLeftArrow, m_BetRightArrow;
  std::vector<Row> rows;  // by kind
  Ref<Label> m_BetTimesTxt, m_TimesTxt, m_BetTxt;
  Ref<Q9_ChipBaseCtrl> m_BetChipCtrl;
  Event<bool> covers;  // the whole screen

  void Init();
  void Active(bool active);
  void StartAutoBet();
  void CancleAutoBet();
  void CancleAuto() { m_playsBets = m_playsCalls = false; }
  void takeChip(int chip);  // that the bar has chosen
  void DecreaseBetTimes();

  bool AutoBet() const { return m_playsBets; }
  bool AutoCall() const { return m_playsCalls; }
  bool wouldCall(const PlayerCallInfo&) const;

  void OnAutoCallBtnClick();
  void onKindBtnClick(int kind);
  void onPlusBtnClick(int kind) { step(kind, 1); }
  void onMinusBtnClick(int kind) { step(kind, -1); }
  void OnAutoBetBtnClick();
  void onTimesBtnClick(int by);
  void onChip(int by);
  void OnStartBtnClick();
  void OnCancleBtnClick();
  FIELDS(client, sounds, words, bar, m_MainRoot, m_AutoCallTickImg, m_AutoBetTick, m_InfinityObj, m_AutoCallBtn,
         m_AutoBetPlusBtn, m_AutoBetMinusBtn, m_BetLeftArrow, m_BetRightArrow, sized(rows, 3), m_BetTimesTxt,
         m_TimesTxt, m_BetTxt, m_BetChipCtrl)
  METHODS(OnAutoCallBtnClick, onKindBtnClick, onPlusBtnClick, onMinusBtnClick, OnAutoBetBtnClick, onTimesBtnClick,
          onChip, OnStartBtnClick, OnCancleBtnClick)

 protected:
  void onCreate() override;

 private:
  void GetMemoryStr();
  void SetMemoryStr() const;
  void step(int kind, int way);
  void show();

  std::array<bool, 3> m_calls{};  // by kind
  std::array<int, 3> m_points{3, 3, 3};
  bool m_bAutoCall = false, m_bAutoBet = false;    // what the panel says
  bool m_playsBets = false, m_playsCalls = false;  // what goes on, whatever the panel says
  int m_iBetTimesID = 4, m_iBetChipID = 0;
  int m_iLeftBetTimes = -1;  // without an end
};

}  // namespace Quibb9
