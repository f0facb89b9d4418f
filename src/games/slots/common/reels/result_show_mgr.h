#pragma once

#include <set>

#include "engine/engine.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/reels/game_data.h"
#include "games/slots/common/reels/pay_lines.h"
#include "games/slots/common/reels/reel_set.h"
#include "games/slots/common/reels/result_reel_ctrl.h"
#include "games/slots/common/reels/sprite_storage.h"
#include "games/slots/common/rules/reel_records.h"

// Shows what a spin has won, over the reels at rest: all wins at once, then line by line until it is cleared. The
// scatters' motions are its own too. What takes time is awaited by the round, so that it ends whatever is cleared:
//
//   co_await wins.ShowResult(face, state, win, totalBet, lines);
class Slot_ResultShowMgr : public Component {
 public:
  static constexpr int32_t kStartsFreeGames = 1;  // a state of the game

  Ref<Slot_GameData> GameData;
  Ref<Slot_SpriteStorage> m_SpriteStorage;
  Ref<ReelSet> WheelMgr;
  Ref<GameSoundMgr> SndMgr;                               // none: it is silent
  Ref<PayLines> m_Lines;                                  // none: the game has no lines
  std::vector<Ref<Slot_ResultReelCtrl>> m_arrResultReel;  // in the order of a face
  Ref<Object> m_4ofAKind, m_5ofAKind;                     // where the game data says that it has them
  int32_t m_iKindChannel = 5;                             // of their sound

  Callback<void()> m_cbScatterSymbolWinSound;    // a win without a line shows on a reel that has just stopped
  Callback<void(int entry)> m_cbScatterPreAnim;  // in the place of ShowPreview
  Callback<void()> m_cbScatterPreAnimStop;       // and of StopPreview

  // `state` is the game's after the spin. In the main game the lines then go on one by one, below ten times the bet.
  virtual Routine ShowResult(slot::Face, int32_t state, int32_t totalWin, int32_t totalBet, std::vector<Slot_LineInfo>);
  Routine ShowScatterResult(slot::Face);  // they cheer before the free games
  Routine SetResultMoneyRoll();           // the cells' amounts roll to three times as much
  void Clear(bool loop = false);          // loop: all stays dark

  void showFirstWin(int entry, const Slot_LineInfo&);
  bool ShowScatterStop(int entry);  // false: not in this game, or not now
  void ShowPreview(int entry);
  void StopPreview(bool bisStopAll);

  void HideSymbol(const slot::Face& face, int32_t symbol) { showSymbol(face, symbol, false); }
  void OpenSymbol(const slot::Face& face, int32_t symbol) { showSymbol(face, symbol, true); }
  void SetDarkReel(int entry, bool bisDark);
  void cover(int entry);  // something lies over it: a win there shows its frame only, until uncoverAll
  void uncoverAll() { m_covered.clear(); }
  bool isCovered(int entry) const { return m_covered.contains(entry); }
  void HideAllDarkReel();
  void HideWinFrame();
  void HideWinNum();
  Slot_ResultReelCtrl& cell(int entry) const;

  FIELDS(GameData, m_SpriteStorage, WheelMgr, SndMgr, m_Lines, m_arrResultReel, m_4ofAKind, m_5ofAKind, m_iKindChannel)

 protected:
  void onStart() override { Clear(); }
  void _ShowAllResult(const slot::Face&, const std::vector<Slot_LineInfo>&);
  void goOnLineByLine(const slot::Face&, int32_t state, int32_t totalWin, int32_t totalBet, std::vector<Slot_LineInfo>);
  virtual bool belongs(const slot::Face&, int entry, const Slot_LineInfo&) const;  // the cell is part of that win
  virtual void showWin(int entry, uint8_t symbol, const Slot_LineInfo&, bool isShowAll);

 private:
  void _ShowSingleResult(const slot::Face&, const Slot_LineInfo&, bool isShowAll);
  Routine _ShowSeparateResult(slot::Face, bool once, std::vector<Slot_LineInfo>);
  Routine _WaitToShowScatter(int entry);
  void celebrate(int32_t ofAKind);
  void chooseFrame(Image&, const Slot_LineInfo&, bool isShowAll) const;
  void move(int entry, std::string_view motion, uint8_t symbol);
  void uncover(int entry);
  void showSymbol(const slot::Face&, int32_t symbol, bool isShown);
  int cells() const { return int(m_arrResultReel.size()); }

  std::set<int> m_covered;
  std::vector<bool> m_arrAnimAlreadyPlay;  // a scatter there has made its landing
  bool m_bisLoop = false;                  // four or five of a kind are being celebrated
  Run m_Routine;
};
