#pragma once

#include "framework/game/round/count_down.h"
#include "games/table/common/sic_bo/sic_bo_board.h"

// An area in the theme's colours, with the other players' chips beside the player's, that may be lit as a lucky one.
class Zephlo_BetBtnHnd : public table::SicBoArea {
 public:
  Ref<Object> sign, m_LightingAni, x2;
  Ref<Image> m_WinBg, m_LightingFrame, m_LightingWinFrame, Arrow;
  Ref<betting::ChipStack> m_OtherPlayerBetCoinRoot;

  void init() override;
  void SetBetBtnFrameRewardMod() override;
  void SetOriColor(Color WordColor, Color DiceColor, Color OddsColor);
  void makeRoomFor(const table::SicBoSpot&);  // how many of the others' chips show
  void UpdateOtherPlayerCoin(int64_t TotalBet) {
    m_OtherPlayerBetCoinRoot->show(std::max<int64_t>(TotalBet - m_iBet, 0));
  }
  void Lighting(bool blPlay);
  FIELDS_ON(SicBoArea, sign, m_LightingAni, x2, m_WinBg, m_LightingFrame, m_LightingWinFrame, Arrow,
            m_OtherPlayerBetCoinRoot)

 private:
  void paint(Color word, Color dice, Color odds);
  Routine LightFrame();
  Color OriWordColor, OriDiceColor, OriOddsColor;
};

// Darkens the table at the close, announces the lucky areas and lights them one after the other.
class Zephlo_LuckyNumAnimationEvent : public Component {
 public:
  Ref<Image> DarkBg;
  Ref<Panel> LightingAnnounce;
  Ref<table::SicBoBoard> board;
  Ref<GameSoundMgr> SndMgr;

  void PreLight();
  Routine LightingRun(std::vector<size_t> ids);  // ends when all are lit
  void clear();
  FIELDS(DarkBg, LightingAnnounce, board, SndMgr)

 private:
  Routine brighten();
  bool isStart = false;
};

// The seconds that are left to bet, in two rings. The last five swell, flash and are heard.
class Zephlo_CountDownHnd : public betting::CountDown {
 public:
  Ref<Panel> face;
  Ref<Label> m_txtNum;
  Ref<Image> m_CountDownBG;
  std::vector<Ref<Image>> rings;
  Ref<GameSoundMgr> SndMgr;
  FIELDS_ON(CountDown, face, m_txtNum, m_CountDownBG, rings, SndMgr)

 protected:
  void show() override;
  void hide() override { fadeTo(false); }

 private:
  void fadeTo(bool isShown);
  bool m_isShown = false;
};
