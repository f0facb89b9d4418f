#pragma once

#include "games/table/common/cards/dealer.h"
#include "games/table/zephlo/bet_table.h"
#include "games/table/zephlo/dice_controller.h"
#include "games/table/zephlo/top_bar_ui.h"

// One look of the table. It stands on an inactive object, which holds what only this theme shows.
class Zephlo_SettingCtrl : public Component {
 public:
  struct Swap {
    Ref<Picture> from, to;
    FIELDS(from, to)
  };
  Ref<table::SicBoBoard> board;
  Ref<Object> root, m_luckyRule;  // the second: only where areas are lit
  bool blIsHaveLighting = false;
  Color m_color, m_color2, m_color3, m_color4;  // of the areas' grounds, words, dice and odds
  std::vector<Swap> swaps;                      // for all pictures below the root

  virtual void SetTheme();
  FIELDS(board, root, m_luckyRule, blIsHaveLighting, m_color, m_color2, m_color3, m_color4, swaps)
};

// Slides the table aside, so that the dealer behind it is seen, and back.
class Zephlo_TableMoveCtrl : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<Object> m_MoveObj, m_ArrowObj;
  Ref<Label> m_ArrowName;
  Ref<Button> m_MoveBtn, m_LeftBtn, m_RightBtn;
  Vec3 MoveDir;
  Event<bool /*out*/> moved;

  void MoveOutPanel();
  void ExtraBtnLeft() { m_isOut ? void() : MoveOutPanel(); }
  void ExtraBtnRight() { m_isOut ? MoveOutPanel() : void(); }
  void setMoveBtns(bool areEnabled) {
    m_MoveBtn->interactable = m_LeftBtn->interactable = m_RightBtn->interactable = areEnabled;
  }
  FIELDS(SndMgr, m_MoveObj, m_ArrowObj, m_ArrowName, m_MoveBtn, m_LeftBtn, m_RightBtn, MoveDir)
  METHODS(MoveOutPanel, ExtraBtnLeft, ExtraBtnRight)

 private:
  bool m_isOut = false;
};

// The theme with a dealer, who shakes the cup, closes the bets and lifts it while the table has slid aside. A cue of
// the dealer's gestures that begins with "_" is the name of a sound, or of a numbered few of which chance picks one.
class Zephlo_ThemeMarvoskII : public Zephlo_SettingCtrl {
 public:
  Ref<Zephlo_Join> join;
  Ref<GameSoundMgr> SndMgr;
  Ref<Zephlo_TopBarUIMgr> topBar;
  Ref<Zephlo_GameDiceController> _diceController;
  Ref<Zephlo_TableMoveCtrl> m_MovePanelSetting;
  Ref<table::Dealer> m_Dealer;
  Ref<Panel> m_Banner;
  Ref<Object> m_DiceResultFrame;
  Zephlo_GameDiceController::Shot counter;  // where the dish stands
  std::vector<GameSoundMgr::Files> clips;   // beside the table's, or in their place
  Callback<void()> StartCount;

  void SetTheme() override;
  void rest();  // after a reconnection
  void bringBoardBack();
  void DealerShake();
  void DealerStopBet();
  void DealerShowResult();
  bool isShowing() const { return m_show.running(); }
  FIELDS_ON(Zephlo_SettingCtrl, join, SndMgr, topBar, _diceController, m_MovePanelSetting, m_Dealer, m_Banner,
            m_DiceResultFrame, counter, clips)

 private:
  bool isWatching() const { return join->round.m_bWaitNextRound; }
  void onRecvBetting();
  void onRecvStopBetting();
  void onCue(std::string);
  Routine DealerCameraIn(bool isQuick);
  Routine LightResult(int times);

  Run m_show;
};

// Chooses the theme by the entry of the catalogue through which the game was entered.
class Zephlo_ThemeCtrl : public Component {
 public:
  Ref<Zephlo_SettingCtrl> plain;
  Ref<Zephlo_ThemeMarvoskII> marvosk;

  void SetThemeByGameId(int32_t GameId);
  std::string GetGameName() const { return m_name; }
  bool hasLighting() const { return m_hasDealer ? marvosk->blIsHaveLighting : plain->blIsHaveLighting; }
  Ref<Zephlo_ThemeMarvoskII> dealer() const { return m_hasDealer ? marvosk : Ref<Zephlo_ThemeMarvoskII>(); }
  FIELDS(plain, marvosk)

 private:
  std::string m_name;
  bool m_hasDealer = false;
};
