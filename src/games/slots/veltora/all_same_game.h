#pragma once

#include "engine/engine.h"

class FeverReels;
class FeverWins;
class JQ_GodBarGroupCtrl;
class Veltora_MainGame;

// The game for fifteen alike: in each round a god's cells stay and the others turn again, until the server ends it.
// Then all cells pay together, or their lines.
class Veltora_AllSameGame : public Component {
 public:
  static constexpr int kFanfareChannel = 3;

  Ref<Veltora_MainGame> Round;
  Ref<FeverReels> Reels;
  Ref<FeverWins> Results;
  Ref<JQ_GodBarGroupCtrl> GodBar;
  Ref<Object> m_AllSame;                               // the title
  Ref<Object> m_AllSymbol;                             // the god of the round, in pictures that fly in
  std::vector<Ref<Image>> m_SpriteSymbol;              // these
  std::vector<Ref<Object>> m_vecHitBox, m_vecTrigger;  // by cell: it stays; it has just come
  Ref<Object> m_AllSameWin;                            // with all cells; has a label "Won"

  Ref<Label> m_LineWin;  // or of its lines, so far

  Routine play(bool isRecovered);
  void showLineWin(int32_t sum);
  void reset();

  FIELDS(Round, Reels, Results, GodBar, m_AllSame, m_AllSymbol, m_SpriteSymbol, m_vecHitBox, m_vecTrigger, m_AllSameWin,
         m_LineWin)

 protected:
  void onCreate() override;

 private:
  Routine round(bool isRecovered);
  Routine announce(int32_t god);
  Routine showWin();
  void hideFrames();
};
