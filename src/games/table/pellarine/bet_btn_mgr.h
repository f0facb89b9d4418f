#pragma once

#include "framework/game/round/bet_board.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/table/pellarine/avatar_control.h"

// One of the 22 areas: the player's chips and what they win, the other seats' faint ones, and the light of a winner.
class Pellarine_BetBtnHnd : public betting::BetArea {
 public:
  Ref<Panel> LightSymbol, m_Others;
  Ref<Object> Frame;
  Ref<betting::ChipStack> m_WinBetCoinRoot;
  Ref<betting::GuestChips> m_OtherPlayerBetCoinRoot, m_OtherPlayerWinBetCoinRoot;
  int64_t othersBet = 0;

  void init() override;
  void UpdateOtherPlayerCoin(int64_t TotalBet);
  void ClearOtherPlayerCoin();
  void light(bool isAllWin);
  Vec3 placeOfOthers() const { return m_Others->object().toWorld(OtherPlayerBetCoinRootPosi); }
  void payOthers(int64_t net, Ref<Object> from, float secs);
  Ref<Picture> guestChip() const;
  FIELDS_ON(BetArea, LightSymbol, m_Others, Frame, m_WinBetCoinRoot, m_OtherPlayerBetCoinRoot,
            m_OtherPlayerWinBetCoinRoot)

 protected:
  void onCreate() override;

 private:
  Vec3 OtherPlayerBetCoinRootPosi, OtherPlayerWinCoinRootPosi;
};

// The table: its odds, the winning areas, and the way of the chips after a throw.
class Pellarine_BetBtnMgr : public betting::BetBoard {
 public:
  static constexpr float DEF_WAIT_MOVE_COIN_TIME = 2, DEF_WAIT_MOVE_WIN_COIN_TIME = 3.5f,
                         DEF_WAIT_MOVE_WIN_COIN_TIME_2 = 1, DEF_COIN_MOVE_TIME = 0.5f;

  Ref<Pellarine_Join> join;
  Ref<Pellarine_AvatarControl> m_Avatar;
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Label>> odds;  // by EM_BET_ODDS

  std::vector<Ref<Pellarine_BetBtnHnd>> areas() const { return object().below<Pellarine_BetBtnHnd>(); }
  pellarine::ChipPlaces placesOfOthers() const;
  void SetOdds();
  void ShowResult();
  void moveCoins() { start(payOut()); }
  FIELDS_ON(BetBoard, join, m_Avatar, SndMgr, sized(odds, 6))

 private:
  Routine payOut();
  void MoveLoseCoin();
  void MoveWinCoin();
  void collect();
};
