#include "games/slots/bexalt/line_show.h"

#include <algorithm>
#include <set>

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/reels/sprite_storage.h"

REGISTER_COMPONENT(Bexalt_LineShow)

using namespace Bexalt_Define;

Routine Bexalt_LineShow::run(std::vector<int32_t> lines, bool isFullBoard) {
  constexpr double kShowTime = 1 / 3.0, kPause = 0.2;
  for (size_t i = 0; i < lines.size(); ++i) {
    const size_t line = size_t(lines[i]);
    WheelMgr->_SymbolAllSetDark(true);
    for (const int wheel : {kLineEnds[line][0], kCentre, kLineEnds[line][1]}) WheelMgr->_SymbolSetDark(wheel, false);
    if (isFullBoard) {
      draw(line);
      co_await seconds(kShowTime);
      hideLines();
    } else {
      next(int32_t(i));
      co_await runSpark(line);
      co_await seconds(kPause);
    }
  }
  if (lines.empty()) co_return;
  if (!isFullBoard)
    for (const int32_t line : lines) draw(size_t(line));
  cheer(lines);
}

Routine Bexalt_LineShow::runSpark(size_t line) {
  const auto placeOf = [this](int wheel) { return m_vecCell.at(size_t(wheel))->object().pos(); };
  Object& spark = *m_goSpark;
  spark.setPos(placeOf(kLineEnds[line][0]));
  spark.setActive(true);
  for (const int wheel : {kCentre, kLineEnds[line][1]}) {
    tween::move(&spark, placeOf(wheel), m_fRunTime);
    co_await seconds(m_fRunTime);
  }
  spark.setActive(false);
}

void Bexalt_LineShow::cheer(const std::vector<int32_t>& lines) {
  std::set<int> wheels{kCentre};
  for (const int32_t line : lines) wheels.insert(kLineEnds[size_t(line)].begin(), kLineEnds[size_t(line)].end());
  int best = 0;  // only the most precious animal is heard
  for (const int wheel : wheels) {
    ShowSymbolEffect(wheel);
    if (const uint8_t symbol = WheelMgr->face()[size_t(wheel)]; symbol < kAnimals) best = std::max<int>(best, symbol);
  }
  m_call = start(call(best));
}

// With each pass of its motion.
Routine Bexalt_LineShow::call(int animal) {
  constexpr double kPassTime = 3;
  constexpr int32_t kCallChannel = 7;  // clear of the win's
  for (;;) {
    SndMgr->playOn(kCallChannel, {"ANIMAL", animal});
    co_await seconds(kPassTime);
  }
}

void Bexalt_LineShow::ShowSymbolEffect(int wheel) {
  const uint8_t symbol = WheelMgr->face()[size_t(wheel)];
  const Ref<Slot_ResultReelCtrl> cell = m_vecCell.at(size_t(wheel));
  WheelMgr->_SymbolSetDark(wheel, false);
  WheelMgr->SetSymbolVisible(wheel, false);
  cell->ShowWinFrame();
  cell->Show(WheelMgr->SpriteStorage->_SetWinPrefix(symbol, false), WheelMgr->picture(symbol));
  if (symbol == M6_WILD) SndMgr->Play("SHAMAN");
  if (symbol == M6_WILD || symbol == M7_SUN) m_goCentre->setActive(true);
}

void Bexalt_LineShow::dim(int wheel) {
  m_vecCell.at(size_t(wheel))->Hide();
  m_vecCell[size_t(wheel)]->HideWinFrame();
  m_goCentre->setActive(false);
  WheelMgr->SetSymbolVisible(wheel, true);
  WheelMgr->_SymbolSetDark(wheel, true);
}

void Bexalt_LineShow::draw(size_t line) {
  for (const int wheel : kLineEnds[line]) {
    const Ref<Image> spoke = m_vecSpoke.at(size_t(wheel));
    spoke->color = m_vecColor.at(line);
    spoke->object().setActive(true);
  }
}

void Bexalt_LineShow::hideLines() {
  for (const Ref<Image>& spoke : m_vecSpoke) spoke->object().setActive(false);
}

void Bexalt_LineShow::HideAllLineEffect() {
  stopAll();
  hideLines();
  m_goSpark->setActive(false);
  m_goCentre->setActive(false);
  for (int wheel = 0; wheel < kWheels; ++wheel) {
    m_vecCell[size_t(wheel)]->Hide();
    m_vecCell[size_t(wheel)]->HideWinFrame();
    WheelMgr->SetSymbolVisible(wheel, true);
  }
  WheelMgr->_SymbolAllSetDark(false);
}
