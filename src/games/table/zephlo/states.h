#pragma once

#include "games/table/common/panels/chip_betting.h"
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

class Zephlo_StateBetting : public table::ChipBetting {
 public:
  Ref<Zephlo_GlobalResource> GlobalResource;
  Ref<betting::WaitLabel> waiting;
  Ref<Toggle> m_btnAuto;

  Routine run() override;
  void onRecvBetUpdate() override;
  void StartCount();
  void onAutoRebet();
  FIELDS_ON(ChipBetting, GlobalResource, waiting, m_btnAuto)
  METHODS(onAutoRebet)

 protected:
  void onStart() override;
  void onPress(int area) override;
  void onAnswer(Seat::Answer) override;

 private:
  void begin();
  Routine ShakeAndPlaceYourBetsVoice();
  int64_t amountFor(int area) const;
  void onStepped(Seat::Step);
  void onClosed();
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
