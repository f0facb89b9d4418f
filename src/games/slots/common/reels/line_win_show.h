#pragma once

#include <optional>

#include "games/slots/common/reels/result_show_mgr.h"

// Wins whose lines name their cells. Any of them can be lit together, and all else is dark then; which and how long is
// the game's to say.
class Slot_LineWinShow : public Slot_ResultShowMgr {
 public:
  // Frames have the colours of their lines, unless they are to have one in common.
  void showOnly(const slot::Face&, const std::vector<Slot_LineInfo>&, std::optional<Color> frames = {});
  void showAll(const slot::Face&, const std::vector<Slot_LineInfo>&);  // with their lamps, and no line drawn
  void showNone();                                                     // and nothing is dark

  void stir(int entry, uint8_t symbol, std::string_view motion, Callback<void()> passed = {});
  void cheer(const slot::Face&, uint8_t symbol);  // wherever it stands; the face may end early
  void turn(int entry, uint8_t symbol);           // it has become this one

 protected:
  bool belongs(const slot::Face&, int entry, const Slot_LineInfo&) const override;
};
