#pragma once

#include "engine/engine.h"
#include "games/slots/common/rules/reel_records.h"

class CallingReels;
class FreeLook;
class GameSoundMgr;
class Obrenth_FGAnimation;
class Obrenth_FeatureWild;
class Obrenth_MainGame;
class Obrenth_ShowResultMgr;
class SlotBars;

// Obrenth's free games at night. The giant's ring chooses a symbol; wherever that lands it grows over its reel, and the
// lines pay once more.
class Obrenth_FreeGame : public Component {
 public:
  struct Spin {
    slot::Face face, grown;
    std::vector<Slot_LineInfo> lines, grownLines;
    int32_t remaining = 0, symbol = 0;
    int32_t win = 0, grownWin = 0, scatterWin = 0, totalWin = 0;
    bool winsMore = false;
  };
  Ref<Obrenth_MainGame> Round;
  Ref<CallingReels> Reels;
  Ref<Obrenth_ShowResultMgr> Results;
  Ref<Obrenth_FeatureWild> FreeGameAgainMgr;
  Ref<Obrenth_FGAnimation> FGAnimationMgr;
  Ref<FreeLook> ChangeStageMgr;
  Ref<SlotBars> Bars;
  Ref<GameSoundMgr> SndMgr;

  Ref<Object> ShowFreeGame;  // the announcement
  Ref<Object> FreeGameAni;   // the giant with his ring
  Ref<Object> PressStartWord;
  Ref<Object> m_goAnswer;                   // the symbol that he has chosen, before the dark screen
  Ref<Label> m_NumAniFreeCount;             // and for how many games
  std::vector<Ref<Image>> FreeSymbol;       // where it is shown
  std::vector<Ref<Picture>> m_arrChosen;    // by symbol, as the chosen one
  std::vector<Ref<Object>> FreeGameEffect;  // by reel: it grows there
  Ref<Label> FreeGameCount;                 // games left

  void begin(int32_t remaining, int32_t symbol);
  void take(Spin);
  Routine play(bool isRecovered, int32_t wonBefore);
  int32_t won() const { return m_spin.totalWin; }
  void reset();

  FIELDS(Round, Reels, Results, FreeGameAgainMgr, FGAnimationMgr, ChangeStageMgr, Bars, SndMgr, ShowFreeGame,
         FreeGameAni, PressStartWord, m_goAnswer, m_NumAniFreeCount, FreeSymbol, m_arrChosen, FreeGameEffect,
         FreeGameCount)

 protected:
  void onStart() override;

 private:
  Routine announce();
  Routine choose();
  Routine spin();
  Routine showFirst(Spin);
  Routine grow(Spin);
  Routine backToMain();
  void showFree(bool isFree);
  void count(int32_t remaining);

  int32_t m_iRemainingFreeTimes = 0, m_iFreeSymbol = 0;
  bool m_isFree = false;
  Spin m_spin;
};
