#pragma once

#include <cstdint>

// A place in the line of the windows that open by themselves. They come one at a time and only in the lobby: after the
// pages of the login, and while no other window and no message is shown. Who drops the place leaves the line. One comes
// after each login; the others can be opened by their icons. Only the raffle's draw comes whenever it is due.
//
//   for (const WindowTurn turn(WindowTurn::DailyWheel); !turn.hasCome();) co_await frame();
//   open();
class WindowTurn {
 public:
  enum Rank : uint8_t { RaffleDraw, DailyWheel, AccountGift, LotteryBonus };  // the first has a prize that expires
  explicit WindowTurn(Rank);
  WindowTurn(const WindowTurn&) = delete;
  ~WindowTurn();

  bool hasCome() const;  // if so, the others wait for the window that is opened now
  static void forgetLogin() { s_hasOne = false; }

 private:
  static inline bool s_hasOne = false;  // since the login
  Rank m_rank;
};
