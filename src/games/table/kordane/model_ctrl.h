#pragma once

#include "games/table/common/cards/card_box.h"
#include "games/table/common/cards/dealer.h"
#include "games/table/common/cards/table_card.h"
#include "games/table/kordane/model_load_ctrl.h"

class GameSoundMgr;
class Kordane_BetBtnMgr;
class Kordane_Join;
class Kordane_PokerSeeMgr;

// The dealer with her shoe and cards. She is set up once and may be replaced when the shoe is changed; the cues of her
// gestures deal, open and call the cards.
class Kordane_ModelCtrl : public Component {
 public:
  enum ModelActType {
    Idle,
    Surprise,
    Smile,
    Hair,
    Turn,
    OnlyDeal,
    DealAndPlaceYourBet,
    OpenAll,
    OpenDragon,
    OpenTiger,
    DragonWin,
    TigerWin,
    Tie,
    DragonWin_PlayerWin,
    TigerWin_PlayerWin,
    CleanTable
  };
  struct Model_Sprite_Render_Data {
    std::string bundle_name;
    Ref<Object> m_Bg;
    Vec3 position, scale{1, 1, 1}, cardbox_position, card_position, foldcardbox_position;
    FIELDS(bundle_name, m_Bg, position, scale, cardbox_position, card_position, foldcardbox_position)
  };

  Ref<Kordane_Join> join;
  Ref<Kordane_GameEntry> m_ModelEntry;
  Ref<Kordane_PokerSeeMgr> m_PokerSeeMgr;
  Ref<Kordane_BetBtnMgr> m_betBtnMgr;
  Ref<GameSoundMgr> SndMgr;
  Ref<table::Dealer> m_ActionAnimator;
  Ref<table::CardBox> m_CardBox;
  std::vector<Ref<table::TableCard>> tableCards;  // Dragon's, Tiger's
  Ref<Panel> m_Poker, m_FoldCardBox;
  Ref<Object> m_Loading;
  Ref<Image> m_LoadingBar;
  std::vector<Model_Sprite_Render_Data> modelData;  // by the server's number
  Ref<Bones> builtIn;                               // with one in the scene nothing is fetched, and she stays
  int m_ModelType = 0;                              // which of modelData that is

  void rest();  // whatever she was doing
  void fetch();
  bool isPatched() const { return builtIn || m_ModelEntry->ModelLoad->m_bPatchOK; }
  Routine FirstSetModel();
  Run ChangeModel() { return start(changeModel()); }
  bool m_bModelSettleOK = true;

  void SetModelAni(ModelActType);  // dropped while she is being replaced
  Routine finished();
  bool IsNeedToCleanTable() const { return tableCards[0]->isOpen() || tableCards[1]->isOpen(); }
  void showCardsLeft(int dealt = 0);
  void openCard(int side);
  void showPoint(int side);
  void Welcome();

  FIELDS(join, m_ModelEntry, m_PokerSeeMgr, m_betBtnMgr, SndMgr, m_ActionAnimator, m_CardBox, sized(tableCards, 2),
         m_Poker, m_FoldCardBox, m_Loading, m_LoadingBar, modelData, builtIn, m_ModelType)

 protected:
  void onCreate() override { m_ActionAnimator->cue.add({this, &Kordane_ModelCtrl::onCue}); }

 private:
  const Model_Sprite_Render_Data& wanted() const;
  Routine bringIn(Model_Sprite_Render_Data);
  Routine changeModel();
  void onCue(std::string cue);
  void callCard(int side);
};
