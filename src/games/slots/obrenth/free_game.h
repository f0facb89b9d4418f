#pragma once

#include "games/slots/common/round/slot_free_game.h"

class CallingReels;
class FreeLook;
class Obrenth_FGAnimation;
class Obrenth_FeatureWild;
class Obrenth_MainGame;
class Obrenth_ShowResultMgr;

// Obrenth's free games at night. The giant's ring chooses a symbol; wherever that lands it grows over its reel, and the
// lines pay once more.
class Obrenth_FreeGame : public SlotFreeGame {
 public:
  struct Spin {
    slot::Face face, grown;
    std::vector<Slot_LineInfo> lines, grownLines;
    int32_t remaining = 0, symbol = 0;
    int32_t win = 0, grownWin = 0, scatterWin = 0;
    int32_t freeTotal = 0;  // without the spin that has won them
    bool winsMore = false;
  };
  Ref<Obrenth_MainGame> MainGame;
  Ref<CallingReels> Reels;
  Ref<Obrenth_ShowResultMgr> Results;
  Ref<Obrenth_FeatureWild> FreeGameAgainMgr;
  Ref<Obrenth_FGAnimation> FGAnimationMgr;
  Ref<FreeLook> ChangeStageMgr;

  Ref<Object> ShowFreeGame;  // the announcement
  Ref<Object> FreeGameAni;   // the giant with his ring
  Ref<Object> PressStartWord;
  Ref<Object> m_goAnswer;                   // the symbol that he has chosen, before the dark screen
  Ref<Label> m_NumAniFreeCount;             // and for how many games
  std::vector<Ref<Image>> FreeSymbol;       // where it is shown
  std::vector<Ref<Picture>> m_arrChosen;    // by symbol, as the chosen one
  std::vector<Ref<Object>> FreeGameEffect;  // by reel: it grows there
  Ref<Label> FreeGameCount;                 // games left

  Obrenth_FreeGame();
  void begin(int32_t remaining, int32_t symbol);
  void goOn(int32_t remaining, int32_t symbol);  // without a symbol, until a spin names it
  void take(Spin);
  void reset() override;

  FIELDS_ON(SlotFreeGame, MainGame, Reels, Results, FreeGameAgainMgr, FGAnimationMgr, ChangeStageMgr, ShowFreeGame,
            FreeGameAni, PressStartWord, m_goAnswer, m_NumAniFreeCount, FreeSymbol, m_arrChosen, FreeGameEffect,
            FreeGameCount)

 protected:
  void onStart() override;
  Routine turnIn() override;
  void showRecovered() override;
  void onStartClick(bool isRecovered) override;
  Routine enter() override;
  Routine enterAgain() override { co_await seconds(0.5); }
  bool goesOn() const override { return m_iRemainingFreeTimes > 0; }
  Routine beforeSpin() override;
  Routine stopReels() override;
  void onStopped() override;
  Routine showResult() override;
  Routine beforeTotal() override;
  Routine showTotal() override;

 private:
  Routine showFirst(Spin);
  Routine grow(Spin);
  void showFree(bool isFree);
  void showSymbol();
  void count(int32_t remaining);

  int32_t m_iRemainingFreeTimes = 0, m_iFreeSymbol = 0;
  bool m_isFree = false;
  Spin m_spin;
  Run m_lines;  // its first wins
};
