#pragma once

#include "games/slots/common/shells/win_show.h"

// Marquell shows what has won line by line, each with its amount: at leisure at first, then quickly, again and again.
// In free games and in auto spin the best line alone takes its time, and one pass is all.
class Marquell_ShowCtrlFlow : public ShellWinShow {
 public:
  static constexpr int32_t kSymbolChannel = 3;

  Ref<Object> m_goLineWin;  // stands beside the line's last symbol, in its colour
  Ref<Image> m_imgLineWin;
  Ref<Label> m_txtLineWin;

  void Clear() override;

  FIELDS_ON(ShellWinShow, m_goLineWin, m_imgLineWin, m_txtLineWin)

 protected:
  Routine cycle() override;
  void enableLine(const shells::WinLine&) override;

 private:
  void show(size_t line);
  float playSound(const shells::WinLine&);
  void letGoOn() { m_bGoesOn = true; }

  bool m_isFirstShowLine = true, m_isPlayFreeTri = false, m_isPlayedLongSond = false;
  float m_delayTime = 0;
};
