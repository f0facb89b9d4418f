#pragma once

#include "engine/motion/skeleton.h"
#include "framework/game/purse/purse.h"
#include "games/arcade/common/climb/board/audio_manager.h"
#include "games/arcade/common/climb/board/bet_panel_record.h"
#include "games/arcade/common/climb/board/history.h"

// A past round, with pictures for the side bet and the bonus.
class VTPLUS_HistoryShow : public climb::HistoryShow {
 public:
  Ref<Image> m_imgBTP_Result, m_imgJackpotNum;
  std::vector<Ref<Picture>> _BTPSprite, m_sprJackpot;  // bank, tie, player; x3 to x5
  FIELDS_ON(HistoryShow, m_imgBTP_Result, m_imgJackpotNum, sized(_BTPSprite, 3), sized(m_sprJackpot, 3))

 protected:
  void showSide(size_t side) override { m_imgBTP_Result->picture = _BTPSprite.at(side); }
  void showBonus(int32_t odds) override;
};

// A pair or a side bet.
class VTPLUS_BetPanelShow : public Component {
 public:
  Ref<Label> m_lOdds, m_lUserBet;
  Ref<Button> m_uibBetBG;
  Ref<Image> m_imgBetBG;
  Ref<Picture> m_sprNormal, m_sprWinner;
  int32_t m_iIndex = 0;  // of its sound

  void show(int32_t odds, int64_t bet);
  void light(bool isLit) { m_imgBetBG->picture = isLit ? m_sprWinner : m_sprNormal; }
  FIELDS(m_lOdds, m_lUserBet, m_uibBetBG, m_imgBetBG, m_sprNormal, m_sprWinner, m_iIndex)
};

// The board, which both the bet page and the result page are.
class VTPLUS_BoardPage : public Component {
 public:
  std::vector<Ref<VTPLUS_BetPanelShow>> m_vecBetPanelShow;  // by bet id
  std::vector<Ref<VTPLUS_HistoryShow>> m_vecHistoryShow;
  Ref<Object> m_HistoryShow, m_goMonkeyWin;
  Ref<Skeleton> m_uiaMonkey;  // the last winner, whose vest has its number
  Ref<Label> m_txtWins, m_txtCoins;

  void showBets(const climb::BetPanelRecord&);
  void showWinner(int32_t monkey);
  void wave(bool waves) { m_uiaMonkey->speed = waves ? 1 : 0; }
  FIELDS(sized(m_vecBetPanelShow, climb::kBets), m_vecHistoryShow, m_HistoryShow, m_goMonkeyWin, m_uiaMonkey, m_txtWins,
         m_txtCoins)
};

// The three pages: the race lies to the right of the bets, the last result above them.
class VTPLUS_BetPanelAllHnd : public Component {
 public:
  static constexpr float kWidth = 1136, kHeight = 641;

  Ref<climb::BetPanelRecord> record;
  Ref<climb::AudioManager> m_AudioManager;
  Ref<climb::HistoryAllHnd> m_HistoryAllHnd;
  Ref<VTPLUS_BoardPage> m_BetPage, m_ResultPage;
  Ref<Object> m_goRaceView, m_vecBtn;
  bool m_bCanChangePanel = false;  // there is a result to look back at
  Purse purse;

  void showBetPage();  // at once
  Routine moveToRace();
  Routine ChkPanelShow(const climb::Draw&, int32_t win);  // slides the result in and blinks its winners
  Routine _MoveToBet(const climb::Draw&);
  void peek(bool showsResult);
  FIELDS(record, m_AudioManager, m_HistoryAllHnd, m_BetPage, m_ResultPage, m_goRaceView, m_vecBtn)

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  void MoveToNextStage(float bet, float main);
  void MoveToNextPage(float bet, float result);
  void SetResultData();
  void lightWinners(const climb::Draw&, bool isLit);
  void playChange() { m_AudioManager->playSoundLocal(climb::AudioManager::kButtons, "Change", 0.5f); }

  bool m_isShowResult = false, m_isPeeking = false;
};
