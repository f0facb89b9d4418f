#pragma once

#include "framework/game/round/bet_bar.h"
#include "framework/game/round/bet_seat.h"
#include "framework/game/round/count_down.h"
#include "framework/game/round/saved_bets.h"
#include "games/table/common/panels/tiered_result.h"
#include "games/table/zephlo/themes.h"

// What the four states work with.
class Zephlo_GlobalResource : public Component {
 public:
  Ref<Zephlo_Join> join;
  Ref<table::SicBoBoard> table;
  Ref<Zephlo_TopBarUIMgr> topBar;
  Ref<Zephlo_GameDiceController> _diceController;
  Ref<Zephlo_LuckyNumAnimationEvent> lucky;
  Ref<Zephlo_ThemeCtrl> ThemeCtrl;

  Zephlo_BetBtnHnd& area(size_t id) const { return table->area<Zephlo_BetBtnHnd>(id); }
  size_t areas() const { return table->m_vecBetBtn.size(); }
  void PreLight() const { ThemeCtrl->hasLighting() ? lucky->PreLight() : void(); }
  FIELDS(join, table, topBar, _diceController, lucky, ThemeCtrl)
};

// Who comes during a round enters it where it stands.
class Zephlo_StateWait : public betting::TableState {
 public:
  Ref<Zephlo_GlobalResource> GlobalResource;
  Ref<betting::WaitLabel> waiting;

  Routine run() override;
  FIELDS_ON(TableState, GlobalResource, waiting)
};

class Zephlo_StateBetting : public betting::TableState {
 public:
  Ref<Zephlo_GlobalResource> GlobalResource;
  Ref<betting::WaitLabel> waiting;
  Ref<Toggle> m_btnAuto;
  Ref<betting::BetBar> m_betBarMgr;
  Ref<betting::CountDown> m_cdHnd;
  Ref<betting::RoundMessage> message;
  Ref<betting::BetResultBanner> betResult;
  std::vector<Ref<betting::SaveBetBtn>> m_SaveBtn;

  void setUp();
  Routine run() override;
  void clear() override;
  void onRecvBetUpdate() override;
  void StartCount();
  void onAutoRebet();
  FIELDS_ON(TableState, GlobalResource, waiting, m_btnAuto, m_betBarMgr, m_cdHnd, message, betResult, m_SaveBtn)
  METHODS(onAutoRebet)

 protected:
  void onStart() override;

 private:
  using Seat = betting::BetSeat;
  void begin();
  Routine ShakeAndPlaceYourBetsVoice();
  int64_t amountFor(int area) const;
  void onPress(int area);
  void onStepped(Seat::Step);
  void onClosed();
  void onAnswer(Seat::Answer);

  Seat m_seat{*this};
};

class Zephlo_StatePlay : public betting::TableState {
 public:
  Ref<Zephlo_GlobalResource> GlobalResource;

  Routine run() override;
  void finish() override;
  void clear() override { GlobalResource->_diceController->m_cbDicePlayFinish.clear(); }
  FIELDS_ON(TableState, GlobalResource)

 private:
  Routine roll();
  void onDicePlayFinish();

  bool m_isShown = false;  // the cup is lifted, or the dealer is about to
};

class Zephlo_StateResult : public table::TieredResult {
 public:
  Ref<Zephlo_GlobalResource> GlobalResource;
  Ref<Object> m_LuckyFirework;
  FIELDS_ON(TieredResult, GlobalResource, m_LuckyFirework)

 protected:
  Routine show() override;
};
