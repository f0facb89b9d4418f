#include "games/slots/common/reels/pay_lines.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/scene.h"

REGISTER_COMPONENT(PayLines)
REGISTER_COMPONENT(PayLineChart)

constexpr float kLampAtRest = 0.8f, kLampDark = 0.35f, kLampLitScale = 1.35f;

Color PayLines::colorOf(int32_t line) const {
  static const std::vector<Color> usual{{1, 0.27f, 0.25f}, {0.3f, 0.7f, 1},   {0.4f, 0.95f, 0.3f},  {1, 0.85f, 0.2f},
                                        {0.85f, 0.45f, 1}, {1, 0.55f, 0.15f}, {0.25f, 0.95f, 0.9f}, {1, 0.45f, 0.75f},
                                        {0.75f, 1, 0.25f}, {0.55f, 0.55f, 1}, {1, 0.7f, 0.5f},      {0.3f, 1, 0.65f},
                                        {1, 0.3f, 0.55f},  {0.65f, 0.9f, 1},  {1, 0.97f, 0.6f}};
  const std::vector<Color>& all = m_vecColor.empty() ? usual : m_vecColor;
  return all[size_t(std::max(line, 1) - 1) % all.size()];
}

void PayLines::onCreate() {
  m_lines.resize(m_vecLine.size());
  for (Line& line : m_lines) line.drawing = scene::create("Line", object());
  if (m_fLampX > 0)
    for (const int side : {0, 1}) addLamps(side);
  Close(false);
}

bool PayLines::hasLamp(size_t index, int side) const {
  const std::vector<int32_t>& wanted = side == 0 ? m_vecLeft : m_vecRight;
  return m_fLampX > 0 && (wanted.empty() || std::ranges::count(wanted, int32_t(index) + 1));
}

// Lines that end in one row share its height; those that come from higher up stand higher.
void PayLines::addLamps(int side) {
  for (char row = '0'; row < '0' + m_iRows; ++row) {
    std::vector<std::pair<std::string, size_t>> here;
    for (size_t i = 0; i < m_vecLine.size(); ++i) {
      std::string inwards = m_vecLine[i];
      if (side == 1) std::ranges::reverse(inwards);
      if (inwards.at(0) == row && hasLamp(i, side)) here.emplace_back(inwards, i);
    }
    std::ranges::sort(here);
    for (float place = 0.5f; const auto& [rows, i] : here) {
      m_lines[i].lift[side] = (0.5f - place++ / float(here.size())) * m_v2Cell.y;
      Object& lamp = m_goLamp->clone(object());
      lamp.setActive(true);
      lamp.setPos({side == 0 ? -m_fLampX : m_fLampX, heightOf(row) + m_lines[i].lift[side]});
      lamp.first<Label>()->text = text::number(i + 1);
      m_lines[i].lamps.emplace_back(lamp);
    }
  }
}

// When it is first lit: most lines of a visit never are.
void PayLines::draw(size_t index) {
  constexpr float kApart = 0.35f;  // how much of a lamp's lift a line keeps, so that two in one row are told apart
  constexpr float kShort = 12;     // without a lamp of its own it ends before those of others
  const std::string& rows = m_vecLine[index];
  const Line& line = m_lines[index];
  const float half = float(rows.size()) / 2 * m_v2Cell.x;
  const auto end = [&](int side) { return hasLamp(index, side) ? m_fLampX : half - kShort; };
  std::vector<Vec3> points{{-end(0), heightOf(rows.front()) + line.lift[0]}};
  for (size_t reel = 0; reel < rows.size(); ++reel)
    points.push_back({(float(reel) + 0.5f) * m_v2Cell.x - half, heightOf(rows[reel]) + line.lift[0] * kApart});
  points.push_back({end(1), heightOf(rows.back()) + line.lift[1]});
  for (size_t i = 1; i < points.size(); ++i) {
    const Vec3 way = points[i] - points[i - 1];
    Object& piece = m_goPiece->clone(line.drawing);
    piece.setActive(true);
    piece.setPos(points[i - 1] + way * 0.5f);
    piece.setAngles({0, 0, std::atan2(way.y, way.x) * kDegrees});
    piece.setSize({length(way) + piece.size().y, piece.size().y});
    piece.get<Image>()->color = colorOf(int32_t(index) + 1);
  }
}

void PayLines::showLamps(size_t index, float light, float scale) {
  if (index >= m_lines.size()) return;  // a win on no line, or on one that the game doesn't have
  const Color color = colorOf(int32_t(index) + 1);
  for (const Ref<Object>& lamp : m_lines[index].lamps) {
    lamp->get<Image>()->color = {color.r * light, color.g * light, color.b * light, 1};
    lamp->setScale({scale, scale, 1});
    if (scale > 1) lamp->setIndex(-1);
  }
}

void PayLines::Light(int32_t line) {
  const size_t index = size_t(line - 1);
  if (index >= m_lines.size()) return;
  if (m_lines[index].drawing->children().empty()) draw(index);
  m_lines[index].drawing->setActive(true);
  showLamps(index, 1, kLampLitScale);
}

void PayLines::Flash(const std::vector<int32_t>& lines) {
  Close(true);
  m_flash = start(flash(lines));
}

Routine PayLines::flash(std::vector<int32_t> lines) {
  for (bool isOn = true;; isOn = !isOn) {
    for (const int32_t line : lines) showLamps(size_t(line - 1), isOn ? 1 : kLampDark, isOn ? kLampLitScale : 1);
    co_await seconds(0.2);
  }
}

void PayLines::Close(bool isDark) {
  m_flash.stop();
  for (size_t i = 0; i < m_lines.size(); ++i) {
    m_lines[i].drawing->setActive(false);
    showLamps(i, isDark ? kLampDark : kLampAtRest, 1);
  }
}

bool PayLines::isLit(int32_t line) const { return m_lines.at(size_t(line - 1)).drawing->activeSelf(); }

void PayLineChart::onCreate() {
  for (int32_t number = 0; const std::string& rows : m_Lines->m_vecLine) {
    Object& chart = m_goShape->clone(object());
    chart.setActive(true);
    chart.first<Label>()->text = text::number(++number);
    const std::vector<Ref<Object>> cells = chart.find("Cells")->children();
    for (size_t reel = 0; reel < rows.size(); ++reel)
      cells.at(reel * size_t(m_Lines->m_iRows) + size_t(rows[reel] - '0'))->get<Image>()->color =
          m_Lines->colorOf(number);
  }
}
