#pragma once

#include "framework/game/round/banners.h"
#include "framework/game/round/bet_seat.h"
#include "framework/game/round/result_state.h"
#include "games/table/common/panels/win_display.h"
#include "games/table/drovik/bet_panel.h"
#include "games/table/drovik/dice_controller.h"
#include "games/table/drovik/top_bar_ui.h"

class Drovik_SoundMgr : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Sound>> BGM_NORMAL;       // in turn
  void PlayBGM(bool isImmediatelyMaxLoud);  // else it climbs to that in steps
  FIELDS(SndMgr, BGM_NORMAL)

 protected:
  void onUpdate() override;

 private:
  size_t BGMIndex = 0;
  bool _bGetBGMLouder = false;
  int _iBGMSetCount = 0;
};

// What the four states work with.
class Drovik_GlobalResource : public Component {
 public:
  Ref<Drovik_Join> join;
  Ref<Drovik_SoundMgr> sounds;
  Ref<Drovik_TopBarUIMgr> topBar;
  Ref<Drovik_BetBarBtnMgr> betBar;
  Ref<table::SicBoBoard> table;
  Ref<GameDiceController> _diceController;
  Ref<Drovik_ConfirmPoint> confirmPoint;
  Ref<betting::BetResultBanner> betResult;
  FIELDS(join, sounds, topBar, betBar, table, _diceController, confirmPoint, betResult)
};

class Drovik_StateWait : public betting::TableState {
 public:
  Ref<Drovik_GlobalResource> GlobalResource;
  Ref<Drovik_WaitCountDown> waiting;

  Routine run() override;
  void clear() override;
  FIELDS_ON(TableState, GlobalResource, waiting)
};

// The bets go to the server once: when the player confirms them, or when the time is over.
class Drovik_StateBetting : public betting::TableState {
 public:
  Ref<Drovik_GlobalResource> GlobalResource;
  Ref<Drovik_CountDownHnd> clock;
  Ref<betting::RoundMessage> message;

  Routine run() override;
  void clear() override;
  void onRecvBetUpdate() override { clock->updCDTime(round().m_iBetTime / 1000); }
  FIELDS_ON(TableState, GlobalResource, clock, message)

 protected:
  void onStart() override;

 private:
  using Seat = betting::BetSeat;
  void onStepped(Seat::Step);
  void onAnswer(Seat::Answer);
  void onTimeOut();

  Seat m_seat{*this};
};

class Drovik_StatePlay : public betting::TableState {
 public:
  Ref<Drovik_GlobalResource> GlobalResource;

  Routine run() override;
  FIELDS_ON(TableState, GlobalResource)

 private:
  Routine roll();
};

class Drovik_StateResult : public betting::ResultState {
 public:
  Ref<Drovik_GlobalResource> GlobalResource;
  Ref<table::WinDisplay> winDisplay;
  std::vector<Ref<Object>> _bigWinMoney;  // the coins of a big win, inside the display

  void clear() override;
  FIELDS_ON(ResultState, GlobalResource, winDisplay, sized(_bigWinMoney, 7))

 protected:
  Routine show() override;
  Routine taken() override;

 private:
  Routine ShowBigWin(int32_t win);
  void playBigWinMoney();
  Routine _waitPlayBigWinMoney(double delay, Ref<Object> moneyObj);
};
