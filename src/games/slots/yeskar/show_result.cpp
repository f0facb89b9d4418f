/*
 * Shows a spin's wins line by line and then together, and gathers the scatters in the middle. The
 * wilds lying over the reels are lit along with the cells below them. The scatter show leaves its
 * symbols moved and enlarged until RevertScatterPos is called, which has to happen before the next
 * such show.
 */
#include "games/slots/yeskar/show_result.h"

#include <algorithm>

#include "games/slots/common/column/msg_mgr.h"
#include "games/slots/common/rules/lines.h"
#include "games/slots/yeskar/main_game.h"
#include "games/slots/yeskar/rules/deck.h"
#include "games/slots/yeskar/wild_symbol.h"

REGISTER_COMPONENT(Yeskar_ShowResult)

constexpr float kLineTime = 0.5f;

// Takes its arguments by value, because the routine outlives the call and a reference could dangle
// across a wait.
Routine Yeskar_ShowResult::showLineResult(slot::Face face, std::vector<Slot_LineInfo> lines, int32_t total) {
  co_await seconds(0.5);
  for (const Slot_LineInfo& line : lines) {
    showOnly(face, {line});
    lightWilds({line});
    run(line);
    MsgMgr->ShowMsg(SlidingMsgMgr::LINE_WIN, line.m_iLineWin, line.m_iLineID);
    Round->playLine(line.m_iLineWin);
    // As long as the spark's run, so that it arrives just as the next line begins.
    co_await seconds(kLineTime);
  }
  showAll(face, lines);
  lightWilds(lines);
  LineParticle->setActive(false);
  MsgMgr->ShowMsg(SlidingMsgMgr::YOU_WIN, total);
}

void Yeskar_ShowResult::lightWilds(const std::vector<Slot_LineInfo>& lines) {
  std::set<int> won;
  for (const Slot_LineInfo& line : lines)
    for (const uint8_t position : line.m_vec_ucLinePosition) won.insert(slot::ChangeReel(position));
  WildSymbolMgr->light(won);
}

void Yeskar_ShowResult::run(const Slot_LineInfo& line) {
  const std::string_view rows = slot::kTwentyFiveLines[line.m_iLineID - 1];
  std::vector<Vec3> way;
  // Points are in cells from the centre: reel 0 lies two to the left, and row '0' gives '1' - '0'
  // = one cell up.
  for (int reel = 0; reel < slot::kReels; ++reel)
    way.push_back(
        {float(reel - slot::kReels / 2) * m_Lines->m_v2Cell.x, float('1' - rows[size_t(reel)]) * m_Lines->m_v2Cell.y});
  if (yeskar::isFromRight(line)) std::ranges::reverse(way);
  // The last line's path has to end first, or it would go on pulling the spark away from its new
  // start.
  tween::killOn(LineParticle);
  LineParticle->setActive(false);
  LineParticle->setPos(way[0]);
  LineParticle->setActive(true);
  tween::path(LineParticle, way, kLineTime);
}

Routine Yeskar_ShowResult::ShowAllScatterAni(slot::Face face) {
  constexpr float kSailTime = 1, kSize = 1.5f;
  showNone();
  WheelMgr->_SymbolAllSetDark(true);
  for (int entry = 0; entry < slot::kCells; ++entry) {
    if (face.at(size_t(entry)) != Yeskar_Protocol::SYMBOL_SCATTER) continue;
    stir(entry, Yeskar_Protocol::SYMBOL_SCATTER, "cheer");
    // The place at rest is noted before anything moves; RevertScatterPos relies on it.
    const Ref<Object> place = cell(entry).object();
    m_ScatterPos.push_back({place, place->pos()});
  }
  co_await seconds(1);
  for (const ScatterData& scatter : m_ScatterPos) {
    // Taking away the parent's own x brings scatters of different reels to one point: under a
    // parent at -200 the target is 200.
    tween::move(scatter.place, {-scatter.place->parent()->pos().x, 0}, kSailTime);
    tween::scale(scatter.place, {kSize, kSize, 1}, kSailTime);
  }
  co_await seconds(2);
}

void Yeskar_ShowResult::RevertScatterPos() {
  for (const ScatterData& scatter : m_ScatterPos) {
    // A tween still running would overwrite the restored place.
    tween::killOn(scatter.place);
    scatter.place->setPos(scatter.ScatterPos);
    scatter.place->setScale({1, 1, 1});
  }
  m_ScatterPos.clear();
}
