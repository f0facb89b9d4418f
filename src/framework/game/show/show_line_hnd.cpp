#include "framework/game/show/show_line_hnd.h"

#include <algorithm>

#include "framework/game/ui/effect_players.h"
#include "framework/game/ui/sprite_animation.h"

REGISTER_COMPONENT(pX_ShowLineHnd)
REGISTER_COMPONENT(pX_UIResultSymbolHnd)
REGISTER_COMPONENT(pX_ShowResultGridHnd)

void pX_ShowLineHnd::onCreate() {
  if (m_vecGoLine.empty()) log::write(log::Failure, "請將line照順序拖曳到List中!");
}

void pX_ShowLineHnd::ShowLine(int32_t index, bool bShow) {
  if (index >= 0 && size_t(index) < m_vecGoLine.size() && m_vecGoLine[size_t(index)])
    m_vecGoLine[size_t(index)]->setActive(bShow);
}

void pX_ShowLineHnd::clear() {
  for (const Ref<Object>& line : m_vecGoLine) line->setActive(false);
}

// One symbol

void pX_UIResultSymbolHnd::onCreate() {
  if (m_vecResSymbolInfo.empty()) log::write(log::Failure, "請先設定好所有的SymbolInfo到陣列中");
}

pX_UISpriteAnimation& pX_UIResultSymbolHnd::animation() {
  if (!m_ani) m_ani = object().get<pX_UISpriteAnimation>();
  return *m_ani;
}

const pX_UIResultSymbolHnd::resultSymbolInfo* pX_UIResultSymbolHnd::find(int32_t symbolID) const {
  const auto& all = m_vecResSymbolInfo;
  const bool inRange = symbolID >= 0 && size_t(symbolID) < all.size();
  if (inRange && all[size_t(symbolID)].ID == symbolID) return &all[size_t(symbolID)];
  const auto at = std::find_if(all.begin(), all.end(), [=](const auto& info) { return info.ID == symbolID; });
  if (at != all.end()) return &*at;
  log::write(log::Failure, "指定的symbolID不在設定的資訊當中，請檢查resultSymbolHnd中的ID設定是否正確！");
  return inRange ? &all[size_t(symbolID)] : nullptr;
}

void pX_UIResultSymbolHnd::show(int32_t symbolID, bool playAnim, bool bLoop, cbFunc callback) {
  pX_UISpriteAnimation& ani = animation();
  m_callback = std::move(callback);
  ani.setEnabled(false);
  const resultSymbolInfo* info = find(symbolID);
  if (!info) return;
  if (playAnim && info->isAnimation) {
    m_szNowName = info->SpriteName;
    ani.namePrefix(info->AnimNamePreFix);
    ani.ResetToBeginning();
    ani.m_Loop = bLoop;
    ani.callWhenFinished = {this, [this] {
      animation().sprite()->show(m_szNowName);
      if (m_callback) m_callback();
    }};
    ani.setEnabled(true);
  } else {
    ani.sprite()->show(info->SpriteName);
  }
  object().setActive(true);
}

void pX_UIResultSymbolHnd::unShow() {
  animation().setEnabled(false);
  animation().ResetToBeginning();
  object().setActive(false);
}

// The cells of a line

void pX_ShowResultGridHnd::onCreate() {
  if (m_vecEffectFrame.empty())
    log::write(log::Failure, "請先依照順序設定所有的frame進陣列(順序跟server設定的mainFace順序一樣)");
  if (m_vecResultSymbol.empty())
    log::write(log::Failure, "請先依照順序設定所有報獎Symbol進陣列(順序跟server設定的mainFace順序一樣)");
  init();
}

void pX_ShowResultGridHnd::clear() {
  for (const auto& frame : m_vecEffectFrame) frame->Stop();
  for (const auto& symbol : m_vecResultSymbol) symbol->unShow();
}

void pX_ShowResultGridHnd::frame(int32_t cell) {
  m_vecEffectFrame.at(size_t(cell))->Stop();
  m_vecEffectFrame.at(size_t(cell))->Play();
}

template <class Results, class Show>
void pX_ShowResultGridHnd::each(int32_t lineIndex, const Results& vecResult, bool bNotClear, Show show) {
  if (!bNotClear) clear();
  const lineGrid& cells = m_vecLineGrid.at(size_t(lineIndex));
  for (size_t i = 0; i < cells.size(); ++i)
    if (vecResult.at(i) == 1) show(cells[i]);
}

void pX_ShowResultGridHnd::showLineGrid(int32_t lineIndex, const std::vector<uint8_t>& vecResult,
                                        const std::vector<int32_t>& mainFace, bool playAnim, bool bNotClear) {
  each(lineIndex, vecResult, bNotClear, [&](int32_t cell) {
    frame(cell);
    m_vecResultSymbol.at(size_t(cell))->show(mainFace.at(size_t(cell)), playAnim);
  });
}

void pX_ShowResultGridHnd::showLineFrame(int32_t lineIndex, const std::vector<int32_t>& vecResult, bool bNotClear) {
  each(lineIndex, vecResult, bNotClear, [&](int32_t cell) { frame(cell); });
}

void pX_ShowResultGridHnd::showLineResultSymbol(int32_t lineIndex, const std::vector<int32_t>& vecResult,
                                                const std::vector<int32_t>& mainFace, bool playAnim, bool bNotClear) {
  each(lineIndex, vecResult, bNotClear,
       [&](int32_t cell) { m_vecResultSymbol.at(size_t(cell))->show(mainFace.at(size_t(cell)), playAnim); });
}
