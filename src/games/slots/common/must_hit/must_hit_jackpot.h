#pragma once

#include "engine/engine.h"

class GameLink;
class PX_MustHitJPController;
class SlotBars;

// A slot's side of the jackpot that must hit: the three commands that come unasked, which of the two jackpots the bars
// show, and the reward. The two requests differ from game to game, and are the game's:
//
//   MustHit->connect(*Link, {2, 102, 103});   MustHit->moment = {this, &HB_MainGame::momentNow};
//   MustHit->show(MustHitJackpot::AtRest);                              // once the game has joined
//   MustHit->hit();   Link->request(40, ...);   co_await answer();      // a settlement has named it
//   co_await MustHit->reward(win);   Link->request(41, ...);
class MustHitJackpot : public Component {
 public:
  struct Protocol {
    uint8_t setting, value, winners;
  };
  enum Moment : uint8_t {
    NotJoined,    // nothing is shown or hidden
    AtRest,       // the panel, and for a moment its winners
    InPlay,       // the panel alone: in free games, and after them or a jackpot game
    JackpotGame,  // the shared jackpot's pools in its place, as when the activity is closed
    Neither       // in a game that needs the room of both
  };

  Ref<SlotBars> Bars;
  Vec2 m_v2Shift;  // for a game that needs the middle of the screen: the panel moves and shrinks
  float m_fScale = 1;
  Callback<Moment()> moment;  // asked when new settings come; none: they are only kept

  void connect(GameLink&, Protocol);
  void show(Moment);
  bool isOpen() const;

  void hit();                   // the pool on show stands still from now on
  Routine reward(int32_t win);  // 14.7 seconds, in which the top bar's credit rolls up by it
  PX_MustHitJPController& panel() const;

  FIELDS(Bars, m_v2Shift, m_fScale)

 private:
  struct Setting;
  void take(const Setting&);
  Ref<PX_MustHitJPController> m_panel;
  bool m_isJoined = false;
};
