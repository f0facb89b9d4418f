#include "games/slots/common/remblo/wheel_mgr.h"

#include <algorithm>

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/reels/symbol_ctrl.h"
#include "games/slots/common/remblo/rules/scatters.h"

REGISTER_COMPONENT(RembloWheelMgr)

void RembloWheelMgr::onCreate() {
  ReelSet::onCreate();
  pictureOf = {this, [this](uint8_t symbol) { return SpriteStorage->picture(shownAs(symbol)); }};
  dressed.add({this, &RembloWheelMgr::dress});
}

uint8_t RembloWheelMgr::shownAs(uint8_t symbol) const {
  const bool isOfFreeGame = symbols.isGreen(symbol) || symbol == symbols.Scatter_Golden;
  if (m_bLeavesRed && isOfFreeGame && isMainGame && !isSpinFinish()) return remblo::Scatter_Red;
  return remblo::formOf(symbol, level);
}

void RembloWheelMgr::dress(Slot_SymbolCtrl& place, uint8_t symbol, int entry) {
  const uint8_t shown = shownAs(symbol);
  const bool isRed = symbols.isRed(shown), isScatter = shown >= remblo::Scatter_Red && shown != symbols.Wild;
  place.SetDark_img(isStepByStep && (!isScatter || (isRecoverState && shown == symbols.Scatter_Add)));

  int32_t odds = 0;
  if (!isStepByStep && (isRed || symbols.isGreen(shown))) {
    odds = entry == SlotReel::kOfStrip ? passingValue(place) : value(entry);
  }
  m_shownOn[&place] = odds;
  write(*place.object().first<Label>(), isRed ? Red : Green, odds);
}

// A symbol brings its value down from the place above, which is dressed after this one. At the top it gets one.
int32_t RembloWheelMgr::passingValue(const Slot_SymbolCtrl& place) {
  for (int i = 0; i < reels() && !isSpinFinish(); ++i) {
    const std::vector<Ref<Slot_SymbolCtrl>> places = reel(i).cells();
    for (size_t k = 0; k + 1 < places.size(); ++k)
      if (places[k].get() == &place) return m_shownOn[places[k + 1].get()];
  }
  return m_passing.empty() ? 0 : m_passing[size_t(Random::global().range(0, int32_t(m_passing.size())))];
}

void RembloWheelMgr::write(Label& label, ScatterType type, int32_t value) const {
  label.text = value == 0 ? "" : text::number(value);
  label.color = m_arrScatterOddsColor.at(type == Red && isExtraBet ? Purple : type);
}

Ref<Picture> RembloWheelMgr::GetSymbolSprite(ScatterType type) const {
  if (type == Red) return SpriteStorage->picture(isExtraBet ? symbols.Extra_Scatter : remblo::Scatter_Red);
  return SpriteStorage->picture(type == Green ? symbols.Scatter_Green : symbols.Scatter_Golden);
}

void RembloWheelMgr::spin(std::vector<int32_t> passingValues) {
  m_passing = std::move(passingValues);
  Spin();
}

void RembloWheelMgr::onFixed() {
  for (int i = 0; i < reels() && isFast; ++i) reel(i).SpeedUp(isFast());
}

void RembloWheelMgr::stopOn(const slot::Face& face, remblo::Values values, bool atOnce) {
  m_values = std::move(values);
  atOnce ? StopAllNow(face) : Stop(face);
}

void RembloWheelMgr::show(const slot::Face& face, remblo::Values values) {
  m_values = std::move(values);
  SetEndFace(face);
}

int32_t RembloWheelMgr::value(int cell) const { return remblo::entryOf(m_values, cell); }

void RembloWheelMgr::takeValue(int entry) {
  if (value(entry) != 0) m_values[size_t(entry)] = 0;
  cell(entry).object().first<Label>()->text = "";
}

void RembloWheelMgr::onLand(int index, How how) {
  if (how == InTurn || index == reels() - 1) SndMgr->Play("SE_SPIN_STOP", 0, false, GameSoundMgr::kAnyChannel, false);
}

// As long as the reels that are left could still bring them to six.
void RembloWheelMgr::onRest(int index, How how) {
  constexpr int kTrigger = 6;
  if (!isMainGame) return;
  const int end = (index + 1) * rows();
  const auto isRed = [this](uint8_t symbol) { return symbols.isRed(symbol); };
  const auto canReach = how == AtOnce ? std::ssize(remblo::cellsOf(m_values))
                                      : std::count_if(face().begin(), face().begin() + end, isRed) + slot::kCells - end;
  for (int entry = end - 1; entry >= end - rows() && canReach >= kTrigger; --entry)
    if (isRed(face()[size_t(entry)])) previews(entry, value(entry));
}
