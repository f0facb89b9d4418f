/*
 * Holds the widgets both games share: the message strip, the tumbling dice and the three views of
 * past draws. The dice run as a routine that ends in stopDice, whose event lets a screen show the
 * outcome once they lie still. Each road gets its records through showRecord, which rewinds the
 * pool of balls, lets the subclass place them through put, and hides those left over.
 */
#include "lobby/minigames/sicbo_common/widgets.h"

#include <algorithm>
#include <cmath>

REGISTER_COMPONENT(sicbo::GameMsgMgr)
REGISTER_COMPONENT(sicbo::DiceCtrl)
REGISTER_COMPONENT(sicbo::ColumnRoad)
REGISTER_COMPONENT(sicbo::BeadRoad)
REGISTER_COMPONENT(sicbo::TrendRoad)

namespace sicbo {

// The lock is held for the two seconds here and the second of fading, so words can show again
// after three.
void GameMsgMgr::showMsg(const std::string& words) {
  if (std::exchange(m_bLock, true)) return;
  object().first<Label>()->text = words;
  object().get<Panel>()->alpha = 1;
  invoke({this, &GameMsgMgr::fadeOut}, 2);
}

void GameMsgMgr::fadeOut() {
  if (!m_bLock) return;
  // An early call must also cancel the delayed one. If the strip faded at 0.5 seconds and showed
  // new words at 1.6, the old call would fade those at 2.
  cancelInvokes();
  const Ref<Panel> strip = object().get<Panel>();
  tween::killOn(strip);
  tween::fade(strip, 0, 1).onDone({this, [this] { m_bLock = false; }});
}

// --- dice

void DiceCtrl::show(float alpha) {
  // A fade that still runs would go on changing the alpha set here.
  const Ref<Panel> all = object().get<Panel>();
  tween::killOn(all);
  all->alpha = alpha;
}

// Each die is placed after the angle has moved on. From 90 degrees three dice stand at 210, 330
// and 450, so the last is at the top.
void DiceCtrl::circle(float degrees, float radius) {
  for (const Ref<Image>& die : m_imgResultDice) {
    degrees += 360.f / float(m_imgResultDice.size());
    die->object().setPos({radius * std::cos(degrees * kRadians), radius * std::sin(degrees * kRadians)});
  }
}

void DiceCtrl::rollDice(const Record& draw) {
  // An earlier roll must end first, or two routines would move the same dice.
  stopAll();
  m_Sounds->playByName("rollDice");
  show(1);
  start(roll(draw));
}

// Takes the draw by value, because the routine lives on after rollDice has returned and its
// reference may be gone.
Routine DiceCtrl::roll(Record draw) {
  constexpr float kStep = 0.05f, kTurns = 3;
  Random& chance = Random::global();
  for (float passed = 0; passed < m_fRollSecs; passed += kStep) {
    const float left = 1 - passed / m_fRollSecs;
    // `left` falls from 1 towards 0, and its square makes the turning slow down: the angle starts
    // 1080 degrees behind 90 and is 270 behind at half time. The radius strays by up to 30 percent
    // at first and settles with it, so stopDice causes no jump.
    circle(90 - 360 * kTurns * left * left, m_fRollRadius * (1 + left * chance.range(-0.3f, 0.3f)));
    for (const Ref<Image>& die : m_imgResultDice) {
      die->picture = m_sprRollDice.at(size_t(chance.range(0, 6)));
      die->object().setAngles({0, 0, chance.range(0.f, 360.f)});
    }
    co_await seconds(kStep);
  }
  stopDice(draw);
}

void DiceCtrl::stopDice(const Record& draw) {
  show(1);
  circle(90, m_fRollRadius);
  for (size_t i = 0; draw && i < draw.m_iDice.size(); ++i) {
    Image& die = *m_imgResultDice.at(i);
    // Faces count from 1 and the pictures from 0.
    die.picture = m_sprResultDice.at(size_t(draw.m_iDice[i] - 1));
    die.object().setAngles(die.object().angles() + Vec3{0, 0, float(Random::global().range(0, 360))});
  }
  // Raised without a draw too, so listeners must cope with there being no record.
  dgFinishRoll();
}

void DiceCtrl::fadeOutDice() {
  // Ends a roll before it reaches stopDice, so dgFinishRoll is not raised for it.
  stopAll();
  tween::fade(object().get<Panel>(), 0, 1);
}

// --- roads

void Road::showRecord(const Records& all) {
  m_used = 0;
  layOut(all);
  for (size_t i = 0; i < m_balls.size(); ++i) m_balls[i]->setActive(i < m_used);
}

Object& Road::put(Vec2 at, Color colour) {
  if (m_used == m_balls.size()) m_balls.push_back(object().find("Ball")->clone(object()));
  Object& ball = *m_balls[m_used++];
  ball.setAnchored(at);
  // A ball may come from an earlier layout, where TrendRoad shrank it or another draw wrote its
  // sum, so scale and text are set anew.
  ball.setScale({1, 1, 1});
  ball.get<Image>()->color = colour;
  ball.get<Label>()->text.clear();
  return ball;
}

Object& Road::put(Vec2 at, const Record& draw, bool showsSum) {
  Object& ball = put(at, draw.m_bIsBig ? m_big : m_small);
  Label& sum = *ball.get<Label>();
  sum.color = draw.m_bIsBig ? m_bigText : m_smallText;
  if (showsSum) sum.text = text::number(draw.m_iSum);
  return ball;
}

void ColumnRoad::layOut(const Records& all) {
  std::vector<Records> paths;
  for (const Record& draw : all) {
    // With six rows a run of eight takes two columns, of six and two. No column has a size of 0
    // here, so a row count of 0 sets no limit.
    if (paths.empty() || paths.back()[0].m_bIsBig != draw.m_bIsBig || int(paths.back().size()) == m_iRowCount)
      paths.emplace_back();
    paths.back().push_back(draw);
  }
  float depth = 0;
  // Fills from the right, newest run first, until the columns or the runs are used up; the oldest
  // runs are the ones left out.
  for (int column = m_iColumnCount - 1; column >= 0 && !paths.empty(); --column, paths.pop_back()) {
    for (float row = 0.5f; const Record& draw : paths.back()) put({xOf(column), -m_step.y * row++}, draw);
    depth = std::max(depth, m_step.y * float(paths.back().size()));
  }
  // The board is as deep as its longest column but at least as high as its parent: 20 draws at a
  // step of 24 need 480.
  if (m_iRowCount == 0) object().setSize({object().size().x, std::max(depth, object().parent()->size().y)});
}

void BeadRoad::layOut(const Records& all) {
  big = small = 0;
  for (int back = 0; back < std::min(int(all.size()), m_iRowCount * m_iColumnCount); ++back) {
    const Record& draw = all[all.size() - 1 - size_t(back)];
    const int row = back / m_iColumnCount, place = back % m_iColumnCount;
    // With 20 columns the newest draw is in column 19 and the twentieth in column 0; the next
    // stands right below that, as odd rows run the other way.
    put({xOf(row % 2 ? place : m_iColumnCount - 1 - place), -m_step.y * (float(row) + 0.5f)}, draw, m_showsSums);
    ++(draw.m_bIsBig ? big : small);
  }
}

void TrendRoad::layOut(const Records& all) {
  constexpr float kThickness = 5, kOverlap = 10, kDieScale = 0.6f;
  for (const Ref<Object>& segment : std::exchange(m_segments, {})) segment->destroyNow();
  for (size_t series = 0; series < m_lines.size(); ++series) {
    Image& line = *m_lines[series];
    Vec2 newer;
    for (int back = 0; back < std::min(int(all.size()), m_iColumnCount); ++back) {
      const Record& draw = all[all.size() - 1 - size_t(back)];
      const float height =
          series == 0 ? float(draw.m_iSum) * m_sumStep : float(draw.m_iDice.at(series - 1)) * m_dieStep;
      const Vec2 at{xOf(m_iColumnCount - 1 - back), line.object().anchored().y + m_base + height};
      if (series == 0)
        put(at, draw);
      else
        put(at, line.color).setScale({kDieScale, kDieScale, 1});
      // Points from this draw to the newer one handled just before. The newest has no such
      // neighbour and gets no segment.
      const Vec2 way = std::exchange(newer, at) - at;
      if (back == 0) continue;
      Object& segment = *m_segments.emplace_back(line.object().clone(line.object().parent()));
      segment.setActive(true);
      segment.setAnchored(at + way * 0.5f);
      segment.setAngles({0, 0, std::atan2(way.y, way.x) * kDegrees});
      // Longer than the gap by the overlap, so that segments meet at the bends: points 24 apart
      // get a length of 34.
      segment.setSize({length(vec3(way)) + kOverlap, kThickness});
    }
  }
}

}  // namespace sicbo
