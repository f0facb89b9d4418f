/*
 * Takes a text's width as characters times m_fSize and scales it towards m_fOriLength; the text
 * present at the start isn't scaled until it changes.
 */
#include "framework/game/ui/label_aids.h"

#include <algorithm>

REGISTER_COMPONENT(Slot_AutoScaleText_Fix)
REGISTER_COMPONENT(Slot_WinResultNumMask)

void Slot_AutoScaleText_Fix::onStart() {
  if (m_fSize == 0) m_fSize = m_txt->fontSize;
  m_strNum = m_txt->text;
  m_v3OriScale = m_rctTrns->scale();
}

void Slot_AutoScaleText_Fix::onUpdate() {
  if (m_txt->text == m_strNum || m_txt->text.empty()) return;
  m_strNum = m_txt->text;
  // In UTF-8 the bytes 10xxxxxx continue a character and aren't counted.
  const auto beginsCharacter = [](char byte) { return (byte & 0xC0) != 0x80; };
  const float width = float(std::ranges::count_if(m_strNum, beginsCharacter)) * m_fSize;
  // Ten characters of 20 are 200 wide; to fill 100 the scale is 0.5, if the limits allow it.
  const float s = std::min(std::max(m_fOriLength / width, m_fMinScaleSize), m_fMaxScaleSize);
  m_goText->setScale(m_bLockHeigth ? Vec3{s, m_v3OriScale.y, 1} : Vec3{m_bLockWidth ? m_v3OriScale.x : s, s, 1});
  m_rctTrns->setSize({width, m_rctTrns->size().y});
}
