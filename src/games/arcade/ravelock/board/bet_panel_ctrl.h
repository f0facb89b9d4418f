#pragma once

#include "engine/engine.h"
#include "framework/game/round/bet_book.h"
#include "games/arcade/ravelock/board/bet_item.h"
#include "games/arcade/ravelock/rules/protocol.h"

class GameLink;
class GameSoundMgr;
class PX_NumberAnimation;
class PX_TopBar;

namespace ravelock {

class RavelClient;

// The thirteen tiles with the player's bets, and the bar below them.
class BetPanelCtrl : public Component {
 public:
  enum class BtnState : uint8_t { DISABLE, WAIT_NEXT, BET, DRAW_HAVEBET, DRAW_NOBET };

  Ref<RavelClient> client;
  Ref<GameLink> link;
  Ref<GameSoundMgr> sounds;
  Ref<PX_TopBar> TopBar;
  std::vector<Ref<BetItem>> BetItemList;  // by bet id
  Ref<Button> BetClearBtn, BetRangeBtn, BetRebetBtn;
  Ref<Label> BetRatioLabel, BetRangeNum, BetTotalNum;
  Ref<PX_NumberAnimation> WinTotalNum;
  Ref<Panel> BetMsg;
  Ref<Label> BetMsgLabel;
  betting::BetBook book{kItems};
  bool debugAutoRebet = false;  // testers': the last bets again in each round

  void SetBetRange();
  void SetOddsTable(const Numbers& oddsTable);
  void SetBtnState(BtnState);
  void ClearAllBet();
  void report();  // to the server, unless it knows
  void SetBetPanelInCorner(bool isCorner);
  void SetWinMoney(int32_t money, bool isNow);
  void CloseSharkFlash();
  void SetSharkGateFlash(uint32_t openIndex, float duration);
  void SetBetItemDieOnIndex(size_t index);
  BetItem& item(size_t id) const { return *BetItemList.at(id); }
  FIELDS(client, link, sounds, TopBar, sized(BetItemList, kItems), BetClearBtn, BetRangeBtn, BetRebetBtn, BetRatioLabel,
         BetRangeNum, BetTotalNum, WinTotalNum, BetMsg, BetMsgLabel)

 protected:
  void onStart() override;

 private:
  int32_t unit() const { return betRange.at(currentBetRangeIndex); }
  void onBetItemClick(size_t index);
  void onBetClearBtnClick();
  void onRebetBtnClick();
  void onBetRangeBtnClick();
  void updateBetTable();
  void showUnit();
  bool mayBet(int64_t more) const;  // else the player was told why not
  void showOverLimitMsg(int64_t maxVal);
  void checkFadeOutMinBetMsg();

  std::vector<int32_t> betRange;
  size_t currentBetRangeIndex = 0;
  bool bCanBet = false, bIsBetChange = false;  // since the last report
};

}  // namespace ravelock
