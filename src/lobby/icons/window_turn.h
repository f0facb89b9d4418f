#pragma once

#include <cstdint>

// A place in the line of the windows that open by themselves. They come one at a time and only in the lobby: after the
// pages of the login, and while no other window and no message is shown. Who drops the place leaves the line. Of those
// that a login brings one comes; the others can be opened by their icons. The raffle's draw always comes.
//
//   for (const WindowTurn turn(WindowTurn::DailyWheel); !turn.hasCome();) co_await frame();
//   open();
class WindowTurn {
 public:
  enum Rank : uint8_t { RaffleDraw, DailyWheel, AccountGift, LotteryBonus };  // the first has a prize that expires
  explicit WindowTurn(Rank);
  WindowTurn(const WindowTurn&) = delete;
  ~WindowTurn();

  bool hasCome() const;     // if so, the others wait for the window that is opened now
  static void loginEnds();  // its pages are closed

 private:
  bool mayCome() const;

  static inline double s_loginEnd = 0;
  static inline bool s_hasOne = false;  // of that login's windows
  Rank m_rank;
  double m_since;
};
