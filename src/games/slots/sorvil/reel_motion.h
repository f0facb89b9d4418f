#pragma once

#include <cstdint>
#include <optional>
#include <utility>

#include "engine/core/fields.h"
#include "games/slots/common/rules/face.h"

// How one of Sorvil's reels turns, in whole thousandths of a unit: so it comes to rest exactly on a symbol, whatever
// the frame rate.
namespace Sorvil {

constexpr int64_t SCALE_VALUE = 1000;

// The strip as a ring that is seen through the reel's cells, the topmost first. The results of a spin are written over
// it, and go again when they have left the window.
class Ring {
 public:
  static constexpr int NULL_VALUE = -1;
  struct Value {
    uint8_t symbol = 0;
    int row = NULL_VALUE;  // of the result, from the top; or of the strip
    bool operator==(const Value&) const = default;
  };

  void InitRing(const slot::Strip&, int64_t blockHeight, int viewCounts, int first);
  void move(int64_t by);  // downwards it is below 0
  Value getViewValue(int cell) const;
  int CursorPosToIndex(int64_t cursor) const;
  int index() const { return CursorPosToIndex(m_viewCursor); }
  int64_t viewCursor() const { return m_viewCursor; }
  int64_t cursorModBlockHeight() const { return m_viewCursor % m_valueHeight; }
  int64_t blockHeight() const { return m_valueHeight; }
  void SetOverrideValue(int index, const slot::Strip& fromTheTop);
  void ClearOverrideValue() { m_beNeedClearOverrideValue = true; }
  void ClearOverrideValueNow();

 private:
  int64_t normalised(int64_t cursor) const;
  size_t wrapped(int index) const;

  slot::Strip m_values;
  std::vector<Value> m_overrideValues;  // without a row: there is none
  int64_t m_valueHeight = 1, m_viewCursor = 0;
  int m_viewCounts = 0;
  bool m_beNeedClearOverrideValue = false;
};

// In units and seconds.
struct ReelTuning {
  float reelLoopSpeed = 1500, reelLoopA = 2600, reelLoopSpeedLimit = 2600;
  float reelHandupA = 3000, reelHandupMaxSpeed = 3800;
  float reelStopA = -1500, minReelStopUpSpeed = 320;
  float reelStopOffsetExtraHegiht = 30;  // it goes so far too deep
  float reelStopUpSpeed = 420, reelStopUpA = 1500;
  int32_t preStopOffsetBlocks = 1;  // symbols that pass before the result; at least 1
  FIELDS(reelLoopSpeed, reelLoopA, reelLoopSpeedLimit, reelHandupA, reelHandupMaxSpeed, reelStopA, minReelStopUpSpeed,
         reelStopOffsetExtraHegiht, reelStopUpSpeed, reelStopUpA, preStopOffsetBlocks)
};

// One spin: it loops faster and faster; told to stop it goes on to the next symbols' edge, where the result is written,
// then three symbols and a little deeper, and springs back.
class ReelMoveScript {
 public:
  void Play(const ReelTuning&, int64_t blockHeight);
  int64_t step(float dt);  // the way downwards in this frame
  void Stop() { m_beTrigerStop = true; }
  void Handup() { m_beTrigerHandup = true; }
  std::optional<int64_t> takeOverridePos() { return std::exchange(m_overridePos, std::nullopt); }
  bool takeLanding() { return std::exchange(m_hasLanded, false); }
  bool beEnd() const { return m_phase == End; }
  float speed() const { return float(m_speed) / SCALE_VALUE; }

 private:
  enum Phase : uint8_t { Loop, PreStop, Bottom, SpringBack, End };
  int64_t loop(float dt);
  int64_t advance(float dt);  // no further than what is left of the phase

  ReelTuning m_tuning;
  Phase m_phase = End;
  int64_t m_blockHeight = 0, m_speed = 0, m_totalOffset = 0, m_left = 0;
  bool m_beTrigerStop = false, m_beTrigerHandup = false, m_hasLanded = false, m_isAtFloor = false;
  std::optional<int64_t> m_overridePos;
};

}  // namespace Sorvil
