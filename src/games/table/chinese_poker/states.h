#pragma once

#include "framework/game/bars/top_bar.h"
#include "framework/game/round/time_out_chk.h"
#include "games/table/chinese_poker/avatar_control.h"
#include "games/table/chinese_poker/poker_adjust.h"
#include "games/table/common/panels/win_display.h"

// One phase of the game. The main game runs one at a time, to the end of its routine or until the table is left;
// whatever else it has started ends with it.
class ChinesePoker_State : public Component {
 public:
  using P = ChinesePokerProtocol;
  Ref<ChinesePoker_Join> server;
  Ref<ChinesePoker_GlobalResource> GlobalResource;
  Ref<ChinesePoker_AvatarControl> m_Avatar;
  Ref<ChinesePoker_PokerAdjust> PokerAdjust;
  Ref<PX_TopBar> TopBar;
  Ref<GameSoundMgr> SndMgr;
  Ref<betting::TimeOutChk> TimeOutChk;

  virtual Routine run() = 0;
  virtual void clear() {}
  FIELDS(server, GlobalResource, m_Avatar, PokerAdjust, TopBar, SndMgr, TimeOutChk)

 protected:
  ChinesePoker_GameData& data() const { return server->data; }
  void fadeMusicTo(std::string_view name, float out, float in) const {  // a tune of its own in the high hall
    SndMgr->fadeToMusic(std::string(name) + (data().isIn(P::HALL_TYPE_HIGH) ? "_1" : "_2"), out, in);
  }
  void lockBar(bool isHomeLocked, bool isInfoLocked) const {
    TopBar->SetHomeBtnDisable(isHomeLocked);
    TopBar->SetInfoBtnDisable(isInfoLocked);
  }
};

// The list of halls, the way into one, and the bring-in for the round that opens there.
class ChinesePoker_StateHall : public ChinesePoker_State {
 public:
  enum Start { ShowHalls, JoinSameHall, StayAtTable };
  struct Hall_Data {                      // what a hall asks for and pays
    std::vector<Ref<Label>> terms, odds;  // antes, commission, gate, bring-in, the two caps
    std::vector<Ref<Label>> captions;     // from the language table, from this entry on
    int firstCaption = 0;
    FIELDS(terms, odds, captions, firstCaption)
  };
  struct HallBtn {
    Ref<Button> button;
    Ref<Image> progress;
    Ref<Object> lock;
    FIELDS(button, progress, lock)
  };
  std::vector<HallBtn> halls;       // by EM_HALL_TYPE
  std::vector<Hall_Data> HallData;  // of the low and the high hall, here and on the information pages
  Start m_start = ShowHalls;

  Routine run() override;
  void clear() override;
  void OnHallClick(int type);
  void OnPracticeBtn();
  FIELDS_ON(ChinesePoker_State, sized(halls, 3), HallData)
  METHODS(OnHallClick, OnPracticeBtn)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  void onShowHallList();
  void onJoinHalfway();
  void SetHallData(size_t id, const ChinesePoker_ThemeInfo&);
  const ChinesePoker_ThemeInfo* hallOf(int type) const;
  bool rejoin();
  void join(const ChinesePoker_ThemeInfo&);
  void lockHalls(bool isLocked);

  bool SendRoom = false, m_bJoinRoom = false, m_bRecvBetAck = false, m_isRunning = false;
  std::optional<uint32_t> m_betRound;  // the one for which the bring-in was sent
  float m_lBefTime = 0;
};

// The other players gather.
class ChinesePoker_StateWait : public ChinesePoker_State {
 public:
  Routine run() override;
  void clear() override;
  bool leavesForAnother() const { return m_match == LeftForAnother; }  // nobody came: the same hall is joined anew

 private:
  enum Match : uint8_t { Open, TimeIsUp, Extended, TimeIsUpAgain, Left, LeftForAnother };
  Routine messages();
  Routine shuffle();
  void onRecvMatchUpdate(int32_t nowTime);
  void leave(Match);

  Match m_match = Open;
  Run m_delay;
};

// The cards are dealt, and everybody lays them.
class ChinesePoker_StateBetting : public ChinesePoker_State {
 public:
  Routine run() override;
  void clear() override;

 private:
  Routine CloseBetMessage();
  void SendResult();
  bool m_bSendResult = false, m_isOpen = false;
};

// The rows are compared.
class ChinesePoker_StatePlay : public ChinesePoker_State {
 public:
  Routine run() override;
  void clear() override { m_Avatar->effects->clear(); }

 private:
  const ChinesePoker_PlayerWinInfo& own() const {
    return data().m_DrawingInfo->m_vecAllPlayerWinInfo[size_t(data().m_iSeatID)];
  }
  std::vector<int> seatsOf(int winType) const;
  void clearBigCards(const std::vector<int>& seats, int count);
  Routine flashDark();
  Routine ShowDragon();
  Routine ShowResult(int row);
  Routine ShowPoint();
};

// What each has won, and where to go next.
class ChinesePoker_StateResult : public ChinesePoker_State {
 public:
  enum Ending { NEXT_STATE_WAIT, NEXT_STATE_CHOOSE_HALL, NEXT_STATE_CHOOSE_HALL_AND_AUTO_IN };
  Ref<chinese_poker::CountDownHnd> NextGameCountDown;
  Ref<table::WinDisplay> winDisplay;
  Ref<Object> Bg;
  Color lossTop{1, 1, 1, 1}, lossBottom{244 / 255.f, 4 / 255.f, 108 / 255.f, 1}, winTop{212 / 255.f, 158 / 255.f, 0, 1},
      winBottom{1, 1, 1, 1};
  Ref<Font> moneyFont;
  Ending m_ending = NEXT_STATE_WAIT;

  Routine run() override;
  void clear() override;
  void CloseResult();
  FIELDS_ON(ChinesePoker_State, NextGameCountDown, winDisplay, Bg, lossTop, lossBottom, winTop, winBottom, moneyFont)
  METHODS(CloseResult)

 private:
  Routine SetModelWin();
  void tellWin(int32_t own, int32_t most);
  void _ShowResult();
  bool staysInHall() const;
  bool m_bCanCloseResult = false;
};
