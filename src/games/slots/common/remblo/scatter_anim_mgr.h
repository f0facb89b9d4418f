#pragma once

#include "games/slots/common/remblo/wheel_mgr.h"

// The scatters that lie over the reels, one for each cell, from the template remblo/scatter: red ones that cheer
// for a moment, those that stay through a free game, and their pulses as they give and take values.
class RembloScatterAnimMgr : public Component {
 public:
  using Type = RembloWheelMgr::ScatterType;

  Ref<RembloWheelMgr> WheelMgr;
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Object>> m_arrScatter;
  std::vector<Color> m_arrColor_White;                   // of the ring, by Type
  std::string m_sHit = "Hit", m_sTurnFree = "TurnFree";  // states of a cell's animator

  void ShowPreview(int cell, int32_t value);
  Routine ShowScatterResult(slot::Face, remblo::Values red);
  void StopPreview();

  void put(int cell, Type, int32_t value, bool coversReel = false);
  void write(int cell, Type, int32_t value);
  void clear();
  Object& odds(int cell) const;

  void SetScatterSend(int cell);
  void SetScatterRecv(int cell, Type colour);
  void SetScatterAllSame(int cell);

  FIELDS(WheelMgr, SndMgr, m_arrScatter, m_arrColor_White, m_sHit, m_sTurnFree)

 protected:
  void onCreate() override;

 private:
  Routine cheer(int cell, int32_t value, std::string state);
  float play(int cell, std::string_view state);
  void ring(int cell, Type colour, std::string_view state);
  Object& at(int cell) const { return *m_arrScatter.at(size_t(cell)); }

  std::array<Run, slot::kCells> m_cheers;
};
