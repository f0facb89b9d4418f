#pragma once

#include "framework/game/ui/number_animation.h"
#include "games/table/baccarat/count_down_clock.h"
#include "games/table/baccarat/drawing.h"
#include "games/table/baccarat/info_page_ctrl.h"

// The course of a round at the table.
class Baccarat_Main : public Baccarat_GlobalRes<betting::RoundGame> {
 public:
  Ref<Baccarat_Drawing> drawing;
  Ref<Baccarat_CountDownClock> m_CountDown;
  Ref<Baccarat_InfoPageCtrl> m_InfoPageCtrl;
  Ref<Baccarat_TopButtons> topButtons;
  Ref<Object> m_SlotBar;
  Ref<PX_NumberAnimation> winMoney;
  Ref<Label> m_BetLimit;

  void SetBetLimit(int32_t iBetMini, int32_t iBetMax);
  FIELDS_ON(Baccarat_GlobalRes<betting::RoundGame>, drawing, m_CountDown, m_InfoPageCtrl, topButtons, m_SlotBar,
            winMoney, m_BetLimit)

 protected:
  void onStart() override;
  Routine setUp() override;
  void onInfoClick() override { m_InfoPageCtrl->onInfoClick(); }
  Routine playRounds() override;
  void clear() override;
  int64_t moneyOf(int32_t win) const override;

  // Where a speed room differs.
  virtual void GameSettingHandler(const std::string& sGameName);
  virtual void openBets();
  virtual void sitOut();
  virtual Routine inviteBets();  // the bets are reported from its end on
  virtual void betsClosed() {}
  virtual Routine dealCards();
  virtual Routine payWin();
  virtual Routine prepareNextBets();

  Routine ModelActionPleaseBet();
  Routine PrepareBetPanel();
  void takeDrawing();

 private:
  void unfoldRoads(bool isOpen);
  void _WaitForNextGame();
  bool isWorthJoining(int32_t later = 0) const;  // in milliseconds: the round that began while the table was busy
  bool _WaitBetInit();
  Routine WaitNextGameDisplayFinish();
  void raiseBoard(float secs);
  Routine _BetWait();
  void CloseBetCB();
  void _BetExit();
  void ConfirmFailedCB();

  Routine showResult();
  void ShowWin();
  Routine ShowMoneyRoll();
  Routine ModelActionCleanTable();

  bool m_bJumpToNextGame = false;
};

// A shorter round: the four cards are dealt while bets are open, and the board is back right after the result.
class BaccaratSpeed_Main : public Baccarat_Main {
 public:
  struct ScenerySetting {
    std::string gameName;
    std::vector<Ref<Picture>> pictures;  // for `scenery`
    FIELDS(gameName, pictures)
  };
  std::vector<Ref<Image>> scenery;  // backdrop and table
  std::vector<ScenerySetting> m_ScenerySetting;
  FIELDS_ON(Baccarat_Main, scenery, m_ScenerySetting)

 protected:
  void GameSettingHandler(const std::string& sGameName) override;
  void openBets() override;
  void sitOut() override;
  Routine inviteBets() override;
  void betsClosed() override;
  Routine dealCards() override;
  Routine payWin() override;
  Routine prepareNextBets() override;

 private:
  Routine dealAhead();
  Run m_dealing;
};
