#pragma once

#include "engine/engine.h"
#include "games/slots/common/rules/face.h"

class Slot_SymbolCtrl;

// One reel as its ReelSet drives it; a subclass for each kind of motion. It knows symbols only: the set gives each
// place its picture.
class SlotReel : public Component {
 public:
  using Column = std::vector<uint8_t>;  // the bottom row first
  static constexpr int kOfStrip = -1;

  // `row` counts from the top, for a symbol of the result; the others are kOfStrip.
  Callback<void(Slot_SymbolCtrl&, uint8_t symbol, int row)> dress;

  virtual int rows() const = 0;
  virtual Slot_SymbolCtrl& cell(int row) const = 0;
  virtual std::vector<Ref<Slot_SymbolCtrl>> cells() const = 0;  // those outside the window too
  virtual bool isMoving() const = 0;

  virtual void SetReelChain(slot::Strip) = 0;      // from a place by chance; an empty one is ignored
  virtual void SetReelShowNow(const Column&) = 0;  // refused while it moves
  virtual void Spin() = 0;
  // Only while it spins. StoppingCB: the column is in the window; CB: the reel is at rest.
  virtual void Stop(Callback<void()> CB, Callback<void()> StoppingCB, const Column&) = 0;
  virtual void Clear() = 0;        // at rest, wherever it was, without a word
  virtual void SpeedUp(bool) = 0;  // the motion of a near win, until Clear
  virtual void _UpdateShow() = 0;  // dresses all places anew
};
