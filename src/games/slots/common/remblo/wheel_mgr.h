#pragma once

#include <map>

#include "games/slots/common/reels/reel_set.h"
#include "games/slots/common/remblo/rules/records.h"

class GameSoundMgr;

// The five reels with what their symbols carry: the golden forms of the base level, and the scatters' values on the
// label "Odds" of each place. In the main game it tells which red scatters deserve a cheer as their reel comes to rest.
class RembloWheelMgr : public ReelSet {
 public:
  enum ScatterType : uint8_t { Red, Green, Golden, Purple };

  Ref<GameSoundMgr> SndMgr;
  std::vector<Color> m_arrScatterOddsColor;  // by ScatterType
  bool m_bLeavesRed = false;                 // other scatters turn red as a main spin takes them away

  remblo::Symbols symbols{};
  int level = 0;            // so many symbols are golden
  bool isExtraBet = false;  // red scatters are purple
  bool isMainGame = true;
  bool isStepByStep = false;    // only scatters are bright, and no values show
  bool isRecoverState = false;  // a spin that the face adds has been counted already
  Callback<bool()> isFast;      // asked at each step
  Event<int /*cell*/, int32_t /*value*/> previews;

  void spin(std::vector<int32_t> passingValues);
  void stopOn(const slot::Face&, remblo::Values, bool atOnce);
  void show(const slot::Face&, remblo::Values);
  void takeValue(int cell);  // it shows no more
  int32_t value(int cell) const;

  Ref<Picture> GetSymbolSprite(ScatterType) const;
  void write(Label&, ScatterType, int32_t value) const;  // nothing for 0

  FIELDS_ON(ReelSet, SndMgr, m_arrScatterOddsColor, m_bLeavesRed)

 protected:
  void onCreate() override;
  void onFixed() override;
  void onLand(int reel, How) override;
  void onRest(int reel, How) override;

 private:
  void dress(Slot_SymbolCtrl&, uint8_t symbol, int entry);
  int32_t passingValue(const Slot_SymbolCtrl&);
  uint8_t shownAs(uint8_t symbol) const;

  remblo::Values m_values;
  std::vector<int32_t> m_passing;
  std::map<const Slot_SymbolCtrl*, int32_t> m_shownOn;
};
