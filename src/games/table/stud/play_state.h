#pragma once

#include "games/table/stud/btn_bar.h"
#include "games/table/stud/choose_card.h"
#include "games/table/stud/peek_card.h"
#include "games/table/stud/pot.h"
#include "games/table/stud/prize_anim.h"
#include "games/table/stud/theme_panel.h"
#include "games/table/stud/user_board.h"
#include "games/table/stud/waiting.h"

namespace stud {

// The table's flow, hand after hand: a place at a table, four turns of cards and bets, the show-down. The server deals
// and decides; each step takes what it has said when the one before has been shown.
class PlayState : public Component {
 public:
  FIELDS(app, sounds, bar, slider, themes, labels, waiting, seatIn, boards, rows, peek, chooser, tips, prizes, allIn,
         pot, shares, cloth, shoe, loadingTotalTime, loadingTimeFinishScale, loadingDelayFadeout)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  void begin();
  Routine _Run();
  void clear();
  Wait command();  // one frame, in which the server may be heard

  // --- into a table
  Routine _joinRoomProcess();
  Routine chooseTheme();
  Routine _CheckRecoverProcess();
  THEME_MSG_ID refusalOf(const LobbyInfo&) const;
  Routine takeSeat();
  Routine standUp(THEME_MSG_ID why);
  Routine giveSeatBack();  // with what was brought to it
  Routine setTable();
  Routine _showBringInMoneyUIOnly();
  int32_t credits(int32_t units) const { return app->credits(units); }

  // --- a turn
  Routine _turnProcess(int index);
  Routine _cardProcess(int index);
  Routine ante();
  Routine dealHoleCards(size_t slot);
  Routine dealOpenCards(size_t slot);
  Routine turnUp(int seat, size_t slot, int card);
  Routine _chooseCardProcess();
  Routine turnUpChosen();
  Routine _rollReqProcess(int index);
  Routine _rollUpdateProcess(int index);
  Routine PlayZezuRaruAnim(int seat);
  bool isOver() const { return app->settle || app->stakes.foldWinner() >= 0; }

  // --- the time to act
  void SetNextPlayerActionCountDown(int seat, int turn);
  void askNext(int seat, int turn, float delay);  // unless it is the player, who is asked by the server
  void UpdatePlayerActionCountDown();
  void countDown(float& timeLeft);
  void _ClearWaitAckCountdown();

  // --- the end
  Routine _showResultProcess();
  Routine showDown();
  Routine showWinner(int seat);
  Routine _moveWinChipsToWinner();
  Routine takeWin(int winner);
  Routine keep();
  void showCard(const ZEZURARU_SHOWCARD_ACK&);
  void say(int seat, std::string_view line, float delay = 0);

  Ref<GameApp> app;
  Ref<GameSoundMgr> sounds;
  Ref<BtnBarCtl> bar;
  Ref<BetSlideBarCtl> slider;
  Ref<ThemePanelCtl> themes;
  Ref<TableLimitCtl> labels;
  Ref<WaitForNextTurnDlg> waiting;
  Ref<Fading> seatIn;
  std::vector<Ref<UserBoardCtl>> boards;  // by place, as the next two
  std::vector<Ref<CardSetCtl>> rows;
  std::vector<Ref<PrizeAnimCtl>> prizes;
  Ref<PeekCardCtl> peek;
  Ref<ChooseCardCtl> chooser;
  Ref<ResultTipPanelCtl> tips;
  Ref<AnimAllInCtl> allIn;
  Ref<AllChipSetClusterCtl> pot;
  Ref<ParticalWinClusterCtl> shares;
  Ref<Fading> cloth;  // all that is cleared away between two hands
  Ref<Fading> shoe;   // the pack
  float loadingTotalTime = 8, loadingTimeFinishScale = 8, loadingDelayFadeout = 0.2f;

  Ref<CardSetCtl> rowOf(int seat) const { return rows.at(size_t(app->placeOf(seat))); }
  Ref<PrizeAnimCtl> prizeOf(int seat) const { return prizes.at(size_t(app->placeOf(seat))); }
  bool isFolded(int seat) const { return app->stakes.seats[size_t(seat)].folded; }

  bool m_beReady = false, m_beRecoverProcessChecked = false;
  int32_t m_uiBringInMoney = 0;  // units that lie on the player's board while he waits for a table
  int raiseCounter = 0;          // the player's bets and raises in this turn
  bool beMyselfFakeZezuraru = false;
  bool beTrigerTimeoutFold = false, beListenShowCardCmd = false;
  int timeoutFoldCounter = 0;  // hands in a row in which the player has let his time run out
  int m_firstCall = kNobody;   // of the last turn: the show-down begins there, too
  Callback<void()> m_ask;
};

}  // namespace stud
